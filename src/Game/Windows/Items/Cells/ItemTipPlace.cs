namespace VQ.Game.Windows;

/// <summary>Where an item's tooltip stands: beside the mouse, or beside the bag.</summary>
internal readonly struct ItemTipPlace(ItemUiUxel window, RectNode layer)
{
    private const float PointerGap = 14, PointerEdge = 4, Edge = 8, BagTop = 64;

    private Vector2 Screen => new(window.Root.Width, window.Root.Height);

    /// <summary>A tooltip that is higher than the screen shrinks, so that its buttons stay within reach.</summary>
    public void Put(RectNode box, Vector2 full, ItemTipSubject subject)
    {
        var scale = Math.Min(1, (Screen.Y - 2 * Edge) / full.Y);
        var size = full * scale;
        Vector2? besideMouse = window.Pointer.Mouse is { } mouse ? BesideMouse(mouse, size) : null;
        // With room neither below nor above the mouse, one that takes clicks would hide the cells beside its own.
        if (subject is { Pinned: true, InBag: true } && besideMouse?.Y < PointerEdge) besideMouse = null;
        var edge = new Vector2(besideMouse != null ? PointerEdge : Edge);
        var at = Vector2.Clamp(besideMouse ?? BesideBag(size, subject.InBag), edge, Vector2.Max(edge, Screen - size - edge));
        Ui.Box(box, at.X, at.Y, full.X, full.Y);
        box.Scale = new Vector3(scale, scale, 1);
    }

    private Vector2 BesideMouse(Vector2 mouse, Vector2 size)
    {
        layer.FromScreen(mouse, out var local);
        return new Vector2(Side(local.X - layer.Rect.X, size.X, Screen.X), Side(layer.Rect.Top - local.Y, size.Y, Screen.Y));

        static float Side(float at, float length, float room) =>
            at + PointerGap + length <= room - PointerEdge ? at + PointerGap : at - PointerGap - length;
    }

    private Vector2 BesideBag(Vector2 size, bool inBag)
    {
        if (!inBag || window.Bag is not { } bag) return new Vector2(Screen.X - size.X - Edge, BagTop);
        return window.Root.Portrait
            ? new Vector2((Screen.X - size.X) / 2, -bag.Anchored.Y - size.Y - Edge)
            : new Vector2(bag.Anchored.X - size.X - Edge, BagTop);
    }
}
