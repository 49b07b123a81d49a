/*
 * Builds a stone foot, a post and an arm that reaches out towards -z, and hangs a PaperLamp on it.
 */
namespace VQ.SampleContent;

/// <summary>A lamp on a post at the side of a street.</summary>
internal sealed record LampPost : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint wood = Palette.Pillar.Darker(0.25f), stone = Palette.Stone;
        s.BlockWalking(-0.2f, -0.2f, 0.2f, 0.2f);
        s.Box(Surface.Plain, new(-0.24f, -0.5f, -0.24f), new(0.24f, 0.35f, 0.24f), stone * 0.7f, stone);
        s.Box(Surface.Plain, new(-0.08f, 0.35f, -0.08f), new(0.08f, 3.4f, 0.08f), wood * 0.8f, wood);
        s.Rail(Surface.Plain, [new(0, 3.1f, 0.1f), new(0, 3.3f, -0.5f), new(0, 3.45f, -1)], 0.1f, 0.1f, wood, wood * 1.2f);
        // The lantern's string ends 0.75 above its origin, here at 3.43, about where the arm
        // passes z = -0.85.
        using (s.At(0, 2.68f, -0.85f)) PaperLamp.Draw(s, new(1.3f, 0.7f, 0.28f), 12);
    }
}
