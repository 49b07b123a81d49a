namespace VQ.Net;

/// <summary>
/// The client's side of the agent server, one for each login attempt: from the connection through character
/// selection into the world and back. It owns the feature sessions, hands them their messages, and keeps
/// the model of what the server has shown. Main thread only: all of it runs inside <see cref="Poll"/> or a request.
/// </summary>
public sealed partial class GameClient
{
    /// <summary>Why a connection failed, when no other attempt can do better.</summary>
    public const string OtherCipher = "what the server sends can't be read: \"cipher\" in deployment.json is not the server's";

    /// <summary>How long the server may take to answer what the client cannot go on without.</summary>
    public int ReplyTimeoutMs = 30000;

    private readonly NetConnection conn = new("AGENT");
    private readonly PendingRequest<object> nextState;
    private bool leavingMap; // requests to the old map are still accepted

    public GameState State { get; private set; }

    /// <summary>The requests that wait for an answer.</summary>
    public PendingRequests PendingRequests { get; } = new();

    public NetConnection Connection => conn;
    public NetStats Stats => conn.Stats;
    public LoginTicket? Ticket { get; private set; }

    /// <summary>From the first game-in until the next character list.</summary>
    public WorldSession? World { get; internal set; }

    /// <summary>The hero is there, and may act.</summary>
    internal bool InWorld => Accepts(GameState.InWorld) && World != null;

    /// <summary>Before the world exists, the character chosen.</summary>
    public uint HeroId => World?.HeroId ?? maps.CharacterId;

    /// <summary>What the sessions ask the game.</summary>
    public Lookups Lookups { get; }

    public bool IsEventMapNow => Lookups.Maps.IsEventMapKind(MapNum);

    /// <summary>The server's clock in seconds, as last reported, and when that arrived (ms on the connection clock).</summary>
    public long ServerTime64 { get; private set; }
    public long ServerTimeAt { get; private set; }
    /// <summary>The server's time in Unix seconds, and this computer's until the server has told it.</summary>
    public double UnixTime => ServerTime64 > 0
        ? ServerTime64 + (NetClock.Now() - ServerTimeAt) / 1000.0
        : DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() / 1000.0;

    /// <summary>Why the login attempt or the link has failed last. Cleared by <see cref="Connect"/>.</summary>
    public LinkFailure Failure { get; private set; }

    public event Action? Connected;
    public event Action<string>? Disconnected;
    /// <summary>The login attempt or the link has failed, and why. The connection closes.</summary>
    public event Action<string>? Failed;
    /// <summary>
    /// The hero has come from one map to the next, and the sessions still know the old one. It is the last moment to answer other
    /// players' questions there.
    /// </summary>
    public event Action? LeavesMap;
    /// <summary>A message from the server to all players.</summary>
    public event Action<string>? SystemMessage;

    public void Connect(LoginTicket ticket)
    {
        ArgumentNullException.ThrowIfNull(ticket);
        Ticket = ticket;
        account.Reset();
        World = null;
        PendingRequests.CancelAll();
        Failure = LinkFailure.None;
        State = GameState.Connecting;
        conn.Connect(ticket.AgentHost, ticket.AgentPort);
    }

    /// <summary>Once a frame.</summary>
    public void Poll()
    {
        conn.Poll();
        PendingRequests.Poll();
        Chat.SendWaitingLines();
        Titan.Tick();
    }

    /// <summary>Tells the server that the player leaves. The server closes the connection.</summary>
    public void Logout()
    {
        if (conn.IsConnected) conn.Send(MP.USERCONN, P.MP_USERCONN_DISCONNECT_SYN, new MSGBASE());
    }

    /// <summary>Gives a client without a server a world to keep its values in.</summary>
    public void TestWorld(WorldSession world) => World = world;

    /// <summary>The next poll reports the close.</summary>
    public void Close() => conn.Close();

    /// <summary>The sessions' way out. False when nothing was sent.</summary>
    public bool Send(int category, int protocol, IWireStruct? body) => Send(category, protocol, body, 0);

    /// <param name="cyptKey">An extra number that a few messages carry in their header.</param>
    public bool Send(int category, int protocol, IWireStruct? body, ushort cyptKey) =>
        category != MP.TITAN // the servers take no titan requests from this client
        && conn.Send(category, protocol, body, cyptKey);

    private void OnConnected()
    {
        Await(GameState.WaitHello);
        Connected?.Invoke();
    }

    private void OnDisconnected(string reason)
    {
        var before = State;
        PendingRequests.CancelAll();
        Dungeon.ResetParty();
        Settle(GameState.Closed);
        if (before == GameState.Connecting) Fail("cannot connect to the Agent: " + reason);
        Disconnected?.Invoke(reason);
    }

    /// <summary>Enters a state that only the server's answer ends.</summary>
    internal void Await(GameState s)
    {
        if (s == GameState.EnteringWorld) entryFortPackets.Clear();
        State = s;
        nextState.Begin(s, ReplyTimeoutMs + 1, state => FailAndClose("timeout in state " + state));
    }

    internal void Settle(GameState s)
    {
        entryFortPackets.Clear();
        State = s;
        nextState.Complete();
    }

    /// <summary>Lets the sessions send the answers that belong to the old map.</summary>
    internal void LeaveMap()
    {
        if (World == null) return;
        leavingMap = true;
        try
        {
            LeavesMap?.Invoke();
        }
        finally
        {
            leavingMap = false;
        }
    }

    internal bool Require(GameState s, string what)
    {
        if (Accepts(s)) return true;
        if (conn.Trace != null) conn.Log(what + " ignored in state " + State);
        return false;
    }

    private bool Accepts(GameState s) => State == s || leavingMap && s == GameState.InWorld;

    internal void Fail(string text, LinkFailure failure = LinkFailure.Other)
    {
        Failure = failure;
        Failed?.Invoke(text);
    }

    /// <summary>Reports a failure and closes the connection. A player who was in the world is then reconnected.</summary>
    internal void FailAndClose(string why, LinkFailure failure = LinkFailure.Other)
    {
        Fail(why, failure);
        conn.Close();
    }
}
