using System.Diagnostics;
using VQ.Engine;
using VQ.Game.Capture;

/// <summary>The main thread's time for the frames of a crowded world, with and without a video being recorded.</summary>
internal static class VideoBench
{
    private const int Crowd = 150, Frames = 120;
    private const double Step = 1 / 60.0;

    public static void Run()
    {
        Window.Open("bench", 1280, 720);
        var folder = Directory.CreateTempSubdirectory();
        AppFolders.Videos = folder.FullName;
        using var world = new BenchWorld(Crowd, 0);
        world.Enter();
        Time(world);
        var plain = Time(world);

        GameVideo.Toggle();
        Time(world);
        var held = GC.GetTotalMemory(forceFullCollection: true);
        var recording = Time(world);
        var grown = GC.GetTotalMemory(forceFullCollection: true) - held;
        var frames = GameVideo.Frames;
        GameVideo.Toggle();
        folder.Delete(recursive: true);

        if (frames == 0) throw new InvalidOperationException("nothing was recorded");
        Figure.AtMost("a frame while a video is recorded, in times one without", recording / plain, 1.25);
        Figure.AtMost("memory that the recording has grown by, in its pictures", grown / (960.0 * 540 * 4), 1);
    }

    // Reading a pixel back makes the card finish each frame, as showing it would.
    private static double Time(BenchWorld world)
    {
        using var probe = new RenderTarget(1, 1, depth: false);
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Frames; i++)
        {
            world.Frame(Step);
            probe.StretchFrom(null);
            probe.Read();
        }
        return watch.Elapsed.TotalSeconds;
    }
}
