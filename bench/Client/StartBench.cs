using System.Collections;
using System.Diagnostics;
using VQ.Game.AutoTests;

/// <summary>A start on a sample that is there already, with the local server, until the login screen has been drawn.</summary>
internal sealed class StartBench : WorldScenario
{
    public static void Run() => Figure.None("starts that broke off", ClientRun.Play<StartBench>(PlaysAttribute.DefaultLimit));

    protected override IEnumerator Play()
    {
        yield return ToLogin(shots: false);
        yield return VQ.Engine.Wait.EndOfFrame;
        var own = Cost.ThreadTime() / 1000;
        Figure.AtMost("from the start to the login screen, in s", (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds, 3);
        Figure.Note($"of these the main thread has worked {own:0.00} s; all threads {Environment.CpuUsage.TotalTime.TotalSeconds:0.00} s");
    }
}
