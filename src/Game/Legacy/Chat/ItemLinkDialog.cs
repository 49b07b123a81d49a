using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>An item's whole tooltip, behind the pictures and buttons of its document.</summary>
internal sealed class ItemLinkDialog(LegacyKit kit) : LegacyWindow(kit)
{
    private const float Left = 10, Top = 5, Width = 280, Padding = 6;
    private static readonly TipWriter writer = new(Width, Padding, Gap: 5, LeastLine: 15, BelowLine: 1, TitleSize: 14, TextSize: 12);

    public ITEMBASE? Item { get; private set; }

    protected override string Document => "ItemLinkTooltip";

    public void Show(ITEMBASE item)
    {
        Item = item;
        Show();
        Kit.ToFront();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.Frame(layout, "ItemLinkTooltip", Hide);
        var box = Ui.Field(win, "tooltip", raycast: true).Rt;
        var lines = ItemTooltip.Build(Item!.InfoIdx, Item, LegacyKit.Game?.Items, GameSystems.I?.Bag.Window.Facts);
        Ui.Box(box, Left, Top, Width, writer.Write(box, lines) + Padding);
        box.ToBack();
        win.OffsetMin = win.OffsetMin with { Y = win.OffsetMax.Y - Top - box.Height }; // the resize grip stays at the box

        // A long tooltip shrinks rather than leave the screen at its lower edge.
        var top = win.ScreenRect.Top;
        var bottom = box.ScreenRect.Y;
        if (bottom < 0 && top > 0) win.Scale *= top / (top - bottom);
        return win;
    }

    protected override void OnHidden() => Item = null;
}
