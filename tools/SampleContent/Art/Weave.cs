using System.Runtime.CompilerServices;

namespace VQ.SampleContent;

/// <summary>Noise that repeats after a whole number of units, so that copies of its picture join without a seam.</summary>
internal static class Weave
{
    /// <param name="width">After how many units it repeats to the right.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float At(float x, float y, int width, int height, int seed)
    {
        int left = (int)MathF.Floor(x), low = (int)MathF.Floor(y);
        float u = Noise.Ease(x - left), v = Noise.Ease(y - low);
        (left, low) = (Wrap(left, width), Wrap(low, height));
        int right = left + 1 == width ? 0 : left + 1, high = low + 1 == height ? 0 : low + 1;
        return float.Lerp(float.Lerp(Noise.Chance(left, low, seed), Noise.Chance(right, low, seed), u),
            float.Lerp(Noise.Chance(left, high, seed), Noise.Chance(right, high, seed), u), v);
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
