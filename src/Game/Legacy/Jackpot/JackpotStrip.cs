/*
 * Draws the jackpot amount as up to nine digit pictures with two separator dots, placed under the
 * minimap. The constructor creates the pictures once and looks up the texture area of each digit;
 * after that, Show only moves the strip, switches pictures on or off and swaps their areas. The
 * last rectangle and amount are remembered, so a call that changes neither does almost nothing.
 * Callers keep the total within Most, since higher digits have no place.
 */
namespace VQ.Game.Legacy;

/// <summary>Nine places for digits, as wide as the minimap. They change in place, since a rising total changes them every frame.</summary>
internal sealed class JackpotStrip
{
    public const string Document = "17";
    public const uint Most = 999_999_999;

    private const string Ground = "( 0 427 830 575 852 )", Dot = "( 0 548 723 550 725 )";
    private const float Width = 148, Height = 22, UnitsAt = 135, Pitch = 16;
    private const float TouchQuickBar = 45; // it runs up the right edge, to just below the minimap
    private const int Places = 9;

    private readonly RectNode strip;
    private readonly RawImage?[] places = new RawImage?[Places];
    private readonly RawImage? thousands, millions;
    private readonly Rect[] digits = new Rect[10];
    private Rect below;
    private uint? amount;

    private JackpotStrip(LegacyLayout layout, RectNode root)
    {
        strip = Ui.Node(root, "jackpot");
        if (layout.Picture(strip, Ground, 0, 0, "strip", raycast: true)?.Node.Add<TipCell>() is { } tip)
        {
            tip.TipParent = root;
            tip.Tip = static () =>
            [
                new("แจ็กพอต", TipColor.Default, true),
                new("ยิ่งล้มมอนสเตอร์ เงินรางวัลยิ่งเพิ่ม และคุณอาจเป็นผู้ได้รับ", TipColor.Description),
            ];
        }
        for (var digit = 0; digit < digits.Length; digit++) layout.Image(DigitSprite(digit), out digits[digit], out _);
        // Place 0 holds the units, and places run leftwards: place 8 is at 135 - 16 * 8 = 7.
        for (var place = 0; place < Places; place++)
            places[place] = layout.Picture(strip, DigitSprite(0), UnitsAt - Pitch * place, 4, "digit");
        thousands = layout.Picture(strip, Dot, 98, 18, "dot");
        millions = layout.Picture(strip, Dot, 50, 18, "dot");
    }

    public bool Shown => strip.Active;

    /// <summary>Null without its document.</summary>
    public static JackpotStrip? In(RectNode root) => LegacyLayout.Load(Document) is { } layout ? new(layout, root) : null;

    /// <param name="minimap">The minimap's rectangle, in units of the root, y down.</param>
    public void Show(Rect minimap, uint total)
    {
        strip.Active = true;
        var aside = HudLayout.WindowsHud ? 0 : TouchQuickBar;
        // The strip is scaled to the minimap's width: a minimap 185 wide gives 185 / 148 = 1.25.
        if (minimap != below)
            Ui.Box(strip, minimap.X - aside, minimap.Y + minimap.Height, Width, Height).Scale = new Vector3(minimap.Width / Width);
        below = minimap;
        // The amount is null at first, so even a total of 0 is drawn once.
        if (total == amount) return;
        amount = total;
        // The dots are set before the loop, which divides total away.
        thousands?.Node.Active = total >= 1_000;
        millions?.Node.Active = total >= 1_000_000;
        for (var place = 0; place < Places; place++, total /= 10)
        {
            // What remains of total hides leading zeros but keeps inner ones: 1,050 shows 0, 5, 0,
            // 1 from the right and hides the other five places. The units always show, so 0 is
            // visible.
            places[place]?.Node.Active = place == 0 || total > 0;
            places[place]?.Uv = digits[total % 10];
        }
    }

    public void Hide() => strip.Active = false;

    // Two rows of five.
    private static string DigitSprite(int digit)
    {
        // Digit 7 is in the second row, third column: x = 548 + 36 = 584 and y = 687 + 18 = 705.
        var x = 548 + 18 * (digit % 5);
        var y = 687 + 18 * (digit / 5);
        return $"( 0 {x} {y} {x + 8} {y + 14} )";
    }
}
