using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>A page without a list. It only says that a stall is opened with the stall ability.</summary>
internal sealed class StallPage() : SystemsPage("ร้านแผงลอย", MenuSymbol.Shape.Shop)
{
    protected override void DrawRows(SystemRows rows, GameClient game) =>
        rows.SystemLine(HudLayout.ForInputDevice("เมื่ออยู่ในเมือง ดับเบิลคลิกทักษะตั้งแผงลอยในหมวดอาชีพ ทักษะนี้ต้องฝึกก่อน"));
}
