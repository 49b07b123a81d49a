/*
 * Draws the stump of a column on a block sunk 0.6 into the ground, and blocks walking there.
 */
namespace VQ.SampleContent;

/// <summary>What is left of a hall: a column, standing or fallen.</summary>
internal sealed record BrokenColumn(float Height) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint stone = Palette.Stone.Lighter(0.05f), moss = Palette.Pine.Lighter(0.25f);
        s.BlockWalking(-0.6f, -0.6f, 0.6f, 0.6f);
        s.Box(Surface.Plain, new(-0.65f, -0.6f, -0.65f), new(0.65f, 0.35f, 0.65f), Tint.Mix(stone, moss, 0.5f) * 0.7f, stone);
        // Each entry is a height and a radius, from bottom to top. Height must exceed about 0.6,
        // or the second ring falls below the first at 0.35.
        s.Turned(Surface.Plain, 9,
        [
            (0.35f, 0.48f, Tint.Mix(stone, moss, 0.4f) * 0.8f), (Height * 0.6f, 0.44f, stone), (Height, 0.43f, stone * 1.1f),
            (Height + 0.12f, 0.2f, moss), (Height - 0.1f, 0, moss),
        ]);
    }
}
