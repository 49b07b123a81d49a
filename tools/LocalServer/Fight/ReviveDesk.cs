/*
 * Answers a dead hero's request to rise, either on the spot or at home. The routes differ only in
 * the way of rising that they hand to Revive, which first checks that the hero is dead and isn't
 * being looted. Both ways end in the hero's own revival methods, which set life and restart
 * regeneration.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Lets the dead rise: where they fell, with little life, or at home with all of it.</summary>
public sealed class ReviveDesk(World world)
{
    private const byte NotDead = 1, BeingLooted = 2;
    private const uint ShareWhereHeFell = 3;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGBASE>(MP.CHAR_REVIVE, P.MP_CHAR_REVIVE_PRESENTSPOT_SYN, (hero, _) => Revive(hero, RiseHere));
        routes.On<MSGBASE>(MP.CHAR_REVIVE, P.MP_CHAR_REVIVE_LOGINSPOT_SYN, (hero, _) => Revive(hero, RiseAtHome));
        routes.On<MSGBASE>(MP.CHAR_REVIVE, P.MP_CHAR_REVIVE_VILLAGESPOT_SYN, (hero, _) => Revive(hero, RiseAtHome));
    }

    private static void Revive(Hero hero, Action<Hero> rise)
    {
        // Chosen ahead, but sent only on refusal; a dead hero is refused only while being looted.
        var refusal = hero.Dead ? BeingLooted : NotDead;
        if (hero.Dead && !PkLootDesk.IsLooted(hero)) rise(hero);
        else hero.Send(MP.USERCONN, P.MP_USERCONN_CHARACTER_REVIVE_NACK, new MSG_BYTE { dwObjectID = hero.Id, bData = refusal });
    }

    /// <summary>
    /// A maximum of 1000 gives 333 life; Hero.Revive raises a result of 0 to 1.
    /// </summary>
    private void RiseHere(Hero hero) => hero.ReviveAt(hero.Walk.At(world.Now), hero.MaxLife / ShareWhereHeFell);

    public static void RiseAtHome(Hero hero)
    {
        var world = hero.World;
        var (map, spot) = world.HomeOf(hero.Character);
        // An instance of the home map doesn't count as home, so the hero must travel from there
        // too.
        if (map == hero.Place!.Map && !hero.Place.IsInstance)
        {
            hero.ReviveAt(spot, hero.MaxLife);
            return;
        }
        // Comes before the journey, so that the hero is already alive when it begins.
        hero.Revive(hero.MaxLife, world.Now);
        hero.Player.Travel(world.Place(map, hero.Character.Channel), spot);
    }
}
