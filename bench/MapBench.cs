using System.Diagnostics;
using System.Numerics;
using VQ.Engine;
using VQ.World;

/// <summary>Loading a town, and ground four times as large; looking at it; entering it again and again.</summary>
internal static class MapBench
{
    private const int TownSide = 3, FieldSide = 6;      // in chunks of 128 m
    private const int Loads = 8, Entries = 50, Rounds = 12, WarmUp = 3;
    private const float Budget = 12;

    public static void Run()
    {
        Window.Open("bench", 320, 240);
        Quality.Samples = 0;
        Settings.FileName = "";

        var town = new BenchMap(TownSide);
        Loading ofTown = new(town), ofField = new(new BenchMap(FieldSide));
        for (var i = 0; i < Loads; i++)
        {
            ofTown.Again();
            ofField.Again();
        }
        MapLoader.BuildBudgetMs = Budget;
        for (var i = 0; i < Loads; i++)
        {
            ofTown.InFrames();
            ofField.InFrames();
        }
        Figure.AtMost("longest piece of work in loading a town, in budgets of 12 ms", ofTown.LongestPiece / Budget, 1);
        Figure.AtMost("the same for ground four times as large", ofField.LongestPiece / Budget, 1);
        Figure.AtMost("time to load it, in times the town's", ofField.Time / ofTown.Time, 4.4);
        Figure.AtMost("longest frame of loading a town, with its collections of garbage, in the same budgets", ofTown.LongestFrame / Budget, 2);
        Figure.AtMost("the same for that ground, which leaves four times as much garbage", ofField.LongestFrame / Budget, 2.5);
        Figure.Note($"the longest collection of garbage took {ofTown.Pause:0.0} ms in the town, {ofField.Pause:0.0} ms there");

        MapLoader.IO = town;
        Look();
        EnterOften();
    }

    /// <summary>A whole still frame against a bare loop that issues the same draws.</summary>
    private static void Look()
    {
        Enter();
        using var target = new RenderTarget(64, 64);
        var camera = WorldScene.I!.Cam!.Cam!;
        camera.Target = target;
        GameLoop.Frame();
        var seen = WorldScene.I.Map!.Renderers.Where(renderer => renderer.Enabled && renderer.Seen).ToList();
        var bare = new BareLoop(seen, target);
        double ours = 0, theirs = 0;
        for (var round = 0; round < Rounds; round++)
        {
            if (round == WarmUp) ours = theirs = 0;
            theirs += Cost.OfProcess(bare.Run);
            GpuState.Reset();
            ours += Cost.OfProcess(GameLoop.Frame);
        }
        Figure.AtMost($"still view of a town, {seen.Sum(r => r.Materials.Length)} draws", ours / theirs, 1.5);
        camera.Node.Destroy();
        WorldScene.I.Leave();
        GameLoop.Frame();
    }

    private static void EnterOften()
    {
        double second = 0;
        for (var i = 1; i <= Entries; i++)
        {
            Enter();
            WorldScene.I!.Leave();
            GameLoop.Frame();
            if (i == 2) second = Memory();
        }
        Figure.AtMost($"memory after entering a town {Entries} times, in times that after 2", Memory() / second, 1.05);
    }

    private static double Memory()
    {
        GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        return Process.GetCurrentProcess().WorkingSet64;
    }

    private static void Enter()
    {
        WorldScene.Enter(5, new Vector3(15000, 0, 15000));
        while (WorldScene.I is { Error: null } scene && scene is not { Loaded: true, Map.Settled: true }) GameLoop.Frame();
    }

    /// <summary>
    /// Loads one map several times. Every load has the same steps, so each step counts with its fastest run. A garbage collection
    /// hits a different step each time, so it is measured separately.
    /// </summary>
    private sealed class Loading(IMapIO map)
    {
        private readonly List<double> pieces = [];

        public double LongestPiece => pieces.Max();

        /// <summary>
        /// Time of all loads except the first, without the time that the system needs to provide memory, which depends on other
        /// programs.
        /// </summary>
        public double Time { get; private set; }

        /// <summary>This thread's work in the longest frame of the calmest load, while the loader keeps to its budget.</summary>
        public double LongestFrame { get; private set; } = double.MaxValue;

        /// <summary>Longest garbage collection of a load; the best of several loads.</summary>
        public double Pause { get; private set; } = double.MaxValue;

        /// <summary>Loads the map as the player sees it: as many pieces in a frame as fit into the budget.</summary>
        public void InFrames()
        {
            MapLoader.IO = map;
            double longest = 0;
            using (var load = new CoStepper(MapLoader.Load(5, null, null)))
            {
                for (var running = true; running; GameLoop.Frame()) longest = Math.Max(longest, Cost.OfThread(() => running = load.Step()));
            }
            LongestFrame = Math.Min(LongestFrame, longest);
            MapLoader.Current!.Unload();
            GameLoop.Frame();
        }

        public void Again()
        {
            MapLoader.IO = map;
            MapLoader.BuildBudgetMs = 0; // a frame for each piece
            var again = pieces.Count > 0;
            double pause = 0;
            var piece = 0;
            var before = Environment.CpuUsage.UserTime;
            using (var load = new CoStepper(MapLoader.Load(5, null, null)))
            {
                for (var running = true; running; piece++)
                {
                    var paused = GC.GetTotalPauseDuration();
                    var passed = Cost.OfThread(() => running = load.Step());
                    pause = Math.Max(pause, (GC.GetTotalPauseDuration() - paused).TotalMilliseconds);
                    if (piece == pieces.Count) pieces.Add(passed);
                    else pieces[piece] = Math.Min(pieces[piece], passed);
                    GameLoop.Frame();
                }
            }
            if (again) Time += (Environment.CpuUsage.UserTime - before).TotalMilliseconds;
            if (piece != pieces.Count)
                throw new InvalidOperationException($"the same map was loaded in {pieces.Count} pieces, then in {piece}");
            Pause = Math.Min(Pause, pause);
            MapLoader.Current!.Unload();
            GameLoop.Frame();
        }
    }
}
