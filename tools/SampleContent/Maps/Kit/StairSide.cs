/*
 * Draws one sloping rail as the wall, level at both ends, with a knobbed pillar on each level
 * piece.
 */
namespace VQ.SampleContent;

/// <summary>The wall at one side of a broad flight of steps, which goes up along z.</summary>
internal sealed record StairSide(float Length, float Rise) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        const float Half = 0.55f, Deep = 2.5f, Over = 0.75f;
        Tint stone = Palette.Stone.Lighter(0.05f);
        s.BlockWalking(-Half, 0, Half, Length);
        // The line lies Deep below the steps and the rail is Deep + Over high, so its top follows
        // the steps at 0.75 above them. The pillars start at that same height, at y + Over.
        s.Rail(Surface.Plain, [new(0, -Deep, -0.6f), new(0, -Deep, 0), new(0, Rise - Deep, Length), new(0, Rise - Deep, Length + 1)],
            2 * Half, Deep + Over, stone * 0.6f, stone * 1.15f);
        foreach (var (y, z) in new[] { (0, -0.3f), (Rise, Length + 0.5f) })
            using (s.At(0, y + Over, z))
            {
                s.Box(Surface.Plain, new(-0.4f, 0, -0.4f), new(0.4f, 0.5f, 0.4f), stone * 0.8f, stone * 1.2f);
                s.Turned(Surface.Plain, 8,
                    [(0.5f, 0.2f, stone), (0.7f, 0.32f, stone), (0.95f, 0.3f, stone * 1.2f), (1.1f, 0, stone * 1.2f)]);
            }
    }
}
