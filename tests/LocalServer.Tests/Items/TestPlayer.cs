namespace VQ.LocalServer.Tests;

/// <summary>A player with a real item session, whose items can be compared with those that the server stores.</summary>
public sealed class TestPlayer
{
    private const string Echo = "@MOCKSNAP@1/"; // begins the server's answer to "snapshot"

    private readonly TestServer server;
    private readonly string name;
    private VqClient client;
    private int echoes;

    public TestPlayer(TestServer server, string name)
    {
        this.server = server;
        this.name = name;
        client = server.EnterNewPlayer(name);
        Prepare();
    }

    public GameClient Game => client.Game;
    public ItemSession Items => Game.Items;
    public WorldSession World => Game.World!;

    /// <summary>How many uses, tickets and stones the server has refused.</summary>
    public int Refusals { get; private set; }

    public void LogInAgain()
    {
        client.Close();
        server.Until(() => server.Invoke(world => world.Roster.Find(World.HeroId)?.Online == false), "the logout");
        client = server.Client();
        server.LogIn(client, name, "secret99");
        server.EnterWorld(client);
        Prepare();
    }

    public bool Order(string order) => Game.Send(MP.CHAT, P.MP_CHAT_ALL, new TESTMSG { Msg = ".mock " + order });

    /// <summary>Whether a message answers the order "snapshot".</summary>
    public static bool IsEcho(Packet packet) => packet.Category == MP.SIGNAL && packet.Read(new TESTMSG()).Msg.StartsWith(Echo);

    /// <summary>Waits until the server has answered all requests, and the client's replies to those answers.</summary>
    public void Settle()
    {
        for (long sent = -1; sent != Game.Stats.MessagesSent;)
        {
            var before = echoes;
            server.Until(() => Game.State == GameState.InWorld, "the world");
            Order("snapshot");
            sent = Game.Stats.MessagesSent;
            server.Until(() => echoes > before || Game.State != GameState.InWorld, "the server's answers");
        }
    }

    /// <summary>Waits until the server has received all requests.</summary>
    public void Arrive()
    {
        var mana = ServersMana() == 1 ? 2u : 1u;
        Order($"mana {mana}");
        server.Until(() => ServersMana() == mana, "the server to receive what was sent");

        uint ServersMana() => server.Invoke(world => world.FindHero(World.HeroId)!.Mana);
    }

    /// <summary>Gets an item by a test order; a mall good has its seal broken.</summary>
    public ITEMBASE Get(int kind, int count = 1, string order = "loot")
    {
        Order($"{order} {kind} {count}");
        Settle();
        var item = Items.All.Where(item => item.InfoIdx == kind).MaxBy(item => item.Id)!;
        if (item.IsSealed) AssertGranted(Items.UnsealShopItem(item));
        return item;
    }

    /// <summary>Checks that a request was sent and granted, and that both sides agree afterwards.</summary>
    public void AssertGranted(bool sent) => Ends(sent, refusals: 0);

    public void AssertRefused(bool sent) => Ends(sent, refusals: 1);

    public bool Has(int kind) => Items.All.Any(item => item.InfoIdx == kind);

    public ITEMBASE Find(int kind) => Items.All.First(item => item.InfoIdx == kind);

    public T OnServer<T>(Func<Hero, T> look) => server.Invoke(world => look(world.Roster.Find(World.HeroId)!.Hero!));

    public void AssertAgrees(string after)
    {
        var kept = OnServer(hero =>
            Listing(hero.Items.All.Select(ItemWire.ToWire), hero.Character.Money, hero.Character.Gold, hero.MaxLife, hero.MaxMana));
        var shown = Listing(Items.All, World.Money, World.GoldMoney, World.MaxLife, World.MaxMana);
        Assert.True(kept.SetEquals(shown), $"""
            after {after}
            server: {string.Join(", ", kept.Except(shown))}
            client: {string.Join(", ", shown.Except(kept))}
            """);
    }

    private static HashSet<string> Listing(IEnumerable<ITEMBASE> items, uint money, uint gold, uint life, uint mana) =>
    [
        $"money {money}, gold {gold}, life {life}, mana {mana}",
        .. items.Select(item => $"{item.Position}:{item.InfoIdx}x{item.Durability}#{item.Id} "
            + $"{item.IsSealed}/{item.ItemStatic}/{item.RareIdx}/{item.StoneIdx}"),
    ];

    private void Ends(bool sent, int refusals)
    {
        Assert.True(sent, "the session did not send the request");
        var before = Refusals;
        Settle();
        Assert.Equal((refusals, false), (Refusals - before, Items.Busy));
        AssertAgrees("the request");
    }

    private void Prepare()
    {
        Items.UseRefused += _ => Refusals++;
        Game.SystemMessage += line => echoes += line.StartsWith(Echo) ? 1 : 0;
        Game.Npc.RequestWarehouse(SampleTables.Keeper);
        Items.ShopStorageSyn();
        Settle();
    }
}
