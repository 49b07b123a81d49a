namespace VQ.UiKit;

/// <summary>Hands what a pointer does on a small thing, such as a handle, to callbacks.</summary>
public sealed class UiDragPad : Component, IPointerDown, IPointerClick, IBeginDrag, IDrag, IEndDrag, IPointerScroll
{
    private int? pointer;

    public Action? Down { get; set; }

    /// <summary>A drag begins, at the point where the pointer was pressed.</summary>
    public Action<Vector2>? Begin { get; set; }

    public Action<Vector2>? Drag { get; set; }

    public Action? End { get; set; }

    public Action<float>? Scroll { get; set; }

    void IPointerDown.PointerDown(PointerEvent e) => Down?.Invoke();

    void IPointerClick.PointerClick(PointerEvent e) { }    // taken, so that nothing beneath hears it

    void IBeginDrag.BeginDrag(PointerEvent e)
    {
        if (e.Button != 0 || pointer != null) return;
        pointer = e.Id;
        Begin?.Invoke(e.PressPosition);
    }

    void IDrag.Drag(PointerEvent e)
    {
        if (e.Id == pointer) Drag?.Invoke(e.Position);
    }

    void IEndDrag.EndDrag(PointerEvent e)
    {
        if (e.Id == pointer) Stop();
    }

    void IPointerScroll.PointerScroll(PointerEvent e)
    {
        if (e.Wheel != 0) Scroll?.Invoke(e.Wheel);
    }

    protected override void OnDisabled() => Stop();

    private void Stop()
    {
        if (pointer == null) return;
        pointer = null;
        End?.Invoke();
    }
}
