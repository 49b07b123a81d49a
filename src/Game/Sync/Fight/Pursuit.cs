using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>The hero walks up to somebody whom he can't reach yet, for a blow or for a skill.</summary>
internal sealed class Pursuit(Visit visit)
{
    /// <summary>How far inside his reach he stops, in cm.</summary>
    public const float Margin = 50;

    private const double Interval = 1, RetryPause = 0.25;                       // seconds
    private const float Least = 30, RefusedReach = 60, LongestPenalty = 200;    // cm
    private const float ArmsLength = Least + Margin;    // from a body; whatever stops him farther off than the least reaches that far

    private float stopAt;           // cm
    private double next, tried;     // game time

    /// <summary>How much shorter every reach is taken to be, in cm: the server found the last one too long.</summary>
    private float penalty;

    public bool Running { get; private set; }

    /// <summary>What he will use on whom; null when he only means to strike.</summary>
    public SkillWish? Wish { get; private set; }

    public bool ForSkill => Running && Wish != null;

    /// <summary>Nothing to do yet: he is walking, or has just been told to.</summary>
    public bool OnTheWay =>
        Clock.Time < next && (visit.Scene.Mover is { IsMoving: true } or { IsSearching: true } || Clock.Time - tried <= RetryPause);

    public bool Reaches(NetActor target, float reach) =>
        FlatDistance(visit.Hero.PositionCm, target.Pos) - target.RadiusCm <= MathF.Max(0, reach - penalty);

    /// <summary>Near enough; he doesn't walk into a large body.</summary>
    public bool Arrived(NetActor target)
    {
        var away = FlatDistance(visit.Hero.PositionCm, target.Pos);
        return away <= stopAt || stopAt > Least && away - target.RadiusCm <= ArmsLength;
    }

    public void Begin(NetActor target, int range, SkillInfo? skill = null)
    {
        visit.Following.Stop();
        visit.Talk.Stop();
        if (!Running) visit.Walk.ForgetWay();
        Running = true;
        Wish = skill == null ? null : new(skill, target);
        stopAt = MathF.Max(Least, range - Margin - penalty);
        Retry();
        visit.Scene.RequestMoveTo(target.Pos);
    }

    public void Retry()
    {
        tried = Clock.Time;
        next = tried + Interval;
    }

    public void Halt()
    {
        Running = false;
        Wish = null;
    }

    public void ShortenReach() => penalty = MathF.Min(LongestPenalty, penalty + RefusedReach);

    public void TrustReach() => penalty = 0;
}
