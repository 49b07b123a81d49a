using System.Runtime.CompilerServices;

namespace VQ.UiKit;

/// <summary>For texts that are written many times a second and seldom change.</summary>
public static class CachedText
{
    /// <summary>Makes a new string only when the old one reads otherwise.</summary>
    public static void Write(ref string text, ref DefaultInterpolatedStringHandler now)
    {
        if (!now.Text.SequenceEqual(text)) text = now.Text.ToString();
        now.Clear();
    }
}
