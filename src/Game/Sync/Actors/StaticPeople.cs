using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>The map's own NPCs. One that the server shows as well is shown only once.</summary>
internal sealed class StaticPeople(Visit visit)
{
    private const float TwinDistance = 150;     // cm: two of one kind so near to each other are the same

    private readonly List<NetActor> own = [];
    private readonly HashSet<NpcActor> appeared = [];
    private int staticCount = -1;

    public List<NetActor> All => own;

    /// <summary>Makes the next refresh read the map's NPCs again, even if their number is the same.</summary>
    public void StaticsChanged() => staticCount = -1;

    public void Refresh()
    {
        if (WorldActors.I?.Npcs is not { } npcs || npcs.Count == staticCount) return;
        foreach (var a in visit.Actors.All)
            if (a.Npc != null) RemoveTwin(a);
        staticCount = npcs.Count;
        own.Clear();
        appeared.RemoveWhere(static npc => !npc.Alive);
        for (var i = 0; i < npcs.Count; i++)
            if (npcs[i].Alive) own.Add(RecordOf(npcs[i], i));
        if (visit.Selection.Selected is { Static: true } && !own.Contains(visit.Selection.Selected)) visit.Selection.Select(null);
    }

    private NetActor RecordOf(NpcActor npc, int index)
    {
        var a = visit.Selection.Selected is { Static: true } chosen && chosen.Npc == npc ? chosen : new NetActor
        {
            Static = true,
            Kind = WorldObjectKind.Npc,
            Npc = npc,
            Actor = npc,
            Id = npc.ObjectId != 0 ? npc.ObjectId : WorldSync.StaticNpcIdStart + (uint)index,
        };
        a.NpcKind = npc.Kind;
        a.UniqueIdx = npc.UniqueIdx;
        a.Pos = npc.PositionCm;
        a.Angle = npc.AngleDeg;
        if (appeared.Add(npc)) visit.Effects.PlayAt(npc, ScriptEffects.AppearEffect, woman: false);
        return a;
    }

    /// <summary>Removes the map's own NPCs that an NPC from the server replaces. It takes over their name.</summary>
    public void RemoveTwin(NetActor shown)
    {
        if (WorldActors.I?.Npcs is not { } npcs) return;
        for (var i = npcs.Count - 1; i >= 0; i--)
        {
            var npc = npcs[i];
            if (npc.Alive && !IsTwin(npc, shown)) continue;
            npcs.RemoveAt(i);
            staticCount = -1;
            if (!npc.Alive) continue;
            if (npc.DisplayName != "")
            {
                shown.Name = shown.Npc!.DisplayName = npc.DisplayName;
                shown.Npc.ShowLabel = true;
            }
            npc.Node.Destroy();
            visit.Sync.StaticNpcReplaced++;
        }
    }

    private static bool IsTwin(NpcActor npc, NetActor shown) => shown.UniqueIdx != 0 && npc.UniqueIdx == shown.UniqueIdx
        || npc.Kind == shown.NpcKind && Vector3.DistanceSquared(npc.PositionCm, shown.Pos) < TwinDistance * TwinDistance;
}
