using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>A part of a blow's damage that has not landed yet.</summary>
/// <param name="Time">When it lands, in game time.</param>
/// <param name="Attacker">0 when unknown.</param>
/// <param name="Damage">Damage to the target's life.</param>
/// <param name="First">The first share of its blow, which also carries the blow's other effects.</param>
/// <param name="Counted">Whether the life that the server has reported includes this hit already, so that it is only shown.</param>
internal readonly record struct PendingHit(
    double Time, uint Target, uint Attacker, TargetEntry Entry, long Damage, bool First, bool Counted = false);
