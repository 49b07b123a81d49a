using System.Runtime.CompilerServices;

namespace VQ.SampleContent;

/// <summary>Noise that repeats after a whole number of units, so that copies of its picture join without a seam.</summary>
internal static class TileableNoise
{
    /// <param name="width">Number of units after which the noise repeats along x.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float At(float x, float y, int width, int height, int seed)
    {
        int left = (int)MathF.Floor(x), low = (int)MathF.Floor(y);
        float u = Noise.Ease(x - left), v = Noise.Ease(y - low);
        (left, low) = (Wrap(left, width), Wrap(low, height));
        int right = left + 1 == width ? 0 : left + 1, high = low + 1 == height ? 0 : low + 1;
        return float.Lerp(float.Lerp(Noise.Hash(left, low, seed), Noise.Hash(right, low, seed), u),
            float.Lerp(Noise.Hash(left, high, seed), Noise.Hash(right, high, seed), u), v);
    }

    public static float Layers(float x, float y, int width, int height, int seed, int layers)
    {
        float sum = 0, weight = 1, total = 0;
        for (var i = 0; i < layers; i++, weight /= 2)
        {
            sum += weight * At(x * (1 << i), y * (1 << i), width << i, height << i, seed + i);
            total += weight;
        }
        return sum / total;
    }

    private static int Wrap(int at, int size) => (at % size + size) % size;
}
