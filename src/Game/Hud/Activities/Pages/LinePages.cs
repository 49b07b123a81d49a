/*
 * Three pages built around lines that the Feed holds. The treasure and raid pages ask the server
 * when opened and take their own message marker as the answer. The event page asks for nothing by
 * itself: its two buttons send the commands.
 */
namespace VQ.Game.Hud;

// Pages that show little more than the server's latest lines.

internal sealed class TreasurePage(ActivityWindow window) : ActivityPage(window)
{
    public override MenuSymbol.Shape Symbol => MenuSymbol.Shape.Chest;

    public override void Open() => Window.RequestActivity(".tm");

    /// <summary>
    /// Only reports the answer; Draw takes the text from Feed.Treasure.
    /// </summary>
    public override bool TakeMarker(Marker m) => m.Tag == "TMMSG" && Answered();

    protected override void Draw() => DrawLines(Feed.Treasure, HudLayout.ForInputDevice("ใช้แผนที่สมบัติ (ดับเบิลคลิกในกระเป๋า) เพื่อดูคำใบ้และขุดสมบัติ"));
}

internal sealed class RaidPage(ActivityWindow window) : ActivityPage(window)
{
    public override void Open() => Window.RequestActivity(".raid");

    public override bool TakeMarker(Marker m) => m.Tag == "RDMSG" && Answered();

    protected override void Draw()
    {
        DrawLines(Feed.Raid, "ใช้ได้ในสมรภูมิไททัน (แมพ 210): ล้มบอสแล้วรับโกลตามสัดส่วนดาเมจ");
        // Offered without a condition, as the page holds no state that tells whether a pet is
        // waiting.
        Button("รับสัตว์เลี้ยงที่ค้าง", 160, BottomRow, 280, 46, Request(".raid claim"));
    }
}

internal sealed class EventRankPage(ActivityWindow window) : ActivityPage(window)
{
    protected override void Draw()
    {
        Caption("ล่ามอนสเตอร์ช่วงอีเวนต์เพื่อสะสมแต้ม (บอส = แต้มพิเศษ)", Left, 62, Wide, 32, 16);
        // The prompt shares its space with the lines, so it shows only while there are none.
        if (Feed.EventLines.Count == 0) Caption("กด แต้มของฉัน หรือ อันดับ", Left, 110, Wide, 38, 17);
        Lines(Feed.EventLines, 12, 98, 29, 16, TextAlign.MiddleLeft);
        Button("แต้มของฉัน", 160, BottomRow, 136, 46, Say(".point"));
        Button("อันดับ", 304, BottomRow, 136, 46, Say(".rank"));
    }
}
