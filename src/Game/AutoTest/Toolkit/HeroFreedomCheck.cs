using System.Collections;
using VQ.Game.Sync;

namespace VQ.Game.AutoTests;

/// <summary>Checks that nothing blocks the hero any more, whatever has happened before.</summary>
internal sealed class HeroFreedomCheck : WorldScenario
{
    private const float Stride = 30; // cm
    private const int MostPresses = 8; // of Escape or of close buttons

    // Around the hero, in parts of the screen.
    private static readonly Vector2[] sides =
        [new(0.5f, 0.3f), new(0.4f, 0.35f), new(0.6f, 0.35f), new(0.38f, 0.5f), new(0.62f, 0.5f), new(0.45f, 0.65f), new(0.55f, 0.65f)];

    /// <summary>By a real click on the ground, on whichever side there is room.</summary>
    /// <param name="mayBeCovered">Whether something that Escape leaves open may cover some sides.</param>
    public IEnumerator Walk(bool mayBeCovered = false)
    {
        var start = Sync.HeroPositionCm;
        foreach (var side in sides)
        {
            var point = side * new Vector2(Screen.Width, Screen.Height);
            yield return Hand.WhenHeard(point);
            if (Hand.TopAt(point) is { } top)
            {
                Check(mayBeCovered, $"{top.Path} covers the ground");
                continue;
            }
            if (Sync.Current!.Picking.Pick(point, Picking.MouseInflation) != null) continue;
            yield return Hand.Click(point);
            yield return WaitAWhile(() => Sync.HeroMoving || Walked(), 0.5f);
            yield return Until(() => Walked() || !Sync.HeroMoving, "the hero to walk");
            if (Walked()) break;
        }
        Check(Walked(), "the hero doesn't walk");
        Sync.HeroMoveStop();

        bool Walked() => Vector3.Distance(Sync.HeroPositionCm, start) > Stride;
    }

    /// <summary>As a player would, with Escape alone.</summary>
    public IEnumerator CloseAll()
    {
        for (var presses = 0; presses < MostPresses; presses++)
        {
            yield return null;
            if (!AnythingOpen()) yield break;
            yield return Hand.Press(Key.Escape);
        }
        throw new TestFailure($"Escape doesn't close {string.Join(", ", AllWindows.Shown)}");

        static bool AnythingOpen() => WindowMover.OpenWindows() > 0 || LegacyKit.AnyAutoClose || WindowMover.EditingHud
            || Hud.MenuOpen || Hud.DialogOpen || ItemUi.ConfirmOpen || ItemUi.CountOpen || Sys.Incoming.Open;
    }

    /// <summary>Closes what Escape leaves open, such as a stall, by its close button.</summary>
    public IEnumerator CloseRest()
    {
        for (var clicks = 0; CloseButton() is { } button; clicks++)
        {
            Check(clicks < MostPresses, $"{button.Path} doesn't close its window");
            yield return Hand.Click(button);
        }

        static Node? CloseButton() => LegacyKit.OpenWindows()
            .Select(window => window.Frame?.Find("CMI_CLOSEBTN"))
            .FirstOrDefault(button => button != null && Hand.Reaches(button));
    }
}
