namespace VQ.UiKit;

/// <summary>
/// Opens a panel above or below the place where the player last pointed, with the mouse or a finger. A player who is clicking in the
/// world then hits none of its buttons by accident.
/// </summary>
public sealed class AvoidPointer : Component
{
    private const float Gap = 24; // pixels

    private RectNode panel = null!;

    public static void Open(RectNode panel) => Ui.Node(panel, "avoid pointer").Add<AvoidPointer>().panel = panel;

    // After the panel was moved to the place that the player has chosen for it.
    protected override void OnLate()
    {
        var place = panel.ScreenRect;
        var pointer = Input.LastPointed;
        var near = Rect.FromEdges(place.X - Gap, place.Y - Gap, place.Right + Gap, place.Top + Gap);
        if (near.Contains(pointer)) Move(pointer.Y < Screen.Height / 2f ? pointer.Y + Gap - place.Y : pointer.Y - Gap - place.Top);
        Node.Destroy();

        void Move(float pixels)
        {
            var there = Math.Clamp(pixels, -place.Y, Math.Max(-place.Y, Screen.Height - place.Top));
            panel.Anchored += new Vector2(0, there / panel.Canvas!.Factor);
        }
    }
}
