/*
 * Waits for the server to vanish, then tries to log in while it is down. Play first has to be in
 * the world, because the test is about a live link that breaks: the flow must fall back to the
 * login state with one disconnect counted. The same account is then submitted again, and the
 * notice must carry the connection-failed text.
 */
using System.Collections;
using VQ.Game.Flow;
using VQ.Net;
using VQ.World;

namespace VQ.Game.AutoTests;

/// <summary>The server shuts down for good: the player returns to the login screen and is told why they can't log in.</summary>
[Plays("drop")]
internal sealed class DropScenario : WorldScenario
{
    protected override IEnumerator Play()
    {
        yield return Arrive();

        Step("wait for the server to go away (the mock was started with a short --seconds)");
        // The limit of 60 seconds has to cover both the server's remaining run time and the
        // client's noticing of the loss.
        yield return Wait(() => Flow is { State: FlowState.Login, Disconnects: 1 }, 60,
            "the disconnect to be noticed and the login screen to come back");
        Metric("disconnect_message", OneLine(Flow.LastMessage));
        yield return Pause(0.5f);
        Metric("world_unloaded", WorldScene.I is not { Loaded: true });
        Flow.Front.ShowLogin(new());
        yield return Shot("disconnected");

        Step("login again while the server is down -> readable error");
        Flow.Front.CloseDialogs();
        Flow.OnLogin(new() { Id = Account.Id, Password = Account.Password });
        yield return LoginNotice(Txt.LoginFailed(LoginError.ConnectFailed), 20, "connection-refused text");
        Metric("server_down_text_shown", true);
        yield return Shot("server_down");
    }
}
