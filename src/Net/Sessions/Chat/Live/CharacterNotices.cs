/*
 * Applies news about characters to their stored data and tells the player about it in the chat.
 * Receive sends each protocol to a handler and returns false for those it does not know. Values
 * that belong to any character go through GetForUpdate, while full moon and rebirth news counts
 * only when it is addressed to the hero. Replies to the hero's own requests, such as bail, become
 * system messages through Say.
 */
namespace VQ.Net;

/// <summary>Fame, bail, rebirth and other news of a character.</summary>
internal sealed class CharacterNotices(LiveMiscSession live, GameClient game)
{
    private const int BailPaid = 646, BailRefused = 647, GoldBailPaid = 2187, GoldBailRefused = 2188;
    private const int PointMinusRefused = 756, IdlePenalty = 1606, Reborn = 2073;
    private const int FullMoonBegins = 1453, FullMoonEnds = 1454, FullMoonSpecial = 1458;
    /// <summary>
    /// A long, so that the product in OnBail is calculated in 64 bits: 300000 points give
    /// 3000000000, which an int could not hold.
    /// </summary>
    private const long BailPerPoint = 10000;

    /// <summary>
    /// Maps the server's reason for refusing a rebirth to a message number. A reason that is not
    /// listed here shows nothing.
    /// </summary>
    public static readonly Dictionary<ulong, int> RebirthNack = new()
    {
        [2] = 2069,
        [3] = 2070,
        [4] = 2071,
        [5] = 2072,
        [6] = 2434,
        [7] = 2438,
    };

    public bool NoActionPenalty { get; private set; }
    public Dictionary<uint, uint> DragonCount { get; } = [];

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_CHAR_FAME_NOTIFY: OnFame(p); break;
            // When the character is unknown, the conditional assignment is skipped and the value
            // is not even read.
            case P.MP_CHAR_BADFAME_NOTIFY: GetForUpdate(p)?.BadFame = Value(p); break;
            case P.MP_CHAR_KILLCOUNT_NOTIFY: GetForUpdate(p)?.dwKillPlayerTimes = Value(p); break;
            case P.MP_CHAR_BADFAME_ACK: OnBail((int)Value(p)); break;
            case P.MP_CHAR_BADFAME_NACK: Say(BailRefused); break;
            case P.MP_CHAR_BADFAME_GOLD_ACK: OnGoldBail(GoldBailPaid, Value(p)); break;
            case P.MP_CHAR_BADFAME_GOLD_NACK: OnGoldBail(GoldBailRefused); break;
            case P.MP_CHAR_POINTMINUS_ACK: game.Skills.OnPointMinusAck(); break;
            case P.MP_CHAR_POINTMINUS_NACK: Say(PointMinusRefused); break;
            case P.MP_CHAR_FULLMOONEVENT_CHANGE: OnFullMoon(p); break;
            case P.MP_CHAR_NOACTIONPANELTY_NOTIFY:
                Say(IdlePenalty);
                NoActionPenalty = true;
                break;
            case P.MP_CHAR_CHANGELIFE_ACK: OnRebirth(p); break;
            case P.MP_CHAR_CHANGELIFE_NACK: OnRebirthRefused(p.AfterObject()); break;
            case P.MP_CHAR_DRAGONSET_INFO: OnDragons(p.ObjectId, Value(p)); break;
            // Claimed as handled so that the caller does not treat them as unknown; nothing is
            // done with them.
            case P.MP_CHAR_PLAYTIME_ACK or P.MP_CHAR_PLAYTIME_NACK or P.MP_CHAR_PING_ACK: break;
            default: return false;
        }
        return true;
    }

    private void OnFame(Packet p)
    {
        GetForUpdate(p)?.Fame = Value(p);
        if (p.ObjectId != live.HeroId) return;
        // The hero's fame is kept in a second place as well, and both must agree.
        game.World?.Hero?.Fame = Value(p);
        game.Items.Touch(); // the hero's stats are calculated again
    }

    private void OnBail(int points) => Say(BailPaid, LiveMiscSession.Comma(points * BailPerPoint), LiveMiscSession.Comma(points));

    private void OnGoldBail(int message, params object[] args)
    {
        // Paid or refused, the pending request ends here, before the message is shown.
        game.Npc.EndGoldBail();
        Say(message, args);
    }

    private void OnFullMoon(Packet p)
    {
        if (p.ObjectId != live.HeroId) return;
        Say(p.AfterObject().U8() switch { 1 => FullMoonBegins, 2 => FullMoonSpecial, _ => FullMoonEnds });
    }

    private void OnRebirth(Packet p)
    {
        var r = p.AfterObject();
        var count = r.U32();
        // The count comes first in the packet, then a 64-bit result. Only result 1 for the hero
        // goes on to change anything.
        if (p.ObjectId != live.HeroId || r.U64() != 1) return;
        var hero = game.World!.Hero!;
        // Both copies of the rebirth count are 16 bits wide, while the message below shows the
        // count as it was received.
        hero.ChrTotalInfo.ReStage = (ushort)count;
        hero.HeroTotalInfo.ReSet = (ushort)count;
        Say(Reborn, count);
    }

    private void OnRebirthRefused(ByteReader r)
    {
        var value = r.U32();
        if (RebirthNack.TryGetValue(r.U64(), out var msg)) Say(msg, value);
    }

    private void OnDragons(uint id, uint count)
    {
        DragonCount.TryAddBounded(id, count);
        // The count is stored for anyone, but the effect needs a configured name, a count that
        // reaches the minimum, and a character in sight.
        if (LiveMiscSession.DragonEffect is { Length: > 0 } effect && count >= LiveMiscSession.DragonEffectMin && live.InSight(id))
            FxQueue.PlayNamed(id, effect);
    }

    /// <summary>
    /// Marks the live data as changed even when the character is not known and null is returned.
    /// </summary>
    private CHARACTER_TOTALINFO? GetForUpdate(Packet p)
    {
        live.Touch();
        return live.Info(p.ObjectId);
    }

    private static uint Value(Packet p) => p.AfterObject().U32();

    private void Say(int msg, params object[] args) => live.SayChat(ChatClass.SysMsg, msg, args);
}
