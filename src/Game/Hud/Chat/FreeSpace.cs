namespace VQ.Game.Hud;

/// <summary>
/// Finds the part of the upper middle of the screen that no element of the HUD and no other large text takes, wherever the player has
/// moved them.
/// </summary>
internal static class FreeSpace
{
    private const float Gap = 6;
    private const float LeastHalf = 110; // An element that comes nearer to the middle of the screen is above the space, not beside it.

    private static readonly List<Rect> taken = [];
    private static readonly List<RectNode> texts = [];

    /// <summary>Keeps the place of a large text free until it is removed.</summary>
    public static void Reserve(RectNode text) => texts.Add(text);

    /// <param name="top">Distance from the upper edge at which the space begins if nothing is in the way.</param>
    /// <returns>
    /// In units of the root, with y counted from the upper edge. Where the elements leave no room, as in a large interface on a small
    /// screen, it begins at the top all the same, and lies over them.
    /// </returns>
    public static Rect Find(Ui.Root root, float top, float height)
    {
        ReadTaken(root);
        var wanted = new Rect(Gap, top, root.Width - 2 * Gap, height);
        var (left, right) = (Gap, root.Width - Gap);
        var middle = root.Width / 2;
        for (var i = 0; i < taken.Count; i++)
        {
            var element = taken[i];
            if (element.Top <= top || element.Y >= top + height) continue;
            if (element.Right <= middle - LeastHalf) left = Math.Max(left, element.Right + Gap);
            else if (element.X >= middle + LeastHalf) right = Math.Min(right, element.X - Gap);
            else
            {
                top = element.Top + Gap;
                if (top + height > root.Height) return wanted;
                (left, right) = (Gap, root.Width - Gap);
                i = -1;
            }
        }
        return new Rect(left, top, right - left, height);
    }

    // With y counted from the upper edge, "Top" is the lower edge of an element.
    private static void ReadTaken(Ui.Root root)
    {
        taken.Clear();
        foreach (var mover in WindowMover.All)
            if (mover.Hud && !mover.Hidden) Add(mover.ScreenRect);
        if (HudUxel.Live?.Guide.CardRect is { } card) Add(card);
        texts.RemoveAll(static text => !text.Alive);
        foreach (var text in texts)
            if (text.ActiveInHierarchy) Add(text.ScreenRect);

        void Add(Rect pixels)
        {
            var unit = root.Canvas.Factor;
            taken.Add(new Rect(pixels.X / unit, root.Height - pixels.Top / unit, pixels.Width / unit, pixels.Height / unit));
        }
    }
}
