using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>Walks the hero up to a target that is out of reach, for a blow or for a skill.</summary>
internal sealed class TargetApproach(Visit visit)
{
    /// <summary>How far inside the reach the hero stops, in cm.</summary>
    public const float Margin = 50;

    private const double Interval = 1, RetryPause = 0.25;                       // seconds
    private const float Least = 30, RefusedReach = 60, LongestPenalty = 200;    // cm
    // At this distance from the edge of a body the hero has arrived; shorter than every reach, if stopAt is above Least.
    private const float ArmsLength = Least + Margin;

    private float stopAt;           // cm
    private double next, tried;     // game time

    /// <summary>Subtracted from every reach, in cm, after the server has refused a target as out of range.</summary>
    private float penalty;

    public bool Running { get; private set; }

    /// <summary>The skill to use on arrival; null for a plain blow.</summary>
    public IntendedSkill? Intended { get; private set; }

    public bool ForSkill => Running && Intended != null;

    /// <summary>Nothing to do yet: the hero is walking, or has just been ordered to.</summary>
    public bool OnTheWay =>
        Clock.Time < next && (visit.Scene.Mover is { IsMoving: true } or { IsSearching: true } || Clock.Time - tried <= RetryPause);

    public bool Reaches(NetActor target, float reach) =>
        FlatDistance(visit.Hero.PositionCm, target.Pos) - target.RadiusCm <= MathF.Max(0, reach - penalty);

    /// <summary>Whether the hero is near enough. A large body counts from its edge, because the hero can't walk into it.</summary>
    public bool Arrived(NetActor target)
    {
        var away = FlatDistance(visit.Hero.PositionCm, target.Pos);
        return away <= stopAt || stopAt > Least && away - target.RadiusCm <= ArmsLength;
    }

    public void Begin(NetActor target, int range, SkillInfo? skill = null)
    {
        visit.Following.Stop();
        visit.Talk.Stop();
        if (!Running) visit.Walk.CancelPath();
        Running = true;
        Intended = skill == null ? null : new(skill, target);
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
        Intended = null;
    }

    public void ShortenReach() => penalty = MathF.Min(LongestPenalty, penalty + RefusedReach);

    public void ResetReachPenalty() => penalty = 0;
}
