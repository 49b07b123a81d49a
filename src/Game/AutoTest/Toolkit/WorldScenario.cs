using System.Collections;
using VQ.Actors;
using VQ.Game.Flow;
using VQ.Game.Hud;
using VQ.Game.Sync;
using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Base class of scenarios in the world: entering and leaving it, changing maps, and commands to the local server.</summary>
internal abstract partial class WorldScenario : Scenario
{
    protected const string HudLayer = "HUD/hud/", TouchToggle = HudLayer + "mobile/toggle touch controls";

    private const float WarpMiss = 5; // cm on each axis

    protected static WorldSync Sync => Flow.World!;

    protected static GameClient Game => Flow.Net!.Game;

    protected static GameSystems Sys => Flow.Systems!;

    protected static HudUxel Hud => HudUxel.Live!;

    protected static ItemUiUxel ItemUi => Sys.ItemUi;

    protected static WorldSession Hero => Game.World!;

    protected static CHARACTER_TOTALINFO HeroRecord => Hero.Hero!.ChrTotalInfo;

    protected static PlayerAvatar Avatar => Sync.HeroAvatar!;

    /// <summary>The server's answer to the last <see cref="MockSnapshot"/>.</summary>
    protected ServerSnapshot MockSnap { get; } = new("@MOCKSNAP@");

    protected IEnumerator EnterWorld(bool shots)
    {
        Step("enter the world");
        Flow.OnEnterWorld(Flow.Characters.Selected);
        yield return Wait(() => Flow.State is FlowState.Channel or FlowState.Loading or FlowState.InWorld, 15, "channel list or loading");
        if (Flow.State == FlowState.Channel)
        {
            if (shots) yield return Settled("channel");
            Flow.OnChannelChosen(0);
        }
        if (Name == "petstatus")
        {
            yield return Wait(() => Find("loading artwork") != null, 8, "loading illustration");
            yield return Shot("loading-art");
        }
        if (shots)
        {
            yield return Pause(0.4f);
            yield return Shot("loading");
        }
        var begun = Clock.Real;
        yield return Wait(FlowState.InWorld, 90, "in world");
        Metric("enter_world_seconds", Clock.Real - begun);
        Frames.Measuring = true;
    }

    protected IEnumerator LeaveToSelect()
    {
        Step("back to character select (exit start, 5 s count-down, exit, BACKTOCHARSEL)");
        Frames.Measuring = false;
        var begun = Clock.Real;
        Flow.StartExit(toTitle: false, quitApplication: false);
        yield return Wait(FlowState.CharacterSelect, 30, "character select after leaving the world");
        Metric("leave_world_seconds", Clock.Real - begun);
    }

    /// <summary>Enters the world with a new account, and waits until all windows are ready.</summary>
    protected IEnumerator EnterForSystems()
    {
        yield return Arrive();
        yield return Wait(() => Flow.Systems is { Visible: true }, 15, "chat / item windows ready (tables loaded)");
        yield return Wait(() => !Skin.Loading, 30, "the HUD in its skin");
        yield return Pause(2.5f);
    }

    /// <summary>Enters the world with a new account.</summary>
    protected IEnumerator Arrive(bool woman = false, int weapon = 0)
    {
        yield return ToLogin(shots: false);
        yield return RegisterAndLogin(shots: false, negativeChecks: false);
        yield return CreateCharacter(shots: false, negativeChecks: false, woman, weapon);
        yield return EnterWorld(shots: false);
    }

    /// <summary>Drops the connection, and waits until the client is back in the world.</summary>
    /// <param name="meanwhile">Called while the client is outside the world.</param>
    protected static IEnumerator DropAndResume(Action? meanwhile = null)
    {
        Flow.TestDropConnection();
        yield return Wait(() => Flow.Resuming, 5, "the flow starts reconnecting");
        yield return null;
        yield return null;
        meanwhile?.Invoke();
        yield return Wait(() => Flow is { State: FlowState.InWorld, Resuming: false, Systems.Visible: true }, 90, "back in the world");
    }

    /// <summary>Waits until the hero is on a map and its windows are ready.</summary>
    protected static IEnumerator OnMap(int map, float seconds, string what)
    {
        yield return Wait(() => Flow is { State: FlowState.InWorld, World.Ready: true }
            && Sync.MapNum == map, seconds, $"map {map} ({what})");
        yield return Wait(() => Flow.Systems is { Visible: true }, 15, $"windows ready on map {map}");
        yield return Pause(1.2f);
    }

    protected static IEnumerator ToMap(int map)
    {
        AskForMap(map);
        yield return OnMap(map, 90, "test map change");
    }

