using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace VQ.Engine.Tests;

/// <summary>A scene with one camera whose picture can be read. VQ_PICTURES names a folder that keeps the pictures.</summary>
internal sealed class Studio : IDisposable
{
    private readonly HiddenWindow window = new();

    public Studio(int size = 200)
    {
        Target = new RenderTarget(size, size, samples: 4);
        Camera = new Node("camera").Add<Camera>();
        Camera.Target = Target;
        Camera.Clear = CameraClear.Color;
    }

    public Camera Camera { get; }

    public RenderTarget Target { get; }

    public void Dispose()
    {
        Scene.Clear();
        Fog.Enabled = false;
        Sky.Material = null;
        Target.Dispose();
        window.Dispose();
    }

    public Picture Draw([System.Runtime.CompilerServices.CallerMemberName] string name = "")
    {
        SceneRenderer.Draw();
        var picture = Target.Read();
        KeptPictures.Save(picture, name);
        return picture;
    }

    public MeshRenderer Add(Mesh mesh, Material material, Vector3 position = default)
    {
        var renderer = new Node(mesh.Name) { Position = position }.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Material = material;
        return renderer;
    }

    public static Material Paint(Color color, string shader = "VQ/World") => new(Shader.Find(shader)!) { Color = color };

    /// <summary>An upright rectangle around the origin that shows its front to -z, where a viewer looks along +z.</summary>
    public static Mesh Card(float width = 1, float height = 1)
    {
        var (x, y) = (width / 2, height / 2);
        var mesh = new Mesh("card");
        mesh.SetPositions([new(-x, -y, 0), new(-x, y, 0), new(x, y, 0), new(x, -y, 0)]);
        mesh.SetUv([new Vector2(0, 0), new(0, 1), new(1, 1), new(1, 0)]);
        mesh.SetIndices([0, 1, 2, 0, 2, 3]);
        return mesh;
    }

    /// <summary>A cube of one metre whose six sides have the colours given, in the order -z, +x, +z, -x, +y, -y.</summary>
    public static Mesh Box(params uint[] colors)
    {
        var card = Card();
        var points = new List<Vector3>();
        var uv = new List<Vector2>();
        var tints = new List<uint>();
        var triangles = new List<int>();
        for (var side = 0; side < 6; side++)
        {
            var turn = side < 4
                ? Quaternion.CreateFromAxisAngle(Vector3.UnitY, -side * MathF.PI / 2)
                : Quaternion.CreateFromAxisAngle(Vector3.UnitX, side == 4 ? MathF.PI / 2 : -MathF.PI / 2);
            foreach (var index in card.Indices()) triangles.Add(points.Count + index);
            foreach (var point in card.Positions) points.Add(Vector3.Transform(point - new Vector3(0, 0, 0.5f), turn));
            uv.AddRange([new(0, 0), new(0, 1), new(1, 1), new(1, 0)]);
            tints.AddRange(Enumerable.Repeat(colors[side], 4));
        }
        var mesh = new Mesh("box");
        mesh.SetPositions(CollectionsMarshal.AsSpan(points));
        mesh.SetUv(CollectionsMarshal.AsSpan(uv));
        mesh.SetColors(CollectionsMarshal.AsSpan(tints));
        mesh.SetIndices(CollectionsMarshal.AsSpan(triangles));
        return mesh;
    }

    /// <summary>A PNG file with a black F on white: a letter that shows every way of turning or mirroring it.</summary>
    public static byte[] LetterF()
    {
        using var bitmap = new SKBitmap(100, 100);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.White);
        using var ink = new SKPaint { Color = SKColors.Black };
        canvas.DrawRect(30, 15, 14, 70, ink);
        canvas.DrawRect(30, 15, 45, 14, ink);
        canvas.DrawRect(30, 43, 32, 14, ink);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}
