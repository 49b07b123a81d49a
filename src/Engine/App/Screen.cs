using System.Numerics;

namespace VQ.Engine;

/// <summary>The drawing surface in pixels. The window keeps it current; a test sets it.</summary>
public static class Screen
{
    private static int width = 1280;
    private static int height = 720;

    public static int Width
    {
        get => width;
        set => width = Math.Max(1, value);
    }

    public static int Height
    {
        get => height;
        set => height = Math.Max(1, value);
    }

    public static Vector2 Middle => new(Width / 2f, Height / 2f);

    /// <summary>Dots per inch, 0 when the system doesn't tell.</summary>
    public static float Dpi { get; set; }

    /// <summary>How much larger than its pixels the system shows things on this display: 2 at 200 percent.</summary>
    public static float Scaling => Dpi > 0 ? Dpi / 96 : 1;
}
