/*
 * Compares a few item entries with fixed values, then opens the character sheet and the mall to
 * check their scale. The table checks need no window, so they come first, and the sheet is closed
 * again before the mall opens.
 */
using System.Collections;
using VQ.Game.Windows;

namespace VQ.Game.AutoTests;

/// <summary>Some fixed entries of the item tables, and the sizes of the character sheet and the mall.</summary>
[Plays("itemresources")]
internal sealed class ItemResourcesScenario : ItemScenario
{
    private const int OptionBook = 10800, MoreRange = 1316; // an item, and the message that its tooltip must show

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();

        Step("MapServer resource definitions, hidden item restrictions and auto-buffs");
        Check(
            ItemDb.Get(53369)?.Kind == 262 && ItemDb.Get(55965)?.LimitSimMek == 10 && ItemDb.Get(124)?.LimitLevel == 15
            && ItemDb.BlockedWhileHidden(55303) && !ItemDb.BlockedWhileHidden(8000)
            && ItemDb.HuntBuffAllowed(55924) && ItemDb.HuntBuffAllowed(55101) && !ItemDb.HuntBuffAllowed(8000),
            "incorrect live item resource values");
        // Built from the message with 100 filled in and trimmed, because the tooltip must hold it
        // as a whole line, not as part of one.
        var option = ItemDb.Msg(MoreRange, 100).Trim();
        Check(ItemTooltip.Build(OptionBook, null, null, null).Exists(line => line.Text == option), "skill option missing from item detail");

        Step("open the desktop character and item mall panels");
        ItemUi.ToggleEquipment();
        yield return null;
        Check(Find("Items/items/character backdrop")?.Scale.X == 0.65f, "character panel size");
        ItemUi.CloseWindows();
        Bag.OnOpenMall();
        yield return Wait(() => Find("Items/items/item mall/mall detail") != null, 8, "mall catalogue");
        // The mall's expected scale depends on the layout, 0.625 for the native Windows HUD and
        // 0.5 otherwise.
        Check(Need("Items/items/item mall").Scale.X == (HudLayout.NativeWindowsHud ? 0.625f : 0.5f), "mall panel size");
    }
}
