/*
 * Handles proposals, weddings and divorces. Propose leaves an invitation with the bride, and
 * Accept takes it and calls Wed once for each side. Each character stores the other's id, so a
 * wedding or divorce must change both. Obstacle holds the conditions for both steps, and SpouseOf
 * reads the stored id for the checks and for the looks that others see.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Weddings and divorces. The man proposes; either may divorce, also while the other is absent.</summary>
public sealed class MarriageDesk(World world)
{
    private const byte Man = 0;

    /// <summary>
    /// The numbers are sent to the client as the reason, so they must not change.
    /// </summary>
    private enum Refusal { Unknown = 1, Gender = 2, Married = 6, Absent = 7 }

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_NAME>(MP.MARRY, P.MP_MARRY_ADD_SYN, Propose);
        routes.On<MSG_DWORD>(MP.MARRY, P.MP_MARRY_ADD_ACCEPT, Accept);
        routes.On<MSG_DWORD>(MP.MARRY, P.MP_MARRY_ADD_DENY, (hero, answer) =>
            Invitations.Take(hero, MP.MARRY, answer.dwData)?.Send(MP.MARRY, P.MP_MARRY_ADD_DENY_ACK, new MSGBASE()));
        // The name in the request is ignored; the stored marriage tells whom the divorce concerns.
        routes.On<MSG_NAME>(MP.MARRY, P.MP_MARRY_DEL_SYN, (hero, _) => Divorce(hero));
        world.Events.FillingAppearance += (character, looks) =>
            looks.MarryName = SpouseOf(character)?.Character.Name ?? MarrySession.Unmarried;
    }

    private void Propose(Hero groom, MSG_NAME request)
    {
        if (world.Roster.Find(request.Name) is not { } chosen) Refuse(groom, Refusal.Unknown);
        else if (chosen.Hero is not { } bride) Refuse(groom, Refusal.Absent);
        else if (Obstacle(groom, bride) is { } obstacle) Refuse(groom, obstacle);
        else
        {
            Invitations.Add(bride, MP.MARRY, groom);
            bride.Send(MP.MARRY, P.MP_MARRY_ADD_INVITE, new MemberMsg { PlayerID = groom.Id, Name = groom.Character.Name });
        }
    }

    private void Accept(Hero bride, MSG_DWORD answer)
    {
        // Without an open invitation, and also when the groom is on no map, the bride reads that
        // he is absent.
        if (Invitations.Take(bride, MP.MARRY, answer.dwData) is not { } groom) Refuse(bride, Refusal.Absent);
        else if (Obstacle(groom, bride) is { } obstacle) Refuse(bride, obstacle);
        else
        {
            Wed(groom, bride);
            Wed(bride, groom);
        }
    }

    private void Divorce(Hero hero)
    {
        // A spouse whom the roster can't find counts as none, so this is refused as well.
        if (SpouseOf(hero.Character) is not { } spouse)
        {
            hero.Send(MP.MARRY, P.MP_MARRY_DEL_NACK, new MSG_DWORD2());
            return;
        }
        Free(hero.Character, hero, spouse.Character.Id);
        // The spouse's hero is null while absent; the marriage is still ended in the character,
        // just without a message.
        Free(spouse.Character, spouse.Hero, hero.Id);
    }

    private Refusal? Obstacle(Hero groom, Hero bride)
    {
        // The order of the arguments matters: the first must be the man. This also stops a
        // proposal to oneself, as nobody can meet both conditions.
        if (groom.Character.Gender != Man || bride.Character.Gender == Man) return Refusal.Gender;
        return (SpouseOf(groom.Character) ?? SpouseOf(bride.Character)) != null ? Refusal.Married : null;
    }

    private RosterEntry? SpouseOf(Character character) =>
        character.Sections.Of<Marriage>() is { Spouse: not 0 } marriage ? world.Roster.Find(marriage.Spouse) : null;

    private static void Wed(Hero hero, Hero spouse)
    {
        hero.Character.Sections.Of<Marriage>().Spouse = spouse.Id;
        hero.Send(MP.MARRY, P.MP_MARRY_ADD_ACK, new MemberMsg { PlayerID = spouse.Id, Name = spouse.Character.Name });
        // Must follow the change above, because the spouse's name is read anew for the looks that
        // witnesses get.
        hero.Place!.RefreshForWitnesses(hero);
    }

    private static void Free(Character character, Hero? hero, uint former)
    {
        character.Sections.Of<Marriage>().Spouse = 0;
        hero?.Send(MP.MARRY, P.MP_MARRY_DEL_ACK, new MSG_DWORD { dwData = former });
        hero?.Place!.RefreshForWitnesses(hero);
    }

    private static void Refuse(Hero hero, Refusal why) => hero.Send(MP.MARRY, P.MP_MARRY_ADD_NACK, new MSG_DWORD2 { dwData2 = (uint)why });

    private sealed class Marriage
    {
        public uint Spouse { get; set; }
    }
}
