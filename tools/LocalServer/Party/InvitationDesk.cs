using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Carries a master's invitation to a player in sight, and the answer back.</summary>
public sealed class InvitationDesk(World world, PartyDesk parties)
{
    private const uint InParty = 1, NotThere = 2, Unwanted = 4, NotMaster = 5; // why no invitation is sent
    private const uint Full = 6, Disbanded = 7; // why the invited player can't join

    /// <summary>Lasts until the hero leaves the map: the client forgets it then, too.</summary>
    private sealed class Invitation
    {
        public uint Party;

        /// <summary>The party whose master has last tried to invite the hero, even in vain; 0 once the hero has answered.</summary>
        public uint WantedBy;
    }

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD2>(MP.PARTY, P.MP_PARTY_ADD_SYN, (hero, request) => Invite(hero, request.dwData1));
        routes.On<MSG_DWORD>(MP.PARTY, P.MP_PARTY_INVITE_ACCEPT_SYN, (hero, answer) => Accept(hero, answer.dwData));
        routes.On<MSG_DWORD>(MP.PARTY, P.MP_PARTY_INVITE_DENY_SYN, (hero, answer) => Deny(hero, answer.dwData));
        world.Events.Leaving += hero => Deny(hero, hero.States.Of<Invitation>().Party);
    }

    private void Invite(Hero hero, uint id)
    {
        if (hero.LedParty() is not { } party) Refuse(NotMaster);
        else if (hero.Place!.Find(id) is not Hero guest || !hero.InSight.Contains(guest)) Refuse(NotThere);
        else if (guest.Party() is { Full: false } other && other.Id == hero.States.Of<Invitation>().WantedBy && IsAlone(party))
        {
            // Both have founded a party for each other.
            hero.States.Of<Invitation>().WantedBy = 0;
            parties.Disband(hero);
            parties.Admit(other, hero);
        }
        else if (guest.Party() != null)
        {
            guest.States.Of<Invitation>().WantedBy = party.Id;
            Refuse(InParty);
        }
        else if (PrivacyOptions.Of(guest).Refused.HasFlag(PrivacyFlags.Parties)) Refuse(Unwanted);
        else if (party.Full) hero.RefuseParty(P.MP_PARTY_INVITE_ACCEPT_NACK, Full);
        else
        {
            var invitation = guest.States.Of<Invitation>();
            if (invitation.Party != party.Id) Deny(guest, invitation.Party); // the client shows only the newest
            invitation.Party = invitation.WantedBy = party.Id;
            var news = new MSG_NAME_DWORD2 { Name = hero.Character.Name, dwData1 = party.Id, dwData2 = party.LootRule };
            guest.Send(MP.PARTY, P.MP_PARTY_ADD_INVITE, news);
        }

        void Refuse(uint why) => hero.RefuseParty(P.MP_PARTY_ADD_NACK, why);
    }

    private static bool IsAlone(Party party) => party.Slots.Count(id => id != 0) == 1;

    private void Accept(Hero hero, uint id)
    {
        if (Take(hero, id) is not { } party || hero.Party() != null) hero.RefuseParty(P.MP_PARTY_INVITE_ACCEPT_NACK, Disbanded);
        else if (party.Full) hero.RefuseParty(P.MP_PARTY_INVITE_ACCEPT_NACK, Full);
        else
        {
            TellMaster(party, P.MP_PARTY_INVITE_ACCEPT_ACK);
            parties.Admit(party, hero);
        }
    }

    private void Deny(Hero hero, uint id)
    {
        if (Take(hero, id) is { } party && !party.Has(hero.Id)) TellMaster(party, P.MP_PARTY_INVITE_DENY_ACK);
    }

    /// <summary>Ends the hero's invitation. Returns its party; null if that has not invited the hero or no longer exists.</summary>
    private Party? Take(Hero hero, uint id)
    {
        var invitation = hero.States.Of<Invitation>();
        if (invitation.Party != id) return null;
        invitation.Party = invitation.WantedBy = 0;
        return PartyBook.Of(world).Find(id);
    }

    private void TellMaster(Party party, int protocol) => world.FindHero(party.Master)?.Send(MP.PARTY, protocol, new MSGBASE());
}
