using System.Collections;
using VQ.Actors;
using VQ.Game.AutoTests;
using VQ.World;

namespace VQ.Game.Flow;

/// <summary>The application, as a component of the object that everything hangs under. It starts the game.</summary>
public sealed class App : Component
{
    private const int StartMap = 17;
    private static readonly string[] offlineTables = ["itemlist", "monsterlist", "npclist", "mapchange", "StaticNpc"];

    public static App? I { get; private set; }

    /// <summary>The client only shows a map; there is no game and no server.</summary>
    public static bool Offline { get; private set; }

    /// <summary>The application's part of the status line.</summary>
    public string Status { get; private set; } = "boot";

    /// <summary>Called once, after the window has been created and before the first frame.</summary>
    public static void Launch()
    {
        if (Boot.Root != null) return;
        GameOptions.ApplyFrameRate();
        GameOptions.ApplyVSync();
        GameOptions.ApplyEconomy();
        GameLoop.RunInBackground = true;
        Boot.Root = new Node("VQ");
        Boot.Root.Add<App>();
    }

    protected override void OnCreated() => I = this;

    protected override void OnStarted()
    {
        if (Boot.HasArg("-offline"))
        {
            Start(ShowOffline());
            return;
        }
        Offline = false;
        Status = "game";
        GameFlow.Begin();
        AutoTest.StartIfRequested();
    }

    protected override void OnDestroyed()
    {
        if (I == this) I = null;
    }

    /// <summary>A map to walk on, without any server.</summary>
    private IEnumerator ShowOffline()
    {
        Offline = true;
        Status = "loading data";
        new Node("Offline status", Node).Add<OfflineStatus>();
        yield return Db.Preload(offlineTables);
        Status = Db.Summary();
        Log.Info($"[VQ] data ready: {Status}");
        var map = WorldScene.MapFromArgs(StartMap);
        WorldScene.Enter(map, map == StartMap ? StartPlace() : default);
        WorldActors.Enable(heroWoman: false);
    }

    /// <summary>Where two of the start map's pictures are taken, in cm; else the map decides.</summary>
    private static Vector3 StartPlace() =>
        Boot.HasArg("-rerer-market") ? new(8000, 0, 8530) :
        Boot.HasArg("-rerer-photo") ? new(8900, 0, 7080) : default;
}
