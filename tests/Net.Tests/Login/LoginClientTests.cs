using Xunit;

namespace VQ.Net.Tests;

public class LoginClientTests : LinkTest
{
    private const uint Key = 0xC0FFEE;

    private readonly LoginClient _client = new();
    private readonly List<string> _events = [];

    public LoginClientTests()
    {
        _client.LoginSucceeded += ticket => _events.Add("in");
        _client.LoginFailed += (code, parameter, text) => _events.Add(code + " " + parameter + " " + text);
        _client.ReadyForAgent += ticket => _events.Add("agent " + ticket.AgentHost + ":" + ticket.AgentPort);
        _client.RegisterCompleted += result => _events.Add("register " + result);
        _client.PasswordChangeCompleted += result => _events.Add("password " + result);
        _client.Disconnected += reason => _events.Add("lost: " + reason);
    }

    private void Connect()
    {
        _client.Connect("host", 1);
        Server.State = TransportState.Connected;
        _client.Poll();
    }

    private void Hello() => Tell(P.MP_USERCONN_DIST_CONNECTSUCCESS, new MSGBASE(Key));

    private void Tell(int protocol, IWireStruct body)
    {
        Server.Deliver(MP.USERCONN, protocol, body);
        _client.Poll();
    }

    private void Wait(int ms)
    {
        Now += ms;
        _client.Poll();
    }

    private T Heard<T>(int protocol, T record) where T : IWireStruct
    {
        var p = Server.NextPacket();
        Assert.Equal(ProtoNames.Protocol(MP.USERCONN, protocol), p?.Name);
        return p!.Read(record);
    }

    [Fact]
    public void A_login_refused_and_tried_again()
    {
        Connect();
        _client.Login("tiger", "wrong1");
        Assert.Null(Server.Next());    // it waits for the server's key
        Hello();
        var request = Heard(P.MP_USERCONN_LOGIN_SYN, new MSG_LOGIN_SYN());
        Assert.Equal((Key, "tiger", "wrong1", "TEST01"), (request.AuthKey, request.id, request.pw, request.Version));
        _client.Login("tiger", "again1");
        Tell(P.MP_USERCONN_LOGIN_NACK, new MSG_DWORD2 { dwData1 = 6, dwData2 = -1 });
        Assert.Equal(["ConnectFailed 0 not connected (state WaitLoginResult)", "WrongIdPw -1 LOGIN_NACK 6 param -1"], _events);

        _events.Clear();
        _client.Login("tiger", "right1");
        Heard(P.MP_USERCONN_LOGIN_SYN, new MSG_LOGIN_SYN());
        Tell(P.MP_USERCONN_LOGIN_ACK, new MSG_LOGIN_ACK { agentip = "10.0.0.7", agentport = 9000, userIdx = 42, cbUserLevel = 6 });
        Assert.Equal(42u, Heard(P.MP_USERCONN_REQUEST_DISTOUT, new MSGBASE()).dwObjectID);
        Assert.Equal((42u, (byte)6, Key), (_client.Ticket!.UserIdx, _client.Ticket.UserLevel, _client.Ticket.DistAuthKey));

        Wait(3000);
        Assert.Equal(["in"], _events);
        Wait(1);    // the server does not close, so the client does
        Assert.Equal(["in", "lost: closed locally", "agent 10.0.0.7:9000"], _events);
        Assert.Equal(LoginState.Done, _client.State);
    }

    [Fact]
    public void Only_the_last_request_made_before_the_hello_is_sent()
    {
        Connect();
        _client.Login("tiger", "secret");
        _client.Register(new() { Id = "tiger1", Password = "secret", Tel = "0812345678" });
        Hello();
        var account = Heard(P.MP_USERCONN_REGUSER_SYN, new MSGREG());
        Assert.Equal(("tiger1", "secret", "0812345678"), (account.ID, account.pwd, account.tel));
        Assert.Null(Server.Next());
        Tell(P.MP_USERCONN_CONNECTION_CHECK, new MSGBASE());
        Heard(P.MP_USERCONN_CONNECTION_CHECK_OK, new MSGBASE());
        Tell(P.MP_USERCONN_LOGIN_NACK, new MSG_DWORD2());    // a late one does not end the wait
        Wait(15001);
        Assert.Equal(["None 0 LOGIN_NACK 0 param 0", "register Timeout"], _events);
        Assert.Equal(LoginState.Ready, _client.State);
    }

    [Fact]
    public void A_server_that_says_nothing_is_left()
    {
        Connect();
        _client.Login("tiger", "secret");
        Wait(15000);
        Assert.Empty(_events);
        Wait(1);
        Wait(1);
        Assert.Equal(["Timeout 0 no hello from Distribute", "Disconnected 0 closed locally", "lost: closed locally"], _events);
    }

    [Fact]
    public void A_lost_connection_ends_the_request_under_way()
    {
        _client.Connect("host", 1);
        _client.Login("tiger", "secret");
        Server.Drop("connection refused");
        _client.Poll();
        Assert.Equal(["ConnectFailed 0 connection refused", "lost: connection refused"], _events);

        _events.Clear();
        Connect();
        Hello();
        _client.ChangePassword("tiger", "secret", "better", null, null, null);
        Server.Drop("closed by server");
        _client.Poll();
        Assert.Equal(["password Disconnected", "lost: closed by server"], _events);

        _events.Clear();
        Connect();
        Hello();
        Server.Drop("closed by server");
        _client.Login("tiger", "secret");    // the loss has not been noticed yet
        _client.Poll();
        Assert.Equal(["ConnectFailed 0 the request could not be sent", "lost: closed by server"], _events);
    }

    [Theory]
    [InlineData("", "secret")]
    [InlineData("seventeenletters1", "secret")]
    [InlineData("tiger", "se cret")]
    [InlineData("เสือ", "secret")]
    public void What_no_login_can_carry_is_refused_at_once(string id, string password)
    {
        Connect();
        Hello();
        _client.Login(id, password);
        Assert.StartsWith("InvalidInput 0 ", Assert.Single(_events));
        Assert.Null(Server.Next());
    }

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
        _client.Register(new() { Id = id, Password = "secret", Tel = tel, Email = email });
        Assert.Equal(sent ? [] : ["register InvalidInput"], _events);
        Assert.Equal(sent, Server.Next() != null);
    }

    [Fact]
    public void A_password_that_nobody_could_type_again_is_not_set()
    {
        Connect();
        Hello();
        _client.ChangePassword("tiger", "secret", "ความลับ", null, null, null);
        Assert.Equal(["password IllegalNewPassword"], _events);
        Assert.Null(Server.Next());
    }
}
