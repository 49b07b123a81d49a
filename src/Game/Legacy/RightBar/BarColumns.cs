namespace VQ.Game.Legacy;

/// <summary>The grid of the right bar. Icons run down the rightmost column, then down the next one to its left.</summary>
/// <param name="Right">Right edge of the grid, from the root's left edge.</param>
internal readonly record struct BarColumns(float Right, float Top, int Rows)
{
    public const float PitchX = 53, PitchY = 51, ArrowRoom = 22;

    private const float TopWithoutMinimap = 196, HighestOnTouch = 233, BelowStrip = 26, DockHeight = 84;

    /// <param name="room">The root's size.</param>
    /// <param name="touchCombat">The touch controls for fighting take the lower half.</param>
    public static BarColumns Fit(Vector2 room, Rect? minimap, bool touchCombat)
    {
        var pc = HudLayout.WindowsHud;
        var top = minimap is { } map ? map.Y + map.Height + map.Width * MinimapPlace.StripShare + BelowStrip : TopWithoutMinimap;
        top = MathF.Round(pc ? top : Math.Max(top, HighestOnTouch));
        var bottom = touchCombat && !pc ? room.Y / 2 : room.Y - DockHeight;
        return new(room.X - (pc ? 4 : 68), top, Math.Clamp((int)MathF.Floor((bottom - top) / PitchY), 2, 16));
    }

    /// <param name="place">The icon's index among those that are shown.</param>
    public Vector2 CellAt(int place) => new(Right - PitchX * (place / Rows + 1) + 3, Top + PitchY * (place % Rows));

    public Rect Bounds(int icons)
    {
        var width = (icons + Rows - 1) / Rows * PitchX;
        return new Rect(Right - width, Top - ArrowRoom, width, Rows * PitchY + ArrowRoom);
    }
}
