/*
 * Computes repeatable noise by hashing the four corners of the unit cell around a point into
 * slopes and blending their values.
 */
namespace VQ.Engine;

/// <summary>Gradient noise: soft hills about one unit apart, the same on every machine.</summary>
public static class Perlin
{
    /// <summary>From 0 to 1; one half wherever both numbers are whole.</summary>
    public static float Noise(float x, float y)
    {
        var column = (int)MathF.Floor(x);
        var row = (int)MathF.Floor(y);
        x -= column;
        y -= row;
        var low = float.Lerp(Slope(column, row, x, y), Slope(column + 1, row, x - 1, y), Fade(x));
        var high = float.Lerp(Slope(column, row + 1, x, y - 1), Slope(column + 1, row + 1, x - 1, y - 1), Fade(x));
        return Math.Clamp(0.5f + 0.5f * float.Lerp(low, high, Fade(y)), 0, 1);
    }

    /// <summary>
    /// Flat at 0 and at 1, so that neighbouring cells join without a crease; 0.5 stays 0.5.
    /// </summary>
    private static float Fade(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    private static float Slope(int column, int row, float x, float y)
    {
        var hash = unchecked((uint)column * 0x9E3779B1 ^ (uint)row * 0x85EBCA77);
        hash = unchecked((hash ^ hash >> 15) * 0xC2B2AE3D);
        // The top three bits choose one of eight slopes, each zero at its own corner, whatever the
        // hash.
        return (hash >> 29) switch
        {
            0 => x + y,
            1 => x - y,
            2 => y - x,
            3 => -x - y,
            4 => x,
            5 => -x,
            6 => y,
            _ => -y,
        };
    }
}
