/*
 * Shows the items of one tier in two columns, ten to a page, with tabs for the tiers and arrows
 * for the pages. Tier and page are kept in no field: each click calls Show with a new pair, which
 * the drawing closure then holds, so a redraw shows the same page. Another tier starts at page 0.
 */
using VQ.Game.Windows;

namespace VQ.Game.Hud;

/// <summary>What a kind of monster drops, by how often it does.</summary>
internal sealed class LootDialog(DialogSlot slot, string monster, int kind)
{
    private const int PerPage = 10;

    private static readonly string[] tiers = ["ง่าย", "กลาง", "ยาก"];

    public void Show(int tier, int page) => slot.Show(DialogKind.Other, () => Draw(tier, page));

    private void Draw(int tier, int page)
    {
        var items = GameTables.MonsterLoot(kind, tier);
        var panel = slot.OptionsPanel("ของดรอป · " + monster, 438, preserveTitle: false, MenuSymbol.Shape.Chest);

        foreach (var (i, name) in tiers.Index())
            HudKit.Tab(panel, name, i == tier, 16, new Rect(22 + 90 * i, 57, 83, 32), () => Show(i, 0));
        HudKit.Text(panel, "เทียบน้ำหนักในกลุ่มดรอป", 14, Ui.TextDim, TextAlign.MiddleCenter, new Rect(299, 57, 212, 32));
        if (items.Count == 0)
            HudKit.Text(panel, "ไม่พบไอเทมในตารางดรอปปกติ", 19, Ui.TextMain, TextAlign.MiddleCenter, new Rect(20, 100, 500, 100));
        // The index starts at 0 on each page and runs left to right, then down: item 3 lands in
        // the right column of the second row, at 273, 150.
        foreach (var (i, item) in items.Skip(page * PerPage).Take(PerPage).Index())
            AddItem(panel, item, 18 + 255 * (i % 2), 99 + 51 * (i / 2));

        // An empty tier still has one page, so the counter reads 1 / 1; 21 items make 3.
        var pages = Math.Max(1, (items.Count + PerPage - 1) / PerPage);
        if (page > 0) HudKit.Tab(panel, "‹", false, 22, new Rect(40, 366, 84, 46), () => Show(tier, page - 1));
        HudKit.Text(panel, $"{page + 1} / {pages}", 20, Ui.Gold, TextAlign.MiddleCenter, new Rect(136, 366, 132, 46));
        HudKit.Tab(panel, Txt.Close, false, 18, new Rect(285, 366, 96, 46), slot.Close);
        if (page + 1 < pages) HudKit.Tab(panel, "›", false, 22, new Rect(416, 366, 84, 46), () => Show(tier, page + 1));
    }

    private static void AddItem(RectNode panel, int item, float x, float y)
    {
        // The cell reaches 2 units beyond the 42-unit picture on each side.
        Ui.Box(Ui.Slot(panel, "cell").Rt, x - 2, y - 2, 46, 46);
        Ui.Box(ItemPicture.Of(panel, $"loot {item}", item).Rt, x, y, 42, 42);
        HudKit.Text(panel, ItemDb.Name(item), 18, Ui.TextMain, TextAlign.MiddleLeft, new Rect(x + 49, y - 5, 198, 52));
    }
}
