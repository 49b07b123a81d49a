namespace VQ.Game.Windows;

/// <summary>Clicks and hovering on item cells: which position is selected, and which one the pointer is over.</summary>
internal sealed class CellPointer(ItemUiUxel window)
{
    private const int None = -1;
    private const int Left = 0, Right = 1;
    private const double LongTouchSeconds = 0.5;

    private int hover = None;
    private (int Pos, double Time) lastClick = (None, 0);
    private object? lastMeaning; // of activating the item at that click

    public int Selected { get; private set; } = None;

    /// <summary>The position whose tooltip is wanted.</summary>
    public int Shown => Selected != None ? Selected : hover;

    /// <summary>Where the mouse has opened the tooltip; null after a finger.</summary>
    public Vector2? Mouse { get; private set; }

    public void Select(int pos)
    {
        Selected = window.Slot(pos) != null ? pos : None;
        window.Cells.ShowMarks();
        window.Tip.Refresh();
    }

    /// <summary>Drops the selection without showing it: the caller draws the cells next.</summary>
    /// <param name="when">Drops the selection only if this is true for the selected position. Null always drops it.</param>
    public void Forget(Predicate<int>? when = null)
    {
        if (when?.Invoke(Selected) ?? true) Selected = None;
    }

    /// <summary>Called before cells are destroyed, because a cell that is destroyed under the pointer reports no exit.</summary>
    public void ForgetHover() => hover = None;

    public void Click(int pos, PointerEvent e)
    {
        if (window.Asking || e.Dragging) return;
        // A long press with a finger opens the menu, as the right button does.
        if (e.Id >= 0 && e.Held >= LongTouchSeconds && OpensMenu(pos, e)) return;
        if (e.Button == Left && !window.Marks.Click(pos, Input.AnyControl, Input.AnyShift)) LeftClick(pos, e);
        if (e.Button != Right || window.Slot(pos) == null || OpensMenu(pos, e)) return;
        Select(None);
        window.Events?.OnItemActivate(pos);
    }

    public void Enter(int pos, PointerEvent e)
    {
        // The shop window lies around its cells, and may be entered right after one of them.
        if (pos == ShopPos.Drop) return;
        if (Selected == None) Mouse = MouseOf(e);
        hover = pos;
        window.Tip.Refresh();
    }

    public void Exit(int pos)
    {
        if (hover != pos) return;
        hover = None;
        window.Tip.Refresh();
    }

    public void Move(int pos, PointerEvent e)
    {
        if (MouseOf(e) == null || Selected != None || hover != pos) return;
        Mouse = e.Position;
        window.Tip.Follow();
    }

    private bool OpensMenu(int pos, PointerEvent e)
    {
        if (window.Slot(pos) == null || window.RightMenu?.Invoke(pos, e.Position) != true) return false;
        Select(None);
        Exit(pos); // the tooltip would lie over the menu
        return true;
    }

    private void LeftClick(int pos, PointerEvent e)
    {
        Mouse = MouseOf(e);
        // A trade or a shop may have ended since the first click: then the second one must not use up what was offered.
        var meaning = window.Events?.ActionKey(pos);
        var twice = lastClick.Pos == pos && Equals(lastMeaning, meaning)
            && (e.ClickCount > 1 || Clock.Unscaled - lastClick.Time < UiEvents.DoubleClickSeconds);
        lastMeaning = meaning;
        var from = Selected;
        var empty = window.Slot(pos) == null;
        var tapMoves = empty && Mouse == null && from != None && from != pos;
        var activates = twice && !empty;
        lastClick = (tapMoves || activates ? None : pos, Clock.Unscaled);
        Select(activates ? None : pos);
        if (tapMoves) window.Events?.OnItemMove(from, pos, false);
        if (activates) window.Events?.OnItemActivate(pos);
    }

    private static Vector2? MouseOf(PointerEvent e) => e.Id < 0 ? e.Position : null;
}
