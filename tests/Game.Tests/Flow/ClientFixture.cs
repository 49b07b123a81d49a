using VQ.Game.Tests.World;
using VQ.LocalServer;
using VQ.Net;

namespace VQ.Game.Tests.Flow;

/// <summary>The client without a window, and the server that it connects to. Time can be skipped for both at once.</summary>
internal sealed class ClientFixture : IAsyncDisposable
{
    private const int Town = 17, Field = 19;
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vq-client");
    private readonly string persistent = AppFolders.Persistent;
    private readonly Func<double> clock = Clock.Source;
    private readonly MapWorld content;
    private readonly List<string> log = [];
    private readonly Atlas? atlas;
    private readonly int port;
    private double skipped;
    private double? held;

    /// <param name="atlas">The server's maps. The client has all of them, and they all look alike.</param>
    /// <param name="window">Also opens an invisible window, for pictures.</param>
    /// <param name="realScreens">The screens that players see, in place of scripted ones.</param>
    public ClientFixture(Atlas? atlas = null, bool window = false, bool realScreens = false)
    {
        content = new(window);
        this.atlas = atlas;
        AppFolders.Persistent = folder.FullName;
        Settings.FileName = Path.Combine(folder.FullName, "settings.json");
        Clock.Source = () => Now;
        NetClock.Now = () => (long)(Now * 1000);
        Log.Written += Hear;
        Server = StartServer(0);
        port = Server.LoginPort;
        Boot.Root = new Node("VQ");
        content.Add(Town, new TestMap()).Add(Field, new TestMap()).Enter(Town);
        WorldScene.I!.Leave();
        Content.Reset(); // on a busy machine, that may have read the content already: the client shall read it as the test leaves it
        ContentFolder = StartOptions.Arguments[1];
        StartOptions.Arguments = [.. StartOptions.Arguments, "-vqserver", $"127.0.0.1:{port}"];
        GameUiFactory.CreateFront = () => realScreens ? new FrontUiUxel() : Front = new ScriptedFront();
    }

    public LocalGameServer Server { get; private set; }

    public ScriptedFront Front { get; private set; } = new();

    public GameFlow Flow => GameFlow.I!;

    public string ContentFolder { get; }

    private double Now => (held ?? NetClock.DefaultNow() / 1000.0) + skipped;

    public string SettingsText
    {
        get
        {
            Settings.FinishWriting();
            return File.ReadAllText(Settings.FileName);
        }
    }

    /// <summary>Everything that the client has said to its log.</summary>
    public string LogText
    {
        get
        {
            lock (log) return string.Join('\n', log);
        }
    }

    /// <summary>Starts the client, or starts it again.</summary>
    public ClientFixture Begin()
    {
        if (GameFlow.I != null)
        {
            Flow.Node.Destroy();
            Frames(1);
            Content.Reset();
        }
        GameFlow.Begin();
        Until(() => Flow.State == FlowState.Login || Front.Dialog != null, "the login screen");
        return this;
    }

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++) GameLoop.Frame();
    }

    public void Until(Func<bool> reached, string what)
    {
        var started = DateTime.UtcNow;
        while (!reached())
        {
            Assert.True(DateTime.UtcNow - started < patience,
                $"waited in vain for {what}; state {Flow.State}, screen {Front.Screen}, busy {Front.Busy}, "
                    + $"dialog {Front.Dialog}, notice {Front.Notice}\n{LogText}");
            Frames(1);
            Thread.Sleep(1);
        }
    }

    public void Until(FlowState state) => Until(() => Flow.State == state, state.ToString());

    /// <summary>Moves the clocks of client and server forward.</summary>
    public void Skip(double seconds)
    {
        skipped += seconds;
        Frames(1);
    }

    /// <summary>From now on time goes on by <see cref="Skip"/> alone, however busy this machine is.</summary>
    public void HoldClocks() => held = NetClock.DefaultNow() / 1000.0;

    public void Register(string id, string password)
    {
        Flow.OnOpenRegister();
        Flow.OnRegister(new() { Id = id, Password = password, Password2 = password, Tel = "081-234 5678" });
        Until(FlowState.Login);
    }

    public void LogIn(string id, string password)
    {
        Flow.OnLogin(new() { Id = id, Password = password });
        Until(FlowState.CharacterSelect);
    }

    public void Create(string name)
    {
        Flow.OnOpenCreate();
        Flow.OnCreateSubmit(new() { Name = name });
        Until(FlowState.CharacterSelect);
    }

    public void Enter(int channel = 0, int character = 0)
    {
        Flow.OnEnterWorld(character);
        Until(FlowState.Channel);
        Flow.OnChannelChosen(channel);
        Until(FlowState.InWorld);
    }

    /// <summary>Leaves the world, and enters a map whose files are gone.</summary>
    public void EnterMissingMap()
    {
        Leave(toTitle: false);
        Until(FlowState.CharacterSelect);
        File.Delete(Path.Combine(ContentFolder, "maps", $"{Town}", "map.pack"));
        Flow.OnEnterWorld(0);
        Until(FlowState.Channel);
        Flow.OnChannelChosen(0);
        Until(() => Front.Dialog != null, "the error");
    }

    public void Leave(bool toTitle) => Leave(() => Flow.StartExit(toTitle, quitApplication: false));

    /// <param name="begin">Starts the countdown, which is skipped.</param>
    public void Leave(Action begin)
    {
        var before = Told(P.MP_CHAR_EXITSTART_ACK);
        begin();
        Until(() => Told(P.MP_CHAR_EXITSTART_ACK) > before, "the countdown");
        Skip(5);
    }

    /// <summary>How often the server has sent this message about characters.</summary>
    public int Told(byte protocol) => Flow.Net!.Game.Stats.Get(MP.CHAR, protocol)?.Count ?? 0;

    /// <summary>From now on only the client's own clock goes on.</summary>
    public static void StopServerClock()
    {
        var now = NetClock.Now();
        NetClock.Now = () => now;
    }

    /// <summary>A new account whose only character is in the world.</summary>
    public ClientFixture Settle(string name)
    {
        Begin();
        Register(name, "secret99");
        LogIn(name, "secret99");
        Create(name);
        Enter();
        return this;
    }

    public async Task StopServer() => await Server.DisposeAsync();

    public void RestartServer() => Server = StartServer(port);

    public async ValueTask DisposeAsync()
    {
        Log.Written -= Hear;
        content.Dispose();
        Boot.Root = null;
        await Server.DisposeAsync();
        Clock.Source = clock;
        NetClock.Now = NetClock.DefaultNow;
        AppFolders.Persistent = persistent;
        Settings.FileName = "";
        SharedServer.IsOfAnotherPlayer = null;
        SharedServer.IsOwnAccount = null;
        folder.Delete(recursive: true);
    }

    private LocalGameServer StartServer(int port) => LocalGameServer.Start(new()
    {
        Port = port,
        GatewayPort = 0,
        Atlas = atlas,
        DataFolder = Path.Combine(folder.FullName, "server"),
        HashIterations = 1_000,
    });

    // The server's thread writes to the log as well.
    private void Hear(LogLevel level, string text)
    {
        lock (log) log.Add(text);
    }
}
