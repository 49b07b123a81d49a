namespace VQ.UiKit;

/// <summary>A place that takes items from the bag, and clicks.</summary>
public sealed class LegacyDropSlot : Component, IDrop, IPointerClick
{
    /// <summary>Takes the item's position.</summary>
    public Action<int>? Dropped { get; set; }

    public Action? Clicked { get; set; }

    public void Drop(PointerEvent e)
    {
        if (UiDrag.Kind == UiDrag.Item && UiDrag.Pos >= 0) Dropped?.Invoke(UiDrag.Pos);
    }

    public void PointerClick(PointerEvent e)
    {
        if (!e.Dragging) Clicked?.Invoke();
    }
}
