/*
 * Maps the protocol number of a cheat answer to a rule for showing it: a minimum packet length,
 * whether the answer must name the hero, and an ordered list of candidate lines. The receiver
 * calls Of, applies MinLength and HeroOnly itself, and then calls Choose with a reader that has
 * already passed the first number of the body. The table is static and shared, so Choose returns a
 * copy when it fills in a text. An entry without lines still marks its protocol as known: nothing
 * is shown, yet the receiver reports the packet as handled.
 */
namespace VQ.Net;

/// <summary>
/// The lines that the cheat console shows for the answers to its commands. A line is chosen by the first numbers of the answer's
/// body, from top to bottom, and may show them as {0}, {1} and {2}. An answer without a matching line is ignored.
/// </summary>
internal sealed class CheatReplies
{
    /// <summary>Chat classes of the console.</summary>
    public const int Plain = 23, LookUp = 24, ChatBan = 34, Merchant = 38;

    /// <summary>A text, or a numbered message without arguments.</summary>
    public sealed record Line(
        string? Text = null, uint? First = null, uint? Second = null, uint? Third = null, int Class = Plain, int Msg = 0);

    /// <summary>A shorter message is not such an answer.</summary>
    public int MinLength { get; init; }
    /// <summary>Only when the answer names the hero.</summary>
    public bool HeroOnly { get; init; }
    /// <summary>
    /// The first match wins, so a line with conditions has to stand above one without. Left empty,
    /// it makes Choose return null.
    /// </summary>
    public Line[] Lines { get; init; } = [];

    /// <summary>
    /// Null for a protocol outside the table; the receivers then return false, which lets a later
    /// handler try the packet.
    /// </summary>
    public static CheatReplies? Of(int protocol) => table.GetValueOrDefault(protocol);

    /// <summary>The console line, ready to show; null for none.</summary>
    public Line? Choose(ByteReader body)
    {
        // Three numbers are read in body order, whether or not a line uses them. The receivers
        // have taken one number before this, so First is the body's second number, Second its
        // third and Third its fourth.
        uint first = body.U32(), second = body.U32(), third = body.U32();
        foreach (var line in Lines)
        {
            // A null condition is replaced by the number itself and so matches anything, while 0
            // is a real condition. For MP_CHEAT_ITEMLIMIT_ACK with 1, 500, 0 the first line fails
            // on First, the second on Third, and the third line fits.
            if ((line.First ?? first) != first || (line.Second ?? second) != second || (line.Third ?? third) != third) continue;
            // The with expression copies the record, which keeps the placeholders of the shared
            // table entry intact. A numbered message has no text and is returned as it is. Texts
            // pass through string.Format, so a literal brace in one must be doubled.
            return line.Text == null ? line : line with { Text = string.Format(line.Text, first, second, third) };
        }
        // Numbers that no line foresees end here too, such as MP_CHEAT_ITEMLIMIT_ACK with 3 as its
        // mode. The receivers still count that packet as handled.
        return null;
    }

    /// <summary>
    /// The single line has no conditions, so it fits whatever numbers arrive.
    /// </summary>
    private static CheatReplies Say(string text, int cls = Plain) => new() { Lines = [new(text, Class: cls)] };
    private static CheatReplies SayToHero(string text, int cls) => new() { HeroOnly = true, Lines = [new(text, Class: cls)] };
    /// <summary>
    /// The int argument selects this overload. Text stays null, so the console receives the message
    /// number instead.
    /// </summary>
    private static CheatReplies SayToHero(int msg) => new() { HeroOnly = true, Lines = [new(Msg: msg, Class: LookUp)] };

    /// <summary>
    /// Has to stay above the table: static initialisers run in textual order, and the table would
    /// otherwise store null as the lines of the two entries that share this array.
    /// </summary>
    private static readonly Line[] petErrors =
    [
        new("Friendship Limit Error", First: 2),
        new("There is No Summoned Pet", First: 1),
    ];

