/*
 * Adds bows, gifts, snow and light strands to a batch as extension methods, for larger builders to
 * combine. They only append shapes around the given places, so the caller decides the frame and
 * when to upload. Gift ends with a Ribbon and FootSnow includes a SnowPatch, so a change to either
 * small shape shows in both.
 */
using static VQ.World.MarketColors;

namespace VQ.World;

/// <summary>Small things that many pieces of the market share.</summary>
internal static class MarketDetails
{
    /// <summary>A bow: two loops, two tails and a knot.</summary>
    public static void Ribbon(this ShapeBatch batch, Vector3 center, float width, Color color)
    {
        foreach (var side in ShapeBatch.BothSides)
        {
            batch.Rod(center, center + new Vector3(side, 0.22f, 0) * width, 0.22f * width, 0.49f * width, color);
            var tail = center + new Vector3(0.35f * side * width, -0.53f * width, 0.015f);
            batch.TiltedBoard(tail, new(0.17f * width, 0.5f * width, 0.03f), 19 * side, color);
        }
        // The knot sits towards -z, the side that figures face, while the tails hang slightly
        // behind the centre.
        batch.Ball(center + new Vector3(0, 0, -0.035f), new Vector3(0.3f, 0.29f, 0.24f) * width, color, 10, 5);
    }

    public static void Gift(this ShapeBatch batch, Vector3 center, Vector3 half, Color wrap, Color ribbon)
    {
        batch.Box(center, half, wrap);
        // The two bands stand out by different amounts, 0.008 and 0.012 on top, so that their
        // faces do not lie in one plane and flicker where they cross, nor with the wrapping.
        batch.Box(center, new(0.19f * half.X, half.Y + 0.008f, half.Z + 0.012f), ribbon);
        batch.Box(center, new(half.X + 0.008f, half.Y + 0.012f, 0.17f * half.Z), ribbon);
        batch.Ribbon(center + new Vector3(0, half.Y + 0.049f, 0), 0.45f * half.X, ribbon);
    }

    /// <summary>A lump of snow that lies on something.</summary>
    public static void SnowPatch(this ShapeBatch batch, Vector3 at, float width, float depth)
    {
        // Depth serves as height too, so the lumps keep their profile from the side when only the
        // width changes.
        var size = new Vector3(width, depth, depth);
        batch.Ball(at, size * new Vector3(1, 0.29f, 1), Snow, 12, 6);
        batch.Ball(at + size * new Vector3(-0.5f, -0.1f, -0.38f), size * new Vector3(0.68f, 0.24f, 0.74f), Snow, 10, 5);
        batch.Ball(at + size * new Vector3(0.79f, -0.08f, 0.21f), size * new Vector3(0.39f, 0.2f, 0.59f), Snow, 10, 5);
        batch.Ball(at + size * new Vector3(1.05f, -0.18f, -0.48f), size * new Vector3(0.17f, 0.16f, 0.25f), Snow, 8, 4);
    }

    /// <summary>Snow heaped on the ground around a foot.</summary>
    /// <param name="side">-1 or 1: outwards along x.</param>
    public static void FootSnow(this ShapeBatch batch, float x, float z, float width, float depth, int side)
    {
        batch.Ball(new(x + 0.34f * side * width, 0.3f * depth, z - 0.62f * depth),
            new(0.97f * width, 0.42f * depth, 0.86f * depth), Snow, 12, 7);
        batch.SnowPatch(new(x + 0.75f * side * width, 0.1f * depth, z - 0.89f * depth), 1.22f * width, 0.92f * depth);
        for (var i = 0; i < 3; i++)
        {
            // Crumbs shrink as they go outwards: 1.25, 1.54 and 1.83 widths from the foot, with
            // sizes of 0.28, 0.225 and 0.17 widths. The remainder moves the middle one further
            // towards -z, out of line.
            var crumb = new Vector3(x + side * width * (1.25f + 0.29f * i), 0.014f, z - (0.4f + 0.33f * (i % 2)) * depth);
            batch.Ball(crumb, new Vector3(1, 0.49f, 0.85f) * ((0.28f - 0.055f * i) * width), Snow, 8, 4);
        }
    }

    /// <summary>Fairy lights along a path from 0 to 1.</summary>
    /// <param name="bulbs">Gets their places. Their colours go on from those that it holds.</param>
    public static void LightStrand(this ShapeBatch batch, List<Vector3> bulbs, int count, Func<float, Vector3> path)
    {
        for (var i = 0; i < count; i++)
        {
            // Each bulb sits halfway through its piece of the path, and the two rods meet there.
            // With a count of 11 the first piece runs from 0 to 0.091 with its bulb at 0.045. A
            // closed path needs equal points at 0 and 1.
            var bulb = path((i + 0.5f) / count);
            batch.Rod(path((float)i / count), bulb, 0.009f, 0.009f, Gold, 5);
            batch.Rod(bulb, path((i + 1f) / count), 0.009f, 0.009f, Gold, 5);
            batch.Ball(bulb, new(0.033f, 0.036f, 0.032f), Bulb(bulbs.Count), 8, 5);
            bulbs.Add(bulb);
        }
    }
}
