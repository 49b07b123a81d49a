/*
 * Computes the colour of a point of ground from noise and hashes alone. GroundTexture makes a
 * painter for each kind, with the metres after which that kind repeats, and asks Color for the
 * middle of each pixel. It does so from several threads at once, which works because the painter
 * holds nothing that changes. Each pattern has to fit a whole number of times into those metres,
 * or a seam shows. Colours may exceed 1; GroundTiles clamps them.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>The colours of the ground at a place, in metres. All of it repeats after some metres.</summary>
internal sealed class GroundPainter(int metres)
{
    public Vector3 Color(GroundKind kind, float x, float y) => kind switch
    {
        GroundKind.Grass => Turf(x, y),
        GroundKind.Forest => Litter(x, y),
        GroundKind.Earth => Soil(x, y, new(0.47f, 0.43f, 0.36f), new(0.68f, 0.63f, 0.53f), 0.35f),
        GroundKind.Sand => Soil(x, y, new(0.58f, 0.54f, 0.47f), new(0.78f, 0.74f, 0.65f), 0.8f),
        GroundKind.Rock => Rock(x, y),
        GroundKind.River => Vector3.Lerp(new(0.16f, 0.36f, 0.48f), new(0.19f, 0.41f, 0.53f), Rough(x, y, 2, 86)),
        GroundKind.Flags => Slabs(x, y, rows: 10, columns: 7, new(0.66f, 0.64f, 0.63f), 51),
        GroundKind.Setts => Slabs(x, y, rows: 26, columns: 16, new(0.60f, 0.57f, 0.56f), 53),
        GroundKind.Steps => Stairs(x, y),
        _ => new Inlay(this, metres).Color(kind, x, y),
    };

    /// <summary>
    /// The period is given in cells of noise, so it grows with perMetre: 4 m at 3 cells a metre
    /// close after 12 cells. Callers use different seeds so that their patterns don't coincide.
    /// </summary>
    public float Rough(float x, float y, int perMetre, int seed, int layers = 3) =>
        TileableNoise.Layers(x * perMetre, y * perMetre, metres * perMetre, metres * perMetre, seed, layers);

    private Vector3 Turf(float x, float y)
    {
        // Blades: noise drawn out along a slowly turning way.
        var bend = (Rough(x, y, 1, 31, 2) - 0.5f) * 0.35f;
        // Unequal scales draw the noise out: cells of about 4 by 11 cm here, and of 8 by 4 cm
        // across them. The bend repeats as well, so shifting by it makes no seam.
        var blades = TileableNoise.At((x + bend) * 26, y * 9, metres * 26, metres * 9, 36) * 0.55f
            + TileableNoise.At(x * 12, (y + bend) * 24, metres * 12, metres * 24, 37) * 0.45f;
        var tufts = Rough(x, y, 3, 38, 2);
        return Vector3.Lerp(new(0.33f, 0.44f, 0.31f), new(0.56f, 0.69f, 0.46f),
            Math.Clamp(blades * 0.8f + (tufts - 0.5f) * 0.5f + 0.1f, 0, 1));
    }

    private Vector3 Litter(float x, float y)
    {
        var moss = Rough(x, y, 1, 61);
        var needles = TileableNoise.At(x * 30, y * 8, metres * 30, metres * 8, 63) * 0.5f
            + TileableNoise.At(x * 9, y * 28, metres * 9, metres * 28, 64) * 0.5f;
        var earth = Vector3.Lerp(new(0.31f, 0.35f, 0.26f), new(0.50f, 0.54f, 0.39f), needles);
        return Vector3.Lerp(earth, new Vector3(0.36f, 0.47f, 0.31f) * (0.75f + 0.5f * needles), Wash.SmoothStep(0.38f, 0.62f, moss));
    }

    private Vector3 Soil(float x, float y, Vector3 dark, Vector3 pale, float pebbles)
    {
        var color = Vector3.Lerp(dark, pale, Rough(x, y, 2, 71, 4) * 0.8f + Rough(x, y, 16, 72, 1) * 0.2f);
        // One pebble in some of the small squares.
        const float Square = 0.16f;
        // Squares in one period: 4 m give 25. Another size must also divide the metres evenly, or
        // pebbles would be cut at the seam.
        var count = (int)(metres / Square);
        int i = (int)(x / Square) % count, j = (int)(y / Square) % count;
        // Half of pebbles is the share of squares that get a stone: 0.175 for earth and 0.4 for
        // sand.
        if (Noise.Hash(i, j, 73) > pebbles * 0.5f) return color;
        var middle = new Vector2(0.3f + 0.4f * Noise.Hash(i, j, 74), 0.3f + 0.4f * Noise.Hash(i, j, 75));
        var off = new Vector2(x / Square % 1, y / Square % 1) - middle;
        // Measured in radii of the pebble. A radius is at most 0.29 of a square and the middle at
        // least 0.3 from its sides, so the stone stays inside and no neighbouring square needs a
        // look. From 1 to 1.25 lies a dark rim.
        var far = off.Length() / (0.14f + 0.15f * Noise.Hash(i, j, 76));
        return far > 1.25f ? color : far > 1 ? color * 0.75f : pale * (0.9f + 0.2f * Noise.Hash(i, j, 77) + 0.18f * (off.Y - off.X));
    }

    // Slanting beds of stone with cracks across.
    private Vector3 Rock(float x, float y)
    {
        var bend = Rough(x, y, 1, 81, 3) - 0.5f;
        var beds = TileableNoise.Layers(x * 0.5f + bend, (y + bend) * 3, metres / 2, metres * 3, 82, 3);
        // Zero where the noise passes through its middle value, which happens along thin winding
        // lines: these become the cracks.
        var crack = MathF.Abs(Rough(x, y, 2, 84, 2) - 0.5f) * 2;
        return Vector3.Lerp(new(0.44f, 0.44f, 0.46f), new(0.70f, 0.69f, 0.67f), Math.Clamp(beds * 1.3f - 0.15f, 0, 1))
            * (0.84f + 0.16f * Wash.SmoothStep(0.01f, 0.1f, crack));
    }

    private Vector3 Slabs(float x, float y, int rows, int columns, Vector3 stone, int seed)
    {
        var down = y / metres * rows;
        var row = (int)down;
        // Each row is shifted by a different amount, so that joints never meet in a cross.
        var at = x / metres * columns + Noise.Hash(row, 0, seed);
        // The shift pushes the last slab of a row over the picture's edge. The remainder gives
        // both its parts one number, and so one tone: of 7 columns, 7.4 is again column 0.
        var column = (int)at % columns;
        float inX = at % 1, inY = down % 1, width = (float)metres / columns, height = (float)metres / rows;
        // Metres to the nearest side of the slab. The fractions are scaled first, so joints are
        // equally wide both ways although slabs aren't square.
        var joint = MathF.Min(MathF.Min(inX, 1 - inX) * width, MathF.Min(inY, 1 - inY) * height);
        joint += (Rough(x, y, 12, seed + 1, 1) - 0.5f) * 0.016f;
        var tone = 0.86f + 0.2f * Noise.Hash(column, row, seed + 2);
        var warm = (Noise.Hash(column, row, seed + 3) - 0.5f) * 0.05f;
        var worn = 0.92f + 0.16f * Rough(x, y, 3, seed + 4, 4);
        var color = (stone + new Vector3(warm, 0, -warm)) * (tone * worn);
        // Earth and moss lie in the joints, and the edges are worn.
        return Vector3.Lerp(new(0.36f, 0.37f, 0.33f), color, 0.2f + 0.8f * Wash.SmoothStep(0.006f, 0.034f, joint));
    }

    // Low steps that go up to the north, with a pale edge.
    private Vector3 Stairs(float x, float y)
    {
        const float Tread = 0.4f;
        var inStep = y / Tread % 1;
        var row = (int)(y / Tread);
        // Slabs of 1.6 m, five to the 8 m of a paved kind, which is why the tone below takes the
        // remainder by 5.
        var at = x / 1.6f + Noise.Hash(row, 0, 91);
        var joint = MathF.Min(at % 1, 1 - at % 1) * 1.6f;
        var color = new Vector3(0.68f, 0.66f, 0.65f) * (0.9f + 0.12f * Noise.Hash((int)at % 5, row, 92))
            * (0.92f + 0.16f * Rough(x, y, 3, 93, 4));
        // From south to north, a step has 8 cm of dark front, then a bright edge up to 12.8 cm,
        // then the tread, which darkens towards the next step. Joints are drawn on the tread
        // alone, as both returns come before them.
        if (inStep < 0.2f) return color * 0.52f;
        if (inStep < 0.32f) return color * 1.2f;
        return joint < 0.012f ? color * 0.6f : color * (1.02f - 0.12f * inStep);
    }
}
