/*
 * Shows heroes and other players sitting down or getting up, by playing state motions and adding
 * or removing a lasting effect under one shared key.
 */
using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

// Sitting down to breathe: a motion, and a glow as long as it lasts.
public sealed partial class WorldSync
{
    private const int RestBegins = 36, RestEnds = 38, RestEffect = 18;

    /// <summary>
    /// Needs a session. For the hero, getting up also ends the manual rest.
    /// </summary>
    private void ShowRest(uint id, bool sits)
    {
        if (id == session!.HeroId)
        {
            if (!sits) ManualRest = false;
            RestPose(sits);
        }
        else if (Find(id)?.Player is { } player) ShowRest(id, player, sits);
    }

    private void RestPose(bool sits)
    {
        // A dead hero keeps his pose and effect as they are.
        if (session != null && HeroAvatar is { } hero && !HeroDead) ShowRest(session.HeroId, hero, sits);
    }

    private void ShowRest(uint id, PlayerAvatar player, bool sits)
    {
        player.PlayStateMotion(RestBegins, RestingMotion, RestEnds, sits);
        if (sits) AddObjectFx(id, FxQueue.KeyState, RestEffect, 0);
        else RemoveObjectFx(id, FxQueue.KeyState);
    }
}
