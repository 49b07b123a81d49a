/*
 * Plays the login server against one LoginClient and checks the conversation from both sides. The
 * constructor writes the client's events as text into one list, while Heard takes the next request
 * the client sent and reads it back. Most tests call Connect and then Hello, because the client
 * holds a request back until the hello has given it the server's key. Tell and Wait both end in a
 * poll, so the effect of an answer or of passing time is in the list when they return.
 */
using Xunit;

namespace VQ.Net.Tests;

public class LoginClientTests : LinkTest
{
    private const uint Key = 0xC0FFEE;

    private readonly LoginClient client = new();
    private readonly List<string> events = [];

    public LoginClientTests()
    {
        client.LoginSucceeded += ticket => events.Add("in");
        client.LoginFailed += (code, parameter, text) => events.Add(code + " " + parameter + " " + text);
        client.ReadyForAgent += ticket => events.Add("agent " + ticket.AgentHost + ":" + ticket.AgentPort);
        client.RegisterCompleted += result => events.Add("register " + result);
        client.PasswordChangeCompleted += result => events.Add("password " + result);
        client.Disconnected += reason => events.Add("lost: " + reason);
    }

    private void Connect()
    {
        client.Connect("host", 1);
        Server.State = TransportState.Connected;
        client.Poll();
    }

    /// <summary>
    /// The key in this message comes back in the login request as AuthKey and in the ticket as
    /// DistAuthKey.
    /// </summary>
    private void Hello() => Tell(P.MP_USERCONN_DIST_CONNECTSUCCESS, new MSGBASE(Key));

    private void Tell(int protocol, IWireStruct body)
    {
        Server.Deliver(MP.USERCONN, protocol, body);
        client.Poll();
    }

    private void Wait(int ms)
    {
        Now += ms;
        client.Poll();
    }

    private T Heard<T>(int protocol, T record) where T : IWireStruct
    {
        var p = Server.NextPacket();
        // If nothing was sent, p is null and the names differ, so the test stops here and not at
        // the read below.
        Assert.Equal(ProtoNames.Protocol(MP.USERCONN, protocol), p?.Name);
        return p!.Read(record);
    }

    [Fact]
    public void A_login_refused_and_tried_again()
    {
        Connect();
        client.Login("tiger", "wrong1");
        Assert.Null(Server.Next());    // it waits for the server's key
        Hello();
        var request = Heard(P.MP_USERCONN_LOGIN_SYN, new MSG_LOGIN_SYN());
        Assert.Equal((Key, "tiger", "wrong1", "TEST01"), (request.AuthKey, request.id, request.pw, request.Version));
        // The first login still waits for its answer, so this one is refused and the first goes on
        // undisturbed.
        client.Login("tiger", "again1");
        Tell(P.MP_USERCONN_LOGIN_NACK, new MSG_DWORD2 { dwData1 = 6, dwData2 = -1 });
        Assert.Equal(["ConnectFailed 0 not connected (state WaitLoginResult)", "WrongIdPw -1 LOGIN_NACK 6 param -1"], events);

        events.Clear();
        // A NACK leaves the connection open, so the next try needs no new hello.
        client.Login("tiger", "right1");
        Heard(P.MP_USERCONN_LOGIN_SYN, new MSG_LOGIN_SYN());
        Tell(P.MP_USERCONN_LOGIN_ACK, new MSG_LOGIN_ACK { agentip = "10.0.0.7", agentport = 9000, userIdx = 42, cbUserLevel = 6 });
        Assert.Equal(42u, Heard(P.MP_USERCONN_REQUEST_DISTOUT, new MSGBASE()).dwObjectID);
        Assert.Equal((42u, (byte)6, Key), (client.Ticket!.UserIdx, client.Ticket.UserLevel, client.Ticket.DistAuthKey));

        // After the ACK the client asks to be let go and gives the server 3000 ms to close; the
        // last of them still belongs to the wait.
        Wait(3000);
        Assert.Equal(["in"], events);
        Wait(1);    // the server does not close, so the client does
        // The agent's address is handed on after the login link is gone, not with the ACK.
        Assert.Equal(["in", "lost: closed locally", "agent 10.0.0.7:9000"], events);
        Assert.Equal(LoginState.Done, client.State);
    }

