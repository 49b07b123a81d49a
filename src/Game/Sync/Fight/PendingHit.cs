using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>A share of a blow that is still to land.</summary>
/// <param name="Time">In game time.</param>
/// <param name="Attacker">0 when unknown.</param>
/// <param name="Damage">To the life.</param>
/// <param name="First">The first share of its blow, which also carries the blow's other effects.</param>
/// <param name="Counted">The server has reported the hero's life since, which includes this hit: it is only shown.</param>
internal readonly record struct PendingHit(
    double Time, uint Target, uint Attacker, TargetEntry Entry, long Damage, bool First, bool Counted = false);
