/*
 * Chooses one of three kinds of release check from the start-up options and returns its steps. Two
 * of them play in the world and insist on a local server; the third shows a HUD of its own over
 * the login screen and destroys it at the end. Of the first two options, -vqreports200 wins if
 * both are given.
 */
using System.Collections;
using VQ.Game.Flow;
using VQ.Game.Hud;
using VQ.Game.Windows;

namespace VQ.Game.AutoTests;

/// <summary>The checks before a release. Start-up options choose which of them runs.</summary>
[Plays("checkinrelease")]
internal sealed class ReleaseScenario : ReleaseChecks
{
    protected override IEnumerator Play()
    {
        if (Boot.HasArg("-vqreports200")) return OnLocalServer("-vqreports200", Play<FieldCheck>());
        if (Boot.HasArg("-vqworldicons")) return OnLocalServer("-vqworldicons", Play<WorldMenuReview>());
        return CheckInRelease();
    }

    // These checks create accounts and need the server's operator to move characters.
    private static IEnumerator OnLocalServer(string option, IEnumerator check)
    {
        // This method has no yield, so the address is checked as soon as Play is called, before
        // the first step runs. The value read here serves only the message.
        var server = Boot.ArgValue("-vqserver");
        Check(Loopback.Server, $"{option} needs the local server: -vqserver must name a loopback address, not \"{server}\"");
        return check;
    }

    /// <summary>Runs with a separate HUD over the login screen.</summary>
    private IEnumerator CheckInRelease()
    {
        yield return Wait(() => GameFlow.I?.State == FlowState.Login, 60, "login screen");
        yield return ItemDb.Ensure();
        var hud = new HudUxel();
        try
        {
            hud.Show(true);
            // The dock check replaces the others. Leaving by yield break still runs the finally
            // block.
            if (HudLayout.NativeWindowsHud && Boot.HasArg("-vqcommercehud"))
            {
                yield return DockAlone();
                yield break;
            }
            yield return Play<CheckInPageCheck>();
            if (HudLayout.NativeWindowsHud && Boot.HasArg("-vqfeedback")) yield return Play<DesktopHudCheck>();
        }
        finally
        {
            hud.Destroy();
        }
    }

    private IEnumerator DockAlone()
    {
        var items = new ItemUiUxel();
        var skills = new SkillUiUxel();
        try
        {
            items.Show(true);
            skills.Show(true);
            // A frame must pass before the dock's positions are measured.
            yield return null;
            CheckWindowsDock();
            Step("All nine Windows dock buttons aligned in order; mall art at 120%");
        }
        finally
        {
            items.Destroy();
            skills.Destroy();
        }
    }
}
