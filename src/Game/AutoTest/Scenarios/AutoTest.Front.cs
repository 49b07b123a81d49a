using System.Collections;
using VQ.Game.Flow;
using VQ.World;

namespace VQ.Game.AutoTests;

public sealed partial class AutoTest
{
    /// <summary>The whole road of a new player: an account, two characters, the world twice, and home.</summary>
    private IEnumerator Front()
    {
        charName = "นักดาบ" + rnd.Next(1000, 9999);
        yield return ToLogin(shots: true);
        yield return RegisterAndLogin(shots: true, negativeChecks: true);
        yield return Pause(0.3f);
        yield return Shot("select_empty");
        ResourceCounts("before_world");
        yield return CreateCharacter(shots: true, negativeChecks: true, woman: true, weapon: 2);
        yield return Pause(2.5f);
        yield return Shot("select");

        yield return EnterWorld(shots: true);
        yield return LookAround();
        WorldMetrics();
        ResourceCounts("in_world");
        yield return LeaveToSelect();
        yield return Pause(1.5f);
        yield return Shot("select_after_world");
        ResourceCounts("after_world");
        Metric("world_scene_alive_after_leave", WorldScene.I is { Loaded: true });

        yield return CreateAndDelete();

        Step("enter the world again, then log out from inside the world (exit sequence, connection closed)");
        yield return EnterWorld(shots: false);
        yield return Pause(2);
        yield return Shot("world_again");
        measuring = false;
        flow.StartExit(toTitle: true, quitApplication: false);
        yield return Pause(1.2f);
        yield return Shot("exit_countdown");
        yield return Wait(FlowState.Login, 30, "login screen after logging out from the world");
        yield return Pause(1.5f);
        ResourceCounts("after_logout");
        Metric("disconnect_messages", flow.Disconnects);
        Check(flow.Disconnects == 0, "an unexpected disconnect was reported");
    }

    private IEnumerator LookAround()
    {
        Step("stay in the world for 5 s");
        yield return Pause(1.5f);
        yield return Shot("world");
        yield return Pause(3.5f);
        yield return Shot("world_5s");
        flow.Hud.ToggleMenu();
        yield return Pause(0.2f);
        yield return Shot("world_menu");
        flow.Hud.ToggleMenu();
    }

    private IEnumerator CreateAndDelete()
    {
        Step("create a second character, then delete it");
        var first = charName;
        charName = "Second" + rnd.Next(1000, 9999);
        yield return CreateCharacter(shots: false, negativeChecks: false, woman: false, weapon: 4);
        var cards = flow.Characters.Cards;
        Check(cards.Count == 2, $"expected 2 characters after the second creation, got {cards.Count}");
        yield return Pause(1.5f);
        yield return Shot("select_two");

        var second = Selected.Id;
        flow.OnDeleteCharacter(flow.Characters.Selected);
        yield return Pause(0.3f);
        yield return Shot("delete_confirm");
        flow.Front.CloseDialogs();
        flow.ConfirmDelete(second);
        yield return Wait(() => flow.State == FlowState.CharacterSelect && cards is [{ } left] && left.Name == first, 15, "character list without the deleted character");
        Metric("delete_character_ok", true);
    }
}
