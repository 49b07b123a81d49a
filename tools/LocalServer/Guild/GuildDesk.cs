/*
 * Checks the requests by which players found, join and leave guilds, and hands those that pass to
 * world methods such as Found, Enrol, Dismiss and Disband. Open binds the handlers and the world
 * events, so nothing here reacts before it has run. An invitation takes two steps: Invite records
 * the inviter and the offered rank in the guest's own state, then Accept spends that record and
 * repeats the checks of Objection. The event handlers copy names and levels from characters into
 * the guild's member records and tell the guild who comes, goes or changes level.
 */
using VQ.Net;
using static VQ.Net.GuildSession;

namespace VQ.LocalServer;

/// <summary>Founding and disbanding guilds, joining and leaving them, and which members are online.</summary>
public sealed class GuildDesk(World world, TraineeDesk trainees)
{
    public const int Leadership = 411; // an ability

    private const byte NotAllowed = 1, BadName = 2; // why a guild isn't founded
    private const byte HasGuild = 9, NotNow = 10, StudentsFull = 11, TooExperienced = 27; // why a player isn't invited
    private const string InviterGone = "ผู้ที่เชิญคุณไม่อยู่ในเกมแล้ว"; // the client has no message for it

    private GuildBook Book => GuildBook.Of(world);

    public void Open(Routes<Hero> routes)
    {
        routes.On<GuildCreateRequest>(MP.GUILD, P.MP_GUILD_CREATE_SYN, Create);
        routes.On<MSGBASE>(MP.GUILD, P.MP_GUILD_BREAKUP_SYN, (hero, _) => BreakUp(hero));
        routes.On<MSG_DWORD>(MP.GUILD, P.MP_GUILD_ADDMEMBER_SYN, (hero, request) => Invite(hero, request.dwData, MemberRank));
        routes.On<MSG_DWORD>(MP.GUILD, P.MP_GUILD_ADDSTUDENT_SYN, (hero, request) => Invite(hero, request.dwData, Student));
        routes.On<MSG_DWORD>(MP.GUILD, P.MP_GUILD_INVITE_ACCEPT, (hero, request) => Accept(hero, request.dwData, MemberRank));
        routes.On<MSG_DWORD>(MP.GUILD, P.MP_GUILD_INVITE_AS_STUDENT_ACCEPT, (hero, request) => Accept(hero, request.dwData, Student));
        routes.On<MSG_DWORD>(MP.GUILD, P.MP_GUILD_INVITE_DENY, Decline);
        routes.On<MSG_DWORD>(MP.GUILD, P.MP_GUILD_DELETEMEMBER_SYN, Expel);
        routes.On<MSGBASE>(MP.GUILD, P.MP_GUILD_SECEDE_SYN, (hero, _) => Secede(hero));
        world.Events.FillingAppearance += (character, looks) => GuildNews.FillAppearance(world, character, looks);
        world.Events.Entered += Entered;
        world.Events.LoggedIn += hero => TellPresence(hero.Character, online: true);
        world.Events.LoggedOut += character => TellPresence(character, online: false);
        world.Events.LevelChanged += (hero, _) => TellLevel(hero);
    }

    private static void Entered(Hero hero)
    {
        if (hero.Guild() is not { } guild) return;
        // GuildOf finds a guild through its member list, so a hero who has a guild also has a
        // record in it. The record is refreshed before the state is sent, so the hero's own list
        // shows the current name and level.
        var member = guild.Member(hero.Id)!;
        member.Name = hero.Character.Name;
        member.Level = hero.Character.Level;
        GuildNews.SendGuildState(hero, guild);
    }

    /// <summary>
    /// Kept with the guest, not the inviter. As a set of pairs it holds a repeated invitation once,
    /// but one inviter's offers as member and as student stand side by side.
    /// </summary>
    private static HashSet<(uint Inviter, byte Rank)> InvitationsOf(Hero hero) => hero.States.Of<Invited>().By;

    private void Create(Hero hero, GuildCreateRequest request)
    {
        // All three must hold: no guild yet, the level for founding, and at least one level of the
        // Leadership ability. The name is looked at only after this and the clerk check have
        // passed, and a name that differs from a taken one just by case counts as taken.
        var fit = hero.Guild() == null && hero.Level >= CreateLevel && Abilities.Of(hero.Character).Level(Leadership) > 0;
        if (!fit || !hero.IsServedBy(Job.KeepsGuilds)) Refuse(NotAllowed);
        else if (!Enrolment.IsName(request.Name) || Book.Find(request.Name) != null) Refuse(BadName);
        else world.Found(hero.Character.AsFellow(Master), request.Name, hero.Map.Number).Intro = request.Intro;

        void Refuse(byte why) => hero.Send(MP.GUILD, P.MP_GUILD_CREATE_NACK, new MSG_BYTE { bData = why });
    }

    // A guild with goods or money can't be disbanded, because they would be lost.
    private void BreakUp(Hero hero)
    {
        var guild = hero.GuildAs(Master);
        // The empty list pattern and the zero match only a guild with nothing in its warehouse. A
        // guild in a union or a field war is refused too, since both refer to it by its number.
        if (guild is { Items: [], Money: 0 } && Book.UnionOf(guild) == null && !Book.WarsOf(guild).Any()) world.Disband(guild);
        else
        {
            if (guild != null) trainees.Keep(guild);
            hero.Send(MP.GUILD, P.MP_GUILD_BREAKUP_NACK, new MSGBASE());
        }
    }

