/*
 * Sets up the frame, lays a turned drum on its side in it, and paints three commas on each skin
 * through Comma. Radius, Middle and Half tie drum and paint together, while the frame has its own
 * numbers.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A great drum in its frame. Its skin looks to -z.</summary>
internal sealed record WarDrum : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        const float Radius = 0.95f, Middle = 1.55f, Half = 0.55f;
        Tint red = Palette.Cinnabar.Darker(0.25f), wood = Palette.Pillar.Darker(0.35f), skin = new SKColor(0xFFE4D2AE), gold = Palette.OldGold;
        s.BlockWalking(-1.3f, -0.8f, 1.3f, 0.8f);
        foreach (var x in (ReadOnlySpan<float>)[-1.2f, 1.2f])
        {
            s.Box(Surface.Plain, new(x - 0.14f, 0, -0.75f), new(x + 0.14f, 0.22f, 0.75f), wood * 0.7f, wood);
            s.Box(Surface.Plain, new(x - 0.1f, 0.2f, -0.12f), new(x + 0.1f, 2.9f, 0.12f), wood * 0.8f, wood * 1.2f);
            using (s.At(x, 2.9f, 0)) s.Turned(Surface.Plain, 6, [(0, 0.15f, gold), (0.16f, 0.17f, gold), (0.34f, 0, gold)]);
        }
        s.Box(Surface.Plain, new(-1.2f, 2.6f, -0.1f), new(1.2f, 2.78f, 0.1f), wood * 1.1f);
        using (s.At(0, Middle, 0))
        using (s.At(Matrix4x4.CreateRotationX(MathF.PI / 2)))
            s.Turned(Surface.Plain, 18,
            [
                (-Half, 0, skin * 0.8f), (-Half, Radius * 0.9f, skin * 0.8f), (-Half + 0.04f, Radius, gold),
                (-Half + 0.14f, Radius * 1.04f, red),
                (0, Radius * 1.14f, red * 1.15f), (Half - 0.14f, Radius * 1.04f, red), (Half - 0.04f, Radius, gold),
                (Half, Radius * 0.9f, skin), (Half, 0, skin * 1.1f),
            ]);
        for (var i = 0; i < 6; i++)
            using (s.At(0, Middle, 0, i % 2 * 180))
            using (s.At(Matrix4x4.CreateRotationZ(i / 2 * MathF.Tau / 3)))
                Comma(s, -Half - 0.01f, red * 0.8f);
    }

    /// <summary>One of the three commas painted around the middle of the skin, with a round head and a pointed tail.</summary>
    private static void Comma(ObjectMeshBuilder s, float z, Tint ink) =>
        s.Patch(Surface.Plain, 12, 1, (u, v) =>
        {
            // Half the width grows to about 0.17 at u = 0.2 for the round head, then falls to 0 at
            // the tail. Meanwhile the middle line moves out from 0.34 to 0.64, so the paint stays
            // within the skin's 0.855.
            var half = 0.2f * MathF.Sqrt(MathF.Min(1, 5 * u)) * MathF.Pow(1 - u, 0.8f);
            var (sin, cos) = MathF.SinCos(2.2f * u);
            return new Vector3(sin, cos, 0) * (0.34f + 0.3f * u + half * (2 * v - 1)) + new Vector3(0, 0, z);
        }, (_, _) => ink, Vector2.One);
}
