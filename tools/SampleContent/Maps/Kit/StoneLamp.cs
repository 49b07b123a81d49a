/*
 * Turns the whole lamp from one six-sided profile and registers a light source inside its bright
 * part. The profile starts at -0.3, so its open lower end stays below ground.
 */
namespace VQ.SampleContent;

/// <summary>A stone lamp at a garden path.</summary>
internal sealed record StoneLamp : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint stone = Palette.Stone.Lighter(0.08f);
        s.BlockWalking(-0.25f, -0.25f, 0.25f, 0.25f);
        s.Turned(Surface.Plain, 6,
        [
            (-0.3f, 0.34f, stone * 0.6f), (0.15f, 0.32f, stone * 0.8f), (0.2f, 0.14f, stone * 0.8f), (0.85f, 0.13f, stone),
            (0.95f, 0.3f, stone), (1.02f, 0.3f, stone),
            (1.03f, 0.2f, Tint.Shining(new(0xFFFFB860))), (1.3f, 0.2f, Tint.Shining(new(0xFFFFD890))), (1.31f, 0.46f, stone * 0.9f),
            (1.38f, 0.46f, stone), (1.6f, 0.12f, stone * 1.1f), (1.75f, 0, stone * 1.1f),
        ]);
        // Height 1.25 lies between the shining rings at 1.03 and 1.3; move both together, or the
        // light leaves its chamber.
        s.Lamp(0, 1.25f, 0, new(0.85f, 0.45f, 0.17f), 6, 1.2f);
    }
}
