using System.Runtime.CompilerServices;

namespace VQ.SampleContent;

/// <summary>Value noise. The same coordinates and seed give the same result on every machine.</summary>
public static class Noise
{
    /// <summary>From 0 to 1; hills and valleys are about one unit apart.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float At(float x, float y, int seed)
    {
        int left = (int)MathF.Floor(x), low = (int)MathF.Floor(y);
        float u = Ease(x - left), v = Ease(y - low);
        var bottom = float.Lerp(Hash(left, low, seed), Hash(left + 1, low, seed), u);
        var top = float.Lerp(Hash(left, low + 1, seed), Hash(left + 1, low + 1, seed), u);
        return float.Lerp(bottom, top, v);
    }

    /// <summary>Layers of noise, each half as large and half as strong as the one before. From 0 to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Layers(float x, float y, int seed, int layers = 4)
    {
        float sum = 0, weight = 1, total = 0;
        for (var i = 0; i < layers; i++, weight /= 2, x *= 2, y *= 2)
        {
            sum += weight * At(x, y, seed + i);
            total += weight;
        }
        return sum / total;
    }

    /// <summary>A pseudo-random number from 0 to 1 for a grid point.</summary>
    public static float Hash(int x, int y, int seed)
    {
        var h = (uint)x * 0x9E3779B1 ^ (uint)y * 0x85EBCA77 ^ (uint)seed * 0xC2B2AE3D;
        h = (h ^ h >> 15) * 0x2C1B3C6D;
        h = (h ^ h >> 12) * 0x297A2D39;
        return ((h ^ h >> 15) >> 8) / (float)(1 << 24);
    }

    /// <summary>Smoothstep: eases a value from 0 to 1 at both ends.</summary>
    public static float Ease(float t) => t * t * (3 - 2 * t);
}
