/*
 * Takes a selected character into the world and back to the character list, timing both ways.
 * Arrive chains login, registration, creation and entry for scenarios that need a fresh character,
 * and EnterForSystems adds the wait for the windows. Each step relies on the state that the one
 * before it waited for. The measuring flag is on only between arriving in the world and starting
 * to leave it.
 */
using System.Collections;
using VQ.Game.Flow;

namespace VQ.Game.AutoTests;

// Into the world and out of it.
public sealed partial class AutoTest
{
    private IEnumerator EnterWorld(bool shots)
    {
        Step("enter the world");
        flow.OnEnterWorld(flow.Characters.Selected);
        // The channel list may be skipped, and loading may be over before this looks, so three
        // states count as progress.
        yield return Wait(() => flow.State is FlowState.Channel or FlowState.Loading or FlowState.InWorld, 15, "channel list or loading");
        if (flow.State == FlowState.Channel)
        {
            if (shots) yield return Settled("channel");
            flow.OnChannelChosen(0);
        }
        if (scenario == "petstatus")
        {
            yield return Wait(() => Find("loading artwork") != null, 8, "loading illustration");
            yield return Shot("loading-art");
        }
        if (shots)
        {
            yield return Pause(0.4f);
            yield return Shot("loading");
        }
        // The clock starts after the channel choice and any pictures, so the figure covers only
        // what is left of the loading.
        var begun = Clock.Real;
        yield return Wait(FlowState.InWorld, 90, "in world");
        Metric("enter_world_seconds", Clock.Real - begun);
        measuring = true;
    }

    private IEnumerator LeaveToSelect()
    {
        Step("back to character select (exit start, 5 s count-down, exit, BACKTOCHARSEL)");
        measuring = false;
        var begun = Clock.Real;
        flow.StartExit(toTitle: false, quitApplication: false);
        yield return Wait(FlowState.CharacterSelect, 30, "character select after leaving the world");
        Metric("leave_world_seconds", Clock.Real - begun);
    }

    /// <summary>From the start into the world, with a new account, until all windows stand ready.</summary>
    private IEnumerator EnterForSystems()
    {
        yield return Arrive();
        // The condition also stores the result: sys is filled here, and steps that use it must
        // come after this wait.
        yield return Wait(() => (sys = flow.Systems) != null, 15, "chat / item windows ready (tables loaded)");
        yield return Pause(2.5f);
    }

    /// <summary>From the start into the world, with a new account.</summary>
    private IEnumerator Arrive(bool woman = false, int weapon = 0)
    {
        yield return ToLogin(shots: false);
        yield return RegisterAndLogin(shots: false, negativeChecks: false);
        yield return CreateCharacter(shots: false, negativeChecks: false, woman, weapon);
        yield return EnterWorld(shots: false);
    }
}
