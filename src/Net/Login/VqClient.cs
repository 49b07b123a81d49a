namespace VQ.Net;

/// <summary>
/// The network as the game sees it, one for each login attempt: a client for the login server and one for the agent
/// server, to which a successful login hands the player over.
/// </summary>
public sealed class VqClient
{
    /// <summary>Asked before the client connects to the agent server. False: the handler makes that connection.</summary>
    public Func<LoginTicket, bool>? BeforeAgentConnect;

    public VqClient(Lookups lookups)
    {
        Game = new(lookups);
        Login.ReadyForAgent += ticket =>
        {
            if (BeforeAgentConnect?.Invoke(ticket) ?? true) Game.Connect(ticket);
        };
    }

    public LoginClient Login { get; } = new();

    public GameClient Game { get; }

    public void Start(string distributeHost, int distributePort, string id, string password, LoginOptions? options = null)
    {
        Login.Connect(distributeHost, distributePort);
        Login.Login(id, password, options);
    }

    /// <summary>Once a frame.</summary>
    public void Poll()
    {
        Login.Poll();
        Game.Poll();
    }

    /// <summary>One line for each event of both connections, with the messages' bodies if asked for. Null ends it.</summary>
    public void SetTrace(Action<string>? sink, bool hex)
    {
        Login.Connection.Trace = Game.Connection.Trace = sink;
        Login.Connection.TraceHex = Game.Connection.TraceHex = hex;
    }

    public void Close()
    {
        Login.Close();
        Game.Close();
    }
}
