using VQ.Game.Hud;

namespace VQ.Game.Legacy;

/// <summary>A big title or a number over a fight, laid out for 1024 x 768 in the middle of the kit's root.</summary>
internal sealed class BattleOverlay(LegacyKit kit, string name)
{
    public const string Document = "SurvivalDlg";
    public const int None = -1;

    private const float Width = 1024, Height = 768, FadeSeconds = 0.5f;
    private const float BelowTarget = 30; // or a title would lie on the target's frame
    private const float CountScale = 3, CountStep = 68, ClockStep = 36;
    private const int DigitSide = 32, DigitsInRow = 4, Highest = 99;

    private readonly List<RawImage> digits = [];
    private RectNode? screen;
    private LocalizedLabel? title;
    private double? fadeStart;

    public int ShownTitle { get; private set; } = None;

    public int ShownNumber { get; private set; } = None;

    /// <summary>Shows a title in place of anything else. <see cref="None"/> clears it.</summary>
    public void Title(int id, float alpha = 1)
    {
        if (id != ShownTitle)
        {
            Clear();
            ShownTitle = id;
            if (id != None && LegacyLayout.Load(Document) != null)
            {
                title = BackgroundCaptions.BattleTitle(NewScreen(), id);
                FreeSpace.Reserve(title.Rt);
            }
        }
        title?.Color = title.Color.WithAlpha(alpha);
    }

    /// <summary>Shows the time in place of anything else, as two small digits that don't fade.</summary>
    public void Time(int seconds, Vector2 ones)
    {
        if (seconds != ShownNumber) Draw(seconds, ones, scale: 1, tensBefore: ClockStep);
    }

    /// <summary>
    /// Shows a countdown in place of anything else. The first number does not fade, each following number does. Call it once a
    /// frame.
    /// </summary>
    /// <param name="ones">The upper left corner of the last digit.</param>
    public void Count(uint seconds, Vector2 ones)
    {
        var number = seconds > Highest ? 0 : (int)seconds;
        if (number != ShownNumber)
        {
            fadeStart = ShownNumber != None ? Clock.Unscaled : null;
            Draw(number, ones, CountScale, number >= 10 ? CountStep : null);
        }
        if (fadeStart is not { } start) return;
        var color = Color.White with { A = Math.Clamp(1 - (float)(Clock.Unscaled - start) / FadeSeconds, 0, 1) };
        foreach (var digit in digits) digit.Color = color;
    }

    public void Clear()
    {
        screen?.Destroy();
        screen = null;
        title = null;
        digits.Clear();
        ShownTitle = ShownNumber = None;
    }

    public static string DigitImage(int digit)
    {
        int x = digit % DigitsInRow * DigitSide, y = digit / DigitsInRow * DigitSide;
        return $"( 18 {x} {y} {x + DigitSide} {y + DigitSide} )";
    }

    /// <param name="tensBefore">Distance between the two digits; null to draw only the last one.</param>
    private void Draw(int number, Vector2 ones, float scale, float? tensBefore)
    {
        Clear();
        ShownNumber = number;
        if (LegacyLayout.Load(Document) is not { } layout) return;
        var parent = NewScreen();
        Add(number % 10, ones.X);
        if (tensBefore is { } step) Add(number / 10, ones.X - step);

        void Add(int digit, float x)
        {
            if (layout.Picture(parent, DigitImage(digit), x, ones.Y, "digit", sx: scale, sy: scale) is not { } image) return;
            digits.Add(image);
            FreeSpace.Reserve(image.Rt);
        }
    }

    private RectNode NewScreen()
    {
        var scale = kit.Scale(Width, Height);
        var corner = (new Vector2(kit.Root.Width, kit.Root.Height) - new Vector2(Width, Height) * scale) / 2;
        screen = Ui.Box(Ui.Node(kit.Root.Rt, name), corner.X, corner.Y + BelowTarget * scale, Width, Height);
        screen.Scale = new Vector3(scale);
        return screen;
    }
}
