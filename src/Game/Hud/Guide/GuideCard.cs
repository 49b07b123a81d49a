using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The guide's panel, showing one page.</summary>
internal sealed class GuideCard
{
    private const float Width = 640, Margin = 22, Inner = Width - 2 * Margin;
    private const float BesideHero = 170;
    private const float AboveMiddle = 40;
    private const float Lowered = -20; // beside the party, so that the NPC to talk to stays in view
    private const float AboveChat = 167; // of an upright screen
    private const float UprightScale = 0.58f; // as wide as the room between an upright screen's edge and its shortcuts
    private const float NarrowShape = 1.55f; // width by height: 3:2 is narrow, 16:10 is not
    private const float LeastScale = 0.6f; // smaller text can't be read

    private static readonly string[] goalNames = ["โจมตี", "บัฟ", "ฟื้นพลัง"];

    private readonly LocalizedLabel? money, level;
    private (uint Money, int Level)? shown;

    /// <param name="taken">The width at the screen's left edge that other elements use.</param>
    /// <param name="aboveWindows">The card is drawn above open windows, and must not cover their important parts.</param>
    public GuideCard(
        RectNode layer, Ui.Root root, float taken, bool aboveWindows, GuidePage page, Action confirm, Action pass, Action skip)
    {
        // On the tour the buttons stay where they are from card to card, since players click quickly through it.
        var squeezed = page is { Extra: not null, Counter: not null };
        float height = page.ShowsValues ? 428 : page.Extra != null && !squeezed ? 424 : 346;
        Rt = Ui.ClassicPanel(layer, "guide panel").Rt;
        // Touch screens and handheld PCs have the hero's frame right above it.
        var small = root.Portrait || !HudLayout.WindowsHud || HudLayout.HandheldPc;
        Place(root, taken, height, small, aboveWindows, onTour: page.Counter != null);
        var portrait = HudLayout.Art(Rt, "guide portrait", "UiSkin/Guide/guide-portrait").Rt;
        HudKit.Box(portrait, small ? new Rect(12, -4, 94, 94) : new Rect(-18, -58, 132, 132));
        HudKit.Text(Rt, page.Title, 32, Ui.Gold, TextAlign.MiddleLeft, new Rect(118, 10, 504, 48));
        if (page.Counter != null) HudKit.Text(Rt, page.Counter, 22, Ui.TextDim, TextAlign.MiddleRight, new Rect(518, 58, 100, 30));
        if (page.Goals.Length > 0) AddGoals(page.Goals);
        Paragraph(HudLayout.WindowsHud ? page.Body : page.TouchBody ?? page.Body, 26, 17, Ui.TextMain, 92, squeezed ? 108 : 180);
        if (page.Extra != null) Paragraph(page.Extra, 24, 15, Ui.Good, squeezed ? 204 : 276, 72).Verbatim();
        if (page.ShowsValues)
        {
            money = ValueRow("ตำลึง ", 276); // the blank tells the caption from the unit behind an amount
            level = ValueRow("เลเวล", 316);
        }

        var top = height - 66;
        Add(Ui.BareButton(Rt, "ข้ามไกด์", Ui.TextDim, 22, skip), "skip guide", new Rect(14, top + 4, 132, 46));
        if (page.CanPass) Add(Ui.ClassicButton(Rt, "ถัดไป", pass), "guide next", new Rect(154, top + 3, 124, 48));
        if (page.Confirm != null)
            Add(Ui.ClassicButton(Rt, page.Confirm, confirm, 26, jade: true), "guide confirm", new Rect(324, top, 300, 54));
    }

    public RectNode Rt { get; }

    public void ShowValues(WorldSession hero)
    {
        if (money == null || level == null || shown == (hero.Money, hero.Level)) return;
        shown = (hero.Money, hero.Level);
        Show(money, hero.Money, GuideProgress.BookPrice);
        Show(level, hero.Level, GuideProgress.BookLevel);
    }

    private static void Show(LocalizedLabel label, long value, int needed)
    {
        label.Text = $"{GameText.Num(value)} / {GameText.Num(needed)}";
        label.Color = value >= needed ? Ui.Good : Ui.Gold;
    }

    private void AddGoals(bool[] reached)
    {
        var next = Array.IndexOf(reached, false);
        HudKit.Text(Rt, $"คัมภีร์ {reached.Count(done => done)} / {reached.Length}:", 21, Ui.TextDim, TextAlign.MiddleLeft,
            new Rect(118, 53, 120, 28));
        for (var goal = 0; goal < reached.Length; goal++)
        {
            var color = reached[goal] ? Ui.Good : goal == next ? Ui.Gold : Ui.TextDim;
            HudKit.Text(Rt, (reached[goal] ? "✓ " : "") + goalNames[goal], 21, color, TextAlign.MiddleLeft,
                new Rect(244 + 126 * goal, 53, 120, 28));
        }
    }

    private static void Add(Ui.Btn button, string name, Rect box)
    {
        HudKit.Box(button.Rt, box).Name = name;
        FitText.On(button.Text!, (int)button.Text!.Size, 16);
    }

    private void Place(Ui.Root root, float taken, float height, bool small, bool aboveWindows, bool onTour)
    {
        // The card is beside the hero, who stands in the middle of the screen, and must not cover them.
        var room = root.Width / 2 - BesideHero - taken;
        // Where it meets a window, it hangs lower, and leaves the first row in view: on a narrow screen always, because of the book of
        // skills; with a large interface only on a page that points into a window. The quick bar would hide the buttons of other pages,
        // and those of the tour stay in one place.
        var meetsWindow = root.Width < NarrowShape * root.LayoutHeight || aboveWindows && !onTour && room < LeastScale * Width;
        // In the middle of an upright screen the card would cover the hero, and the NPC to talk to.
        // Windows fill an upright screen from the top: for a step in a window, the card is below its first rows, above chat and dock.
        if (root.Portrait && aboveWindows) HudKit.Hang(Rt, Vector2.Zero, 3, AboveChat, Width, height);
        else if (root.Portrait) HudKit.Hang(Rt, Vector2.UnitY, 3, -TargetFrame.UprightBottom - 4, Width, height);
        else if (small) HudKit.Hang(Rt, Vector2.UnitY, taken + 14, -110, Width, height);
        else HudKit.Hang(Rt, new(0, 0.5f), taken + 14, taken > 0 || meetsWindow ? Lowered : AboveMiddle, Width, height);
        Rt.Scale = new Vector3(root.Portrait ? UprightScale : Math.Min(small ? 0.85f : 1, Math.Max(LeastScale, room / Width)));
    }

    private LocalizedLabel Paragraph(string text, int size, int least, Color color, float y, float height)
    {
        var label = Ui.Label(Rt, text, size, color, wrap: true);
        Ui.Box(label.Rt, Margin, y, Inner, height);
        label.BestFit = (least, size);
        return label;
    }

    private LocalizedLabel ValueRow(string caption, float y)
    {
        HudKit.Text(Rt, caption, 26, Ui.TextDim, TextAlign.MiddleLeft, new Rect(Margin, y, 220, 38));
        return HudKit.Text(Rt, "", 27, Ui.Gold, TextAlign.MiddleRight, new Rect(242, y, 376, 38));
    }
}
