using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>How smoothly the client runs.</summary>
internal sealed class FrameWatch
{
    private const int SettlingFrames = 30; // at the beginning; the longest of them doesn't count
    private const double Settling = 0.6; // s before a sample

    private int frames;
    private float seconds;
    private float worst; // s
    private bool skip;

    /// <summary>Frames count while the hero is in the world.</summary>
    public bool Measuring { get; set; }

    /// <summary>Times the frames of some seconds.</summary>
    public static IEnumerator Sample(RunRecord record, string key, float seconds)
    {
        yield return Wait.Seconds(Settling);
        var frames = 0;
        double worst = 0, begun = Clock.Real, last = begun;
        while (last - begun < seconds)
        {
            yield return null;
            var now = Clock.Real;
            worst = Math.Max(worst, now - last);
            last = now;
            frames++;
        }
        var ms = (last - begun) * 1000 / Math.Max(frames, 1);
        record.Metric(key + "_ms", $"{ms:0.00}");
        record.Metric(key + "_fps", $"{1000 / ms:0}");
        record.Metric(key + "_worst_ms", $"{worst * 1000:0.0}");
    }

    /// <summary>Excludes the current frame, because the test itself makes it slow: it saves a screenshot or collects garbage.</summary>
    public void SkipFrame() => skip = true;

    /// <param name="frameSeconds">How long the frame before this one took.</param>
    public void Count(float frameSeconds)
    {
        var counts = Measuring && !skip;
        skip = false;
        if (!counts) return;
        frames++;
        seconds += frameSeconds;
        if (frames > SettlingFrames) worst = Math.Max(worst, frameSeconds);
    }

    public void Write(RunRecord record)
    {
        if (seconds <= 0) return;
        record.Metric("world_fps_average", frames / seconds);
        record.Metric("world_worst_frame_ms", worst * 1000);
        // Most of those frames weren't drawn then, so their rate says nothing about drawing.
        if (GameLoop.DrawInterval > 0) record.Metric("seconds_between_drawn_frames", GameLoop.DrawInterval);
    }
}
