using System.Collections;

namespace VQ.Data;

/// <summary>
/// The item list and what belongs to it: message texts, tooltips, the chat filter and the small lists that say what
/// an item may do. Loaded once, a table a frame; main thread only.
/// </summary>
public static partial class ItemDb
{
    private static readonly TableSet tables = new(
        Build,
        "itemlist", "chat_msg", "tooltipinfo", "Youngyakitemdelay", "FilterWord", "hideitemlock", "AutoLBuffItem",
        "AvatarEquip", "PetList", "TitanRule", "TitanList", "PetRule", "item_quest_limits", "SkinSelectItemList",
        "CostumeSkinItemList", "setitem_opt", "setitem_Quality", "UniqueItemOptionList", "PetBuffList");

    private static readonly LazyRows<int, ItemInfo> items = new(ItemInfo.From);
    private static Dictionary<string, int> byName = [];
    private static Table? byNameOf;

    /// <inheritdoc cref="TableSet.Ready"/>
    public static bool Ready
    {
        get => tables.Ready;
        internal set => tables.Ready = value;
    }

    /// <summary>The tables are being read: until then, every text is empty.</summary>
    public static bool Loading => tables.Loading;

    public static IEnumerator Ensure() => tables.Ensure();

    public static void Build()
    {
        items.Clear();
        foreach (var row in Db.Rows("itemlist"))
            if (row.TruncatedInt(0) > 0) items.Set(Key(row.TruncatedInt(0)), row);
        BuildTexts();
        BuildChatFilter();
        BuildLists();
    }

    /// <summary>The item's record, or null for an index without one.</summary>
    public static ItemInfo? Get(int idx) => items.Get(idx);

    /// <summary>The item's name for the player; "#" and the index when it has none.</summary>
    public static string Name(int idx) => Get(idx)?.ShownName ?? $"#{idx}";

    /// <summary>The first item whose name in the table is exactly this, or 0.</summary>
    public static int FindByName(string? name)
    {
        if (string.IsNullOrEmpty(name) || items.Count == 0) return 0;
        var table = Db.Get("itemlist");
        if (byNameOf != table)
        {
            byNameOf = table;
            byName = new Dictionary<string, int>(StringComparer.Ordinal);
            foreach (var row in Db.Rows("itemlist"))
                if (row.TruncatedInt(0) > 0) byName.TryAdd(row[1], Key(row.TruncatedInt(0)));
        }
        return byName.GetValueOrDefault(name);
    }

    // The servers number items in 16 bits.
    private static int Key(int idx) => idx & 0xFFFF;
}
