/*
 * Opens a dialog with one button for each town; a click closes it and passes the town's map number
 * to select.
 */
namespace VQ.Game.Hud;

/// <summary>The towns that a scroll can take the hero to.</summary>
internal static class TownDialog
{
    public static void Show(DialogSlot slot, IReadOnlyList<int> towns, Action<int> select)
    {
        const float pitch = 55;
        slot.ShowChoices(DialogKind.Other, Draw);

        void Draw()
        {
            // Up to 6 towns fit the least height of 430; 7 need 84 + 385 = 469.
            var height = Math.Max(430, 84 + pitch * towns.Count);
            var panel = slot.OptionsPanel("คัมภีร์ย้ายหมู่บ้าน", height, preserveTitle: false, MenuSymbol.Shape.Book);
            foreach (var (i, map) in towns.Index())
            {
                var box = new Rect(24, 60 + pitch * i, 492, 48);
                HudKit.Tab(panel, GameTables.MapName(map), false, 21, box, slot.Answering(() => select(map)));
            }
        }
    }
}
