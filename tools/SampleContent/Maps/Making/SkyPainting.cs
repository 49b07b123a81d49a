using System.Numerics;
using SkiaSharp;
using VQ.World;

namespace VQ.SampleContent;

/// <summary>
/// An evening sky over three ridges of mountains, each paler than the one before it. It is drawn from the back to the front.
/// </summary>
/// <param name="Mist">Colour of the fog, into which the land fades at the horizon.</param>
/// <param name="Sun">Direction of the sunset, as an angle from z towards x.</param>
internal sealed record SkyPainting(SKColor Zenith, SKColor High, SKColor Mist, SKColor Glow, float Sun, int Seed)
{
    private const int Around = 96;
    private const float Far = 100;      // metres; it goes with the camera

    public MeshRec Paint()
    {
        var s = new ObjectMeshBuilder();
        s.Patch(Surface.Plain, Around, 12, (u, v) => Way(u, -0.12f + 1.12f * v * v) * Far,
            (u, v) => Sky(u, -0.12f + 1.12f * v * v), Vector2.One);
        Disc(s);
        for (var ridge = 0; ridge < 3; ridge++) Ridge(s, ridge);
        return s.Bake("sky", MapLighting.Dusk, Matrix4x4.Identity, [], MeshFlag.Sky);
    }

    private static Vector3 Way(float u, float height)
    {
        var (sin, cos) = MathF.SinCos(u * MathF.Tau);
        var flat = MathF.Sqrt(MathF.Max(0, 1 - height * height));
        return new(sin * flat, height, cos * flat);
    }

    private Tint Sky(float u, float height)
    {
        var near = 0.5f + 0.5f * MathF.Cos(u * MathF.Tau - Sun);
        var color = Mist.Mix(High, Wash.SmoothStep(0, 0.35f, height)).Mix(Zenith, Wash.SmoothStep(0.2f, 0.95f, height));
        // The sky burns low where the sun has gone, and pales far round it.
        return Tint.Shining(color.Mix(Glow, MathF.Pow(near, 4) * MathF.Exp(-MathF.Max(0, height - 0.1f) * 4) * 0.9f));
    }

    private void Disc(ObjectMeshBuilder s)
    {
        const float Radius = 6, Height = 0.3f;
        var middle = Way(Sun / MathF.Tau, Height) * Far;
        var ahead = Vector3.Normalize(middle);
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, ahead));
        var up = Vector3.Cross(ahead, right);
        var disc = Tint.Shining(Glow.Lighter(0.55f));
        s.Patch(Surface.Plain, 28, 1, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            return middle + (right * cos - up * sin) * Radius * v;
        }, (_, _) => disc, Vector2.One);
    }

    private void Ridge(ObjectMeshBuilder s, int ridge)
    {
        float Top(float u)
        {
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            var peaks = 2.2f + ridge * 1.6f;
            // Noise on a circle closes by itself. Its square makes peaks rare and steep.
            var rough = Noise.Layers(sin * peaks + 40, cos * peaks + 40, Seed + ridge * 7, 4);
            return 0.025f + (0.62f - ridge * 0.16f) * rough * rough;
        }
        var ink = Zenith.Mix(Mist, 0.62f - ridge * 0.2f);
        s.Patch(Surface.Plain, Around * 3, 2, (u, v) => Way(u, float.Lerp(-0.1f, Top(u), v)) * Far,
            (_, v) => Tint.Shining(Mist.Mix(ink, v * v)), Vector2.One);
    }
}
