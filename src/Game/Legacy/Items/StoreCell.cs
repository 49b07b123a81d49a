using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>
/// A cell of a guild's or a fort's warehouse. Its item is taken out by a right click, or by dragging it out of the window.
/// </summary>
internal sealed class StoreCell : Component, IPointerClick, IBeginDrag, IDrag, IEndDrag, IDrop
{
    private const int RightButton = 1;
    private const float GhostSide = 40;

    /// <summary>An item is being dragged out of a warehouse.</summary>
    public static bool Dragging { get; private set; }

    private ITEMBASE? item;
    private RectNode window = null!, room = null!;
    private RectNode? ghost;
    private int pointer;
    private Action<ITEMBASE> takeOut = null!;

    /// <summary>Takes the position that the item comes from.</summary>
    public Action<int>? Dropped { get; set; }

    /// <param name="root">Parent of the picture that is dragged.</param>
    public void Hold(ITEMBASE held, RectNode frame, RectNode root, Action<ITEMBASE> take)
    {
        takeOut = take;
        item = held;
        window = frame;
        room = root;
    }

    public void PointerClick(PointerEvent e)
    {
        if (item != null && e.Button == RightButton && !e.Dragging) takeOut(item);
    }

    public void BeginDrag(PointerEvent e)
    {
        if (item == null || Dragging || e.Button != 0) return;
        pointer = e.Id;
        if (Dropped != null) UiDrag.Begin(UiDrag.Item, item.Position);
        var picture = Ui.Img(room, "dragged item", Color.White with { A = 0.8f });
        picture.Sprite = ItemIcons.ForItem(item.InfoIdx);
        ghost = picture.Rt;
        Dragging = true;
        Drag(e);
    }

    public void Drag(PointerEvent e)
    {
        if (!Carries(e)) return;
        room.FromScreen(e.Position, out var at);
        Ui.Box(ghost!, at.X - room.Rect.X - GhostSide / 2, room.Rect.Top - at.Y - GhostSide / 2, GhostSide, GhostSide);
    }

    public void EndDrag(PointerEvent e)
    {
        if (!Carries(e)) return;
        LetGo();
        if (e.Cancelled) return;
        window.FromScreen(e.Position, out var at);
        if (!window.Rect.Contains(at)) takeOut(item!);
    }

    public void Drop(PointerEvent e)
    {
        var from = UiDrag.Pos;
        if (UiDrag.Kind != UiDrag.Item || from < 0) return;
        UiDrag.End();
        Dropped?.Invoke(from);
    }

    protected override void OnDisabled() => LetGo();

    private bool Carries(PointerEvent e) => ghost != null && e.Id == pointer;

    private void LetGo()
    {
        if (ghost == null) return;
        ghost.Destroy();
        ghost = null;
        Dragging = false;
        if (UiDrag.Kind == UiDrag.Item && UiDrag.Pos == item!.Position) UiDrag.End();
    }
}
