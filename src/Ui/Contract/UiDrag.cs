namespace VQ.UiKit;

/// <summary>What the player is dragging from one window to another. The code that ends the drag calls <see cref="End"/>.</summary>
public static class UiDrag
{
    public const int None = 0;
    public const int Item = 1;
    public const int Skill = 2;
    public const int Quick = 3;
    public const int Ability = 4;

    public static int Kind { get; private set; }

    /// <summary>Item or skill position, quick slot 0 to 39, or the ability's id; -1 for nothing.</summary>
    public static int Pos { get; private set; } = -1;

    public static void Begin(int kind, int pos)
    {
        Kind = kind;
        Pos = pos;
    }

    public static void End()
    {
        Kind = None;
        Pos = -1;
    }
}
