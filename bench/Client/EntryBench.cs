using System.Collections;
using System.Diagnostics;
using VQ.Engine;
using VQ.Game.AutoTests;
using VQ.Game.Flow;

/// <summary>
/// The first ten seconds in the world as the player sees them: by the clock, from one picture to the next, with all that is
/// drawn and copied for it.
/// </summary>
internal sealed class EntryBench : VeteranScenario
{
    private const double Seconds = 10;

    public static void Run() => Figure.None("entries that broke off", ClientRun.Play<EntryBench>(PlaysAttribute.DefaultLimit));

    protected override IEnumerator Play()
    {
        yield return ToWorld();
        yield return Watch("the first entry, into a town");
        AskForMap(Field);
        yield return Wait(FlowState.Loading, 30, "the way to the field");
        yield return Watch("a change of map");
    }

    private static IEnumerator Watch(string entry)
    {
        while (Flow.State != FlowState.InWorld) yield return null;
        yield return VQ.Engine.Wait.EndOfFrame; // the first picture takes the place of the loading screen
        List<double> frames = [];
        var entered = Stopwatch.GetTimestamp();
        var last = entered;
        while (Stopwatch.GetElapsedTime(entered, last).TotalSeconds < Seconds)
        {
            yield return VQ.Engine.Wait.EndOfFrame;
            var now = Stopwatch.GetTimestamp();
            frames.Add(Stopwatch.GetElapsedTime(last, now).TotalMilliseconds);
            last = now;
        }
        Figure.AtMost($"longest frame of 10 s after {entry}, in times the median", frames.Max() / frames.Median(), 4);
        Figure.Note($"the median {frames.Median():0.0} ms, the longest {frames.Max():0.0} ms, the {frames.IndexOf(frames.Max()) + 1}. of {frames.Count}");
    }
}
