namespace VQ.Game.Hud;

/// <summary>The frame of those pages of the systems window that are drawn from a dialog document.</summary>
internal static class SystemSheet
{
    private const float HandheldZoom = 1.25f;

    private static readonly Vector2 documentScreen = new(1024, 768);

    /// <summary>At a PC's size, a document's controls would be too small: for fingers, and on tall screens.</summary>
    public static bool NeedsEnlarging(Ui.Root root) => root.Portrait || !HudLayout.WindowsHud || HudLayout.HandheldPc;

    /// <summary>Units of the root for one pixel of a screen of 1024 x 768.</summary>
    public static float PcScale(Ui.Root root) => Math.Min(root.Width / documentScreen.X, root.Height / documentScreen.Y);

    /// <summary>The document's window at its own place, scaled with the screen and kept inside it.</summary>
    /// <param name="footerHeight">Room below the document for buttons of the page's own.</param>
    public static RectNode LegacySystemFrame(Node parent, Ui.Root root, LegacyLayout layout, string title, float footerHeight = 0)
    {
        var place = layout.Point(0);
        var height = place.Height + footerHeight;
        var scale = PcScale(root);
        var x = place.X < 0 ? 0 : Math.Min(place.X * scale, root.Width - place.Width * scale);
        var y = place.Y < 0 ? 0 : Math.Min(place.Y * scale, root.Height - height * scale);
        return FrameAt(parent, layout, title, new(x, y), scale, footerHeight);
    }

    /// <summary>The same on a PC. Where it <see cref="NeedsEnlarging"/>, it is as large as the other dialogs, and in the middle.</summary>
    public static RectNode EnlargedFrame(Node parent, Ui.Root root, LegacyLayout layout, string title)
    {
        if (!NeedsEnlarging(root)) return LegacySystemFrame(parent, root, layout, title);
        var size = layout.Point(0).Size;
        var zoom = HudLayout.HandheldPc && !root.Portrait ? HandheldZoom : 1;
        var scale = LegacyKit.Scale(root, size.X * zoom, size.Y * zoom) * zoom;
        return FrameAt(parent, layout, title, (new Vector2(root.Width, root.Height) - size * scale) / 2, scale);
    }

    public static RectNode FrameAt(Node parent, LegacyLayout layout, string title, Vector2 corner, float scale, float footerHeight = 0)
    {
        var place = layout.Point(0);
        var window = Ui.Box(Ui.Node(parent, title), corner.X, corner.Y, place.Width, place.Height + footerHeight);
        window.Scale = new Vector3(scale);
        layout.Basic(window, 0, -place.X, -place.Y, raycast: true);
        WindowMover.Window(window, title, 19);
        return window;
    }

    /// <summary>The pictures and texts that lie directly in the document's window.</summary>
    /// <param name="collapsed">Whether to leave out the background of the party's list.</param>
    public static void DrawStatics(LegacyLayout layout, Node window, bool collapsed = false)
    {
        foreach (var node in layout.Children(0, "STATIC"))
        {
            if (collapsed && layout.Get(node, "ID") == "PA_BACKGROUND") continue;
            layout.Basic(window, node);
            layout.StaticText(window, node);
        }
    }
}
