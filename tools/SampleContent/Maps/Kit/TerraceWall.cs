/*
 * Takes the terrace's ground as height 0 and builds the wall downwards from there, then coping,
 * posts and rail upwards.
 */
namespace VQ.SampleContent;

/// <summary>A wall that holds up a terrace, along x, with a stone rail on top. It looks to -z.</summary>
internal sealed record TerraceWall(float Length, float Height) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint stone = Palette.Stone.Lighter(0.05f);
        float left = -Length / 2, right = Length / 2;
        s.BlockWalking(left, -1.2f, right, 1);
        // The face leans back by 0.5 towards the top and reaches 1 below Height, so its lower edge
        // is buried.
        s.Quad(Surface.Masonry, new(left, -Height - 1, -1), new(left, 0.15f, -0.5f), new(right, 0.15f, -0.5f), new(right, -Height - 1, -1),
            stone * 0.55f, stone);
        s.Box(Surface.Plain, new(left, 0.1f, -0.6f), new(right, 0.3f, 1.2f), stone, stone * 1.12f);
        // Counts the gaps, not the posts: Length 10 gives 4 gaps of 2.5 and 5 posts. At least one
        // gap keeps a post at both ends of a short wall and avoids dividing by zero.
        var posts = Math.Max(1, (int)(Length / 2.2f));
        for (var i = 0; i <= posts; i++)
        {
            var x = left + i * Length / posts;
            s.Box(Surface.Plain, new(x - 0.13f, 0.3f, -0.45f), new(x + 0.13f, 1.35f, -0.19f), stone * 0.85f, stone * 1.3f);
        }
        s.Box(Surface.Plain, new(left, 0.45f, -0.37f), new(right, 1, -0.27f), stone * 0.8f, stone * 1.15f);
    }
}