    /// <returns>0 when the guest may join.</returns>
    private static byte Objection(Hero inviter, Hero? guest, byte rank)
    {
        // A student may be invited from a lower rank than a full member: Senior is asked for here
        // instead of ViceMaster. A guest who can't be found gets the same answer as an inviter
        // without the rank.
        if (guest == null || inviter.GuildAs(rank == Student ? Senior : ViceMaster) is not { } guild) return NotNow;
        if (guest.Guild() != null) return HasGuild;
        if (rank == Student && guest.Level > GuildInvitation.LastStudentLevel) return TooExperienced;
        // Only a guild of the highest level takes students, however much room it has.
        if (rank == Student && guild.Level < MaxLevel) return NotNow;
        return guild.HasRoomFor(rank) ? (byte)0 : rank == Student ? StudentsFull : NotNow;
    }

    private static void Invite(Hero hero, uint player, byte rank)
    {
        // The number comes from the client and may belong to nobody or to something other than a
        // player. The cast then gives null, which Objection turns into NotNow.
        var guest = hero.Place!.Find(player) as Hero;
        var why = Objection(hero, guest, rank);
        if (why != 0)
        {
            hero.Send(MP.GUILD, rank == Student ? P.MP_GUILD_ADDSTUDENT_NACK : P.MP_GUILD_ADDMEMBER_NACK, new MSG_BYTE { bData = why });
            return;
        }
        InvitationsOf(guest!).Add((hero.Id, rank));
        guest!.Send(MP.GUILD, rank == Student ? P.MP_GUILD_INVITE_AS_STUDENT : P.MP_GUILD_INVITE, new RawBody(w =>
        {
            GuildNews.Named(guest.Id, hero.Id, hero.Character.Name).Write(w);
            w.Str(hero.Guild()!.Name, GuildWire.Name);
        }));
        hero.Reply(MP.GUILD, rank == Student ? P.MP_GUILD_ADDSTUDENT_INVITE : P.MP_GUILD_ADDMEMBER_INVITE);
    }

    private void Accept(Hero hero, uint inviterId, byte rank)
    {
        // Removing the pair proves that this inviter offered this very rank, and spends the offer
        // even if joining fails below. A second acceptance therefore finds nothing.
        var invited = InvitationsOf(hero).Remove((inviterId, rank));
        var inviter = invited ? world.Roster.Find(inviterId)?.Hero : null;
        // Checked again because things may have changed since the invitation: the guild may be
        // full, the inviter may have lost the rank, or the guest may have joined another guild.
        if (inviter != null && Objection(inviter, hero, rank) == 0)
        {
            world.Enrol(inviter.Guild()!, hero.Character.AsFellow(rank));
            return;
        }
        hero.Reply(MP.GUILD, P.MP_GUILD_INVITE_ACCEPT_NACK);
        if (invited && world.Roster.Find(inviterId)?.Online != true) hero.Signal(InviterGone);
    }

    private void Decline(Hero hero, MSG_DWORD request)
    {
        // Drops the offers of both ranks from this inviter. The inviter hears of it only if there
        // was one, so a made-up refusal reaches nobody.
        if (InvitationsOf(hero).RemoveWhere(invitation => invitation.Inviter == request.dwData) > 0)
            world.Roster.Find(request.dwData)?.Hero?.Send(MP.GUILD, P.MP_GUILD_INVITE_DENY, new MSGBASE(hero.Id));
    }

    private void Expel(Hero hero, MSG_DWORD request)
    {
        // The target is looked up in the master's own guild, so members of other guilds are out of
        // reach. The rank pattern spares the master, whom Guild.Master expects at the head of the
        // list.
        if (hero.GuildAs(Master) is { } guild && guild.Member(request.dwData) is { Rank: < Master } member)
            world.Dismiss(guild, member, expelled: true);
        else hero.Reply(MP.GUILD, P.MP_GUILD_DELETEMEMBER_NACK);
    }

    private void Secede(Hero hero)
    {
        // A master's request to leave is dropped without an answer.
        if (hero.Guild() is { } guild && guild.Member(hero.Id) is { Rank: < Master } member) world.Dismiss(guild, member, expelled: false);
    }

    private void TellPresence(Character character, bool online)
    {
        // Works from the character and the book, because the logout event brings no hero.
        if (Book.GuildOf(character.Id) is { } guild)
            world.Tell(guild, MP.GUILD, P.MP_GUILD_LOGINFO, new MSG_DWORD2 { dwData1 = character.Id, dwData2 = online ? 1 : 0 });
    }

    private void TellLevel(Hero hero)
    {
        if (hero.Guild() is not { } guild) return;
        guild.Member(hero.Id)!.Level = hero.Character.Level;
        world.Tell(guild, MP.GUILD, P.MP_GUILD_MEMBERLEVEL_NOTIFY, new MSG_DWORD2 { dwData1 = hero.Id, dwData2 = hero.Level });
    }

    private sealed class Invited
    {
        public HashSet<(uint Inviter, byte Rank)> By { get; } = [];
    }
}