    /// <summary>
    /// Entries are set through the indexer, so a protocol listed twice raises no error: the later
    /// entry replaces the earlier one.
    /// </summary>
    private static readonly Dictionary<int, CheatReplies> table = new()
    {
        [P.MP_CHEAT_LIFE_ACK] = new(),
        [P.MP_CHEAT_MP_ACK] = new(),
        [P.MP_CHEAT_NPCHIDE_NACK] = new(),
        [P.MP_CHEAT_MAP_CONDITION] = new(),
        [P.MP_CHEAT_AGENTCHECK_ACK] = Say("CHEAT_AGENT_ACK!"),

        [P.MP_CHEAT_BANCHARACTER_ACK] = SayToHero(436),
        [P.MP_CHEAT_BANCHARACTER_NACK] = new() { HeroOnly = true },
        [P.MP_CHEAT_BLOCKCHARACTER_ACK] = SayToHero(435),
        [P.MP_CHEAT_BLOCKCHARACTER_NACK] = SayToHero(432),

        [P.MP_CHEAT_FORBID_CHAT_ACK] = SayToHero("Add forbid-chat-list of successful", ChatBan),
        [P.MP_CHEAT_PERMIT_CHAT_ACK] = SayToHero("Chat is allowed", ChatBan),
        [P.MP_CHEAT_FORBID_ALREADYEXIST] = Say("Already exists in forbid-chat-list", ChatBan),
        [P.MP_CHEAT_FORBID_NONTARGET] = Say("Does not exist in forbid-chat-list", ChatBan),

        [P.MP_CHEAT_PET_FRIENDSHIP_NACK] = new() { Lines = petErrors },
        [P.MP_CHEAT_PET_SKILLREADY_ACK] = new() { Lines = petErrors },
        [P.MP_CHEAT_PET_SELECTED_FRIENDSHIP_NACK] = new()
        {
            MinLength = 117,
            Lines =
            [
                new("Friendship Limit Error", First: 16777210),
                new("There is No Summoned Pet", Second: 16777211),
            ],
        },

        [P.MP_CHEAT_BOBUSANGINFO_REQUEST_NACK] = Say("[BobusangInfo] Request failed : Channel Num is not valiable"),
        [P.MP_CHEAT_BOBUSANG_LEAVE_ACK] = Say("[BobusangInfo] Request Succeed"),
        [P.MP_CHEAT_BOBUSANG_LEAVE_NACK] = new()
        {
            Lines =
            [
                new("[LeaveBobusang] Request failed : There is no Bobusang in that channel", First: 9999),
                new("[LeaveBobusang] Request failed : Map Num is not valiable", First: 999),
                new("[LeaveBobusang] Request failed : Channel Num is not valiable", First: 99),
            ],
        },
        [P.MP_CHEAT_BOBUSANGINFO_CHANGE_ACK] = Say("[Change BobusangInfo] Request Succeed"),
        [P.MP_CHEAT_BOBUSANGINFO_CHANGE_NACK] = Say("[Change BobusangInfo] Request failed : Channel Num is not valiable"),
        [P.MP_CHEAT_BOBUSANG_ONOFF_ACK] = new() { Lines = [new("BOBUSANG is ACTIVED..", First: 1), new("BOBUSNAG is DEACTIVED..")] },
        [P.MP_CHEAT_BOBUSANG_ONOFF_NACK] = Say("BOBUSNAG ACTIVATION is NOT CHANGED"),

        // Mode, item, count.
        [P.MP_CHEAT_ITEMLIMIT_ACK] = new()
        {
            MinLength = 121,
            Lines =
            [
                new("ตั้งจำนวนจำกัดของไอเทม [{1}] เป็น {2} ชิ้นแล้ว", First: 2),
                new("เปิดอีเวนต์ของไอเทม [{1}] แล้ว..", First: 1, Third: 1),
                new("ปิดอีเวนต์ของไอเทม [{1}] แล้ว", First: 1, Third: 0),
            ],
        },
        [P.MP_CHEAT_ITEMLIMIT_NACK] = new()
        {
            MinLength = 121,
            Lines =
            [
                new("ตั้งค่าจำกัดของไอเทม [{1}] ไม่ได้", First: 1),
                new("ตั้งค่าจำกัดของไอเทม [{1}] ไม่ได้", First: 2),
            ],
        },

        // Setting, value.
        [P.MP_CHEAT_AUTONOTE_SETTING_ACK] = new()
        {
            MinLength = 117,
            Lines =
            [
                new("ตั้งเป็นแมพที่ใช้บันทึกผู้ต้องสงสัย (살생부) ได้แล้ว", First: 0, Second: 1),
                new("ตั้งเป็นแมพที่ใช้บันทึกผู้ต้องสงสัย (살생부) ไม่ได้แล้ว", First: 0, Second: 0),
                new("ตั้งเวลาตอบบันทึกผู้ต้องสงสัยเป็น {1} วินาทีแล้ว", First: 1),
                new("ตั้งโอกาสตอบบันทึกผู้ต้องสงสัยเป็น {1} ครั้งแล้ว", First: 2),
                new("ตั้งเวลาใช้ซ้ำบันทึกผู้ต้องสงสัยเป็น {1} นาทีแล้ว", First: 3),
                new("ตั้งเวลาบล็อกบันทึกผู้ต้องสงสัยเป็น {1} นาทีแล้ว", First: 4),
                new("ตั้งให้ใช้บันทึกผู้ต้องสงสัยได้แล้ว", First: 5, Second: 1),
                new("ตั้งให้ใช้บันทึกผู้ต้องสงสัยไม่ได้แล้ว", First: 5, Second: 0),
            ],
        },
    };
}
