/*
 * Brings the editor's boxes in line with the movers in every frame. Follow drops boxes whose mover
 * is gone or no longer editable, makes the missing ones, moves them all, and then places the
 * selected element's handle and tools from its finished box. Pinch comes last, so the scale it
 * sets reaches the box in the next frame.
 */
using System.Globalization;

namespace VQ.UiKit;

/// <summary>The boxes around the elements, and what belongs to the selected one. They follow in every frame.</summary>
public sealed partial class UiLayoutEdit
{
    private static readonly Color gold = new(0.86f, 0.68f, 0.33f);
    private static readonly Color jade = new(0.35f, 0.86f, 0.66f);

    private readonly Dictionary<WindowMover, Box> boxes = [];
    private readonly List<WindowMover> gone = [];
    /// <summary>
    /// Stays set from a box's change of size until Sort has run.
    /// </summary>
    private bool unsorted;

    private void Follow()
    {
        // The bar is clamped again where it stands, since the room for it may have changed.
        if (root.Refresh()) MoveBar(bar.Anchored);
        foreach (var mover in boxes.Keys)
            if (!mover.Alive || !mover.Editable) gone.Add(mover);
        foreach (var mover in gone)
        {
            boxes[mover].Rt.Destroy();
            boxes.Remove(mover);
        }
        gone.Clear();
        if (Selected is not { Alive: true, Editable: true }) Selected = null;

        foreach (var mover in WindowMover.All)
        {
            if (!mover.Editable || !mover.Initialize()) continue;
            if (!boxes.TryGetValue(mover, out var box)) boxes[mover] = box = MakeBox(mover);
            // The |= calls Follow even when unsorted is already true; a short-circuiting || would
            // leave the remaining boxes behind.
            unsorted |= box.Follow(InUnits(mover.ScreenRect), new Vector2(root.Width, root.Height), mover == Selected, mover.Hidden);
        }
        foreach (var box in boxes.Values) box.FindNamePlace(boxes.Values);
        if (unsorted) Sort();
        FollowSelected();
        Pinch();
    }

    /// <summary>
    /// Turns screen pixels into canvas units: at a factor of 2, 300 pixels are 150 units.
    /// </summary>
    private Rect InUnits(Rect screen)
    {
        var factor = root.Canvas.Factor;
        return new Rect(screen.X / factor, screen.Y / factor, screen.Width / factor, screen.Height / factor);
    }

    /// <summary>
    /// The callbacks hold on to this mover, so a box serves the same one until it is destroyed.
    /// </summary>
    private Box MakeBox(WindowMover mover)
    {
        var box = new Box(boxLayer, mover.Id, HandleRadius);
        var pad = box.Rt.Add<UiDragPad>();
        pad.Down = () => Tap(mover);
        pad.Begin = screen => BeginDrag(mover, screen);
        pad.Drag = screen => Drag(mover, screen);
        pad.End = () => EndDrag(mover);
        pad.Scroll = notches => Wheel(mover, notches);
        return box;
    }

    /// <summary>Small boxes lie on top, where they can be reached.</summary>
    private void Sort()
    {
        unsorted = false;
        // Each call lifts its box over the earlier ones, so the smallest, coming last, ends on
        // top.
        foreach (var box in boxes.Values.OrderByDescending(b => b.Area)) box.Rt.ToFront();
    }

    private void FollowSelected()
    {
        var box = Selected == null ? null : boxes.GetValueOrDefault(Selected);
        handle.Active = tools.Active = box != null;
        if (box == null) return;

        var (w, h) = (root.Width, root.Height);
        var area = new Rect(box.Rt.Anchored.X, box.Rt.Anchored.Y, box.Rt.Width, box.Rt.Height);
        var radius = HandleRadius;
        handle.Anchored = new Vector2(Math.Clamp(area.Right, radius, w - radius), Math.Clamp(area.Y, radius, h - radius));

        // Under the box; over it where there is no room; inside it where there is none either.
        var side = toolsSize.X / 2 * touch + 2;
        var high = toolsSize.Y * touch;
        // y is the top edge of the tools. With touch 1 and a box from 40 to 200, 40 - 18 = 22 is
        // less than the height 48, so they go over it, at 200 + 22 + 48 = 270. The 22 clears a
        // name plate there, 2 + 18 units.
        var y = area.Y - radius - 3 - (box.NameBelow ? Box.NameHeight : 0);
        if (y < high) y = area.Top + 22 + high;
        if (y > h) y = area.Y + high + radius + 3;
        // The inner Min and Max keep the limits in order on a small screen, because Math.Clamp
        // throws when the lower one exceeds the upper.
        tools.Anchored = new Vector2(
            Math.Clamp(area.Center.X, MathF.Min(side, w / 2), MathF.Max(w / 2, w - side)), Math.Clamp(y, high, MathF.Max(high, h)));
        percent.Text = MathF.Round(Selected!.Scale * 100).ToString(CultureInfo.InvariantCulture) + "%";
    }
}
