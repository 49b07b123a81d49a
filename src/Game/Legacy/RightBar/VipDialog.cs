/*
 * Shows the hero's VIP progress, a tab for each level, and the box of the chosen tab with its
 * claim button. Build reads the live session and the chosen tab afresh each time, so a change
 * needs only a Redraw. Toggle opens the window and asks the server for current figures. Tick then
 * watches the session's version and redraws when it has moved, which is also how an answer reaches
 * the screen.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.Game.Legacy.BarArt;

namespace VQ.Game.Legacy;

/// <summary>The hero's VIP level, the way to the next one, and each level's box. Its document gives only the frame.</summary>
internal sealed class VipDialog(LegacyKit kit) : LegacyWindow(kit)
{
    private const double AskEvery = 3; // seconds
    private const int TabsInRow = 5;

    private static readonly Color gold = Color.Bytes(255, 225, 140), light = Color.Bytes(220, 232, 248), quiet = Color.Bytes(190, 205, 226);
    private static readonly Color rule = Color.Bytes(70, 86, 112, 200), rim = Color.Bytes(62, 78, 102, 220);

    /// <summary>
    /// AddClaim compares these records by value, so their texts or colours must differ. Static
    /// fields are set in written order: unreached has to stand before noMember, which copies it.
    /// </summary>
    private static readonly Look
        claimable = new("รับรางวัล", Color.Bytes(24, 58, 40, 235), Color.Bytes(80, 200, 130, 240), Color.Bytes(140, 235, 180)),
        claimed = new("รับแล้ว", Color.Bytes(48, 42, 22, 235), Color.Bytes(190, 160, 70, 235), Color.Bytes(225, 196, 110)),
        unreached = new("ยังไม่บรรลุ", Color.Bytes(52, 32, 30, 235), Color.Bytes(180, 88, 80, 235), Color.Bytes(226, 150, 144)),
        noMember = unreached with { Text = "ยังไม่ถึงเงื่อนไข" };

    /// <summary>
    /// The tab is a level, counted from 1, so its tier is at tab - 1. The version is that of the
    /// data last drawn by Tick.
    /// </summary>
    private int tab = 1, version;
    /// <summary>
    /// Minus infinity lets the first request through at once.
    /// </summary>
    private double askedAt = double.NegativeInfinity;

    /// <summary>How the claim button looks in one state.</summary>
    private sealed record Look(string Text, Color Fill, Color Border, Color Label);

    protected override string Document => "VipWin";

    private static LiveMiscSession? Live => LegacyKit.Game?.LiveMisc;

    /// <summary>
    /// Clamped to the known tiers, because it serves as an index into them. Without a session it is
    /// 0, which means no level.
    /// </summary>
    private static int Level => Math.Clamp(Live?.VipLevel ?? 0, 0, VipTier.All.Count);

    public void Toggle()
    {
        if (Open || !Show())
        {
            Hide();
            return;
        }
        // Level 0 has no tab of its own, so the tab chosen last stays.
        if (Level > 0) tab = Level;
        // The time is noted only when the request went out. After a failed one, the next opening
        // may ask again without waiting.
        if (Clock.Unscaled - askedAt >= AskEvery && Live?.AskVip() == true) askedAt = Clock.Unscaled;
    }

    public void Tick()
    {
        // The version isn't noted while the window is closed, so the first Tick after opening
        // catches up with what has changed meanwhile.
        if (!Open || Live is not { } live || live.Version == version) return;
        version = live.Version;
        Redraw();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.Frame(layout, Document, Hide);
        WindowBg(win, 0, 0, 446, 336);
        layout.Basic(win, layout.Find("VIP_FRAME"));
        AddLabel(win, "ระบบ VIP", 14, 7, 226, 20, gold);
        Border(win, 415, 6, 18, 18, Ui.Primary);
        var cross = AddLabel(win, "X", 420, 7, 14, 18, light);
        var close = LegacyKit.HitArea(win, "vip close", 415, 6, 18, 18);
        close.Hover = over => cross.Color = over ? gold : light;
        close.OnClick = _ => Hide();
        Strip(win, 10, 28, 426, 1, rule);
        AddProgress(win, Live?.VipTotal ?? 0);
        for (var level = 1; level <= VipTier.All.Count; level++) AddTab(win, level);
        Strip(win, 10, 158, 426, 1, rule);
        AddBox(win, VipTier.All[tab - 1]);
        AddClaim(win);
        return win;
    }

    /// <summary>
    /// Takes a level from 1 up to the number of tiers; the session's array starts at 0.
    /// </summary>
    private static VipBox StateOf(int level) => (VipBox)(Live?.VipValue[level - 1] ?? 0);

    private static void AddProgress(Node win, long total)
    {
        Bold(win, "ระดับปัจจุบัน : " + (Level > 0 ? $"VIP{Level}" : "ยังไม่มีระดับสมาชิก"), 16, 36, Level > 0 ? gold : light);
        Bold(win, $"เติมสะสม {GameText.Num(total)} หยวนเป่า", 250, 36, light);

        var reached = Level == 0 ? 0 : VipTier.All[Level - 1].Baht;
        // Tiers are indexed from 0, so the hero's level is the index of the next tier. At the
        // highest level there is none, and this is null.
        var next = VipTier.All.ElementAtOrDefault(Level);
        // The share of the way from this level's threshold to the next. With thresholds of 1000
        // and 3000, a total of 1500 gives 500 * 100 / 2000 = 25. The clamp covers a total that
        // doesn't match the level yet.
        var percent = next == null ? 100 : Math.Clamp((total - reached) * 100 / (next.Baht - reached), 0, 100);
        Strip(win, 16, 60, 346, 10, Color.Bytes(18, 25, 36, 235));
        // The bar is 346 wide, so one percent is 3.46 units.
        if (percent > 0) Strip(win, 16, 60, percent * 3.46f, 10, Color.Bytes(80, 190, 125, 235));
        Border(win, 16, 60, 346, 10, Color.Bytes(60, 76, 100, 220));
        AddLabel(win, $"{percent}%", 370, 56, 62, 20, light);

        var way = next == null ? "ถึงระดับสูงสุดแล้ว" : $"ต้องเติมอีก {GameText.Num(Math.Max(next.Baht - total, 0))} หยวนเป่า เพื่อขึ้น VIP{Level + 1}";
        AddLabel(win, way, 16, 76, 414, 18, quiet);
    }

    // The second copy strengthens the edges of the first. Anywhere else it would smear it.
    private static void Bold(Node win, string text, float x, float y, Color color)
    {
        AddLabel(win, text, x, y, 200, 18, color);
        LegacyLayout.Label(win, text, x, y, 200, 18, color, shadow: false);
    }

    private void AddTab(Node win, int level)
    {
        const float width = 79.6f, height = 23;
        // Level 7 falls in column 1 of row 1, at x 99.6 and y 128.
        var x = 16 + 83.6f * ((level - 1) % TabsInRow);
        var y = 100 + 28 * ((level - 1) / TabsInRow);
        var shown = level == tab;
        Strip(win, x, y, width, height, shown ? Color.Bytes(64, 52, 24, 240) : Color.Bytes(32, 42, 58, 225));
        Border(win, x, y, width, height, shown ? gold : rim);
        AddLabel(win, $"VIP{level}", x + 7, y + 2, 62.6f, 21, shown ? gold : Color.White);
        if (StateOf(level) == VipBox.Claimed) Strip(win, x + 70.6f, y + 9, 5, 5, Color.Bytes(215, 180, 80));
        if (StateOf(level) == VipBox.Claimable) Strip(win, x + 70.6f, y + 9, 5, 5, Color.Bytes(90, 210, 140));
        // The handler captures this method's parameter, so each tab keeps its own level. Capturing
        // the loop variable in Build would give them all its final value.
        LegacyKit.HitArea(win, $"vip tab {level}", x, y, width, height).OnClick = _ =>
        {
            tab = level;
            Redraw();
        };
    }

    private void AddBox(Node win, VipTier tier)
    {
        Strip(win, 18, 168, 64, 64, Color.Bytes(14, 20, 30, 240));
        Border(win, 18, 168, 64, 64, rim);
        Pic(win, "( 367 0 0 256 256 )", 20, 170, 60, 60, Color.White, "vip box");
        AddLabel(win, $"กล่องรางวัล VIP{tab}", 96, 164, 334, 18, gold);
        AddLabel(win, "ของในกล่อง :", 96, 181, 334, 16, quiet);
        // Lines are 16 apart. The sixth starts at 277 and ends at 295, where the note below
        // begins.
        foreach (var (line, item) in tier.Items.Index())
            Bold(win, $"{ItemDb.Name((ushort)item.Id)}  x{item.Qty}", 102, 197 + 16 * line, Color.White);
        AddLabel(win, HudLayout.ForInputDevice("ดับเบิลคลิกเพื่อเปิดกล่อง"), 18, 295, 258, 16, quiet);
        AddLabel(win, $"เติมถึง {GameText.Num(tier.Baht)} บาท", 18, 310, 262, 16, quiet);
    }

    private void AddClaim(Node win)
    {
        // A claimable box also needs the hero's level. At level 2, tab 3 shows unreached even if
        // its box is marked claimable; at level 0 it shows noMember.
        var look = StateOf(tab) switch
        {
            VipBox.Claimable when Level >= tab => claimable,
            VipBox.Claimed => claimed,
            _ => Level > 0 ? unreached : noMember,
        };
        var fill = Strip(win, 290, 294, 140, 28, look.Fill);
        Border(win, 290, 294, 140, 28, look.Border);
        AddLabel(win, look.Text, 290, 299, 140, 23, look.Label, LegacyAlign.Centre);
        var button = LegacyKit.HitArea(win, "vip claim", 290, 294, 140, 28);
        // In the other states the button gets no handlers, so it neither lights up nor claims.
        if (look != claimable) return;
        button.Hover = over => fill?.Color = over ? Color.Bytes(32, 76, 52, 240) : look.Fill;
        button.OnClick = _ => Claim();
    }

    private void Claim()
    {
        if (LegacyKit.Game is not { } game) return;
        // A negative value is taken as a full bag. Nothing is redrawn after the claim; the new
        // state appears when Tick sees another version.
        if (game.Items.FreeInBag >= 0) game.LiveMisc.ClaimVip(tab);
        else GameMessages.Line("กระเป๋าเต็ม ต้องมีช่องว่างอย่างน้อย 1 ช่อง");
    }
}