    [Fact]
    public void Only_the_last_request_made_before_the_hello_is_sent()
    {
        Connect();
        client.Login("tiger", "secret");
        // This replaces the waiting login, so the hello brings out a single request.
        client.Register(new() { Id = "tiger1", Password = "secret", Tel = "0812345678" });
        Hello();
        var account = Heard(P.MP_USERCONN_REGUSER_SYN, new MSGREG());
        Assert.Equal(("tiger1", "secret", "0812345678"), (account.ID, account.pwd, account.tel));
        Assert.Null(Server.Next());
        // The server's check has to be answered even while the registration waits for its own
        // result.
        Tell(P.MP_USERCONN_CONNECTION_CHECK, new MSGBASE());
        Heard(P.MP_USERCONN_CONNECTION_CHECK_OK, new MSGBASE());
        Tell(P.MP_USERCONN_LOGIN_NACK, new MSG_DWORD2());    // a late one does not end the wait
        // The registration ends with a timeout but the connection does not, so the client is Ready
        // for another request.
        Wait(15001);
        Assert.Equal(["None 0 LOGIN_NACK 0 param 0", "register Timeout"], events);
        Assert.Equal(LoginState.Ready, client.State);
    }

    [Fact]
    public void A_server_that_says_nothing_is_left()
    {
        Connect();
        client.Login("tiger", "secret");
        // At exactly 15000 ms the client still waits, and at 15001 it gives up. LoginFailed is
        // then raised twice, for the timeout and for the close that follows it.
        Wait(15000);
        Assert.Empty(events);
        Wait(1);
        Wait(1);
        Assert.Equal(["Timeout 0 no hello from Distribute", "Disconnected 0 closed locally", "lost: closed locally"], events);
    }

    [Fact]
    public void A_lost_connection_ends_the_request_under_way()
    {
        client.Connect("host", 1);
        client.Login("tiger", "secret");
        // The link is lost before the hello, so the login that was held back fails with the
        // transport's reason.
        Server.Drop("connection refused");
        client.Poll();
        Assert.Equal(["ConnectFailed 0 connection refused", "lost: connection refused"], events);

        events.Clear();
        Connect();
        Hello();
        client.ChangePassword("tiger", "secret", "better", null, null, null);
        // Here the request has already gone out, so it ends as Disconnected and not as a failure
        // to connect.
        Server.Drop("closed by server");
        client.Poll();
        Assert.Equal(["password Disconnected", "lost: closed by server"], events);

        events.Clear();
        Connect();
        Hello();
        Server.Drop("closed by server");
        client.Login("tiger", "secret");    // the loss has not been noticed yet
        client.Poll();
        // The failed send ends the login with a reason of its own, and the loss is reported after
        // it.
        Assert.Equal(["ConnectFailed 0 the request could not be sent", "lost: closed by server"], events);
    }

    /// <summary>
    /// In turn: an empty id, an id of 17 characters, a password with a space, and an id in Thai
    /// letters.
    /// </summary>
    [Theory]
    [InlineData("", "secret")]
    [InlineData("seventeenletters1", "secret")]
    [InlineData("tiger", "se cret")]
    [InlineData("เสือ", "secret")]
    public void Invalid_ids_and_passwords_are_refused_without_a_request(string id, string password)
    {
        Connect();
        Hello();
        client.Login(id, password);
        Assert.StartsWith("InvalidInput 0 ", Assert.Single(events));
        Assert.Null(Server.Next());
    }

    /// <summary>
    /// The rows sit on either side of the limits: an id of 5 characters is too short and 6 will do,
    /// a telephone number may have 8 to 19 digits, and an e-mail address may be empty or have up to
    /// 49 characters.
    /// </summary>
    [Theory]
    [InlineData("tiger1", "0812345", "", false)]
    [InlineData("tiger1", "08123456", "", true)]
    [InlineData("tiger", "08123456", "", false)]
    [InlineData("tiger1", "0812345678901234567", "1234567890123456789012345678901234567890123456789", true)]
    [InlineData("tiger1", "08123456789012345678", "", false)]
    [InlineData("tiger1", "08123456", "12345678901234567890123456789012345678901234567890", false)]
    public void Registration_limits(string id, string tel, string email, bool sent)
    {
        Connect();
        Hello();
        client.Register(new() { Id = id, Password = "secret", Tel = tel, Email = email });
        Assert.Equal(sent ? [] : ["register InvalidInput"], events);
        Assert.Equal(sent, Server.Next() != null);
    }

    [Fact]
    public void A_password_that_could_not_be_typed_again_is_not_set()
    {
        Connect();
        Hello();
        // The new password is in Thai letters, which Login refuses in an id; nothing is sent, so
        // the old password stays.
        client.ChangePassword("tiger", "secret", "ความลับ", null, null, null);
        Assert.Equal(["password IllegalNewPassword"], events);
        Assert.Null(Server.Next());
    }
}
