/*
 * Reacts to entries, logins and logouts at once, but polls for changed values. Tick goes through
 * the heroes on maps, and TellChanges compares each party member with the snapshot kept in the
 * hero's states, then sends the others just the values that differ.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Tells the members of a party who is online, and each other's life, mana, level and position.</summary>
public sealed class PartyNews(World world)
{
    private const long Every = 400; // ms

    private sealed class Told
    {
        /// <summary>
        /// Starts out blank, so the first comparison sends whatever differs from a new
        /// PartyMember's defaults.
        /// </summary>
        public PartyMember Last = new();
    }

    private long next;

    public void Open()
    {
        world.Events.Entered += Greet;
        world.Events.LoggedIn += hero => hero.Party()?.Tell(world, P.MP_PARTY_MEMBER_LOGINMSG, new MSG_DWORD { dwData = hero.Id }, hero);
        world.Events.LoggedOut += character =>
            PartyBook.Of(world).PartyOf(character.Id)?.Tell(world, P.MP_PARTY_MEMBER_LOGOUT, new MSG_DWORD { dwData = character.Id });
        world.Events.Ticked += Tick;
    }

    private void Greet(Hero hero)
    {
        if (hero.Party() is not { } party) return;
        hero.Send(MP.PARTY, P.MP_PARTY_INFO, party.Info(world));
        party.Tell(world, P.MP_PARTY_MEMBER_LOGIN, new PARTY_MEMBER_NOTICE { Member = PartyWire.Member(hero), PartyIdx = party.Id }, hero);
    }

    private void Tick(long now)
    {
        // Skips ticks until the interval is over: after a round at 1,000 the next comes at the
        // first tick from 1,400 on.
        if (now < next) return;
        next = now + Every;
        foreach (var hero in world.Heroes)
            if (hero.Party() is { } party) TellChanges(party, hero);
    }

    private void TellChanges(Party party, Hero hero)
    {
        var told = hero.States.Of<Told>();
        var before = told.Last;
        // Replaces the snapshot before anything is sent, so a change is reported once and the next
        // round compares with this one.
        var member = told.Last = PartyWire.Member(hero);
        if (member.Life != before.Life) Tell(P.MP_PARTY_MEMBERLIFE, w => w.F32(member.Life));
        if (member.Mana != before.Mana) Tell(P.MP_PARTY_MEMBERNAERYUK, w => w.F32(member.Mana));
        if (member.Level != before.Level) Tell(P.MP_PARTY_MEMBERLEVEL, w => w.U32(member.Level));
        if (member.X != before.X || member.Z != before.Z) Tell(P.MP_PARTY_REVIVEPOS, w => w.U16Array([member.X, member.Z], 2));

        void Tell(int protocol, Action<ByteWriter> value) => party.Tell(world, protocol, new RawBody(w =>
        {
            w.U32(hero.Id);
            w.U32(hero.Id);
            value(w);
        }), except: hero);
    }
}
