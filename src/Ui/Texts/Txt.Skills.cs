/*
 * Holds the Thai wording for the skill window, for skills that don't start, for skill books and
 * for the quick bar. All of it is constants. The placeholders are numbered, except in
 * SkillStateDelay, which is filled in another way.
 */
namespace VQ.UiKit;

// Skills, the books that teach them, and the quick bar.
public static partial class Txt
{
    public const string SkillTitle = "สกิล";
    public const string SkillTopAbility = "ทักษะ";
    public const string SkillTabPage = "หน้า {0}";
    public const string SkillTabJinbub = "ค่ายกล";
    public const string SkillTabTitan = "ไททัน";
    public const string SkillPickHint = "เลือกวิชาเพื่อดูรายละเอียด";
    public const string SkillUse = "ใช้สกิล";
    public const string SkillForget = "ลืมวิชา";
    public const string SkillForgetLong = "ลบทักษะ";
    public const string SkillForgetAsk = "ต้องการลบทักษะ [{0}] หรือไม่";
    public const string SkillLearned = "เรียนรู้ทักษะ [{0}] แล้ว";
    /// <summary>
    /// {0} is the skill and {1} the level it has reached, not the number of levels gained.
    /// </summary>
    public const string SkillSungUp = "ทักษะ [{0}] เพิ่มเป็นขั้นที่ {1}";
    public const string SkillMoveRefused = "ย้ายทักษะไม่สำเร็จ";
    public const string BuffLeft = "เหลือเวลา {0} วินาที";
    /// <summary>
    /// The label says that the cost is the one at level 1, so {0} must not be the cost at the
    /// hero's own level.
    /// </summary>
    public const string ManaUsed = "MP ที่ใช้ (ขั้น 1) {0}";

    // Why a skill doesn't start
    public const string SkillNoTarget = "กรุณาเลือกเป้าหมาย";
    public const string SkillNoMana = "พลังปราณไม่เพียงพอ";
    public const string SkillLevelLow = "เลเวลต่ำเกินไป ไม่สามารถใช้สกิลได้";
    public const string SkillWeapon = "ทักษะและอาวุธไม่ตรงกัน";
    public const string SkillHidden = "ไม่สามารถใช้ในระหว่างการหายตัว";
    /// <summary>
    /// Filling by {0} would leave the %d on the screen; it needs a printf-style fill such as
    /// ItemDb.Printf.
    /// </summary>
    public const string SkillStateDelay = "ใช้ได้อีกใน %d วินาที"; // filled as the message table's texts are

    // Books
    public const string SkillKnown = "เรียนทักษะ [{0}] แล้ว";
    public const string BookLevel = "ต้องมีเลเวล {0} จึงจะเรียนทักษะนี้ได้";
    public const string BookStat = "ค่าสถานะไม่พอสำหรับเรียนทักษะนี้";
    public const string BookNoSlot = "ช่องทักษะเต็ม";
    public const string BookUnknown = "ตำรานี้ไม่มีทักษะให้เรียน";

    // Quick bar
    public const string QuickEdit = "แก้ไข";
    public const string QuickEditLong = "แก้ช่องลัด";
    public const string QuickEditOn = "โหมดแก้ไขช่องด่วน";
    public const string QuickNotAllowed = "ไอเทมนี้ไม่สามารถลงทะเบียนที่ช่องนี้ได้";
    public const string QuickRefused = "ตั้งช่องลัดไม่สำเร็จ (รหัส {0})";
}
