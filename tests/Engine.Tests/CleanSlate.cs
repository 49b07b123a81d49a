using System.Reflection;
using Xunit.Sdk;

[assembly: VQ.Engine.Tests.CleanSlate]

namespace VQ.Engine.Tests;

/// <summary>
/// Runs around every test: a test fails when it logs an error without <see cref="LogsErrorsAttribute"/>. Classes that
/// set up a stage call <see cref="Wipe"/> first, which resets all state that the process shares.
/// </summary>
[AttributeUsage(AttributeTargets.Assembly)]
internal sealed partial class CleanSlate : BeforeAfterTestAttribute
{
    private const string MissingTable = "missing table"; // a test brings only the tables that it is about

    private static readonly List<string> errors = [];
    private static readonly Func<double> realClock = Clock.Source;
    private static bool wiped;

    static CleanSlate()
    {
        Settings.FileName = "";
        Settings.LongestWait = TimeSpan.FromMinutes(1); // however busy the disk is
        RememberClientState();
        Log.Written += (level, text) =>
        {
            lock (errors)
                if (level == LogLevel.Error) errors.Add(text);
        };
    }

    /// <summary>Only the first call of a test counts, so that a test can combine several stages.</summary>
    public static void Wipe()
    {
        if (wiped) return;
        wiped = true;
        Scene.Clear();
        Input.Reset();
        UiEvents.Cancel();
        Log.Reset();
        Settings.FileName = "";
        StartOptions.Arguments = [];
        Resources.Withheld.Clear();
        Resources.ForgetSounds();
        Boot.Root = null;
        AppInfo.Mobile = false;
        GameLoop.DrawInterval = 0;
        Clock.Source = realClock;
        Clock.Scale = 1;
        Screen.Width = 1280;
        Screen.Height = 720;
        Screen.Dpi = 0;
        ResetClientState();
        lock (errors) errors.Clear();
    }

    public override void Before(MethodInfo test)
    {
        // Without a wipe, nothing tells this test's errors so far from those of the last one's end.
        lock (errors)
            if (!wiped) errors.Clear();
    }

    public override void After(MethodInfo test)
    {
        wiped = false;
        var announced = new MemberInfo[] { test, test.ReflectedType! }.SelectMany(on => on.GetCustomAttributes<LogsErrorsAttribute>());
        string[] pieces = [MissingTable, .. announced.SelectMany(attribute => attribute.Pieces)];
        string[] unexpected;
        lock (errors) unexpected = [.. errors.Where(error => !pieces.Any(error.Contains)).Distinct()];
        Assert.True(unexpected.Length == 0, $"The test has logged errors:\n{string.Join('\n', unexpected)}");
    }

    static partial void RememberClientState();

    static partial void ResetClientState();
}

/// <summary>A test expects errors that hold one of these texts.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Class)]
internal sealed class LogsErrorsAttribute(params string[] pieces) : Attribute
{
    public string[] Pieces => pieces;
}
