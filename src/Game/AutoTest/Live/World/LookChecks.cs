/*
 * Photographs wings on another player and on the hero, snow and flower weather, and the hero
 * resting, being hit and sitting at a stall. The three public methods are separate runs that don't
 * depend on each other. They alter the client's state and put it back: the weather is saved and
 * reassigned, the test wings end with item 0, and Rest and SitAtStall are called with true and
 * then false. Wings runs inside WithOverlay and turns the camera through View, which adds its
 * angle to the hero's direction.
 */
using System.Collections;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Wings, the weather, and how the hero sits.</summary>
internal sealed class LookChecks : SceneChecks
{
    private const int MallWings = 62250, OtherWings = 62260;

    public IEnumerator WingsLiveSteps() => WithOverlay(Wings());

    public IEnumerator WeatherLiveSteps()
    {
        Step("weather: state from the server");
        var misc = Game.Misc;
        // Kept because the loop writes to the same property, and the server's value would
        // otherwise be lost.
        var sent = misc.Weather;
        Log($"weather={sent}");
        yield return Shot("weather_server");
        foreach (var state in new[] { MiscSession.WeatherSnow, MiscSession.WeatherFlower })
            yield return Show(() => misc.Weather = state, $"weather_{state}", () => $"weather {state} model={Sync.WeatherShown}", pause: 3);
        misc.Weather = sent;
        yield return Pause(1);
        Log($"weather back={misc.Weather} model={Sync.WeatherShown}");
    }

    public IEnumerator AnimLiveSteps()
    {
        yield return CloseCam();
        Step("anim: ungijosik start / ing / damage / end on the client copy (no packet)");
        yield return Show(() => Rest(true), "anim_ungijosik", () => $"rest motion={Motion}", pause: 2.5f);
        // The hit has to come between Rest(true) and Rest(false), as the log and the picture are
        // about the motion of a resting hero who is struck.
        Avatar.Hit(0);
        Log($"rest hit motion={Motion}");
        yield return ShotNowAfter("anim_ungijosik_damage", after: 0.2f);
        // Lets the hit motion pass before the end of the rest is photographed.
        yield return Pause(1.5f);
        yield return Show(() => Rest(false), "anim_ungijosik_end", () => $"rest end motion={Motion}", pause: 2);

        Step("anim: stall owner sitting 40 / 41 / 42 on the client copy");
        yield return Show(() => SitAtStall(true), "anim_stall", () => $"stall motion={Motion}", pause: 2.5f);
        yield return Show(() => SitAtStall(false), "anim_stall_end", () => $"stall end motion={Motion}", pause: 2);
        Log($"pet states played={Sync.PetStatesPlayed} stalls nearby={Game.Stall.Nearby.Count}");
    }

    private IEnumerator Wings()
    {
        Step("wings: a winged player in sight (server)");
        yield return Pause(3);
        var other = Sync.TestWingedPlayer();
        // The search can return the hero's own figure. That isn't another player, so it is treated
        // as nobody found and the picture is left out.
        if (other == Avatar) other = null;
        LogWinged(other);
        if (other != null) yield return Watching(other, Shot("wings_player", after: 1.5f));

        Step("wings: mall wing 62250 (ModList 716 costume_wing_01.chx) on the hero's local look");
        yield return CloseCam();
        Sync.TestHeroWings(MallWings);
        // Time for the wing models to load before the dress counts are logged.
        yield return Pause(4);
        Log($"hero wings shown={Avatar.ShoulderShown} item={Avatar.ShoulderItem} "
            + $"animated dresses={Avatar.AnimatedDressCount} dresses={Avatar.DressCount}");
        yield return View(180, "wings_back");
        yield return Shot("wings_back_b", after: 0.5f);
        // Without a camera the view can't turn, so the side and front pictures would only repeat
        // the one before.
        if (Cam != null)
        {
            // 180 is behind the hero. If he faces 40 degrees, the back view is at 220, the side at
            // 310 and the front at 400, which is 40 again.
            yield return View(180 + 90, "wings_side");
            yield return View(180 + 180, "wings_front");
        }

        Step("wings: 62260 (ModList 718 costume_wing03.chx)");
        Sync.TestHeroWings(OtherWings);
        yield return Pause(4);
        yield return View(180 + 35, "wings_03");
        // Item 0 drops the test wings, and the log line below shows what the hero really wears.
        Sync.TestHeroWings(0);
        yield return Pause(2);
        Log($"hero wings back to the real look: shown={Avatar.ShoulderShown} item={Avatar.ShoulderItem}");
    }

    /// <param name="turn">Angle of the camera in degrees, relative to the hero's direction.</param>
    private IEnumerator View(float turn, string shot) => Show(() => Cam?.AngleY = Avatar.AngleDeg + turn, shot, pause: 1);
}
