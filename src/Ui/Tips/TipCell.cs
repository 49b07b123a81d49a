namespace VQ.UiKit;

/// <summary>Shows an <see cref="ItemTipBox"/> while the pointer rests on its node.</summary>
public sealed class TipCell : Component, IPointerEnter, IPointerExit
{
    private RectNode? box;

    /// <summary>Asked when the pointer comes, not before.</summary>
    public Func<IReadOnlyList<TipLine>?>? Tip { get; set; }

    /// <summary>The parent for the tooltip: the root of the window.</summary>
    public RectNode? TipParent { get; set; }

    public void PointerEnter(PointerEvent e)
    {
        Hide();
        if (Tip != null && TipParent != null) box = ItemTipBox.Draw(TipParent, Tip(), e.Position);
    }

    public void PointerExit(PointerEvent e) => Hide();

    protected override void OnDisabled() => Hide();

    private void Hide()
    {
        box?.Destroy();
        box = null;
    }
}
