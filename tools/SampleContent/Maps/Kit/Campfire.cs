/*
 * Draws eight stones in a ring, four logs and a bed of embers, then adds light and flame, and
 * blocks walking over them.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Logs burning in a ring of stones.</summary>
internal sealed record Campfire : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint wood = new SKColor(0xFF4A3226), ember = Tint.Shining(new(0xFFE0601E));
        s.BlockWalking(-0.7f, -0.7f, 0.7f, 0.7f);
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            // Turning each stone by a further 50 degrees shows the five-sided shapes from
            // different sides.
            using (s.At(sin * 0.75f, 0, cos * 0.75f, i * 50))
                s.Turned(Surface.Plain, 5,
                    [(-0.1f, 0.2f, Palette.Stone.Darker(0.5f)), (0.16f, 0.17f, Palette.Stone), (0.24f, 0, Palette.Stone)]);
            // Every second step adds a log, whose upper end passes 0.1 beyond the middle so that
            // the four cross there.
            if (i % 2 == 0)
                s.Limb(Surface.Plain, [(new(sin * 0.6f, 0.1f, cos * 0.6f), 0.08f), (new(-sin * 0.1f, 0.42f, -cos * 0.1f), 0.06f)],
                    5, wood, ember);
        }
        s.Turned(Surface.Plain, 8, [(0.05f, 0.5f, ember * 0.5f), (0.12f, 0.3f, ember), (0.14f, 0, ember)]);
        s.Lamp(0, 0.9f, 0, new(1.5f, 0.7f, 0.24f), 13, 2.2f);
        s.Flame(0, 0.08f, 0, 1.5f);
    }
}
