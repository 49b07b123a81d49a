namespace VQ.Game.Hud;

/// <summary>The towns that a scroll can take the hero to.</summary>
internal static class TownDialog
{
    public static void Show(DialogSlot slot, IReadOnlyList<int> towns, Action<int> select)
    {
        const float pitch = 55;
        var height = Math.Max(430, 84 + pitch * towns.Count);
        var panel = slot.OptionsPanel("คัมภีร์ย้ายหมู่บ้าน", height, slot.Close, preserveTitle: false, MenuSymbol.Shape.Book);
        foreach (var (i, map) in towns.Index())
            HudKit.Tab(panel, GameTables.MapName(map), false, 21, new Rect(24, 60 + pitch * i, 492, 48), slot.Closing(() => select(map)));
    }
}
