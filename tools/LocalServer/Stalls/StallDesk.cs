/*
 * Controls the life of street stalls and the visits to them. A hero's Dealings hold one stall,
 * either their own or the one they are visiting, and the code tells the two apart by comparing its
 * owner with the hero. OpenStall and Visit set that reference; Leave clears it, whether the hero
 * asked, left the world or was sent off by Watch. When the owner leaves, the visitors are
 * dismissed and the goods released as well.
 */
using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Opens, renames and closes stalls, and lets visitors in and out.</summary>
public sealed class StallDesk(World world)
{
    private const int StallAbility = 406;
    private const float Leeway = 500; // cm that an owner may be away from the stall

    public void Open(Routes<Hero> routes)
    {
        routes.On<StallTitle>(MP.STREETSTALL, P.MP_STREETSTALL_OPEN_SYN, OpenStall);
        routes.On<StallTitle>(MP.STREETSTALL, P.MP_STREETSTALL_EDITTITLE_SYN, Rename);
        routes.On<MSG_DWORD>(MP.STREETSTALL, P.MP_STREETSTALL_GUESTIN_SYN, (hero, request) => Visit(hero, request.dwData));
        // Neither is ever refused: the window has gone already.
        routes.On<MSGBASE>(MP.STREETSTALL, P.MP_STREETSTALL_CLOSE_SYN, (hero, _) => Leave(hero, P.MP_STREETSTALL_CLOSE_ACK));
        routes.On<MSGBASE>(MP.STREETSTALL, P.MP_STREETSTALL_GUESTOUT_SYN, (hero, _) => Leave(hero, P.MP_STREETSTALL_GUESTOUT_ACK));
        world.Events.Leaving += Dismiss;
        world.Events.FillingCharacterRecord += ShowSign;
        world.Events.Ticked += Watch;
    }

    private void OpenStall(Hero hero, StallTitle request)
    {
        // Test runs may open a stall without the ability; the other conditions hold for them too.
        var able = world.TestRuns || Abilities.Of(hero.Character).Level(StallAbility) > 0;
        if (!able || !hero.FreeToDeal() || request.Kind is not (StallSession.KindSell or StallSession.KindBuy))
        {
            hero.Reply(MP.STREETSTALL, P.MP_STREETSTALL_OPEN_NACK);
            return;
        }
        // The spot is where the hero's walk ends, and Watch later measures from the same point, so
        // finishing a walk already begun does not count as going away.
        var stall = Dealings.Of(hero).Stall = new(hero, request.Kind, hero.Walk.End) { Title = request.Title };
        stall.TellOwner(P.MP_STREETSTALL_OPEN_ACK, stall.Sign);
        hero.TellWitnesses(MP.STREETSTALL, P.MP_STREETSTALL_START, stall.Sign);
    }

    private static void Rename(Hero hero, StallTitle request)
    {
        if (Stall.KeptBy(hero) is not { } stall)
        {
            hero.Reply(MP.STREETSTALL, P.MP_STREETSTALL_EDITTITLE_NACK);
            return;
        }
        stall.Title = request.Title;
        stall.TellOwner(P.MP_STREETSTALL_EDITTITLE_ACK, stall.Sign);
        hero.TellWitnesses(MP.STREETSTALL, P.MP_STREETSTALL_EDITTITLE, stall.Sign);
    }

    private static void Visit(Hero hero, uint owner)
    {
        // The id must belong to a hero in the same place who keeps a stall and is in sight. The
        // cast gives null for anything else, which KeptBy accepts.
        if (!hero.FreeToDeal() || Stall.KeptBy(hero.Place!.Find(owner) as Hero) is not { } stall || !hero.InSight.Contains(stall.Owner))
        {
            hero.Reply(MP.STREETSTALL, P.MP_STREETSTALL_GUESTIN_NACK);
            return;
        }
        Dealings.Of(hero).Stall = stall;
        stall.Guests.Add(hero);
        stall.ShowTo(hero);
    }

    private static void Dismiss(Hero hero)
    {
        // The owner gets the ACK of a close request although none was sent; a visitor gets the
        // notice that the stall has closed.
        if (Dealings.Of(hero).Stall is { } stall) Leave(hero, stall.Owner == hero ? P.MP_STREETSTALL_CLOSE_ACK : P.MP_STREETSTALL_CLOSE);
    }

    private static void Leave(Hero hero, int answer)
    {
        var stall = Dealings.Of(hero).Stall;
        // Cleared before anything else, so a second call for the same hero finds no stall. The
        // answer is sent even without one.
        Dealings.Of(hero).Stall = null;
        stall?.Guests.Remove(hero);
        hero.Reply(MP.STREETSTALL, answer);
        // Visitors stop here, and so does a hero without a stall, since null is not equal to the
        // hero.
        if (stall?.Owner != hero) return;
        // The loops run over copies because Dismiss and Remove take entries out of the lists.
        // Removing the goods also lifts the pledge on the owner's items.
        foreach (var guest in stall.Guests.ToArray()) Dismiss(guest);
        foreach (var good in stall.Goods.ToArray()) stall.Remove(good);
        hero.TellWitnesses(MP.STREETSTALL, P.MP_STREETSTALL_END, new MSGBASE(hero.Id));
    }

    private void Watch(long now)
    {
        foreach (var hero in world.Heroes)
        {
            if (Dealings.Of(hero).Stall is not { } stall) continue;
            // An owner may be up to and including 500 from the spot; a visitor must keep the owner
            // in sight. Visitors dismissed along with an owner have no stall when the loop reaches
            // them and are skipped.
            var away = stall.Owner == hero ? Vector2.Distance(hero.Walk.End, stall.Spot) > Leeway : !hero.InSight.Contains(stall.Owner);
            if (away || hero.Dead) Dismiss(hero);
        }
    }

    private static void ShowSign(Hero hero, SEND_CHARACTER_TOTALINFO record)
    {
        // OpenStall tells those who are witnesses at that moment; this puts the sign into
        // character records filled later. Heroes who are merely visiting a stall get none.
        if (Stall.KeptBy(hero) is not { } stall) return;
        var title = new ByteWriter();
        title.Str(stall.Title, StallTitle.TitleSize);
        record.AddableInfo.Add(stall.Sells ? AddableInfoKind.StreetStall : AddableInfoKind.StreetBuyStall, title.ToArray());
    }
}
