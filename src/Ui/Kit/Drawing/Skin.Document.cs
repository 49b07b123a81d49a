/*
 * Fills the tables from which the rest of the class answers its lookups. Load parses the packaged
 * document in full at the first use. LoadContent may later have the content tree's document parsed
 * with contentOnly, which updates downloaded atlases and their sprites. Parse hands each section
 * to its own reader, and the small helpers at the end decide what a missing or mistyped value
 * becomes. Reading an entry loads no picture; Get does that on demand.
 */
using System.Collections;
using System.Globalization;

namespace VQ.UiKit;

using JsonMap = IReadOnlyDictionary<string, object?>;

/// <summary>
/// Reads the skin document: which atlases there are, the sprites cut from them, where each stood on the page that it was
/// designed on, and named places and numbers of those pages.
/// </summary>
public static partial class Skin
{
    private static readonly Dictionary<string, Atlas> atlases = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, Entry> entries = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, Slot> slots = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, float[]> numbers = new(StringComparer.Ordinal);

    /// <summary>
    /// AtlasState returns these as numbers, so their order is part of its result.
    /// </summary>
    private enum Progress { Idle, Loading, Ready, Missing }

    private sealed class Atlas
    {
        public string File = "";
        public string Sha = "";
        public bool Base;
        public int W, H;
        public Texture2D? Tex;
        public Progress State;
    }

    /// <summary>
    /// One sprite's cut. Get turns Y around, as a Sprite's area counts from the bottom: in a
    /// picture 1024 high, Y = 100 and H = 50 give 874. Sprite is made at the first Get and dropped
    /// by Release.
    /// </summary>
    private sealed class Entry
    {
        public string Atlas = "";
        public int X, Y, W, H;    // pixels, y down from the picture's top
        public Border Border;
        public bool Placed;
        public Rect Units;        // on its page, y down from the page's top
        public float PageW;
        public Sprite? Sprite;
    }

    private readonly record struct Slot(Rect Units, float PageW);

    /// <param name="contentOnly">Takes only what concerns downloaded atlases that are known already.</param>
    /// <exception cref="FormatException">The document is rejected; what was read before the fault stays.</exception>
    private static void Parse(string text, bool contentOnly)
    {
        if (MiniJson.Parse(text) is not JsonMap root) return;
        foreach (var (name, atlas) in Members(root, "atlases")) ReadAtlas(name, atlas, contentOnly);
        foreach (var (name, sprite) in Members(root, "sprites")) ReadSprite(name, sprite, contentOnly);
        // Pages are read in both modes, so the content tree's document replaces slots and numbers
        // of the same key; the stage is left as it was.
        foreach (var (name, page) in Members(root, "pages")) ReadPage(name, page);
        if (contentOnly || root.GetValueOrDefault("stage") is not JsonMap stage) return;
        if (Floats(stage, "feet") is { Length: >= 2 } feet) StageFeet = new Vector2(feet[0], feet[1]);
        if (Floats(stage, "height") is { Length: >= 1 } height) StageHeight = height[0];
    }

    private static void ReadAtlas(string name, JsonMap from, bool contentOnly)
    {
        var known = atlases.GetValueOrDefault(name);
        var isBase = Text(from, "where") == "base";
        if (contentOnly && (isBase || known is null or { Base: true })) return;
        // With contentOnly, the known object is changed in place: LoadContent holds it while it
        // runs and compares the picture with its W and H afterwards. File, Tex and State stay as
        // they are.
        var atlas = contentOnly ? known! : atlases[name] = new Atlas { File = Text(from, "file"), Base = isBase };
        atlas.Sha = Text(from, "sha256");
        atlas.W = Int(from, "w");
        atlas.H = Int(from, "h");
    }

