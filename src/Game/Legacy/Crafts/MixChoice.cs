using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The items that the player has put into the forge, by database index. One that leaves the bag is removed.</summary>
internal sealed class MixChoice
{
    private const int NotFromBag = 612, UniqueNotMixable = 1625; // numbered messages

    public uint BaseDb { get; private set; }

    /// <summary>0 for none.</summary>
    public uint StoneDb { get; set; }

    /// <summary>Its place among the base's recipes; -1 for none.</summary>
    public int Recipe { get; set; } = -1;

    /// <summary>When the item is refused, the craft's notice says why, and the base does not change.</summary>
    public void SetBase(GameClient game, int pos)
    {
        var item = pos < ItemTable.InventoryEnd ? game.Items.At(pos) : null;
        var refusal = Refusal(item);
        game.Craft.Notice = refusal == 0 ? "" : ItemDb.Msg(refusal);
        if (refusal != 0) return;
        BaseDb = item!.Id;
        Recipe = -1;
    }

    public void ClearBase()
    {
        BaseDb = 0;
        Recipe = -1;
    }

    /// <summary>Finds the base item in the bag, and its recipes. If it has any, one of them is selected afterwards.</summary>
    public (ITEMBASE? Base, List<MixRecipe> Recipes) Resolve(ItemSession items)
    {
        if (items.Find(BaseDb) is not { Position: < ItemTable.InventoryEnd } basis)
        {
            ClearBase();
            return (null, []);
        }
        var recipes = MixRecipe.Of(Db.Rows(MixRecipe.Table), basis.InfoIdx);
        if (Recipe < 0 || Recipe >= recipes.Count) Recipe = recipes.Count > 0 ? 0 : -1;
        return (basis, recipes);
    }

    private static int Refusal(ITEMBASE? item)
    {
        if (item == null) return NotFromBag;
        // A mix would lose the option of a piece of gear.
        if (ItemDb.Get(item.InfoIdx) is not { } info || item.OptionIdx != 0 && !ItemRules.IsStackable(info)) return MixPlan.CannotMix;
        if (info.Kind == ItemKind.Unique && UniqueRecipes.MixFlag(info.Idx) <= 0) return UniqueNotMixable;
        return Db.Get(MixRecipe.Table) != null && !LegacyMixWindow.HasRecipe(info.Idx) ? MixPlan.CannotMix : 0;
    }
}
