using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>Has no list: a stall is opened by its ability, and the page says so.</summary>
internal sealed class StallPage() : SystemsPage("ร้านแผงลอย", MenuSymbol.Shape.Shop)
{
    protected override void DrawRows(SystemRows rows, GameClient game) =>
        rows.SystemLine(HudLayout.ForInputDevice("เมื่ออยู่ในเมือง ดับเบิลคลิกทักษะตั้งแผงลอยในหมวดอาชีพ ทักษะนี้ต้องฝึกก่อน"));
}
