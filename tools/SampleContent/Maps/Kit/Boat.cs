/*
 * Draws a hull from one curved surface, then a floor, an arched roof and a lamp near one end. The
 * local function Hull gives the shape for both skins of the hull.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A flat boat with a mat roof and a lamp at its bow.</summary>
internal sealed record Boat : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint wood = new SKColor(0xFF5E4130), mat = new SKColor(0xFFA98E5E);
        s.Patch(Surface.Plain, 8, 3, (u, v) => Hull(u, v), (_, v) => wood * (0.5f + 0.6f * v), Vector2.One);
        // Reversing u turns the faces round, so this is the darker inner skin.
        s.Patch(Surface.Plain, 8, 3, (u, v) => Hull(1 - u, v), (_, v) => wood * 0.5f, Vector2.One);
        s.Box(Surface.Plain, new(-0.55f, 0.1f, -2), new(0.55f, 0.14f, 2), wood * 1.1f);
        s.Patch(Surface.Cloth, 6, 1,
            (u, v) => new(-MathF.Cos(u * MathF.PI) * 0.7f, 0.35f + MathF.Sin(u * MathF.PI) * 0.95f, -0.2f + 1.7f * v),
            (u, _) => mat * (0.7f + 0.4f * MathF.Sin(u * MathF.PI)), Vector2.One);
        using (s.At(0, 1.15f, -2.1f)) PaperLamp.Draw(s, new(0.9f, 0.46f, 0.18f), 7, 0.7f);

        static Vector3 Hull(float u, float v)
        {
            // Round the boat, from the keel up.
            var angle = u * MathF.Tau;
            var wide = 0.3f + 0.45f * v;
            // The rim reaches 2.9 m to each end. There the last term of the height adds 0.42 m,
            // lifting the rim from 0.35 m amidships to 0.77 m.
            var z = MathF.Sin(angle) * (2 + 0.9f * v);
            return new(MathF.Cos(angle) * wide, -0.3f + 0.65f * v + 0.05f * z * z * v, z);
        }
    }
}
