using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>Finds in the bag what a recipe takes.</summary>
internal static class BagMaterials
{
    /// <summary>Pieces of one item, from the bag's first cell on. Null when there are too few.</summary>
    public static List<(ITEMBASE Item, uint Pieces)>? Take(IEnumerable<ITEMBASE> owned, int material, long count)
    {
        var taken = new List<(ITEMBASE, uint)>();
        var fitting = owned.Where(item => item.InfoIdx == material && ItemTable.Of(item.Position) == ItemTable.Inventory);
        foreach (var item in fitting.OrderBy(item => item.Position))
        {
            if (count <= 0) break;
            var pieces = (uint)Math.Min(count, ItemRules.Pieces(item));
            taken.Add((item, pieces));
            count -= pieces;
        }
        return count > 0 ? null : taken;
    }
}
