using System.Collections;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>Which unique items can be mixed, and what that takes. The tables are loaded when the mix is first opened.</summary>
internal static class UniqueRecipes
{
    private const string Options = "UniqueItemOptionList", Mixes = "UniqueItemMixList";
    private const int MixFlagColumn = 4;

    public static IEnumerator Load() => Db.Preload([Options, Mixes]);

    /// <summary>0 for an item that can't be mixed, -1 for one that the table doesn't know.</summary>
    public static int MixFlag(int index) => Row(Options, index)?.Int(MixFlagColumn) ?? -1;

    /// <summary>Null for an item without a recipe.</summary>
    public static (int Index, int Count)[]? Lines(int index)
    {
        if (Row(Mixes, index) is not { } row) return null;
        var lines = Math.Clamp(row.Int(1), 0, (row.Length - 2) / 2);
        return [.. Enumerable.Range(0, lines).Select(line => (row.Int(2 + 2 * line), row.Int(3 + 2 * line)))];
    }

    /// <summary>Where in the bag the materials for an item lie; null when some are missing.</summary>
    /// <param name="held">Items that a dialog holds, which are left alone.</param>
    public static List<UniqueMix.Material>? Gather(ItemSession items, int index, Predicate<ITEMBASE> held)
    {
        if (Lines(index) is not { } lines) return null;
        var materials = new List<UniqueMix.Material>();
        foreach (var (material, count) in lines)
        {
            if (BagMaterials.Take(items.All.Where(item => !held(item) && !items.IsPledged(item)), material, count) is not { } found) return null;
            materials.AddRange(found.Select(part => new UniqueMix.Material(material, part.Item.Position, part.Pieces)));
        }
        return materials;
    }

    private static TableRow? Row(string name, int index)
    {
        if (Db.Get(name) is not { } table) return null;
        foreach (var row in table.Rows)
            if (row.Int(0) == index) return row;
        return null;
    }
}
