using System.Collections;
using VQ.Engine;
using VQ.Game.Systems;
using VQ.UiKit;

namespace VQ.Play;

/// <summary>Prepares the device and the character for the checks of the HUD.</summary>
internal static class HudSetUp
{
    private const int Hide = 50049, Ore = 50070; // items

    /// <summary>With one, the joystick is shown from the start.</summary>
    public static void TouchScreen(TestStage _) => Input.TouchPresent = true;

    /// <summary>A pet that is out opens its window at every entry; the player closes it with Escape.</summary>
    public static IEnumerator CloseAutomaticWindow(TestStage _)
    {
        while (WindowMover.OpenWindows() == 0 || GameSystems.I is not { Visible: true }) yield return null;
        yield return null;
        Input.FeedKey(Key.Escape, true);
        yield return null;
        Input.FeedKey(Key.Escape, false);
    }

    /// <summary>An empty auto-delete list opens no window.</summary>
    public static IEnumerator ListJunk(TestStage _)
    {
        while (GameSystems.I is not { Visible: true }) yield return null;
        GameSystems.I.Bag.AutoDelete.Add(Hide);
        GameSystems.I.Bag.AutoDelete.Add(Ore);
    }
}
