/*
 * Keeps three offers that arrive as chat markers and draws those that are shown in one frame.
 * OnMarker updates a Popup and redraws; Tick opens or hides the frame and keeps its canvas at the
 * right height among the other windows. The appears flag carries the news of a fresh offer from
 * OnMarker to the next Build, which guards against a stray click and clears it. The buttons answer
 * with chat commands, and only a marker, the cross or Forget takes an offer away.
 */
using VQ.Game.Hud;
using static VQ.Game.Legacy.BarArt;

namespace VQ.Game.Legacy;

/// <summary>What the server offers by chat markers: a place in the players' tournament, the hero's turn in it, and a rally.</summary>
internal sealed class TourPopups(LegacyKit kit) : LegacyWindow(kit)
{
    private const float Width = 300, Bottom = 394;
    private const string PanelImg = "( 21 710 554 1010 618 )";

    private static readonly Color gold = Color.Bytes(255, 215, 0), pale = Color.Bytes(255, 224, 128);

    private readonly Popup join = new(), enter = new(), rally = new();
    private bool onTitans;
    private bool appears;

    public bool TourShown => Open && (join.Shown || enter.Shown);

    protected override string Document => BarArt.Document;

    // The hero's turn lasts a minute, so no window covers it, but it must not cover what the player has to answer first.
    private static int Order => Asked ? LegacyKit.WindowOrder - 1 : LegacyKit.UrgentOrder;

    /// <summary>
    /// While one of these is open, the popups go just below the ordinary windows; otherwise they
    /// take the urgent order.
    /// </summary>
    private static bool Asked =>
        HudUxel.Live is { Asking: true } or { ReviveShown: true } || LegacyMacroWindows.ExitOpen || LegacyKit.AnyUrgent;

    public void OnMarker(string marker)
    {
        if (MarkerNumber(marker, "@PTJOIN@") is { } kind)
        {
            // The flag is only ever added to here, so a second marker before the next Build can't
            // cancel the guard for the first.
            appears |= join.Set(kind != 0);
            // A withdrawal, kind 0, leaves the last value as it was; kind 2 selects the texts
            // about titans.
            if (kind != 0) onTitans = kind == 2;
        }
        else if (MarkerNumber(marker, "@PTENTER@") is { } turn) appears |= enter.Set(turn != 0);
        else if (MarkerNumber(marker, "@EVENTJOIN@") is { } open) appears |= rally.Set(open != 0);
        else if (MarkerNumber(marker, "@PTON@") == null) return;
        Redraw();
    }

    public void Tick()
    {
        // An offer may come before the right bar is available. It stays recorded, and the frame
        // opens on a later Tick.
        if (!join.Shown && !enter.Shown && !rally.Shown) Hide();
        else if (!Open && LegacyRight.Available) Show();
        // Checked on each Tick because other windows open and close without a marker. Nothing is
        // done when the order already fits.
        if (Frame?.Get<Canvas>() is not { } canvas || canvas.Order == Order) return;
        canvas.Order = Order;
        // The frame has just risen above other windows, where the player may be about to click.
        if (Order == LegacyKit.UrgentOrder) ClickGuard.Over(Frame);
    }

    /// <summary>Another hero plays: the offers were not made to them.</summary>
    public void Forget()
    {
        // Set(false) also clears what Dismiss leaves behind, so the next hero sees an offer even
        // if this one had closed it.
        join.Set(false);
        enter.Set(false);
        rally.Set(false);
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var both = BarArt.FromTop(Kit, "popups", new Vector2(Width, Bottom));
        both.Add<Canvas>().Order = Order;
        // The turn and the invitation share one place, and the turn wins. Once it is dismissed, an
        // invitation that is still shown appears there. The tournament covers 138 to 262 and the
        // rally 270 to 394, so both fit at once.
        if (enter.Shown || join.Shown) DrawTournament(Ui.Stretch(Ui.Node(both, "tournament popup")), turn: enter.Shown);
        if (rally.Shown) DrawRally(Ui.Stretch(Ui.Node(both, "rally popup")));
        if (appears) ClickGuard.Over(both); // the player may just click in the window that it covers
        appears = false;
        return both;
    }

    private static void Command(string line) => LegacyKit.Game?.Chat.Command(line);

    private void DrawTournament(Node popup, bool turn)
    {
        Pic(popup, "( 21 710 526 1010 554 )", 0, 138, Width, 28, Color.White, "bar");
        Pic(popup, PanelImg, 0, 166, Width, 96, Color.White, "body");
        LegacyKit.HitArea(popup, "popup", 0, 138, Width, 124);
        AddLabel(popup, "ประกาศ", 14, 145, 286, 19, Color.White);
        PicButton(popup, new(273, 142, 21, 19), Cross, null, () => Dismiss(turn ? enter : join));
        AddLabel(popup, turn ? "ถึงคิวประลองของคุณแล้ว!" : onTitans ? "เปิดรับสมัครประลองไททัน!" : "เปิดรับสมัครประลอง PT!",
            18, 178, 272, 18, gold);
        AddLabel(popup, turn ? "กดเข้าลานประลอง (รอ 1 นาที)" : onTitans ? "ต้องขี่ไททันสู้ สนใจเข้าร่วมไหม?" : "สนใจเข้าร่วมไหม?",
            18, 198, 272, 18, pale);
        // The popup stays after the command has been sent, so the player can press again.
        PicButton(popup, new(44, 232, 75, 18), BarArt.Button, turn ? "เข้าลาน" : "เข้าร่วม",
            () => Command(turn ? ".tour enter" : ".tour join"));
        PicButton(popup, new(181, 232, 75, 18), BarArt.Button, "ดูสาย", () => Command(".tour bracket"));
    }

    private void DrawRally(Node popup)
    {
        Pic(popup, PanelImg, 0, 270, Width, 124, Color.White, "body");
        Strip(popup, 0, 270, Width, 22, Color.Bytes(150, 90, 55, 240));
        Border(popup, 0, 270, Width, 124, Ui.Primary);
        LegacyKit.HitArea(popup, "popup", 0, 270, Width, 124);
        AddLabel(popup, "รวมพล", 12, 273, 288, 17, Color.White);
        CloseBox(popup, 274, 272, () => Dismiss(rally));
        AddLabel(popup, "กิจกรรมรวมพลเปิดแล้ว!", 18, 308, 272, 18, gold);
        AddLabel(popup, "กดปุ่มด้านล่างเพื่อเข้าร่วม", 18, 328, 272, 18, pale);
        FramedBox(popup, 65, 362, 170, 26, Color.Bytes(200, 120, 60, 240), Ui.Primary);
        AddLabel(popup, "เข้าร่วมรวมพล", 65, 367, 170, 19, Color.White, LegacyAlign.Centre);
        LegacyKit.HitArea(popup, "join", 65, 362, 170, 26).OnClick = _ => Command(".event");
    }

    private void Dismiss(Popup offer)
    {
        offer.Dismiss();
        Redraw();
    }

    /// <summary>Once dismissed, it stays closed until the server has withdrawn the offer and made it again.</summary>
    private sealed class Popup
    {
        /// <summary>
        /// The last state of the offer, kept apart from Shown. After Set(true) and Dismiss it is
        /// still true, so another Set(true) returns false and shows nothing; Set(false) followed by
        /// Set(true) shows the popup again.
        /// </summary>
        private bool on;

        public bool Shown { get; private set; }

        /// <returns>Whether it appears.</returns>
        public bool Set(bool offered) => offered != on && (Shown = on = offered);

        public void Dismiss() => Shown = false;
    }
}
