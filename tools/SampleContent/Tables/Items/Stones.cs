using VQ.Net;

namespace VQ.SampleContent;

/// <summary>What makes sockets, what fills them, and what keeps gear from being thrown away.</summary>
internal static class Stones
{
    private const int Gem = 4098, Tool = 4102;

    public static readonly Item[] All =
    [
        Chisel(0, "สิ่วเหล็ก", rate: 50),
        Chisel(1, "สิ่วเงิน", rate: 75),
        Chisel(2, "สิ่วทอง", rate: 100),
        new(ItemIds.InlayTool, "ค้อนฝังอัญมณี", Tool, ItemIcon.Tool, 6) { About = "ฝังอัญมณีลงในช่องของอุปกรณ์" },

        Jewel(0, "ทับทิม") with { Melee = (4, 4), Ranged = (4, 4) },
        Jewel(1, "ไพลิน") with { PhyDef = 4 },
        Jewel(2, "มรกต") with { Life = 60 },
        Jewel(3, "บุษราคัม") with { GenGol = 2, MinChub = 2 },

        new(ItemIds.LockStone, "หินล็อกไอเทม", Tool, ItemIcon.Lock, 2) { About = "ไอเทมที่ล็อกแล้วทิ้งหรือขายไม่ได้" },
        new(ItemIds.UnlockStone, "หินปลดล็อกไอเทม", Tool, ItemIcon.Key, 0) { About = "ปลดล็อกไอเทมหนึ่งชิ้น" },
    ];

    /// <param name="rate">Success rate in percent.</param>
    private static Item Chisel(int step, string name, int rate) =>
        new(ItemIds.FirstPunch + step, name, Tool, ItemIcon.Tool, 2 * step + 1) { Grade = rate, About = "เจาะช่องอัญมณีในอุปกรณ์" };

    private static Item Jewel(int step, string name) =>
        new(ItemIds.FirstGem + step, name, Gem, ItemIcon.Gem, 3 + step) { About = $"อัญมณี: {name}" }; // a socket shows this text for its gem
}
