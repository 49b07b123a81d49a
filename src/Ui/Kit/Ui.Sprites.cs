/*
 * Draws the kit's basic shapes in code. Each property builds its sprite through Drawn on first use
 * and keeps it in a static field, so later calls share one texture. A shape is a function from a
 * point to an opacity, and Drawn samples it once per pixel.
 */
namespace VQ.UiKit;

public static partial class Ui
{
    private static Sprite? rounded;
    private static Sprite? ring;
    private static Sprite? circle;
    private static Sprite? hoop;
    private static Sprite? square;
    private static Sprite? band;

    /// <summary>A rectangle with round, soft corners, for nine-slicing.</summary>
    public static Sprite Rounded => rounded ??= Drawn("ui rounded", 32, 12, FromEdge);

    /// <summary>Its edge alone, two pixels wide.</summary>
    public static Sprite Ring => ring ??= Drawn("ui ring", 32, 12, static (x, y) => Math.Min(FromEdge(x, y), 3 - FromEdge(x, y)));

    /// <summary>
    /// Opacity is full up to 31 pixels from the centre and falls to zero at 32, which gives a soft
    /// rim one pixel wide.
    /// </summary>
    public static Sprite Circle =>
        circle ??= Drawn("ui circle", 64, 0, static (x, y) => 32 - Vector2.Distance(new Vector2(x, y), new Vector2(32)));

    /// <summary>A circle's edge alone, for a disc that one sees through.</summary>
    public static Sprite Hoop =>
        hoop ??= Drawn("ui hoop", 128, 0, static (x, y) => 2 - MathF.Abs(62 - Vector2.Distance(new Vector2(x, y), new Vector2(64))));

    /// <summary>A light that fades out toward its left and right edges.</summary>
    public static Sprite Band => band ??= Drawn("ui band", 32, 0, static (x, _) => MathF.Sin(MathF.PI * x / 32));

    public static Sprite Square => square ??= Drawn("ui square", 4, 0, static (_, _) => 1);

    /// <summary>
    /// Measures from the nearest point of the inner square 10 to 22, so corners curve with radius
    /// 10. At (0.5, 16) the distance is 9.5 and the result 1; at (0.5, 0.5) it is about -2.9, which
    /// Drawn clamps to clear.
    /// </summary>
    private static float FromEdge(float x, float y) =>
        10 - Vector2.Distance(new Vector2(x, y), new Vector2(Math.Clamp(x, 10, 22), Math.Clamp(y, 10, 22))) + 0.5f;

    internal static Sprite Drawn(string name, int size, int border, Func<float, float, float> alpha)
    {
        var pixels = new uint[size * size];
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = 0x00FFFFFF | (uint)(Math.Clamp(alpha(i % size + 0.5f, i / size + 0.5f), 0, 1) * 255) << 24;
        var texture = new Texture2D(size, size) { Name = name };
        texture.SetPixels(pixels);
        return new Sprite(texture, 100, new Border(border, border, border, border)) { Name = name };
    }
}
