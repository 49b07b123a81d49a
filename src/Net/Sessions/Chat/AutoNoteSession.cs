/*
 * Turns the server's packets about picture questions into events for the user interface, and sends
 * the hero's requests and answers. Receive picks a handler by protocol; the handlers go through
 * Say or Push, which queue an Event and raise Version. A question also stores Image and sets
 * suspect and deadline, from which SecondsLeft is worked out. Rows gathers the names of those
 * caught, apart from the queue.
 */
namespace VQ.Net;

/// <summary>Picture questions to players suspected of playing automatically, and the list of those who were caught.</summary>
public sealed class AutoNoteSession(GameClient game) : GameSession(game)
{
    /// <summary>The question's picture: three bytes a pixel, blue first, from the bottom row up.</summary>
    public const int ImageWidth = 128, ImageHeight = 32, ImageSize = ImageWidth * ImageHeight * 3;

    public const int MaxRows = 100, NameSize = 17, DateSize = 20;

    // Numbered messages. The refusals with the codes 1 to 6 follow Asked.
    private const int Asked = 1705, Refused = 1712, Wrong = 1713, Innocent = 1714, Right = 1715, Failed = 1716, TooLate = 1717;
    private const int Caught = 1718, Punished = 1719, Listed = 1720, WhileHidden = 1723;

    private uint suspect;
    private long deadline; // ms on the connection clock

    /// <summary>
    /// Chat events carry a message number and its arguments; the other kinds have Msg 0 and no
    /// arguments.
    /// </summary>
    public enum Kind { Chat, OpenAnswer, Retry, CloseAnswer, List }

    public sealed record Event(Kind Kind, int Msg, object[] Args);

    public Queue<Event> Events { get; } = new();

    public List<string> Rows { get; } = [];

    public byte[] Image { get; private set; } = [];

    public uint ReplySeconds { get; private set; }

    /// <summary>Seconds that the hero still has to answer; 0 when no question is open.</summary>
    public uint SecondsLeft => suspect == HeroId ? (uint)Math.Max(0, (deadline - NetClock.Now()) / 1000) : 0;

    public int Version { get; private set; }

    public bool Ask(uint suspect, bool heroHidden)
    {
        // A hidden hero sends nothing: the caller gets false and a chat event tells why. The
        // second number is random, from 0 to 99.
        if (!heroHidden) return Send(P.MP_AUTONOTE_ASKTOAUTO_SYN, new MSG_DWORD2 { dwData1 = suspect, dwData2 = Random.Shared.Next(100) });
        Say(WhileHidden);
        return false;
    }

    /// <summary>Four colours, each from 0 to 3.</summary>
    public bool Answer(uint a, uint b, uint c, uint d) =>
        Send(P.MP_AUTONOTE_ANSWER_SYN, new MSG_DWORD4 { dwData1 = a, dwData2 = b, dwData3 = c, dwData4 = d });

    public bool Receive(Packet p)
    {
        // False means that the packet was not handled here, as it also does for an unknown
        // protocol.
        if (Game.World?.Hero == null || p.Length < Framing.BaseSize) return false;
        var r = p.AfterObject();
        switch (p.Protocol)
        {
            case P.MP_AUTONOTE_ASKTOAUTO_ACK: Say(Asked); break;
            case P.MP_AUTONOTE_ASKTOAUTO_NACK: Say(Refusal(r.U32())); break;
            case P.MP_AUTONOTE_ANSWER_ACK: Say(Right, then: Kind.CloseAnswer); break;
            // Retry leaves the deadline alone, so the time for the question runs on.
            case P.MP_AUTONOTE_ANSWER_NACK: Say(Wrong, then: Kind.Retry, r.U32()); break;
            case P.MP_AUTONOTE_ANSWER_FAIL: Say(Failed, then: Kind.CloseAnswer); break;
            case P.MP_AUTONOTE_ANSWER_TIMEOUT: Say(TooLate, then: Kind.CloseAnswer); break;
            case P.MP_AUTONOTE_NOTAUTO: Say(Innocent); break;
            case P.MP_AUTONOTE_KILLAUTO: Say(Caught); break;
            case P.MP_AUTONOTE_LIST_ADD: OnListed(r); break;
            case P.MP_AUTONOTE_LIST_ALL: OnList(r); break;
            case P.MP_AUTONOTE_PUNISH: Say(Punished, then: null, Duration(r.U32())); break;
            case P.MP_AUTONOTE_ASKTOAUTO_IMAGE: OnQuestion(r); break;
            default: return false;
        }
        return true;
    }

