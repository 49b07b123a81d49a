using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

// The way out of a map: nothing of it stays.
public sealed partial class WorldSync
{
    /// <summary>Out of the world. The next entry may come with another connection.</summary>
    public void Leave() => Unload(final: true);

    /// <param name="final">Out of the world, not only to another map.</param>
    private void Unload(bool final)
    {
        (ManualRest, reviveReady, bossSeconds) = (false, false, 0);
        ClearObjectFx();
        heroMoveFx = 0;
        FxQueue.Clear();
        entering?.Stop();
        (entering, Ready, Loading) = (null, false, false);
        if (final) Unsubscribe();

        Select(null);
        DropAttackTarget();
        (talkTarget, talkWalking, speechTarget, pendingMove, FollowPlayer) = (null, false, null, null, 0);
        ResetSkillState();
        RemoveActors();
        RemoveHero();
        DestroyRing();
        DropPreview();
        LeaveScene(final);
        (HeroDead, SelectedLightfoot) = (false, 0);

        hud?.SetTarget(null);
        hud?.SetRevive(0);
        hud?.SetBanner(null);
        if (!final) return;
        hud?.Show(false);
        (game, session, Error, Progress, ProgressText) = (null, null, null, 0, "");
    }

    private void RemoveActors()
    {
        foreach (var a in list) a.Actor?.ShowLabel = false;
        actors.Clear();
        list.Clear();
        statics.Clear();
        appeared.Clear();
        staticCount = -1;
        WorldActors.I?.Node.Destroy();
        waiting.Clear();
        pool.Clear();
        pooled = 0;
        actorRoot?.Destroy();       // with everybody under it, also those in the pool
        actorRoot = null;
    }

    private void RemoveHero()
    {
        if (HeroAvatar == null) return;
        HeroAvatar.ShowLabel = false;
        HeroAvatar.Node.Destroy();
        HeroAvatar = null;
    }

    private void LeaveScene(bool final)
    {
        if (scene == null) return;
        scene.OnMoveRequested -= HandleMoveRequested;
        scene.OnMoveRejected -= HandleMoveRejected;
        if (scene.Mover != null) scene.Mover.LegStarted -= HandleLegStarted;
        if (scene.Cam != null) scene.Cam.Enabled = !final;
        scene.Leave();
        scene = null;
    }
}
