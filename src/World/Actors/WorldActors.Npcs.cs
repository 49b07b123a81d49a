/*
 * Creates the current map's NPCs from a table, a few in each frame, and lets other code add or
 * remove extra ones by object id. Both kinds go through Spawn, which hangs them under one shared
 * root and lists them; names and counts follow when Ready fires. OnFrame calls ClearNpcs before it
 * starts SpawnNpcs for another map, so that lists, counts and root begin afresh.
 */
using System.Collections;
using VQ.World;

namespace VQ.Actors;

public sealed partial class WorldActors
{
    private const int NpcsAFrame = 6;
    private const string StaticNpcs = "StaticNpc";

    private Node? npcRoot;
    private Routine? spawning;

    public bool SpawnStaticNpcs { get; set; } = true;

    /// <summary>Shows the people's names.</summary>
    public bool ShowNames { get; set; } = true;

    /// <summary>The NPCs of the map, in the order in which they were created. Other code may remove some.</summary>
    public List<NpcActor> Npcs { get; } = [];

    public int NpcsLoaded { get; private set; }

    public int NpcsFailed { get; private set; }

    /// <summary>Puts someone on the map whom the server doesn't know.</summary>
    /// <param name="x">Position on the map in cm, like z.</param>
    /// <returns>The one who has that object id already, if there is one; null while the map isn't there.</returns>
    public NpcActor? AddExtraNpc(int kind, int unique, uint objectId, string? name, float x, float z)
    {
        // Until OnFrame has noticed a new map, the field still holds the old one, and an NPC added
        // now would be swept away by the ClearNpcs that follows.
        if (WorldScene.I is not { Loaded: true } scene || scene.Map == null || scene.Map != map) return null;
        if (Npcs.Find(known => known.ObjectId == objectId) is { } there) return there;
        return Spawn(scene, kind, $"Npc {kind} #{unique} ({objectId})", x, z, 0, npc =>
        {
            npc.UniqueIdx = unique;
            npc.ObjectId = objectId;
            npc.Ready += _ => ShowName(npc, name ?? "");
        });
    }

    public void RemoveExtraNpc(uint objectId)
    {
        // Runs backwards because RemoveAt moves the later entries down by one; going forwards
        // would skip the entry after each removed one.
        for (var i = Npcs.Count - 1; i >= 0; i--)
        {
            if (Npcs[i].ObjectId != objectId) continue;
            Npcs[i].Node.Destroy();
            Npcs.RemoveAt(i);
        }
    }

    private void ClearNpcs()
    {
        spawning?.Stop();
        npcRoot?.Destroy();
        spawning = null;
        npcRoot = null;
        Npcs.Clear();
        NpcsLoaded = 0;
        NpcsFailed = 0;
    }

    private IEnumerator SpawnNpcs(WorldScene scene, LoadedMap forMap)
    {
        yield return Db.Load(StaticNpcs);
        yield return Db.Load("npclist");
        if (Db.Get(StaticNpcs) is not { } table)
        {
            Log.Warn("[VQ] WorldActors: StaticNpc table missing, no NPCs spawned");
            yield break;
        }
        var made = 0;
        foreach (var row in table.Rows)
        {
            // The map can change during a pause, and the old map's remaining rows must not be
            // spawned then.
            if (map != forMap) yield break;
            if (row.Int(0) != scene.MapNum) continue;
            SpawnStatic(scene, row);
            // Only rows of this map count: with 6 a frame, the pauses come after the 6th, 12th and
            // 18th NPC.
            if (++made % NpcsAFrame == 0) yield return null;
        }
        Log.Info($"[VQ] WorldActors: {made} static NPCs requested for map {scene.MapNum}");
    }

    private void SpawnStatic(WorldScene scene, TableRow row)
    {
        int kind = row.Int(1), unique = row.Int(3);
        var label = GameTables.StaticNpcName(scene.MapNum, unique) is { Length: > 0 } known ? known : row[2];
        Spawn(scene, kind, $"Npc {kind} #{unique}", row.Float(4), row.Float(5), row.Float(6), npc =>
        {
            npc.UniqueIdx = unique;
            npc.Ready += _ =>
            {
                if (npc.Failed) NpcsFailed++;
                else NpcsLoaded++;
                // A label of "0" counts as no name, and an NPC whose JobKind is 0 gets none
                // either.
                if (!npc.Failed) ShowName(npc, npc.JobKind != 0 && label != "0" ? label.DecodeSpaces() : "");
            };
        });
    }

    private NpcActor Spawn(WorldScene scene, int kind, string name, float x, float z, float angleDeg, Action<NpcActor> set)
    {
        npcRoot ??= new Node("Static NPCs", scene.Node);
        NpcActor made = null!;
        // The callback has to run before Run returns, or the result would be null. It calls set
        // before listing the NPC, so the ids and the Ready handler are in place by then.
        ActorSystem.Run(ActorFactory.CreateNpc(kind, npc =>
        {
            made = npc;
            npc.Node.Name = name;
            npc.PositionCm = new Vector3(x, scene.Grid?.HeightAt(x, z) ?? 0, z);
            npc.AngleDeg = angleDeg;
            set(npc);
            Npcs.Add(npc);
        }, npcRoot));
        return made;
    }

    private void ShowName(NpcActor npc, string name)
    {
        npc.DisplayName = name;
        // ShowNames is read at this moment; changing it later doesn't by itself alter labels that
        // are already set.
        npc.ShowLabel = ShowNames && name != "";
    }
}