    /// <summary>Requests a map change like a travel item does. The local server lets test runs go to every map this way.</summary>
    protected static void AskForMap(int map) => Game.ChangeMap(map, itemIdx: 0, itemPos: 0, state: 1);

    /// <summary>Leaves a map that failed to load, like the button on the error message.</summary>
    protected IEnumerator LeaveFailedMap(string what)
    {
        Step("OK on the message -> exit sequence -> character select");
        Flow.Front.CloseDialogs();
        Flow.StartExit(toTitle: false, quitApplication: false);
        yield return Wait(FlowState.CharacterSelect, 30, what);
    }

    /// <summary>Has the server move the hero to a position on the current map, in cm.</summary>
    protected static IEnumerator Warp(float x, float z)
    {
        Sync.ExpectCorrection();
        Mock(FormattableString.Invariant($"warp {x} {z}"));
        yield return Wait(Arrived, 6, $"the test warp to {x} / {z}");
        yield return Pause(0.4f);

        bool Arrived() => MathF.Abs(Sync.HeroPositionCm.X - x) < WarpMiss && MathF.Abs(Sync.HeroPositionCm.Z - z) < WarpMiss;
    }

    /// <summary>Sends a command to the local server, as a chat line without the usual delay. It is lost outside the world.</summary>
    protected static void Mock(string command)
    {
        Check(!LiveCheck.Running, "the live check may be on a real server, so it gives no orders");
        if (Flow.Net?.Game is not { World: not null } game) return;
        game.Send(MP.CHAT, P.MP_CHAT_ALL, new TESTMSG { dwObjectID = game.HeroId, Msg = ".mock " + MarkTyped(command), Trim = true });
    }

    protected static IEnumerator ReachLevel(int level, float seconds = 5)
    {
        Mock($"level {level}");
        yield return Wait(() => Hero.Level == level, seconds, $"level {level}");
    }

    /// <summary>Marks abilities as trained in the client only.</summary>
    protected static void PretendTrained(params int[] ids)
    {
        foreach (var id in ids) Hero.Hero!.AbilityInfo.AbilityDataArray[(id / 100 - 1) * 41 + id % 100] = (byte)'B';
    }

    /// <summary>Distance to an actor on the ground, in cm; -1 if it is not in sight.</summary>
    protected static float DistanceTo(uint id) => Sync.Find(id) == null ? -1 : Sync.DistanceToCm(id);

    /// <summary>Id of the nearest living monster of a kind; 0 if none is in sight.</summary>
    protected static uint NearestMonsterOfKind(int kind) =>
        Sync.MapActors.Where(actor => actor is { IsMonster: true, Living: true } && actor.KindIndex == kind)
            .MinBy(actor => DistanceTo(actor.Id))?.Id ?? 0;

    protected static IEnumerator WaitForItemIcons() => Wait(() => ItemIcons.Ready, 10, "item icons");

    protected IEnumerator MockSnapshot() => Ask(MockSnap, "snapshot");

    /// <summary>Sends a command that the server answers with its state, and waits for the whole answer.</summary>
    protected static IEnumerator Ask(ServerSnapshot snapshot, string command)
    {
        if (Flow.Net?.Game is { } game) snapshot.ListenForNext(game);
        Mock(command);
        yield return Wait(() => snapshot.Text != null, 5, $"the mock's state (.mock {command})");
    }

    /// <summary>Whether the chat's log contains this line in this class.</summary>
    protected static bool Logged(int cls, string text) => Sys.Lines.ChatLog.Contains(new LogEntry(cls, text));

    /// <summary>Waits until a numbered message appears as a system line.</summary>
    protected static IEnumerator WaitForMessage(int msg, params object[] args)
    {
        var line = GameText.Format(msg, args);
        return Wait(() => Logged(ChatClass.SysMsg, line), 5, $"the line \"{line}\"");
    }

    protected static bool LoggedStart(int cls, string start) =>
        Sys.Lines.ChatLog.Any(entry => entry.Class == cls && entry.Text.StartsWith(start, StringComparison.Ordinal));

    protected void WorldMetrics()
    {
        PlayMetrics.Write(Record, Frames);
        Frames.SkipFrame();
    }

    protected void ResourceCounts(string prefix)
    {
        ResourceMetrics.Write(Record, prefix);
        Frames.SkipFrame();
    }

    protected void SceneCounts(string key) => SceneMetrics.Write(Record, key);

    protected IEnumerator FrameMs(string key, float seconds) => FrameWatch.Sample(Record, key, seconds);
}
