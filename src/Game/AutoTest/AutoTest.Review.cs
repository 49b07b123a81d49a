/*
 * Helpers for scenarios that produce pictures: WaitAtlas loads a skin atlas and fails the run if
 * its sprite is unknown, and ReviewFrame settles the screen, logs the name and takes the shot.
 */
using System.Collections;

namespace VQ.Game.AutoTests;

// For scenarios whose pictures a person looks through.
public sealed partial class AutoTest
{
    private IEnumerator ReviewFrame(string name)
    {
        yield return Pause(0.5f);
        Log($"review frame {name}");
        yield return Shot(name);
        yield return Pause(2);
    }

    /// <param name="landscapeOnly">The tall layout does without it.</param>
    private static IEnumerator WaitAtlas(string atlas, bool landscapeOnly)
    {
        if (landscapeOnly && Screen.Width < Screen.Height) yield break;
        Skin.Preload(atlas);
        // One sprite stands for its atlas. A name without a case here falls through to inv.bag, so
        // a new atlas needs its own case.
        var probe = atlas switch { "select" => "select.info", "create" => "create.panel", "hud" => "hud.menubar", "skill" => "skill.window", _ => "inv.bag" };
        Check(Skin.Known(probe), $"layer sprite {probe} is missing from skin.json (tools/SampleContent draws the skin and lists it)");
        yield return null;
        yield return null;
    }
}
