using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>
/// Packs pictures into blocks of 4 x 4 pixels: two colours and, for each pixel, how far it lies between them. The
/// colours are the ends of the line along which the block's pixels are spread, then moved once to where they fit best.
/// </summary>
internal static class Dxt
{
    /// <param name="alpha">DXT5 with its eight steps of alpha, else DXT1.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static byte[] Encode(Picture picture, bool alpha)
    {
        int across = (picture.Width + 3) / 4, down = (picture.Height + 3) / 4, size = alpha ? 16 : 8;
        var blocks = new byte[across * down * size];
        Span<byte> alphas = stackalloc byte[16];
        for (var i = 0; i < across * down; i++)
        {
            var colors = Read(picture, i % across * 4, i / across * 4, alphas);
            var block = blocks.AsSpan(i * size, size);
            if (alpha) WriteAlpha(alphas, block);
            WriteColors(colors, block[^8..]);
        }
        return blocks;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static Colors Read(Picture picture, int left, int bottom, Span<byte> alphas)
    {
        Span<float> red = stackalloc float[16], green = stackalloc float[16], blue = stackalloc float[16];
        for (var i = 0; i < 16; i++)
        {
            int x = Math.Min(left + i % 4, picture.Width - 1), y = Math.Min(bottom + i / 4, picture.Height - 1);
            var pixel = picture.Pixels.AsSpan((y * picture.Width + x) * 4, 4);
            red[i] = pixel[0];
            green[i] = pixel[1];
            blue[i] = pixel[2];
            alphas[i] = pixel[3];
        }
        return new(Vector512.Create<float>(red), Vector512.Create<float>(green), Vector512.Create<float>(blue));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void WriteColors(in Colors colors, Span<byte> block)
    {
        var (low, high) = Ends(colors);
        var first = Divide(colors, Pack(high), Pack(low));
        var (start, end) = Fit(colors, first.Thirds);
        var better = Divide(colors, Pack(start), Pack(end));
        var (c0, c1, thirds, _) = better.Error < first.Error ? better : first;
        var steps = Steps(thirds);
        // The greater colour first: the other order selects another kind of block.
        if (c0 < c1)
        {
            (c0, c1) = (c1, c0);
            steps ^= 0x55555555;
        }
        if (c0 == c1) steps = 0;
        BitConverter.TryWriteBytes(block, c0);
        BitConverter.TryWriteBytes(block[2..], c1);
        BitConverter.TryWriteBytes(block[4..], steps);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static (Vector3 Low, Vector3 High) Ends(in Colors colors)
    {
        var mean = colors.Sum(Vector512<float>.One) / 16;
        var spread = colors.Minus(mean);
        // The direction of the widest spread, found by sending a guess through the spread a few times.
        var distances = spread.LengthsSquared();
        var axis = spread[Vector512.IndexOf(distances, Greatest(distances))];
        for (var i = 0; i < 3 && axis != default; i++)
        {
            var next = spread.Sum(spread.Dot(axis));
            if (next == default) break;
            axis = Vector3.Normalize(next);
        }
        var along = spread.Dot(axis);
        return (mean - axis * Greatest(-along), mean + axis * Greatest(along));
    }

    // For each pixel the nearest of the four colours, as thirds of the way from the first to the last.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static (ushort C0, ushort C1, Vector512<float> Thirds, float Error) Divide(in Colors colors, ushort c0, ushort c1)
    {
        Vector3 start = Unpack(c0), way = Unpack(c1) - start;
        var gone = colors.Minus(start);
        var exact = gone.Dot(way) * (3 / MathF.Max(way.LengthSquared(), 1e-6f));
        var thirds = Vector512.Floor(Vector512.ClampNative(exact, default, Vector512.Create(3f)) + Vector512.Create(0.5f));
        var share = thirds / 3;
        var missed = new Colors(gone.Red - share * way.X, gone.Green - share * way.Y, gone.Blue - share * way.Z);
        return (c0, c1, thirds, Vector512.Sum(missed.LengthsSquared()));
    }

    // Two bits a pixel: 0 and 1 are the ends, 2 and 3 lie a third behind them.
    private static uint Steps(Vector512<float> thirds)
    {
        const uint stepOfThird = 0b01_11_10_00;
        var whole = Vector512.ConvertToInt32Native(thirds);
        uint steps = 0;
        for (var i = 0; i < 16; i++) steps |= (stepOfThird >> 2 * whole[i] & 3) << 2 * i;
        return steps;
    }

    // Least squares: the end colours that suit all pixels best, as they were divided between the two.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static (Vector3 Start, Vector3 End) Fit(in Colors colors, Vector512<float> thirds)
    {
        var b = thirds / 3;
        var a = Vector512<float>.One - b;
        float aa = Vector512.Dot(a, a), ab = Vector512.Dot(a, b), bb = Vector512.Dot(b, b);
        var determinant = aa * bb - ab * ab;
        if (determinant < 1e-4f) return (colors[0], colors[0]);
        Vector3 ax = colors.Sum(a), bx = colors.Sum(b);
        return ((ax * bb - bx * ab) / determinant, (bx * aa - ax * ab) / determinant);
    }

    private static float Greatest(Vector512<float> values)
    {
        var eight = Vector256.MaxNative(values.GetLower(), values.GetUpper());
        var four = Vector128.MaxNative(eight.GetLower(), eight.GetUpper());
        return float.MaxNative(float.MaxNative(four[0], four[1]), float.MaxNative(four[2], four[3]));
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

    /// <summary>The 16 pixels of a block, which are worked on all at once.</summary>
    private readonly record struct Colors(Vector512<float> Red, Vector512<float> Green, Vector512<float> Blue)
    {
        public Vector3 this[int pixel] => new(Red[pixel], Green[pixel], Blue[pixel]);

        public Colors Minus(Vector3 color) =>
            new(Red - Vector512.Create(color.X), Green - Vector512.Create(color.Y), Blue - Vector512.Create(color.Z));

        public Vector512<float> Dot(Vector3 way) => Red * way.X + Green * way.Y + Blue * way.Z;

        public Vector512<float> LengthsSquared() => Red * Red + Green * Green + Blue * Blue;

        public Vector3 Sum(Vector512<float> weights) =>
            new(Vector512.Dot(Red, weights), Vector512.Dot(Green, weights), Vector512.Dot(Blue, weights));
    }
}
