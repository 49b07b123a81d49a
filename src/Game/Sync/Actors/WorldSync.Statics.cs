using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

// The map's own people. Whom the server shows as well is shown once.
public sealed partial class WorldSync
{
    private const float TwinDistance = 150;     // cm: two of one kind so near to each other are the same

    private readonly HashSet<NpcActor> appeared = [];
    private int staticCount = -1;

    public int StaticNpcReplaced { get; private set; }

    /// <summary>The map's people have changed otherwise than by number.</summary>
    public void StaticsChanged() => staticCount = -1;

    private void RefreshStatics()
    {
        if (WorldActors.I?.Npcs is not { } npcs || npcs.Count == staticCount) return;
        foreach (var a in list)
            if (a.Npc != null) RemoveStaticTwin(a);
        staticCount = npcs.Count;
        statics.Clear();
        for (var i = 0; i < npcs.Count; i++)
            if (npcs[i].Alive) statics.Add(RecordOf(npcs[i], i));
        if (selected is { Static: true } && !statics.Contains(selected)) Select(null);
    }

    private NetActor RecordOf(NpcActor npc, int index)
    {
        var a = selected is { Static: true } && selected.Npc == npc ? selected : new NetActor
        {
            Static = true,
            Kind = WorldObjectKind.Npc,
            Npc = npc,
            Actor = npc,
            Id = npc.ObjectId != 0 ? npc.ObjectId : StaticNpcIdStart + (uint)index,
        };
        (a.NpcKind, a.UniqueIdx, a.Pos, a.Angle) = (npc.Kind, npc.UniqueIdx, npc.PositionCm, npc.AngleDeg);
        if (appeared.Add(npc)) PlayEffectNumAt(npc, AppearEffect, woman: false);
        return a;
    }

    /// <summary>Takes away those whom somebody from the server replaces. He inherits their name.</summary>
    private void RemoveStaticTwin(NetActor own)
    {
        if (WorldActors.I?.Npcs is not { } npcs) return;
        for (var i = npcs.Count - 1; i >= 0; i--)
        {
            var npc = npcs[i];
            if (npc.Alive && !IsTwin(npc, own)) continue;
            npcs.RemoveAt(i);
            staticCount = -1;
            if (!npc.Alive) continue;
            if (npc.DisplayName != "")
            {
                own.Name = own.Npc!.DisplayName = npc.DisplayName;
                own.Npc.ShowLabel = true;
            }
            npc.Node.Destroy();
            StaticNpcReplaced++;
        }
    }

    private static bool IsTwin(NpcActor npc, NetActor own) => own.UniqueIdx != 0 && npc.UniqueIdx == own.UniqueIdx
        || npc.Kind == own.NpcKind && Vector3.DistanceSquared(npc.PositionCm, own.Pos) < TwinDistance * TwinDistance;
}
