/*
 * Lets a dead hero call a guild member to their side. The call is kept with the one who is called,
 * as the caller's id in Called.By: Call sets it, Cancel clears it, and refusing or travelling
 * takes it. The caller's state is looked up again at every step, so a call lapses once the caller
 * is no longer dead or has entered an instance.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A dead member calls another, who may then travel there. The server, not the request, knows the place.</summary>
public sealed class GuildSosDesk(World world)
{
    private const uint Impossible = 1, Absent = 2, Himself = 3; // why a call is refused
    private const uint ForHelp = 2; // kind of map change

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD4>(MP.GUILD, P.MP_GUILD_SOS_SEND_SYN, (hero, request) => Call(hero, request.dwData1));
        routes.On<MSGBASE>(MP.GUILD, P.MP_GUILD_SOS_SEND_CANCEL, (hero, _) => Cancel(hero));
        routes.On<MSG_DWORD>(MP.GUILD, P.MP_GUILD_SOS_SEND_DIE_CHECK, (hero, _) =>
            hero.Send(MP.GUILD, P.MP_GUILD_SOS_SEND_DIE_CHECK, new MSG_DWORD { dwData = Caller(hero) == null ? 0u : 1 }));
        routes.On<MSG_DWORD>(MP.GUILD, P.MP_GUILD_SOS_SEND_NO, (hero, _) =>
            TakeCall(hero)?.Send(MP.GUILD, P.MP_GUILD_SOS_SEND_NO, new MSG_DWORD { dwData = hero.Id }));
        // Map changes are taken over here only if they ask for this kind and a call is pending.
        routes.Divert<MSG_DWORD5>(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_SYN,
            (hero, request) => request.dwData4 == ForHelp && hero.States.Of<Called>().By != 0, (hero, _) => Come(hero));
    }

    /// <summary>
    /// The pattern also fails for a null caller or a null Place, which is why later code may use
    /// Place without a check.
    /// </summary>
    private static bool CanBeReached(Hero caller) => caller is { Dead: true, Place.IsInstance: false };

    private void Call(Hero hero, uint member)
    {
        if (member == hero.Id) Refuse(Himself);
        else if (!CanBeReached(hero) || hero.Guild()?.Member(member) == null) Refuse(Impossible);
        else if (world.Roster.Find(member)?.Hero is not { } helper) Refuse(Absent);
        else
        {
            // A helper holds one call; a later caller replaces an earlier one.
            helper.States.Of<Called>().By = hero.Id;
            var at = hero.Walk.At(world.Now).ToWire();
            // dwData3 packs both coordinates, x in the upper 16 bits and z in the lower: x 3 and z
            // 5 give 3 * 65536 + 5 = 196613.
            helper.Send(MP.GUILD, P.MP_GUILD_SOS_SEND_ALRAM_ACK, new MSG_DWORD4
            {
                dwObjectID = hero.Id,
                dwData2 = hero.Map.Number,
                dwData3 = (uint)at.wx << 16 | at.wz,
                dwData4 = (uint)hero.Place!.Channel,
            });
            hero.Send(MP.GUILD, P.MP_GUILD_SOS_SEND_ACK, new MSG_DWORD { dwData = member });
        }

        void Refuse(uint why) => hero.Send(MP.GUILD, P.MP_GUILD_SOS_SEND_ALRAM_NACK, new MSG_DWORD { dwData = why });
    }

    private void Cancel(Hero caller)
    {
        foreach (var called in world.Heroes.Select(hero => hero.States.Of<Called>()))
            if (called.By == caller.Id) called.By = 0;
    }

    private Hero? Caller(Hero helper) =>
        world.Roster.Find(helper.States.Of<Called>().By)?.Hero is { } caller && CanBeReached(caller) ? caller : null;

    private Hero? TakeCall(Hero helper)
    {
        // The caller must be looked up before By is cleared, because the lookup starts from it.
        var caller = Caller(helper);
        helper.States.Of<Called>().By = 0;
        return caller;
    }

    private void Come(Hero helper)
    {
        // TakeCall runs first, so the call is used up even if the helper turns out to be dead.
        if (TakeCall(helper) is { } caller && !helper.Dead)
        {
            caller.Send(MP.GUILD, P.MP_GUILD_SOS_SEND_CLOSE, new MSGBASE(caller.Id));
            helper.Player.Travel(caller.Place!, caller.Walk.At(world.Now));
        }
        else helper.Send(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_NACK, new MSGBASE());
    }

    private sealed class Called
    {
        public uint By { get; set; }
    }
}
