/*
 * Cuts the connection of a hero in the world and waits until the flow has brought him back, then
 * proves by the flow's counters that it resumed once and told the player nothing.
 */
using System.Collections;
using VQ.Game.Flow;

namespace VQ.Game.AutoTests;

/// <summary>After a lost connection the client returns to the world by itself, without showing the player a message.</summary>
[Plays("reconnect")]
internal sealed class ReconnectScenario : WorldScenario
{
    protected override IEnumerator Play()
    {
        yield return Arrive();
        yield return Pause(2);
        yield return Shot("before");

        Step("the connection drops");
        // Messages shown before the drop don't count; the check at the end compares with this
        // number.
        var told = Flow.MessagesShown;
        Flow.TestDropConnection();
        yield return Wait(() => Flow.Resuming, 5, "the flow starts reconnecting");
        yield return Pause(0.3f);
        yield return Shot("reconnecting");
        // Being in the world is not enough, as resuming must be over, too. The earlier wait made
        // sure it had begun, so the state from before the drop can't pass for the return.
        yield return Wait(() => Flow is { State: FlowState.InWorld, Resuming: false }, 90, "back in the world");
        yield return Pause(2);
        yield return Shot("after");
        Metric("resumes", Flow.Resumes);
        Metric("messages_shown_during_resume", Flow.MessagesShown - told);
        Check(Flow.Resumes == 1 && Flow.MessagesShown == told, "expected one silent resume");
        Pass("reconnected by itself");
    }
}
