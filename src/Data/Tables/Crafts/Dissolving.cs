using VQ.Net;

namespace VQ.Data;

/// <summary>What items fall apart into.</summary>
/// <param name="infoOf">Looks an item up by its number.</param>
public sealed class Dissolving(TableRows rows, Func<int, ItemInfo?> infoOf)
{
    public const string Table = "itembreak";

    /// <summary>Beginners' things, stacks, and equipment with an option stay whole.</summary>
    public static bool Allows(ITEMBASE item, ItemInfo info) =>
        info.LimitLevel != 1 && (ItemRules.IsStackable(info) ? ItemRules.Pieces(item, info) == 1 : item is { OptionIdx: 0, RareIdx: 0 });

    /// <summary>The bag cells that they need.</summary>
    public static long BreakCells(IEnumerable<(int Item, int Amount)> materials) =>
        materials.Sum(material => (material.Amount + (ItemTable.MaxStack - 1L)) / ItemTable.MaxStack);

    /// <summary>A material that can be dissolved itself stands for its own materials. Null for an item without a row.</summary>
    public List<(int Item, int Amount)>? BreakMaterials(int item)
    {
        var materials = new List<(int, int)>();
        return Collect(item, materials, []) ? materials : null;
    }

    private bool Collect(int item, List<(int, int)> materials, HashSet<int> path)
    {
        if (RowOf(item) is not { } row || !path.Add(item)) return false;
        var pairs = Math.Min(row.Int(1), (row.Length - 3) / 2);
        for (var i = 0; i < pairs; i++)
        {
            var material = row.Int(3 + 2 * i);
            var raw = (infoOf(material)?.Kind & ItemKind.Extra) > 0;
            if (raw || !Collect(material, materials, path)) materials.Add((material, row.Int(4 + 2 * i)));
        }
        path.Remove(item);
        return true;
    }

    private TableRow? RowOf(int item)
    {
        foreach (var row in rows)
            if (row.Int(0) == item) return row;
        return null;
    }
}
