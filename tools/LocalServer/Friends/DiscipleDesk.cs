/*
 * Lets a disciple ask for a master, the master accept or deny, and the disciple leave. Ask leaves
 * an invitation with the master; Accept takes it back out and makes the bond. The bond is stored
 * with the disciple alone, as the master's id, so a master's disciples are found by searching the
 * roster. WhyNot holds the conditions for both steps, and MasterOf is the way from a character to
 * his master.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Masters and disciples. Only the disciple can ask and leave; the master must be of a higher level.</summary>
public sealed class DiscipleDesk(World world)
{
    private const uint MostDisciples = 5;
    private const uint HasMaster = 1, NoSuchMaster = 2, MasterIsBusy = 3; // why a request is refused
    private const uint HasNoMaster = 2; // why a disciple can't leave

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_NAME>(MP.SHITU, P.MP_SHITU_ADD_SYN, Ask);
        routes.On<MSG_DWORD>(MP.SHITU, P.MP_SHITU_ADD_ACCEPT, Accept);
        // This refusal has no message. That of a refused proposal only says "no", so it fits.
        routes.On<MSG_DWORD>(MP.SHITU, P.MP_SHITU_ADD_DENY, (hero, answer) =>
            Invitations.Take(hero, MP.SHITU, answer.dwData)?.Send(MP.MARRY, P.MP_MARRY_ADD_DENY_ACK, new MSGBASE()));
        routes.On<MSG_DWORD>(MP.SHITU, P.MP_SHITU_DEL_SYN, (hero, _) => Leave(hero));
        // The looks stay untouched when there is no master or the roster no longer has him.
        world.Events.FillingAppearance += (character, looks) =>
        {
            if (MasterOf(character)?.Character is not { } master) return;
            looks.ShiTuId = master.Id;
            looks.ShiTuName = master.Name;
        };
    }

    private void Ask(Hero disciple, MSG_NAME request)
    {
        var master = world.Roster.Find(request.Name)?.Hero;
        if (WhyNot(disciple, master) is { } refusal)
        {
            disciple.Send(MP.SHITU, P.MP_SHITU_ADD_NACK, refusal);
            return;
        }
        Invitations.Add(master!, MP.SHITU, disciple);
        master!.Send(MP.SHITU, P.MP_SHITU_ADD_INVITE, Invitations.MemberRecord(disciple));
    }

    private void Accept(Hero master, MSG_DWORD answer)
    {
        // Taking the invitation also closes it, so a second yes to the same request does nothing.
        if (Invitations.Take(master, MP.SHITU, answer.dwData) is not { } disciple) return;
        // Checked again, because things may have changed since the request: the disciple may have
        // found another master, or this one may have filled his places. The refusal goes to the
        // disciple, not to the master who said yes.
        if (WhyNot(disciple, master) is { } refusal)
        {
            disciple.Send(MP.SHITU, P.MP_SHITU_ADD_NACK, refusal);
            return;
        }
        Bond(disciple.Character).Master = master.Id;
        disciple.Send(MP.SHITU, P.MP_SHITU_ADD_SHIFU_ACK, Invitations.MemberRecord(master));
        master.Send(MP.SHITU, P.MP_SHITU_ADD_TUDI_ACK, Invitations.MemberRecord(disciple));
        // Must come after the bond is set, since the master's name is part of the looks that
        // witnesses get.
        disciple.Place!.RefreshForWitnesses(disciple);
    }

    private void Leave(Hero disciple)
    {
        if (MasterOf(disciple.Character) is not { } master)
        {
            disciple.Send(MP.SHITU, P.MP_SHITU_DEL_NACK, new MSG_DWORD2 { dwData2 = HasNoMaster });
            return;
        }
        Bond(disciple.Character).Master = 0;
        disciple.Send(MP.SHITU, P.MP_SHITU_DEL_ACK, Parting(ShiTuSession.HeroLeft));
        // The master may be absent; then he gets no message, but the bond is ended all the same.
        master.Hero?.Send(MP.SHITU, P.MP_SHITU_DEL_ACK, Parting(ShiTuSession.DiscipleLeft));
        disciple.Place!.RefreshForWitnesses(disciple);

        // Both get the same body, and who tells which side of the bond the reader is on.
        RawBody Parting(uint who) => new(w =>
        {
            w.U32(disciple.Id);
            w.U32(who);
            w.Str(disciple.Character.Name, 128);
        });
    }

    /// <returns>The refusal that the disciple gets, or null when nothing stands against the master.</returns>
    private MSG_DWORD2? WhyNot(Hero disciple, Hero? master)
    {
        // A disciple of level 10 needs a master of at least 11. The number is also sent with the
        // refusal.
        var leastLevel = disciple.Character.Level + 1u;
        if (MasterOf(disciple.Character) != null) return new() { dwData2 = HasMaster };
        if (master == null || master.Character.Level < leastLevel) return new() { dwData1 = leastLevel, dwData2 = NoSuchMaster };
        // Counts absent disciples too, as it goes through the whole roster and not just the heroes
        // on maps.
        var disciples = world.Roster.All.Count(one => Bond(one.Character).Master == master.Id);
        return disciples >= MostDisciples ? new() { dwData1 = MostDisciples, dwData2 = MasterIsBusy } : null;
    }

    /// <summary>
    /// A master of 0 means none. One whom the roster can't find counts as none, too.
    /// </summary>
    private RosterEntry? MasterOf(Character character) => Bond(character) is { Master: not 0 } bond ? world.Roster.Find(bond.Master) : null;

    private static Discipleship Bond(Character character) => character.Sections.Of<Discipleship>();

    private sealed class Discipleship
    {
        public uint Master { get; set; }
    }
}
