namespace VQ.Game;

/// <summary>Lets the player move and resize windows, and remembers where they were put.</summary>
public sealed class WindowMover : Component
{
    /// <summary>Windows that Escape leaves open, by their layout ids. They don't count as open ones.</summary>
    public static HashSet<string> NotAutoClose { get; } = [];

    /// <summary>Makes a panel a movable window with a title strip.</summary>
    public static WindowMover Window(RectNode panel, string id, float height, RectNode? moveTarget = null) => panel.Add<WindowMover>();
}
