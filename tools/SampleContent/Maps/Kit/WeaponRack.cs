/*
 * Puts two posts and two rails behind a row of six weapons, which stand upright just in front of
 * the rails, towards -z.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A rack with spears and halberds.</summary>
internal sealed record WeaponRack : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint wood = Palette.Pillar.Darker(0.1f), steel = new SKColor(0xFFB7C0CC);
        s.BlockWalking(-1.1f, -0.3f, 1.1f, 0.3f);
        foreach (var x in (ReadOnlySpan<float>)[-1.1f, 1.1f])
            s.Box(Surface.Plain, new(x - 0.07f, 0, -0.25f), new(x + 0.07f, 1.3f, 0.25f), wood * 0.6f, wood);
        foreach (var y in (ReadOnlySpan<float>)[0.4f, 1.15f])
            s.Box(Surface.Plain, new(-1.15f, y, -0.05f), new(1.15f, y + 0.09f, 0.05f), wood);
        for (var i = 0; i < 6; i++)
        {
            // Heights repeat as 2, 2.35 and 2.7, so neighbours always differ.
            float x = -0.85f + 0.34f * i, tall = 2 + 0.35f * (i % 3);
            s.Box(Surface.Plain, new(x - 0.022f, 0.05f, -0.14f), new(x + 0.022f, tall, -0.1f), wood * 1.3f);
            using (s.At(x, tall, -0.12f))
                s.Turned(Surface.Plain, 4,
                    [(-0.08f, 0.05f, Palette.Cinnabar), (0, 0.03f, steel), (0.12f, 0.06f, steel), (0.42f, 0, steel * 1.2f)]);
        }
    }
}
