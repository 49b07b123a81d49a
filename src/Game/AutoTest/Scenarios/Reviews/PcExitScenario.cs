/*
 * Goes through the menu's exit twice, and doesn't reopen the menu in between, so the second round
 * needs it still usable after the cancel.
 */
using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>The menu's exit is cancelled, and then confirmed. That the process goes is the run's success.</summary>
[Plays("pcexit")]
internal sealed class PcExitScenario : WorldScenario
{
    private const string Exit = "ออกจากเกม";

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        Step("choose exit and cancel");
        Hud.ToggleMenu();
        Check(Press("menu", Exit) && Press("dialog", "ยกเลิก"), "exit menu or cancel failed");
        yield return null;

        Step("choose exit and confirm");
        Check(Press("menu", Exit) && Press("dialog", Exit), "exit confirmation failed");
        // The quit is announced before the wait, because the process may end at any moment of it.
        // Whoever gets past those 20 seconds is still running, and fails.
        ExpectQuit();
        yield return Pause(20);
        Check(false, "client remained open after exit");
    }

    private static bool Press(string panel, string label)
    {
        var button = NodePath.All<Button>(Find(HudLayer + panel)).FirstOrDefault(each => each.Node.Name == "button " + label);
        button?.Click();
        return button != null;
    }
}
