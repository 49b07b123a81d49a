/*
 * Turns a container held in a byte array into a texture: VtexInfo reads the header, Refusal rules
 * out what can't be loaded, and only then is the data uploaded. Failures at each stage come back
 * as null with a text in error.
 */
using VQ.Engine;

namespace VQ.Data;

/// <summary>Makes textures of containers, and counts them for the test harness.</summary>
public static class Vtex
{
    public static int TexturesCreated { get; private set; }

    public static long BytesUploaded { get; private set; }

    /// <summary>The texture of a container with one layer; null with the reason. Main thread only.</summary>
    public static Texture2D? Create(byte[]? b, int offset, int length, out string? error)
    {
        if (!VtexInfo.TryParse(b, offset, length, out var info, out error)) return null;
        error = Refusal(info);
        if (error != null) return null;
        try
        {
            var data = b.AsSpan(info.DataOffset, info.LayerBytes);
            // Refusal has already established that the format has a platform equivalent, so Value
            // can't be missing here.
            var texture = Texture2D.FromMips(info.Width, info.Height, VtexInfo.PlatformFormat(info.Format)!.Value, info.MipCount, data);
            // Counted after the texture exists, so a failed creation changes neither total.
            TexturesCreated++;
            BytesUploaded += info.LayerBytes;
            return texture;
        }
        catch (Exception e)
        {
            error = $"{e.GetType().Name}: {e.Message}";
            return null;
        }
    }

    /// <summary>
    /// Returns null when nothing speaks against loading.
    /// </summary>
    private static string? Refusal(VtexInfo info)
    {
        if (info.Layers != 1) return "a VTEX array cannot be loaded as a 2D texture";
        if (VtexInfo.PlatformFormat(info.Format) is not { } format || !Gpu.Supports(format))
            return $"{VtexInfo.FormatName(info.Format)} is not supported by this device";
        return info.SizeError();
    }
}
