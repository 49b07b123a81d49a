/*
 * Times camera.Render on a scene of rocks against a BareLoop over the same renderers and target,
 * and reports the result as a ratio, so that the limits depend less on the machine. Build makes
 * the scene once, from a fixed seed. Run then takes three measurements in each round (bare, still,
 * moving) and adds them up; since the sums cover the same rounds, they can be divided as they are.
 * Memory is measured last, when the scene is still again.
 */
using System.Numerics;
using VQ.Engine;

/// <summary>A scene of 2,000 renderers with 100 materials against a bare loop that issues the same draws.</summary>
internal static class SceneBench
{
    private const int Renderers = 2000;
    private const int Materials = 100;
    private const int Rounds = 30;
    private const int WarmUp = 5;

    public static void Run()
    {
        Window.Open("bench", 320, 240);
        using var target = new RenderTarget(64, 64);
        Quality.Samples = 0;
        var camera = new Node("camera").Add<Camera>();
        camera.Target = target;
        camera.Clear = CameraClear.Color;
        camera.Far = 500;
        var renderers = Build();

        var bare = new BareLoop(renderers, target);
        double ours = 0, theirs = 0, moving = 0;
        for (var round = 0; round < Rounds; round++)
        {
            // The first rounds are for the compiler.
            if (round == WarmUp) ours = theirs = moving = 0;
            theirs += Cost.OfProcess(bare.Run);
            // Runs after the bare loop and outside both timings, so that what the loop left in the
            // GPU state isn't carried into the camera's first frame.
            GpuState.Reset();
            ours += Cost.OfProcess(camera.Render);
            moving += Cost.OfProcess(() =>
            {
                // So small a shift changes each node's position before each render, yet leaves the
                // view practically the same. The time of these assignments counts as part of the
                // moving scene.
                foreach (var renderer in renderers) renderer.Node.Position += new Vector3(0.0001f, 0, 0);
                camera.Render();
            });
        }
        // The last round ended with moved nodes. This render takes in that move, so that the next
        // line measures a frame in which nothing has changed.
        camera.Render();
        var allocated = Cost.Bytes(camera.Render);

        Figure.AtMost("still scene, 2,000 renderers, 100 materials", ours / theirs, 1.5);
        Figure.AtMost("the same, all of them moving", moving / theirs, 2);
        Figure.None("bytes allocated by a still scene's frame", allocated);
    }

    private static List<MeshRenderer> Build()
    {
        var random = new Random(1);
        // ToArray runs the query once. Left lazy, it would make new meshes on each pass and draw
        // further numbers from random.
        var meshes = Enumerable.Range(0, 50).Select(_ => Rock(random)).ToArray();
        var materials = Enumerable.Range(0, Materials).Select(i =>
        {
            var texture = new Texture2D(16, 16, mips: true);
            // Takes 256 values for 16 by 16 pixels, all of one colour. The OR sets the top eight
            // bits, which Next() can't fill by itself, as it stays below 2^31.
            texture.SetPixels(Enumerable.Repeat((uint)random.Next() | 0xFF000000, 256).ToArray().AsSpan());
            var material = new Material(Shader.Find("VQ/World")!, $"rock {i}") { MainTexture = texture, Color = Color.FromPacked((uint)random.Next() | 0xFF000000) };
            return material;
        }).ToArray();
        var renderers = new List<MeshRenderer>();
        for (var i = 0; i < Renderers; i++)
        {
            // The upper bounds are exclusive: x and y run from -20 to 19 and z from 60 to 299,
            // which stays below the camera's Far of 500.
            var node = new Node("rock") { Position = new Vector3(random.Next(-20, 20), random.Next(-20, 20), random.Next(60, 300)) };
            var renderer = node.Add<MeshRenderer>();
            renderer.Mesh = meshes[random.Next(meshes.Length)];
            // Neighbours in the list differ in material: renderer 0 gets material 0, renderer 1
            // gets 1, and renderer 100 gets 0 again, which makes 20 renderers for each of the 100.
            renderer.Material = materials[i % Materials];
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
        // Uses each of the 24 points once and in order, so the count here must change together
        // with the length of points.
        mesh.SetIndices(Enumerable.Range(0, 24).ToArray().AsSpan());
        return mesh;
    }
}
