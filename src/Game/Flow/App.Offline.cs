using System.Collections;
using VQ.Actors;
using VQ.World;

namespace VQ.Game.Flow;

// The offline viewer: a map to walk on, without any server.
public sealed partial class App
{
    private const int StartMap = 17;
    private static readonly string[] tables = ["itemlist", "monsterlist", "npclist", "mapchange", "StaticNpc"];

    /// <summary>What the status line says about the application itself.</summary>
    public string Status { get; private set; } = "boot";

    private IEnumerator ShowOffline()
    {
        Offline = true;
        Status = "loading data";
        new Node("Offline status", Node).Add<OfflineStatus>();
        yield return Db.Preload(tables);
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
