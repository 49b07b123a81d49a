/*
 * Four times a second, Step compares who keeps a nearby stall with who already sits, and StallPose
 * plays the start or end motion only on a change. Avatars still loading are skipped and caught up
 * on a later step.
 */
using VQ.Actors;

namespace VQ.Game.Sync;

/// <summary>Lets players who keep a stall sit behind it.</summary>
internal sealed class StallPoses(Visit visit)
{
    private const double StallInterval = 0.25;

    private readonly HashSet<uint> stallSitting = [];
    private double nextStallPose;

    /// <summary>Starts or ends the sitting motion of a player who keeps a stall.</summary>
    private void StallPose(uint id, PlayerAvatar avatar, bool on)
    {
        // Add and Remove return false when nothing changes, which keeps the motion from restarting
        // at every step.
        if (on ? !stallSitting.Add(id) : !stallSitting.Remove(id)) return;
        avatar.PlayStateMotion(PlayerMotions.StreetStallStart, PlayerMotions.StreetStallIng, PlayerMotions.StreetStallEnd, on);
    }

    /// <summary>
    /// Plays no end motion. If the id turns up again at a stall, sitting starts afresh.
    /// </summary>
    public void Forget(uint id) => stallSitting.Remove(id);

    public void Step()
    {
        if (Clock.Unscaled < nextStallPose) return;
        nextStallPose = Clock.Unscaled + StallInterval;
        var stalls = visit.Game.Stall.Nearby;
        if (visit.Hero.Avatar is { Loaded: true } hero)
            StallPose(visit.Session.HeroId, hero, !visit.Life.Dead && stalls.ContainsKey(visit.Session.HeroId));
        foreach (var a in visit.Actors.All)
            if (a.Player is { Loaded: true } player)
                StallPose(a.Id, player, a is { Dead: false, Moving: false } && stalls.ContainsKey(a.Id));
    }
}
