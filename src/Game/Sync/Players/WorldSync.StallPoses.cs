/*
 * Every quarter second, tells StallPose for the hero and each loaded player whether to sit: they
 * must be alive and listed among the nearby stalls, and players other than the hero must also
 * stand still.
 */
namespace VQ.Game.Sync;

// Whoever keeps a stall sits behind it.
public sealed partial class WorldSync
{
    private const double StallInterval = 0.25;

    private double nextStallPose;

    private void UpdateStallPoses()
    {
        if (Clock.Unscaled < nextStallPose) return;
        nextStallPose = Clock.Unscaled + StallInterval;
        var stalls = game!.Stall.Nearby;
        if (HeroAvatar is { Loaded: true } hero) StallPose(session!.HeroId, hero, !HeroDead && stalls.ContainsKey(session.HeroId));
        foreach (var a in list)
            if (a.Player is { Loaded: true } player) StallPose(a.Id, player, a is { Dead: false, Moving: false } && stalls.ContainsKey(a.Id));
    }
}
