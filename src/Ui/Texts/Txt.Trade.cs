/*
 * Holds the Thai wording for buying and selling at shops, in the item mall and at players' stalls,
 * and for the warehouse with its pages and money. It is constants without state. Many questions
 * and reports come in pairs, where the name ending in N is for several pieces and has more
 * placeholders. The two of a pair number their values differently, so the caller has to choose the
 * text and its values together.
 */
namespace VQ.UiKit;

// The towns' shops, the item mall, and the warehouse. Prices are in won.
public static partial class Txt
{
    public const string ShopTitle = "ร้านค้า";
    public const string ShopBuy = "ซื้อ";
    public const string ShopSell = "ขาย";
    public const string ShopPrice = "ราคา: {0}";
    public const string ShopSellPrice = "ราคาขาย: {0}";
    public const string ShopHint = "เลือกไอเทมเพื่อดูราคา";
    public const string ShopBuyCount = "ใส่จำนวนที่จะซื้อ";
    /// <summary>
    /// For one piece: {1} is the price. In ShopBuyAskN the same number is the count.
    /// </summary>
    public const string ShopBuyAsk = "[{0}] ราคา {1} วอน\nจะซื้อหรือไม่?";
    /// <summary>
    /// Item, count, price of one, total. Three pieces at 200 are filled as {1} = 3, {2} = 200 and
    /// {3} = 600; the text doesn't multiply, so the caller works out the total.
    /// </summary>
    public const string ShopBuyAskN = "[{0} {1} อัน]\nอันละ {2} วอน (ทั้งหมด {3} วอน)\nต้องการซื้อหรือไม่?";
    public const string ShopBought = "ซื้อ [{0}] ในราคา [{1}] วอนแล้ว";
    /// <summary>
    /// {2} is the only amount of money here, while in ShopBuyAskN {2} is the price of one piece.
    /// </summary>
    public const string ShopBoughtN = "ซื้อ {0} จำนวน {1} ชิ้น ใน {2} วอนแล้ว";
    public const string ShopSellCount = "ใส่จำนวนที่จะขาย";
    public const string ShopSellAsk = "[{0}]\nจะขายที่ราคา {1} วอนใช่ไหม?";
    /// <summary>
    /// Numbered like ShopBuyAskN, with the price of one in {2} and the total in {3}.
    /// </summary>
    public const string ShopSellAskN = "[{0} {1} อัน] อันละ {2} วอน (ทั้งหมด {3} วอน)\nต้องการขายหรือไม่?";
    public const string ShopSold = "ขาย {0} ในราคา {1} วอนแล้ว";
    public const string ShopSoldN = "ขาย {0} จำนวน {1} ชิ้นในราคา {2} วอน";
    public const string ShopEmpty = "สิ่งของที่ขายอยู่หมด";
    public const string ShopNoMoney = "เงินมีไม่พอ";
    public const string ShopNoSpace = "ช่องเก็บของไม่มีที่ว่างพอ";
    public const string ShopNoAnswer = "ร้านค้าไม่ตอบกลับ";
    public const string ShopBuyFailed = "การซื้อไอเทมล้มเหลว";
    /// <summary>
    /// For a refusal with a code to show; ShopBuyFailed is the one without.
    /// </summary>
    public const string ShopBuyFailedCode = "ซื้อไอเทมไม่สำเร็จ (รหัส {0})";
    public const string ShopSellFailed = "ขายไอเทมไม่สำเร็จ (รหัส {0})";
    public const string ShopSellWorn = "ต้องถอดอุปกรณ์ออกก่อนจึงจะขายได้";
    public const string ShopSellMall = "ไอเทมมอลล์ขายให้ร้านค้าไม่ได้";
    public const string ShopSellBagOnly = "ขายได้เฉพาะของในกระเป๋า";

