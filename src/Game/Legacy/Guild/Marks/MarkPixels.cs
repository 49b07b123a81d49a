using System.Buffers.Binary;

namespace VQ.Game.Legacy;

/// <summary>Turns a player's picture into the pixels of a mark: RGB565, 16 in a row, the top row first.</summary>
public static class MarkPixels
{
    public const int Width = 16, GuildRows = 12, UnionRows = 15;

    private const int FileHeader = 14, LeastLength = 54;
    private const long LongestFile = 1 << 20;
    private const uint Uncompressed = 0, BitFields = 3;

    /// <summary>Null for a file that is missing, can't be read, or is no BMP of exactly the mark's size.</summary>
    public static byte[]? ReadMarkBitmap(string path, int rows)
    {
        try
        {
            return new FileInfo(path) is { Exists: true, Length: <= LongestFile } ? FromBitmap(File.ReadAllBytes(path), rows) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return null;
        }
    }

    public static byte[]? FromBitmap(byte[] file, int rows)
    {
        if (file.Length < LeastLength || !file.AsSpan().StartsWith("BM"u8)) return null;
        long data = U32(10), palette = FileHeader + (long)U32(14), height = (int)U32(22);
        int bits = BinaryPrimitives.ReadInt16LittleEndian(file.AsSpan(28));
        if (U32(18) != Width || Math.Abs(height) != rows) return null;
        if (U32(30) is not (Uncompressed or BitFields) || bits is not (8 or 16 or 24 or 32)) return null;
        var step = bits / 8; // 16 pixels always end on a multiple of four bytes, so rows have no padding
        if (data + Width * step * rows > file.Length) return null;

        var mark = new byte[Width * rows * sizeof(ushort)];
        for (var i = 0; i < Width * rows; i++)
        {
            var (row, x) = Math.DivRem(i, Width);
            var at = data + ((height < 0 ? row : rows - 1 - row) * Width + x) * step;
            if (bits == 16)
            {
                var fiveEach = file[at] | file[at + 1] << 8;
                Pack(mark, i, (fiveEach >> 10 & 31) << 3, (fiveEach >> 5 & 31) << 3, (fiveEach & 31) << 3);
                continue;
            }
            if (bits == 8) at = palette + 4 * file[at];
            if (at + 3 > file.Length) return null;
            Pack(mark, i, file[at + 2], file[at + 1], file[at]);
        }
        return mark;

        uint U32(int offset) => BinaryPrimitives.ReadUInt32LittleEndian(file.AsSpan(offset));
    }

    /// <summary>
    /// From a PNG or JPEG file of any size. Null for a picker's refusal, which begins with "!", and for what is no picture.
    /// </summary>
    public static byte[]? MarkFromImage(string? base64, int rows)
    {
        var file = new byte[base64?.Length ?? 0];
        if (!Convert.TryFromBase64String(base64 ?? "", file, out var length)) return null;
        if (Picture.Decode(file.AsSpan(0, length)) is not { } picture) return null;

        var mark = new byte[Width * rows * sizeof(ushort)];
        for (var i = 0; i < Width * rows; i++)
        {
            var (row, column) = Math.DivRem(i, Width);
            var (top, bottom) = Share(picture.Height, row, rows);
            var (left, right) = Share(picture.Width, column, Width);
            long red = 0, green = 0, blue = 0, count = (long)(bottom - top) * (right - left);
            for (var y = top; y < bottom; y++)
            {
                for (var x = left; x < right; x++)
                {
                    var at = ((picture.Height - 1 - y) * picture.Width + x) * 4;
                    red += picture.Pixels[at];
                    green += picture.Pixels[at + 1];
                    blue += picture.Pixels[at + 2];
                }
            }
            Pack(mark, i, (int)(red / count), (int)(green / count), (int)(blue / count));
        }
        return mark;
    }

    /// <summary>The picture's rows or columns that make one of the mark's: at least one.</summary>
    private static (int First, int End) Share(int size, int index, int parts) =>
        (size * index / parts, Math.Max(size * index / parts + 1, size * (index + 1) / parts));

    private static void Pack(byte[] mark, int pixel, int red, int green, int blue) =>
        BinaryPrimitives.WriteUInt16LittleEndian(mark.AsSpan(pixel * sizeof(ushort)),
            (ushort)(red >> 3 << 11 | green >> 2 << 5 | blue >> 3));
}
