/*
 * Holds the Thai wording for chat tabs, refused messages, whispers, social windows and a few
 * notices from the world. It is one part of the static class Txt and consists of constants alone,
 * so it has no state and needs no order of calls. A text with {0} or {1} is a pattern that the
 * caller must fill before it is shown.
 */
namespace VQ.UiKit;

// What players write to each other, and what the servers announce.
public static partial class Txt
{
    public const string ChatTabAll = "ทั่วไป";
    public const string ChatTabParty = "ปาร์ตี้";
    public const string ChatTabGuild = "กิลด์";
    public const string ChatTabAlliance = "พันธมิตร";
    public const string ChatTabShout = "ตะโกน";
    public const string ChatTabWhisper = "กระซิบ";
    public const string ChatHint = "พิมพ์ข้อความ แล้วกด Enter";
    public const string ChatSend = "ส่ง";

    /// <summary>
    /// The limit is told in bytes, so {0} takes a byte count and not a number of letters.
    /// </summary>
    public const string ChatTooLong = "ข้อความยาวเกินไป (ไม่เกิน {0} ไบต์)";
    public const string ChatBadChar = "ข้อความมีอักขระที่ใช้ในแชทไม่ได้";
    public const string ChatFiltered = "ข้อความมีคำที่ไม่อนุญาต";
    public const string ChatTooFast = "ส่งข้อความเร็วเกินไป กรุณารอสักครู่";
    public const string ChatBadName = "ชื่อผู้รับไม่ถูกต้อง";
    public const string ChatNoParty = "ยังไม่ได้อยู่ในปาร์ตี้";
    /// <summary>
    /// Says that this client lacks the party system, while ChatNoParty tells a player that he is in
    /// no party.
    /// </summary>
    public const string ChatPartyLater = "แชทปาร์ตี้ต้องใช้ระบบปาร์ตี้ (ยังไม่มีในไคลเอนต์นี้)";
    public const string ChatNoGuild = "ยังไม่ได้เป็นสมาชิกกิลด์";
    public const string ChatNoRank = "เฉพาะหัวหน้าและรองหัวหน้ากิลด์เท่านั้น";
    public const string ChatNoUnion = "กิลด์ยังไม่มีพันธมิตร";
    /// <summary>
    /// Reads "until {0}", so it takes the moment when the mute ends, not its length.
    /// </summary>
    public const string ChatMuted = "ถูกปิดแชทจนถึง {0}";
    public const string ChatTitansOff = "ระบบไททันปิดอยู่";
    public const string ChatEventClosed = "กิจกรรมนี้ปิดแล้ว";
    public const string ChatNoConnection = "ส่งข้อความไม่ได้ กรุณาตรวจการเชื่อมต่อ";
    public const string ChatRetry = "ส่งข้อความไม่ได้ กรุณาลองอีกครั้ง";
    /// <summary>
    /// The form it teaches is a slash, the character's name, then the message.
    /// </summary>
    public const string WhisperUsage = "กระซิบโดยพิมพ์ /ชื่อตัวละคร ตามด้วยข้อความ";
    public const string ChatUnmuted = "เปิดแชทแล้ว";
    public const string WhisperNoName = "ไม่พบผู้เล่นชื่อนี้";
    public const string WhisperOffline = "ผู้เล่นคนนี้ออฟไลน์";
    public const string WhisperRefused = "อีกฝ่ายปิดรับการกระซิบ";
    public const string WhisperError = "กระซิบไม่สำเร็จ";

    // Why a letter doesn't appear in a field
    public const string ThaiAndEnglishOnly = "ช่องนี้พิมพ์ได้เฉพาะอักษรไทยและอังกฤษ";

    // Why a button of a social window did nothing
    public const string TypeNameFirst = "พิมพ์ชื่อก่อน";
    public const string TypeTextFirst = "กรุณาพิมพ์ข้อความ";
    public const string ChooseRowFirst = "เลือกจากรายการก่อน";
    public const string ChoosePlayerFirst = "เลือกผู้เล่นก่อน";
    public const string NoWarDeclaredHere = "ประกาศสงครามบนแผนที่นี้ไม่ได้";

    /// <summary>
    /// Spells out a menu path, so it has to follow when those menu entries are renamed.
    /// </summary>
    public const string NoteKept = "เก็บจดหมายที่ยังไม่ได้ส่งไว้แล้ว: จดหมาย > เขียนจดหมาย";
    public const string FollowNotice = "กำลังติดตามคุณ";
    public const string RecallYou = "คุณ";
    public const string RecallNote = "เรียกคืนข้อความ";
    /// <summary>
    /// {0} is the boss and {1} the place.
    /// </summary>
    public const string BossAppeared = "บอส {0} ปรากฏตัวที่ {1}";
}
