using VQ.Net;
using VQ.World;

namespace VQ.Game;

/// <summary>
/// Shows the world as the server tells it, and hears the HUD. So far that is the map with the hero where he arrived; the
/// others, and whatever anyone does, are still to come.
/// </summary>
public sealed class WorldSync : Component, IHudEvents
{
    private IHud hud = null!;
    private WorldSession? session;
    private string mapName = "";

    public Action? BackToSelectRequested { get; set; }

    public Action? LogoutRequested { get; set; }

    /// <summary>The world stands, and the player can act in it.</summary>
    public bool Ready { get; private set; }

    /// <summary>Why it couldn't be loaded.</summary>
    public string? Error { get; private set; }

    /// <summary>Of the load, from 0 to 1.</summary>
    public float Progress { get; private set; }

    public string ProgressText { get; private set; } = "";

    public PlayerAvatar? hero { get; private set; }

    public static WorldSync Create(IHud hud, IFrontUi front)
    {
        var sync = new Node("World Sync", Boot.Root).Add<WorldSync>();
        sync.hud = hud;
        hud.SetEvents(sync);
        return sync;
    }

    public void Enter(GameClient game, WorldSession session)
    {
        Leave();
        this.session = session;
        mapName = GameTables.MapName(session.MapNum);
        ProgressText = string.Format(Txt.LoadingMap, mapName);
        var scene = WorldScene.Enter(session.MapNum, new Vector3(session.Position.wx, 0, session.Position.wz));
        scene.InputEnabled = false; // where the hero goes is the server's to say
    }

    /// <summary>Nothing of the world stays, nor of its errors.</summary>
    public void Leave()
    {
        session = null;
        WorldScene.I?.Leave();
        (Ready, Error, Progress, ProgressText) = (false, null, 0, "");
    }

    protected override void OnFrame()
    {
        if (session == null || Ready || WorldScene.I is not { } scene) return;
        Progress = scene.Progress;
        if (scene.Error != null) Error = string.Format(Txt.MapFailed, mapName, scene.Error);
        if (!scene.Loaded) return;
        hud.SetHero(session.HeroName, session.Level);
        hud.SetMapName(mapName);
        hud.SetVitals(session.Life, session.MaxLife, session.Mana, session.MaxMana, session.Exp, session.MaxExp);
        (Ready, Progress) = (true, 1);
    }

    public void OnMenuBackToSelect() => BackToSelectRequested?.Invoke();

    public void OnMenuLogout() => LogoutRequested?.Invoke();

    public void OnToggleFps() { }

    public void OnAttackPressed() { }

    public void OnTalkPressed() { }

    public void OnClearTarget() { }

    public void OnRevive(int where) { }
}
