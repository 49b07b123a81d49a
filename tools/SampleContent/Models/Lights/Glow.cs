using System.Numerics;
using SkiaSharp;
using VQ.Actors;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>
/// An effect model of pictures, each on a separate joint. They are added to what is behind them, or cover it, as mist does.
/// </summary>
internal sealed class Glow
{
    // Four pictures side by side.
    public const int Star = 0, Ring = 1, Spark = 2, Soft = 3;
    public const int Cell = 64;

    private readonly VqcmFile file = new();
    private readonly int material;
    private readonly string texture;

    /// <param name="shines">Whether it brightens what is behind it; otherwise it covers it.</param>
    public Glow(string name, int frames, bool shines = true)
    {
        texture = $"fx_{name}.png";
        Motion = new VqcmClip(name, frames - 1);
        material = file.Material("light", texture, (shines ? Vqcm.MatAdditive : Vqcm.MatAlphaBlend) | Vqcm.MatTwoSided | Vqcm.MatSelfIllum,
            transparency: shines ? 0 : 0.1f);
        file.Node("root");
    }

    public VqcmClip Motion { get; }

    /// <summary>Adds a picture that turns to the camera, or one that lies on the ground. Returns its joint.</summary>
    /// <param name="size">Half its width and half its height, in metres.</param>
    public string Add(int picture, Vector2 size, bool lies = false)
    {
        var name = $"light {file.Nodes.Count}";
        var node = file.Node(name, 0);
        var shape = lies ? file.Rigid(name, node, Vqcm.MeshNoZWrite) : file.Billboard(name, node, Vqcm.MeshNoZWrite);
        int Corner(float x, float y) => shape.Vertex(lies ? new(x * size.X, 0, y * size.Y) : new(x * size.X, y * size.Y, 0),
            new((picture + 0.5f + 0.47f * x) / 4, 0.5f + 0.47f * y), lies ? Vector3.UnitY : -Vector3.UnitZ);
        shape.Quad(Corner(-1, -1), Corner(-1, 1), Corner(1, 1), Corner(1, -1), material);
        return name;
    }

    /// <summary>Adds many small pictures on one joint, which move together. Each faces the joint, where the viewer's eye is.</summary>
    public string Around(int picture, float size, IEnumerable<Vector3> places)
    {
        var (name, shape) = Rigid();
        foreach (var at in places)
        {
            var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, at));
            Card(shape, picture, at, side * size, Vector3.Normalize(Vector3.Cross(at, side)) * size);
        }
        return name;
    }

    /// <summary>Adds an upright picture that is seen from all sides.</summary>
    public string Beam(int picture)
    {
        var (name, shape) = Rigid();
        Card(shape, picture, default, Vector3.UnitX, Vector3.UnitY);
        Card(shape, picture, default, Vector3.UnitZ, Vector3.UnitY);
        return name;
    }

    private (string Name, VqcmShape Shape) Rigid()
    {
        var name = $"light {file.Nodes.Count}";
        return (name, file.Rigid(name, file.Node(name, 0), Vqcm.MeshNoZWrite));
    }

    private void Card(VqcmShape shape, int picture, Vector3 at, Vector3 side, Vector3 up)
    {
        int Corner(float x, float y) =>
            shape.Vertex(at + side * x + up * y, new((picture + 0.5f + 0.47f * x) / 4, 0.5f + 0.47f * y), Vector3.UnitY);
        shape.Quad(Corner(-1, -1), Corner(-1, 1), Corner(1, 1), Corner(1, -1), material);
    }

    public void Save(SampleFiles files, string name, SKColor inner, SKColor outer) => Save(files, name, Paint(inner, outer));

    /// <param name="pictures">Four, side by side.</param>
    public void Save(SampleFiles files, string name, Picture pictures)
    {
        file.Motion(Motion, 1);
        files.AddContent($"chars/skillfx/{name}.vqcm", file.Write());
        files.AddContent("chars/tex.png/" + texture, pictures.EncodePng());
    }

    private static Picture Paint(SKColor inner, SKColor outer) => Drawing.Fill(4 * Cell, Cell, (x, y) =>
    {
        var (u, v) = ((x % Cell + 0.5f) / Cell * 2 - 1, 1 - (y + 0.5f) / Cell * 2);
        var far = new Vector2(u, v).Length();
        var cross = MathF.Abs(u * v) * 60 + far * far * 2.4f;
        var fade = Wash.SmoothStep(1, 0.75f, far);
        var light = (x / Cell) switch
        {
            Star => 1.2f * MathF.Exp(-cross) + 0.8f * MathF.Exp(-far * far * 14),
            Ring => MathF.Exp(-MathF.Pow((far - 0.74f) / 0.06f, 2))
                + 0.2f * Wash.SmoothStep(0.3f, 0.74f, far) * Wash.SmoothStep(0.8f, 0.72f, far),
            Spark => MathF.Exp(-u * u * 40 - v * v * 3.4f),
            _ => MathF.Exp(-far * far * 5),
        };
        light = Math.Clamp(light * fade, 0, 1);
        return outer.Mix(inner, MathF.Pow(light, 5)).Fade(0.72f * light);
    });
}
