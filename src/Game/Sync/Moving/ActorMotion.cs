/*
 * Moves the shown actors between the server's messages. OnMoved turns a message into StartPath or
 * StopActor, and Step then walks, turns and slides each actor a little every frame. Pos is where
 * an actor is taken to be, and Slide is the offset from there to where it is drawn: a correction
 * changes Pos at once, while Slide shrinks to zero and hides the jump. Ridden actors keep their
 * state here, but their models are not placed or turned.
 */
using VQ.Actors;
using VQ.Net;
using VQ.World;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>Moves, turns and stops all actors except the hero.</summary>
internal sealed class ActorMotion(Visit visit)
{
    private const float JumpDistance = 2000;    // cm: an actor farther from the server's position is moved there at once
    private const float SlideDistance = 150;    // cm: smaller corrections are slides: with uneven latency a stop comes early or late
    private const float SlideSpeed = 200;
    private const double NextLegDelay = 0.1;    // seconds that the next part of a player's way may be late

    /// <summary>
    /// Only a path makes an actor walk; every other kind stops it at the server's position. Unknown
    /// actors are ignored.
    /// </summary>
    public void OnMoved(uint id, MoveKind kind)
    {
        if (id == visit.Session.HeroId) visit.Walk.OnMoved(kind);
        else if (visit.Actors.Find(id) is { Obj: { } o } a)
        {
            if (kind == MoveKind.Path) StartPath(a, o.Path);
            else StopActor(a, OnMap(o.Position));
        }
    }

    /// <summary>Puts a place on the ground.</summary>
    public Vector3 Ground(Vector3 cm) => visit.Scene.Grid is { } grid ? cm with { Y = grid.HeightAt(cm.X, cm.Z) } : cm;

    /// <summary>
    /// An empty path leaves the actor not moving and its motion unchanged.
    /// </summary>
    public void StartPath(NetActor a, COMPRESSEDPOS[] path)
    {
        if (!a.Living) return;
        var server = OnMap(a.Obj!.Position);
        if (FlatDistanceSquared(a.Pos, server) > JumpDistance * JumpDistance)
        {
            a.Pos = Ground(server);
            a.Slide = default;
            Place(a);
        }
        // Takes the rest of the slide into Pos, so that the walk begins where the actor is seen.
        a.Pos = Ground(a.Pos + a.Slide);
        a.Slide = default;
        a.Path.Clear();
        foreach (var point in path) a.Path.Add(OnMap(point));
        a.Moving = path.Length > 0;
        if (!a.Moving) return;
        TurnTo(a, a.Path[0]);
        SetMotion(a, MoveMotion(a));
    }

    private void StepActor(NetActor a, float dt)
    {
        if (a.Moving) Walk(a, visit.Speeds.Of(a) * dt);
        if (a.Rotating) Turn(a, dt);
        if (a.Slide != default) SlideIn(a, SlideSpeed * dt);
        if (a.StandsAt > 0 && Clock.Time >= a.StandsAt) PlayStanding(a);
    }

    /// <summary>Moves the shown position a little nearer to the real one.</summary>
    private static void SlideIn(NetActor a, float way)
    {
        // A slide of 120 cm at 200 cm/s loses 20 cm in a frame of 0.1 s and is gone after 0.6 s.
        var left = a.Slide.Length() - way;
        a.Slide = left > 0 ? Vector3.Normalize(a.Slide) * left : default;
        Place(a);
    }

    /// <summary>
    /// Ends the wait that Walk began. If the next path has come meanwhile, the actor is moving
    /// again and the running motion goes on without a break.
    /// </summary>
    private void PlayStanding(NetActor a)
    {
        a.StandsAt = 0;
        if (a is not { Moving: false, Dead: false }) return;
        a.Motion = "stand";
        if (a.Actor is PlayerAvatar avatar) avatar.StopMoving();
        else a.Actor?.PlayMotion("stand");
    }

    /// <summary>
    /// One frame may pass several points: what is left of the way after a point is used toward the
    /// next one, so corners cost no distance. Passed points are removed together after the loop,
    /// since it counts by index.
    /// </summary>
    private void Walk(NetActor a, float way)
    {
        var reached = 0;
        while (way > 0 && reached < a.Path.Count && Walking.Toward(ref a.Pos, a.Path[reached], ref way))
            if (++reached < a.Path.Count) TurnTo(a, a.Path[reached]);
        a.Path.RemoveRange(0, reached);
        a.Pos = Ground(a.Pos);
        if (a is { IsRidden: false, Actor: { } actor }) actor.PositionCm = a.Pos;
        a.Moving = a.Path.Count > 0;
        // A player at the end of the path keeps the moving motion for NextLegDelay, as the next
        // part may be on its way; others stand at once.
        if (a.Moving) SetMotion(a, MoveMotion(a));
        else if (a.Kind == WorldObjectKind.Player) a.StandsAt = Clock.Time + NextLegDelay;
        else SetMotion(a, "stand");
    }

