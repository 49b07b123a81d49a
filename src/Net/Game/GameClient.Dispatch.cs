/*
 * Routes what the connection receives to the session that understands it. OnPacket is the
 * connection's callback: the map session looks for a refusal first, then Dispatch picks a case by
 * category, and what nobody takes goes to UnhandledPacket. A handler that returns true ends its
 * chain, so the order inside a case decides who gets a message that two sessions could read. Fort
 * war messages may wait in entryFortPackets while State is EnteringWorld; DeliverEntryFortPackets
 * must run before Settle, which empties that queue.
 */
namespace VQ.Net;

// Offers each message to the sessions of its category, in this order, until one handles it.
public sealed partial class GameClient
{
    private const int MaxEntryFortPackets = 256; // a war sends a handful

    // Fort war messages that arrive while the map is still loading; the session receives them once the hero is there.
    private readonly Queue<Packet> entryFortPackets = new();

    /// <summary>Offered every message that no session has handled. Set by the world mirror.</summary>
    public Func<Packet, bool>? UnhandledPacket;

    /// <summary>True when the message was handled.</summary>
    public bool OnPacket(Packet p)
    {
        // The result is kept instead of being joined with || in front of Dispatch, because a
        // refusal must still reach the sessions of its category. It counts as handled even if they
        // all return false, so UnhandledPacket does not see it.
        var refusal = maps.OnRefusal(p);
        return Dispatch(p) || refusal || (UnhandledPacket?.Invoke(p) ?? false);
    }

    /// <summary>Passes on the fort war messages that came before the session was ready for this map.</summary>
    internal void DeliverEntryFortPackets()
    {
        while (entryFortPackets.TryDequeue(out var p)) FortWar.Receive(p);
    }

    /// <summary>
    /// A session that shares a category must return false for what is not its own, or those after
    /// it in the chain never see the message. False from here lets OnPacket go on to
    /// UnhandledPacket.
    /// </summary>
    private bool Dispatch(Packet p)
    {
        switch (p.Category)
        {
            case MP.CHAR: return Items.SpecialReply(p) || LiveMisc.Receive(p) || exit.OnChar(p) || hero.Receive(p);
            case MP.ITEM:
                var taken = Titan.ReceiveItem(p) || Items.LegacyPre(p) || Items.SpecialReply(p) || OnItem(p);
                // Runs whatever the chain returned, even when Titan took the message and LegacyPre
                // was not reached. That is why the result waits in a variable instead of being
                // returned at once.
                Items.LegacyDone();
                return taken;
            case MP.CHAT: return Chat.OnPacket(p);
            case MP.USERCONN: return LiveMisc.Receive(p) || EventMap.Receive(p) || OnUserConn(p);
            // && binds tighter than ||: only the reconnect refusal asks FortWar for another
            // channel. If that returns false, or for another protocol, the message goes to the
            // objects.
            case MP.MOVE: return p.Protocol == P.MP_MOVE_RECONN_NACK && FortWar.TryOtherChannel() || objects.OnMove(p);
            case MP.MUGONG: return Items.SpecialReply(p) || Skills.OnMugong(p);
            case MP.CHEAT: return LiveMisc.Receive(p) || gm.Receive(p);
            case MP.QUICK: return Skills.OnQuick(p);
            case MP.PARTY: return Dungeon.OnParty(p);
            case MP.SIGNAL: return Misc.Receive(p) || OnSignal(p);
            case MP.TACTIC or MP.BOSSMONSTER or MP.JOURNAL or MP.DUNGEON: return LiveMisc.Receive(p);
            case MP.SKILL: return casts.Receive(p) || Skills.OnSkill(p);
            case MP.KYUNGGONG or MP.OPTION or MP.WEATHER or MP.ITEMLIMIT: return Misc.Receive(p);
            case MP.EXCHANGE: return Pool.Receive(p) || Trade.Receive(p);
            case MP.STREETSTALL: return Stall.Receive(p);
            case MP.PYOGUK: return Npc.OnPyoguk(p);
            case MP.BATTLE: return Siege.ReceiveBattleInfo(p) || LiveMisc.Receive(p) || Dungeon.OnPartyBattle(p);
            case MP.FRIEND: return Friend.Receive(p);
            case MP.NPC: return Npc.OnNpc(p);
            case MP.QUEST: return LiveMisc.Receive(p) || Dungeon.OnQuest(p);
            case MP.PK: return Pk.Receive(p);
            case MP.WANTED: return Wanted.Receive(p);
            case MP.SURYUN: return Suryun.Receive(p);
            case MP.GUILD: return Guild.Receive(p);
            case MP.GUILD_FIELDWAR: return FieldWar.Receive(p);
            case MP.NOTE: return Note.Receive(p);
            case MP.PARTYWAR: return Dungeon.OnWar(p);
            case MP.GTOURNAMENT: return GTour.Receive(p);
            case MP.JACKPOT: return Jackpot.Receive(p);
            case MP.GUILD_UNION: return Union.Receive(p);
            case MP.SIEGEWAR or MP.SIEGEWAR_PROFIT: return Siege.Receive(p);
            case MP.PET: return Pets.Receive(p);
            case MP.SURVIVAL: return Survival.Receive(p);
            case MP.TITAN: return Titan.Receive(p);
            case MP.ITEMEXT:
                // The variable is the one declared under MP.ITEM, since all cases of a switch
                // share one scope. LegacyDone again follows the whole chain.
                taken = Items.LegacyPre(p) || Items.SpecialReply(p) || Items.OnSkinPacket(p)
                    || NftMarket.Receive(p) || Craft.Receive(p) || Dungeon.OnItemExt(p);
                Items.LegacyDone();
                return taken;
            case MP.BOBUSANG: return Bobusang.Receive(p);
            case MP.AUTONOTE: return AutoNote.Receive(p);
            case MP.FORTWAR:
                if (State != GameState.EnteringWorld) return FortWar.Receive(p);
                // At the limit further messages are dropped but still reported as handled: with
                // 256 waiting, the next one is lost and UnhandledPacket is not offered it.
                if (entryFortPackets.Count < MaxEntryFortPackets) entryFortPackets.Enqueue(p);
                return true;
            case MP.MARRY: return Marry.Receive(p);
            case MP.SHITU: return ShiTu.Receive(p);
            case MP.CLIENT: return Chat.OnClient(p);
            case MP.GUILDWAR: return GuildWar.Receive(p);
            case MP.INSDUNGEON: return LiveMisc.Receive(p) || Dungeon.OnInsDungeon(p);
            default: return false;
        }
    }

