/*
 * Holds the player's choices in the stall search and turns them into an item index. Each choice
 * narrows the next, from type to detail to name to class, and a change to one clears those after
 * it. The item and class are kept as row numbers in lists that depend on type and detail, so they
 * must be forgotten when either changes, which the callbacks in Draw see to.
 */
namespace VQ.Game.Legacy;

/// <summary>The item that a search looks for, chosen by type, detail, name and class.</summary>
internal sealed class SearchChoice(LegacyKit kit, LegacyWindow window, StallTables tables)
{
    private const string ItemList = "SFR_ITEMLIST", ClassList = "SFR_CLASSLIST";
    private const int Weapons = 0, Clothes = 1, Titans = 7, TitanSupplies = 2;
    private const int None = -1;

    private static readonly string[] typeIds = ["WEAPON", "CLOTHES", "ACCESSORY", "POTION", "MATERIAL", "ETC", "ITEMMALL", "TITAN"];

    private readonly LegacyCombo type = new(), detail = new();
    private int item = None, itemClass = None;

    /// <summary>Null while something is still to be chosen; 0 when the item has no such class.</summary>
    public int? Item => item == None || Classes > 0 && itemClass == None ? null : StallTables.OfClass(Items[item], itemClass);

    private int[] Items => tables.Searchable(type.Selected, detail.Selected);

    /// <summary>
    /// How many classes to offer; 0 means that none has to be chosen. Type 7 gives 4, but 0 with
    /// detail 2.
    /// </summary>
    private int Classes => type.Selected switch
    {
        Weapons or Clothes => 10,
        Titans when detail.Selected != TitanSupplies => 4,
        _ => 0,
    };

    public void Reset()
    {
        type.Reset();
        detail.Reset();
        ForgetItem();
    }

    /// <summary>After the rest of the window: an unfolded combo lies over it.</summary>
    public void Draw(LegacyLayout layout, Node win)
    {
        kit.Choices(window, layout, win, ItemList, Items.Select(ItemDb.Name), item, PickItem);
        kit.Choices(window, layout, win, ClassList, StallTables.Classes(Classes), itemClass, row => itemClass = row);
        var drawnType = type.Selected;
        var drawnDetail = detail.Selected;
        // Each type has its own detail control: type 0 gives SFR_WEAPON_DETAILTYPECOMBO.
        detail.Draw(layout, win, $"SFR_{typeIds.ElementAtOrDefault(drawnType)}_DETAILTYPECOMBO", () =>
        {
            type.Reset(drawnType);
            if (detail.Selected != drawnDetail) ForgetItem();
            window.Redraw();
        });
        type.Draw(layout, win, "SFR_TYPECOMBO", () =>
        {
            // A detail number has meaning only within its type, so a new type starts at 0, while
            // the same type keeps the detail that was drawn.
            detail.Reset(type.Selected == drawnType ? drawnDetail : 0);
            if (type.Selected != drawnType) ForgetItem();
            window.Redraw();
        });
    }

    private void ForgetItem()
    {
        kit.ResetListTop(ItemList);
        kit.ResetListTop(ClassList);
        PickItem(None);
    }

    private void PickItem(int row)
    {
        // Also used with None to clear the choice. The class goes with it, as it belonged to the
        // previous item.
        item = row;
        itemClass = None;
    }
}
