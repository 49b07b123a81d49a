/*
 * Stages scenes with local test calls and photographs them: two castle gates, a pet's speech,
 * emoji in the chat and in stall titles, and a stun effect of monsters. AssetsLiveSteps runs All
 * inside WithOverlay, and All plays the scenes one after another. Gates has to come before
 * GateFalls, which hits, kills and deletes a gate that Gates put there. The scenes share one
 * camera, so PetSpeech sets angle and distance anew after the wide view of the gates.
 */
using System.Collections;
using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>What ordinary play shows only rarely: castle gates, a pet's speech, faces in texts, an effect of monsters.</summary>
internal sealed class AssetChecks : SceneChecks
{
    /// <summary>
    /// Keys of the two gates in Sync.Gates, by which GateFalls finds the first one again.
    /// </summary>
    private const uint FirstGate = 1000, SecondGate = 1001;
    private const int Damage = 12345, Speech = 4, LateSpeech = 919;
    private const string StunEnd = "monster_stun_e.beff";

    public IEnumerator AssetsLiveSteps()
    {
        yield return WithOverlay(All());
        Log($"content={Content.Summary()}");
    }

    private static string Describe(uint index, GateView gate) =>
        $"gate {index} row={gate.Row.DataName} lv {gate.Level} life {gate.Net.Life}/{gate.Net.MaxLife} "
        + $"shield {gate.Net.Shield}/{gate.MaxShield} at {gate.Row.X},{gate.Row.Z} angle {gate.Row.Angle} loaded={gate.Actor.Loaded} "
        + $"failed={gate.Actor.Error} blocked={gate.BlockedGrid != null} name={gate.Actor.DisplayName}";

    /// <summary>
    /// A face missing from the set gives 0 instead of an exception, so the log can show the gap.
    /// </summary>
    private static int FramesOf(int face) => EmojiSet.Get(face)?.Frames.Length ?? 0;

    private IEnumerator All()
    {
        yield return Gates();
        yield return GateFalls();
        yield return PetSpeech();
        yield return ChatFaces(Sys.ChatUi);
        yield return StallFaces();
        yield return MonsterEffect();
    }

    private IEnumerator Gates()
    {
        Step("assets: castle gates 1000 (5_gate01) / 1001 (5_siege_gate01) as a BATTLEJOIN_ACK would create them (local)");
        Sync.TestGates([(FirstGate, 0), (SecondGate, 2)]);
        yield return Pause(0.5f);
        // Offsets are in centimetres from the hero. Both gates lie 900 along negative z, and the
        // second also 1400 along x, which puts them 9 m and about 16.6 m away.
        Sync.TestMoveGate(FirstGate, Sync.HeroPositionCm + new Vector3(0, 0, -900));
        Sync.TestMoveGate(SecondGate, Sync.HeroPositionCm + new Vector3(1400, 0, -900));
        // Gives the models time to load, as Describe reports Loaded and Error right after.
        yield return Pause(6);
        foreach (var (index, gate) in Sync.Gates) Log(Describe(index, gate));
        Cam?.Zoom(WholeZoom);
        Cam?.AngleY = 180;
        yield return Shot("gates", after: 1.5f);
        // Half a turn from the 180 set above, so the gates are seen from the other side. The
        // pattern gives the lambda a camera that is known not to be null.
        if (Cam is { } cam) yield return Show(() => cam.AngleY = 0, "gates_back", pause: 1);
    }

    private IEnumerator GateFalls()
    {
        Step("assets: a hit of 12345 on gate 1000, its death, the delete (chat 1148)");
        // Null if gate 1000 wasn't created. The life and dead values in the log are then blank,
        // and the steps go on.
        var gate = Sync.Gates.GetValueOrDefault(FirstGate)?.Net;
        Log($"hit applied={Sync.TestGateHit(FirstGate, Damage)} life={gate?.Life}");
        yield return ShotNowAfter("gate_hit", after: 0.6f);
        Sync.TestGateDie(FirstGate);
        Log($"dead={gate?.Dead} life={gate?.Life}");
        yield return Show(() => Sync.TestGateDelete(FirstGate), "gate_deleted",
            () => $"after delete: gates={Sync.Gates.Count} has1000={Sync.Gates.ContainsKey(FirstGate)}");
        // Only gate 1000 was deleted above. Clearing the session's list is meant to take gate 1001
        // out of Sync as well, and the log after the pause tells whether it did.
        Game.Siege.Gates.Clear();
        yield return Pause(0.5f);
        Log($"all gates gone={Sync.Gates.Count == 0}");
    }

