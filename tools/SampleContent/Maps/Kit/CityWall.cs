/*
 * Draws a straight piece of wall centred on x = 0, with sloping faces, a walk on top, a low
 * parapet at the back and battlements in front. Its height, its two tints and the battlements are
 * shared with the corner tower and the gate house, so a change here alters those too.
 */
namespace VQ.SampleContent;

/// <summary>A length of the city's wall, along x. Its battlements look to -z.</summary>
internal sealed record CityWall(float Length) : IPiece
{
    public const float Height = 7.6f, Thick = 4;

    // The wall is large and far from every lamp: without some glow it would be black at dusk.
    internal static readonly Tint Stone = (Tint)Palette.Stone.Lighter(0.1f) with { Glow = 0.22f },
        Foot = (Tint)Palette.Stone.Darker(0.25f) with { Glow = 0.16f };

    public void Draw(ObjectMeshBuilder s)
    {
        // The faces start 2 below the ground and lean inwards by 0.5 on their way up. Walking is
        // blocked out to the foot.
        const float Batter = 0.5f, Deep = 2;
        float left = -Length / 2, right = Length / 2, front = -Thick / 2, back = Thick / 2;
        s.BlockWalking(left, front - Batter, right, back + Batter);
        s.Quad(Surface.Masonry, new(left, -Deep, front - Batter), new(left, Height, front),
            new(right, Height, front), new(right, -Deep, front - Batter), Foot, Stone);
        s.Quad(Surface.Masonry, new(right, -Deep, back + Batter), new(right, Height, back),
            new(left, Height, back), new(left, -Deep, back + Batter), Foot, Stone);
        s.Quad(Surface.Masonry, new(left, Height, front), new(left, Height, back),
            new(right, Height, back), new(right, Height, front), Stone);
        s.Box(Surface.Plain, new(left, Height, back - 0.35f), new(right, Height + 0.5f, back), Stone * 0.85f, Stone);
        Battlements(s, left, right, front);
        s.Trim(TrimKind.Ridge, new(left, Height + 0.5f, back - 0.175f), new(right, Height + 0.5f, back - 0.175f));
        s.Trim(TrimKind.InnerWall, new(right, Height - 0.3f, back), new(left, Height - 0.3f, back));
        s.Trim(TrimKind.WallLantern, new(0, 3.2f, back + 1.1f), new(0, 3.9f, back + 0.15f));
        foreach (var end in (ReadOnlySpan<float>)[left, right])
        {
            // Both ends share this code, and the sign reverses the order of the corners so that
            // each quad faces outwards. The left end runs from z = 2.5 to -2.5 at the foot, the
            // right end from -2.5 to 2.5.
            float first = front * MathF.Sign(end), foot = first + Batter * MathF.Sign(first);
            s.Quad(Surface.Masonry, new(end, -Deep, foot), new(end, Height, first), new(end, Height, -first),
                new(end, -Deep, -foot), Foot, Stone);
        }
    }

    /// <summary>A breast wall with gaps to shoot through, on a wall of the usual height.</summary>
    public static void Battlements(ObjectMeshBuilder s, float left, float right, float front, float y = Height)
    {
        s.Box(Surface.Plain, new(left, y, front), new(right, y + 0.7f, front + 0.45f), Stone * 0.85f, Stone);
        // The spacing is stretched to fit whole blocks: a length of 9.2 gives 5 blocks with a step
        // of 1.84, which leaves gaps of 0.64 between blocks 1.2 wide.
        var count = Math.Max(1, (int)MathF.Round((right - left) / 2));
        var step = (right - left) / count;
        for (var i = 0; i < count; i++)
        {
            var x = left + (i + 0.5f) * step;
            s.Box(Surface.Plain, new(x - 0.6f, y + 0.7f, front), new(x + 0.6f, y + 1.55f, front + 0.45f), Stone, Stone * 1.12f);
        }
    }
}
