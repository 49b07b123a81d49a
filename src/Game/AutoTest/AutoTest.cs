using System.Collections;
using VQ.Game.Flow;

namespace VQ.Game.AutoTests;

/// <summary>
/// Plays a named <see cref="Scenario"/> in the real client without a player, and ends the process with its result. The
/// first failure ends the run.
/// </summary>
public sealed class AutoTest : Component
{
    private const double QuitDelay = 0.8; // s; leaves time for the last messages and the log
    private const float LongestFrame = 0.1f; // s
    private const string WellKnown =
        "front, world, portal, death, drop, nomap, patch, mapdl, update, chat, items, skills, quick, npc, shop, store, stage, "
        + "dungeon, bossroom, uiskin";

    private static RunRecord? lastRecord;

    private float maxSeconds = PlaysAttribute.DefaultLimit;
    private float played; // s, by the frames' time
    private bool finished;
    private bool quitExpected;

    /// <summary>Whether a test run was requested. The client then leaves the player's saved login alone and opens no web pages.</summary>
    public static bool Active { get; internal set; }

    /// <summary>The environment of the run; null when the run was not started from within this process.</summary>
    public static IStage? Stage { get; set; }

    /// <summary>
    /// What the last frame adds to a time limit. A long one counts as a short one, so that a busy machine gets as many frames as an
    /// idle one.
    /// </summary>
    internal static float FrameTime => MathF.Min(Clock.UnscaledDelta, LongestFrame);

    internal RunRecord Record { get; private set; } = null!;

    internal Hand Hand { get; private set; } = null!;

    internal TestAccount Account { get; } = new();

    internal FrameWatch Frames { get; } = new();

    /// <summary>Starts the run that the option "-vqauto" names.</summary>
    public static void StartIfRequested()
    {
        if (Active || Boot.ArgValue("-vqauto") is not { Length: > 0 } name) return;
        Active = true;
        var shotScale = int.TryParse(Boot.ArgValue("-vqshotscale"), out var scale) && scale is >= 1 and <= 4 ? scale : 1;
        var test = new Node("Auto Test", Boot.Root).Add<AutoTest>();
        test.Record = lastRecord = new RunRecord(name.ToLowerInvariant(), DesktopFiles.OutputDirectory(), shotScale);
        test.Hand = new Hand(test);
        GameLoop.RunInBackground = true;
        Mixer.Volume = 0;
    }

    /// <summary>Turns a success into a failure when an error is found only after the client has ended.</summary>
    public static void Overrule(string failure) => lastRecord?.Close(false, failure);

    /// <summary>Ends the run. Only the first call counts.</summary>
    /// <param name="text">Why the run failed, or a note on its success.</param>
    internal void Finish(bool ok, string? text = null)
    {
        if (finished) return;
        finished = true;
        Frames.Measuring = false;
        if (Stage?.FailureReason() is { } objection)
        {
            text = ok ? objection : $"{text}; also {objection}";
            ok = false;
        }
        ContentMetrics.Write(Record);
        Record.Metric("thai_tone_marks_lifted", ThaiMarkFix.Lifted);
        Record.Metric("thai_texts_not_matched", ThaiMarkFix.Unmatched);
        Record.Close(ok, text);
        Start(QuitSoon(ok ? 0 : 1));
    }

    /// <summary>Lets the client quit during the run without counting that as a failure.</summary>
    internal void ExpectQuit() => quitExpected = true;

    protected override void OnStarted()
    {
        Record.Begin();
        if (ScenarioTable.Find(Record.Scenario) is not { } entry)
        {
            Finish(false, $"unknown scenario '{Record.Scenario}' ({WellKnown})");
            return;
        }
        maxSeconds = entry.Limit;
        if (Stage?.Driver() is { } driver) Start(driver);
        Start(Play(entry.Create().Begin(this)));
    }

    protected override void OnFrame()
    {
        if (finished) return;
        Frames.Count(Clock.UnscaledDelta);
        played += FrameTime;
        if (played > maxSeconds) Finish(false, $"overall timeout ({maxSeconds} s) in step: {Record.LastStep}");
    }

    // If the client ends during a run, the run must not count as passed.
    protected override void OnDestroyed()
    {
        if (finished || quitExpected) return;
        Finish(false, $"the client ended in step: {Record.LastStep}");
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
                Finish(false, $"{e.GetType().Name} in step {Record.LastStep}: {e.Message}");
                Log.Error($"[VQAUTO] {Record.Scenario} broke off", e);
            }
            yield return steps.Yielded;
        }
        Finish(true);
    }

    private static IEnumerator QuitSoon(int code)
    {
        yield return Wait.Seconds(QuitDelay);
        GameFlow.I?.Net?.Close();
        RunRecord.Log($"DONE exit={code}");
        GameLoop.Quit(code);
    }
}
