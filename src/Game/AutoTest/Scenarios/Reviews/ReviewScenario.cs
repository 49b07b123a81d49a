using System.Collections;
using VQ.Game.Hud;

namespace VQ.Game.AutoTests;

/// <summary>What the reviews of the HUD and the windows share.</summary>
internal abstract class ReviewScenario : SkillBookScenario
{
    protected const string HudLayer = "HUD/hud/", TouchToggle = HudLayer + "mobile/toggle touch controls";

    /// <summary>A bag position at which every test character has an item.</summary>
    protected const int FilledBagCell = 6;

    protected static bool Interactable(string path) => Find(path)?.Get<Button>() is { Interactable: true };

    /// <summary>With "-vqphonefullscreen" a driver outside presses the button for the full screen.</summary>
    protected static IEnumerator PhoneFullscreen()
    {
        if (!Boot.HasArg("-vqphonefullscreen")) yield break;
        Log("phone fullscreen control ready");
        yield return Wait(() => HudUxel.FullscreenActive() && Screen.Width > Screen.Height, 20, "landscape fullscreen");
        yield return Pause(1);
    }
}
