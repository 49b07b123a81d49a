using System.Collections;
using VQ.Game.Flow;

namespace VQ.Game.AutoTests;

public sealed partial class AutoTest
{
    /// <summary>A lost connection leads back into the world by itself, and bothers nobody with a message.</summary>
    private IEnumerator Reconnect()
    {
        yield return Arrive();
        yield return Pause(2);
        yield return Shot("before");

        Step("the connection drops");
        var told = flow.MessagesShown;
        flow.TestDropConnection();
        yield return Wait(() => flow.Resuming, 5, "the flow starts reconnecting");
        yield return Pause(0.3f);
        yield return Shot("reconnecting");
        yield return Wait(() => flow is { State: FlowState.InWorld, Resuming: false }, 90, "back in the world");
        yield return Pause(2);
        yield return Shot("after");
        Metric("resumes", flow.Resumes);
        Metric("messages_shown_during_resume", flow.MessagesShown - told);
        Check(flow.Resumes == 1 && flow.MessagesShown == told, "expected one silent resume");
        Finish(true, "reconnected by itself");
    }
}
