using System.Numerics;
using VQ.Engine;

/// <summary>A scene of 2,000 renderers with 100 materials against a bare loop that issues the same draws.</summary>
internal static class SceneBench
{
    private const int Renderers = 2000;
    private const int Materials = 100;
    private const int Rounds = 30;
    private const int WarmUp = 5;
    internal const int Frames = 10;

    private static readonly List<IDisposable> made = [];

    public static void Run()
    {
        if (!Window.IsOpen) Window.Open("bench", 320, 240);
        var (samples, target) = (Quality.Samples, new RenderTarget(64, 64));
        Quality.Samples = 0;
        made.Add(target);
        var camera = new Node("camera").Add<Camera>();
        (camera.Target, camera.Clear, camera.Far) = (target, CameraClear.Color, 500);
        var renderers = Build();

        var bare = new BareLoop(renderers, target);
        double ours = 0, theirs = 0, moving = 0;
        for (var round = 0; round < Rounds; round++)
        {
            // The first rounds are for the compiler.
            if (round == WarmUp) ours = theirs = moving = 0;
            theirs += ProcessorTime(bare.Run);
            GpuState.Reset();
            ours += ProcessorTime(camera.Render);
            moving += ProcessorTime(() =>
            {
                foreach (var renderer in renderers) renderer.Node.Position += new Vector3(0.0001f, 0, 0);
                camera.Render();
            });
        }
        camera.Render();
        var before = GC.GetAllocatedBytesForCurrentThread();
        camera.Render();
        var allocated = GC.GetAllocatedBytesForCurrentThread() - before;

        Figure.AtMost("still scene, 2,000 renderers, 100 materials", ours / theirs, 1.5);
        Figure.AtMost("the same, all of them moving", moving / theirs, 2);
        Figure.None("bytes allocated by a still scene's frame", allocated);

        Scene.Clear();
        foreach (var thing in made) thing.Dispose();
        made.Clear();
        Quality.Samples = samples;
    }

    // Other programs on the machine don't count into it, as they would by the clock.
    internal static double ProcessorTime(Action frame)
    {
        Gpu.Gl.Finish();
        var start = Environment.CpuUsage.TotalTime;
        for (var i = 0; i < Frames; i++) frame();
        Gpu.Gl.Finish();
        return (Environment.CpuUsage.TotalTime - start).TotalMilliseconds;
    }

    private static List<MeshRenderer> Build()
    {
        var random = new Random(1);
        var meshes = Enumerable.Range(0, 50).Select(_ => Rock(random)).ToArray();
        var materials = Enumerable.Range(0, Materials).Select(i =>
        {
            var texture = new Texture2D(16, 16, mips: true);
            texture.SetPixels(Enumerable.Repeat((uint)random.Next() | 0xFF000000, 256).ToArray().AsSpan());
            var material = new Material(Shader.Find("VQ/World")!, $"rock {i}") { MainTexture = texture, Color = Color.FromPacked((uint)random.Next() | 0xFF000000) };
            made.Add(texture);
            made.Add(material);
            return material;
        }).ToArray();
        made.AddRange(meshes);
        var renderers = new List<MeshRenderer>();
        for (var i = 0; i < Renderers; i++)
        {
            var node = new Node("rock") { Position = new Vector3(random.Next(-20, 20), random.Next(-20, 20), random.Next(60, 300)) };
            var renderer = node.Add<MeshRenderer>();
            (renderer.Mesh, renderer.Material) = (meshes[random.Next(meshes.Length)], materials[i % Materials]);
            renderers.Add(renderer);
        }
        return renderers;
    }

    private static Mesh Rock(Random random)
    {
        var points = new Vector3[24];
        for (var i = 0; i < points.Length; i++) points[i] = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle());
        var mesh = new Mesh("rock");
        mesh.SetPositions(points);
        mesh.SetUv(points.Select(p => new Vector2(p.X, p.Y)).ToArray().AsSpan());
        mesh.SetIndices(Enumerable.Range(0, 24).ToArray().AsSpan());
        return mesh;
    }
}
