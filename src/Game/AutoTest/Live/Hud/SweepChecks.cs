/*
 * Shows the skill point notice, the menu of a locked bag item, and the camera while the hero sits
 * and stands. SweepLiveSteps runs them in that order and hands the bag part to MarkCell, which
 * opens the bag, locks a cell and undoes both. Results are logged and pictured, with no Check.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The skill point notice, the menu of marked bag cells, and the camera of a hero who sits down.</summary>
internal sealed class SweepChecks : SceneChecks
{
    private const int WithControl = 1;

    public IEnumerator SweepLiveSteps()
    {
        Step("sweep: Skillpointop.bin (the skill point notice, opened as the skill point item opens it; START not pressed)");
        Log($"open={LegacySkillPointNotify.Open(onStart: null)}");
        yield return Shot("sweep_skpoint_notify", after: 1);
        LegacySkillPointNotify.Close();
        yield return Pause(0.3f);

        var position = FirstHeld(ItemTable.InventoryStart, ItemTable.InventoryEnd);
        Log($"bag item pos={position}");
        // The position is negative when the bag holds nothing, and the menu part is then skipped.
        if (position >= 0) yield return MarkCell(ItemUi, position);

        yield return CloseCam();
        yield return Shot("sweep_cam_stand");
        Step("sweep: ungijosik on the client copy -> the camera pivot goes to SITHEIGHT 90");
        yield return Show(() => Rest(true), "sweep_cam_sit", pause: 2.5f);
        // Gets the hero up again, which undoes the rest and shows the camera's way back.
        yield return Show(() => Rest(false), "sweep_cam_up", pause: 2);
    }

    private IEnumerator MarkCell(ItemUiUxel bag, int position)
    {
        // The call is a toggle, so an open bag must be left alone or it would close.
        if (!bag.InventoryOpen) bag.ToggleInventory();
        bag.TestBagPage(position);
        yield return Pause(0.6f);
        // This click locks the cell, so it has to come before the locked item's menu is asked for.
        bag.TestBagClick(position, WithControl);

        Step("sweep: the locked item's menu (SetItemNameExt)");
        var at = new Vector2(Screen.Width * 0.5f, Screen.Height * 0.55f);
        Log($"locked={bag.BagIsLocked(position)} menu={LegacyCharMenu.ShowLockedMenu(position, Sys.Shop.IsOpen, at)}");
        Log($"entries={PlayerMenuChecks.MenuEntries}");
        yield return Shot("sweep_locked_menu", after: 0.8f);

        LegacyCharMenu.TestCloseAll();
        // Takes the mark off again, so that no cell stays locked after the test.
        bag.BagUnlockAll();
        if (bag.InventoryOpen) bag.ToggleInventory();
        yield return Pause(0.4f);
    }
}
