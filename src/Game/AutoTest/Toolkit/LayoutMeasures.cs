namespace VQ.Game.AutoTests;

/// <summary>Where the movable windows and HUD elements lie, and how large they are.</summary>
internal static class LayoutMeasures
{
    private const float ScaleTolerance = 0.001f;
    private const float Overhang = 2; // pixels
    private const float Large = 0.9f; // of the screen; what is larger may hang over its edges

    public static int EditableCount => WindowMover.All.Count(mover => mover.Editable);

    public static bool HasScale(WindowMover? mover, float scale) => mover != null && MathF.Abs(mover.Scale - scale) <= ScaleTolerance;

    /// <summary>Such as "minimap=80% @1040,520 180x180".</summary>
    public static string UiState(string id)
    {
        if (WindowMover.Find(id) is not { } mover) return $"{id}=none";
        var rect = mover.ScreenRect;
        return $"{id}={Whole(mover.Scale * 100)}% @{Whole(rect.X)},{Whole(rect.Y)} {Whole(rect.Width)}x{Whole(rect.Height)}";
    }

    /// <summary>Counts and logs the shown elements that pass an edge of the screen.</summary>
    public static int UiOffScreen()
    {
        var outside = WindowMover.All.Where(mover => mover is { Editable: true, Hidden: false } && PassesEdge(mover.ScreenRect)).ToList();
        foreach (var mover in outside) RunRecord.Log("off screen: " + UiState(mover.Id));
        return outside.Count;
    }

    /// <summary>As fractions of the screen.</summary>
    public static Vector2 UiCentre(WindowMover mover) => mover.ScreenRect.Center / new Vector2(Screen.Width, Screen.Height);

    private static bool PassesEdge(Rect rect) =>
        rect.Width <= Large * Screen.Width && rect.Height <= Large * Screen.Height
        && (rect.X < -Overhang || rect.Y < -Overhang || rect.Right > Screen.Width + Overhang || rect.Top > Screen.Height + Overhang);

    private static int Whole(float value) => (int)MathF.Round(value);
}
