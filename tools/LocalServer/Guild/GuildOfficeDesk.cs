/*
 * Carries out the decisions that officers make about their guild and passes the result to its
 * members. Each handler asks GuildAs for the rank it needs: Master for most, ViceMaster for the
 * notice. It then changes the Guild object directly and tells the members, or for a nickname
 * everyone around the bearer. Marks are spread in two ways: ChangeMark sends the picture to the
 * guild, and SendMark answers any client that asks for a picture by its number. Circulate takes a
 * list of guilds, so that one note can go to several at once.
 */
using VQ.Net;
using static VQ.Net.GuildSession;

namespace VQ.LocalServer;

/// <summary>
/// What a guild's officers decide: ranks, nicknames, its notice, its introduction and its mark. And notes to all members.
/// </summary>
public sealed class GuildOfficeDesk(World world)
{
    public const int NoteItem = 50510;

    private const int BadgeLevel = 2, Seniors = 2;
    private const ushort NotTheMaster = 726; // a message

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORDBYTE>(MP.GUILD, P.MP_GUILD_CHANGERANK_SYN, ChangeRank);
        routes.On<GuildNickname>(MP.GUILD, P.MP_GUILD_GIVENICKNAME_SYN, GiveNickname);
        routes.On<GuildNotice>(MP.GUILD, P.MP_GUILD_NOTICE_SYN, ChangeNotice);
        routes.On<GuildIntroUpdate>(MP.GUILD, P.MP_GUILD_INFOUPDATE_SYN, ChangeIntro);
        routes.On<GuildMarkImage>(MP.GUILD, P.MP_GUILDMARK_UPDATE_SYN, ChangeMark);
        routes.On<MSG_DWORD>(MP.GUILD, P.MP_GUILDMARK_REQUEST_SYN, SendMark);
        routes.On<GuildSendNote>(MP.GUILD, P.MP_GUILD_NOTE_SYN, SendNote);
        // Merely lets both kinds of note paper be used. The note itself arrives later as a request
        // of its own.
        world.Uses.On(kind => kind.Idx is NoteItem or GuildUnionSession.NoteItem, use => use.Accept());
    }

    /// <summary>Sends a note to all other members of these guilds. The writer's client uses the paper up after the answer.</summary>
    /// <returns>False when the writer has no paper.</returns>
    public static bool Circulate(Hero writer, int paper, IEnumerable<Guild> guilds, string text)
    {
        // Paper in either bag will do. It is only counted here, not taken.
        if (writer.Items.Count(paper, Slots.Bag) + writer.Items.Count(paper, Slots.MallBag) == 0) return false;
        foreach (var member in guilds.SelectMany(guild => guild.Members))
            if (member.Id != writer.Id && writer.World.Roster.Find(member.Id) is { } reader)
                NoteDesk.Deliver(reader, writer.Character.Name, text);
        return true;
    }

    /// <summary>
    /// Whether the rank can be given now. Student and Master fall to the last case, so nobody is
    /// made either through this request. A second vice master is refused, as is a third senior.
    /// </summary>
    private static bool HasPost(Guild guild, byte rank) => rank switch
    {
        MemberRank => true,
        Senior => guild.Level == MaxLevel && guild.Count(Senior) < Seniors,
        ViceMaster => guild.Count(ViceMaster) == 0,
        _ => false,
    };

    private void ChangeRank(Hero hero, MSG_DWORDBYTE request)
    {
        // Students are counted apart from the rest, so promoting one takes a place among the full
        // members and needs room there. Changes between the other ranks leave that count as it is.
        if (hero.GuildAs(Master) is not { } guild || guild.Member(request.dwData) is not { Rank: < Master } member
            || !HasPost(guild, request.bData) || member.Rank == Student && !guild.HasRoomFor(request.bData))
        {
            // Clients show nothing for the refusal of a rank change, but they show this one.
            hero.Reply(MP.GUILD, P.MP_GUILD_DELETEMEMBER_NACK);
            return;
        }
        member.Rank = request.bData;
        world.Tell(guild, MP.GUILD, P.MP_GUILD_CHANGERANK_ACK, request);
    }

    private void GiveNickname(Hero hero, GuildNickname request)
    {
        // Refuses spaces, control characters and apostrophes. An empty nickname has no such
        // character, so it passes and clears the old one.
        if (hero.GuildAs(Master) is not { Level: >= BadgeLevel } guild || guild.Member(request.Target) is not { } member
            || request.Nick.Any(c => c is <= ' ' or '\''))
        {
            hero.Reply(MP.GUILD, P.MP_GUILD_GIVENICKNAME_NACK);
            return;
        }
        member.Nickname = request.Nick;
        // The new name is stored in any case, but announced only if the member has a hero in the
        // world.
        world.Roster.Find(member.Id)?.Hero?.TellAll(MP.GUILD, P.MP_GUILD_GIVENICKNAME_ACK, request);
    }

    private void ChangeNotice(Hero hero, GuildNotice request)
    {
        if (hero.GuildAs(ViceMaster) is not { } guild) return;
        guild.Notice = request.Text;
        world.Tell(guild, MP.GUILD, P.MP_GUILD_NOTICE_ACK, new GuildNotice { Guild = guild.Id, Text = request.Text });
    }

    private static void ChangeIntro(Hero hero, GuildIntroUpdate request)
    {
        var guild = hero.GuildAs(Master);
        guild?.Intro = request.Intro;
        // The same body goes with both answers; the protocol number tells success from refusal.
        hero.Send(MP.GUILD, guild == null ? P.MP_GUILD_INFOUPDATE_NACK : P.MP_GUILD_INFOUPDATE_ACK, new MSG_WORD { wData = NotTheMaster });
    }

    private void ChangeMark(Hero hero, GuildMarkImage request)
    {
        if (hero.GuildAs(Master) is not { Level: >= BadgeLevel } guild)
        {
            hero.Reply(MP.GUILD, P.MP_GUILDMARK_UPDATE_NACK);
            return;
        }
        // A new number for each picture, even for the same guild: under the old number clients
        // would go on showing the picture they have kept.
        guild.Mark = new(world.Book.NewId(), request.Pixels);
        world.Tell(guild, MP.GUILD, P.MP_GUILDMARK_UPDATE_ACK, Image(guild));
        // The picture has gone to the members by now, so the number that the badge brings is
        // already known to them.
        foreach (var member in world.HeroesOf(guild)) GuildNews.ShowBadge(member);
    }

    private void SendMark(Hero hero, MSG_DWORD request)
    {
        // Searches guild marks only. A guild without a mark compares as null and never matches.
        if (GuildBook.Of(world).Guilds.Find(guild => guild.Mark?.Number == request.dwData) is { } bearer)
            hero.Send(MP.GUILD, P.MP_GUILDMARK_REQUEST_ACK, Image(bearer));
        else hero.Reply(MP.GUILD, P.MP_GUILDMARK_REQUEST_NACK);
    }

    /// <summary>
    /// Needs a guild that has a mark; both callers make sure of it.
    /// </summary>
    private static GuildMarkImage Image(Guild guild) => new() { Guild = guild.Id, Mark = guild.Mark!.Number, Pixels = guild.Mark.Pixels };

    private static void SendNote(Hero hero, GuildSendNote request)
    {
        // Without a guild or paper there is no answer, so the writer's client keeps its paper.
        if (hero.Guild() is { } guild && Circulate(hero, NoteItem, [guild], request.Note))
            hero.Reply(MP.GUILD, P.MP_GUILD_NOTE_ACK);
    }
}
