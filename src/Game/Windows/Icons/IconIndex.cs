/*
 * Reads the icon index from JSON and hands out sprites by key. Parse fills the sets with places on
 * numbered pages, and those numbers are positions in PageNames. A sprite is cut from its page at
 * the first Get and kept in its set from then on.
 */
using System.Globalization;

namespace VQ.Game.Windows;

/// <summary>Where a picture lies: its page, and pixels from the page's upper left corner.</summary>
internal readonly record struct IconPlace(int Page, int X, int Y, int Width, int Height);

/// <summary>The pictures of one sort by their keys, and the sprites that were cut for them so far.</summary>
internal sealed class IconSet<TKey> where TKey : notnull
{
    private readonly Dictionary<TKey, IconPlace> places = [];
    private readonly Dictionary<TKey, Sprite> sprites = [];

    public int Count => places.Count;

    public bool Has(TKey key) => places.ContainsKey(key);

    /// <summary>
    /// A repeated key takes the later place, but a sprite already cut for it stays, so the set
    /// should be filled before the first Get.
    /// </summary>
    public void Put(TKey key, IconPlace place) => places[key] = place;

    public Sprite? Get(TKey key, IconPages pages)
    {
        if (sprites.TryGetValue(key, out var made)) return made;
        // Gives null for an unknown key or when the page yields no sprite. That failure is not
        // kept, so a later call tries again.
        return places.TryGetValue(key, out var place) && pages.Cut(place) is { } sprite ? sprites[key] = sprite : null;
    }
}

/// <summary>What the index file says. Skill and buff pages follow the item pages in one list.</summary>
internal sealed class IconIndex
{
    private const int UsualPageSize = 512;

    public int PageSize { get; private init; } = UsualPageSize;

    public string[] PageNames { get; private init; } = [];

    public IconSet<int> Items { get; } = new();

    public IconSet<int> Skills { get; } = new();

    public IconSet<int> Buffs { get; } = new();

    public IconSet<string> Overlays { get; } = new();

    public static IconIndex Parse(string text)
    {
        var json = MiniJson.Parse(text);
        var itemPages = Names(json, "pages");
        var index = new IconIndex
        {
            PageSize = MiniJson.Int(MiniJson.Get(json, "pageSize"), UsualPageSize),
            PageNames = [.. itemPages, .. Names(json, "skillPages")],
        };
        Fill(index.Items, Places(json, "icons", 0));
        // Skill and buff entries count their pages from the first of skillPages. With 3 item
        // pages, their page 0 becomes page 3 of PageNames.
        Fill(index.Skills, Places(json, "mugong", itemPages.Length));
        Fill(index.Buffs, Places(json, "buff", itemPages.Length));
        foreach (var (name, place) in Places(json, "overlays", 0)) index.Overlays.Put(name, place);
        return index;
    }

    /// <summary>
    /// A missing member gives an empty array. Each entry keeps its position, even with an empty
    /// name, so the page numbers after it do not shift.
    /// </summary>
    private static string[] Names(object? json, string member) =>
        [.. (MiniJson.Arr(MiniJson.Get(json, member)) ?? []).Select(name => MiniJson.Str(name, ""))];

    private static IEnumerable<(string Key, IconPlace Place)> Places(object? json, string member, int firstPage)
    {
        // An entry needs at least five numbers: page, x, y, width and height. Shorter ones are
        // skipped, and further numbers are ignored.
        foreach (var (key, value) in MiniJson.Obj(MiniJson.Get(json, member)) ?? [])
            if (MiniJson.Ints(value) is [var page, var x, var y, var w, var h, ..]) yield return (key, new(firstPage + page, x, y, w, h));
    }

    private static void Fill(IconSet<int> icons, IEnumerable<(string Key, IconPlace Place)> places)
    {
        // Keys that are not whole numbers are skipped, so one odd entry does not stop the rest
        // from loading.
        foreach (var (key, place) in places)
            if (int.TryParse(key, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)) icons.Put(number, place);
    }
}
