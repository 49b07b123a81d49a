namespace VQ.World;

/// <summary>
/// Shows one map at a time, with the hero on it and a camera behind them. Places are cm on the map. Who may walk where
/// is decided elsewhere; offline, the scene lets the hero go wherever the player points.
/// </summary>
public sealed partial class WorldScene : Component
{
    private readonly GoalMarker marker;
    private readonly GroundTaps taps;
    private Routine? routine;

    public WorldScene()
    {
        marker = new(this);
        taps = new(this);
    }

    public static WorldScene? I { get; private set; }

    public int MapNum { get; private set; }

    public LoadedMap? Map { get; private set; }

    public WalkGrid? Grid { get; private set; }

    public WorldCamera? Cam { get; private set; }

    /// <summary>Whether the map has loaded and the hero is on it.</summary>
    public bool Loaded { get; private set; }

    /// <summary>Loading progress, from 0 to 1.</summary>
    public float Progress { get; private set; }

    public string ProgressText { get; private set; } = "";

    /// <summary>Why the map could not be loaded.</summary>
    public string? Error { get; private set; }

    /// <summary>Raised when a map has been entered.</summary>
    public event Action? OnLoaded;

    /// <summary>Replaces the current map.</summary>
    /// <param name="spawnCm">Where the hero appears; zero leaves it to the map.</param>
    public static WorldScene Enter(int mapNum, Vector3 spawnCm)
    {
        var scene = Ensure();
        scene.Begin(mapNum, spawnCm);
        return scene;
    }

    /// <summary>Returns the scene. Creates it without a map if there is none.</summary>
    public static WorldScene Ensure() => I ??= new Node("World", Boot.Root).Add<WorldScene>();

    public void Begin(int mapNum, Vector3 spawnCm)
    {
        Leave();
        MapNum = mapNum;
        Error = null;
        Progress = 0;
        ProgressText = "starting";
        routine = Start(EnterMap(spawnCm));
    }

    /// <summary>Removes the map and the hero, even if the map is still loading.</summary>
    public void Leave()
    {
        routine?.Stop();
        routine = null;
        Loaded = false;
        Cam?.Target = null;
        Cam?.Grid = null;
        RemoveHero();
        marker.Hide();
        Map?.Unload();
        Map = null;
        Grid = null;
    }

    protected override void OnCreated() => GameOptions.Applied += ApplyOptions;

    protected override void OnFrame()
    {
        CountFrames();
        // Set an error however the load ended, so that no code waits for the map forever.
        if (routine is { IsDone: true } && !Loaded) Error ??= "map load failed";
        if (Loaded && InputEnabled && Cam != null) taps.Read();
    }

    protected override void OnDestroyed()
    {
        Leave();
        marker.Destroy();
        GameOptions.Applied -= ApplyOptions;
        if (I == this) I = null;
    }

    private void ApplyOptions()
    {
        if (Map == null || Cam == null) return;
        Map.ApplyEnvironment(Cam.Cam);
        Cam.FovDegrees = GameOptions.Fov(Map.Info.Fov);
        Cam.Recompute();
        Map.Node.Get<MapMusic>()?.ApplyVolume();
    }
}
