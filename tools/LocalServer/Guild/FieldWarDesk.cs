/*
 * Handles a field war between two guilds from declaration to payment. Declare and OfferPeace leave
 * an offer in the state of the other guild's master, and that master's answer takes it out again.
 * Accept checks the terms once more, collects both stakes and records the war in the guild book.
 * Surrender, a master's fall and an agreed peace all lead to End, which removes the war, updates
 * both guilds' records, pays out the stakes and tells every hero.
 */
using VQ.Net;
using static VQ.Net.GuildFieldWarSession;

namespace VQ.LocalServer;

/// <summary>
/// Field wars. Both masters pay the stake when the war is accepted. It ends when a master falls to the enemy or surrenders,
/// and then the winner's master gets both stakes; or with peace, and then each master gets their own stake back.
/// </summary>
public sealed class FieldWarDesk(World world)
{
    /// <summary>
    /// Counted for each guild separately, over the wars it declared and those it accepted.
    /// </summary>
    private const int MostWars = 5;
    private const byte Sent = 2; // why the declaring master waits

    /// <summary>
    /// The numbers go to the client as they are, so they must not be renumbered.
    /// </summary>
    private enum Fault : byte { NoSuchGuild = 1, OwnGuild = 3, MasterAway = 4, Allied = 5, TooPoor = 6 }

    /// <summary>
    /// Sent by position, starting at 0, so the order matters. "Own" is the guild of the hero whose
    /// request is checked: the challenger in Declare, the challenged guild in Accept.
    /// </summary>
    private enum Unfit : uint { OwnLevel, OtherLevel, OwnSize, OtherSize, OwnWars, OtherWars }

    private GuildBook Book => GuildBook.Of(world);

    public static void SendWars(Hero hero, Guild guild)
    {
        var book = GuildBook.Of(hero.World);
        var wars = book.WarsOf(guild).Select(war => (book.Find(war.EnemyOf(guild))!, war.Stake));
        hero.Send(MP.GUILD_FIELDWAR, P.MP_GUILD_FIELDWAR_PROC, List(hero.World, [.. wars]));
        var record = new MSG_DWORD3 { dwData1 = guild.Victories, dwData2 = guild.Draws, dwData3 = guild.Defeats };
        hero.Send(MP.GUILD_FIELDWAR, P.MP_GUILD_FIELDWAR_RECORD, record);
    }

    public void Open(Routes<Hero> routes)
    {
        On<MSG_NAME_DWORD>(P.MP_GUILD_FIELDWAR_DECLARE, Declare);
        On<MSG_DWORD2>(P.MP_GUILD_FIELDWAR_DECLARE_ACCEPT, Accept);
        On<MSG_DWORD2>(P.MP_GUILD_FIELDWAR_DECLARE_DENY, Deny);
        On<MSG_NAME_DWORD>(P.MP_GUILD_FIELDWAR_SUGGESTEND, OfferPeace);
        On<MSG_DWORD>(P.MP_GUILD_FIELDWAR_SUGGESTEND_ACCEPT, (hero, own, request) => AnswerPeace(hero, own, request.dwData, agreed: true));
        On<MSG_DWORD>(P.MP_GUILD_FIELDWAR_SUGGESTEND_DENY, (hero, own, request) => AnswerPeace(hero, own, request.dwData, agreed: false));
        On<MSG_DWORD>(P.MP_GUILD_FIELDWAR_SURRENDER, (_, own, request) =>
        {
            // The surrendering guild comes second, as the loser. End ignores the request if the
            // two aren't at war.
            if (Book.Find(request.dwData) is { } winner) End(winner, own, FieldWarOutcome.SecondSurrendered);
        });
        world.AttackRules.Add((striker, target) => AreEnemies(striker, target) ? Verdict.AllowedInContest : Verdict.NotApplicable);
        world.Events.Fell += (victim, killer) =>
        {
            // Any member of the enemy guild can end the war by this kill, but the victim must be
            // the master. Kills in a village don't count, because AreEnemies rules them out.
            if (killer is Hero enemy && AreEnemies(enemy, victim) && victim.GuildAs(GuildSession.Master) is { } loser)
                End(enemy.Guild()!, loser, FieldWarOutcome.FirstWon);
        };

        // Every request passes through this filter: one from a hero who isn't a guild master is
        // dropped without an answer.
        void On<T>(int protocol, Action<Hero, Guild, T> serve) where T : IWireStruct, new() =>
            routes.On<T>(MP.GUILD_FIELDWAR, protocol, (hero, request) =>
            {
                if (hero.GuildAs(GuildSession.Master) is { } own) serve(hero, own, request);
            });
    }

