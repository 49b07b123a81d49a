/*
 * Runs a timed war of guilds on one instance and keeps score. Start opens the ground, empties the
 * tallies and invites heroes with a guild; Enter lets them travel there while the war lasts. A
 * fall caused by a hero goes through Count, which updates the tallies and shows them to everyone
 * on the map. End sends the final tables to all players, and the ticker closes the instance
 * TimeToLeave later.
 */
using VQ.Net;
using static VQ.Net.GuildWarSession;

namespace VQ.LocalServer;

/// <summary>The war of all guilds: half an hour on one map, in which every kill counts for the killer and the killer's guild.</summary>
public sealed class GuildWarDesk(World world)
{
    private const uint Field = 30, Offer = 1, Begun = 2, Over = 3, NoGuild = 1, NotNow = 5;
    private const long Length = 1_800_000, TimeToLeave = 5_000; // ms

    /// <summary>
    /// Keyed by guild id and hero id. They are emptied at Start rather than at End, so the
    /// standings remain readable while the map is still open.
    /// </summary>
    private readonly Dictionary<uint, Tally> guilds = [], heroes = [];
    private Place? ground;
    private bool fighting;
    private long until;

    public void Open(Routes<Hero> routes)
    {
        // Without an open ground a game master's request isn't taken over here, while other
        // players' requests reach Enter and are refused there.
        routes.Divert<MSG_DWORD5>(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_SYN,
            (hero, request) => request.dwData1 == Field && (ground != null || !hero.Player.Account.IsGameMaster), (hero, _) => Enter(hero));
        world.AddWarCommand("guildwar", "soon | start | end", (_, word) => word switch
        {
            "soon" => Warn(),
            "start" => Start(),
            "end" => End(),
            _ => throw new InvalidArgumentsException(),
        });
        world.AttackRules.Add((striker, target) =>
            striker.Place != ground ? Verdict.NotApplicable
            : fighting && striker.Guild() != target.Guild() ? Verdict.AllowedInContest
            : Verdict.Forbidden);
        world.Events.Entered += hero =>
        {
            if (hero.Place == ground) Show(hero);
        };
        world.OfferWayToWar(() => fighting, Invite);
        world.Events.Fell += Count;
        world.Events.Ticked += now =>
        {
            // End returns true when the deadline first passes and sets a new one, 5,000 ms later;
            // the second time it returns false and the instance is closed.
            if (ground == null || now < until || End()) return;
            world.CloseInstance(ground);
            ground = null;
        };
    }

    private bool Warn()
    {
        const uint seconds = 300;
        // Clients get the time of day: at 20:58 they are told 21 and 3. Nothing is scheduled here,
        // so the war still needs its own start command.
        var start = DateTime.Now.AddSeconds(seconds);
        world.Heroes.Numbers(MP.GUILDWAR, MP_GUILDWAR_DAY_INFO_SYN, (uint)start.Hour, (uint)start.Minute);
        world.Heroes.Numbers(MP.GUILDWAR, MP_GUILDWAR_NOTE_USER, seconds, 0, 0);
        return true;
    }

    private bool Start()
    {
        if (ground != null || world.Atlas.Find(Field) is not { } map) return false;
        ground = world.OpenInstance(map, 0, takesBack: true);
        until = world.Now + Length;
        guilds.Clear();
        heroes.Clear();
        world.Heroes.Numbers(MP.GUILDWAR, MP_GUILDWAR_NOTE_USER, Begun, 0, 0);
        foreach (var hero in world.Heroes) Invite(hero);
        return fighting = true;
    }

    // Heroes in a dungeon or in another war are called when they come home.
    private static void Invite(Hero hero)
    {
        if (hero is { Place.IsInstance: false } && hero.Guild() != null) hero.Numbers(MP.GUILDWAR, MP_GUILDWAR_NOTE_USER, Offer, Field, 1);
    }

    private void Enter(Hero hero)
    {
        if (fighting && hero.Guild() != null && hero is { Dead: false, Place.IsInstance: false })
            hero.Player.Travel(ground!, ground!.Map.Start);
        else hero.Numbers(MP.GUILDWAR, MP_GUILDWAR_MOVE_MAP_NACK, fighting ? NoGuild : NotNow, 0);
    }

    private void Count(Hero victim, Fighter from)
    {
        // Falls elsewhere, after the end, or by something other than a hero leave the score
        // unchanged.
        if (!fighting || victim.Place != ground || from is not Hero killer) return;
        foreach (var tally in TalliesOf(killer)) tally.Kills++;
        foreach (var tally in TalliesOf(victim)) tally.Deaths++;
        foreach (var hero in ground!.Heroes) Show(hero);
    }

    /// <summary>
    /// Yields the hero's tally and then the guild's, if there is one, creating each on first use.
    /// It runs lazily, so the guild's tally is created only when the caller enumerates that far.
    /// </summary>
    private IEnumerable<Tally> TalliesOf(Hero hero)
    {
        heroes.TryAdd(hero.Id, new(hero.Character.Name));
        yield return heroes[hero.Id];
        if (hero.Guild() is not { } guild) yield break;
        guilds.TryAdd(guild.Id, new(guild.Name));
        yield return guilds[guild.Id];
    }

    private void Show(Hero hero)
    {
        // ToArray runs the iterator to its end, so the hero's guild has a row in the table sent
        // next, even with no kills. Taking just the first item would skip that.
        var own = TalliesOf(hero).ToArray()[0];
        hero.Write(MP.GUILDWAR, MP_GUILDWAR_GUILDWARINFO, WriteGuilds);
        hero.Numbers(MP.GUILDWAR, MP_GUILDWAR_CPLAYERWARINFO, own.Kills, own.Deaths, WarIng);
    }

    private void WriteGuilds(ByteWriter w)
    {
        w.U8((byte)(fighting ? WarIng : WarEnd));
        w.U16((ushort)guilds.Count);
        w.U32((uint)(Math.Max(0, until - world.Now) / 1000));
        foreach (var (id, tally) in guilds.OrderByDescending(guild => guild.Value.Kills))
        {
            w.U32(id);
            w.WriteName(tally.Name);
            w.U32Array([tally.Kills, tally.Deaths], 2);
        }
    }

    private void WriteHeroes(ByteWriter w)
    {
        var best = heroes.Values.OrderByDescending(tally => tally.Kills).Take(3).ToArray();
        w.U16((ushort)best.Length);
        foreach (var tally in best)
        {
            w.WriteName(tally.Name);
            w.U32(tally.Kills);
        }
    }

    private bool End()
    {
        if (!fighting) return false;
        // Cleared before the tables are written, because WriteGuilds turns it into WarEnd.
        fighting = false;
        until = world.Now + TimeToLeave;
        world.Heroes.Numbers(MP.GUILDWAR, MP_GUILDWAR_NOTE_USER, Over, 0, 0);
        foreach (var hero in world.Heroes)
        {
            hero.Write(MP.GUILDWAR, MP_GUILDWAR_GUILDRANDLIST, WriteGuilds);
            hero.Write(MP.GUILDWAR, MP_GUILDWAR_PLAYERRANDLIST, WriteHeroes);
        }
        return true;
    }

    private sealed class Tally(string name)
    {
        public string Name => name;
        public uint Kills { get; set; }
        public uint Deaths { get; set; }
    }
}
