using SkiaSharp;

namespace VQ.Engine;

/// <summary>
/// The fonts of the player's system. On Linux the 2D library can't list them, so their files are opened here, one
/// after the other, until one has what is wanted.
/// </summary>
internal static class SystemFonts
{
    private static readonly List<FontFace> opened = [];
    private static readonly Lazy<string[]> files = new(FindFiles);
    private static readonly Lazy<FontFace?> usual = new(() => Find('a')?.Face);
    private static int nextFile;

    /// <summary>What the system would write plain text with.</summary>
    public static FontFace? Default => usual.Value;

    public static Glyph? Find(int character)
    {
        foreach (var face in opened)
            if (face.Find(character) is { } known) return known;
        // A font that is open already and still lacks the character has it as a picture only.
        if (SKFontManager.Default.MatchCharacter(character) is { } match && !opened.Exists(face => face.Family == match.FamilyName))
            return Open(match)?.Find(character);
        while (nextFile < files.Value.Length)
            if (Open(SKTypeface.FromFile(files.Value[nextFile++]))?.Find(character) is { } found) return found;
        return null;
    }

    private static FontFace? Open(SKTypeface? typeface)
    {
        var face = FontFace.From(typeface);
        if (face != null) opened.Add(face);
        return face;
    }

    private static string[] FindFiles()
    {
        if (!OperatingSystem.IsLinux()) return [];
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] folders =
        [
            "/usr/share/fonts",
            "/usr/local/share/fonts",
            Path.Combine(home, ".local/share/fonts"),
            Path.Combine(home, ".fonts"),
        ];
        var everywhere = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        var found = new List<string>();
        foreach (var folder in folders)
            if (Directory.Exists(folder))
                foreach (var file in Directory.EnumerateFiles(folder, "*.?t?", everywhere))
                    if (IsPlain(Path.GetFileName(file))) found.Add(file);
        found.Sort(static (a, b) => (Rank(a), a).CompareTo((Rank(b), b)));
        return [.. found];
    }

    // Other weights and styles hold no characters that the plain ones lack.
    private static bool IsPlain(string name)
    {
        if (Path.GetExtension(name).ToLowerInvariant() is not (".ttf" or ".otf" or ".ttc")) return false;
        ReadOnlySpan<string> styles = ["Bold", "Italic", "Oblique", "Light", "Thin", "Medium", "Black", "Condensed", "Mono", "Serif"];
        foreach (var style in styles)
            if (name.Contains(style, StringComparison.OrdinalIgnoreCase)) return false;
        return true;
    }

    // Those first that hold the most.
    private static int Rank(string file) =>
        file.Contains("DejaVuSans", StringComparison.Ordinal) ? 0
        : file.Contains("CJK", StringComparison.Ordinal) ? 1
        : file.Contains("Symbols", StringComparison.Ordinal) ? 2
        : 3;
}
