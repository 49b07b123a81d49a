using VQ.Data;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>Writes texture containers: pictures with all their smaller levels, in the card's own formats.</summary>
public static class VtexFile
{
    /// <summary>DXT1 for a picture without transparent places, DXT5 for one with them.</summary>
    public static byte[] Write(Picture picture) => Write(HasAlpha(picture) ? VtexInfo.FormatDxt5 : VtexInfo.FormatDxt1, picture);

    /// <summary>One container for pictures of one size, a layer each.</summary>
    /// <param name="format">One of <see cref="VtexInfo"/>'s: DXT1, DXT5 or RGBA32.</param>
    public static byte[] Write(int format, params IReadOnlyList<Picture> layers)
    {
        var encoded = layers.AsParallel().AsOrdered()
            .Select(layer => Levels(layer).Select(level => Encode(level, format)).ToArray()).ToArray();
        var file = new MemoryStream();
        using var w = new BinaryWriter(file);
        w.Write("VTEX"u8);
        w.Write((ushort)1); // version
        w.Write((ushort)format);
        w.Write((ushort)layers[0].Width);
        w.Write((ushort)layers[0].Height);
        w.Write((ushort)layers.Count);
        w.Write((ushort)encoded[0].Length);
        w.Write(format == VtexInfo.FormatDxt1 ? 0 : VtexInfo.FlagAlpha);
        foreach (var level in encoded[0]) w.Write(level.Length);
        foreach (var level in encoded.SelectMany(levels => levels)) w.Write(level);
        return file.ToArray();
    }

    private static byte[] Encode(Picture picture, int format) => format switch
    {
        VtexInfo.FormatDxt1 => Dxt.Encode(picture, alpha: false),
        VtexInfo.FormatDxt5 => Dxt.Encode(picture, alpha: true),
        VtexInfo.FormatRgba32 => picture.Pixels,
        _ => throw new ArgumentException($"{VtexInfo.FormatName(format)} can't be written"),
    };

    private static bool HasAlpha(Picture picture)
    {
        for (var i = 3; i < picture.Pixels.Length; i += 4)
            if (picture.Pixels[i] < 255) return true;
        return false;
    }

    private static IEnumerable<Picture> Levels(Picture picture)
    {
        for (; ; picture = Half(picture))
        {
            yield return picture;
            if (picture is { Width: 1, Height: 1 }) yield break;
        }
    }

    // Clear pixels don't count for the colour, else every cut-out gets a dark rim in the distance.
    internal static Picture Half(Picture from)
    {
        int width = Math.Max(1, from.Width / 2), height = Math.Max(1, from.Height / 2);
        var pixels = new byte[width * height * 4];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                int r = 0, g = 0, b = 0, a = 0;
                for (var i = 0; i < 4; i++)
                {
                    var at = (Math.Min(2 * y + i / 2, from.Height - 1) * from.Width + Math.Min(2 * x + i % 2, from.Width - 1)) * 4;
                    int alpha = from.Pixels[at + 3];
                    r += from.Pixels[at] * alpha;
                    g += from.Pixels[at + 1] * alpha;
                    b += from.Pixels[at + 2] * alpha;
                    a += alpha;
                }
                var to = pixels.AsSpan((y * width + x) * 4, 4);
                var weight = Math.Max(a, 1);
                (to[0], to[1], to[2], to[3]) = ((byte)(r / weight), (byte)(g / weight), (byte)(b / weight), (byte)((a + 2) / 4));
            }
        return new Picture(width, height, pixels);
    }
}
