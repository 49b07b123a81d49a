/*
 * Holds the palette that the market's builders share, and a cycle of bulb colours that lets a bulb
 * and its glow agree when both are asked for by the same index.
 */
namespace VQ.World;

internal static class MarketColors
{
    public static readonly Color Timber = Color.Bytes(114, 63, 37);
    public static readonly Color Honey = Color.Bytes(200, 140, 76);
    public static readonly Color Holly = Color.Bytes(33, 109, 64);
    public static readonly Color Cranberry = Color.Bytes(174, 33, 43);
    public static readonly Color Candle = Color.Bytes(255, 201, 108);
    public static readonly Color Snow = Color.Bytes(228, 242, 255);
    public static readonly Color Coal = Color.Bytes(36, 39, 49);
    public static readonly Color Gold = Color.Bytes(237, 177, 69);
    public static readonly Color Wood = Color.Bytes(120, 77, 53);
    public static readonly Color Velvet = Color.Bytes(192, 35, 51);
    public static readonly Color Pine = Color.Bytes(28, 137, 92);
    public static readonly Color Skin = Color.Bytes(250, 183, 140);

    /// <summary>
    /// The order is the order along a string, and the length sets the cycle: Bulb(7) takes index 1,
    /// the second colour. A negative count would fall outside the array.
    /// </summary>
    private static readonly Color[] bulbs =
    [
        Color.Bytes(255, 75, 89), Color.Bytes(255, 186, 54), Color.Bytes(56, 231, 146),
        Color.Bytes(74, 214, 255), Color.Bytes(154, 119, 255), Color.Bytes(255, 118, 209),
    ];

    /// <summary>The six colours of the bulbs, over and over.</summary>
    public static Color Bulb(int count) => bulbs[count % bulbs.Length];
}