    private static void ReadSprite(string name, JsonMap from, bool contentOnly)
    {
        var atlas = Text(from, "atlas");
        if (contentOnly && atlases.GetValueOrDefault(atlas) is null or { Base: true }) return;
        // A border of fewer than four numbers counts as none. [8, 4, 6, 2] becomes Border(8, 2, 6,
        // 4).
        var border = from.GetValueOrDefault("border") is IList { Count: >= 4 } list ? list : null;
        var units = Floats(from, "units");
        var page = Floats(from, "pageUnits");
        // A sprite of the old entry may still be on screen; it lives until its picture is released.
        entries[name] = new Entry
        {
            Atlas = atlas,
            X = Int(from, "x"),
            Y = Int(from, "y"),
            W = Int(from, "w"),
            H = Int(from, "h"),
            Border = border == null ? default : new Border(Whole(border[0]), Whole(border[3]), Whole(border[2]), Whole(border[1])),
            Placed = units is { Length: >= 4 } && page is { Length: >= 1 },
            Units = units is { Length: >= 4 } ? new Rect(units[0], units[1], units[2], units[3]) : default,
            PageW = page is { Length: >= 1 } ? page[0] : 0,
        };
    }

    private static void ReadPage(string name, JsonMap page)
    {
        var units = Floats(page, "units");
        foreach (var (group, value) in page)
        {
            if (group == "slots" || value is not JsonMap members) continue;
            // The key joins page, group and member, as Numbers expects it. Members that are
            // neither a number nor a list are left out.
            foreach (var member in members.Keys)
                if (Floats(members, member) is { } list) numbers[$"{name}/{group}/{member}"] = list;
        }
        if (units == null || page.GetValueOrDefault("slots") is not JsonMap) return;
        // Slots take their page width from the first unit, so an empty list is rejected here
        // instead of failing on the index below.
        if (units.Length == 0) throw new FormatException($"page {name} has slots but no width in \"units\"");
        foreach (var (slot, place) in Members(page, "slots"))
            if (Floats(place, "units") is { Length: >= 4 } at)
                slots[$"{name}/{slot}"] = new Slot(new Rect(at[0], at[1], at[2], at[3]), units[0]);
    }

    /// <summary>
    /// A missing section gives an empty sequence, and members that are no objects are skipped, so
    /// callers need no checks.
    /// </summary>
    private static IEnumerable<(string Name, JsonMap Value)> Members(JsonMap from, string key)
    {
        if (from.GetValueOrDefault(key) is not JsonMap section) yield break;
        foreach (var (name, value) in section)
            if (value is JsonMap map) yield return (name, map);
    }

    private static string Text(JsonMap from, string key) => from.GetValueOrDefault(key) as string ?? "";

    private static int Int(JsonMap from, string key) => Whole(from.GetValueOrDefault(key));

    /// <summary>
    /// Cuts off decimals, 12.9 to 12. Unlike TryNumber, it gives 0 for a number written as text.
    /// </summary>
    private static int Whole(object? value) => value is double number ? (int)number : 0;

    /// <summary>A list of numbers, or one number as a list of one; null when there is neither.</summary>
    private static float[]? Floats(JsonMap from, string key)
    {
        var value = from.GetValueOrDefault(key);
        // A single value that is no number gives null, which callers treat as absent. Inside a
        // list, the same text throws, because leaving it out would shift the numbers after it.
        if (value is not IList list) return value is double or string && TryNumber(value, out var single) ? [single] : null;
        var read = new float[list.Count];
        for (var i = 0; i < read.Length; i++)
            if (!TryNumber(list[i], out read[i])) throw new FormatException($"\"{key}\" holds something that is no number");
        return read;
    }

    private static bool TryNumber(object? value, out float number)
    {
        number = value switch
        {
            double d => (float)d,
            true => 1,
            _ => 0,
        };
        // In a list, null and false count as 0 and true as 1; nested lists and objects fail. Text
        // replaces the 0 set above if it parses.
        return value is null or bool or double
            || (value is string text && float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number));
    }
}
