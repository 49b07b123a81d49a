/*
 * Shows clients the parties they may apply to and carries each application from request to
 * outcome. Apply checks the hero, stores an Application in the open list and asks the party's
 * master. From there it ends in one of three ways: Decide takes the master's answer, Withdraw
 * reacts when either hero leaves, and Expire runs on every tick. Each of them removes the entry,
 * which frees the party and the applicant for another application.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Lists the parties that look for members, and lets players apply to their masters.</summary>
public sealed class ApplicationDesk(World world, PartyDesk parties)
{
    private const uint NoSuchParty = 0, MasterAbsent = 1, InParty = 2, NoRoom = 3, WrongLevel = 4, Private = 5, NotNow = 6,
        Busy = 7, TimedOut = 9;
    private const long Patience = 29_000; // ms; a little less than the applicant's client has
    private const int MostRows = 30;

    private sealed record Application(Hero Applicant, Hero Master, Party Party, long Until);

    /// <summary>
    /// Holds at most one application for each party and one for each applicant, because Apply
    /// refuses any other as Busy.
    /// </summary>
    private readonly List<Application> open = [];

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_WORD>(MP.PARTY, P.MP_PARTY_MATCHING_INFO, (hero, request) => List(hero, request.wData));
        routes.On<MSG_NAME_DWORD2>(MP.PARTY, P.MP_PARTY_MASTERTOREQUEST_SYN, (hero, request) => Apply(hero, request.dwData1));
        routes.On<MSG_DWORD2>(MP.PARTY, P.MP_PARTY_REQUEST_CONSENT_SYN, (hero, answer) => Decide(hero, answer.dwObjectID, true));
        routes.On<MSG_DWORD2>(MP.PARTY, P.MP_PARTY_REQUEST_REFUSAL_SYN, (hero, answer) => Decide(hero, answer.dwObjectID, false));
        world.Events.Leaving += Withdraw;
        world.Events.Ticked += Expire;
    }

    /// <param name="level">0 for the parties of all levels.</param>
    private void List(Hero hero, int level)
    {
        // Parties whose master can't be found are dropped before the limit is applied, so they
        // take up no rows. Public parties come first and are the last to be cut off.
        var rows = PartyBook.Of(world).Parties
            .Where(party => level == 0 || level >= party.MinLevel && level <= party.MaxLevel)
            .Select(party => (Party: party, Master: world.FindHero(party.Master)))
            .Where(row => row.Master != null)
            .OrderByDescending(row => row.Party.Public)
            .Take(MostRows)
            .ToArray();
        hero.Send(MP.PARTY, P.MP_PARTY_MATCHING_INFO, new RawBody(w =>
        {
            w.U32(hero.Id);
            w.U16((ushort)rows.Length);
            foreach (var (party, master) in rows)
                new PARTY_MATCHING_ENTRY { Members = party.Slots, MasterName = master!.Character.Name, Options = party.Options() }.Write(w);
            // The entries stand back to back at Size bytes each, and what they lack of Room
            // follows as one block: three rows are followed by 3 * (Room - Size) bytes.
            w.FixedBytes([], rows.Length * (PARTY_MATCHING_ENTRY.Room - PARTY_MATCHING_ENTRY.Size));
        }));
    }

    private void Apply(Hero hero, uint id)
    {
        // The first reason that applies is the one sent, and nothing is stored until every check
        // has passed.
        if (PartyBook.Of(world).Find(id) is not { } party) Refuse(hero, NoSuchParty);
        else if (world.FindHero(party.Master) is not { } master) Refuse(hero, MasterAbsent);
        else if (Objection(party, hero) is { } why) Refuse(hero, why);
        else if (open.Exists(other => other.Party == party || other.Applicant == hero)) Refuse(hero, Busy);
        else if (LastApplicant(master).MustWait(hero, world.Now)) Refuse(hero, NotNow);
        else
        {
            open.Add(new(hero, master, party, world.Now + Patience));
            master.Send(MP.PARTY, P.MP_PARTY_MASTERTOREQUEST_ACK, new MSG_NAME_DWORD { Name = hero.Character.Name, dwData = hero.Id });
        }
    }

    /// <summary>
    /// Null when the hero may join. It is asked on applying and again on consent, since level, room
    /// or membership may have changed while the master was deciding.
    /// </summary>
    private static uint? Objection(Party party, Hero hero)
    {
        if (hero.Party() != null) return InParty;
        if (!party.Public) return Private;
        if (hero.Level < party.MinLevel || hero.Level > party.MaxLevel) return WrongLevel;
        return party.Full ? NoRoom : null;
    }

    private void Decide(Hero master, uint applicantId, bool consents)
    {
        // The party must still be the one that the master leads, so an answer given after a change
        // of leadership finds nothing.
        var application = open.Find(one => one.Master == master && one.Applicant.Id == applicantId && one.Party == master.LedParty());
        if (application == null)
        {
            master.RefuseParty(consents ? P.MP_PARTY_REQUEST_CONSENT_NACK : P.MP_PARTY_REQUEST_REFUSAL_NACK, 0);
            return;
        }
        // Removed before the outcome is known, so a consent that fails on an objection also closes
        // the application.
        open.Remove(application);
        var (applicant, _, party, _) = application;
        if (!consents)
        {
            // Recorded with the master, whose MustWait check in Apply can then answer this
            // applicant with NotNow.
            LastApplicant(master).OnRefused(applicant, world.Now);
            applicant.Send(MP.PARTY, P.MP_PARTY_REQUEST_REFUSAL_ACK, new MSGBASE(applicant.Id));
        }
        else if (Objection(party, applicant) is { } why)
        {
            Refuse(applicant, why);
            master.RefuseParty(P.MP_PARTY_REQUEST_CONSENT_NACK, why);
        }
        else parties.Admit(party, applicant);
    }

    private void Withdraw(Hero hero)
    {
        // FindAll returns a list of its own, so entries can be removed from the open one during
        // the loop. The hero who stays is told.
        foreach (var application in open.FindAll(one => one.Applicant == hero || one.Master == hero))
        {
            open.Remove(application);
            if (application.Master == hero) Refuse(application.Applicant, MasterAbsent);
            else application.Master.RefuseParty(P.MP_PARTY_REQUEST_CONSENT_NACK, 0);
        }
    }

    private void Expire(long now)
    {
        // Runs backwards because RemoveAt shifts the later entries, which have been visited
        // already.
        for (var i = open.Count - 1; i >= 0; i--)
        {
            var (applicant, master, party, until) = open[i];
            var leads = master.LedParty() == party;
            // An application made at 100000 ends on the first tick from 129000 on, or at once when
            // the master no longer leads the party. Both ends count as a refusal for the
            // applicant, but only the first is reported to the master.
            if (leads && now < until) continue;
            open.RemoveAt(i);
            LastApplicant(master).OnRefused(applicant, now);
            Refuse(applicant, leads ? TimedOut : MasterAbsent);
            if (leads) Refuse(master, TimedOut);
        }
    }

    private static RepeatedAsker LastApplicant(Hero master) => master.States.Of<RepeatedAsker>();

    private static void Refuse(Hero hero, uint why) => hero.RefuseParty(P.MP_PARTY_ERROR, why);
}
