/*
 * Turns a server message into a numbered chat line or box by table lookup. The category picks one
 * of two tables, the protocol number picks the row, and the code at the start of the message picks
 * the line within the row. Say passes that line to LegacyNotices and returns whether the message
 * ends there. Two special lines, noText and textFromEvents, queue nothing but differ in whether
 * the message counts as reported.
 */
namespace VQ.Net;

/// <summary>The item messages that only need a line: which numbered message stands for each, or for each of its codes.</summary>
internal static class AnswerWording
{
    /// <summary>Show no text, and keep the handlers of the session's events from showing one.</summary>
    private static readonly Line noText = 0;
    /// <summary>Show no text here: the handlers of the session's events do.</summary>
    private static readonly Line textFromEvents = -1;

    /// <summary>
    /// Static fields are initialised in the order they are written, so noText and textFromEvents
    /// must stay above both tables. If textFromEvents stood below, the rows would copy its default
    /// value, which equals noText, and silence the event handlers. A protocol number may appear
    /// once per table: with the indexer syntax a second entry silently replaces the first.
    /// </summary>
    private static readonly Dictionary<int, Row> item = new()
    {
        [P.MP_ITEM_ERROR_NACK] = PassedOn(noText, (1, 678), (5, 799), (11, 752), (68, 2259)) with { CodeOnly = true },
        [P.MP_ITEM_GAMBLE_SEND_NACK] = Handled(noText, (0, 2131), (1, 2133), (2, 2132), (3, 2134), (4, 2132)),
        [P.MP_ITEM_DEALER_NACK] = Handled(textFromEvents),
        [P.MP_ITEM_UPGRADE_SUCCESS_ACK] = Handled(textFromEvents),
        [P.MP_ITEM_UPGRADE_NACK] = Handled(176),
        [P.MP_ITEM_REINFORCE_SUCCESS_ACK] = PassedOn(225),
        [P.MP_ITEM_REINFORCE_FAILED_ACK] = PassedOn(226),
        [P.MP_ITEM_REINFORCE_NACK] = PassedOn(noText, (64, 2257), (265, 728)),
        [P.MP_ITEM_REINFORCE_WITHSHOPITEM_NACK] = PassedOn(noText, (3, 1081), (4, 1082), (10, 1083), (11, 1084), (12, 1085), (13, 1089), (14, 1090), (64, 2257), (256, 728)),
        [P.MP_ITEM_DISSOLUTION_ACK] = PassedOn(692),
        [P.MP_ITEM_DISSOLUTION_NACK] = PassedOn(noText),
        [P.MP_ITEM_STONE_XQ_NACK] = PassedOn(2116),
        [P.MP_ITEM_FULLINVEN_ALERT] = PassedOn(textFromEvents),
        [P.MP_ITEM_ADDPOINT_NACK] = PassedOn(2256, (1, 2255)) with { CodeOnly = true },
        [P.MP_ITEM_GOLDITEMUSE_NACK] = PassedOn(2172),
        [P.MP_ITEM_NPCCODE_ACK] = Handled(2358),
        [P.MP_ITEM_NPCCODE_NACK] = Handled(noText, (1, 2601), (2, 2390), (3, 2390), (4, 2388), (5, Box(2360)), (6, 2390)),
        [P.MP_ITEM_SHOPITEM_GRADECHANGE_ACK] = Handled(2843),
        [P.MP_ITEM_SHOPITEM_GRADECHANGE_NACK] = Handled(2845, (5, 2844), (7, 2846)),
        [P.MP_ITEM_SHOPITEM_USE_NACK] = PassedOn(textFromEvents, (10, 751), (11, 752), (12, 757), (14, noText), (15, 1079), (16, 1076), (17, Box(1435))) with { CodeOnly = true },
        [P.MP_ITEM_SHOPITEM_MSG] = Handled(textFromEvents),
        [P.MP_ITEM_SHOPITEM_MIXUP] = PassedOn(755),
        [P.MP_ITEM_SHOPITEM_UNSEAL_NACK] = PassedOn(777),
        [P.MP_ITEM_SHOPITEM_SAVEPOINT_ADD_NACK] = PassedOn(793),
        [P.MP_ITEM_SHOPITEM_CHASE_NACK] = Handled(noText, (1, Box(907)), (2, 908), (3, Box(921))),
        [P.MP_ITEM_SHOPITEM_CHASE_TRACKING] = Handled(textFromEvents),
        [P.MP_ITEM_SHOPITEM_NCHANGE_NACK] = PassedOn(noText, (2, 915), (3, 914), (4, 913), (5, 916), (6, 912)),
        [P.MP_ITEM_SHOPITEM_CHARCHANGE] = PassedOn(noText),
        [P.MP_ITEM_SHOPITEM_CHARCHANGE_NACK] = PassedOn(noText, (1, 786), (2, 1185), (3, 1185), (4, 1185), (5, 786), (6, 1184)),
        [P.MP_ITEM_SHOPITEM_REINFORCERESET_NACK] = PassedOn(1233),
        [P.MP_ITEM_SHOPITEM_RARECREATE_ACK] = PassedOn(1235),
        [P.MP_ITEM_SHOPITEM_RARECREATE_NACK] = PassedOn(1236),
        [P.MP_ITEM_SHOPITEM_SHOUT_SENDACK] = Handled(textFromEvents),
        [P.MP_ITEM_CHANGEITEM_NACK] = Handled(354),
        [P.MP_ITEM_LUCKER_NACK] = Handled(textFromEvents, (1, 2755), (2, 2754), (3, 2756), (4, 2757)),
        [P.MP_ITEM_SAFE_CHECK_ACK] = Handled(2590),
        [P.MP_ITEM_SAFE_CHECK_NACK] = Handled(2592),
        [P.MP_ITEM_SAFE_CHANGE_ACK] = Handled(2593),
        [P.MP_ITEM_SAFE_CHANGE_NACK] = Handled(2594),
        [P.MP_ITEM_SAFE_LOCK_ACK] = Handled(2595),
        [P.MP_ITEM_LOCKEX_ACK] = PassedOn(2119),
        [P.MP_ITEM_LOCKEX_NACK] = PassedOn(2120),
        [P.MP_ITEM_UNLOCKEX_ACK] = PassedOn(2122),
        [P.MP_ITEM_UNLOCKEX_NACK] = PassedOn(2123),
        [P.MP_ITEM_STONE_DK_ACK] = PassedOn(1913),
        [P.MP_ITEM_STONE_DK_NACK] = PassedOn(1914),
        [P.MP_ITEM_STONE_XQ_ACK] = PassedOn(1924),
        [P.MP_ITEM_SHOPITEM_MONEYPROTECT] = Handled(753),
        [P.MP_ITEM_SHOPITEM_EXPPROTECT] = Handled(754),
        [P.MP_ITEM_SHOPITEM_PROTECTALL] = Handled(729),
    };

