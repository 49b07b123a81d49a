using System.Numerics;
using System.Runtime.CompilerServices;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>
/// Packs pictures into blocks of 4 x 4 pixels: two colours and, for each pixel, how far it lies between them. The
/// colours are the ends of the line along which the block's pixels are spread, then moved once to where they fit best.
/// </summary>
internal static class Dxt
{
    /// <param name="alpha">DXT5 with its eight steps of alpha, else DXT1.</param>
    public static byte[] Encode(Picture picture, bool alpha)
    {
        int across = (picture.Width + 3) / 4, down = (picture.Height + 3) / 4, size = alpha ? 16 : 8;
        var blocks = new byte[across * down * size];
        Span<Vector3> colors = stackalloc Vector3[16];
        Span<byte> alphas = stackalloc byte[16];
        for (var i = 0; i < across * down; i++)
        {
            Read(picture, i % across * 4, i / across * 4, colors, alphas);
            var block = blocks.AsSpan(i * size, size);
            if (alpha) WriteAlpha(alphas, block);
            WriteColors(colors, block[^8..]);
        }
        return blocks;
    }

    private static void Read(Picture picture, int left, int bottom, Span<Vector3> colors, Span<byte> alphas)
    {
        for (var i = 0; i < 16; i++)
        {
            int x = Math.Min(left + i % 4, picture.Width - 1), y = Math.Min(bottom + i / 4, picture.Height - 1);
            var pixel = picture.Pixels.AsSpan((y * picture.Width + x) * 4, 4);
            colors[i] = new(pixel[0], pixel[1], pixel[2]);
            alphas[i] = pixel[3];
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void WriteColors(ReadOnlySpan<Vector3> colors, Span<byte> block)
    {
        var (low, high) = Ends(colors);
        var first = Steps(colors, Pack(high), Pack(low));
        var better = Steps(colors, Pack(Fit(colors, first.Steps, 0)), Pack(Fit(colors, first.Steps, 1)));
        var (c0, c1, steps, _) = better.Error < first.Error ? better : first;
        // The greater colour first: the other order has a meaning of its own.
        if (c0 < c1) (c0, c1, steps) = (c1, c0, steps ^ 0x55555555);
        if (c0 == c1) steps = 0;
        BitConverter.TryWriteBytes(block, c0);
        BitConverter.TryWriteBytes(block[2..], c1);
        BitConverter.TryWriteBytes(block[4..], steps);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static (Vector3 Low, Vector3 High) Ends(ReadOnlySpan<Vector3> colors)
    {
        Vector3 mean = default, axis = default;
        foreach (var c in colors) mean += c / 16;
        // The direction of the widest spread, found by sending a guess through the spread a few times.
        foreach (var c in colors)
            if (Vector3.DistanceSquared(c, mean) > axis.LengthSquared()) axis = c - mean;
        for (var i = 0; i < 3 && axis != default; i++)
        {
            Vector3 next = default;
            foreach (var c in colors) next += (c - mean) * Vector3.Dot(c - mean, axis);
            if (next == default) break;
            axis = Vector3.Normalize(next);
        }
        float low = 0, high = 0;
        foreach (var c in colors)
        {
            var along = Vector3.Dot(c - mean, axis);
            low = float.MinNative(low, along);
            high = float.MaxNative(high, along);
        }
        return (mean + axis * low, mean + axis * high);
    }

    // Each pixel's nearest of the four colours, two bits each: 0 and 1 are the ends, 2 and 3 lie a third behind them.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static (ushort C0, ushort C1, uint Steps, float Error) Steps(ReadOnlySpan<Vector3> colors, ushort c0, ushort c1)
    {
        const uint stepOfThird = 0b01_11_10_00; // as bits, because no branch on it can be foreseen
        Vector3 a = Unpack(c0), way = Unpack(c1) - a;
        var perThird = 3 / MathF.Max(way.LengthSquared(), 1e-6f);
        uint steps = 0;
        float error = 0;
        for (var i = 0; i < 16; i++)
        {
            var third = float.ConvertToIntegerNative<int>(float.ClampNative(Vector3.Dot(colors[i] - a, way) * perThird, 0, 3) + 0.5f);
            steps |= (stepOfThird >> 2 * third & 3) << 2 * i;
            error += Vector3.DistanceSquared(colors[i], a + way * (third / 3f));
        }
        return (c0, c1, steps, error);
    }

    // Least squares: the end colour that suits all pixels best, as they were divided between the two.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static Vector3 Fit(ReadOnlySpan<Vector3> colors, uint steps, int end)
    {
        ReadOnlySpan<float> shares = [1, 0, 2 / 3f, 1 / 3f];
        float aa = 0, ab = 0, bb = 0;
        Vector3 ax = default, bx = default;
        for (var i = 0; i < 16; i++)
        {
            var a = shares[(int)(steps >> 2 * i & 3)];
            var b = 1 - a;
            aa += a * a;
            ab += a * b;
            bb += b * b;
            ax += a * colors[i];
            bx += b * colors[i];
        }
        var determinant = aa * bb - ab * ab;
        if (determinant < 1e-4f) return colors[0];
        return (end == 0 ? ax * bb - bx * ab : bx * aa - ax * ab) / determinant;
    }

    private static void WriteAlpha(ReadOnlySpan<byte> alphas, Span<byte> block)
    {
        byte low = 255, high = 0;
        foreach (var a in alphas) (low, high) = (Math.Min(low, a), Math.Max(high, a));
        ulong steps = 0;
        // 0 is the highest, 1 the lowest, 2 to 7 lie between them from high to low.
        for (var i = 0; i < 16 && high > low; i++)
        {
            var sevenths = ((high - alphas[i]) * 14 + (high - low)) / (2 * (high - low));
            steps |= (ulong)(sevenths switch { 0 => 0, 7 => 1, _ => sevenths + 1 }) << 3 * i;
        }
        BitConverter.TryWriteBytes(block, steps << 16 | (uint)low << 8 | high);
    }

    private static ushort Pack(Vector3 color)
    {
        var c = Vector3.Clamp(color, default, new(255)) / 255;
        return (ushort)((int)(c.X * 31 + 0.5f) << 11 | (int)(c.Y * 63 + 0.5f) << 5 | (int)(c.Z * 31 + 0.5f));
    }

    private static Vector3 Unpack(ushort c) => new((c >> 11) * 255 / 31f, (c >> 5 & 63) * 255 / 63f, (c & 31) * 255 / 31f);
}
