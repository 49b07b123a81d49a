using System.Collections;

namespace VQ.Game.AutoTests;

public sealed partial class AutoTest
{
    /// <summary>The question on the login screen really ends the client. That the process goes is the run's success.</summary>
    private IEnumerator PcFront()
    {
        yield return ToLogin(shots: true);
        flow.OnBack();
        yield return null;
        var exit = Find("button ออกจากเกม");
        Check(exit != null, "missing title exit");

        Step("click title exit");
        mayQuit = true;
        exit!.Get<Button>()!.Click();
        yield return Pause(5);
        Check(false, "title exit did not quit");
    }
}