    private IEnumerator PetSpeech()
    {
        Cam?.AngleY = 180;
        yield return CloseCam();
        Step("assets: pet speech (PetSpeechList.bin) on a pet in view");
        Log($"PetSpeechList 4={GameTables.PetSpeech(Speech)} 919={GameTables.PetSpeech(LateSpeech)} "
            + $"pets speaking so far={Sync.PetSpeeches}");
        // Interpolated values are worked out from left to right, so LastPetSpeech is read after
        // TestPetSpeech has run. A null result means no pet was there to speak.
        Log($"pet speech on {Sync.TestPetSpeech(Speech) ?? "no pet in view"} last={Sync.LastPetSpeech}");
        yield return Shot("pet_speech", after: 0.8f);
    }

    private IEnumerator ChatFaces(ChatUxel chat)
    {
        Step("assets: emoji in the chat (sheet line, edit box, picker) and a centre notice");
        Log($"emoji table ready={EmojiSet.Ready} face0 frames={FramesOf(0)} face30 frames={FramesOf(30)}");
        chat.AddLine("[test]: hello &00 &07 &25 &31 &69 end", Color.White);
        chat.OpenInput();
        chat.TestAddFace(3);
        chat.TestAddFace(45);
        Log($"picker open={chat.TestToggleFaces()}");
        yield return Show(() => chat.CenterNotice("notice &10 &40", Color.Bytes(118, 255, 148), seconds: 15), "emoji_chat",
            () => $"chat faces shown={chat.TestFacesShown} input faces={chat.TestInputFaces}", pause: 1.2f);
        // Toggles the picker back after the log line above toggled it, then empties and closes the
        // input so that the two test faces don't stay in it.
        chat.TestToggleFaces();
        chat.SetInput("", open: false);
        chat.CloseInput();
    }

    private IEnumerator StallFaces()
    {
        Step("assets: emoji in the stall title (local owner window only, no OPEN_SYN), picker + title above the hero");
        LegacyStall.TestLocalStall(StallSession.KindSell, "shop &05");
        yield return Pause(1.5f);
        Log($"faces picker={LegacyStall.TestToggleFaces()}");
        yield return Show(() => Array.ForEach([0, 12, 33], LegacyStall.TestAddFace), "emoji_stall",
            () => $"title={LegacyStall.TestStallTitle} {Faces()}", pause: 1);

        LegacyStall.TestLocalStall(StallSession.KindBuy, "buy &20&21");
        yield return Pause(1.2f);
        yield return Show(() => LegacyStall.TestToggleFaces(), "emoji_buystall", () => $"buy {Faces()}", pause: 0.5f);
        // Called once, after both the selling and the buying stall have been photographed.
        LegacyStall.TestLocalStallEnd();
        yield return Pause(0.5f);

        static string Faces() => $"title faces={LegacyStall.TestTitleFaces} tip faces={LegacyStall.TestTipFaces}";
    }

    private IEnumerator MonsterEffect()
    {
        Step("assets: effect scripts that use the found models (eff_sleeping: monster_stun_e, eff_s_mppotion, boss_rage)");
        var number = EffectNums.Find(StunEnd);
        Log($"{StunEnd} number={number}");
        // A negative number means the script isn't in the effect list, so there is nothing to
        // play.
        if (number < 0) yield break;
        // Taken before the loading run, so the last log line covers both calls of PlayEffectNum: 2
        // if each counts as one.
        var before = Sync.NumEffectsPlayed;
        Sync.PlayEffectNum(HeroId, number, 0); // only to load its models
        yield return Pause(3);
        Cam?.Zoom(-1500);
        Sync.PlayEffectNum(HeroId, number, 0);
        // Two moments of the same run of the effect; the second wait starts only after the first
        // picture.
        yield return ShotNowAfter("fx_sleeping_a", after: 0.15f);
        yield return ShotNowAfter("fx_sleeping_b", after: 0.35f);
        Log($"{StunEnd} played={Sync.NumEffectsPlayed - before} missing={Sync.NumEffectsMissing}");
    }
}
