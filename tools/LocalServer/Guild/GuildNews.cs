/*
 * Turns the book's guilds, members and unions into the records that clients read. SendGuildState
 * gives one member the whole picture, in the order guild, union, wars. FillAppearance writes the
 * guild's part of a character's looks, and ShowBadge reads such looks to tell the witnesses about
 * a change. A mark travels here only as its number; the picture itself is sent elsewhere on
 * request.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Makes the guild records that clients read, and sends them to members and to players who see a member.</summary>
public static class GuildNews
{
    public static GuildSummary Summary(this World world, Guild guild) => new()
    {
        Idx = guild.Id,
        MasterIdx = guild.Master.Id,
        MasterName = guild.Master.Name,
        Name = guild.Name,
        UnionIdx = GuildBook.Of(world).UnionOf(guild)?.Id ?? 0,
        MapNum = guild.Home,
        Level = guild.Level,
    };

    /// <summary>
    /// Online is worked out from the roster at the moment of the call, by a search through those
    /// online for each member; the book doesn't store it.
    /// </summary>
    public static GuildMemberInfo Record(this World world, Guild.Fellow member) => new()
    {
        Id = member.Id,
        Name = member.Name,
        Level = member.Level,
        Rank = member.Rank,
        Online = world.Roster.Online.Any(entry => entry.Character.Id == member.Id) ? 1 : 0,
    };

    /// <summary>Sends a member all about their guild, its union and its wars: clients forget these whenever they enter a map.</summary>
    /// <param name="protocol">The plain guild information, or the answer to joining.</param>
    public static void SendGuildState(Hero hero, Guild guild, int protocol = P.MP_GUILD_INFO)
    {
        var world = hero.World;
        var info = new GuildTotalInfo
        {
            dwObjectID = hero.Id,
            Guild = world.Summary(guild),
            Point = guild.Points,
            HuntedTotal = guild.Hunted,
            Members = [.. guild.Members.Select(world.Record)],
        };
        // Summary leaves the notice out, so it is added here for the member.
        info.Guild.Notice = guild.Notice;
        foreach (var time in guild.PlusTimes)
        {
            // The arrays are indexed by kind, so there is one place for each. Of two entries of
            // the same kind the later in the list would win.
            info.PlusTimeIdx[time.Kind] = time.Entry;
            // The end is turned into the server's local time before it is packed.
            info.PlusTimeEnd[time.Kind] = PackedDate.Of(time.End.ToLocalTime()).Bits;
        }
        hero.Send(MP.GUILD, protocol, info);
        // A guild without a union gets no union message at all, rather than an empty one.
        if (GuildBook.Of(world).UnionOf(guild) is { } union) hero.Send(MP.GUILD_UNION, P.MP_GUILD_UNION_INFO, world.Info(union));
        FieldWarDesk.SendWars(hero, guild);
    }

    public static UnionInfo Info(this World world, Union union) => new()
    {
        Union = union.Id,
        Name = union.Name,
        Mark = union.Mark?.Number ?? 0,
        Guilds = [.. world.GuildsOf(union).Select(guild => new UnionGuild { Idx = guild.Id, Name = guild.Name })],
    };

    /// <summary>
    /// Keeps the order of the union's list, in which the leading guild is first. Numbers that no
    /// guild has give null, and OfType drops them.
    /// </summary>
    public static Guild[] GuildsOf(this World world, Union union) => [.. union.Guilds.Select(GuildBook.Of(world).Find).OfType<Guild>()];

    public static void FillAppearance(World world, Character character, CHARACTER_TOTALINFO looks)
    {
        var book = GuildBook.Of(world);
        // Without a guild the looks stay as they came, so the fields below keep whatever values
        // they had.
        if (book.GuildOf(character.Id) is not { } guild) return;
        var member = guild.Member(character.Id)!;
        var union = book.UnionOf(guild);
        looks.MunpaID = guild.Id;
        looks.GuildName = guild.Name;
        looks.PositionInMunpa = member.Rank;
        looks.NickName = member.Nickname;
        // 0 stands for no mark, here and for the union below, and likewise for no union.
        looks.MarkName = guild.Mark?.Number ?? 0;
        looks.dwGuildUnionIdx = union?.Id ?? 0;
        looks.sGuildUnionName = union?.Name ?? "";
        looks.dwGuildUnionMarkIdx = union?.Mark?.Number ?? 0;
    }

    /// <summary>Sends the hero's guild, its mark and its union, or that there is none, to the players who see the hero.</summary>
    public static void ShowBadge(Hero hero)
    {
        // Built once, so that the three messages agree with each other and with what a player sees
        // who meets the hero later.
        var looks = CharacterRecords.Looks(hero);
        hero.TellWitnesses(MP.GUILD, P.MP_GUILDNAME_CHANGE, Named(hero.Id, looks.MunpaID, looks.GuildName));
        hero.TellWitnesses(MP.GUILD, P.MP_GUILDMARK_CHANGE, MarkOf(hero.Id, looks.MunpaID, looks.MarkName));
        hero.TellWitnesses(MP.GUILD_UNION, P.MP_GUILD_UNION_PLAYER_INFO, new RawBody(w =>
        {
            w.U32(hero.Id);
            w.Str(looks.sGuildUnionName, GuildWire.Name);
            // The hero's number goes out twice: ahead of the name and again as the first of these
            // three.
            w.U32Array([hero.Id, looks.dwGuildUnionIdx, looks.dwGuildUnionMarkIdx], 3);
        }));
    }

    public static MSG_DWORD3 MarkOf(uint player, uint guild, uint mark) => new() { dwData1 = player, dwData2 = guild, dwData3 = mark };

    /// <summary>A number and a name.</summary>
    public static RawBody Named(uint objectId, uint number, string name) => new(w =>
    {
        w.U32(objectId);
        w.U32(number);
        w.Str(name, GuildWire.Name);
    });
}
