namespace VQ.Net;

/// <summary>
/// Talks to the login server: logs in, registers an account or changes a password. A request made before the server
/// has said hello waits for it. After a login the connection is closed first; only then may the agent server be called.
/// </summary>
public sealed class LoginClient
{
    public int ReplyTimeoutMs = 15000;

    /// <summary>How long the server may take to close the connection after a login.</summary>
    public int LeaveTimeoutMs = 3000;

    private readonly NetConnection conn = new("DIST") { MaxSendSize = Framing.MaxDistributeMessage };
    private Request? pending;
    private long deadline;         // ms on the network clock, 0 for none
    private long leaveDeadline;

    // State is what the client waits in for the answer.
    private sealed record Request(LoginState State, Func<bool> Send);

    public LoginClient()
    {
        conn.Connected = OnConnected;
        conn.Disconnected = OnDisconnected;
        conn.PacketReceived = OnPacket;
    }

    /// <summary>The connection is up; the server's hello is still to come.</summary>
    public event Action? Connected;

    /// <summary>With the key of this connection.</summary>
    public event Action<uint>? Hello;

    public event Action<LoginTicket>? LoginSucceeded;

    /// <summary>With the server's parameter and a text for the log.</summary>
    public event Action<LoginError, long, string>? LoginFailed;

    /// <summary>The login connection has closed after a successful login.</summary>
    public event Action<LoginTicket>? ReadyForAgent;

    public event Action<RegisterResult>? RegisterCompleted;

    public event Action<PasswordChangeResult>? PasswordChangeCompleted;

    /// <summary>With the reason. A request that was under way has been reported before.</summary>
    public event Action<string>? Disconnected;

    public LoginState State { get; private set; }

    /// <summary>The server's key for this connection, 0 before its hello.</summary>
    public uint DistAuthKey { get; private set; }

    public LoginTicket? Ticket { get; private set; }

    public NetConnection Connection => conn;

    public NetStats Stats => conn.Stats;

    public static bool IsValidCredential(string? s) => IsAlnum(s, 1, 16);

    public static bool IsAlnum(string? s, int min, int max) =>
        s != null && s.Length >= min && s.Length <= max && s.All(char.IsAsciiLetterOrDigit);

    public void Connect(string host, int port)
    {
        pending = null;
        deadline = 0;
        Ticket = null;
        DistAuthKey = 0;
        State = LoginState.Connecting;
        conn.Connect(host, port);
    }

    public void Login(string id, string password, LoginOptions? options = null)
    {
        if (!IsValidCredential(id) || !IsValidCredential(password))
        {
            LoginFailed?.Invoke(LoginError.InvalidInput, 0, "id and password must be 1..16 characters A-Z a-z 0-9");
            return;
        }

        options ??= new();
        Ask(LoginState.WaitLoginResult, () => Send(P.MP_USERCONN_LOGIN_SYN, new MSG_LOGIN_SYN
        {
            AuthKey = DistAuthKey,
            id = id,
            pw = password,
            pn = options.ProtectionNumber,
            Mac = options.Mac,
            Version = options.Version,
            gate = options.Gate,
        }));
    }

    public void Register(RegisterInfo? info)
    {
        var valid = info != null && IsAlnum(info.Id, 6, 19) && IsAlnum(info.Password, 6, 19)
            && info.Tel is { Length: >= 8 and <= 19 } && (info.Email ?? "").Length < 50;
        if (!valid)
        {
            RegisterCompleted?.Invoke(RegisterResult.InvalidInput);
            return;
        }

        Ask(LoginState.WaitRegisterResult, () => Send(P.MP_USERCONN_REGUSER_SYN, new MSGREG
        {
            ID = info!.Id,
            pwd = info.Password,
            tel = info.Tel,
            email = info.Email ?? "",
            Mac = info.Mac ?? "",
        }));
    }

    public void ChangePassword(string id, string oldPassword, string newPassword, string? tel, string? email, string? mac)
    {
        // The server would get any text, cut to the field's length, and the player would not know the password that was set.
        if (!IsValidCredential(newPassword))
        {
            PasswordChangeCompleted?.Invoke(PasswordChangeResult.IllegalNewPassword);
            return;
        }

        Ask(LoginState.WaitPasswordResult, () => Send(P.MP_USERCONN_RESTPWD_SYN, new MSGREG
        {
            ID = id ?? "",
            pwd = oldPassword ?? "",
            NewPwd = newPassword,
            tel = tel ?? "",
            email = email ?? "",
            Mac = mac ?? "",
        }));
    }

    /// <summary>Ends another login of the same account. The answer is that of a login.</summary>
    public void ForceDisconnectOverlap() =>
        Ask(LoginState.WaitLoginResult, () => Send(P.MP_USERCONN_FORCE_DISCONNECT_OVERLAPLOGIN, new MSGBASE()));

    public void Close()
    {
        pending = null;
        conn.Close();
    }

    public void Poll()
    {
        conn.Poll();
        var now = NetClock.Now();
        if (State == LoginState.Leaving && now > leaveDeadline)
        {
            conn.Close();
            conn.Poll();
        }
        if (deadline != 0 && now > deadline) OnTimeout();
    }

