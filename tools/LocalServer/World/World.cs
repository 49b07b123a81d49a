using System.Numerics;
using VQ.Engine;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>All maps that have been visited since the start, the timer that updates them, and the services that all desks share.</summary>
public sealed class World : IDisposable
{
    private const long SaveEvery = 5_000; // ms

    // What the client's activity pages ask for, and this server has no desk for.
    private static readonly HashSet<string> unservedPages =
        [".bp", ".col", ".db", ".fh", ".it", ".oe", ".point", ".raid", ".rank", ".tower", ".war"];

    private readonly PeriodicTimer timer = new(TimeSpan.FromMilliseconds(100));
    private readonly List<Place> places = [];
    private readonly SaveWarning saveWarning;
    private long nextSave;

    public World(ServerOptions options, AccountBook book)
    {
        Options = options;
        Book = book;
        Atlas = options.Atlas ?? AtlasTables.Read(options.Tables);
        GameData = options.GameData ?? GameData.Read(options.Tables);
        Chance = new(on: !options.TestRuns);
        Roster = new(book);
        StandIns = new(this);
        GameMasters = new(this);
        Hints = new(this);
        saveWarning = new(this);
    }

    public ServerOptions Options { get; }
    public AccountBook Book { get; }
    public Atlas Atlas { get; }
    public GameData GameData { get; }
    public Chance Chance { get; }
    public Roster Roster { get; }
    public StandIns StandIns { get; }
    public GameMasters GameMasters { get; }
    public Hints Hints { get; }
    public WorldEvents Events { get; } = new();

    /// <summary>Which hero may strike which.</summary>
    public AttackRules AttackRules { get; } = new();

    /// <summary>The requests of heroes.</summary>
    public Routes<Hero> Routes { get; } = new(Log.Warn);

    /// <summary>The lines of chat that begin with ".", by the name that follows it.</summary>
    public CommandTable Commands { get; } = new();

    /// <summary>What may follow ".mock " in test runs.</summary>
    public CommandTable Orders { get; } = new();

    /// <summary>What each kind of item does when it is used.</summary>
    public ItemUses Uses { get; } = new();

    /// <summary>
    /// Maps with a rule for heroes who come by a portal, by number. Given hero, map and channel, the rule returns the place to enter,
    /// or null to refuse.
    /// </summary>
    public Dictionary<int, Func<Hero, Atlas.Map, int, Place?>> EntranceRules { get; } = [];

    public bool TestRuns => Options.TestRuns;

    /// <summary>Each map stands once on every channel.</summary>
    public int Channels => Options.Channels;

    /// <summary>The world's clock, in ms.</summary>
    public long Now => NetClock.Now();

    public IEnumerable<Hero> Heroes => places.SelectMany(place => place.Heroes);

    /// <summary>
    /// Carries out a line of chat that is a command: a dot and a letter. Known or not, such a line is never said aloud. A game master
    /// is told of an unknown word, unless it is one that clients send by themselves.
    /// </summary>
    /// <returns>False for a line that is no command.</returns>
    public bool TryRunCommand(Hero hero, string line)
    {
        if (line is not ['.', var first, ..] || !char.IsAsciiLetter(first)) return false;
        if (Commands.Run(hero, line[1..])) return true;
        var word = line.Split(' ')[0];
        ClientLog.Info($"[server] there is no command \"{word}\"");
        if (hero.Player.Account.IsGameMaster && !unservedPages.Contains(word)) hero.Signal($"[GM] There is no word {word}; .gm lists them");
        return true;
    }

    /// <summary>The place for a map on a channel; it is created when it is first needed.</summary>
    public Place Place(Atlas.Map map, int channel) =>
        places.Find(place => place.Map.Number == map.Number && place.Channel == channel && !place.IsInstance)
        ?? AddWithMonsters(new(this, map, channel));

    /// <summary>Opens a copy of a map, with its own monsters, for the heroes who are sent there. The caller must close it.</summary>
    /// <param name="takesBack">Whether players who lose their connection there return to the same instance.</param>
    public Place OpenInstance(Atlas.Map map, int channel, bool takesBack = false) =>
        AddWithMonsters(new(this, map, channel) { IsInstance = true, TakesBack = takesBack });

