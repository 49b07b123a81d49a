using System.Collections;
using VQ.Game.Flow;

namespace VQ.Game.AutoTests;

// What every scenario is made of.
public sealed partial class AutoTest
{
    private static void Log(string text) => VQ.Engine.Log.Info("[VQAUTO] " + text);

    /// <summary>Names what the scenario does from here on.</summary>
    private void Step(string name)
    {
        steps.Add(name);
        Log(FormattableString.Invariant($"step {steps.Count}: {name}  (t={Clock.Real - started:0.0} s)"));
    }

    /// <summary>Ends the scenario and fails the run, unless this holds.</summary>
    private static void Check(bool holds, string failure)
    {
        if (!holds) throw new TestFailure(failure);
    }

    /// <summary>Goes on as soon as something has come true; fails the run when it doesn't in time.</summary>
    private IEnumerator Wait(Func<bool> done, float seconds, string what)
    {
        var begun = Clock.Real;
        while (!done())
        {
            Check(Clock.Real - begun <= seconds, $"timeout ({seconds} s) waiting for: {what}{Situation()}");
            yield return null;
        }
    }

    private IEnumerator Wait(FlowState state, float seconds, string what) => Wait(() => flow.State == state, seconds, what);

    private static IEnumerator Pause(float seconds)
    {
        var begun = Clock.Real;
        while (Clock.Real - begun < seconds) yield return null;
    }

    /// <summary>Keeps a picture of the screen as the player sees it.</summary>
    private IEnumerator Shot(string stage)
    {
        if (outDir == null) yield break;
        yield return VQ.Engine.Wait.EndOfFrame;
        var file = $"vqauto_{scenario}_{shots.Count + 1:00}_{stage}.png";
        DesktopFiles.Screenshot(outDir, file, shotScale);
        shots.Add(file);
        yield return null;
        yield return null;
    }

    private string RandomText(int n, string alphabet) => new(rnd.GetItems<char>(alphabet, n));

    /// <summary>Where the client is, and what it has told the player last.</summary>
    private static string Situation()
    {
        if (GameFlow.I is not { } now) return "";
        var message = now.LastMessage == null ? "" : $"; last message: {OneLine(now.LastMessage)}";
        var notice = now.LastNotice == null ? "" : $"; last notice: {now.LastNotice}";
        return $"; state {now.State}{message}{notice}";
    }

    private static string OneLine(string? text) => text?.Replace('\n', ' ') ?? "";
}
