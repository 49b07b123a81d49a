/*
 * Enters the festival town and measures two things: the longest single piece of dressing it,
 * against the map loader's time budget, and a frame of its life, against the time for posing
 * actors that ActorBench gives. Run must set up the window, the settings and the content first,
 * because both measurements load the map through Enter, which runs whole frames until the scene
 * has settled.
 */
using System.Collections;
using System.Numerics;
using VQ.Data;
using VQ.Engine;
using VQ.World;

/// <summary>The sample's holiday market: what dressing it costs, and a frame with snow, footprints and the busiest volley.</summary>
internal static class EffectBench
{
    private const int Loads = 40, Rounds = 12; // after some 30 calls the runtime compiles a method with care
    private const double BusiestSecond = 4.7;

    private static readonly Vector3 plazaCm = new(8000, 0, 8530);

    public static void Run()
    {
        Window.Open("bench", 320, 240);
        Settings.FileName = "";
        Quality.Samples = 0;
        var posing = ActorBench.PosingTime();

        StartOptions.Arguments = ["-vqcontent", Sample.Content];
        Content.OnLoad();
        // With the clock held at one second, each measured step meets the fireworks at the same
        // moment.
        RererFireworks.ServerSeconds = static () => BusiestSecond;

        MeasureDressing();
        MeasureFrame(posing);
    }

    /// <summary>Takes the fastest of several runs for each piece, because other programs can only make a run slower.</summary>
    private static void MeasureDressing()
    {
        var map = Enter().Map!;
        var pieces = new List<double>();
        var opening = double.MaxValue;
        for (var i = 0; i < Loads; i++)
        {
            using var dressing = new CoStepper(Dress(map));
            for (var piece = 0; !dressing.Finished; piece++)
            {
                // The first pass lengthens the list, later passes find each piece by its index, so
                // dressing must give the same pieces in the same order every time. A piece that
                // takes 5, 4 and 6 ms is kept as 4; the longest of these minima is then judged.
                if (piece == pieces.Count) pieces.Add(double.MaxValue);
                pieces[piece] = Math.Min(pieces[piece], Cost.OfThread(() => dressing.Step()));
            }
            opening = Math.Min(opening, Cost.OfThread(() => FestivalTown.Open(map, Camera.Main!)));
        }
        Figure.AtMost("longest piece of dressing the town, in budgets of 12 ms", pieces.Max() / MapLoader.BuildBudgetMs, 1);
        Figure.AtMost("starting its snowfall and fireworks, in the same", opening / MapLoader.BuildBudgetMs, 1);
    }

    private static IEnumerator Dress(LoadedMap map)
    {
        yield return FestivalLanterns.PlaceWallAndRoofSnow(map);
        yield return FestivalTown.Prepare(map);
    }

    private static void MeasureFrame(double posing)
    {
        var scene = Enter();
        var camera = Camera.Main!;
        using var target = new RenderTarget(64, 64);
        camera.Target = target;
        // Shared by Step and Frame through Stride: the hero's x changes between 8000 and 8070 cm
        // with each call, whichever of the two makes it.
        var steps = 0;
        var stepping = Enumerable.Range(0, Rounds).Min(_ => Cost.OfProcess(Step));
        for (var i = 0; i < Rounds; i++) Frame();
        // In one frame of six or so the music's decoder takes a little for its next stretch.
        var allocated = Enumerable.Range(0, Rounds).Min(_ => Cost.Bytes(Frame));
        var tracks = Scene.All<RererSnowTracks>().Single();
        var sparks = Scene.All<ParticleRenderer>().Single();
        // A market without full tracks and enough sparks would be cheap and pass, so the figures
        // count only after this check.
        if (tracks.Steps < RererSnowTracks.Slots || sparks.Count < 1000) throw new InvalidOperationException("the market stands still");

        Figure.AtMost($"the market's steps with {sparks.Count} sparks, in times posing 200 actors", stepping / posing, 1);
        Figure.None("bytes allocated by a frame of it", allocated);

        // A footprint in every frame.
        void Stride() => scene.Hero!.PositionCm = plazaCm + new Vector3(steps++ % 2 * 70, 300, 0);

        void Step()
        {
            Stride();
            Scene.Step();
            camera.CallBeforeCull();
        }

        void Frame()
        {
            Stride();
            GameLoop.Frame();
        }
    }

    private static WorldScene Enter()
    {
        var scene = WorldScene.Enter(MapLoader.FestivalTown, plazaCm);
        while (scene is not { Loaded: true, Map.Settled: true })
        {
            // Looked at before each frame, so that a failed load throws instead of waiting
            // forever.
            if (scene.Error != null) throw new InvalidOperationException(scene.Error);
            GameLoop.Frame();
        }
        return scene;
    }
}
