using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>The main windows one after the other, to be looked at.</summary>
[Plays("windowart")]
internal sealed class WindowArtScenario : ItemScenario
{
    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return WaitForItemIcons();
        Step("open the main windows");
        Hud.ToggleMenu();
        yield return Shot("menu", after: 0.2f);

        Hud.ToggleMenu();
        ItemUi.ToggleInventory();
        yield return Pause(0.6f);
        ItemUi.Selected = FilledBagCell;
        yield return Shot("bag", after: 0.4f);

        ItemUi.CloseWindows();
        ItemUi.ToggleEquipment();
        yield return Shot("character", after: 0.8f);

        ItemUi.CloseWindows();
        Sys.Shop.OnOpenMall();
        yield return Shot("mall", after: 1.2f);

        ItemUi.CloseWindows();
        yield return With<SkillPages>().CaptureSkillTabs();
    }
}
