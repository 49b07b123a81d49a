using VQ.Net;

namespace VQ.Game.Sync;

// What happens in every frame, and in which order.
public sealed partial class WorldSync
{
    private const double StaticsInterval = 0.5;
    private const float LongestStep = 5;        // seconds: after a long halt nobody may cross half the map

    private const double DeathDelay = 0.2, LongestDeathDelay = 1.5, RemoveFadeStart = 2.5;      // seconds

    private double staticCheck;

    public bool ShowFps { get; set; }

    internal void Step()
    {
        UpdateWarBoundary();
        if (!Ready || scene == null || session == null) return;

        // What the hero waits for, and what stops him
        CountBossSeconds();
        if (HeroMoving && HeroEngraving) HaltHero();
        if (!HeroMoving && session.Hero?.SendMoveInfo.KyungGongIdx > 0) SendLightfoot(0);
        scene.SetHeroSpeed(HeroSpeed());
        DrawTouchSkillArea();

        // Everybody else
        StepActors(MathF.Min(Clock.UnscaledDelta, LongestStep), Clock.Time);
        if (Clock.Unscaled - staticCheck > StaticsInterval)
        {
            staticCheck = Clock.Unscaled;
            RefreshStatics();
        }
        ApplyDueHits(Clock.Time);

        // What is seen around them
        DrainFxQueue();
        UpdateHeroMoveFx();
        UpdateStallPoses();
        ExpireObjectFx();
        UpdateWeather();
        ApplyOptionHiding();

        // What the player does, and what follows from it
        ReadInput();
        UpdateHover(Modal);
        if (mobileMoving && !mobileHeld) MobileMoveStep();
        SkillProcess();
        AttackProcess(Clock.Time);
        TalkProcess();
        FollowProcess();
        UpdateRing();
        hud?.SetFps(ShowFps, ShowFps ? scene.OverlayText() : "");
    }

    private void StepActors(float dt, double now)
    {
        // The list may grow meanwhile.
        for (var i = 0; i < list.Count; i++)
        {
            var a = list[i];
            if (a.Kind == WorldObjectKind.Pet) FollowHero(a);
            StepActor(a, dt);
            if (a.Actor != null && a.Obj?.Pet is { HorseMounted: false }) Place(a);
            StepDeath(a, now);
        }
    }

    /// <summary>The dying fall when their last hits have landed, and lose their names some time later.</summary>
    private void StepDeath(NetActor a, double now)
    {
        if (a is { DieFlag: true, Dead: false })
        {
            var since = now - a.DieFlagTime;
            if (since > DeathDelay && a.PendingHits < 1 || since > LongestDeathDelay) DoDie(a);
        }
        if (a is { Dead: true, Actor: { ShowLabel: true } corpse } && now - a.DiedTime > RemoveFadeStart) corpse.ShowLabel = false;
    }
}
