namespace VQ.Game.Hud;

/// <summary>The frame of those pages of the systems window that are drawn from a dialog document.</summary>
internal static class SystemSheet
{
    private static readonly Vector2 documentScreen = new(1024, 768);

    /// <summary>The document's window at its own place, scaled with the screen and kept inside it.</summary>
    /// <param name="footerHeight">Room below the document for buttons of the page's own.</param>
    public static RectNode LegacySystemFrame(Node parent, Ui.Root root, LegacyLayout layout, string title, float footerHeight = 0)
    {
        var place = layout.Point(0);
        var height = place.Height + footerHeight;
        var scale = Math.Min(root.Width / documentScreen.X, root.Height / documentScreen.Y);
        var x = place.X < 0 ? 0 : Math.Min(place.X * scale, root.Width - place.Width * scale);
        var y = place.Y < 0 ? 0 : Math.Min(place.Y * scale, root.Height - height * scale);
        var window = Ui.Box(Ui.Node(parent, title), x, y, place.Width, height);
        window.Scale = new Vector3(scale);
        layout.Basic(window, 0, -place.X, -place.Y, raycast: true);
        WindowMover.Window(window, title, 19);
        return window;
    }

    /// <summary>The pictures and texts that lie directly in the document's window.</summary>
    /// <param name="collapsed">Leaves out the ground of the party's list.</param>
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
