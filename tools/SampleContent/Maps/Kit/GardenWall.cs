/*
 * Draws a wall that looks the same from both sides by building one half and repeating it turned by
 * 180 degrees. Each pass gives one face, one end, one slope of the tiles and, with a gate, half
 * the depth of the round opening. Blocking, ridge trim and lanterns stand outside that loop, as
 * they are wanted once. A wall with a gate should be longer than 4.8, because its lanterns hang at
 * 2.4 from the middle.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A white wall round a court, with tiles on top, along x.</summary>
/// <param name="Gate">A round opening in its middle, to walk through.</param>
internal sealed record GardenWall(float Length, bool Gate = false) : IPiece
{
    private const float Height = 2.5f, Half = 0.22f, Radius = 1.35f, Centre = 1.15f;
    private const float Plinth = Centre - Radius / 2;   // where two of the circle's corners lie
    private const float Passage = 1;                    // half the width of the way through, in metres
    private static readonly Tint plaster = Palette.Parchment.Darker(0.1f), stone = Palette.Stone;

    public void Draw(ObjectMeshBuilder s)
    {
        // The edges are read in pairs, each the left and right end of a straight stretch. A gate
        // leaves out the part from -1.35 to 1.35, which Ring fills.
        var edges = Gate ? (ReadOnlySpan<float>)[-Length / 2, -Radius, Radius, Length / 2] : [-Length / 2, Length / 2];
        var way = Gate ? Passage : 0;
        // Without a gate way is 0, and the two blocked areas meet in the middle.
        s.BlockWalking(-Length / 2, -Half, -way, Half);
        s.BlockWalking(way, -Half, Length / 2, Half);
        s.Trim(TrimKind.Ridge, new(-Length / 2, Height + 0.44f, 0), new(Length / 2, Height + 0.44f, 0));
        foreach (var x in Gate ? (ReadOnlySpan<float>)[-2.4f, 2.4f] : [])
            s.Trim(TrimKind.WallLantern, new(x, 1.8f, -Half - 0.6f), new(x, Height - 0.15f, -Half));
        for (var side = 0; side < 2; side++)
            using (s.At(0, 0, 0, side * 180))
            {
                for (var i = 0; i < edges.Length; i += 2) Face(s, edges[i], edges[i + 1]);
                if (Gate) Ring(s);
                End(s);
                Coping(s);
            }
    }

    private static void Face(ObjectMeshBuilder s, float left, float right)
    {
        // Stone below Plinth, plaster above; Beside keeps the same border next to the circle.
        Foot(s, new(left, -1.2f), new(left, Plinth), new(right, Plinth), new(right, -1.2f));
        s.Quad(Surface.Plain, new(left, Plinth, -Half), new(left, Height, -Half), new(right, Height, -Half), new(right, Plinth, -Half),
            plaster * 0.7f, plaster);
    }

    // Of stone, and a little thicker than the wall.
    private static void Foot(ObjectMeshBuilder s, Vector2 lowerLeft, Vector2 upperLeft, Vector2 upperRight, Vector2 lowerRight)
    {
        const float Front = -Half - 0.05f;
        s.Quad(Surface.Masonry, new(lowerLeft, Front), new(upperLeft, Front), new(upperRight, Front), new(lowerRight, Front),
            stone * 0.7f, stone * 0.9f);
    }

    /// <summary>A circle whose lowest part lies in the ground, framed with stones, and the wall around it.</summary>
    private static void Ring(ObjectMeshBuilder s)
    {
        const int Quarter = 6;
        // Step 0 is the lowest point, 0.2 under the ground. The steps go up the left side, reach
        // the top at 12, level with the wall's Height, and come down on the right, 15 degrees at a
        // time.
        static Vector2 At(int step)
        {
            var (sin, cos) = MathF.SinCos((step - Quarter) * MathF.PI / 2 / Quarter);
            return new(-cos * Radius, Centre + sin * Radius);
        }
        for (var i = 0; i < 4 * Quarter; i++)
        {
            Vector2 a = At(i), b = At(i + 1), middle = new(0, Centre);
            // Up to the circle's middle the strips reach sideways to the straight wall, and above
            // it they reach up to the top. On the right a is the higher point, so a and b change
            // places to keep the order of the corners.
            if (i < Quarter) Beside(s, new(-Radius, a.Y), new(-Radius, b.Y), b, a);
            else if (i < 3 * Quarter)
                s.Quad(Surface.Plain, new(a, -Half), new(a.X, Height, -Half), new(b.X, Height, -Half), new(b, -Half), plaster, plaster);
            else Beside(s, b, a, new(Radius, a.Y), new(Radius, b.Y));
            Vector2 outerA = middle + (a - middle) * 1.12f, outerB = middle + (b - middle) * 1.12f;
            s.Quad(Surface.Plain, new(a, -Half - 0.06f), new(outerA, -Half - 0.06f), new(outerB, -Half - 0.06f), new(b, -Half - 0.06f),
                stone * 1.1f);
            // The inside of the opening, from this face to the middle of the wall; the other pass
            // adds the rest.
            s.Quad(Surface.Plain, new(a, 0), new(a, -Half), new(b, -Half), new(b, 0), stone * 0.8f);
        }
    }

    // The wall between the lower half of the circle and where the straight wall begins.
    private static void Beside(ObjectMeshBuilder s, Vector2 lowerLeft, Vector2 upperLeft, Vector2 upperRight, Vector2 lowerRight)
    {
        // Step 4 lies at -30 degrees, just at Plinth = 0.475, so the lowest four strips on each
        // side are stone. The 0.01 absorbs rounding. Quarter must stay a multiple of 3, or no
        // corner falls on that border.
        if (upperLeft.Y < Plinth + 0.01f) Foot(s, lowerLeft, upperLeft, upperRight, lowerRight);
        else
            s.Quad(Surface.Plain, new(lowerLeft, -Half), new(upperLeft, -Half), new(upperRight, -Half), new(lowerRight, -Half),
                plaster * float.Lerp(0.7f, 1, lowerLeft.Y / Height), plaster * float.Lerp(0.7f, 1, upperLeft.Y / Height));
    }

    private void End(ObjectMeshBuilder s) =>
        s.Quad(Surface.Plain, new(Length / 2, -1.2f, -Half), new(Length / 2, Height, -Half),
            new(Length / 2, Height, Half), new(Length / 2, -1.2f, Half), plaster * 0.6f, plaster);

    private void Coping(ObjectMeshBuilder s)
    {
        Tint tile = Palette.RoofTile.Lighter(0.1f);
        var half = Length / 2 + 0.1f;
        // One slope, then its front edge, then the underside back to the wall. The eaves reach 0.3
        // beyond the wall's face.
        s.Quad(Surface.Tiles, new(-half, Height - 0.02f, -0.52f), new(-half, Height + 0.36f, 0),
            new(half, Height + 0.36f, 0), new(half, Height - 0.02f, -0.52f), tile, tile * 1.3f);
        s.Quad(Surface.Plain, new(-half, Height - 0.1f, -0.5f), new(-half, Height - 0.02f, -0.52f),
            new(half, Height - 0.02f, -0.52f), new(half, Height - 0.1f, -0.5f), tile * 1.5f);
        s.Quad(Surface.Plain, new(-half, Height - 0.1f, -Half), new(-half, Height - 0.1f, -0.5f),
            new(half, Height - 0.1f, -0.5f), new(half, Height - 0.1f, -Half), plaster * 0.5f);
        if (Length > 0) s.Box(Surface.Plain, new(-half, Height + 0.3f, -0.09f), new(half, Height + 0.46f, 0.09f), tile * 1.2f, tile * 1.6f);
    }
}
