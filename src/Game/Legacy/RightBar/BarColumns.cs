namespace VQ.Game.Legacy;

/// <summary>
/// The grid of the right bar. Icons run down the rightmost column, then down the next one to its left. Those columns that reach the
/// quick bar, or whatever else is beside the grid, end above it.
/// </summary>
/// <param name="Right">Right edge of the grid, from the root's left edge.</param>
/// <param name="Whole">How many columns have all rows.</param>
/// <param name="ShortRows">The rows of the other columns.</param>
internal readonly record struct BarColumns(float Right, float Top, int Rows, int Whole, int ShortRows)
{
    public const float PitchX = 53, PitchY = 51, ArrowRoom = 22;

    private const float Edge = 4, TopWithoutMinimap = 196, HighestOnTouch = 233, BelowStrip = 26, DockHeight = 76;
    private const float MapTitle = 0.25f; // height of the plate above the minimap, as a share of its width
    private const float Gap = 3; // between two icons

    /// <param name="room">The root's size.</param>
    /// <param name="shortcuts">The rightmost of the HUD's shortcuts beside the minimap.</param>
    /// <param name="touchCombat">The touch controls for fighting take the lower half.</param>
    public static BarColumns Fit(Vector2 room, Rect? minimap, Rect? quickBar, Rect? shortcuts, bool touchCombat)
    {
        var pc = HudLayout.WindowsHud;
        var (top, bottom) = (TopWithoutMinimap, touchCombat && !pc ? room.Y / 2 : room.Y - DockHeight);
        var beside = quickBar;
        if (minimap is { } map)
        {
            if (map.Center.Y < room.Y / 2) top = map.Y + map.Height + map.Width * MinimapPlace.StripShare + BelowStrip;
            else if (map.Right > room.X / 2)
            {
                // The player has moved it to the lower right. There is no room below it, so the icons take its usual place.
                (top, bottom) = (ArrowRoom + Edge, Math.Min(bottom, map.Y - map.Width * MapTitle));
                beside = shortcuts;
            }
        }
        top = MathF.Round(pc ? top : Math.Max(top, HighestOnTouch));
        var right = room.X - (pc ? Edge : 68);
        var rows = Math.Clamp((int)MathF.Floor((bottom - top) / PitchY), 2, 16);
        if (!pc || beside is not { } other || other.Y > top + rows * PitchY || other.Y + other.Height < top)
            return new(right, top, rows, int.MaxValue, rows);
        var whole = Math.Max(0, (int)MathF.Floor((right + Gap - other.Right) / PitchX));
        return new(right, top, rows, whole, Math.Clamp((int)MathF.Floor((other.Y - top + Gap) / PitchY), 1, rows));
    }

    /// <param name="place">The icon's index among those that are shown.</param>
    public Vector2 CellAt(int place)
    {
        var (column, row) = Math.DivRem(place, Rows);
        if (column >= Whole)
        {
            (column, row) = Math.DivRem(place - Whole * Rows, ShortRows);
            column += Whole;
        }
        return new(Right - PitchX * (column + 1) + Gap, Top + PitchY * row);
    }

    public Rect Bounds(int icons)
    {
        var left = CellAt(icons - 1).X - Gap;
        return new Rect(left, Top - ArrowRoom, Right - left, Rows * PitchY + ArrowRoom);
    }
}
