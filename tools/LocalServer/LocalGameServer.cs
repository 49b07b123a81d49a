using VQ.Engine;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>
/// A whole game server for one machine: login server, agent server with its world, and web gateway.
/// It runs until it is disposed.
/// </summary>
public sealed class LocalGameServer : IAsyncDisposable
{
    private const string AccountsFile = "accounts.json";

    private readonly ServerThread thread = new();
    private readonly LoopbackPort login, agent, gateway;
    private readonly BookLock bookLock;
    private readonly AccountBook book;
    private readonly World world;
    private readonly Players players;
    private readonly Task running;
    private bool stopped;

    private LocalGameServer(ServerOptions options)
    {
        var deployment = Deployment.Current;
        try
        {
            login = new(options.Port, "login server");
            agent = new(0, "agent server");
            gateway = new(options.GatewayPort, "web gateway");
            bookLock = BookLock.Take(options.DataFolder, LoginPort);
            book = AccountBook.Open(Path.Combine(options.DataFolder, AccountsFile));
        }
        catch
        {
            login?.Dispose();
            agent?.Dispose();
            gateway?.Dispose();
            bookLock?.Dispose();
            throw;
        }
        AtomicFile.Sweep(options.DataFolder);

        var tickets = new Tickets();
        world = new World(options, book);
        players = new(world);

        var atLogin = new Routes<LoginLink>(Log.Info);
        new LoginDesk(book, tickets, players, Faults, deployment.ClientVersion, AgentPort) { UserLevels = options.UserLevels }
            .Open(atLogin);
        new AccountDesk(book, options.HashIterations).Open(atLogin);

        var atSelection = new Routes<Player>(Log.Info);
        new CharacterDesk(world).Open(atSelection);
        new ChannelDesk(world).Open(atSelection);
        EntryDesk.Open(atSelection);

        Desks.Open(world, world.Routes);
        world.GameMasters.RejectUnhandled();

        var newcomers = new Newcomers(login, agent, gateway);
        world.Events.Ticked += newcomers.MakeRoom;
        var loginServer = new LoginServer(atLogin, newcomers,
            socket => new("login", socket, new(deployment.MaskKey), Framing.MaxDistributeMessage, Faults));
        var agentServer = new AgentServer(world, tickets, players, newcomers, atSelection,
            socket => new("agent", socket, new(deployment.MaskKey), Framing.MaxMessage, Faults));
        var webGateway = new Gateway(options.InWindow ? WebSocketHandshake.NameInWindow : WebSocketHandshake.ServerName,
            GatewayPort, [LoginPort, AgentPort]);
        running = Task.WhenAll(
            RunPart("login server", () => login.Serve(loginServer.Serve)),
            RunPart("agent server", () => agent.Serve(agentServer.Serve)),
            RunPart("web gateway", () => gateway.Serve(webGateway.Serve)),
            RunPart("world", world.Run));
    }

    public int LoginPort => login.Number;
    public int AgentPort => agent.Number;
    public int GatewayPort => gateway.Number;
    public Faults Faults { get; } = new();

    /// <summary>
    /// Throws when a port is taken, or the accounts can't be read or belong to another server; the message says what to do.
    /// </summary>
    public static LocalGameServer Start(ServerOptions options) => new(options);

    /// <summary>Whether it is a server like this one that has a gateway's port.</summary>
    /// <param name="inWindow">The server runs in a player's window, and ends with it.</param>
    public static bool AnswersAt(int gatewayPort, out bool inWindow)
    {
        inWindow = false;
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false })
        {
            Timeout = TimeSpan.FromSeconds(3),
            MaxResponseContentBufferSize = 1000,
        };
        try
        {
            var name = http.GetStringAsync($"http://127.0.0.1:{gatewayPort}/").GetAwaiter().GetResult();
            inWindow = name == WebSocketHandshake.NameInWindow;
            return inWindow || name == WebSocketHandshake.ServerName;
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException)
        {
            return false;
        }
    }

    /// <summary>Whether the server at a port of this machine has other accounts than those in a folder. Null without a server.</summary>
    public static bool? HasOtherAccounts(int port, string dataFolder) =>
        BookLock.IsTaken(dataFolder, port) ? false
        : IsOpen(port) ? true
        : null;

    // Not every system lists the ports that other processes have open.
    private static bool IsOpen(int port)
    {
        try
        {
            new LoopbackPort(port, "login server").Dispose();
            return false;
        }
        catch (IOException)
        {
            return true;
        }
    }

    /// <summary>Whether the accounts in a folder have this one. True as well while they can't be read, or have been moved away.</summary>
    public static bool MayHaveAccount(string dataFolder, string name)
    {
        try
        {
            var file = Path.Combine(dataFolder, AccountsFile);
            return File.Exists(file) ? AccountBook.Open(file).Find(name) != null : BookLock.WasTaken(dataFolder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return true;
        }
    }

    /// <summary>Number of players who are logged in. It doesn't wait for the server's thread, which may be busy.</summary>
    public int CountPlayers() => players.Count;

    /// <summary>Breaks every connection to the agent server, as a bad line would.</summary>
    public Task DropAgentLinks() => thread.Run(players.CutAll);

    /// <summary>One more step of the world, for callers that run its clock faster.</summary>
    public Task Tick() => thread.Run(world.Tick);

    /// <summary>Runs a function on the server's thread, between two steps of the world.</summary>
    public Task<T> Invoke<T>(Func<World, T> function) => thread.Invoke(() => function(world));

    /// <summary>Ends every connection, and saves the accounts with each hero's position. It may be called again.</summary>
    /// <returns>False when the accounts can't be saved: what has happened since the last save is lost with the process.</returns>
    public async Task<bool> Stop()
    {
        if (!stopped)
        {
            stopped = true;
            await thread.Run(() =>
            {
                world.Dispose();
                bookLock.LeavePort();
                gateway.Dispose();
                login.Dispose();
                agent.Dispose();
            });
            await running;
        }
        return await await thread.Invoke(book.Save);
    }

    /// <summary>Stops the server, and lets another one have its accounts.</summary>
    public async ValueTask DisposeAsync()
    {
        await Stop();
        bookLock.Dispose();
    }

    // When one part fails, the others go on, and the accounts are still saved at the end.
    private async Task RunPart(string part, Func<Task> work)
    {
        try
        {
            await thread.Run(work);
        }
        catch (Exception e)
        {
            Log.Error($"[server] the {part} has stopped; start the server again", e);
        }
    }
}
