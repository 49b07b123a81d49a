/*
 * Plays numbered effects on the hero one by one, then the lasting ones, the duel pictures, the
 * click marker and the wings on and off. OneShot leaves an effect to run out, whereas Lasting adds
 * one under a key and removes it by that key. Sync keeps running totals, so OneShot logs a
 * difference while the first and last lines log the sums. The camera is set once, close and then
 * back by WholeFigure, and the scenes after it build on that view. The duel state and the wings
 * are put back by explicit calls.
 */
using System.Collections;
using VQ.Actors;
using VQ.Net;
using VQ.World;

namespace VQ.Game.AutoTests;

/// <summary>Effects on the hero, the duel's pictures, the move marker and the switch for wings.</summary>
internal sealed class EffectChecks : SceneChecks
{
    private const int SpiritEffect = 1035;
    private const int BlowFlash = 24, Lightfoot = 200; // they are over sooner than the others
    private const float WholeFigure = 200; // cm back from the closest view, which shows neither feet nor what is overhead
    private const int Ready = 0, Fighting = 1, Ended = 2, NoDuel = -1;

    private static readonly int[] oneShots = [3271, Lightfoot, 31, 98, 99, 1034, 80, 1, 3624, 70, 28, 3200, 3204, BlowFlash];

    /// <summary>
    /// The rows are played in order, and the three endings differ only in result and wait. Pause is
    /// the time between setting the state and taking its picture, 1.2 s for the first row and 2.8 s
    /// for a win.
    /// </summary>
    private static readonly (int State, int Result, float Pause, string Shot)[] duel =
    [
        (Ready, 0, 1.2f, "duel_ready"),
        (Fighting, 0, 1, "duel_fight"),
        (Ended, DuelTitle.Won, 2.8f, "duel_win"),
        (Ended, DuelTitle.Lost, 2.8f, "duel_lose"),
        (Ended, DuelTitle.Draw, 0.5f, "duel_draw"),
    ];

    private static string WingsLine => $"dock={PlayerAvatar.DockDebug} wings={Sync.HeroAvatar?.ShoulderShown == true}";

    public IEnumerator FxLiveSteps()
    {
        Step("fx: numbered effect list");
        Log($"effect list numbers={EffectNums.Count} fx scripts={SkillDb.FxCount} played so far={Sync.NumEffectsPlayed} "
            + $"missing={Sync.NumEffectsMissing} content={Content.Summary()}");
        yield return CloseCam();
        Cam?.Zoom(WholeFigure);
        foreach (var number in oneShots) yield return OneShot(number);

        Step("fx: lasting effects (mussang 1035, PK maintain) on the client copy");
        yield return Lasting(FxQueue.KeyMussang1, SpiritEffect, "mussang", "fx_mussang");
        yield return Lasting(FxQueue.KeyPk, EffectNums.Find("maintain_pk_s.beff"), "pk", "fx_pk");
        yield return Pause(1);
        yield return Lasting(FxQueue.KeySetItem, EffectNums.Find("set_blood_s.beff"), "set", "fx_setitem");
        yield return Pause(1);

        Step("fx: duel pictures of the street duel (local state, no duel)");
        foreach (var (state, result, pause, shot) in duel)
        {
            Game.Dungeon.TestVimu(state, result);
            yield return ShotNowAfter(shot, pause);
        }
        // Takes the duel state away again, or the title of the draw could stay in the marker's
        // picture.
        Game.Dungeon.TestVimu(NoDuel, 0);
        yield return Pause(0.3f);

        Step("fx: click marker MovePoint.chx (no move sent)");
        // Held once for all the lambdas. Without a scene no marker is set and the log says
        // model=False.
        var scene = WorldScene.I;
        yield return Show(() => scene?.TestMarker(scene.HeroPositionCm + new Vector3(250, 0, 0)), "fx_marker",
            () => $"marker model={scene?.MarkerModelLoaded == true}", pause: 2);

        yield return Wings();
        Log($"effects played={Sync.NumEffectsPlayed} missing={Sync.NumEffectsMissing} object effects={Sync.ObjectEffectsAdded} "
            + $"fx queue requests={FxQueue.Requests}");
    }

    /// <summary>
    /// One key switches both ways, so each call needs a second one to leave the wings as they were.
    /// </summary>
    private static void SwitchWings() => Sys.Keys.MacroKey(Key.F8);

    private IEnumerator OneShot(int number)
    {
        // The two short effects are caught after waits of 0.1 and 0.15 s, the others after 0.35
        // and 0.6 s. With the longer waits the short ones would be over before the picture.
        var (first, second) = number is BlowFlash or Lightfoot ? (0.1f, 0.15f) : (0.35f, 0.6f);
        var before = Sync.NumEffectsPlayed;
        // Starting just after a drawn frame keeps the short waits below from being eaten up by a
        // frame already under way.
        yield return WaitForDrawnFrame();
        Sync.PlayEffectNum(HeroId, number, 0);
        // A difference of 0 here means that the call started no effect.
        Log($"effect {number} played={Sync.NumEffectsPlayed - before} last={Sync.LastNumEffect}");
        yield return ShotWithStoppedClock($"fx_{number}", first);
        yield return ShotWithStoppedClock($"fx_{number}_b", second);
        yield return Pause(1.2f);
    }

    private IEnumerator Lasting(int key, int effect, string name, string shot)
    {
        yield return Show(() => Sync.AddObjectFx(HeroId, key, effect, 0), shot, () => $"{name} {Sync.LastNumEffect}", pause: 1.2f);
        // Must use the key the effect was added under, otherwise it would still show in the
        // pictures that follow.
        Sync.RemoveObjectFx(HeroId, key);
    }

    private IEnumerator Wings()
    {
        Step("fx: wings (F8 / icon 7, DockDebug)");
        Log(WingsLine);
        yield return Shot("fx_wings_on");
        yield return Show(SwitchWings, "fx_wings_off", () => WingsLine, pause: 1);
        SwitchWings();
        yield return Pause(1);
        Log($"dock={PlayerAvatar.DockDebug}");

        // Null when no winged player is found. LogWinged is called all the same, so the log
        // records that too.
        var winged = Sync.TestWingedPlayer();
        LogWinged(winged);
        if (winged != null) yield return Watching(winged, WingsOnAndOff());
    }

    /// <summary>
    /// Handed to Watching, which runs these steps while the other player is in view. The second
    /// SwitchWings restores the setting before it returns.
    /// </summary>
    private IEnumerator WingsOnAndOff()
    {
        yield return Shot("fx_wings_player_on", after: 1.5f);
        yield return Show(SwitchWings, "fx_wings_player_off", pause: 1);
        SwitchWings();
        yield return Pause(0.5f);
    }
}
