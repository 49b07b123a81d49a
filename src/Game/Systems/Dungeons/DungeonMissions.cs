/*
 * Holds the state of the current dungeon mission and derives the panel's title, goal and remaining
 * time from it. OnInsDungeonInfo sets the whole state from a server message, and must be called by
 * the owner, because Bind subscribes only to updates and results. Updates then replace the count,
 * and an accepted result moves on to the next mission or finishes the chain. Tick shows the panel
 * while the state is active and hides it otherwise.
 */
using VQ.Game.Hud;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Follows the chain of missions in an instance dungeon, and has the texts for its panel.</summary>
public sealed class DungeonMissions(GameSystems hub)
{
    private const int Done = 2698, TimeWon = 2699, NextBegins = 2700, Cleared = 2701, WayOut = 2702, NextRoom = 2703;
    private const int ProtectKind = 3, SurviveKind = 6, Protect = 2714, Survive = 2715;
    private const int GoalText = 37, DoneEffect = 88, DoneEffectOnTitan = 4088;
    private const int Closing = 0; // the mission whose text is shown after the last one

    /// <summary>
    /// A server message sets active, and Tick clears it once the session has no info. After success
    /// the panel shows the closing text instead of the current mission's.
    /// </summary>
    private bool active, success;
    private int mission; // 0 while none runs
    private uint count;
    /// <summary>
    /// Extra time as a running total: each result brings the new total, not the gain.
    /// </summary>
    private uint bonusMs;

    public int InsMissionResults { get; private set; }

    /// <summary>Grows whenever the texts may have changed.</summary>
    public int Version { get; private set; }

    public DungeonInfo? InsInfo => hub.Game?.World is { } world ? DungeonDb.Info(world.MapNum) : null;

    public DungeonMission? InsCurMission => mission != 0 && InsInfo is { } info ? DungeonDb.Mission(info.MissionGroup, mission) : null;

    public static bool InsDungeonShown => InsDungeonHud.Shown;

    public static string InterfaceText(int id) =>
        LegacyLayout.Packaged("InsFUBENInfoDlg") && LegacyLayout.Load("InsFUBENInfoDlg")!.Text(id) is { Length: > 0 } text
            ? text
            : "เป้าหมาย:";

    public int InsSecondsLeft()
    {
        if (hub.Game?.Dungeon is not { Info: { } info } session) return 0;
        // The cast to unsigned keeps the elapsed time right when the millisecond clock wraps
        // round.
        var passed = (uint)((int)NetClock.Now() - session.InfoTick);
        // Summed as long, so overdue time gives 0 instead of a huge unsigned number. With 600000
        // ms allowed, 30000 bonus and 45500 passed, 584500 ms remain, shown as 584 seconds.
        return (int)(Math.Max(0, (long)info.dwProgressTime + bonusMs - passed) / 1000);
    }

    /// <summary>
    /// A mission missing from the table shows the bare count. The survive and protect kinds show a
    /// sentence without numbers, and the rest cap the count, so 12 of 10 reads 10/10.
    /// </summary>
    public string InsCountText() => mission == 0 ? "" : InsCurMission switch
    {
        null => $"{InterfaceText(GoalText)} {count}",
        { Kind: SurviveKind } => ItemDb.Msg(Survive),
        { Kind: ProtectKind } => ItemDb.Msg(Protect),
        { Max: var max } => $"{InterfaceText(GoalText)} {Math.Min(count, max)}/{max}",
    };

    public void InsMissionText(out string title, out string description)
    {
        var shown = success && InsInfo is { } info ? DungeonDb.Mission(info.MissionGroup, Closing) : InsCurMission;
        title = shown?.Title ?? "";
        description = shown?.Desc ?? "";
    }

    public void OnInsDungeonInfo(MSG_INSDUNGEON_INFO info)
    {
        active = true;
        bonusMs = info.dwRequitalTime;
        mission = (int)info.dwCurMissionIDX;
        count = info.dwMissionCount;
        success = info.bMissionSuccess != 0;
        Version++;
    }

    public void OnInsMissionUpdate(uint progress)
    {
        // Progress is ignored while no mission runs, but Version grows all the same.
        if (mission != 0) count = progress;
        Version++;
    }

    public void OnInsMissionResult(MSG_DWORD4 result)
    {
        // The result must name this map's mission group and the current mission, so one that
        // belongs to another mission changes nothing.
        if (!active || mission == 0 || InsInfo is not { } info || result.dwData1 != info.MissionGroup || result.dwData2 != mission) return;
        InsMissionResults++;
        Version++;
        Say(Done);
        // A rise of the total from 30000 to 90000 is announced as 60 seconds won.
        if (result.dwData4 != bonusMs) hub.SystemLine(ItemDb.Msg(TimeWon, (result.dwData4 - bonusMs) / 1000));
        bonusMs = result.dwData4;
        FxQueue.Play(hub.Game!.Dungeon.HeroId, DoneEffect, DoneEffectOnTitan);

        var next = (int)result.dwData3;
        // With missions loaded, an unknown next number leaves the finished mission in place. With
        // none loaded it can't be checked and is accepted.
        if (next != 0 && DungeonDb.MissionCount > 0 && DungeonDb.Mission(info.MissionGroup, next) == null) return;
        mission = next;
        count = 0;
        if (next != 0) Say(NextBegins);
        else Finish(info);
    }

    public void TestInsDungeon(int seconds, int current, uint progress) => hub.Game?.Dungeon.TestInfo(new()
    {
        dwCurMissionIDX = (uint)current,
        dwMissionCount = progress,
        dwProgressTime = (uint)seconds * 1000,
    });

    /// <summary>
    /// Fills in the current group and mission, so the result passes the checks of
    /// OnInsMissionResult while a mission is active.
    /// </summary>
    public void TestInsDungeonResult(int next, uint requitalMs) => OnInsMissionResult(new()
    {
        dwData1 = (uint)(InsInfo?.MissionGroup ?? 0),
        dwData2 = (uint)mission,
        dwData3 = (uint)next,
        dwData4 = requitalMs,
    });

    internal void Bind(DungeonSession session)
    {
        active = false;
        session.MissionUpdated += OnInsMissionUpdate;
        session.MissionResult += OnInsMissionResult;
    }

    internal void Tick(DungeonSession session)
    {
        // This can only clear the flag; it takes a new info message to set it again.
        active &= session.Info != null;
        if (active) InsDungeonHud.Show(this);
        else InsDungeonHud.Hide();
    }

    private void Finish(DungeonInfo info)
    {
        success = true;
        // Only the final map ends the dungeon and stops the automatic hunt. Elsewhere the hero is
        // just pointed to the next room.
        if (!info.FinalMap)
        {
            Say(NextRoom);
            return;
        }
        Say(Cleared);
        Say(WayOut);
        hub.AutoHunt.StopHunt();
    }

    private void Say(int message) => hub.AddLine(ChatClass.Quest, ItemDb.Msg(message));
}