    protected internal override void LeaveWorld() => Events.Clear();

    /// <summary>
    /// Code 3 gives 1708; 0 or 7 falls outside the range and gives the general 1712.
    /// </summary>
    private static int Refusal(uint code) => code is >= 1 and <= 6 ? Asked + (int)code : Refused;

    private static string Duration(uint ms)
    {
        // 3725000 ms are 3725 seconds: 1 hour, 2 minutes and 5 seconds. Hours and minutes are left
        // out when 0, seconds never.
        uint seconds = ms / 1000, hours = seconds / 3600, minutes = seconds / 60 % 60;
        return (hours > 0 ? $"{hours} ชั่วโมง " : "") + (minutes > 0 ? $"{minutes} นาที " : "") + $"{seconds % 60} วินาที";
    }

    private void OnQuestion(ByteReader r)
    {
        if (r.Remaining < sizeof(uint)) return;
        ReplySeconds = r.U32();
        // A short packet gives an array shorter than ImageSize (12288 bytes), so check the length
        // before drawing.
        Image = r.Bytes(Math.Min(r.Remaining, ImageSize));
        suspect = HeroId;
        // 1000L makes the product a long; in 32 bits it would wrap for large values of
        // ReplySeconds.
        deadline = NetClock.Now() + 1000L * ReplySeconds;
        Push(Kind.OpenAnswer);
    }

    private void OnListed(ByteReader r)
    {
        if (ReadRow(r)) Say(Listed, then: Kind.List);
    }

    // The rows that are there already stay.
    private void OnList(ByteReader r)
    {
        // A negative count reads no rows, and a packet that ends early stops the loop at the last
        // whole row.
        var left = Math.Min(r.I32(), MaxRows);
        while (left > 0 && ReadRow(r)) left--;
        Push(Kind.List);
    }

    private bool ReadRow(ByteReader r)
    {
        const int dayLength = 10;
        // A row takes 37 bytes; a shorter rest is left unread.
        if (r.Remaining < NameSize + DateSize) return false;
        string name = r.Str(NameSize), date = r.Str(DateSize);
        // The name is padded to 16 characters to line up the dates, of which the first 10
        // characters are kept.
        Rows.TryAddBounded($"{name,-16} {date[..Math.Min(date.Length, dayLength)]}");
        if (Rows.Count > MaxRows) Rows.RemoveAt(0);
        return true;
    }

    private void Say(int msg, Kind? then = null, params object[] args)
    {
        Push(Kind.Chat, msg, args);
        // A deadline of 0 lies in the past, so SecondsLeft drops to 0 at once.
        if (then == Kind.CloseAnswer) deadline = 0;
        if (then is { } kind) Push(kind);
    }

    private void Push(Kind kind, int msg = 0, params object[] args)
    {
        // When the queue is full the oldest events give way, so a reader that falls behind misses
        // those. Version still counts them.
        Events.EnqueueDroppingOldest(new(kind, msg, args));
        Version++;
    }

    private bool Send(int protocol, MSGBASE m)
    {
        // The sender is filled in here, so callers set only their own data. Outside the world
        // nothing is sent and the result is false.
        m.dwObjectID = HeroId;
        return InWorld && Game.Send(MP.AUTONOTE, protocol, m);
    }
}
