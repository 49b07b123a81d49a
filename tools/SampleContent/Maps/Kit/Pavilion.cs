/*
 * Builds a square pavilion from one side, drawn four times in quarter turns, between a stone
 * platform and a hipped roof. The roof's eaves sit at 3.2, where posts and beams end, so these
 * heights belong together.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>An open pavilion to sit in.</summary>
internal sealed record Pavilion : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        const float Half = 2.6f;
        Tint red = Palette.Pillar.Lighter(0.05f), stone = Palette.Stone.Lighter(0.1f);
        s.Box(Surface.Masonry, new(-Half - 0.6f, -2, -Half - 0.6f), new(Half + 0.6f, 0.35f, Half + 0.6f), stone * 0.7f, stone);
        s.BlockWalking(-Half - 0.6f, -Half - 0.6f, Half + 0.6f, Half + 0.6f);
        for (var turn = 0; turn < 360; turn += 90)
            using (s.At(0, 0, 0, turn))
            {
                // Each turn adds just the post at its left corner; the next turn supplies the
                // other.
                s.Box(Surface.Plain, new(-Half - 0.14f, 0.35f, -Half - 0.14f), new(-Half + 0.14f, 3.2f, -Half + 0.14f), red * 0.75f, red);
                // The side towards -z gets no bench and stays open as the entrance.
                if (turn != 0)
                    s.Box(Surface.Plain, new(-Half, 0.35f, -Half - 0.06f), new(Half, 0.95f, -Half + 0.3f), red * 0.6f, red * 0.9f);
                s.Box(Surface.Plain, new(-Half, 2.8f, -Half - 0.1f), new(Half, 3.2f, -Half + 0.1f), new SKColor(0xFF2F5C63));
            }
        using (s.At(0, 3.2f, 0))
            new Roof(2 * Half + 2.4f, 2 * Half + 2.4f, 2.7f) { Hip = 1, Sweep = 0.9f, Walls = new(Half, Half) }.Draw(s);
        // At size 1.2 the string ends at 3.4, hidden above the roof's boards at 3.1.
        using (s.At(0, 2.5f, 0)) PaperLamp.Draw(s, new(1, 0.52f, 0.2f), 9, 1.2f);
    }
}
