using System.Runtime.InteropServices;
using SkiaSharp;

namespace VQ.Engine;

/// <summary>
/// Pixels in memory: red, green, blue and straight alpha, a byte each, the bottom row first. Decoding and encoding
/// may run on any thread.
/// </summary>
public sealed class Picture(int width, int height, byte[] pixels)
{
    // Trying every filter and packing tighter takes several times as long, and saves little.
    private static readonly SKPngEncoderOptions quickPng = new(SKPngEncoderFilterFlags.Sub, zLibLevel: 3);

    /// <summary>
    /// Limits for pictures that are read from files. A picture of one colour can need a thousand times the memory of its file.
    /// </summary>
    private const int LongestSide = 16384, MostPixels = 8192 * 8192;

    public int Width { get; } = width;

    public int Height { get; } = height;

    public byte[] Pixels { get; } = pixels.Length == width * height * 4
        ? pixels
        : throw new ArgumentException($"{pixels.Length} bytes don't make {width} x {height} pixels");

    public Color this[int x, int y] => Color.FromPacked(MemoryMarshal.Cast<byte, uint>(Pixels)[y * Width + x]);

    /// <summary>Reads a PNG or JPEG file; null when it isn't one or is damaged.</summary>
    public static unsafe Picture? Decode(ReadOnlySpan<byte> file)
    {
        if (file.IsEmpty) return null;
        fixed (byte* start = file)
        {
            using var data = SKData.Create((nint)start, file.Length);
            using var codec = SKCodec.Create(data);
            if (codec == null || codec.Info.Width is < 1 or > LongestSide || codec.Info.Height is < 1 or > LongestSide) return null;

            // No colour space asked for, so that the bytes come out as they were painted.
            var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
            if ((long)info.Width * info.Height > MostPixels) return null;
            var pixels = new byte[info.BytesSize];
            fixed (byte* target = pixels)
                if (codec.GetPixels(info, (nint)target) != SKCodecResult.Success) return null;
            FlipRows(pixels, info.RowBytes);
            AlphaBleed.ColorTransparentPixels(MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()), info.Width, info.Height);
            return new Picture(info.Width, info.Height, pixels);
        }
    }

    /// <param name="opaque">Leaves the alpha out of the file.</param>
    public byte[] EncodePng(bool opaque = false) => Encode(opaque, map => map.Encode(quickPng));

    public byte[] EncodeJpeg(int quality = 90) => Encode(true, map => map.Encode(new SKJpegEncoderOptions(quality)));

    /// <summary>The picture at another size, laid over white.</summary>
    public unsafe Picture OnWhite(int newWidth, int newHeight)
    {
        var result = new byte[newWidth * newHeight * 4];
        fixed (byte* target = result)
        {
            using var image = SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), Pixels);
            using var surface = SKSurface.Create(new SKImageInfo(newWidth, newHeight, SKColorType.Rgba8888), (nint)target);
            surface.Canvas.Clear(SKColors.White);
            surface.Canvas.DrawImage(image, SKRect.Create(newWidth, newHeight),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        return new Picture(newWidth, newHeight, result);
    }

    private unsafe byte[] Encode(bool opaque, Func<SKPixmap, SKData?> encoder)
    {
        var rows = Pixels.ToArray();
        FlipRows(rows, Width * 4);
        fixed (byte* start = rows)
        {
            var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, opaque ? SKAlphaType.Opaque : SKAlphaType.Unpremul);
            using var map = new SKPixmap(info, (nint)start);
            using var data = encoder(map)
                ?? throw new InvalidOperationException($"a picture of {Width} x {Height} pixels can't be encoded");
            return data.ToArray();
        }
    }

    private static void FlipRows(byte[] pixels, int rowBytes)
    {
        var spare = new byte[rowBytes];
        for (int low = 0, high = pixels.Length - rowBytes; low < high; low += rowBytes, high -= rowBytes)
        {
            pixels.AsSpan(low, rowBytes).CopyTo(spare);
            pixels.AsSpan(high, rowBytes).CopyTo(pixels.AsSpan(low));
            spare.CopyTo(pixels.AsSpan(high));
        }
    }
}
