/*
 * Collects the thread's processor time for each frame once the world is entered, sets the first
 * value apart because it still contains the end of loading, and judges the longest of the rest by
 * their median.
 */
using System.Collections;
using VQ.Engine;
using VQ.Game.Flow;

/// <summary>The first ten seconds in the world, from its first picture on.</summary>
internal static class EntryFrames
{
    private const double Seconds = 10;

    public static IEnumerator Watch(string entry)
    {
        List<double> work = [];
        double? arrived = null;
        while (arrived == null || Clock.Real - arrived < Seconds)
        {
            var start = Cost.ThreadTime();
            yield return Wait.EndOfFrame;
            if (GameFlow.I!.State != FlowState.InWorld) continue;
            arrived ??= Clock.Real;
            work.Add(Cost.ThreadTime() - start);
        }
        var lastOfLoading = work[0];
        work.RemoveAt(0);
        // With a median of 5 ms and a longest of 50 ms, the median is first raised to 16.7 ms,
        // giving 50 / 16.7 = 3, within the limit of 4.
        Figure.AtMost($"longest frame of 10 s after {entry}, in times the median; each takes its work, and at least 1/60 s",
            Shown(work.Max()) / Shown(work.Median()), 4);
        Figure.Note($"their work alone: the median {work.Median():0.0} ms, the longest {work.Max():0.0} ms, "
            + $"{work.Count(time => time > Cost.Frame)} of {work.Count} above 1/60 s; "
            + $"the loading screen stood {lastOfLoading:0} ms longer for the first picture");
    }

    // The loop waits for the rest of a frame.
    private static double Shown(double work) => Math.Max(work, Cost.Frame);
}
