/*
 * Plays one session as a chain of coroutines: register, log in, create a character, visit the
 * world, create and delete a second character, then enter again and log out from inside. The order
 * is the test, since each step starts on the screen that the step before it left. ResourceCounts
 * runs under four labels, so the counts before, in and after the world can be compared.
 */
using System.Collections;
using VQ.Game.Flow;
using VQ.World;

namespace VQ.Game.AutoTests;

/// <summary>The whole road of a new player: an account, two characters, the world twice, and home.</summary>
[Plays("front")]
internal sealed class FrontScenario : WorldScenario
{
    protected override IEnumerator Play()
    {
        CharName = TestAccount.Numbered("นักดาบ");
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
        // The pattern is false for a missing scene as well as for one that is not loaded. The
        // value is only recorded as a metric, not passed to Check.
        Metric("world_scene_alive_after_leave", WorldScene.I is { Loaded: true });

        yield return CreateAndDelete();

        Step("enter the world again, then log out from inside the world (exit sequence, connection closed)");
        yield return EnterWorld(shots: false);
        yield return Pause(2);
        yield return Shot("world_again");
        // Switched off before the exit begins, so the countdown and the way back to the login
        // screen are not measured.
        Frames.Measuring = false;
        Flow.StartExit(toTitle: true, quitApplication: false);
        yield return Pause(1.2f);
        yield return Shot("exit_countdown");
        yield return Wait(FlowState.Login, 30, "login screen after logging out from the world");
        yield return Pause(1.5f);
        ResourceCounts("after_logout");
        Metric("disconnect_messages", Flow.Disconnects);
        // The logout above was deliberate, so it must not be counted here: the expected number is
        // zero even though the connection was closed.
        Check(Flow.Disconnects == 0, "an unexpected disconnect was reported");
    }

    private IEnumerator LookAround()
    {
        Step("stay in the world for 5 s");
        yield return Pause(1.5f);
        yield return Shot("world");
        yield return Pause(3.5f);
        yield return Shot("world_5s");
        Flow.Hud.ToggleMenu();
        yield return Pause(0.2f);
        yield return Shot("world_menu");
        // The second toggle closes the menu again, so leaving the world starts without it.
        Flow.Hud.ToggleMenu();
    }

    private IEnumerator CreateAndDelete()
    {
        Step("create a second character, then delete it");
        // CharName is overwritten on the next line, and the first name is needed at the end to
        // tell which card must remain.
        var first = CharName;
        CharName = TestAccount.Numbered("Second");
        yield return CreateCharacter(shots: false, negativeChecks: false, woman: false, weapon: 4);
        var cards = Flow.Characters.Cards;
        Check(cards.Count == 2, $"expected 2 characters after the second creation, got {cards.Count}");
        yield return Pause(1.5f);
        yield return Shot("select_two");

        var second = Selected.Id;
        Flow.OnDeleteCharacter(Flow.Characters.Selected);
        yield return Pause(0.3f);
        yield return Shot("delete_confirm");
        // The dialog is opened only for the screenshot. The deletion itself goes straight through
        // ConfirmDelete with the id read earlier, not through the dialog's button.
        Flow.Front.CloseDialogs();
        Flow.ConfirmDelete(second);
        // The list was fetched before the deletion, so this wait depends on it being updated in
        // place. It wants exactly one card, and that card must carry the first name.
        yield return Wait(() => Flow.State == FlowState.CharacterSelect && cards is [{ } left]
            && left.Name == first, 15, "character list without the deleted character");
        Metric("delete_character_ok", true);
    }
}