    /// <summary>Closes an instance. Heroes who are still in it return to where they last stood outside.</summary>
    public void CloseInstance(Place instance)
    {
        foreach (var hero in instance.Heroes.ToArray()) SendBack(hero);
        foreach (var entry in Roster.Online)
            if (entry.Player!.Journey?.To == instance) entry.Player.Journey = null;
        places.Remove(instance);
    }

    /// <summary>Closes an instance if no player is in it or on the way to it. Returns whether it did.</summary>
    public bool CloseIfDeserted(Place instance)
    {
        if (instance.Heroes.Any(hero => hero.Player.Peer is not StandIn)) return false;
        if (Roster.Online.Any(entry => entry.Player!.Journey?.To == instance)) return false;
        CloseInstance(instance);
        return true;
    }

    /// <summary>Answers a client that asks to leave its instance.</summary>
    public void AnswerLeaveRequest(Hero hero, bool may = true)
    {
        if (may) SendBack(hero);
        else hero.Send(MP.USERCONN, P.MP_USERCONN_GAMEIN_NACK, new MSGBASE());
    }

    /// <summary>Sends a hero out of an instance, to where they last stood outside. A dead hero is revived.</summary>
    public void SendBack(Hero hero)
    {
        if (hero.Dead) hero.Revive(hero.MaxLife, Now);
        var character = hero.Character;
        hero.Player.Travel(Place(Atlas.Find(character.Map) ?? Atlas.First, character.Channel), new(character.X, character.Z));
    }

    /// <summary>The way into the instance where the player lost the connection; null when there is none.</summary>
    public Journey? WayBack(Character character)
    {
        foreach (var place in places)
            if (place.SpotOf(character) is { } spot) return new(character, place, spot);
        return null;
    }

    /// <summary>Where a character logs in and rises again.</summary>
    public (Atlas.Map Map, Vector2 Spot) HomeOf(Character character) =>
        character.Home is { } home && Atlas.Find(home.Map) is { } map ? (map, new(home.X, home.Z)) : (Atlas.First, Atlas.First.Start);

    /// <summary>The list that a player is shown before choosing a channel of the map.</summary>
    public MSG_CHANNEL_INFO DescribeChannels(Atlas.Map map)
    {
        var list = new MSG_CHANNEL_INFO { wMoveMapNum = map.Number, Count = (byte)Channels };
        for (var i = 0; i < Channels; i++)
        {
            list.PlayerNum[i] = (ushort)places.Where(place => place.Channel == i).Sum(place => place.Heroes.Count);
            list.RegenRate[i] = list.DropRate[i] = list.ExpRate[i] = list.AbilityExpRate[i] = list.MoneyRate[i] = 1;
        }
        return list;
    }

    /// <summary>Ends when the world is disposed.</summary>
    public async Task Run()
    {
        while (await timer.WaitForNextTickAsync()) Tick();
    }

    /// <summary>Updates all places and saves the accounts when it is time. Called ten times a second.</summary>
    public void Tick()
    {
        foreach (var place in places.ToArray()) Tick(place); // a tick may open or close a place
        Events.OnTicked(Now);
        if (Now >= nextSave) _ = Save();
    }

    /// <summary>
    /// Saves the book at the next tick, after a trade or another change that a crash should not undo. The book is written
    /// between two requests only, so it never holds half of a trade.
    /// </summary>
    public void SaveSoon() => nextSave = 0;

    public void Dispose() => timer.Dispose();

    private void Tick(Place place)
    {
        try
        {
            place.Tick(Now);
        }
        catch (Exception e)
        {
            Log.Error($"[server] map {place.Map.Number}", e);
        }
    }

    private async Task Save()
    {
        nextSave = Now + SaveEvery;
        foreach (var hero in Heroes) hero.RememberSpot();
        saveWarning.OnSaved(await Book.Save());
    }

    private Place AddWithMonsters(Place place)
    {
        places.Add(place);
        foreach (var home in place.Map.MonsterSpawns)
            if (GameData.Monster(home.Monster) is { } kind) place.Spawn(kind, home.At);
        return place;
    }
}