    // The item mall takes other currencies, which its questions name last.
    public const string MallBag = "กระเป๋ามอลล์";
    public const string MallShop = "ร้านมอลล์";
    public const string MallEmpty = "ร้านมอลล์ยังไม่มีสินค้า";
    /// <summary>
    /// The amount, then the currency's name, which the shop texts have built in as won.
    /// </summary>
    public const string MallPrice = "ราคา {0} {1}";
    public const string MallBuyCount = "จำนวนที่ซื้อ";
    public const string MallBuyAsk = "ซื้อ {0} ราคา {1} {2}?";
    /// <summary>
    /// The count moves price and currency up by one, to {2} and {3}; in MallBuyAsk they are {1} and
    /// {2}.
    /// </summary>
    public const string MallBuyAskN = "ซื้อ {0} x{1} ราคา {2} {3}?";
    public const string MallBought = "ซื้อ {0} x{1} สำเร็จ";
    /// <summary>
    /// Items in the mall bag can be used but not moved in this client, and the text tells the
    /// player both.
    /// </summary>
    public const string MallBagNoMove = "ไอเทมในกระเป๋ามอลล์ย้ายไม่ได้ในไคลเอนต์นี้ (กดใช้ได้)";

    // A visitor at a stall.
    public const string StallClosedByOwner = "เจ้าของปิดแผงนี้แล้ว";
    public const string StallItemGone = "ผู้ขายไม่ได้ขายสิ่งนี้แล้ว";
    public const string StallPriceChanged = "ผู้ขายเปลี่ยนราคาแล้ว กรุณาดูราคาใหม่";
    /// <summary>
    /// {0} is what the stall still has, not what the visitor asked for.
    /// </summary>
    public const string StallHasOnly = "แผงนี้มีเพียง {0} ชิ้น";

    // The warehouse, its pages and its money.
    public const string StoreTitle = "โกดังฝากของ";
    public const string StoreDeposit = "ฝาก";
    public const string StoreWithdraw = "เบิก";
    public const string StoreMoney = "เงินในโกดัง";
    public const string StoreMoneyIn = "ฝากเงิน";
    public const string StoreMoneyOut = "เบิกเงิน";
    public const string StoreDepositTitle = "ยอดฝากรวม";
    public const string StoreWithdrawTitle = "ยอดเบิกรวม";
    public const string StoreItems = "ดูของ";
    public const string StoreBuyPage = "ซื้อโกดัง";
    public const string StoreNoPage = "ยังไม่มีโกดังฝากของส่วนตัว";
    public const string StoreListHead = "เลือกโกดังที่จะซื้อ";
    /// <summary>
    /// A suffix for a row of the list; its two leading blanks set it off from the text before it.
    /// </summary>
    public const string StoreOwned = "  (มีแล้ว)";
    public const string StoreColPage = "หน้า · ช่อง";
    public const string StoreColMax = "เงินสูงสุด";
    public const string StoreColPrice = "ราคา (วอน)";
    /// <summary>
    /// {0} is the number of the warehouse page and {1} its price in won.
    /// </summary>
    public const string StoreBuyAsk = "ต้องการซื้อโกดังฝากของ ช่องที่ {0} ในราคา {1} วอน หรือไม่?";
    public const string StoreBought = "[โกดังฝากของ] ซื้อโกดังฝากของแล้ว";
    public const string StoreNoMoney = "[โกดังฝากของ]มีเงินไม่พอ";
    public const string StoreAllPages = "ซื้อโกดังฝากของส่วนตัวครบแล้ว";
    public const string StoreDepositFull = "[โกดังฝากของ] โกดังฝากของไม่สามารถฝากเพิ่มได้ในขณะนี้";
    public const string StorePageFull = "โกดังหน้านี้เต็มแล้ว";
    /// <summary>
    /// For a page that hasn't been bought yet, while StorePageFull is for one without room.
    /// </summary>
    public const string StorePageLocked = "ยังไม่ได้ซื้อโกดังช่องนี้";
    public const string StoreBagFull = "ไม่สามารถเคลื่อนย้ายไอเทมได้ คลังสินค้าเต็ม";
    public const string StoreMallItem = "ไอเทมมอลล์เก็บในโกดังนี้ไม่ได้";
    public const string StoreMoveOnlyBag = "ย้ายได้เฉพาะระหว่างกระเป๋ากับโกดัง";
    public const string StoreNotVillage = "เปิดโกดังได้เฉพาะในเมือง";
    public const string StoreNoAnswer = "โกดังไม่ตอบกลับ";
    /// <summary>
    /// Carries no code; it names the likely condition instead, that the hero must stand near the
    /// warehouse keeper in a town.
    /// </summary>
    public const string StoreRefused = "ย้ายของเข้า/ออกโกดังไม่ได้ (ต้องอยู่ใกล้ผู้ดูแลโกดังในเมือง)";
}
