namespace VQ.LocalServer.Tests;

/// <summary>Two players with real sessions, and what they own between them.</summary>
public sealed class Marketplace : IAsyncDisposable
{
    private readonly uint[] ids;

    public Marketplace()
    {
        Ann = new(Town, "AnnLee");
        Bo = new(Town, "BoChan");
        ids = [Ann.World.HeroId, Bo.World.HeroId];
        Town.Until(() => Ann.World.Find(ids[1]) != null && Bo.World.Find(ids[0]) != null, "the two to see each other");
    }

    public Town Town { get; } = SampleTables.Town();
    public Shopper Ann { get; }
    public Shopper Bo { get; }

    /// <summary>Money, coins and the pieces of each kind, as the server keeps them.</summary>
    public string Wealth => Town.Ask(world =>
    {
        Character[] both = [.. ids.Select(id => world.Roster.Find(id)!.Character)];
        var kinds = both.SelectMany(one => one.Items).GroupBy(item => item.Kind).OrderBy(kind => kind.Key);
        return $"{both.Sum(one => one.Money)} {both.Sum(one => one.Gold)} "
            + string.Join(' ', kinds.Select(kind => $"{kind.Key}x{kind.Sum(item => item.Pieces)}"));
    });

    public Shopper Other(Shopper one) => one == Ann ? Bo : Ann;

    /// <summary>Checks that a request was sent, and waits until both clients have received all that follows from it.</summary>
    public void Does(bool sent)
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
    /// <param name="written">It had just written its book.</param>
    public async Task Crash(bool written)
    {
        if (written) await Town.Ask(world => world.Book.Save());
        await Town.Crash();
        Ann.LogInAgain();
        Bo.LogInAgain();
    }

    public void AssertAgree(string after)
    {
        Ann.AssertAgrees(after);
        Bo.AssertAgrees(after);
    }

    public ValueTask DisposeAsync() => Town.DisposeAsync();
}
