namespace VQ.World;

// The hero: at first a placeholder with a mover, later the actor that replaces it.
public sealed partial class WorldScene
{
    private CapsuleActor? placeholder;

    public IWorldActor? Hero { get; private set; }

    public HeroMover? Mover { get; private set; }

    /// <summary>Whether the hero follows every path as soon as it is found.</summary>
    public bool LocalMoveEnabled { get; set; } = true;

    /// <summary>A path for the hero was found.</summary>
    public event Action<Vector3[]>? OnMoveRequested;

    /// <summary>There is no path to this place.</summary>
    public event Action<Vector3>? OnMoveRejected;

    public event Action? OnHeroArrived;

    public Vector3 HeroPositionCm => Hero?.PositionCm ?? default;

    public float HeroAngleDeg => Hero?.AngleDeg ?? 0;

    public void SetHeroPosition(Vector3 cm, float angleDeg) => Mover?.Teleport(cm, angleDeg);

    public void SetHeroSpeed(float cmPerSecond)
    {
        if (Mover != null) Mover.SpeedCm = cmPerSecond;
    }

    public void MoveHeroAlong(Vector3[] waypointsCm)
    {
        if (Mover == null) return;
        Mover.Follow(waypointsCm);
        if (waypointsCm.Length > 0) ShowMarker(waypointsCm[^1]);
    }

    /// <param name="atCm">The place to move the hero to; null to stop where the hero is.</param>
    public void StopHero(Vector3? atCm = null)
    {
        if (atCm is { } place) Mover?.Teleport(place, float.NaN);
        else Mover?.Stop();
    }

    /// <summary>Whether the marker at the end of a walk has its model.</summary>
    public bool MarkerModelLoaded => marker.ModelLoaded;

    public void ShowMarker(Vector3 cm) => marker.Show(cm, Grid);

    public void TestMarker(Vector3 cm) => ShowMarker(cm);

    /// <summary>Searches a path to the middle of the cell at a place. False if there is no hero to walk it.</summary>
    public bool RequestMoveTo(Vector3 targetCm) =>
        Loaded && Mover != null && Grid != null && Mover.RequestPath(Cm.ToVector(Grid.SnapToCell(targetCm.X, targetCm.Z)));

    /// <summary>Replaces the hero's actor. The placeholder stays hidden in the scene, because it carries the mover.</summary>
    public void ReplaceHeroActor(IWorldActor? actor)
    {
        if (actor == null || Mover == null) return;
        actor.PositionCm = HeroPositionCm;
        actor.AngleDeg = HeroAngleDeg;
        Hero = Mover.Actor = actor;
        if (Cam != null) Cam.Target = actor;
        placeholder!.Node.Get<MeshRenderer>()!.Enabled = false;
    }

    private void PlaceHero(Vector3 spawn)
    {
        Hero = placeholder = CapsuleActor.Create(Node, "Hero");
        Mover = placeholder.Node.Add<HeroMover>();
        Mover.Actor = Hero;
        Mover.Grid = Grid;
        Mover.PathReady += way =>
        {
            OnMoveRequested?.Invoke(way);
            if (LocalMoveEnabled) MoveHeroAlong(way);
        };
        Mover.PathFailed += target => OnMoveRejected?.Invoke(target);
        Mover.Arrived += () =>
        {
            // Only the plain ring disappears. The model stays at the last destination.
            if (!MarkerModelLoaded) marker.Hide();
            OnHeroArrived?.Invoke();
        };
        Mover.Teleport(spawn, 180);
    }

    private void RemoveHero()
    {
        placeholder?.Node.Destroy();
        placeholder = null;
        Hero = null;
        Mover = null;
    }
}
