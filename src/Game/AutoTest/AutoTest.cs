using System.Collections;
using VQ.Game.Flow;
using VQ.Game.Systems;

namespace VQ.Game.AutoTests;

/// <summary>
/// Plays the real client through a named scenario, with nobody at the keys, and ends the process with its result.
/// Scenarios are routines of this component: they drive the flow and the windows from outside, as a player would, and
/// look at what comes of it. The first thing that goes wrong ends the run.
/// </summary>
public sealed partial class AutoTest : Component
{
    private const int SettlingFrames = 30; // of a measurement; the longest of them doesn't count

    private readonly Random rnd = new(Guid.NewGuid().GetHashCode());

    private string scenario = "";
    private string? outDir; // null when nothing can be written
    private int shotScale = 1;
    private double started;
    private float maxSeconds = DefaultLimit;
    private bool finished;

    // The run's own account.
    private string testId = "";
    private string testPw = "";
    private string charName = "";

    private GameFlow flow = null!; // from the first login screen on
    private GameSystems? sys;

    private bool measuring;
    private int worldFrames;
    private float worldTime, worstFrame; // s

    /// <summary>A run was asked for: the client leaves the player's own login alone, and opens no pages.</summary>
    public static bool Active { get; internal set; }

    /// <summary>Starts the run that the option "-vqauto" names.</summary>
    public static void StartIfRequested()
    {
        if (Active || Boot.ArgValue("-vqauto") is not { Length: > 0 } name) return;
        Active = true;
        var test = new Node("Auto Test", Boot.Root).Add<AutoTest>();
        test.scenario = name.ToLowerInvariant();
        if (int.TryParse(Boot.ArgValue("-vqshotscale"), out var scale) && scale is >= 1 and <= 4) test.shotScale = scale;
        test.outDir = DesktopFiles.OutputDirectory();
        GameLoop.RunInBackground = true;
        Mixer.Volume = 0;
    }

    protected override void OnStarted()
    {
        started = Clock.Real;
        Log($"START scenario={scenario} screen={Screen.Width}x{Screen.Height} platform={AppInfo.Platform}");
        testId = "t" + RandomText(11, "abcdefghijklmnopqrstuvwxyz0123456789");
        testPw = RandomText(12, "ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz23456789"); // nothing that looks like another
        charName = "Auto" + rnd.Next(1000, 9999);
        if (scenarios.TryGetValue(scenario, out var found))
        {
            maxSeconds = found.Limit;
            Start(Play(found.Play(this)));
        }
        else Finish(false, $"unknown scenario '{scenario}' ({WellKnown})");
    }

    protected override void OnFrame()
    {
        if (finished) return;
        if (measuring) Measure(Clock.UnscaledDelta);
        if (Clock.Real - started > maxSeconds) Finish(false, $"overall timeout ({maxSeconds} s) in step: {LastStep}");
    }

    // Whatever ends the client in the middle of a run, nobody may take it for a success.
    protected override void OnDestroyed()
    {
        if (finished || mayQuit) return;
        Finish(false, $"the client ended in step: {LastStep}");
        GameLoop.Quit(1);
    }

    /// <summary>Runs a scenario to its end, or until something in it has finished the run.</summary>
    private IEnumerator Play(IEnumerator routine)
    {
        using var steps = new CoStepper(routine);
        while (!finished)
        {
            try
            {
                if (!steps.Step()) break;
            }
            catch (TestFailure e)
            {
                Finish(false, e.Message);
            }
            catch (Exception e)
            {
                VQ.Engine.Log.Error($"[VQAUTO] {scenario} broke off", e);
                Finish(false, $"{e.GetType().Name} in step {LastStep}: {e.Message}");
            }
            yield return steps.Yielded;
        }
        Finish(true);
    }

    private void Measure(float frame)
    {
        worldFrames++;
        worldTime += frame;
        if (worldFrames > SettlingFrames) worstFrame = Math.Max(worstFrame, frame);
    }
}
