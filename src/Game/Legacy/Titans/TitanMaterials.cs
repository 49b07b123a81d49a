using VQ.Net;
using Material = VQ.Net.TitanWorkshop.Material;

namespace VQ.Game.Legacy;

/// <summary>Picks a recipe's materials from the bag, from its first cell on. What doesn't stack is sent with the count 0.</summary>
internal static class TitanMaterials
{
    /// <summary>
    /// The materials for an upgrade; null when something is missing. Of an item that doesn't stack, one piece is always enough.
    /// </summary>
    public static List<Material>? ForUpgrade(IEnumerable<ITEMBASE> owned, TitanRecipe recipe) =>
        Gather(owned, recipe.Items.Select(need => ItemRules.IsStackable(need.Item) ? need : need with { Count = Math.Min(need.Count, 1) }));

    /// <summary>The materials for a part; null when something is missing. A stack of basic items needs them once for each piece.</summary>
    public static List<Material>? ForPart(IEnumerable<ITEMBASE> owned, TitanRecipe recipe, ITEMBASE basic) =>
        Gather(owned.Where(item => item != basic), recipe.Items.Select(need => need with { Count = need.Count * ItemRules.Pieces(basic) }));

    private static List<Material>? Gather(IEnumerable<ITEMBASE> owned, IEnumerable<ItemAmount> needs)
    {
        var gathered = new List<Material>();
        foreach (var (index, count) in needs)
        {
            if (BagMaterials.Take(owned, index, count) is not { } found) return null;
            var stacks = ItemRules.IsStackable(index);
            foreach (var (item, pieces) in found)
                gathered.Add(new() { Idx = item.InfoIdx, Pos = item.Position, Dur = stacks ? pieces : 0 });
        }
        return gathered;
    }
}