    // The order in which sessions are offered an item message: money first, then NPCs, the guild's warehouse, pets and crafts, and
    // the hero's bag last.
    private bool OnItem(Packet p) =>
        hero.OnPlatinum(p) || Npc.OnItem(p) || Guild.StoragePacket(p) || Pets.BagPacket(p) || Craft.Receive(p) || Items.OnPacket(p);

    /// <summary>
    /// Reached only after LiveMisc and EventMap have declined. The link's own messages come first,
    /// then account, maps, objects and exit.
    /// </summary>
    private bool OnUserConn(Packet p) =>
        OnConnection(p) || account.Receive(p) || maps.Receive(p) || objects.Receive(p) || exit.Receive(p);

    private bool OnConnection(Packet p)
    {
        switch (p.Protocol)
        {
            // Answered at once with an empty message. The result of Send is ignored, so the check
            // counts as handled even when nothing went out.
            case P.MP_USERCONN_CONNECTION_CHECK: Send(MP.USERCONN, P.MP_USERCONN_CONNECTION_CHECK_OK, new MSGBASE()); return true;
            case P.MP_USERCONN_DISCONNECTED_BY_OVERLAPLOGIN:
                // Fail records the reason in Failure and raises Failed, but does not close the
                // connection itself, as FailAndClose does.
                Fail("this account was logged in from somewhere else (MP_USERCONN_DISCONNECTED_BY_OVERLAPLOGIN)",
                    LinkFailure.LoggedInElsewhere);
                return true;
            case P.MP_USERCONN_GETSERVERTIME_ACK: OnServerTime(p); return true;
            default: return false;
        }
    }

    private void OnServerTime(Packet p)
    {
        // A shorter message leaves the last known time in place, though OnConnection still reports
        // it as handled.
        if (p.Length < 121) return;
        // The two values belong together: UnixTime adds the milliseconds since ServerTimeAt to
        // ServerTime64. With 1000 reported and 2500 ms gone by, it gives 1002.5.
        ServerTime64 = p.AfterObject().I64();
        ServerTimeAt = NetClock.Now();
    }

    private bool OnSignal(Packet p)
    {
        // Other signals stay unhandled here; Misc has already declined them.
        if (p.Protocol != P.MP_SIGNAL_COMMONUSER) return false;
        var text = p.Read(new TESTMSG()).Msg;
        SystemMessage?.Invoke(text);
        Chat.OnSignal(text);
        return true;
    }
}
