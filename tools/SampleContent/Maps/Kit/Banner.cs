using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A long banner on a pole.</summary>
internal sealed record Banner(Panel Sign) : IPiece
{
    public void Draw(Sketch s)
    {
        Tint wood = Palette.Pillar.Darker(0.2f), cloth = Sign == Panel.Iron ? new SKColor(0xFF39506B) : Palette.Cinnabar;
        s.Solid(-0.12f, -0.12f, 0.12f, 0.12f);
        s.Turned(Surface.Plain, 6,
            [(-0.3f, 0.08f, wood * 0.6f), (5.6f, 0.05f, wood), (5.7f, 0.09f, Palette.OldGold), (5.9f, 0, Palette.OldGold)]);
        s.Box(Surface.Plain, new(-0.05f, 5.3f, -0.03f), new(1.1f, 5.36f, 0.03f), wood);
        s.Quad(Surface.Cloth, new(0.12f, 2.2f, 0.1f), new(0.12f, 5.3f, 0), new(1.02f, 5.3f, 0), new(1.02f, 2.35f, -0.12f),
            cloth * 0.8f, cloth * 1.1f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            using (s.At(0.57f, 4.3f, side * 0.04f, side > 0 ? 180 : 0))
                s.Quad(Surface.Joinery, new(-0.36f, -0.36f, 0), new(-0.36f, 0.36f, 0), new(0.36f, 0.36f, 0), new(0.36f, -0.36f, 0),
                    new Tint(Vector3.One, 0.3f), Sign.Part());
    }
}
