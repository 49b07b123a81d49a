/*
 * Answers the siege messages that come before the battle: guild masters register to attack or
 * offer to defend, the holder of the castle accepts offers and sets the time, and players ask for
 * the lists. Open binds the messages; Register, Accept and SetTime check a request and return an
 * error code, which is sent back as consent or refusal. The lists, the state and the times live in
 * WarBook, so this class stores nothing itself. A guild enters Attackers or Proposals through
 * Register, and Accept moves it from Proposals to Defenders.
 */
using VQ.Net;
using static VQ.Net.SiegeWarSession;

namespace VQ.LocalServer;

/// <summary>Before a siege: guilds register to attack or offer to defend, and the holder chooses the defenders and the time.</summary>
public sealed class SiegeRegistryDesk(World world)
{
    private const byte Holding = 1, Helping = 2, Offering = 3, Attacking = 4; // a guild's kind in a list

    private WarBook Book => WarBook.Of(world);

    /// <summary>
    /// Offers and acceptances pass the same gate, so the holder may accept while others still
    /// register.
    /// </summary>
    private bool Registering => Book.SiegeState is StateProclamation or StateAcceptance;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGBASE>(MP.SIEGEWAR, P.MP_SIEGEWAR_ATTACK_REGIST_SYN, (hero, _) =>
            Reply(hero, P.MP_SIEGEWAR_ATTACK_REGIST_ACK, Register(hero, Book.Attackers)));
        // Without a holder nobody could accept an offer, so it is refused before Register looks at
        // the guild.
        routes.On<MSGBASE>(MP.SIEGEWAR, P.MP_SIEGEWAR_DEFENCE_REGIST_SYN, (hero, _) =>
            Reply(hero, P.MP_SIEGEWAR_DEFENCE_REGIST_ACK, Book.Castle.Holder(world) == null
                ? ErrNoCastleGuild : Register(hero, Book.Proposals)));
        routes.On<MSG_DWORD>(MP.SIEGEWAR, P.MP_SIEGEWAR_ACCEPTGUILD_SYN, (hero, request) =>
        {
            if (Accept(hero, request.dwData) is not ErrNoError and uint error)
                hero.Numbers(MP.SIEGEWAR, P.MP_SIEGEWAR_ACCEPTGUILD_NACK, error);
        });
        routes.On<MSG_DWORD>(MP.SIEGEWAR, P.MP_SIEGEWAR_REGISTTIME_SYN, (hero, request) =>
            Reply(hero, P.MP_SIEGEWAR_REGISTTIME_ACK, SetTime(hero, request.dwData)));
        // A siege time of 0 means that none is set.
        routes.On<MSGBASE>(MP.SIEGEWAR, P.MP_SIEGEWAR_TIMEINFO_SYN, (hero, _) => hero.Numbers(MP.SIEGEWAR,
            Book.SiegeTime == 0 ? P.MP_SIEGEWAR_TIMEINFO_NACK : P.MP_SIEGEWAR_TIMEINFO_ACK, Book.RegistTime, Book.SiegeTime));
        routes.On<MSGBASE>(MP.SIEGEWAR, P.MP_SIEGEWAR_PROPOSALLIST_SYN, (hero, _) =>
        {
            if (Holds(hero)) List(hero, P.MP_SIEGEWAR_PROPOSALLIST_ACK, Rows(Book.Proposals, Offering));
            else hero.Numbers(MP.SIEGEWAR, P.MP_SIEGEWAR_PROPOSALLIST_NACK, ErrNoGuildMaster);
        });
        routes.On<MSGBASE>(MP.SIEGEWAR, P.MP_SIEGEWAR_GUILDLIST_SYN, (hero, _) => List(hero, P.MP_SIEGEWAR_GUILDLIST_ACK,
            [.. Rows([Book.Castle.Guild], Holding), .. Rows(Book.Defenders, Helping)], Rows(Book.Attackers, Attacking)));
        // Fills the lists without the checks of Register. Even ids offer to defend and odd ones
        // attack: guild 6 becomes a proposal, guild 7 an attacker.
        world.Orders.On("siegeguilds", (_, _) =>
        {
            foreach (var guild in GuildBook.Of(world).Guilds.Where(guild => guild.Id != Book.Castle.Guild))
                (guild.Id % 2 == 0 ? Book.Proposals : Book.Attackers).Add(guild.Id);
        });
    }

    // Each refusal's protocol follows that of its consent.
    private static void Reply(Hero hero, int consent, uint error) =>
        hero.Numbers(MP.SIEGEWAR, error == ErrNoError ? consent : consent + 1, error);

    private static void List(Hero hero, int protocol, params (Guild Guild, byte Kind)[][] lists) => hero.Write(MP.SIEGEWAR, protocol, w =>
    {
        foreach (var list in lists) w.U16((ushort)list.Length);
        foreach (var (guild, kind) in lists.SelectMany(list => list))
        {
            w.U32(guild.Id);
            w.U8(kind);
            w.WriteName(guild.Name);
        }
    });

    /// <summary>
    /// Ids without a guild drop out here, so the counts that List writes ahead of the rows match
    /// them.
    /// </summary>
    private (Guild, byte)[] Rows(List<uint> guilds, byte kind) =>
        [.. guilds.Select(GuildBook.Of(world).Find).OfType<Guild>().Select(guild => (guild, kind))];

    /// <summary>
    /// Without a master's guild the left side is null, which equals no id, not even 0.
    /// </summary>
    private bool Holds(Hero hero) => hero.GuildAs(GuildSession.Master)?.Id == Book.Castle.Guild;

    private uint Register(Hero hero, List<uint> side)
    {
        if (hero.GuildAs(GuildSession.Master) is not { Id: var id } guild) return ErrNoGuildInfo;
        if (!Registering) return ErrNoProposalTime;
        if (Book.Attackers.Contains(id)) return ErrAlreadyAttackRegist;
        if (Book.Proposals.Contains(id) || Book.Defenders.Contains(id)) return ErrAlreadyDefenceProposal;
        // The list passed in selects the rule: allies of the holder may offer to defend but not
        // attack, and the holder can do neither.
        if (Book.Castle.Holder(world) is { } holder
            && (holder == guild || side == Book.Attackers && GuildBook.Of(world).AreAllied(holder, guild)))
            return ErrMyUnionIsCastleUnion;
        // Accepted guilds have left Proposals, so each acceptance frees a place for another offer.
        if (side.Count == MaxGuildsPerTeam) return ErrOverGuildCount;
        side.Add(id);
        return ErrNoError;
    }

    private uint Accept(Hero hero, uint guild)
    {
        if (!Holds(hero)) return ErrNoCastleGuild;
        if (!Registering) return ErrNoAcceptTime;
        // Remove tests and takes out in one step, so an accepted guild does not stay among the
        // proposals.
        if (!Book.Proposals.Remove(guild)) return ErrNoProposalGuild;
        Book.Defenders.Add(guild);
        return ErrNoError;
    }

    private uint SetTime(Hero hero, uint time)
    {
        if (!Holds(hero)) return ErrNoCastleGuild;
        if (Book.SiegeState == StateSiegeWar) return ErrNoProposalTime;
        // The client's number is stored as it came, so its fields are checked first: month 13 or
        // hour 24 is refused.
        if (new PackedDate(time) is not { Month: >= 1 and <= 12, Day: >= 1 and <= 31, Hour: < 24 }) return ErrFailedRegistTime;
        Book.SiegeTime = time;
        return ErrNoError;
    }
}
