/*
 * Draws the wall's face down to -4, the paving on top, and a rail carried by evenly spread posts,
 * all centred on x = 0.
 */
namespace VQ.SampleContent;

/// <summary>A quay wall along x, with posts and a rail; the water lies towards -z.</summary>
internal sealed record Quay(float Length) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint stone = Palette.Stone.Darker(0.02f);
        float left = -Length / 2, right = Length / 2;
        // Blocks the edge and the rail, but leaves the paving beyond z = 0.15 free to walk on.
        s.BlockWalking(left, -0.8f, right, 0.15f);
        s.Quad(Surface.Masonry, new(left, -4, -0.75f), new(left, 0.12f, -0.75f), new(right, 0.12f, -0.75f), new(right, -4, -0.75f),
            stone * 0.35f, stone);
        s.Quad(Surface.Plain, new(left, 0.12f, -0.75f), new(left, 0.12f, 0.8f), new(right, 0.12f, 0.8f), new(right, 0.12f, -0.75f),
            stone * 1.1f);
        var posts = Math.Max(1, (int)(Length / 2.4f));
        for (var i = 0; i < posts; i++)
        {
            // Length 10 gives 4 posts, 2.5 apart, the outer ones 1.25 from the ends. Quays of
            // equal length laid end to end thus keep the spacing across the joint.
            var x = left + (i + 0.5f) * Length / posts;
            s.Box(Surface.Plain, new(x - 0.12f, 0.1f, -0.5f), new(x + 0.12f, 1.05f, -0.26f), stone * 0.8f, stone * 1.25f);
        }
        s.Box(Surface.Plain, new(left, 0.62f, -0.45f), new(right, 0.78f, -0.31f), stone, stone * 1.2f);
        s.Underside(Surface.Plain, new(left, 0.62f, -0.45f), new(right, 0.62f, -0.31f), stone * 0.6f);
    }
}
