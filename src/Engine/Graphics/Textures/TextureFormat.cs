using Silk.NET.OpenGL;

namespace VQ.Engine;

public enum TextureFormat
{
    /// <summary>White with an alpha of one byte: glyphs.</summary>
    Alpha8,
    Rgb24,
    Rgba32,

    /// <summary>Blocks of 4 x 4 pixels in 8 bytes, alpha on or off.</summary>
    Dxt1,

    /// <summary>Blocks of 4 x 4 pixels in 16 bytes.</summary>
    Dxt5,

    /// <summary>Blocks of 6 x 6 pixels in 16 bytes; for handhelds.</summary>
    Astc6x6,
}

internal static class TextureFormats
{
    public static bool Compressed(this TextureFormat format) => format >= TextureFormat.Dxt1;

    /// <summary>Bytes of one picture of this size, as files and uploads hold it.</summary>
    public static int Bytes(this TextureFormat format, int width, int height) => format switch
    {
        TextureFormat.Alpha8 => width * height,
        TextureFormat.Rgb24 => width * height * 3,
        TextureFormat.Rgba32 => width * height * 4,
        TextureFormat.Dxt1 => (width + 3) / 4 * ((height + 3) / 4) * 8,
        TextureFormat.Dxt5 => (width + 3) / 4 * ((height + 3) / 4) * 16,
        _ => (width + 5) / 6 * ((height + 5) / 6) * 16,
    };

    /// <summary>What the card needs for it: three bytes a pixel are stored as four.</summary>
    public static long CardBytes(this TextureFormat format, int width, int height, int levels)
    {
        var stored = format == TextureFormat.Rgb24 ? TextureFormat.Rgba32 : format;
        long sum = 0;
        for (var i = 0; i < levels; i++) sum += stored.Bytes(Math.Max(1, width >> i), Math.Max(1, height >> i));
        return sum;
    }

    /// <summary>Levels down to a single pixel.</summary>
    public static int FullChain(int width, int height) => int.Log2(Math.Max(width, height)) + 1;

    public static InternalFormat Internal(this TextureFormat format) => format switch
    {
        TextureFormat.Alpha8 => InternalFormat.R8,
        TextureFormat.Rgb24 => InternalFormat.Rgb8,
        TextureFormat.Rgba32 => InternalFormat.Rgba8,
        TextureFormat.Dxt1 => InternalFormat.CompressedRgbaS3TCDxt1Ext,
        TextureFormat.Dxt5 => InternalFormat.CompressedRgbaS3TCDxt5Ext,
        _ => InternalFormat.CompressedRgbaAstc6x6,
    };

    public static PixelFormat Pixels(this TextureFormat format) => format switch
    {
        TextureFormat.Alpha8 => PixelFormat.Red,
        TextureFormat.Rgb24 => PixelFormat.Rgb,
        _ => PixelFormat.Rgba,
    };
}
