using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Founds and disbands parties, and keeps their member lists.</summary>
public sealed class PartyDesk(World world)
{
    private const byte InParty = 1, WrongOptions = 2; // why none is founded
    private const uint NotAllowed = 1;
    private const int ThemeBytes = 28;

    /// <summary>A member joins or leaves, the master changes, or the party is disbanded.</summary>
    public event Action<Party>? Changed;

    private PartyBook Book => PartyBook.Of(world);

    public void Open(Routes<Hero> routes)
    {
        routes.On<PARTY_ADDOPTION>(MP.PARTY, P.MP_PARTY_CREATE_SYN, Found);
        routes.On<MSG_DWORD>(MP.PARTY, P.MP_PARTY_DEL_SYN, (hero, _) => Leave(hero));
        routes.On<MSG_DWORD>(MP.PARTY, P.MP_PARTY_BREAKUP_SYN, (hero, _) => Disband(hero));
        routes.On<MSG_DWORD2>(MP.PARTY, P.MP_PARTY_BAN_SYN, (hero, request) => Ban(hero, request.dwData1));
        routes.On<MSG_DWORD2>(MP.PARTY, P.MP_PARTY_CHANGEMASTER_SYN, (hero, request) => HandOver(hero, request.dwData1));
        world.GameMasters.On<MSG_DWORD>(P.MP_CHEAT_PARTYINFO_SYN, (master, request) => TellRoll(master, request.dwData));
        world.Orders.On("party", (hero, _) => Found(hero, new() { wMinLevel = 1, wMaxLevel = 99, wLimitCount = PartyMember.Slots }));
        world.Events.FillingHeroRecord += FillHeroRecord;
        world.Events.Deleted += character =>
        {
            // If none of the friends is on a map, the next one who enters leads the party.
            if (Book.PartyOf(character.Id) is { } party && party.Heroes(world).FirstOrDefault() is { } friend) DropDeleted(party, friend);
        };
        world.AttackRules.Add((striker, target) => ArePartners(striker, target) ? Verdict.Forbidden : Verdict.NotApplicable);
    }

    /// <summary>Adds a hero. The caller has checked that the party has room and the hero is in none.</summary>
    public void Admit(Party party, Hero hero)
    {
        party.Seat(hero.Id);
        hero.Send(MP.PARTY, P.MP_PARTY_INFO, party.Info(world));
        party.Tell(world, P.MP_PARTY_ADD_ACK, new PARTY_MEMBER_NOTICE { Member = PartyWire.Member(hero), PartyIdx = party.Id });
        Changed?.Invoke(party);
    }

    /// <summary>Ends the party that the hero leads.</summary>
    public void Disband(Hero hero)
    {
        if (hero.LedParty() is not { } party)
        {
            hero.RefuseParty(P.MP_PARTY_BREAKUP_NACK, NotAllowed);
            return;
        }
        Changed?.Invoke(party);
        party.Tell(world, P.MP_PARTY_BREAKUP_ACK, new MSGBASE(hero.Id));
        Book.Parties.Remove(party);
    }

    // Members on opposite sides of a battle are its enemies.
    private static bool ArePartners(Hero one, Hero other) =>
        one.Party()?.Has(other.Id) == true && BattleSide.Judge(one, other) != Verdict.AllowedInContest;

    private void Found(Hero hero, PARTY_ADDOPTION request)
    {
        var sound = request is { wLimitCount: >= 2 and <= PartyMember.Slots, wMinLevel: >= 1, bOption: Party.ToFinder or Party.InTurn }
            && request.wMinLevel <= request.wMaxLevel && Tis620.ByteCount(request.szTheme) <= ThemeBytes;
        if (sound && hero.Party() == null) hero.Send(MP.PARTY, P.MP_PARTY_CREATE_ACK, Book.Found(hero.Id, request).Options());
        else hero.Send(MP.PARTY, P.MP_PARTY_CREATE_NACK, new MSG_BYTE { bData = sound ? InParty : WrongOptions });
    }

    private void TellRoll(Hero master, uint id)
    {
        if (Book.Find(id) is { } party) master.Send(MP.CHEAT, P.MP_CHEAT_PARTYINFO_ACK, party.Info(world));
        else master.Signal("[GM] There is no such party");
    }

    private void Leave(Hero hero)
    {
        if (hero.Party() is { } party && party.Master != hero.Id) Remove(party, hero.Id, P.MP_PARTY_DEL_ACK);
        else hero.RefuseParty(P.MP_PARTY_DEL_NACK, NotAllowed);
    }

    private void Ban(Hero hero, uint member)
    {
        if (hero.LedParty() is { } party && member != hero.Id && party.Has(member)) Remove(party, member, P.MP_PARTY_BAN_ACK);
        else hero.RefuseParty(P.MP_PARTY_BAN_NACK, NotAllowed);
    }

    private void HandOver(Hero hero, uint member)
    {
        if (hero.LedParty() is { } party && member != hero.Id && party.Has(member) && world.FindHero(member) != null)
            Promote(party, member);
        else hero.RefuseParty(P.MP_PARTY_CHANGEMASTER_NACK, NotAllowed);
    }

    private void Promote(Party party, uint member)
    {
        Changed?.Invoke(party);
        party.HandOver(member);
        party.Tell(world, P.MP_PARTY_CHANGEMASTER_ACK, new MSG_DWORD { dwData = member });
    }

    private void Remove(Party party, uint member, int protocol)
    {
        Changed?.Invoke(party);
        party.Tell(world, protocol, new MSG_DWORD { dwData = member });
        party.Unseat(member);
    }

    private void FillHeroRecord(Hero hero, SEND_HERO_TOTALINFO record)
    {
        if (hero.Party() is not { } party) return;
        DropDeleted(party, hero);
        record.HeroTotalInfo.PartyID = party.Id;
    }

    /// <summary>Frees the slots of characters that have been deleted.</summary>
    /// <param name="heir">Leads the party from now on if its master is among them.</param>
    private void DropDeleted(Party party, Hero heir)
    {
        foreach (var gone in party.Slots.Where(id => id != 0 && world.Roster.Find(id) == null).ToArray())
        {
            if (gone == party.Master) Promote(party, heir.Id);
            Remove(party, gone, P.MP_PARTY_DEL_ACK);
        }
    }
}
