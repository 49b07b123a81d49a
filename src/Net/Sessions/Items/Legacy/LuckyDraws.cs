/*
 * Keeps the state of two games and queues their results for the item windows. Spin sends a request
 * and waits; the answer arrives through OnItem, which ends the wait, stores the result and signals
 * the window. The three-number draw has no request here: its messages only fill Public and Private
 * or queue a line.
 */
namespace VQ.Net;

/// <summary>Games of chance: the lucky wheel and the three-number draw.</summary>
internal sealed class LuckyDraws(ItemSession items) : ItemFeature(items)
{
    private const int Numbers = 3;
    private const uint FreeSpin = 100, NoFreeSpin = 101; // they come as refusals
    private const int NumbersDrawn = 2130, DrawOpened = 2135; // message numbers

    private readonly PendingRequest<MSG_DWORD> spin = new(items.Client.PendingRequests, "a spin of the lucky wheel");

    public int[] Public { get; } = new int[Numbers];
    public int[] Private { get; } = new int[Numbers];

    /// <summary>
    /// Counted from 0; -1 until a result has arrived.
    /// </summary>
    public int Grid { get; private set; } = -1;

    /// <summary>
    /// Null until the server has said either way.
    /// </summary>
    public bool? HasFreeSpin { get; private set; }

    /// <summary>The server hasn't told yet what was won.</summary>
    public bool Spinning => spin.Waiting;

    /// <summary>
    /// Leaves Public and a spin still waiting for its answer as they are.
    /// </summary>
    public void Clear()
    {
        Array.Clear(Private);
        Grid = -1;
        HasFreeSpin = null;
    }

    public bool Spin()
    {
        var request = new MSG_DWORD { dwData = Magic };
        // Only one spin can be open at a time. The wait begins after the request was sent, so a
        // failed send doesn't block the next try.
        if (Spinning || !Send(P.MP_ITEM_LUCKER_SYN, request)) return false;
        spin.Begin(request, PendingRequests.AnswerMs, _ => Items.Notices.SayText("เซิร์ฟเวอร์ไม่ตอบ กรุณาตรวจกระเป๋าก่อนหมุนอีกครั้ง"));
        return true;
    }

    /// <summary>True when the message is done with.</summary>
    public bool OnItem(Packet p, ByteReader r)
    {
        switch (p.Protocol)
        {
            case P.MP_ITEM_LUCKER_NACK: OnRefused(r.U32()); break;
            case P.MP_ITEM_LUCKER_ACK:
                spin.Complete();
                // The server counts from 1, so its 1 becomes 0 here. The wait is over and Grid is
                // set before the window gets its signal.
                Grid = r.I32() - 1;
                Items.Notices.Win(Legacy2.LuckerEnd, true);
                break;
            case P.MP_ITEM_GAMBLE_PUBLIC_ACK: ReadNumbers(r, Public); break;
            case P.MP_ITEM_GAMBLE_MAP_ACK: ReadNumbers(r, Private); break;
            case P.MP_ITEM_GAMBLE_SEND_ACK:
                if (ReadNumbers(r, Private)) Items.Notices.Say(NumbersDrawn, Private[0], Private[1], Private[2]);
                break;
            case P.MP_ITEM_GAMBLE_OPEN_ACK: Items.Notices.Say(DrawOpened, r.U32(), r.U32()); break;
            default: return false;
        }
        return true;
    }

    /// <summary>
    /// Codes 100 and 101 only tell about the free spin, so they must not end a running spin or
    /// signal the window. Other codes are real refusals and do both.
    /// </summary>
    private void OnRefused(uint code)
    {
        if (code is FreeSpin or NoFreeSpin) HasFreeSpin = code == FreeSpin;
        else
        {
            spin.Complete();
            Items.Notices.Win(Legacy2.LuckerEnd, false);
        }
        if (code == FreeSpin) Items.Notices.SayText("วันนี้ท่านมีสิทธิ์หมุนเสี่ยงโชคฟรี 1 ครั้ง");
    }

    /// <summary>
    /// Takes all three numbers or none: with fewer than 12 bytes left the old values stay and the
    /// result is false, so no line is shown for them.
    /// </summary>
    private static bool ReadNumbers(ByteReader r, int[] numbers)
    {
        if (r.Remaining < Numbers * sizeof(int)) return false;
        for (var i = 0; i < Numbers; i++) numbers[i] = r.I32();
        return true;
    }
}
