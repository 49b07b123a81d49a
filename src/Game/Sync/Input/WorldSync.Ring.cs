/*
 * Keeps a coloured ring on the ground under the selected actor, and hides it when there is no
 * selection or its body is not alive. The ring is made at first need and reused until DestroyRing.
 */
using VQ.Net;

namespace VQ.Game.Sync;

public sealed partial class WorldSync
{
    private const float LeastRing = 0.45f, RingMargin = 0.15f;     // metres
    private const string Pelvis = "Bip01 Pelvis";
    private static readonly Color monsterRing = new(1, 0.25f, 0.2f), npcRing = new(0.3f, 1, 0.4f), otherRing = new(0.35f, 0.65f, 1);

    private TargetRing? ring;

    private void UpdateRing()
    {
        if (selected?.Actor is not { Alive: true } actor)
        {
            ring?.Hide();
            return;
        }
        ring ??= TargetRing.Create(scene!.Node);
        if (ring == null) return;
        var feet = actor.Root.WorldPosition;
        // A body may lean far out of its own place.
        if (actor.Model?.FindNode(Pelvis) is { } pelvis) feet = pelvis.WorldPosition with { Y = feet.Y };
        var color = selected.IsMonster ? monsterRing : selected.Kind == WorldObjectKind.Npc ? npcRing : otherRing;
        // Centimetres become metres: a radius of 50 gives 0.65, while 20 gives 0.35 and is raised
        // to 0.45.
        ring.Show(feet, MathF.Max(LeastRing, selected.RadiusCm * 0.01f + RingMargin), color);
    }

    private void DestroyRing()
    {
        ring?.Dispose();
        ring = null;
    }
}
