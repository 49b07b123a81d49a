using System.Collections;
using System.Diagnostics.CodeAnalysis;
using VQ.Game.Flow;

namespace VQ.Game.AutoTests;

/// <summary>
/// One story that the client plays by itself: it drives the flow and the windows from outside, as a player would, and
/// looks at what comes of it. A check or a wait that fails throws, so whatever must be put back stands in a finally block.
/// </summary>
internal abstract partial class Scenario
{
    // Models pose and the ground loads for what the last drawn frame saw, which may be a while ago.
    private const int FramesBeforePicture = 2;

    private AutoTest run = null!;

    /// <summary>The name that was asked for; it tells the variants of one class apart.</summary>
    protected string Name => run.Record.Scenario;

    protected RunRecord Record => run.Record;

    /// <summary>The mouse and the keys.</summary>
    protected Hand Hand => run.Hand;

    protected TestAccount Account => run.Account;

    protected FrameWatch Frames => run.Frames;

    public IEnumerator Begin(AutoTest test)
    {
        run = test;
        return Play();
    }

    /// <summary>Steps that several scenarios share: creates another scenario class that works on this run.</summary>
    public T With<T>() where T : Scenario, new()
    {
        Scenario other = new T();
        other.run = run;
        return (T)other;
    }

    /// <summary>The scenario passes when this ends. A class without it only lends its steps to others.</summary>
    protected virtual IEnumerator Play() => throw new TestFailure($"{GetType().Name} has no story of its own");

    /// <summary>Plays another scenario as a part of this one.</summary>
    protected IEnumerator Play<T>() where T : Scenario, new() => new T().Begin(run);

    protected static void Log(string text) => RunRecord.Log(text);

    /// <summary>Names what the scenario does from here on.</summary>
    protected void Step(string name) => Record.Step(name);

    protected void Metric(string key, object? value) => Record.Metric(key, value);

    /// <summary>Ends the scenario and fails the run, unless this holds.</summary>
    protected static void Check([DoesNotReturnIf(false)] bool holds, string failure)
    {
        if (!holds) throw new TestFailure(failure);
    }

    /// <summary>Ends the run as passed, with a note for its result.</summary>
    protected void Pass(string text) => run.Finish(true, text);

    /// <summary>From here on it is no failure that the client ends.</summary>
    protected void ExpectQuit() => run.ExpectQuit();

    /// <summary>Waits until the condition is true; fails the run if that takes longer than the given time.</summary>
    protected static IEnumerator Wait(Func<bool> done, float seconds, string what)
    {
        for (var waited = 0f; !done(); waited += AutoTest.FrameTime)
        {
            if (waited > seconds) throw new TestFailure($"timeout ({seconds} s) waiting for: {what}{Situation()}");
            yield return null;
        }
    }

    /// <summary>The same with a short time limit, for example for an answer of the local server.</summary>
    protected static IEnumerator Until(Func<bool> done, string what) => Wait(done, 5, what);

    /// <summary>Waits until the condition is true, but not longer than the given time.</summary>
    protected static IEnumerator WaitAWhile(Func<bool> done, float seconds)
    {
        for (var waited = 0f; !done() && waited < seconds; waited += AutoTest.FrameTime) yield return null;
    }

    protected static IEnumerator Pause(float seconds)
    {
        var begun = Clock.Real;
        while (Clock.Real - begun < seconds) yield return null;
    }

    /// <summary>Keeps a picture of the screen as the player sees it.</summary>
    protected IEnumerator Shot(string stage)
    {
        if (Record.Folder == null) yield break;
        for (var frame = 0; frame < FramesBeforePicture && GameLoop.DrawInterval > 0; frame++) yield return VQ.Engine.Wait.EndOfFrame;
        yield return ShotNow(stage);
    }

    /// <summary>
    /// Takes a screenshot of the current frame, for something that is visible only briefly. The world gets no time to settle.
    /// </summary>
    protected IEnumerator ShotNow(string stage)
    {
        yield return VQ.Engine.Wait.EndOfFrame;
        Record.Picture(stage);
        Frames.SkipFrame();
        yield return null;
        yield return null;
    }

    /// <summary>A picture after some seconds, in which what has just opened settles.</summary>
    protected IEnumerator Shot(string stage, float after)
    {
        yield return Pause(after);
        yield return Shot(stage);
    }

    /// <summary>A picture for a person to look through.</summary>
    protected IEnumerator ReviewFrame(string name)
    {
        yield return Pause(0.5f);
        Log($"review frame {name}");
        yield return Shot(name);
        yield return Pause(2);
    }

    /// <param name="landscapeOnly">Whether only the landscape layout needs the atlas.</param>
    protected static IEnumerator WaitAtlas(string atlas, bool landscapeOnly)
    {
        if (landscapeOnly && Screen.Width < Screen.Height) yield break;
        Skin.Preload(atlas);
        var probe = atlas switch
        {
            "select" => "select.info",
            "create" => "create.panel",
            "hud" => "hud.menubar",
            "skill" => "skill.window",
            _ => "inv.bag",
        };
        Check(Skin.Known(probe), $"layer sprite {probe} is missing from skin.json (tools/SampleContent draws the skin and lists it)");
        yield return null;
        yield return null;
    }

    /// <inheritdoc cref="NodePath.Find(string)"/>
    protected static Node? Find(string path) => NodePath.Find(path);

    /// <summary>The same, but fails the run if the node doesn't exist.</summary>
    protected static Node Need(string path, string? failure = null) => Find(path) ?? throw new TestFailure(failure ?? $"missing {path}");

    /// <summary>Marks a text as a player's own, which stays as it is in every language.</summary>
    protected static string MarkTyped(string text)
    {
        AutoTest.Stage?.MarkTyped(text);
        return text;
    }

    /// <summary>Where the client is, and what it has told the player last.</summary>
    protected static string Situation()
    {
        if (GameFlow.I is not { } now) return "";
        var message = now.LastMessage == null ? "" : $"; last message: {OneLine(now.LastMessage)}";
        var notice = now.LastNotice == null ? "" : $"; last notice: {now.LastNotice}";
        return $"; state {now.State}{message}{notice}";
    }

    protected static string OneLine(string? text) => RunRecord.OneLine(text);
}