    private void Ask(LoginState state, Func<bool> send)
    {
        if (State is LoginState.Connecting or LoginState.WaitHello) pending = new(state, send);
        else if (State != LoginState.Ready) End(state, LoginError.ConnectFailed, "not connected (state " + State + ")");
        else if (send()) Await(state);
        else End(state, LoginError.ConnectFailed, "the request could not be sent");
    }

    private bool Send(int protocol, IWireStruct body) => conn.Send(MP.USERCONN, protocol, body);

    private void Await(LoginState state)
    {
        State = state;
        deadline = NetClock.Now() + ReplyTimeoutMs;
    }

    // The next request may be made. An answer that comes too late changes nothing for the one under way.
    private void CompleteRequest(LoginState awaited)
    {
        if (State != awaited) return;
        State = LoginState.Ready;
        deadline = 0;
    }

    // The client's own codes mean the same for every kind of request.
    private void End(LoginState request, LoginError code, string text)
    {
        if (request == LoginState.WaitPasswordResult) PasswordChangeCompleted?.Invoke((PasswordChangeResult)code);
        else if (request == LoginState.WaitRegisterResult) RegisterCompleted?.Invoke((RegisterResult)code);
        else LoginFailed?.Invoke(code, 0, text);
    }

    private void OnTimeout()
    {
        var awaited = State;
        deadline = 0;
        if (awaited == LoginState.WaitHello)
        {
            LoginFailed?.Invoke(LoginError.Timeout, 0, "no hello from Distribute");
            conn.Close();
        }
        else if (awaited is LoginState.WaitLoginResult or LoginState.WaitRegisterResult or LoginState.WaitPasswordResult)
        {
            State = LoginState.Ready;
            if (Stats.MessagesReceived == 1)
                NetLog.Write(conn.Name + " has answered nothing since its hello. If it never does, compare maskKey in deployment.json "
                    + "with the servers' own: they can't read what is masked with another one.");
            End(awaited, LoginError.Timeout, "no answer to LOGIN_SYN");
        }
    }

    private void OnConnected()
    {
        Await(LoginState.WaitHello);
        Connected?.Invoke();
    }

    private void OnDisconnected(string reason)
    {
        deadline = 0;
        var was = State;
        if (was == LoginState.Leaving)
        {
            State = LoginState.Done;
            var ticket = Ticket!;
            Disconnected?.Invoke(reason);
            ReadyForAgent?.Invoke(ticket);
            return;
        }

        var request = pending?.State ?? was;
        pending = null;
        State = LoginState.Closed;
        if (was is >= LoginState.Connecting and <= LoginState.WaitPasswordResult and not LoginState.Ready)
            End(request, was == LoginState.Connecting ? LoginError.ConnectFailed : LoginError.Disconnected, reason);
        Disconnected?.Invoke(reason);
    }

    private bool OnPacket(Packet p)
    {
        if (p.Category != MP.USERCONN) return false;
        switch (p.Protocol)
        {
            case P.MP_USERCONN_DIST_CONNECTSUCCESS:
                OnHello(p.ObjectId);
                return true;

            case P.MP_USERCONN_LOGIN_ACK:
                OnLoggedIn(p.Read(new MSG_LOGIN_ACK()));
                return true;

            case P.MP_USERCONN_LOGIN_NACK:
                var refusal = p.Read(new MSG_DWORD2());
                CompleteRequest(LoginState.WaitLoginResult);
                LoginFailed?.Invoke((LoginError)refusal.dwData1, refusal.dwData2,
                    "LOGIN_NACK " + refusal.dwData1 + " param " + refusal.dwData2);
                return true;

            case P.MP_USERCONN_SERVER_NOTREADY:
                CompleteRequest(LoginState.WaitLoginResult);
                LoginFailed?.Invoke(LoginError.NoDistributeServer, 0, "SERVER_NOTREADY");
                return true;

            case P.MP_USERCONN_REGUSER_ACK:
                CompleteRequest(LoginState.WaitRegisterResult);
                RegisterCompleted?.Invoke((RegisterResult)p.Read(new MSG_DWORD2()).dwData1);
                return true;

            case P.MP_USERCONN_RESTPWD_ACK:
                CompleteRequest(LoginState.WaitPasswordResult);
                PasswordChangeCompleted?.Invoke((PasswordChangeResult)p.Read(new MSG_DWORD2()).dwData1);
                return true;

            case P.MP_USERCONN_CONNECTION_CHECK:
                Send(P.MP_USERCONN_CONNECTION_CHECK_OK, new MSGBASE());
                return true;

            default:
                return false;
        }
    }

    private void OnHello(uint key)
    {
        DistAuthKey = key;
        deadline = 0;
        State = LoginState.Ready;
        Hello?.Invoke(key);

        var waiting = pending;
        pending = null;
        if (waiting != null && State == LoginState.Ready) Ask(waiting.State, waiting.Send);
    }

    private void OnLoggedIn(MSG_LOGIN_ACK answer)
    {
        Ticket = new()
        {
            AgentHost = answer.agentip,
            AgentPort = answer.agentport,
            UserIdx = answer.userIdx,
            UserLevel = answer.cbUserLevel,
            DistAuthKey = DistAuthKey,
        };
        deadline = 0;
        Send(P.MP_USERCONN_REQUEST_DISTOUT, new MSGBASE(Ticket.UserIdx));
        State = LoginState.Leaving;
        leaveDeadline = NetClock.Now() + LeaveTimeoutMs;
        LoginSucceeded?.Invoke(Ticket);
    }
}
