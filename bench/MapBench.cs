using System.Diagnostics;
using System.Numerics;
using VQ.Engine;
using VQ.World;

/// <summary>Loading a town, and ground four times as large; looking at it; entering it again and again.</summary>
internal static class MapBench
{
    private const int TownSide = 3, FieldSide = 6;      // in chunks of 128 m
    private const int Loads = 4, Entries = 50, Rounds = 12, WarmUp = 3;

    public static void Run()
    {
        Window.Open("bench", 320, 240);
        Quality.Samples = 0;
        Settings.FileName = "";

        var town = new BenchMap(TownSide);
        MapLoader.IO = town;
        var (townSlice, townTime) = Load();
        MapLoader.IO = new BenchMap(FieldSide);
        var (fieldSlice, fieldTime) = Load();
        Figure.AtMost("longest slice of loading a town, in budgets of 12 ms", townSlice / MapLoader.BuildBudgetMs, 2);
        Figure.AtMost("the same for ground four times as large", fieldSlice / MapLoader.BuildBudgetMs, 2);
        Figure.AtMost("time to load it, in times the town's", fieldTime / townTime, 4.4);

        MapLoader.IO = town;
        Look();
        EnterOften();
    }

    /// <summary>The best of several loads: what others do on the machine only makes them longer.</summary>
    private static (double Slice, double Total) Load()
    {
        double slice = double.MaxValue, total = double.MaxValue;
        for (var i = 0; i < Loads; i++)
        {
            double longest = 0, sum = 0;
            using (var load = new CoStepper(MapLoader.Load(5, null, null)))
            {
                for (var running = true; running;)
                {
                    var passed = Cost.OfThread(() => running = load.Step());
                    longest = Math.Max(longest, passed);
                    sum += passed;
                    GameLoop.Frame();
                }
            }
            MapLoader.Current!.Unload();
            GameLoop.Frame();
            (slice, total) = (Math.Min(slice, longest), Math.Min(total, sum));
        }
        return (slice, total);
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
}
