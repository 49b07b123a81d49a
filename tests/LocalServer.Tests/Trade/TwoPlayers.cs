namespace VQ.LocalServer.Tests;

/// <summary>Two players with real sessions, and what they own between them.</summary>
public sealed class TwoPlayers : IAsyncDisposable
{
    private readonly uint[] ids;

    public TwoPlayers()
    {
        Ann = new(Server, "AnnLee");
        Bo = new(Server, "BoChan");
        ids = [Ann.World.HeroId, Bo.World.HeroId];
        Server.Until(() => Ann.World.Find(ids[1]) != null && Bo.World.Find(ids[0]) != null, "the two to see each other");
    }

    public TestServer Server { get; } = SampleTables.StartServer();
    public TestPlayer Ann { get; }
    public TestPlayer Bo { get; }

    /// <summary>Money, coins and the pieces of each kind, as the server keeps them.</summary>
    public string Wealth => Server.Invoke(world =>
    {
        Character[] both = [.. ids.Select(id => world.Roster.Find(id)!.Character)];
        var kinds = both.SelectMany(one => one.Items).GroupBy(item => item.Kind).OrderBy(kind => kind.Key);
        return $"{both.Sum(one => one.Money)} {both.Sum(one => one.Gold)} "
            + string.Join(' ', kinds.Select(kind => $"{kind.Key}x{kind.Sum(item => item.Pieces)}"));
    });

    public TestPlayer Other(TestPlayer one) => one == Ann ? Bo : Ann;

    /// <summary>Checks that a request was sent, and waits until both clients have received all that follows from it.</summary>
    public void AssertSent(bool sent)
    {
        Assert.True(sent, "the session did not send the request");
        Settle();
    }

    public void Settle()
    {
        Ann.Settle();
        Bo.Settle();
        Ann.Settle();
    }

    /// <summary>The server is killed; both come back to what it had written.</summary>
    /// <param name="written">Whether the server had just saved its data.</param>
    public async Task Crash(bool written)
    {
        if (written) await Server.Invoke(world => world.Book.Save());
        await Server.Crash();
        Ann.LogInAgain();
        Bo.LogInAgain();
    }

    public void AssertAgree(string after)
    {
        Ann.AssertAgrees(after);
        Bo.AssertAgrees(after);
    }

    public ValueTask DisposeAsync() => Server.DisposeAsync();
}
