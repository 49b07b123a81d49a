/*
 * Lets guilds of the highest level list themselves for students, and handles the applications. A
 * listing is the guild's Recruits flag, and the applications are ids in its Applicants. Apply adds
 * an id after withdrawing the player's others, and officers then accept or drop it. Leaving the
 * registry is delayed: Unregister queues it in leaving, a tick carries it out, and Keep can cancel
 * it in between.
 */
using VQ.Net;
using static VQ.Net.GuildSession;

namespace VQ.LocalServer;

/// <summary>The registry of guilds that take students, and the applications to them. A player has one application at most.</summary>
public sealed class TraineeDesk(World world)
{
    private const uint TooExperienced = 1, HasGuild = 2, NoRoom = 3; // why an application is refused

    /// <summary>
    /// The delay leaves time for Keep to be called when the disbanding that follows is refused.
    /// </summary>
    private const long TimeToDisband = 500; // ms

    /// <summary>
    /// The farewell is held here until the removal is due, as it goes to the applicants only then.
    /// </summary>
    private readonly List<(Hero Master, Guild Guild, string Farewell, long Due)> leaving = [];

    private GuildBook Book => GuildBook.Of(world);

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGBASE>(MP.GUILD, P.MP_GUILD_MUNPA_REGIST_SYN, (hero, _) => Register(hero));
        routes.On<MunhaNote>(MP.GUILD, P.MP_GUILD_MUNPA_DELETE_SYN, Unregister);
        routes.On<MSG_WORD>(MP.GUILD, P.MP_GUILD_MUNPA_CATALOG_SYN, (hero, request) => SendPage(hero, request.wData));
        routes.On<MunhaNote>(MP.GUILD, P.MP_GUILD_MUNPA_JOIN_SYN, (hero, request) => Apply(hero, Book.Find(request.Data)));
        routes.On<MSGBASE>(MP.GUILD, P.MP_GUILD_MUNHA_CATALOG_SYN, (hero, _) => SendApplicants(hero));
        routes.On<MSG_DWORD2>(MP.GUILD, P.MP_GUILD_MUNHA_ACCEPT_SYN, Accept);
        routes.On<MSG_DWORD2>(MP.GUILD, P.MP_GUILD_MUNHA_DELETE_SYN, Drop);
        world.Events.Ticked += now =>
        {
            foreach (var (master, guild, farewell, due) in leaving)
                if (due <= now) StopRecruiting(master, guild, farewell);
            // Entries are removed after the loop, since changing the list while it is enumerated
            // would throw.
            leaving.RemoveAll(one => one.Due <= now);
        };
    }

    /// <summary>Cancels a pending removal from the registry, because the guild can't be disbanded.</summary>
    public void Keep(Guild guild) => leaving.RemoveAll(one => one.Guild == guild);

    /// <summary>Withdraws a player's application, because they now have a guild or apply to another.</summary>
    /// <param name="quietIn">A guild whose officers aren't told, because the applicant joins it or applies to it.</param>
    public static void Withdraw(World world, Guild.Fellow applicant, Guild? quietIn = null)
    {
        foreach (var guild in GuildBook.Of(world).Guilds)
        {
            // Remove comes first in the condition, so the application is withdrawn from quietIn as
            // well; only the news to its officers is left out.
            if (guild.Applicants.Remove(applicant.Id) && guild != quietIn)
                TellOfficers(world, guild, P.MP_GUILD_MUNHA_OTHER_MASTER_ALRAM, new MSG_NAME { Name = applicant.Name });
        }
    }

    private static void TellOfficers(World world, Guild guild, int protocol, IWireStruct body)
    {
        foreach (var hero in world.HeroesOf(guild))
            if (hero.GuildRank() >= Senior) hero.Send(MP.GUILD, protocol, body);
    }

    private static void Register(Hero hero)
    {
        // A guild that is already listed is refused like one of too low a level.
        var guild = hero.GuildAs(Master) is { Level: MaxLevel, Recruits: false } fit ? fit : null;
        guild?.Recruits = true;
        hero.Reply(MP.GUILD, guild == null ? P.MP_GUILD_MUNPA_REGIST_NACK : P.MP_GUILD_MUNPA_REGIST_ACK);
    }

    // Clients ask this just before every disbanding, which may be refused. A guild that isn't listed is no fault.
    private void Unregister(Hero hero, MunhaNote request)
    {
        if (hero.GuildAs(Master) is { Recruits: true } guild) leaving.Add((hero, guild, request.Intro, world.Now + TimeToDisband));
    }

    private void StopRecruiting(Hero master, Guild guild, string farewell)
    {
        guild.Recruits = false;
        // The notes must go out before the list is cleared, as it tells who gets them.
        foreach (var applicant in Applicants(guild)) NoteDesk.Deliver(applicant, guild.Name, farewell);
        guild.Applicants.Clear();
        master.Reply(MP.GUILD, P.MP_GUILD_MUNPA_DELETE_ACK);
    }

    /// <param name="page">From 1 on.</param>
    private void SendPage(Hero hero, ushort page)
    {
        var listed = Book.Guilds.FindAll(guild => guild.Recruits);
        // Page 1 is the first chunk. Page 0 or one past the end finds no chunk and is answered
        // with an empty list.
        var shown = listed.Chunk(TraineeRegistry.PageSize).ElementAtOrDefault(page - 1) ?? [];
        hero.Send(MP.GUILD, P.MP_GUILD_MUNPA_CATALOG_ACK, new RawBody(w =>
        {
            // The count is that of all listed guilds, not of those on this page.
            new MSG_WORD2 { wData1 = page, wData2 = (ushort)listed.Count }.Write(w);
            foreach (var guild in shown) Entry(guild).Write(w);
        }));
    }

    private static TraineeGuild Entry(Guild guild) => new()
    {
        GuildIdx = (int)guild.Id,
        Count = guild.Count(Student),
        Mark = (int)(guild.Mark?.Number ?? 0),
        GuildName = guild.Name,
        Intro = guild.Intro,
    };

    private void Apply(Hero hero, Guild? guild)
    {
        if (hero.Level > GuildInvitation.LastStudentLevel) Refuse(TooExperienced);
        else if (hero.Guild() != null) Refuse(HasGuild);
        else if (guild is not { Recruits: true, Applicants.Count: < TraineeRegistry.MaxApplicants } || !guild.HasRoomFor(Student))
            Refuse(NoRoom);
        else
        {
            // This must come before the id is added, or it would remove the new application too.
            // Applying again to the same guild thus leaves one entry, now at the end.
            Withdraw(world, hero.Character.AsFellow(Student), quietIn: guild);
            guild.Applicants.Add(hero.Id);
            hero.Reply(MP.GUILD, P.MP_GUILD_MUNPA_JOIN_ACK);
            // The count already includes the new applicant.
            var news = new MSG_NAME_DWORD2 { Name = hero.Character.Name, dwData1 = hero.Id, dwData2 = (uint)guild.Applicants.Count };
            TellOfficers(world, guild, P.MP_GUILD_MUNPA_JOIN_MASTER_ALRAM, news);
        }

        void Refuse(uint why) => hero.Send(MP.GUILD, P.MP_GUILD_MUNPA_JOIN_NACK, new RawBody(w =>
        {
            new MSG_DWORD { dwData = why }.Write(w);
            w.Zero(sizeof(uint) + GuildWire.Name); // the date and the guild of a refusal that this server doesn't have
        }));
    }

    /// <summary>
    /// Ids that the roster doesn't find are left out, so this can be shorter than guild.Applicants.
    /// </summary>
    private RosterEntry[] Applicants(Guild guild) => [.. guild.Applicants.Select(world.Roster.Find).OfType<RosterEntry>()];

    private void SendApplicants(Hero hero)
    {
        var guild = hero.GuildAs(Senior);
        var applicants = guild == null ? [] : Applicants(guild);
        // A refusal has the same layout as an answer, with a count of 0.
        hero.Send(MP.GUILD, guild == null ? P.MP_GUILD_MUNHA_CATALOG_NACK : P.MP_GUILD_MUNHA_CATALOG_ACK, new RawBody(w =>
        {
            new MSG_DWORD { dwData = (uint)applicants.Length }.Write(w);
            foreach (var one in applicants) new Applicant { Index = one.Character.Id, Name = one.Character.Name }.Write(w);
        }));
    }

    private void Accept(Hero hero, MSG_DWORD2 request)
    {
        // Room and level are checked again, because both may have changed since the application.
        // The character comes from the roster entry, not from its Hero, so no hero on a map is
        // asked for.
        if (hero.GuildAs(Senior) is { Level: MaxLevel } guild && guild.Applicants.Contains(request.dwData1) && guild.HasRoomFor(Student)
            && world.Roster.Find(request.dwData1)?.Character is { Level: <= GuildInvitation.LastStudentLevel } applicant)
        {
            world.Enrol(guild, applicant.AsFellow(Student));
            hero.Send(MP.GUILD, P.MP_GUILD_MUNHA_ACCEPT_ACK, request);
        }
        else hero.Send(MP.GUILD, P.MP_GUILD_MUNHA_ACCEPT_NACK, request);
    }

    private static void Drop(Hero hero, MSG_DWORD2 request)
    {
        var guild = hero.GuildAs(Senior);
        // An id that isn't among the applicants changes nothing and is still confirmed; only a
        // lack of rank is refused.
        guild?.Applicants.Remove(request.dwData1);
        hero.Send(MP.GUILD, guild == null ? P.MP_GUILD_MUNHA_DELETE_NACK : P.MP_GUILD_MUNHA_DELETE_ACK, request);
    }
}
