using VQ.Game.Hud;

namespace VQ.Game.Windows;

/// <summary>
/// The tooltip of the item under the pointer, or of the selected one with its buttons. It is rebuilt only when its text
/// changes: a rebuild would lose a click on its buttons.
/// </summary>
internal sealed class ItemTipView(ItemUiUxel window)
{
    public const float Width = 336, Margin = 16, Inner = Width - 2 * Margin;

    private const int Order = 10; // above the dialogs that stand beside the bag
    private const float Below = 14;

    private readonly RectNode layer = HudKit.Overlay(window.Root.Rt, "tip", Order);
    private RectNode? tip;
    private ItemTipSubject subject;
    private List<TipLine> lines = [];

    public bool Shown => tip != null;

    public void Hide()
    {
        tip?.Active = false;
        tip?.Destroy();
        tip = null;
    }

    public void Refresh()
    {
        var pos = window.Pointer.Shown;
        if (window.Slot(pos) is not { } item || window.Events is not { } events || window.Drag.Running || !window.Cells.Has(pos))
        {
            Hide();
            return;
        }
        var wantedLines = events.ItemTip(pos) ?? [];
        var icon = ItemIcons.ForItem(item.ItemIdx);
        var wanted = pos == window.Selected
            ? new ItemTipSubject(pos, icon, true, events.ItemAction(pos), events.ItemCanSplit(pos), events.ItemCanDiscard(pos),
                MixInfoWindow.RecipeCount(item.ItemIdx), MixInfoWindow.IsMaterial(item.ItemIdx))
            : new ItemTipSubject(pos, icon, false, null, false, false, -1, false);
        if (Shown && wanted == subject && wantedLines.SequenceEqual(lines)) return;
        subject = wanted;
        lines = wantedLines;
        Hide();
        Build(events);
    }

    /// <summary>Keeps a tooltip without buttons beside the mouse.</summary>
    public void Follow()
    {
        if (tip != null && !subject.Pinned) Place(tip, tip.Height);
    }

    private void Build(IItemEvents events)
    {
        // Beside the mouse it covers everything for as long as the mouse rests there.
        layer.Canvas!.Order = !subject.Pinned && window.Pointer.Mouse != null ? HudOrder.Tooltip : Order;
        tip = subject.InBag ? ItemWidgets.MallPanel(layer, "tooltip", 0, 0, Width, 0) : Ui.Field(layer, "tooltip").Rt;
        tip.Graphic!.TakesHits = subject.Pinned;
        var closes = subject.Pinned && Ui.HandheldLayout;
        if (subject.Pinned) WindowMover.Window(tip, "item detail", 58);
        if (closes)
        {
            var close = Ui.CloseButton(tip, () => window.Selected = -1);
            Ui.Place(close.Rt, Vector2.One, Vector2.One, new Vector2(-6), new Vector2(40));
        }
        var y = ItemTipText.Write(tip, lines, portrait: subject.InBag, subject.Icon, closes);
        if (subject.Pinned) y = new ItemTipButtons(window, events, subject, tip).Draw(y);
        Place(tip, y + Below);
    }

    private void Place(RectNode box, float height) => new ItemTipPlace(window, layer).Put(box, new Vector2(Width, height), subject);
}

/// <summary>What a tooltip is about, and the buttons that it has.</summary>
/// <param name="Pinned">The item is selected, and the tooltip has buttons.</param>
/// <param name="Recipes">Number of recipes that start from the item; -1 while it isn't known.</param>
/// <param name="IsMaterial">Whether other recipes need the item as a material.</param>
internal readonly record struct ItemTipSubject(
    int Pos, Sprite? Icon, bool Pinned, string? Action, bool CanSplit, bool CanDiscard, int Recipes, bool IsMaterial)
{
    public bool InBag => ItemUiUxel.InBag(Pos);
}
