using System.Buffers.Binary;
using System.Diagnostics.CodeAnalysis;
using VQ.Engine;

namespace VQ.Data;

/// <summary>
/// Header of a texture container ("VTEX"): one or more layers in the card's own block formats, each with its mip
/// levels, the largest first.
/// </summary>
public struct VtexInfo
{
    public const int FormatDxt1 = 1, FormatDxt5 = 2, FormatAstc6x6 = 3, FormatRgba32 = 4, FormatRgb24 = 5;
    public const uint FlagAlpha = 1;
    private const int HeaderBytes = 20;
    private const int MaxMips = 16;

    // What one block of each format covers and takes.
    private static readonly (int Id, string Name, TextureFormat Platform, int Side, int Bytes)[] formats =
    [
        (FormatDxt1, "DXT1", TextureFormat.Dxt1, 4, 8),
        (FormatDxt5, "DXT5", TextureFormat.Dxt5, 4, 16),
        (FormatAstc6x6, "ASTC 6x6", TextureFormat.Astc6x6, 6, 16),
        (FormatRgba32, "RGBA32", TextureFormat.Rgba32, 1, 4),
        (FormatRgb24, "RGB24", TextureFormat.Rgb24, 1, 3),
    ];

    public int Format, Width, Height, Layers, MipCount;
    public uint Flags;
    public int[] MipSize;
    /// <summary>Where layer 0 begins, counted from the start of the array and not of the container.</summary>
    public int DataOffset;
    public int LayerBytes;

    public readonly bool HasAlpha => (Flags & FlagAlpha) != 0;

    public static bool IsVtex([NotNullWhen(true)] byte[]? b, int offset, int length) =>
        b != null && length >= HeaderBytes && b.AsSpan(offset, length).StartsWith("VTEX"u8);

    public static bool TryParse([NotNullWhen(true)] byte[]? b, int offset, int length, out VtexInfo info,
        [NotNullWhen(false)] out string? error)
    {
        info = default;
        error = IsVtex(b, offset, length) ? info.Read(b.AsSpan(offset, length), offset) : "not a VTEX file";
        return error == null;
    }

    /// <summary>Where a level begins in the array.</summary>
    public readonly int MipOffset(int layer, int mip)
    {
        var at = DataOffset + layer * LayerBytes;
        for (var i = 0; i < mip; i++) at += MipSize[i];
        return at;
    }

    /// <summary>
    /// Compares each level with what its format needs: the card reads that much, whatever the header says.
    /// Null when all fit.
    /// </summary>
    public readonly string? SizeError()
    {
        var format = Format;
        var (_, name, _, side, bytes) = Array.Find(formats, f => f.Id == format);
        if (name == null) return $"{FormatName(format)} is not known";
        for (var i = 0; i < MipCount; i++)
        {
            long across = (Math.Max(1, Width >> i) + side - 1) / side, down = (Math.Max(1, Height >> i) + side - 1) / side;
            if (MipSize[i] != across * down * bytes)
                return $"VTEX mip {i} has {MipSize[i]} bytes, but {Width} x {Height} pixels of {name} need {across * down * bytes}";
        }
        return null;
    }

    public static TextureFormat? PlatformFormat(int format)
    {
        foreach (var f in formats)
            if (f.Id == format) return f.Platform;
        return null;
    }

    /// <summary>The container's number for a format; 0 when it has none.</summary>
    public static int FormatId(TextureFormat format) => Array.Find(formats, f => f.Platform == format).Id;

    public static string FormatName(int format) => Array.Find(formats, f => f.Id == format).Name ?? $"format {format}";

    private string? Read(ReadOnlySpan<byte> d, int offset)
    {
        var version = U16(d, 4);
        if (version != 1) return $"VTEX version {version} is not supported (1)";
        Format = U16(d, 6);
        Width = U16(d, 8);
        Height = U16(d, 10);
        Layers = U16(d, 12);
        MipCount = U16(d, 14);
        Flags = BinaryPrimitives.ReadUInt32LittleEndian(d[16..]);
        if (Width < 1 || Height < 1 || Layers < 1 || MipCount is < 1 or > MaxMips) return "VTEX header out of range";
        var header = HeaderBytes + 4 * MipCount;
        if (d.Length < header) return "VTEX header is cut off";

        MipSize = new int[MipCount];
        long layer = 0;
        for (var i = 0; i < MipCount; i++)
        {
            var size = BinaryPrimitives.ReadUInt32LittleEndian(d[(HeaderBytes + 4 * i)..]);
            layer += size;
            MipSize[i] = (int)size;
        }
        if (header + layer * Layers > d.Length) return "VTEX data is cut off";
        DataOffset = offset + header;
        LayerBytes = (int)layer;
        return null;
    }

    private static int U16(ReadOnlySpan<byte> d, int at) => BinaryPrimitives.ReadUInt16LittleEndian(d[at..]);
}
