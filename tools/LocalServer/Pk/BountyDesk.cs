/*
 * Runs bounties from the murder to the payment. Offer notes the killer in the victim's Grudge, and
 * Register lets the victim turn that into a prize. Buy sells hunters the right to the outlaw, and
 * Collect pays the one who makes the kill. Bounties live in the world's BountyBook, and Close
 * takes one out and informs the hunters who are left. Grudge is only a passing state of the
 * victim.
 */
using VQ.Net;
using static VQ.Net.WantedSession;

namespace VQ.LocalServer;

/// <summary>Murdered players put prizes on their killers; hunters buy the right to them, and the first to kill one is paid.</summary>
public sealed class BountyDesk(World world)
{
    /// <summary>
    /// Limit of hunters for one bounty; MaxWanted limits the bounties of one hunter.
    /// </summary>
    private const int MostHunters = 10;

    private BountyBook Book => BountyBook.Of(world);

    public static void Offer(Hero victim, Hero killer)
    {
        // Register accepts only this id, so a client can't name someone else. A later murder by
        // another player overwrites it.
        victim.States.Of<Grudge>().Killer = killer.Id;
        victim.Send(MP.WANTED, P.MP_WANTED_KILLEDBYPLAYER,
            new MSG_NAME_DWORD { dwObjectID = victim.Id, Name = killer.Character.Name, dwData = killer.Id });
    }

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD2>(MP.WANTED, P.MP_WANTED_REGIST_SYN, (hero, request) =>
        {
            var done = Register(hero, request.dwData1, request.dwData2);
            hero.Reply(MP.WANTED, done ? P.MP_WANTED_REGIST_ACK : P.MP_WANTED_REGIST_NACK);
        });
        routes.On<MSGBASE>(MP.WANTED, P.MP_WANTED_REGIST_CANCEL, (hero, _) => hero.States.Of<Grudge>().Killer = 0);
        routes.On<MSG_DWORD>(MP.WANTED, P.MP_WANTED_BUYRIGHT_SYN, (hero, request) => Buy(hero, Book.Find(request.dwData)));
        routes.On<MSG_DWORD>(MP.WANTED, P.MP_WANTED_GIVEUPRIGHT_SYN, (hero, request) => GiveUp(hero, request.dwData));
        world.Events.Entered += hero =>
        {
            // Outside quirks mode everyone is told, even with nothing to list. In quirks mode only
            // outlaws and hunters are.
            if (!world.Options.QuirksMode || Book.Against(hero.Id) != null || Book.HuntedBy(hero.Id).Any()) TellRights(hero);
        };
        world.Events.Deleted += OnDeleted;
    }

    public void Put(uint outlaw, string name, uint prize)
    {
        Book.Put(outlaw, name, prize);
        // Becoming an outlaw drops the character's own hunting rights, so an outlaw in the world
        // needs the new list.
        if (world.FindHero(outlaw) is { } wanted) TellRights(wanted);
    }

    /// <returns>False when the killer had no right to the victim.</returns>
    public bool Collect(Hero killer, Hero victim)
    {
        // Remove both checks the right and uses it up. With the killer gone from the hunters,
        // Close below reaches only those who lost the race.
        if (Book.Against(victim.Id) is not { } bounty || !bounty.Hunters.Remove(killer.Id)) return false;
        // The prize is cut to what the purse can still hold: with a limit of 1000, 900 in hand and
        // a prize of 300, 100 is paid and the rest is lost. A purse over its limit counts as no
        // room.
        var room = Math.Max(0, killer.Items.Limit(Purse.Money) - killer.Character.Money);
        var paid = (uint)Math.Min(bounty.Prize, room);
        killer.Items.Exchange().Earn(paid).Commit();
        killer.Send(MP.WANTED, P.MP_WANTED_COMPLETE, new MSG_DWORD2 { dwObjectID = killer.Id, dwData1 = bounty.Id, dwData2 = paid });
        JournalDesk.Keep(killer.Character, Hunt(bounty, Ending.Completed));
        Tell(victim, P.MP_WANTED_DESTROYED_TO_CLIENT, bounty.Id);
        Close(bounty, Ending.NotCompleted, hunter => hunter.Send(MP.WANTED, P.MP_WANTED_NOTCOMPLETE, new RawBody(w =>
        {
            w.U32(hunter.Id);
            w.U32(bounty.Id);
            w.Str(killer.Character.Name, NameSize);
        })));
        return true;
    }

    private static JournalEntry Hunt(Bounty bounty, Ending ending) =>
        new() { Kind = JournalEntry.Hunt, Value = (uint)ending, Name = bounty.Name };

    private static void Tell(Hero hero, int protocol, uint value) =>
        hero.Reply(MP.WANTED, protocol, value);

    private void TellRights(Hero hero) => hero.Send(MP.WANTED, P.MP_WANTED_INFO_BY_USERLOGIN, new RawBody(w =>
    {
        w.U32(hero.Id);
        // The bounty on the hero comes first, 0 for none, then the rights without a count before
        // them.
        w.U32(Book.Against(hero.Id)?.Id ?? 0);
        foreach (var bounty in Book.HuntedBy(hero.Id)) bounty.WriteRight(w, hero.Id);
    }));

    private bool Register(Hero hero, uint killer, long prize)
    {
        var grudge = hero.States.Of<Grudge>();
        // Everything is checked before money moves, and the outlaw must still be in the roster,
        // which also supplies the name.
        if (killer != grudge.Killer || prize is < MinPrize or > MaxPrize || world.Roster.Find(killer) is not { } outlaw) return false;
        var payment = hero.Items.Exchange().Pay(prize);
        payment.Notice = MoneyNotice.Lost;
        if (!payment.Commit()) return false;
        // Cleared only after payment: a victim short of money may try again, but one murder allows
        // one prize.
        grudge.Killer = 0;
        Put(killer, outlaw.Character.Name, (uint)prize);
        return true;
    }

    private void Buy(Hero hero, Bounty? bounty)
    {
        var full = bounty?.Hunters.Count >= MostHunters;
        // Payment stands last, so the charge is taken only when all other conditions hold. For an
        // unknown bounty, full is false and the refusal carries 0.
        if (bounty == null || full || !MayHunt(hero, bounty) || !hero.Items.Exchange().Pay(Charge).Commit())
        {
            Tell(hero, P.MP_WANTED_BUYRIGHT_NACK, full ? FullVolunteer : 0u);
            return;
        }
        // Must be entered before the answer is written, because WriteRight looks up the hunter's
        // date here.
        bounty.Hunters[hero.Id] = JournalDesk.Today;
        hero.Send(MP.WANTED, P.MP_WANTED_BUYRIGHT_ACK, new RawBody(w =>
        {
            w.U32(hero.Id);
            bounty.WriteRight(w, hero.Id);
        }));
    }

    /// <summary>
    /// An outlaw can't hunt, which agrees with BountyBook.Put taking such rights away.
    /// </summary>
    private bool MayHunt(Hero hero, Bounty bounty) =>
        hero.IsServedBy(Job.HuntsKillers) && Book.Against(hero.Id) == null
        && !bounty.IsHuntedBy(hero.Id) && Book.HuntedBy(hero.Id).Count() < MaxWanted;

    private void GiveUp(Hero hero, uint id)
    {
        // Fails for an unknown bounty as well as for a hero without the right to it. The charge
        // isn't paid back.
        if (Book.Find(id) is { } bounty && bounty.Hunters.Remove(hero.Id))
        {
            Tell(hero, P.MP_WANTED_GIVEUPRIGHT_ACK, id);
            JournalDesk.Note(hero, Hunt(bounty, Ending.GivenUp));
        }
        else Tell(hero, P.MP_WANTED_GIVEUPRIGHT_NACK, id);
    }

    private void OnDeleted(Character character)
    {
        // The character may be a hunter, an outlaw or neither, so both sides are cleared. A prize
        // on a deleted outlaw is paid to nobody.
        Book.DropRights(character.Id);
        if (Book.Against(character.Id) is { } bounty)
            Close(bounty, Ending.CharacterDeleted, hunter => Tell(hunter, P.MP_WANTED_NOTCOMPLETE_BY_DELCHR_TO_CL, bounty.Id));
    }

    /// <param name="tell">Sends the news to a hunter who is online; the client then adds the journal entry itself.</param>
    private void Close(Bounty bounty, Ending ending, Action<Hero> tell)
    {
        Book.Bounties.Remove(bounty);
        // Hunters no longer in the roster are skipped. Those offline still get their journal
        // entry, but no message.
        foreach (var hunter in bounty.Hunters.Keys.Select(world.Roster.Find).OfType<RosterEntry>())
        {
            JournalDesk.Keep(hunter.Character, Hunt(bounty, ending));
            if (hunter.Hero is { } hero) tell(hero);
        }
    }

    private sealed class Grudge
    {
        /// <summary>The character on whom the victim may put a prize; 0 for none.</summary>
        public uint Killer { get; set; }
    }
}