    private static FieldWarGuilds List(World world, params (Guild Guild, uint Stake)[] enemies)
    {
        var list = new FieldWarGuilds { Count = (uint)enemies.Length, Guilds = [.. enemies.Select(enemy => world.Summary(enemy.Guild))] };
        // The summary's money field carries the war's stake here, not the guild's own money.
        foreach (var (summary, enemy) in list.Guilds.Zip(enemies)) summary.Money = enemy.Stake;
        return list;
    }

    /// <summary>
    /// A hero who is null, such as a master who is offline, is passed over, so callers needn't
    /// check.
    /// </summary>
    private static void Send(Hero? hero, int protocol, IWireStruct body) => hero?.Send(MP.GUILD_FIELDWAR, protocol, body);

    private static void Refuse(Hero? hero, Fault why) => Refuse(hero, Refusal.Of(why));

    private static void Refuse(Hero? hero, Refusal refusal) => Send(hero, refusal.Protocol, refusal.Body);

    /// <summary>
    /// Offers belong to the player who received them, so nobody else in the guild can answer them.
    /// </summary>
    private static Offers OffersTo(Hero master) => master.Player.States.Of<Offers>();

    /// <summary>
    /// Only the first hero's map is checked for being a village, and in both uses that is the
    /// attacker. Heroes without a guild have no enemies.
    /// </summary>
    private bool AreEnemies(Hero one, Hero other) =>
        !one.Map.Village && one.Guild() is { } own && other.Guild() is { } theirs && Book.WarBetween(own, theirs) != null;

    /// <returns>Why the war may not begin, as the hero is told; null when it may.</returns>
    private Refusal? WhyNot(Hero hero, Guild own, Guild? other, uint stake)
    {
        // The first fault that applies is reported, and the order matters: the later checks need a
        // guild that exists. A stake of 0 is allowed, but one between 1 and MinMoney - 1 is
        // refused. Only this hero's purse is examined; the other master's is tested when the
        // stakes are paid.
        Fault? fault = other == null ? Fault.NoSuchGuild
            : other == own ? Fault.OwnGuild
            : Book.AreAllied(own, other) ? Fault.Allied
            : world.MasterOf(other) == null ? Fault.MasterAway
            : stake > hero.Character.Money || stake is > 0 and < MinMoney ? Fault.TooPoor
            : null;
        if (fault != null) return Refusal.Of(fault.Value);
        return Unfitness(own, other!) is { } why ? new(P.MP_GUILD_FIELDWAR_DECLARE_NACK, new MSG_DWORD3 { dwData2 = (uint)why }) : null;
    }

    /// <summary>
    /// A war that these two already fight is reported as OwnWars, like having too many.
    /// </summary>
    private Unfit? Unfitness(Guild own, Guild other) =>
        own.Level < MinLevel ? Unfit.OwnLevel
        : other.Level < MinLevel ? Unfit.OtherLevel
        : own.Members.Count < MinMembers ? Unfit.OwnSize
        : other.Members.Count < MinMembers ? Unfit.OtherSize
        : Book.WarsOf(own).Count() >= MostWars || Book.WarBetween(own, other) != null ? Unfit.OwnWars
        : Book.WarsOf(other).Count() >= MostWars ? Unfit.OtherWars
        : null;

