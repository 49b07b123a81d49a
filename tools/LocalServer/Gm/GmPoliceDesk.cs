/*
 * Carries out a game master's measures against players: kicking one or a whole map, suspending an
 * account, muting, and hiding heroes or NPCs. A kick is a short suspension followed by closing the
 * connection, and Suspend uses the same Suspension record without an end. Hidden is a flag on the
 * hero that has to be told to the client again after each map change, so Entered queues such
 * heroes in arrivals and Ticked tells them when their time has come.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Kicks, suspends, mutes and hides.</summary>
public sealed class GmPoliceDesk(World world)
{
    private const int NameField = 17;
    private const long FirstFrame = 3_000; // ms; clients have no figure to hide before it

    // Clients reconnect by themselves, so a kick must last longer than their attempts.
    private static readonly TimeSpan kickLasts = TimeSpan.FromMinutes(1);

    // Hidden heroes on a new map, whose clients show them their own figure again.
    private readonly Queue<(Hero Hero, long Due)> arrivals = [];

    public void Open()
    {
        var gm = world.GameMasters;
        gm.On<MSG_NAME>(P.MP_CHEAT_BANCHARACTER_SYN, KickOne);
        gm.On<MSG_WORD2>(P.MP_CHEAT_BANMAP_SYN, KickMap);
        gm.On<MSG_NAME_DWORD>(P.MP_CHEAT_BLOCKCHARACTER_SYN, Suspend);
        // The arguments are evaluated from left to right, which matches the wire: four bytes of
        // seconds, then the name.
        gm.OnBody(P.MP_CHEAT_FORBID_CHAT_SYN, 4 + NameField, (master, request) => Mute(master, request.U32(), request.Str(NameField)));
        // Allowing chat again is a mute of 0 seconds.
        gm.On<MSG_NAME>(P.MP_CHEAT_PERMIT_CHAT_SYN, (master, request) => Mute(master, 0, request.Name));
        gm.On<MSG_NAME_DWORD>(P.MP_CHEAT_HIDE_SYN, Hide);
        gm.On<MSG_WORD3>(P.MP_CHEAT_NPCHIDE_SYN, HidePerson);
        world.Events.Entered += hero =>
        {
            if (hero.Hidden) arrivals.Enqueue((hero, world.Now + FirstFrame));
        };
        // The delay is the same for all entries, so the queue is ordered by Due and looking at its
        // front is enough.
        world.Events.Ticked += now =>
        {
            while (arrivals.TryPeek(out var next) && next.Due <= now) TellHidden(arrivals.Dequeue().Hero);
        };
    }

    private static void KickOne(Hero master, MSG_NAME request)
    {
        // Named takes an empty name for the master, who would be kicked by a blank request; hence
        // the check before it.
        if (request.Name == "" || master.Named(request.Name) is not { } player) return;
        // Sent before the kick, because masters can name themselves and their connection is then
        // closed.
        Confirm(master, P.MP_CHEAT_BANCHARACTER_ACK);
        Kick(player.Player);
    }

    private void KickMap(Hero master, MSG_WORD2 request)
    {
        var known = world.Atlas.Find(request.wData1) != null;
        Confirm(master, known ? P.MP_CHEAT_BANMAP_ACK : P.MP_CHEAT_BANMAP_NACK);
        // Copied with ToArray because kicks may take heroes out of the world during the loop. A
        // wData2 of 0 kicks the master too, if on that map.
        foreach (var hero in world.Heroes.Where(hero => hero.Map.Number == request.wData1).ToArray())
            if (hero != master || request.wData2 == 0) Kick(hero.Player);
    }

    private void Suspend(Hero master, MSG_NAME_DWORD request)
    {
        // Compares accounts, not characters, so masters can't lock themselves out by naming
        // another of their own characters.
        if (world.Roster.Find(request.Name) is not { } entry || entry.Account == master.Player.Account)
        {
            Confirm(master, P.MP_CHEAT_BLOCKCHARACTER_NACK);
            return;
        }
        // Any number but 0 suspends without end. 0 stores the earliest possible date, which is
        // long past and so lifts the suspension.
        Suspension.Of(entry.Account).Until = request.dwData != 0 ? DateTimeOffset.MaxValue : default;
        // Someone whose suspension is lifted isn't disconnected, and an offline player has no
        // connection to close.
        if (request.dwData != 0) entry.Player?.Peer.Close();
        Confirm(master, P.MP_CHEAT_BLOCKCHARACTER_ACK);
    }

    private void Mute(Hero master, uint seconds, string name)
    {
        var entry = world.Roster.Find(name);
        // Works on the roster entry, so someone offline can be muted too.
        entry?.Mute(TimeSpan.FromSeconds(seconds));
        if (entry == null) Confirm(master, P.MP_CHEAT_FORBID_NONTARGET);
        else Confirm(master, seconds > 0 ? P.MP_CHEAT_FORBID_CHAT_ACK : P.MP_CHEAT_PERMIT_CHAT_ACK);
    }

    private static void Hide(Hero master, MSG_NAME_DWORD request)
    {
        if (master.Named(request.Name) is not { } hero) return;
        hero.Hidden = request.dwData != 0;
        TellHidden(hero);
        master.Report(done: true);
    }

    private static void TellHidden(Hero hero) =>
        hero.Send(MP.CHEAT, P.MP_CHEAT_HIDE_ACK, new MSG_DWORD2 { dwData1 = hero.Id, dwData2 = hero.Hidden ? 1 : 0 });

    // Only for players who are there now. The request names the NPC, the channel from 0, and whether the NPC is shown.
    private void HidePerson(Hero master, MSG_WORD3 request)
    {
        // The channel, wData2, selects the receivers below and isn't passed on.
        var news = new MSG_WORD2 { wData1 = request.wData1, wData2 = request.wData3 };
        foreach (var hero in world.Heroes.Where(hero => hero.Map == master.Map && hero.Place!.Channel == request.wData2))
            hero.Send(MP.CHEAT, P.MP_CHEAT_NPCHIDE_ACK, news);
    }

    private static void Kick(Player player)
    {
        // Set before the connection closes, so that a client reconnecting at once already meets
        // it.
        Suspension.Of(player.Account).Until = DateTimeOffset.UtcNow + kickLasts;
        player.Peer.Close();
    }

    private static void Confirm(Hero master, int protocol) => master.Send(MP.CHEAT, protocol, new MSGBASE(master.Id));
}
