using VQ.Game.Hud;
using VQ.Net;
using static VQ.Game.Windows.ItemWidgets;

namespace VQ.Game.Windows;

/// <summary>
/// The tooltip of the item under the pointer, or of the selected one with its buttons. It is made anew only when it would
/// read differently: a new one would swallow a click on its buttons.
/// </summary>
internal sealed class ItemTipView(ItemUiUxel window)
{
    private const int Order = 10; // above the dialogs that stand beside the bag
    private const float Width = 336, Margin = 16, Inner = Width - 2 * Margin, Gap = 8;
    private const float PointerGap = 14, PointerEdge = 4, Edge = 8;

    private readonly RectNode layer = HudKit.Overlay(window.Root.Rt, "tip", Order);
    private RectNode? tip;
    private Subject subject;
    private List<TipLine> lines = [];

    /// <param name="Pinned">The item is selected, and the tooltip has buttons.</param>
    /// <param name="Recipes">How many start from the item; -1 while that isn't known.</param>
    private readonly record struct Subject(int Pos, Sprite? Icon, bool Pinned, string? Action, bool CanSplit, bool CanDiscard, int Recipes);

    public bool Shown => tip != null;

    private bool InBag => ItemUiUxel.InBag(subject.Pos);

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
            ? new Subject(pos, icon, true, events.ItemAction(pos), events.ItemCanSplit(pos), events.ItemCanDiscard(pos),
                MixInfoWindow.RecipeCount(item.ItemIdx))
            : new Subject(pos, icon, false, null, false, false, -1);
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
        tip = InBag ? MallPanel(layer, "tooltip", 0, 0, Width, 0) : Ui.Field(layer, "tooltip").Rt;
        tip.Graphic!.TakesHits = subject.Pinned;
        var closes = subject.Pinned && Ui.HandheldLayout;
        if (subject.Pinned) WindowMover.Window(tip, "item detail", 58);
        if (closes)
        {
            var close = Ui.CloseButton(tip, () => window.Selected = -1);
            Ui.Place(close.Rt, Vector2.One, Vector2.One, new Vector2(-6), new Vector2(40));
        }
        var y = AddLines(tip, closes);
        if (subject.Pinned) y = AddActions(tip, events, y);
        if (subject.Pinned && ItemTable.Of(subject.Pos) == ItemTable.Inventory) y = AddBagActions(tip, events, y);
        Place(tip, y + 14);
    }

    /// <param name="closes">A close button takes the upper right corner.</param>
    private float AddLines(RectNode box, bool closes)
    {
        const float PortraitEnd = 62;
        if (InBag)
        {
            var portrait = Icon(box, "item portrait");
            portrait.Show(subject.Icon);
            Ui.Box(portrait.Rt, 14, 10, 48, 48);
        }
        var y = 14f;
        foreach (var (text, color, title) in lines)
        {
            if (text == "")
            {
                y += 9;
                continue;
            }
            var indent = InBag && y < PortraitEnd ? 57 : 0;
            var width = Inner - indent - (closes && y < 46 ? 32 : 0);
            var label = Ui.Label(box, text, title ? 21 : 17, color, title ? TextAlign.UpperCenter : TextAlign.UpperLeft, wrap: true);
            var height = Math.Max(title ? 30.45f : 24.65f, Ui.TextHeight(label, width) + 3);
            Ui.Box(label.Rt, Margin + indent, y, width, height);
            y += height + (title ? 6 : 0);
        }
        return InBag ? Math.Max(y, PortraitEnd - 10) : y;
    }

    private float AddActions(RectNode box, IItemEvents events, float y)
    {
        const float Height = 50;
        var discards = subject.CanDiscard && ItemTable.Of(subject.Pos) != ItemTable.Inventory;
        var buttons = (subject.Action != null ? 1 : 0) + (subject.CanSplit ? 1 : 0) + (discards ? 1 : 0);
        if (buttons == 0) return y;
        y += 10;
        var width = (Inner - Gap * (buttons - 1)) / buttons;
        var placed = 0;
        if (subject.Action is { } action)
        {
            if (InBag) BagButton(box, action, Next(), y, width, Height, jade: true, Report(events.OnItemActivate));
            else Ui.PrimaryButton(box, action, Report(events.OnItemActivate), 19).At(Next(), y, width, Height);
        }
        if (subject.CanSplit)
            Ui.SecondaryButton(box, Txt.ItemSplit, Report(pos => events.OnItemSplit(pos, -1)), 19).At(Next(), y, width, Height);
        if (discards) Discard(box, events).At(Next(), y, width, Height);
        return y + Height;

        float Next() => Margin + (width + Gap) * placed++;
    }

    private float AddBagActions(RectNode box, IItemEvents events, float y)
    {
        const float Height = 46, Half = (Inner - Gap) / 2;
        Ui.Box(Ui.Img(box, "action divider", Color.Bytes(130, 105, 63, 190)).Rt, Margin, y + 8, Inner, 1);
        y += 15;
        var taken = subject.CanDiscard ? Half + Gap : 0;
        if (subject.CanDiscard) Discard(box, events).At(Margin, y, Half, Height);
        BagButton(box, "บวก", Margin + taken, y, Inner - taken, Height, jade: true, Report(events.OnItemMix));
        y += Height + Gap;
        var itemIdx = window.Slot(subject.Pos)?.ItemIdx ?? 0;
        BagButton(box, "สูตรหลอม", Margin, y, Inner, Height, jade: false, Report(_ => MixInfoWindow.Open(itemIdx)));
        return AddRecipeCount(box, y + Height);
    }

    private float AddRecipeCount(RectNode box, float y)
    {
        if (subject.Recipes < 0) return y;
        var text = subject.Recipes > 0 ? $"● {CraftWidgets.RecipeCount(subject.Recipes)}" : "● หลอมเองไม่ได้";
        var color = subject.Recipes > 0 ? MixInfoList.Good : Color.Bytes(190, 184, 170);
        Ui.Box(Ui.Label(box, text, 14, color, TextAlign.MiddleCenter).Rt, Margin, y + 4, Inner, 22);
        return y + 26;
    }

    private Ui.Btn Discard(RectNode box, IItemEvents events) =>
        Ui.Button(box, Txt.ItemDiscard, Ui.Danger, Ui.TextMain, 19, Report(events.OnItemDiscard));

    private Action Report(Action<int> report)
    {
        var pos = subject.Pos;
        return () =>
        {
            window.Selected = -1;
            report(pos);
        };
    }

    /// <summary>A tooltip that is higher than the screen shrinks, so that its buttons stay within reach.</summary>
    private void Place(RectNode box, float height)
    {
        var screen = new Vector2(window.Root.Width, window.Root.Height);
        var scale = Math.Min(1, (screen.Y - 2 * Edge) / height);
        var size = new Vector2(Width, height) * scale;
        Vector2? besideMouse = window.Pointer.Mouse is { } mouse ? BesideMouse(mouse, size, screen) : null;
        // With room neither below nor above the mouse, one that takes clicks would hide the cells beside its own.
        if (subject.Pinned && InBag && besideMouse?.Y < PointerEdge) besideMouse = null;
        var edge = new Vector2(besideMouse != null ? PointerEdge : Edge);
        var at = Vector2.Clamp(besideMouse ?? BesideBag(size, screen), edge, Vector2.Max(edge, screen - size - edge));
        Ui.Box(box, at.X, at.Y, Width, height);
        box.Scale = new Vector3(scale, scale, 1);
    }

    private Vector2 BesideMouse(Vector2 mouse, Vector2 size, Vector2 screen)
    {
        layer.FromScreen(mouse, out var local);
        return new Vector2(Side(local.X - layer.Rect.X, size.X, screen.X), Side(layer.Rect.Top - local.Y, size.Y, screen.Y));

        static float Side(float at, float length, float room) =>
            at + PointerGap + length <= room - PointerEdge ? at + PointerGap : at - PointerGap - length;
    }

    private Vector2 BesideBag(Vector2 size, Vector2 screen)
    {
        const float Top = 64;
        if (!InBag || window.Bag is not { } bag) return new Vector2(screen.X - size.X - Edge, Top);
        return window.Root.Portrait
            ? new Vector2((screen.X - size.X) / 2, -bag.Anchored.Y - size.Y - Edge)
            : new Vector2(bag.Anchored.X - size.X - Edge, Top);
    }
}
