using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>
/// A tiled roof whose eaves sweep up towards the corners. Its middle lies at the origin, its eaves at height 0, its
/// ridge runs along x.
/// </summary>
/// <param name="Width">Length along the ridge, from eave to eave, in metres.</param>
/// <param name="Depth">Length across the ridge, from eave to eave, in metres.</param>
/// <param name="Height">Height of the ridge above the eaves, in metres.</param>
internal sealed record Roof(float Width, float Depth, float Height)
{
    private const float Edge = 0.16f;       // how thick it looks at the eaves
    private const float Snowless = 2.5f;    // on what is shorter the client's snow would look too thick

    /// <summary>How far up the short sides slope before an upright gable begins: 0 is all gable, 1 none.</summary>
    public float Hip { get; init; } = 0.5f;

    /// <summary>How much the corners rise.</summary>
    public float Sweep { get; init; } = 0.7f;

    public SKColor Color { get; init; } = Palette.RoofTile.Lighter(0.12f);

    /// <summary>Half the width and half the depth of the walls beneath, to which the eaves are closed.</summary>
    public Vector2 Walls { get; init; }

    /// <summary>Height of the walls' upper edge, relative to the eaves.</summary>
    public float WallTop { get; init; } = -0.1f;

    // Small roofs have thin ridges.
    private float Thick => Math.Clamp(MathF.Min(Width, Depth) / 7, 0.42f, 1);

    private float GableAt => Width / 2 - Depth / 2 * Hip;

    public void Draw(ObjectMeshBuilder s)
    {
        var bend = Math.Clamp((int)MathF.Ceiling(Width / 1.8f), 4, 12);
        for (var side = 0; side < 2; side++)
        {
            using (s.At(0, 0, 0, side * 180))
            {
                Slope(s, bend, isLong: true);
                if (Hip > 0) Slope(s, Math.Clamp((int)(Depth / 2), 3, 6), isLong: false);
                Gable(s);
                Ridges(s);
            }
        }
        MainRidge(s);
        // Under an open roof one looks up at its boards.
        if (Walls != default)
            s.Underside(Surface.Plain, new(-Walls.X, WallTop, -Walls.Y), new(Walls.X, WallTop, Walls.Y), Palette.Pillar.Darker(0.35f));
    }

    // A point of the long slope towards -z (u from its left end to its right one) or of the short one towards +x.
    private Vector3 Point(float u, float t, bool isLong)
    {
        var across = 2 * u - 1;
        var reach = t < Hip ? float.Lerp(Width / 2, GableAt, t / Hip) : GableAt;
        var near = Depth / 2 * (1 - t);
        var corner = MathF.Pow(MathF.Abs(across), isLong ? 4 : 3) * (1 - t) * (1 - t);
        var flare = 1 + 0.035f * corner;
        var y = Height * (0.6f * t + 0.4f * t * t) + (Hip > 0 ? Sweep : Sweep * 0.35f) * corner;
        return isLong ? new(across * reach * flare, y, -near * flare) : new(reach * flare, y, across * near * flare);
    }

    private void Slope(ObjectMeshBuilder s, int bend, bool isLong)
    {
        const int Up = 4;
        var top = isLong ? 1 : Hip;
        var length = isLong ? Width : Depth;
        var rise = MathF.Sqrt(Depth * Depth / 4 + Height * Height) * top;
        Tint tile = Color;
        // Moss and damp darken the lower rows; the ridge catches the sky.
        s.Patch(Surface.Tiles, bend, isLong ? Up : 2, (u, v) => Point(u, v * top, isLong),
            (u, v) => tile * (0.78f + 0.3f * v * top + 0.1f * MathF.Abs(2 * u - 1)), new Vector2(length, rise) / 1.6f);
        // The row of tile ends, and the boards beneath the eaves.
        Tint ends = Color.Lighter(0.25f), boards = Palette.Pillar.Darker(0.35f);
        s.Patch(Surface.Plain, bend, 1, (u, v) => Point(u, 0, isLong) - new Vector3(0, Edge * (1 - v), 0),
            (_, v) => ends * (0.7f + 0.3f * v), Vector2.One);
        // Only its middle is level.
        if (length > Snowless) s.Trim(TrimKind.Eave, Point(0.18f, 0, isLong), Point(0.82f, 0, isLong));
        if (Walls == default) return;
        s.Patch(Surface.Plain, bend, 1, (u, v) =>
        {
            var across = 2 * u - 1;
            var wall = isLong ? new Vector3(across * Walls.X, WallTop, -Walls.Y) : new Vector3(Walls.X, WallTop, across * Walls.Y);
            return Vector3.Lerp(wall, Point(u, 0, isLong) - new Vector3(0, Edge, 0), v);
        }, (_, v) => boards * (0.8f + 0.2f * v), Vector2.One);
    }

