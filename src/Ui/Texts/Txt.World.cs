/*
 * Holds constant texts for what the player meets in the world, from the HUD and the hero's death
 * to portals, NPCs, ranks, dungeons and boss passes. The class has no state here; its other part
 * adds arrays and lookups such as Stage, whose results go together with some of these texts. Texts
 * with "{0}" or "{1}" must go through string.Format before they are shown, or the braces appear on
 * the screen. The values are constants, so an assembly that uses them carries its own copy and
 * must be rebuilt after a change.
 */
namespace VQ.UiKit;

// In the world: the HUD, life and death, ways, people, ranks, dungeons, parties.
public static partial class Txt
{
    /// <summary>
    /// Says that the settings couldn't be written to the device but hold until the game is closed.
    /// </summary>
    public const string SettingsNotKept = "เขียนการตั้งค่าลงเครื่องไม่ได้ ใช้ได้จนกว่าจะปิดเกม";
    public const string Menu = "เมนู";
    /// <summary>
    /// Names what a press will do, not the present state: this one offers to show the FPS,
    /// MenuFpsOff to hide them. MobileHide and MobileShow follow the same rule for the joystick.
    /// </summary>
    public const string MenuFps = "แสดง FPS";
    public const string MenuFpsOff = "ซ่อน FPS";
    public const string MobileHide = "ซ่อนจอย";
    public const string MobileShow = "เปิดจอย";
    public const string Attack = "โจมตี";
    /// <summary>
    /// The wording is a plain "OK", so it suits any confirming press.
    /// </summary>
    public const string Talk = "ตกลง";
    public const string Hp = "HP";
    public const string Mp = "MP";
    public const string Exp = "EXP";
    public const string BtnChat = "แชต";
    public const string BtnBag = "กระเป๋า";
    public const string BtnCharacter = "ตัวละคร";
    public const string BtnSkill = "สกิล";
    public const string ActorCap = "วัตถุในจอเกินจำนวนที่แสดงได้ ({0})";

    // Fights
    public const string YouDied = "คุณเสียชีวิต";
    public const string ReviveTitle = "ตัวละครเสียชีวิต";
    public const string ReviveHere = "ฟื้นที่จุดเดิม";
    public const string ReviveTown = "ฟื้นที่หมู่บ้าน";
    public const string ReviveSaved = "ฟื้นที่จุดเซฟ";
    public const string ReviveWait = "รอสักครู่...";
    public const string ReviveFailed = "ฟื้นคืนชีพไม่สำเร็จ ({0})";
    public const string ReviveNotSent = "ส่งคำขอฟื้นคืนชีพไม่สำเร็จ";
    public const string ReviveLeaving = "กำลังออกจากเกม";
    public const string BossMapEnds = "เมื่อหมดเวลาจะออกจากแผนที่บอส";
    /// <summary>
    /// string.Format would leave "%d" standing, so this one can't be filled like its neighbours
    /// with "{0}".
    /// </summary>
    public const string BossSeconds = "เหลือเวลา %d วินาที"; // filled as the message table's texts are
    public const string LevelUp = "เลเวลอัพ! เลเวล {0}";
    /// <summary>
    /// The sign is part of the text: 250 gives "+250 EXP", so the number goes in without one.
    /// </summary>
    public const string ExpGain = "+{0} EXP";
    /// <summary>
    /// Takes the amount as a positive number: 30 gives "-30 MP", while -30 would give "--30 MP".
    /// </summary>
    public const string ManaSpent = "-{0} MP";
    public const string Dodge = "หลบ";
    public const string Stunned = "สตัน";
    public const string TargetDead = "เป้าหมายตายแล้ว";

    // Ways
    public const string MoveBlocked = "ไปที่จุดนั้นไม่ได้";
    public const string MoveCorrected = "เซิร์ฟเวอร์ปรับตำแหน่งตัวละคร";
    public const string PortalAsk = "ต้องการเดินทางไป {0} หรือไม่";
    public const string PortalChannel = "แชนแนล {0}";
    public const string PortalUnknown = "ประตูนี้ยังใช้ไม่ได้";
    public const string LightfootRefused = "เซิร์ฟเวอร์ปฏิเสธการใช้วิชาตัวเบา";
    public const string LightfootEnded = "วิชาตัวเบาสิ้นสุดแล้ว";
    public const string MapChanging = "กำลังเปลี่ยนแผนที่ กรุณารอสักครู่";
    public const string MapChangeFailed = "ย้ายแผนที่ไม่สำเร็จ";
    public const string SavePointAsk = "ต้องการบันทึกตำแหน่งจุดล๊อกอินที่ {0} ใช่หรือไม่ ?";
    public const string SavePointDone = "บันทึกจุดล๊อกอิน";

