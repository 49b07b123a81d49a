/*
 * Turns the result codes of the two coin sessions into Thai sentences for the player, and holds
 * wording that several windows share. The switches are pure lookups, so the caller decides when a
 * result is shown and in which colour. Codes without an arm of their own fall through to a general
 * sentence.
 */
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>What the results of the coin market and the coin pool mean to the player.</summary>
internal static class CoinTexts
{
    public const string NoAnswer = "เซิร์ฟเวอร์ไม่ตอบ กรุณาลองใหม่";
    public const string Saving = "ระบบกำลังบันทึกยอดเงิน รอสักครู่แล้วลองใหม่";
    public const string Footer = "VQ เป็นเหรียญในเกม ไม่ใช่การลงทุน ไม่รับซื้อคืน";

    /// <summary>
    /// NoAnswer has its own sentence here, telling the player to log in again and check the
    /// balance, because a purchase may have gone through unanswered.
    /// </summary>
    public static string NftMessage(int result) => result switch
    {
        NftMarketSession.Ok => "ซื้อสำเร็จ ไอเทมเข้ากระเป๋าแล้ว",
        NftMarketSession.Closed => "รายการนี้ปิดแล้วหรือราคาเปลี่ยน",
        NftMarketSession.Own => "ซื้อรายการของตัวเองไม่ได้",
        NftMarketSession.VqShort => "VQ ไม่พอ",
        NftMarketSession.BagFull => "กระเป๋าเต็ม กรุณาเว้นช่องว่าง",
        NftMarketSession.Busy => "ตอนนี้ยังซื้อไม่ได้ กรุณาปิดการค้าหรือร้านก่อน",
        NftMarketSession.NoAnswer => "เซิร์ฟเวอร์ไม่ตอบ กรุณาเข้าเกมใหม่เพื่อตรวจยอด",
        _ => "ทำรายการไม่สำเร็จ กรุณาลองใหม่",
    };

    /// <summary>
    /// Ok gives an empty text, since the pool window announces a finished swap itself. A code not
    /// listed gives Saving, which asks the player to wait and retry.
    /// </summary>
    public static string PoolMessage(int result) => result switch
    {
        PoolSwapSession.NoAnswer => NoAnswer,
        PoolSwapSession.Ok => "",
        PoolSwapSession.Amount => "จำนวนไม่ถูกต้อง",
        PoolSwapSession.NoCharacter or PoolSwapSession.Ledger or PoolSwapSession.Move => "บัญชีนี้ยังแลกไม่ได้ กรุณาติดต่อผู้ดูแล",
        PoolSwapSession.SilverShort => "ตำลึงไม่พอ",
        PoolSwapSession.Level => "เลเวลยังไม่ถึงขั้นต่ำ",
        PoolSwapSession.Daily => "เกินโควตาแลกของวันนี้",
        PoolSwapSession.Pool => "จำนวนมากเกินกว่าที่พูลรับได้ต่อครั้ง",
        PoolSwapSession.PriceMoved => "ราคาเปลี่ยนแล้ว กรุณาตรวจยอดใหม่",
        PoolSwapSession.PurseFull => "ถือตำลึงเกินเพดานไม่ได้",
        PoolSwapSession.VqShort => "VQ ไม่พอ",
        PoolSwapSession.Far => "กรุณาเข้าใกล้ผู้แลกเหรียญ",
        PoolSwapSession.Busy => "ตอนนี้ยังแลกไม่ได้ กรุณาปิดการค้าหรือร้านก่อน",
        PoolSwapSession.Unknown => "ไม่ทราบผลการแลก กรุณาเข้าเกมใหม่เพื่อตรวจยอด",
        _ => Saving,
    };
}
