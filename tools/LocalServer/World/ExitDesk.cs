using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Lets heroes leave the world: after a countdown of five seconds, or back to their character list.</summary>
public sealed class ExitDesk(World world)
{
    private const long Countdown = 5000 - 200; // ms; the client counts it, and its clock may run ahead

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGBASE>(MP.CHAR, P.MP_CHAR_EXITSTART_SYN, (hero, _) =>
        {
            hero.ExitBegun = world.Now;
            hero.Reply(MP.CHAR, P.MP_CHAR_EXITSTART_ACK);
        });
        routes.On<MSGBASE>(MP.CHAR, P.MP_CHAR_EXIT_SYN, (hero, _) =>
        {
            if (Objection(hero) is { } why) hero.Send(MP.CHAR, P.MP_CHAR_EXIT_NACK, new MSG_BYTE { bData = (byte)why });
            else
            {
                hero.MayExit = true;
                hero.Reply(MP.CHAR, P.MP_CHAR_EXIT_ACK);
            }
        });
        routes.On<MSGBASE>(MP.USERCONN, P.MP_USERCONN_BACKTOCHARSEL_SYN, (hero, _) =>
        {
            hero.Player.LogOut();
            hero.Reply(MP.USERCONN, P.MP_USERCONN_BACKTOCHARSEL_ACK);
            CharacterList.Send(hero.Player);
        });
    }

    private ExitCode? Objection(Hero hero)
    {
        if (PkDesk.InMode(hero)) return ExitCode.PkMode;
        if (PkLootDesk.IsLooted(hero)) return ExitCode.Looting;
        return world.Now - hero.ExitBegun >= Countdown ? null : ExitCode.SpeedHack;
    }
}
