using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>The question on the login screen really ends the client. That the process goes is the run's success.</summary>
[Plays("pcfront")]
internal sealed class PcFrontScenario : WorldScenario
{
    protected override IEnumerator Play()
    {
        yield return ToLogin(shots: true);
        Flow.OnBack();
        yield return null;
        var exit = Find("button ออกจากเกม");
        Check(exit != null, "missing title exit");

        Step("click title exit");
        ExpectQuit();
        Trigger(exit);
        yield return Pause(5);
        Check(false, "title exit did not quit");
    }
}
