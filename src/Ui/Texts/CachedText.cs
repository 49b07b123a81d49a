using System.Runtime.CompilerServices;

namespace VQ.UiKit;

/// <summary>For texts that are formatted many times a second but seldom change.</summary>
public static class CachedText
{
    /// <summary>Creates a new string only when the text has changed.</summary>
    public static void Write(ref string text, ref DefaultInterpolatedStringHandler now)
    {
        if (!now.Text.SequenceEqual(text)) text = now.Text.ToString();
        now.Clear();
    }
}
