/*
 * Connects the dungeon session's events to two helpers, Entrance for the talk with the keeper and
 * Missions for what happens inside. Attach hands the world the function that starts the talk, and
 * Tick drives only the missions. Each info message is first announced as a system line and then
 * passed on to Missions.
 */
using VQ.Game.Hud;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Instance dungeons: the talk at the entrance, and the missions inside.</summary>
public sealed class DungeonServices(GameSystems hub) : Feature(hub)
{
    private const int MapChanges = 160;
    private const double MsPerMinute = 60_000;

    public EntranceTalk Entrance { get; } = new(hub);

    public DungeonMissions Missions { get; } = new(hub);

    public int DungeonInfoLines { get; private set; }

    protected internal override void Bind(GameClient game)
    {
        var session = game.Dungeon;
        Entrance.Bind(session);
        Missions.Bind(session);
        session.Entering += OnMove;
        session.Returning += OnMove;
        // Relies on the session having set Info before it raises the event.
        session.InfoReceived += () => OnInfo(session.Info!, game.MapNum);
    }

    protected internal override void Attach(GameClient game, WorldSync world) => world.DungeonEntranceStart = Entrance.StartEntrance;

    protected internal override void Show(bool on)
    {
        if (!on) InsDungeonHud.Hide();
    }

    protected internal override void Tick(GameClient game, WorldSync world) => Missions.Tick(game.Dungeon);

    private void OnMove(int map)
    {
        Hub.ResetNpc();
        // Line breaks become spaces and double spaces are narrowed, so the message fits a one-line
        // notice.
        Hub.Talk.Notice(GameText.Fmt(MapChanges, Txt.MapChanging).Replace('\n', ' ').Replace("  ", " "));
    }

    private void OnInfo(MSG_INSDUNGEON_INFO info, int map)
    {
        DungeonInfoLines++;
        var name = DungeonDb.Info(map)?.Name ?? GameTables.MapName(map);
        // Minutes are rounded up: 90000 ms is announced as 2.
        Hub.SystemLine(GameLanguage.Fill(Txt.DungeonInfoLine, name, Math.Ceiling(info.dwProgressTime / MsPerMinute)));
        Missions.OnInsDungeonInfo(info);
    }
}