    // Why an action of the hero is blocked
    public const string BlockedDead = "ตัวละครตายอยู่";
    public const string BlockedTalking = "จบการสนทนาหรือการซื้อขายก่อน";
    public const string BlockedStunned = "ตัวละครมึนงงอยู่";
    public const string BlockedEngraving = "กำลังสลักตราอยู่";
    public const string BlockedStall = "ปิดแผงลอยก่อนจึงจะเดินได้";
    public const string BlockedTrading = "กำลังแลกเปลี่ยนอยู่ ยังเดินไม่ได้";
    public const string BlockedWalking = "ตอนนี้ตัวละครเดินไม่ได้";
    public const string BlockedAttacking = "ตอนนี้ตัวละครโจมตีไม่ได้";
    public const string BlockedItem = "กำลังรอเซิร์ฟเวอร์ตอบเรื่องไอเทมก่อนหน้า";
    public const string BlockedMenu = "ปิดหน้าต่างเมนูก่อนจึงจะแชตได้";
    /// <summary>
    /// Tells the player that automatic attack is off and that the attack icon turns it on.
    /// </summary>
    public const string BlockedPeaceful = "ปิดการโจมตีอัตโนมัติอยู่ กดไอคอนโจมตีเพื่อเปิด";

    // People
    public const string NpcTitle = "หน้าต่างสนทนา NPC";
    public const string NpcClose = "ปิดหน้าต่าง";
    public const string NpcNoDialog = "{0}: (ไม่มีบทสนทนา)";
    /// <summary>
    /// The name comes last here but first in NpcKindNotYet, which says that this kind of service
    /// isn't open in the client.
    /// </summary>
    public const string NpcNotYet = "ยังไม่เปิดให้ใช้งานในไคลเอนต์นี้: {0}";
    public const string NpcKindNotYet = "{0}: ระบบนี้ยังไม่เปิดให้ใช้งานในไคลเอนต์นี้";
    public const string NpcBusyTalking = "กำลังสนทนาอยู่";
    /// <summary>
    /// Names two possible causes, distance or a state that forbids talking; NpcNoAnswer is for a
    /// server that stays silent.
    /// </summary>
    public const string NpcRefused = "คุยกับ NPC ไม่ได้ (อยู่ไกลเกินไปหรือสถานะไม่อนุญาต)";
    public const string NpcTooFar = "เดินไปไม่ถึง NPC กรุณาขยับเข้าใกล้";
    public const string NpcNotAsked = "ส่งคำขอคุยกับ {0} ไม่สำเร็จ";
    public const string NpcNoAnswer = "NPC ไม่ตอบกลับ (เซิร์ฟเวอร์ไม่ตอบ)";
    public const string GuildNone = "ไม่มีสำนัก";

    // Ranks, which are chosen at level 40 and rise at level 70
    public const string StageLabel = "ขั้น ";
    /// <summary>
    /// The level is written into the text, here and in StageLevel70, so a changed limit needs a
    /// changed text too.
    /// </summary>
    public const string StageLevel40 = "ต้องมีเลเวล 40 ขึ้นไป";
    public const string StageLevel70 = "ต้องมีเลเวล 70 ขึ้นไป";
    public const string StageChosen = "เลือกฝ่ายแล้ว เปลี่ยนไม่ได้";
    public const string StageWrong = "ขั้นปัจจุบันเปลี่ยนเป็นขั้นนี้ไม่ได้";
    public const string StageMoney = "เงินไม่พอ ต้องใช้ {0}";
    public const string StageOff = "ระบบเปลี่ยนขั้นปิดอยู่";
    public const string StageNow = "เข้าสู่สภาวะ {0}";
    public const string StageNoAnswer = "เซิร์ฟเวอร์ไม่ตอบคำขอเปลี่ยนขั้น";

    // Dungeons and quests
    public const string DungeonEnter = "เข้าสู่ดันเจี้ยน";
    public const string DungeonFail = "[ดันเจี้ยน] การเข้าล้มเหลว";
    public const string DungeonParty = "[ดันเจี้ยน] ต้องอยู่ในกลุ่มจึงจะเข้าได้";
    public const string DungeonPartyHint = "สร้างปาร์ตี้หรือเข้าร่วมปาร์ตี้ก่อน";
    /// <summary>
    /// Needs two values, the dungeon's name and the limit in whole minutes: 1800 seconds must go in
    /// as 30. string.Format throws when the second one is missing.
    /// </summary>
    public const string DungeonInfoLine = "[ดันเจี้ยน] {0} - เวลาที่กำหนด {1} นาที";
    public const string DungeonInfoNote = "เมื่อหมดเวลาจะออกจากดันเจี้ยน";
    public const string PartyCreate = "สร้างปาร์ตี้";
    public const string PartyCreated = "[ปาร์ตี้] สร้างปาร์ตี้เสร็จแล้ว";
    /// <summary>
    /// Tells a leader to hand over the lead or disband the party first.
    /// </summary>
    public const string PartyLeaderStays = "มอบตำแหน่งหัวหน้าให้คนอื่นก่อน หรือยุบปาร์ตี้";
    public const string PassWrongMap = "ใช้ไอเทมนี้ในแผนที่ปัจจุบันไม่ได้";
    /// <summary>
    /// The brackets belong to the text, so the name goes in bare.
    /// </summary>
    public const string PassRunning = "[{0}] กำลังดำเนินอยู่ ใช้ไอเทมซ้ำไม่ได้";
    public const string PassUsed = "ใช้ {0} แล้ว";
    public const string PassGo = "ไปที่ {0} แล้วคุยกับ NPC หน้าห้องบอส เลือกรายชื่อภารกิจเพื่อเข้าห้อง";
    public const string PassRefused = "ใช้ไอเทมไม่สำเร็จ";
    public const string QuestStepLine = "[{0}] {1}";
    public const string QuestDone = "[{0}] เสร็จสิ้นแล้ว";
}
