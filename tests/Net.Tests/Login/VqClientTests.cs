/*
 * Takes the whole client through the login server and on to the agent server, with both servers
 * played by the test. Server is the transport opened last, so Tell speaks to the login server at
 * first and to the agent server once the login server has closed. One test checks when and whether
 * that step is made, the other that passwords and keys stay out of the trace.
 */
using Xunit;

namespace VQ.Net.Tests;

public class VqClientTests : LinkTest
{
    private const uint LoginKey = 0xA1B2C3D4;

    private readonly VqClient client = new(new FakeLookups());

    /// <summary>
    /// The poll before the delivery lets the client see the connection come up, so the message does
    /// not arrive ahead of it.
    /// </summary>
    private void Tell(int protocol, IWireStruct body)
    {
        Server.State = TransportState.Connected;
        client.Poll();
        Server.Deliver(MP.USERCONN, protocol, body);
        client.Poll();
    }

    private void LogIn(string password)
    {
        // Start holds the login back until the hello brings the key, so these three steps must
        // stay in this order.
        client.Start("dist", 1, "tiger", password);
        Tell(P.MP_USERCONN_DIST_CONNECTSUCCESS, new MSGBASE(LoginKey));
        Tell(P.MP_USERCONN_LOGIN_ACK, new MSG_LOGIN_ACK { agentip = "10.0.0.7", agentport = 9000, userIdx = 42 });
    }

    [Theory]
    [InlineData(null, GameState.Connecting)]
    [InlineData(true, GameState.Connecting)]
    [InlineData(false, GameState.Idle)]
    public void The_agent_is_called_once_the_login_server_has_closed(bool? answer, GameState expected)
    {
        // Without a hook the agent is called; with one, its answer decides. Reading AgentPort also
        // shows that the ticket is filled in by then.
        if (answer != null) client.BeforeAgentConnect = ticket => answer.Value && ticket.AgentPort == 9000;
        LogIn("secret");
        Assert.Equal(GameState.Idle, client.Game.State);
        Server.Drop("closed by server");
        client.Poll();
        Assert.Equal(expected, client.Game.State);
    }

    [Fact]
    public void No_trace_shows_a_secret()
    {
        const string password = "opensesame", newPassword = "swordfish", pin = "735194";
        client.SetTrace(Log.Add, hex: true);
        // The error texts go into the same log, so they are searched for secrets as well.
        client.Login.LoginFailed += (code, parameter, text) => Log.Add(text);
        client.Game.Failed += Log.Add;

        client.Login.Connect("dist", 1);
        Tell(P.MP_USERCONN_DIST_CONNECTSUCCESS, new MSGBASE(LoginKey));
        client.Login.Register(new() { Id = "tiger1", Password = password, Tel = "0812345678" });
        Tell(P.MP_USERCONN_REGUSER_ACK, new MSG_DWORD2 { dwData1 = 3 });
        client.Login.ChangePassword("tiger1", password, newPassword, null, null, null);
        Tell(P.MP_USERCONN_RESTPWD_ACK, new MSG_DWORD2 { dwData1 = 7 });

        LogIn(newPassword);
        Server.Drop("closed by server");
        client.Poll();
        Tell(P.MP_USERCONN_AGENT_CONNECTSUCCESS, new MSGBASE());
        var list = new SEND_CHARSELECT_INFO();
        foreach (var init in new[] { list.eninit, list.deinit })
        {
            init.iDesCount = 1;
            init.iEncryptType = HselStream.ENCRYPTTYPE_1;
            // The value is above int.MaxValue, so the cast of this constant compiles only in an
            // unchecked context.
            init.Keys.iLeftKey = unchecked((int)0xFEDCBA98);
        }
        Tell(P.MP_USERCONN_CHARACTERLIST_ACK, list);
        Assert.Equal(GameState.CharacterSelect, client.Game.State);
        client.Game.Send(MP.ITEM, P.MP_ITEM_SAFE_CHECK_SYN, new MSG_NAME { Name = pin });
        client.Game.Send(MP.CHEAT, P.MP_CHEAT_GM_LOGIN_SYN, new MSG_NAME { Name = password });

        var trace = string.Join("\n", Log);
        // These are message names, not secrets. They must be in the trace, or the checks below
        // could pass just because nothing had been logged.
        var secrets = new[] { "LOGIN_SYN", "REGUSER_SYN", "RESTPWD_SYN", "CHARACTERLIST_SYN", "CHARACTERLIST_ACK", "SAFE_CHECK_SYN" };
        foreach (var name in secrets) Assert.Contains(name, trace);
        foreach (var secret in new[] { password, newPassword, pin })
        {
            Assert.DoesNotContain(secret, trace);
            // A dump shows text as byte values, so 735194 is also looked for as 37 33 35 31 39 34.
            Assert.DoesNotContain(string.Join(" ", secret.Select(c => $"{(int)c:X2}")), trace);
        }
        // In a dump a number stands low byte first, so 0xA1B2C3D4 would show as D4 C3 B2 A1.
        foreach (var secret in new[] { LoginKey.ToString(), "D4 C3 B2 A1", "98 BA DC FE" }) Assert.DoesNotContain(secret, trace);
    }
}
