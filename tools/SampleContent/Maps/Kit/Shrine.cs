/*
 * Builds a small hall, open towards -z, on a masonry base. Behind one another stand the lamp, a
 * low table, the stone and the back wall. Floor pieces start at 0.5, the top of the base, and the
 * roof rests at 2.5, where the walls end.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A small shrine at the wayside: a lamp burns before a weathered stone.</summary>
internal sealed record Shrine : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint stone = Palette.Stone, red = Palette.Pillar, dark = new SKColor(0xFF2A1E22);
        s.BlockWalking(-1.7f, -1.5f, 1.7f, 1.5f);
        s.Box(Surface.Masonry, new(-1.8f, -1.5f, -1.6f), new(1.8f, 0.5f, 1.5f), stone * 0.7f, stone);
        s.Box(Surface.Plain, new(-1.3f, 0.5f, 0.9f), new(1.3f, 2.5f, 1.1f), dark, red * 0.7f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Box(Surface.Plain, new(side * 1.2f - 0.1f, 0.5f, -1.1f), new(side * 1.2f + 0.1f, 2.5f, -0.9f), red * 0.7f, red * 1.1f);
            s.Box(Surface.Plain, new(side * 1.2f - 0.06f, 0.5f, -0.9f), new(side * 1.2f + 0.06f, 2.5f, 1.1f), red * 0.5f, red * 0.7f);
        }
        s.Box(Surface.Plain, new(-0.35f, 0.5f, 0.3f), new(0.35f, 1.75f, 0.6f), stone * 0.9f, stone * 1.3f);
        s.Box(Surface.Plain, new(-0.7f, 0.5f, -0.5f), new(0.7f, 0.85f, -0.05f), red * 0.8f, red * 1.2f);
        // Walls repeats the outer faces of the walls, 1.3 to the sides and 1.1 to front and back,
        // so the boards under the eaves meet them.
        using (s.At(0, 2.5f, 0)) new Roof(4.2f, 3.8f, 1.5f) { Hip = 0.55f, Sweep = 0.5f, Walls = new(1.3f, 1.1f) }.Draw(s);
        using (s.At(0, 2.1f, -0.7f)) PaperLamp.Draw(s, new(1, 0.5f, 0.2f), 7, 0.7f);
    }
}