    // The upright triangle at the right end. Where the roof has no short slopes, it is the wall of the house itself.
    private void Gable(ObjectMeshBuilder s)
    {
        if (Hip >= 1) return;
        const int Steps = 3;        // the slope is hollow
        const float Inside = 0.35f;
        var whole = Hip == 0;
        var x = whole ? Walls.X : GableAt - Inside;
        var half = whole ? Depth / 2 : Depth / 2 * (1 - Hip);
        var foot = whole ? WallTop : Point(1, Hip, true).Y;
        var end = whole ? Width / 2 : GableAt;      // the tiles reach over the wall
        Tint wall = whole ? Palette.Ochre.Lighter(0.25f) : Palette.Pillar.Darker(0.3f), boards = Palette.Pillar.Darker(0.3f);
        float Top(float z) => Point(0.5f, 1 - MathF.Abs(z) / (Depth / 2), true).Y - 0.06f;
        for (var step = -Steps; step < Steps; step++)
        {
            float a = half * step / Steps, b = half * (step + 1) / Steps;
            s.Quad(Surface.Plain, new(x, foot, a), new(x, MathF.Max(foot, Top(a)), a), new(x, MathF.Max(foot, Top(b)), b), new(x, foot, b),
                wall, wall * 1.15f);
            // Boards close the tiles from below.
            s.Quad(Surface.Plain, new(end, Top(a) - 0.1f, a), new(end, Top(b) - 0.1f, b),
                new(x, Top(b) - 0.1f, b), new(x, Top(a) - 0.1f, a), boards);
            if (whole)
                s.Quad(Surface.Plain, new(end, Top(a) - 0.2f, a), new(end, Top(a) + 0.06f, a),
                    new(end, Top(b) + 0.06f, b), new(end, Top(b) - 0.2f, b), boards * 1.4f);
        }
        // Between the short slope and the gable runs a gutter.
        if (!whole) s.Quad(Surface.Plain, new(x, foot, -half), new(x, foot, half), new(end, foot, half), new(end, foot, -half), boards);
    }

    // Two of the four that run down to the corners.
    private void Ridges(ObjectMeshBuilder s)
    {
        Tint side = Color.Darker(0.1f), top = Color.Lighter(0.3f);
        Span<Vector3> line = stackalloc Vector3[6];
        foreach (var end in (ReadOnlySpan<float>)[0, 1])
        {
            for (var i = 0; i < 5; i++) line[i] = Point(end, 0.96f * (1 - i / 4f), true) - new Vector3(0, 0.05f, 0);
            // Past the eave it turns up into the air.
            var away = Vector3.Normalize(line[4] - line[3]);
            line[5] = line[4] + (away * (Hip > 0 ? 0.45f : 0.12f) + new Vector3(0, Hip > 0 ? 0.22f + 0.2f * Sweep : 0.12f, 0)) * Thick;
            s.Rail(Surface.Plain, line, 0.2f * Thick, 0.24f * Thick, side, top);
            SnowOn(s, [line[0], line[2], line[4]], 0.2f * Thick);
        }
    }

    private void MainRidge(ObjectMeshBuilder s)
    {
        Tint side = Color.Darker(0.05f), top = Color.Lighter(0.35f);
        var half = GableAt + 0.1f;
        var curl = MathF.Min(0.5f, half * 0.2f);
        ReadOnlySpan<Vector3> line =
        [
            new(-half - 0.15f * Thick, Height + (0.28f + curl) * Thick, 0), new(-half + 0.15f * Thick, Height + 0.1f * Thick, 0),
            new(-half * 0.5f, Height - 0.05f, 0),
            new(half * 0.5f, Height - 0.05f, 0), new(half - 0.15f * Thick, Height + 0.1f * Thick, 0),
            new(half + 0.15f * Thick, Height + (0.28f + curl) * Thick, 0),
        ];
        s.Rail(Surface.Plain, line, 0.3f * Thick, 0.42f * Thick, side, top);
        if (half > 0.5f) SnowOn(s, line[1..^1], 0.42f * Thick);
    }

    private void SnowOn(ObjectMeshBuilder s, ReadOnlySpan<Vector3> line, float height)
    {
        var up = new Vector3(0, height, 0);
        for (var i = 1; i < line.Length && Depth > Snowless; i++) s.Trim(TrimKind.Ridge, line[i - 1] + up, line[i] + up);
    }
}