    private void Declare(Hero hero, Guild own, MSG_NAME_DWORD request)
    {
        var other = Book.Find(request.Name);
        if (WhyNot(hero, own, other, request.dwData) is { } refusal)
        {
            Refuse(hero, refusal);
            return;
        }
        var master = world.MasterOf(other!)!;
        // No money moves yet. A second declaration by the same guild replaces the stake of the
        // first.
        OffersTo(master).Wars[own.Id] = request.dwData;
        Send(master, P.MP_GUILD_FIELDWAR_DECLARE, List(world, (own, request.dwData)));
        Send(hero, P.MP_GUILD_FIELDWAR_WAIT, new MSG_BYTE { bData = Sent });
    }

    // Valid only for the stake that the master was shown.
    private void Accept(Hero hero, Guild own, MSG_DWORD2 request)
    {
        // Any answer uses up the offer, even one with the wrong stake. If a guild declares for
        // 5000 and again for 8000, accepting 5000 removes the offer of 8000 and starts nothing.
        if (!OffersTo(hero).Wars.Remove(request.dwData1, out var stake) || stake != request.dwData2) return;
        var other = Book.Find(request.dwData1);
        // Levels, sizes, money and other wars may have changed since the declaration, so
        // everything is checked again, now from the accepting side.
        if (WhyNot(hero, own, other, stake) is { } refusal)
        {
            Refuse(hero, refusal);
            return;
        }
        var challenger = world.MasterOf(other!)!;
        // Both payments go into a single Commit, and the war is recorded only if it succeeds.
        // Otherwise both masters are told, whichever of them was short.
        if (!Exchange.Commit(hero.Items.Exchange().Pay(stake), challenger.Items.Exchange().Pay(stake)))
        {
            Refuse(hero, Fault.TooPoor);
            Refuse(challenger, Fault.TooPoor);
            return;
        }
        Book.FieldWars.Add(new(other!.Id, own.Id, stake));
        Begin(own, other, stake);
        Begin(other, own, stake);
    }

    /// <summary>
    /// Called once for each side with the guilds swapped, so that each guild is shown its enemy.
    /// Without a stake, the message about money is left out.
    /// </summary>
    private void Begin(Guild guild, Guild enemy, uint stake)
    {
        if (stake > 0) Send(world.MasterOf(guild), P.MP_GUILD_FIELDWAR_REMOVEMONEY, new MSG_DWORD { dwData = stake });
        world.Tell(guild, MP.GUILD_FIELDWAR, P.MP_GUILD_FIELDWAR_START, List(world, (enemy, stake)));
    }

    private void Deny(Hero hero, Guild own, MSG_DWORD2 request)
    {
        if (OffersTo(hero).Wars.Remove(request.dwData1) && Book.Find(request.dwData1) is { } other)
            Send(world.MasterOf(other), P.MP_GUILD_FIELDWAR_DECLARE_DENY, new MSGBASE(hero.Id));
    }

    private void OfferPeace(Hero hero, Guild own, MSG_NAME_DWORD request)
    {
        if (Book.Find(request.Name) is not { } other || Book.WarBetween(own, other) is not { } war)
            Send(hero, P.MP_GUILD_FIELDWAR_SUGGESTEND_NACK, new MSGBASE(hero.Id));
        else if (world.MasterOf(other) is not { } master) Refuse(hero, Fault.MasterAway);
        else
        {
            // The war itself is stored, not just the guild, so that AnswerPeace can tell it from a
            // later war between the same two.
            OffersTo(master).Peace[own.Id] = war;
            Send(master, P.MP_GUILD_FIELDWAR_SUGGESTEND, new MSG_DWORD { dwData = own.Id });
            Send(hero, P.MP_GUILD_FIELDWAR_WAIT, new MSG_BYTE());
        }
    }

