/*
 * Keeps one extra NPC on the map for each seal that the war session knows. SyncActors compares the
 * session's symbols, slot by slot, with what it has placed, and reports each change to the world.
 */
using VQ.Actors;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>Puts a fort's seals on the map for as long as the session knows them. The server shows none.</summary>
internal sealed class FortSeals
{
    private readonly (FortWarSession.Symbol Seal, NpcActor Actor)?[] shown = new (FortWarSession.Symbol, NpcActor)?[FortWarStart.Seals];

    public void SyncActors(FortWarSession war, WorldSync? world)
    {
        if (WorldActors.I is not { } people) return;
        for (var index = 0; index < shown.Length; index++)
        {
            var wanted = war.Symbols[index];
            if (shown[index] is { } old)
            {
                // A seal stays if its actor lives and the session still holds the same object; a
                // replaced object means remove and add again.
                if (old.Actor.Alive && ReferenceEquals(old.Seal, wanted)) continue;
                people.RemoveExtraNpc(old.Seal.Id);
                shown[index] = null;
                world?.StaticsChanged();
            }
            if (wanted == null) continue;
            // On failure the slot stays empty, so the next call tries again.
            if (people.AddExtraNpc(FortWarSession.SymbolKind, wanted.Unique, wanted.Id, wanted.Name, wanted.X, wanted.Z) is not { } actor)
                continue;
            shown[index] = (wanted, actor);
            world?.StaticsChanged();
        }
    }
}
