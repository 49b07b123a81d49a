namespace VQ.LocalServer.Tests;

/// <summary>A server for one test, and the clients that the test connects to it.</summary>
public sealed class TestServer : IAsyncDisposable
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    private readonly string folder = Directory.CreateTempSubdirectory("vq-server").FullName;
    private readonly List<VqClient> clients = [];
    private readonly ServerOptions options;

    public TestServer(ServerOptions? options = null)
    {
        this.options = (options ?? new()) with { Port = 0, GatewayPort = 0, DataFolder = folder, HashIterations = 1_000 };
        Local = LocalGameServer.Start(this.options);
    }

    public LocalGameServer Local { get; private set; }

    public string AccountsFile => Path.Combine(folder, "accounts.json");

    /// <summary>Ends the server and starts it again over the same accounts.</summary>
    public async Task Restart()
    {
        await Local.DisposeAsync();
        Local = LocalGameServer.Start(options);
    }

    /// <summary>Starts again from what lies on the disk just now: what the server writes as it ends is lost, as in a crash.</summary>
    public async Task Crash()
    {
        var left = await File.ReadAllBytesAsync(AccountsFile);
        await Local.DisposeAsync();
        await File.WriteAllBytesAsync(AccountsFile, left);
        Local = LocalGameServer.Start(options);
    }

    public T Invoke<T>(Func<World, T> function) => Local.Invoke(function).GetAwaiter().GetResult();

    public VqClient Client()
    {
        var client = new VqClient(SampleTables.Lookups);
        clients.Add(client);
        return client;
    }

    /// <summary>Polls all clients until the condition is true.</summary>
    public void Until(Func<bool> condition, string what)
    {
        var started = DateTime.UtcNow;
        while (!condition())
        {
            Assert.True(DateTime.UtcNow - started < patience,
                $"waited in vain for {what}; {string.Join(", ", clients.Select(c => $"{c.Login.State}/{c.Game.State}"))}");
            foreach (var client in clients) client.Poll();
            Thread.Sleep(1);
        }
        foreach (var client in clients) AnswerLengths.Check(client.Game.Stats);
    }

    public void Register(string id, string password) => Assert.Equal(RegisterResult.Success, TryRegister(id, password, "0812345678"));

    public RegisterResult TryRegister(string id, string password, string tel)
    {
        var client = Client();
        RegisterResult? result = null;
        client.Login.RegisterCompleted += r => result = r;
        client.Login.Connect("127.0.0.1", Local.LoginPort);
        client.Login.Register(new() { Id = id, Password = password, Tel = tel });
        Until(() => result != null, "the registration");
        client.Close();
        clients.Remove(client);
        return result!.Value;
    }

    public void LogIn(VqClient client, string id, string password)
    {
        client.Start("127.0.0.1", Local.LoginPort, id, password, null);
        Until(() => client.Game.State == GameState.CharacterSelect, $"{id}'s character list");
    }

    public void MakeCharacter(VqClient client, string name)
    {
        var lists = client.Game.CharacterListCount;
        client.Game.CreateCharacter(name, sex: 1, hair: 4, face: 2, weapon: 11000, dress: 23010, shoes: 27000);
        Until(() => client.Game.CharacterListCount > lists, $"the new character {name}");
    }

    public void EnterWorld(VqClient client, int channel = 0)
    {
        client.Game.SelectCharacter(client.Game.Characters!.BaseObjectInfo[0].dwObjectID, channel);
        Until(() => client.Game.State == GameState.InWorld, "the world");
    }

    /// <summary>A new account whose only character is already in the world.</summary>
    public VqClient EnterNewPlayer(string name)
    {
        Register(name, "secret99");
        var client = Client();
        LogIn(client, name, "secret99");
        MakeCharacter(client, name);
        EnterWorld(client);
        return client;
    }

    /// <summary>Ends the arrival of all heroes, as their first step on the map does.</summary>
    public void EndArrivals() => Invoke(world =>
    {
        foreach (var hero in world.Heroes) hero.EndArrival();
        return true;
    });

    /// <summary>From now on time goes on by <see cref="Skip"/> alone, however busy this machine is.</summary>
    public static void HoldClock()
    {
        var now = NetClock.Now();
        NetClock.Now = () => now;
    }

    /// <summary>Moves every clock on, the server's and the clients'.</summary>
    public static void Skip(int seconds)
    {
        var clock = NetClock.Now;
        NetClock.Now = () => clock() + 1000 * seconds;
    }

    public async ValueTask DisposeAsync()
    {
        NetClock.Now = NetClock.DefaultNow;
        foreach (var client in clients) client.Close();
        await Local.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }
}
