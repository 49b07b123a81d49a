namespace VQ.UiKit;

/// <summary>Shows an <see cref="ItemTipBox"/> while the pointer rests on its node.</summary>
public sealed class TipCell : Component, IPointerEnter, IPointerExit
{
    private RectNode? box;

    /// <summary>Asked when the pointer comes, not before.</summary>
    public Func<IReadOnlyList<TipLine>?>? Tip { get; set; }

    /// <summary>What the box is drawn in: the window's root.</summary>
    public RectNode? Room { get; set; }

    public void PointerEnter(PointerEvent e)
    {
        Hide();
        if (Tip != null && Room != null) box = ItemTipBox.Draw(Room, Tip(), e.Position);
    }

    public void PointerExit(PointerEvent e) => Hide();

    protected override void OnDisabled() => Hide();

    private void Hide()
    {
        box?.Destroy();
        box = null;
    }
}
