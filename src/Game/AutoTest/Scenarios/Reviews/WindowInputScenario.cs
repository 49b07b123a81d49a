using System.Collections;
using VQ.Game.Hud;

namespace VQ.Game.AutoTests;

/// <summary>Whatever window or page is open, some ground can still be clicked.</summary>
[Plays("windowinput", Limit = 180)]
internal sealed class WindowInputScenario : WorldScenario
{
    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        Step("the pages of the systems window");
        foreach (var page in Enum.GetValues<HudUxel.SystemPage>())
        {
            Hud.OpenSystem(page);
            yield return null;
            Check(page == HudUxel.SystemPage.Map ? Hud.LargeMapOpen : Hud.Systems.IsOpen, $"system page {page} did not open");
            Check(Ground() != null, $"blocking system page {page}");
        }
        Hud.CloseSystems();
        Hud.CloseDialog();

        Step("the other windows");
        yield return Try("OpenMenu", Hud.OpenMenu, Hud.CloseMenu);
        yield return Try("DrawHunt", Hud.OpenHuntWindow, Hud.ToggleHuntWindow);
        yield return Try("OpenActivities", Hud.Activities.OpenActivities, Hud.Activities.CloseActivities);
        yield return Try("ToggleInventory", ItemUi.ToggleInventory, ItemUi.ToggleInventory);
        yield return Try("ToggleEquipment", ItemUi.ToggleEquipment, ItemUi.ToggleEquipment);
        yield return Try("ToggleWindow", Sys.SkillUi.ToggleWindow, Sys.SkillUi.ToggleWindow);

        Step("a click within one frame closes the menu, and walks nowhere");
        Hud.OpenMenu();
        yield return null;
        yield return Hand.Hover(NodePath.ButtonsSaying("กลับเข้าเกม").First());
        var moves = Sync.MovesSent;
        Input.FeedButton(0, down: true);
        Input.FeedButton(0, down: false);
        yield return Wait(() => !Hud.MenuOpen, 5, "the menu to close");
        yield return null;
        Check(Sync.MovesSent == moves, "the click went through to the ground");

        Step("a click on the ground closes the menu");
        Hud.OpenMenu();
        yield return null;
        yield return Hand.Click(Ground()!.Value);
        Check(!Hud.MenuOpen, "the menu stayed open");
    }

    private static IEnumerator Try(string name, Action open, Action close)
    {
        open();
        yield return null;
        Check(Ground() != null, $"blocking {name}");
        close();
        yield return null;
    }

    /// <summary>A point that nothing covers, out of every tenth of the screen but for its rim.</summary>
    private static Vector2? Ground()
    {
        for (var column = 1; column <= 9; column++)
        {
            for (var row = 2; row <= 8; row++)
            {
                var point = new Vector2(column * Screen.Width / 10f, row * Screen.Height / 10f);
                if (!Hud.IsPointerOverUi(point)) return point;
            }
        }
        return null;
    }
}
