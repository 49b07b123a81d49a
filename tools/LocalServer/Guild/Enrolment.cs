/*
 * Carries out each change of membership in the guild book and then brings clients into line with
 * it. Found, Enrol, Dismiss and Disband first change or announce the membership, then send the
 * affected heroes their new state and badge. Offline members are changed in the book alone. The
 * order of change and announcement decides who receives which message.
 */
using VQ.Net;
using static VQ.Net.GuildSession;

namespace VQ.LocalServer;

/// <summary>Changes guild membership and tells the players concerned. The caller has checked that the change is allowed.</summary>
public static class Enrolment
{
    /// <summary>
    /// Accepts ASCII letters and digits and characters from the Thai block, but no spaces or
    /// punctuation: "Wolf7" passes, "Red Wolf" and an empty name don't.
    /// </summary>
    public static bool IsName(string name) =>
        name.Length > 0 && name.All(c => char.IsAsciiLetterOrDigit(c) || c is >= '\u0E01' and <= '\u0E5B');

    public static Guild.Fellow AsFellow(this Character character, byte rank) =>
        new() { Id = character.Id, Name = character.Name, Level = character.Level, Rank = rank };

    /// <param name="master">May be offline, or a character that doesn't exist.</param>
    public static Guild Found(this World world, Guild.Fellow master, string name, ushort home, byte level = 1)
    {
        var book = GuildBook.Of(world);
        TraineeDesk.Withdraw(world, master);
        master.Rank = Master;
        var guild = new Guild { Id = book.NewId(), Name = name, Home = home, Level = level, Members = [master] };
        book.Guilds.Add(guild);
        // The guild exists from here on, even if its master isn't online to be told.
        if (world.MasterOf(guild) is not { } hero) return guild;
        hero.Send(MP.GUILD, P.MP_GUILD_CREATE_ACK, GuildNews.Named(hero.Id, guild.Id, name));
        GuildNews.SendGuildState(hero, guild);
        GuildNews.ShowBadge(hero);
        return guild;
    }

    public static void Enrol(this World world, Guild guild, Guild.Fellow member)
    {
        TraineeDesk.Withdraw(world, member, quietIn: guild);
        // The guild is told before the newcomer joins the list, so this message goes to the
        // existing members; the newcomer gets the full guild state below instead.
        world.Tell(guild, MP.GUILD, P.MP_GUILD_ADDMEMBER_ACK, new RawBody(w =>
        {
            GuildNews.Named(member.Id, guild.Id, guild.Name).Write(w);
            world.Record(member).Write(w);
        }));
        guild.Members.Add(member);
        if (world.Roster.Find(member.Id)?.Hero is not { } hero) return;
        GuildNews.SendGuildState(hero, guild, member.Rank == Student ? P.MP_GUILD_ACCEPT_STUDENT_ACK : P.MP_GUILD_ACCEPT_ACK);
        // The mark is announced separately, and only if the guild has one.
        if (guild.Mark != null) hero.Send(MP.GUILD, P.MP_GUILDMARK_CHANGE, GuildNews.MarkOf(hero.Id, guild.Id, guild.Mark.Number));
        GuildNews.ShowBadge(hero);
    }

    public static void Dismiss(this World world, Guild guild, Guild.Fellow member, bool expelled)
    {
        var gone = new MSG_DWORDBYTE { dwData = member.Id, bData = expelled ? (byte)1 : (byte)0 };
        // Removal comes first, so that the announcement goes to those who remain. The former
        // member is told separately below, with a different message for leaving than for being
        // expelled.
        guild.Members.Remove(member);
        world.Tell(guild, MP.GUILD, P.MP_GUILD_DELETEMEMBER_ACK, gone);
        if (world.Roster.Find(member.Id)?.Hero is not { } hero) return;
        // Otherwise the former member's client would go on listing the union's guilds.
        if (GuildBook.Of(world).UnionOf(guild) is { } union)
            hero.Send(MP.GUILD_UNION, P.MP_GUILD_UNION_DESTROY_ACK, UnionDesk.Ended(union, UnionDesk.Parting.Silent));
        hero.Send(MP.GUILD, expelled ? P.MP_GUILD_DELETEMEMBER_ACK : P.MP_GUILD_SECEDE_ACK, gone);
        GuildNews.ShowBadge(hero);
    }

    public static void Disband(this World world, Guild guild)
    {
        // The members are looked up while the guild is still in the book. Their badges are shown
        // after its removal, so that they no longer carry its name.
        var heroes = world.HeroesOf(guild);
        GuildBook.Of(world).Guilds.Remove(guild);
        foreach (var hero in heroes)
        {
            hero.Reply(MP.GUILD, P.MP_GUILD_BREAKUP_ACK);
            GuildNews.ShowBadge(hero);
        }
        // Where it held the castle or the fort, no tax is taken any more.
        if (WarBook.Of(world).Castle.Guild == guild.Id) CastleDesk.TellTown(world);
        if (WarBook.Of(world).Fort.Guild == guild.Id) FortDesk.TellTown(world);
    }
}
