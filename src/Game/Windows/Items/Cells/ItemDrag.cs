using VQ.Game.Hud;

namespace VQ.Game.Windows;

/// <summary>The item that the player is dragging. Other windows take it through <see cref="UiDrag"/>.</summary>
internal sealed class ItemDrag(ItemUiUxel window)
{
    private const int Order = 14; // above every window that takes items
    private const float GhostSize = 60;

    private readonly RectNode layer = HudKit.Overlay(window.Root.Rt, "drag", Order);
    private RectNode? ghost;
    private int from;
    private uint carried; // its database index
    private int pointer;

    public bool Running => ghost != null;

    // An answer of the server may have put another item there.
    private bool StillThere => window.Slot(from)?.Id == carried;

    public void Begin(int pos, PointerEvent e)
    {
        if (Running || window.Asking || e.Button != 0 || window.Slot(pos) is not { } item) return;
        from = pos;
        carried = item.Id;
        pointer = e.Id;
        UiDrag.Begin(UiDrag.Item, pos);
        var icon = ItemIcons.ForItem(item.ItemIdx);
        var image = Ui.Img(layer, "drag ghost", icon != null ? Color.White.WithAlpha(0.85f) : new Color(1, 0.85f, 0.4f, 0.5f));
        image.Sprite = icon;
        ghost = Ui.Place(image.Rt, Vector2.Zero, new Vector2(0.5f), Vector2.Zero, new Vector2(GhostSize));
        Move(e);
        window.Selected = -1;
    }

    public void Move(PointerEvent e)
    {
        if (Carries(e) && layer.FromScreen(e.Position, out var at)) ghost!.Anchored = at - layer.Rect.Min;
    }

    public void Drop(int pos, PointerEvent e)
    {
        if (!Carries(e)) return;
        End();
        if (pos != from && StillThere) window.Events?.OnItemMove(from, pos, Input.AnyAlt);
    }

    /// <summary>The pointer has let go, and no cell took the item.</summary>
    public void Release(PointerEvent e)
    {
        if (!Carries(e)) return;
        End();
        if (e is { Over: null, Cancelled: false } && StillThere) window.Events?.OnItemDiscard(from);
    }

    public void End()
    {
        if (Running && UiDrag.Kind == UiDrag.Item) UiDrag.End();
        ghost?.Destroy();
        ghost = null;
    }

    private bool Carries(PointerEvent e) => Running && e.Id == pointer;
}