    /// <summary>
    /// Rows for the extended item messages. They are kept apart from the table above because the
    /// lookup goes by protocol number alone once the category has chosen the table.
    /// </summary>
    private static readonly Dictionary<int, Row> itemExt = new()
    {
        [P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_ADDITEM_ACK] = PassedOn(noText),
        [P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_ADDITEM_NACK] = PassedOn(noText),
        [P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_DELETEITEM] = PassedOn(noText),
        [P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_ACK] = PassedOn(1627),
        [P.MP_ITEMEXT_UNIQUEITEM_MIX_ADDITEM_ACK] = Handled(textFromEvents),
    };

    /// <summary>
    /// Compared by value, including InBox, which is how Say recognises the two special lines.
    /// Message numbers 0 and -1 are therefore taken and can't stand for a chat line.
    /// </summary>
    private readonly record struct Line(int Message, bool InBox = false)
    {
        /// <summary>
        /// Lets the tables give a bare number for a chat line; a box has to be asked for with Box.
        /// </summary>
        public static implicit operator Line(int message) => new(message);
    }

    /// <summary>
    /// Otherwise covers each code that ByCode doesn't list. Consumed is the result of Say and
    /// doesn't depend on which line was chosen.
    /// </summary>
    private sealed record Row(bool Consumed, Line Otherwise, (uint Code, Line Line)[] ByCode)
    {
        /// <summary>A message that carries more or less than its code is left alone.</summary>
        public bool CodeOnly { get; init; }
    }

    /// <summary>Queues the chat line for this message, if there is one. Returns true if no other handler needs the message.</summary>
    public static bool Say(Packet p, LegacyNotices notices)
    {
        // A category other than MP.ITEM is looked up in itemExt. Without a row nothing is queued
        // or marked, and the message goes on to other handlers.
        if (!(p.Category == MP.ITEM ? item : itemExt).TryGetValue(p.Protocol, out var row)) return false;
        // The length must be exactly the base size plus one 4-byte code. Otherwise the first four
        // bytes could belong to other data and be mistaken for a code.
        if (row.CodeOnly && p.Length != Framing.BaseSize + sizeof(uint)) return false;

        // Read for each row, even one without codes; there the search finds nothing and the value
        // has no effect.
        var code = p.Read(new MSG_DWORD()).dwData;
        // The first match wins, so a code listed twice in a row would use its first line.
        var found = Array.FindIndex(row.ByCode, entry => entry.Code == code);
        var line = found < 0 ? row.Otherwise : row.ByCode[found].Line;
        if (line == noText) notices.MarkReported();
        else if (line.InBox) notices.Box(line.Message);
        else if (line != textFromEvents) notices.Say(line.Message);
        return row.Consumed;
    }

    private static Line Box(int message) => new(message, InBox: true);

    /// <summary>
    /// For rows whose message ends here: Say returns true after choosing the line.
    /// </summary>
    private static Row Handled(Line otherwise, params (uint, Line)[] byCode) => new(true, otherwise, byCode);

    /// <summary>
    /// For rows whose message other handlers still need, for example to change state: Say returns
    /// false even when it has queued a line.
    /// </summary>
    private static Row PassedOn(Line otherwise, params (uint, Line)[] byCode) => new(false, otherwise, byCode);
}
