/*
 * Draws a pole with a gilded tip, an arm across it, a cloth hanging from the arm, and the sign on
 * both faces of the cloth.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A long banner on a pole.</summary>
internal sealed record Banner(Panel Sign) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint wood = Palette.Pillar.Darker(0.2f), cloth = Sign == Panel.Iron ? new SKColor(0xFF39506B) : Palette.Cinnabar;
        s.BlockWalking(-0.12f, -0.12f, 0.12f, 0.12f);
        s.Turned(Surface.Plain, 6,
            [(-0.3f, 0.08f, wood * 0.6f), (5.6f, 0.05f, wood), (5.7f, 0.09f, Palette.OldGold), (5.9f, 0, Palette.OldGold)]);
        s.Box(Surface.Plain, new(-0.05f, 5.3f, -0.03f), new(1.1f, 5.36f, 0.03f), wood);
        // It hangs in folds, which grow towards its foot. Behind the sign it must stay almost flat.
        s.Patch(Surface.Cloth, 6, 3, (u, v) =>
        {
            // Is 1 at the foot and 0 at the arm. At the sign's middle, 4.3 m up, it is about 0.1,
            // which keeps the folds well under the 0.06 m by which the sign stands off.
            var loose = (1 - v) * (1 - v);
            return new(0.12f + 0.9f * u, 2.2f + 0.15f * u + (3.1f - 0.15f * u) * v, loose * (0.08f - 0.16f * u + 0.09f * MathF.Sin(u * 9)));
        }, (u, v) => cloth * (0.8f + 0.3f * v + 0.16f * (1 - v) * MathF.Cos(u * 9)), Vector2.One);
        // The second sign is turned by 180 degrees so that it faces the other way.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            using (s.At(0.57f, 4.3f, side * 0.06f, side > 0 ? 180 : 0))
                s.Quad(Surface.Joinery, new(-0.36f, -0.36f, 0), new(-0.36f, 0.36f, 0), new(0.36f, 0.36f, 0), new(0.36f, -0.36f, 0),
                    new Tint(Vector3.One, 0.3f), Sign.Part());
    }
}
