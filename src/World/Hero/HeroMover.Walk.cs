namespace VQ.World;

public sealed partial class HeroMover
{
    private const float FastestWalk = 201;  // cm a second; above it the hero runs

    private Vector3[]? path;
    private int leg;                        // index of the waypoint that the hero walks to
    private bool turning;
    private float turnStart, turnBy;        // degrees
    private float turnTime, turnDuration;   // seconds

    /// <summary>The hero has reached the end of the path.</summary>
    public event Action? Arrived;

    /// <summary>
    /// The hero starts toward a waypoint; gives its index and position. Raised for every waypoint, also when a frame passes several.
    /// </summary>
    public event Action<int, Vector3>? LegStarted;

    public bool IsMoving { get; private set; }

    public Vector3 DestinationCm { get; private set; }

    /// <summary>Walks from the hero's position along these points; without any the hero stops.</summary>
    public void Follow(Vector3[]? waypointsCm)
    {
        if (waypointsCm is not { Length: > 0 } || Actor == null)
        {
            Stop();
            return;
        }
        path = waypointsCm;
        leg = 0;
        IsMoving = true;
        DestinationCm = waypointsCm[^1];
        Actor.PlayMotion(SpeedCm > FastestWalk ? "run" : "walk");
        StartLeg(Actor, waypointsCm[0]);
        LegStarted?.Invoke(0, waypointsCm[0]);
    }

    /// <summary>Raises <see cref="LegStarted"/> again for the leg that the hero is on, as the first one of what is left.</summary>
    public void RestartLeg()
    {
        if (path != null) Follow(path[leg..]);
    }

    public void Stop()
    {
        if (IsMoving) Actor?.PlayMotion("stand");
        path = null;
        unreachedTarget = null;
        IsMoving = false;
    }

    /// <summary>Moves the hero to another place on the ground at once.</summary>
    /// <param name="angleDeg">NaN keeps the hero's direction.</param>
    public void Teleport(Vector3 cm, float angleDeg)
    {
        Stop();
        search = null;
        if (Actor == null) return;
        Actor.PositionCm = Grounded(cm);
        if (float.IsNaN(angleDeg)) return;
        Actor.AngleDeg = angleDeg;
        turning = false;
    }

    private Vector3 Grounded(Vector3 cm) => Grid == null ? cm : cm with { Y = Grid.HeightAt(cm.X, cm.Z) };

    private void Walk(IWorldActor actor, float way)
    {
        var at = actor.PositionCm;
        var walked = path!;
        while (way > 0 && leg < walked.Length)
        {
            if (!Walking.Toward(ref at, walked[leg], ref way)) break;
            at = actor.PositionCm = Grounded(at);           // a handler of the next leg may stop the hero here
            if (++leg == walked.Length) break;
            StartLeg(actor, walked[leg]);
            LegStarted?.Invoke(leg, walked[leg]);
            // The handler may have stopped the hero or sent them elsewhere.
            if (path != walked) return;
        }
        actor.PositionCm = Grounded(at);
        if (leg < walked.Length) return;
        path = null;
        IsMoving = false;
        actor.PlayMotion("stand");
        if (unreachedTarget is { } goal && Grid is { } grid)
        {
            continues = true;
            Search(actor, grid, goal, grid.Width * grid.Height);
        }
        else Arrived?.Invoke();
    }

    /// <summary>Begins to turn toward the next waypoint.</summary>
    private void StartLeg(IWorldActor actor, Vector3 target)
    {
        var way = target - actor.PositionCm;
        if (way.X * way.X + way.Z * way.Z < 0.0001f) return;
        turnStart = actor.AngleDeg;
        turnBy = GameAngle.Turn(turnStart, GameAngle.FromDirection(way.X, way.Z));
        turnTime = 0;
        turnDuration = Walking.TurnSeconds(turnBy);
        turning = true;
    }

    private void Turn(IWorldActor actor, float dt)
    {
        turnTime += dt;
        var share = MathF.Min(1, turnTime / turnDuration);
        turning = share < 1;
        actor.AngleDeg = GameAngle.Wrap(turnStart + share * turnBy);
    }
}