    private static void Turn(NetActor a, float dt)
    {
        a.RotTime += dt;
        // A turn of 90 degrees in 0.3 s has done a third, 30 degrees, after 0.1 s. A duration of 0
        // ends at once and avoids the division.
        var share = a.RotDuration > 0 ? MathF.Min(1, a.RotTime / a.RotDuration) : 1;
        a.Rotating = share < 1;
        SetAngle(a, GameAngle.Wrap(a.RotStart + share * a.RotDelta));
    }

    /// <summary>Begins to turn toward a place: the farther round, the longer it takes.</summary>
    public static void TurnTo(NetActor a, Vector3 to)
    {
        if (!DirectionTo(a, to, out var angle)) return;
        a.RotStart = a.Angle;
        a.RotDelta = GameAngle.Turn(a.Angle, angle);
        a.RotTime = 0;
        a.Rotating = true;
        a.RotDuration = Walking.TurnSeconds(a.RotDelta);
    }

    /// <summary>Turns toward a place at once.</summary>
    public static void Face(NetActor a, Vector3 to)
    {
        if (!DirectionTo(a, to, out var angle)) return;
        a.Rotating = false;
        SetAngle(a, angle);
    }

    /// <summary>False when the actor is already there.</summary>
    private static bool DirectionTo(NetActor a, Vector3 to, out float angle)
    {
        // Height does not count. Nearer than 0.01 cm, 0.0001 squared, there is no useful
        // direction, and callers must not use the angle.
        var (dx, dz) = (to.X - a.Pos.X, to.Z - a.Pos.Z);
        angle = GameAngle.FromDirection(dx, dz);
        return dx * dx + dz * dz >= 0.0001f;
    }

    public static void SetAngle(NetActor a, float angle)
    {
        a.Angle = angle;
        if (a is { IsRidden: false, Actor: { } actor }) actor.AngleDeg = angle;
    }

    public static void Place(NetActor a)
    {
        if (a is not { IsRidden: false, Actor: { } actor }) return;
        actor.PositionCm = a.Pos + a.Slide;
        actor.AngleDeg = a.Angle;
    }

    /// <param name="at">Also moves the actor to this place.</param>
    public void StopActor(NetActor a, Vector3? at = null)
    {
        // A turn that has begun is not cut off: Rotating stays as it is.
        a.Moving = false;
        a.StandsAt = 0;
        a.Path.Clear();
        if (at is { } place)
        {
            var seen = a.Pos + a.Slide;
            a.Pos = Ground(place);
            // Seen 100 cm away, the actor slides in for half a second; seen 200 cm away, it jumps.
            // The difference is measured from the drawn place, so a slide still under way is not
            // lost.
            a.Slide = Vector3.DistanceSquared(seen, a.Pos) < SlideDistance * SlideDistance ? seen - a.Pos : default;
            Place(a);
        }
        if (!a.Dead) SetMotion(a, "stand");
    }

    /// <summary>
    /// Without an object the answer for anything but a monster is "run".
    /// </summary>
    public static string MoveMotion(NetActor a) => a.IsMonster
        ? a.AiState is ActorSpeeds.RunState or ActorSpeeds.FleeState ? "run" : "walk"
        : a.Obj?.WalkMode == true ? "walk" : "run";

    /// <summary>A mount moves as its rider does, and is left alone here.</summary>
    public void SetMotion(NetActor a, string motion)
    {
        if (a.Obj?.Pet is { HorseMounted: true } && a.Living) return;
        ApplyActorMotion(a, motion);
        // Fits the legs to the ground covered: at 1.5 times RunSpeed a run plays 1.5 times as
        // fast. Walk calls this every frame, so a change of speed shows while moving.
        if (a is { Moving: true, Actor: (PetActor or QilinActor) and { Animator: { } legs } })
            legs.Speed = visit.Speeds.Of(a) / (motion == "run" ? ActorSpeeds.RunSpeed : ActorSpeeds.WalkSpeed);
    }

    /// <summary>
    /// Repeated calls with the same motion do nothing, which lets callers set it every frame.
    /// Unlike SetMotion, it also reaches a mount with a rider.
    /// </summary>
    public static void ApplyActorMotion(NetActor a, string motion)
    {
        if (a.Motion == motion) return;
        a.Motion = motion;
        a.Actor?.PlayMotion(motion);
    }

    /// <summary>
    /// A pet gets its orders from FollowHero before its own step, so they take effect in the same
    /// frame.
    /// </summary>
    public void Step(float dt, double now)
    {
        // The list may grow meanwhile.
        for (var i = 0; i < visit.Actors.All.Count; i++)
        {
            var a = visit.Actors.All[i];
            if (a.Kind == WorldObjectKind.Pet) visit.Pets.FollowHero(a);
            StepActor(a, dt);
            if (a.Actor != null && a.Obj?.Pet is { HorseMounted: false })
            {
                Place(a);
                if (a is { Moving: false, Living: true }) SetMotion(a, "stand"); // a horse may still run as its rider did
            }
            visit.Deaths.StepDeath(a, now);
        }
    }

    /// <summary>
    /// The state is kept for a standing monster too, and counts when it next moves.
    /// </summary>
    public void OnMonsterMood(uint id, int state)
    {
        if (visit.Actors.Find(id) is not { } a) return;
        a.AiState = state;
        if (a.Moving) SetMotion(a, MoveMotion(a));
    }
}
