using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>
/// Gives clear pixels the colour of what is near them. A card blends them with their neighbours wherever it draws a
/// picture larger or smaller, and black ones would leave a dark rim.
/// </summary>
internal static class Bleed
{
    /// <returns>The same picture.</returns>
    public static Picture Into(Picture picture)
    {
        var width = picture.Width;
        var height = picture.Height;
        var pixels = picture.Pixels;
        if (width < 2 || height < 2 || !HasClear(pixels)) return picture;
        var smaller = Into(VtexFile.Half(picture));
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var at = (y * width + x) * 4;
                if (pixels[at + 3] != 0) continue;
                var from = (Math.Min(y / 2, smaller.Height - 1) * smaller.Width + Math.Min(x / 2, smaller.Width - 1)) * 4;
                smaller.Pixels.AsSpan(from, 3).CopyTo(pixels.AsSpan(at));
            }
        return picture;
    }

    private static bool HasClear(byte[] pixels)
    {
        for (var i = 3; i < pixels.Length; i += 4)
            if (pixels[i] == 0) return true;
        return false;
    }
}
