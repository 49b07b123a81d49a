namespace VQ.Game.Legacy;

/// <summary>Where the HUD's minimap lies, for what hangs below it. Cheap enough for every frame.</summary>
internal sealed class MinimapPlace
{
    /// <summary>The height of the jackpot's strip below the minimap, as a share of its width.</summary>
    public const float StripShare = 22f / 148;

    private RectNode? minimap;

    /// <summary>In units of a root, y down; null while the minimap is hidden.</summary>
    public Rect? On(RectNode root)
    {
        if (minimap is not { Alive: true }) minimap = Boot.Root?.Find("HUD/hud/minimap") as RectNode;
        return minimap is { ActiveInHierarchy: true } ? Bounds(root, minimap) : null;
    }

    /// <summary>
    /// Left edge of the map name's plate, which is wider than the minimap and its buttons. Null while the plate is hidden.
    /// </summary>
    public float? LeftEdge(RectNode root)
    {
        if (On(root) is not { } bounds) return null;
        if (minimap!.Find("map-title") is not RectNode plate) return bounds.X;
        root.FromScreen(plate.ScreenRect.Min, out var corner);
        return corner.X - root.Rect.X;
    }

    /// <summary>They reach down over the line of coordinates.</summary>
    public static Rect Bounds(RectNode root, RectNode minimap)
    {
        var screen = minimap.ScreenRect;
        var foot = screen.Min;
        if (minimap.Find("coordinates") is RectNode { Active: true } line) foot.Y = Math.Min(foot.Y, line.ScreenRect.Y);
        root.FromScreen(foot, out var low);
        root.FromScreen(screen.Max, out var high);
        return new Rect(low.X - root.Rect.X, root.Rect.Top - high.Y, high.X - low.X, high.Y - low.Y);
    }
}
