using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>An item's whole tooltip, behind the pictures and buttons of its document.</summary>
internal sealed class ItemLinkDialog(LegacyKit kit) : LegacyWindow(kit)
{
    private const float Left = 10, Top = 5, Width = 280, Padding = 6, Gap = 5, LeastLine = 15;
    private const float TitleSize = 14, TextSize = 12;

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
        var box = Ui.Img(win, "tooltip", Color.Bytes(0, 0, 0, 215)).Rt;
        var y = Padding;
        foreach (var line in ItemTooltip.Build(Item!.wIconIdx, Item, LegacyKit.Game?.Items, GameSystems.I?.Bag.Window.Facts))
            y += line.Text.Length == 0 ? Gap : Write(box, line, y);
        Ui.Box(box, Left, Top, Width, y + Padding);
        box.ToBack();
        win.OffsetMin = win.OffsetMin with { Y = win.OffsetMax.Y - Top - box.Height }; // the resize grip stays at the box

        // A long tooltip shrinks rather than leave the screen at its lower edge.
        var top = win.ScreenRect.Top;
        var bottom = box.ScreenRect.Y;
        if (bottom < 0 && top > 0) win.Scale *= top / (top - bottom);
        return win;
    }

    protected override void Hidden() => Item = null;

    /// <returns>The height that it takes.</returns>
    private static float Write(RectNode box, TipLine line, float y)
    {
        const float room = Width - 2 * Padding;
        var align = line.Title ? TextAlign.UpperCenter : TextAlign.UpperLeft;
        var label = Ui.Label(box, line.Text, line.Title ? TitleSize : TextSize, line.Color, align, wrap: true);
        var height = Math.Max(LeastLine, Ui.TextHeight(label, room) + 1);
        Ui.Box(label.Rt, Padding, y, room, height);
        return height;
    }
}
