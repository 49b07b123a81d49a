/*
 * Holds the Thai wording for the bag, the equipment and the hero's stats, and for the reasons why
 * an item can't be used, worn, moved, split or discarded. These are constants without state, as in
 * the other parts of Txt. Patterns are filled by the caller, and some results serve as values for
 * others: a Wear reason goes into WearRefused.
 */
namespace VQ.UiKit;

// The hero's items, equipment and stats.
public static partial class Txt
{
    public const string BagTitle = "ช่องเก็บของ";
    public const string EquipTitle = "อุปกรณ์";
    public const string ItemBusy = "รอเซิร์ฟเวอร์...";
    /// <summary>
    /// The text is "won", the currency of the shop texts. The word for gold is in MoneyGoldMoney.
    /// </summary>
    public const string MoneyGold = "วอน";
    public const string MoneyMall = "พ้อย";
    public const string MoneyGoldMoney = "ทอง";
    public const string MoneyPlatinum = "แพลตินัม";

    public const string ItemUse = "ใช้";
    public const string ItemWear = "สวมใส่";
    public const string ItemTakeOff = "ถอด";
    public const string ItemSplit = "แบ่ง";
    public const string ItemDiscard = "ทิ้ง";
    public const string ItemLearn = "เรียน";
    public const string TipCount = "จำนวน {0}";

    public const string StatPoints = "แต้มคงเหลือ  {0}";
    public const string StatShield = "เกราะ";
    public const string StatGenGol = "กำลัง";
    public const string StatMinChub = "ว่องไว";
    public const string StatCheRyuk = "กาย";
    public const string StatSimMek = "ชีพจร";
    public const string StatAttack = "พลังโจมตี";
    public const string StatDefence = "พลังป้องกัน";
    public const string StatCritical = "คริติคอล";
    /// <summary>
    /// No blank stands before {0}, because Thai writes the element's name directly behind the word
    /// for element.
    /// </summary>
    public const string ElementResist = "ต้านธาตุ{0}";

    // Why an item can't be used or worn
    public const string ItemDead = "ตัวละครตายอยู่ ใช้ไอเทมไม่ได้";
    public const string ItemUnknown = "ไม่รู้จักไอเทมนี้";
    /// <summary>
    /// An item that is offered in a trade or laid out for sale has to keep its slot.
    /// </summary>
    public const string ItemPledged = "ไอเทมนี้เสนอแลกเปลี่ยนหรือวางขายอยู่ จึงต้องอยู่ที่เดิม";
    public const string ItemNoUse = "ไอเทมนี้กดใช้ไม่ได้";
    public const string ItemSealed = "ไอเทมยังถูกผนึกอยู่ สวมใส่ไม่ได้";
    public const string PotionCooling = "ยังใช้ยาไม่ได้ กรุณารอสักครู่";
    public const string UseRefused = "ใช้ไอเทมไม่สำเร็จ (รหัส {0})";
    /// <summary>
    /// {0} is the item and {1} the reason. A reason with its own placeholder is filled first:
    /// WearLevel with 30 becomes "ต้องมีเลเวล 30 ขึ้นไป", and that goes into {1}.
    /// </summary>
    public const string WearRefused = "สวมใส่ [{0}] ไม่ได้: {1}";
    public const string WearGender = "เพศไม่ตรงกับไอเทม";
    /// <summary>
    /// The level itself is enough: "{0} or above".
    /// </summary>
    public const string WearLevel = "ต้องมีเลเวล {0} ขึ้นไป";
    public const string WearStat = "ค่าสถานะไม่ถึง {0}";
    public const string WearStage = "ขั้นของตัวละครไม่ตรงกับไอเทม";
    public const string WearNot = "ไอเทมนี้สวมใส่ไม่ได้";

    // Moving, splitting, discarding
    public const string BagFull = "กระเป๋าเต็ม";
    public const string WrongSlot = "ไอเทมนี้ใส่ช่องนี้ไม่ได้";
    public const string MoveRefused = "ย้ายไอเทมไปช่องนี้ไม่ได้";
    public const string MergeRefused = "รวมไอเทมสองกองนี้ไม่ได้";
    public const string SplitTitle = "จำนวนที่แบ่ง";
    public const string DiscardAsk = "ต้องการทิ้งไอเทมนี้หรือไม่";
    public const string DiscardWorn = "ถอดไอเทมก่อนจึงจะทิ้งได้";
    public const string DiscardNot = "ไอเทมนี้ทิ้งไม่ได้";
    public const string DiscardLocked = "ไอเทมถูกล็อคอยู่ ทิ้งไม่ได้";
    public const string DiscardFailed = "ทิ้งไอเทมไม่สำเร็จ (รหัส {0})";
    /// <summary>
    /// Names no particular action, unlike DiscardFailed and UseRefused; {0} is the code in all
    /// three.
    /// </summary>
    public const string ItemRefused = "ทำรายการไอเทมไม่สำเร็จ (รหัส {0})";
    /// <summary>
    /// For silence from the server, so there is no code to show.
    /// </summary>
    public const string ItemNoAnswer = "เซิร์ฟเวอร์ไม่ตอบรายการไอเทม";

    public const string ItemGot = "ได้รับ {0}";
    public const string MoneyGot = "ได้รับเงิน {0}";
    public const string MoneyLost = "เสียเงิน {0}";
    public const string MoneyFull = "ถือเงินได้ไม่เกินจำนวนที่กำหนด";
}