    // An offer holds for the war that it was made in.
    private void AnswerPeace(Hero hero, Guild own, uint proposer, bool agreed)
    {
        if (!OffersTo(hero).Peace.Remove(proposer, out var war) || Book.Find(proposer) is not { } other) return;
        // Compared by identity: if that war has ended, even if a new one has begun, the old offer
        // has no effect.
        if (!ReferenceEquals(war, Book.WarBetween(own, other))) return;
        if (agreed) End(other, own, FieldWarOutcome.Drawn);
        else Send(world.MasterOf(other), P.MP_GUILD_FIELDWAR_SUGGESTEND_DENY, new MSG_DWORD { dwData = own.Id });
    }

    /// <summary>
    /// The first guild is the winner, except in a draw, where it is the one that proposed peace.
    /// </summary>
    private void End(Guild first, Guild second, FieldWarOutcome outcome)
    {
        // An ending that comes twice finds no war the second time, so the stakes are paid out only
        // once.
        if (Book.WarBetween(first, second) is not { } war) return;
        Book.FieldWars.Remove(war);
        var drawn = outcome == FieldWarOutcome.Drawn;
        var protocol = outcome == FieldWarOutcome.SecondSurrendered ? P.MP_GUILD_FIELDWAR_SURRENDER : P.MP_GUILD_FIELDWAR_END;
        // With a stake of 1000, the winner's side gets 2000 and the loser's 0, or each gets 1000
        // in a draw. The 2L makes the sum a long, as twice a large uint stake would overflow.
        Settle(first, second, protocol, drawn ? FieldWarResult.Drawn : FieldWarResult.Won, drawn ? war.Stake : 2L * war.Stake);
        Settle(second, first, protocol, drawn ? FieldWarResult.Drawn : FieldWarResult.Lost, drawn ? war.Stake : 0);
        var news = new RawBody(w =>
        {
            w.U32((uint)outcome);
            w.Str(first.Name, GuildWire.Name);
            w.Str(second.Name, GuildWire.Name);
        });
        foreach (var hero in world.Heroes) Send(hero, P.MP_GUILD_FIELDWAR_RESULT_TOALLUSER, news);
    }

    /// <summary>
    /// Adds the result to the guild's lasting record before its members are told; a share of 0
    /// causes no payment.
    /// </summary>
    private void Settle(Guild guild, Guild enemy, int protocol, FieldWarResult result, long share)
    {
        if (result == FieldWarResult.Won) guild.Victories++;
        else if (result == FieldWarResult.Drawn) guild.Draws++;
        else guild.Defeats++;
        world.Tell(guild, MP.GUILD_FIELDWAR, protocol, new MSG_DWORD2 { dwData1 = (uint)result, dwData2 = enemy.Id });
        if (share > 0) PayOut(guild, share);
    }

    // If the master's purse has no room for the share, it goes to the guild.
    private void PayOut(Guild guild, long share)
    {
        // A master who is known but offline is paid through belongings made from the stored
        // account and character. If there is no such character, or the payment fails, the guild's
        // store takes the share up to its limit: with room for 500, a share of 2000 adds 500 and
        // the rest lapses.
        if (world.Roster.Find(guild.Master.Id) is { } master
            && (master.Hero?.Items ?? new(world, master.Account, master.Character)).Exchange().Earn(share).Commit())
            Send(master.Hero, P.MP_GUILD_FIELDWAR_ADDMONEY, new MSG_DWORD { dwData = (uint)share });
        else new GuildStore(world, guild).Exchange().Earn(Math.Min(share, Belongings.MostMoney - guild.Money)).Commit();
    }

    private sealed record Refusal(int Protocol, IWireStruct Body)
    {
        public static Refusal Of(Fault why) => new(P.MP_GUILD_FIELDWAR_NACK, new MSG_BYTE { bData = (byte)why });
    }

    /// <summary>Declarations and peace offers that wait for a master's answer, by the guild that made them.</summary>
    private sealed class Offers
    {
        /// <summary>
        /// The value is the stake that was declared, which the answer has to match.
        /// </summary>
        public Dictionary<uint, uint> Wars { get; } = [];
        /// <summary>
        /// The value is the war in which peace was offered.
        /// </summary>
        public Dictionary<uint, FieldWar> Peace { get; } = [];
    }
}
