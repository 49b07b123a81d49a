/*
 * Loads a packaged font when its path is first asked for, and answers later calls from a
 * dictionary.
 */
namespace VQ.Engine;

public static partial class Resources
{
    private static readonly string[] fontEndings = [".ttf", ".otf", ".ttc"];
    private static readonly Dictionary<string, Font> fonts = new(StringComparer.Ordinal);

    /// <summary>A packaged font, or null. All who ask share it.</summary>
    public static Font? Font(string path)
    {
        if (fonts.TryGetValue(path, out var known)) return known;
        if (Bytes(path, fontEndings) is not { } file) return null;
        // Only a successful load is stored, so a damaged font is read and logged again at each
        // request.
        if (Engine.Font.Load(file, path) is { } font) return fonts[path] = font;
        Log.Error($"[VQ] the packaged font {path} is damaged: another font stands in for it");
        return null;
    }
}
