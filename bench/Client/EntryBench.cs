using System.Collections;
using System.Diagnostics;
using VQ.Game.AutoTests;
using VQ.Game.Flow;

/// <summary>
/// The first ten seconds in the world as the player sees them: by the clock, from one picture to the next, with all that is
/// drawn and copied for it.
/// </summary>
internal sealed class EntryBench : VeteranScenario
{
    private const double Seconds = 10;
    private const int Changes = 5;

    public static void Run() => Figure.None("entries that broke off", ClientRun.Play<EntryBench>(PlaysAttribute.DefaultLimit));

    protected override IEnumerator Play()
    {
        yield return ToWorld();
        var first = new Entry();
        yield return first.Watch();
        first.Print("the first entry, into a town");

        // Other programs disturb single entries only; a slow frame of the client itself appears in every one.
        List<Entry> changes = [];
        for (var i = 0; i < Changes; i++)
        {
            if (i > 0)
            {
                yield return Leave(Town);
                yield return Wait(FlowState.InWorld, 90, "the town");
            }
            yield return Leave(Field);
            changes.Add(new());
            yield return changes[^1].Watch();
        }
        changes[0].Print("the first visit to a map");
        changes.MinBy(entry => entry.Longest)!.Print($"a change of map, the calmest of {Changes}");
    }

    private static IEnumerator Leave(int toMap)
    {
        AskForMap(toMap);
        yield return Wait(FlowState.Loading, 30, $"the way to map {toMap}");
    }

    private sealed class Entry
    {
        private readonly List<double> frames = [];

        /// <summary>The longest frame, as a multiple of the median.</summary>
        public double Longest => frames.Max() / frames.Median();

        public IEnumerator Watch()
        {
            while (Flow.State != FlowState.InWorld) yield return null;
            yield return VQ.Engine.Wait.EndOfFrame; // the first picture takes the place of the loading screen
            var entered = Stopwatch.GetTimestamp();
            var last = entered;
            while (Stopwatch.GetElapsedTime(entered, last).TotalSeconds < Seconds)
            {
                yield return VQ.Engine.Wait.EndOfFrame;
                var now = Stopwatch.GetTimestamp();
                frames.Add(Stopwatch.GetElapsedTime(last, now).TotalMilliseconds);
                last = now;
            }
        }

        public void Print(string entry)
        {
            Figure.AtMost($"longest frame of 10 s after {entry}, in times the median", Longest, 4);
            var place = frames.IndexOf(frames.Max()) + 1;
            Figure.Note($"the median {frames.Median():0.0} ms, the longest {frames.Max():0.0} ms, the {place}. of {frames.Count}");
        }
    }
}
