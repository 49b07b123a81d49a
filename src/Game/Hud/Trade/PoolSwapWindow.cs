/*
 * Lets the player buy or sell VQ for silver against the pool, with a quote that follows the typed
 * amount. PoolQuestion decides when a quote is requested and whether the pool's answer fits the
 * present input. Step drives it each frame and calls Refresh, which writes into the labels that
 * Fill has built. A full Draw happens only when the layout or the field's text must change: on a
 * turn of direction, after a finished swap, and around the question. The button, the click and the
 * demonstration share one test, Tradable.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.Net.PoolSwapSession;

namespace VQ.Game.Hud;

/// <summary>Swaps coins and silver at the exchanger's. Its values change in place, so that the amount keeps the keyboard.</summary>
internal sealed class PoolSwapWindow(HudUxel hud) : CoinWindow(hud, "pool exchange", new(560, 590), "-vqpoolswap")
{
    private const double RefreshEvery = 0.5; // seconds

    private readonly PoolQuestion question = new();
    /// <summary>
    /// Unset until the first Fill, which runs before Step can call Refresh. Each Fill replaces it,
    /// as the former labels are destroyed with the panel.
    /// </summary>
    private Values values = null!;
    private int shownVersion;
    /// <summary>
    /// When Refresh is next due without a new pool version. Setting it to 0 makes the next Step
    /// refresh.
    /// </summary>
    private double refreshAt;
    private bool demoTraded;

    /// <summary>
    /// Closes the window when the hero leaves the exchanger. A demonstration is exempt, so it can
    /// run anywhere.
    /// </summary>
    protected override bool MustClose => Demo == null && Hud.World is not { NearSwapNpc: true };

    private bool Buying => question.Direction == Buy;

    protected override void Begin(GameClient game)
    {
        // A demonstration starts with 5 VQ typed, which is enough to get a quote.
        question.Begin(Demo == null ? "" : "5");
        // The result of an earlier swap would otherwise show as this window's notice.
        game.Pool.ClearDone();
    }

    protected override void Step(GameClient game)
    {
        var pool = game.Pool;
        // A finished swap empties the amount, and the redraw is needed because the field takes its
        // text only when built. The test for empty text makes this happen once, while Done stays
        // set and keeps the success notice visible.
        if (pool.Done is { Result: Ok } && question.Typed != "")
        {
            question.Type("", Clock.Unscaled);
            Draw();
        }
        question.Step(pool, Clock.Unscaled);
        // The hero's money and level can change without a new pool version, so the values are also
        // read every half second.
        if (pool.Version != shownVersion || Clock.Unscaled >= refreshAt) Refresh(game);
        // If Trade returns false the flag stays false, and a later frame tries again.
        if (Demo == "trade" && !demoTraded && Tradable(pool) != null) demoTraded = pool.Trade();
    }

    protected override void Fill(RectNode panel, GameClient game)
    {
        var title = HudKit.Text(panel, "แลก VQ กับพูลระบบ", 25, Ui.Gold, TextAlign.MiddleLeft, new Rect(22, 8, 420, 44));
        MenuSymbol.Heading(title, MenuSymbol.Shape.Exchange);
        HudKit.Tab(panel, "ซื้อ VQ ด้วยตำลึง", Buying, 18, new Rect(26, 62, 250, 42), () => Turn(game, Buy)).Rt.Name = "buy VQ";
        HudKit.Tab(panel, "ขาย VQ รับตำลึง", !Buying, 18, new Rect(284, 62, 250, 42), () => Turn(game, Sell)).Rt.Name = "sell VQ";
        DrawAmount(panel, game);
        var go = HudKit.Tab(panel, "แลก", true, 22, new Rect(180, 498, 200, 50), () => AskToTrade(game.Pool));
        go.Rt.Name = "exchange";
        // Several captions and the burn row depend on the direction, so these labels are valid
        // only until the next turn. Burn is null while selling.
        values = new Values(
            Price: Row(panel, "ราคากลาง (ตำลึงต่อ 1 VQ)", 114, Ui.Gold),
            Money: Row(panel, "ตำลึงที่มี", 144, Ui.TextMain),
            Coins: Row(panel, "VQ ที่มี", 174, Ui.TextMain),
            Silver: Row(panel, Buying ? "ตำลึงที่ต้องจ่าย" : "ตำลึงที่จะได้รับ", 268, Ui.Gold),
            Swapped: Row(panel, Buying ? "VQ ที่จะได้รับ" : "VQ ที่ต้องส่งมอบ", 298, Ui.Gold),
            Fee: Row(panel, Buying ? "ค่าธรรมเนียมที่รวมในยอดจ่ายแล้ว (VQ)" : "ค่าธรรมเนียมที่หักจากยอดขาย (VQ)", 328, Ui.TextMain),
            Burn: Buying ? Row(panel, "ส่วนตำลึงเผาทิ้งที่รวมในยอดจ่ายแล้ว (%)", 358, Ui.TextMain) : null,
            Quota: Row(panel, "โควตาวันนี้ที่เหลือ (VQ)", 388, Ui.TextMain),
            Level: Row(panel, "เลเวลขั้นต่ำ", 418, Ui.TextMain),
            Notice: HudKit.Text(panel, "", 18, Ui.Gold, TextAlign.MiddleCenter, new Rect(26, 450, 508, 44)),
            Go: go.Button);
        HudKit.Text(panel, CoinTexts.Footer, 15, Ui.TextDim, TextAlign.MiddleCenter, new Rect(20, 552, 520, 26));
        Refresh(game);
    }

    private static Label Row(Node panel, string caption, float y, Color color)
    {
        HudKit.Text(panel, caption, 18, Ui.TextDim, TextAlign.MiddleLeft, new Rect(30, y, 330, 30));
        return HudKit.Text(panel, "", 19, color, TextAlign.MiddleRight, new Rect(360, y, 170, 30)).Verbatim();
    }

    private void DrawAmount(Node panel, GameClient game)
    {
        var caption = Buying ? "จำนวน VQ ที่ต้องการซื้อ" : "จำนวน VQ ที่ต้องการขาย";
        HudKit.Text(panel, caption, 19, Ui.TextMain, TextAlign.MiddleLeft, new Rect(30, 216, 300, 42));
        // Nine digits hold the largest amount that PoolQuestion accepts, 100,000,000. A larger
        // nine-digit number counts as 0.
        var amount = Ui.Input(panel, "0", question.Typed, limit: 9, type: TextContent.Integer, fontSize: 21);
        Ui.Box(amount.Rt, 340, 216, 190, 42).Name = "VQ amount";
        amount.Escaped += Close;
        // Typing restarts the delay before the next quote and drops the last result. Refresh
        // follows at the next Step, not here, and the field itself is left alone.
        amount.Changed += text =>
        {
            question.Type(text, Clock.Unscaled);
            game.Pool.ClearDone();
            refreshAt = 0;
        };
    }

    private void Refresh(GameClient game)
    {
        var pool = game.Pool;
        var hero = game.World!;
        var coins = question.Coins;
        shownVersion = pool.Version;
        refreshAt = Clock.Unscaled + RefreshEvery;
        var quote = question.Answer(pool);
        // These results carry a usable price even when the swap is refused. With SilverShort, for
        // example, the player still sees the silver required, while the notice gives the reason.
        var priced = quote is { Coins: > 0, Silver: > 0, Result: Ok or SilverShort or Level or Daily or VqShort or Busy } ? quote : null;
        var tooYoung = hero.Level < pool.MinLevel;

        values.Price.Text = Known(GameText.Num(pool.Price));
        values.Money.Text = GameText.Num(hero.Money);
        values.Coins.Text = GameText.Num(hero.GoldMoney);
        // A price if there is one, "..." while an amount awaits its answer, and "-" for no amount
        // or a refusal without a price.
        values.Silver.Text = priced != null ? GameText.Num(priced.Silver) : coins != 0 && quote == null ? "..." : "-";
        values.Swapped.Text = coins == 0 ? "-" : GameText.Num(coins);
        // The fee in coins is known only from a quote. Without one, the pool's percentage stands
        // alone.
        values.Fee.Text = priced != null ? $"{GameText.Num(priced.FeeCoins)} ({priced.FeePct}%)" : Known($"({pool.FeePct}%)");
        values.Burn?.Text = Known($"{pool.BurnPct}");
        // The long arithmetic lets the difference fall below zero before it is cut off: a limit of
        // 100 with 120 used gives -20, shown as 0.
        values.Quota.Text = Known($"{GameText.Num(Math.Max(0, (long)pool.DailyLimit - pool.UsedToday))} / {GameText.Num(pool.DailyLimit)}");
        values.Level.Text = pool.MinLevel == 0 ? "-" : $"{pool.MinLevel}";
        values.Level.Color = tooYoung ? Warning : Ui.TextMain;
        (values.Notice.Text, values.Notice.Color) = Notice(pool, quote, tooYoung);
        values.Go.Interactable = Tradable(pool) != null;

        // Shows "-" for the pool's terms until the pool has reported them.
        string Known(string value) => pool.Known ? value : "-";
    }

    /// <summary>
    /// A swap under way comes first, then the result of the last swap, and only then the quote's.
    /// With neither, the result counts as Ok and the line is empty.
    /// </summary>
    private static (string Text, Color Color) Notice(PoolSwapSession pool, PoolAnswer? quote, bool tooYoung)
    {
        if (pool.TradePending) return ("กำลังแลก กรุณารอสักครู่", Ui.Gold);
        if (pool.Done is { Result: Ok }) return ("แลกสำเร็จ", Ui.Gold);
        if (pool.Done is { Result: NoAnswer }) return (CoinTexts.PoolMessage(Unknown), Warning); // the swap may have been made
        var result = (pool.Done ?? quote)?.Result ?? Ok;
        // A level below the minimum is announced even when no refusal has come, but only once the
        // pool's terms are known.
        return (CoinTexts.PoolMessage(result == Ok && pool.Known && tooYoung ? Level : result), Warning);
    }

    /// <summary>
    /// The quote that may be traded now: Ok, above zero on both sides, and matching the direction
    /// and amount in the window. Null while a swap is pending.
    /// </summary>
    private PoolAnswer? Tradable(PoolSwapSession pool) =>
        !pool.TradePending && question.Answer(pool) is { Result: Ok, Coins: > 0, Silver: > 0 } quote ? quote : null;

    private void Turn(GameClient game, int direction)
    {
        // A click on the active tab would otherwise redraw the window and discard the last result.
        if (direction == question.Direction) return;
        // This also cancels the typing delay, so the next Step may ask for a quote in the new
        // direction at once.
        question.Turn(direction);
        game.Pool.ClearDone();
        Draw();
    }

    private void AskToTrade(PoolSwapSession pool)
    {
        // The button was enabled by the last Refresh, so the quote is tested again at the click.
        if (Tradable(pool) is not { } quote) return;
        var coins = GameText.Num(quote.Coins);
        var silver = GameText.Num(quote.Silver);
        var question = Buying
            ? GameText.Sentence($"ยืนยันซื้อ {coins} VQ โดยจ่าย {silver} ตำลึง")
            : GameText.Sentence($"ยืนยันขาย {coins} VQ โดยรับ {silver} ตำลึง");
        // Offer gets the quote named in the text and a lookup of the pool's present one. Step
        // rests while the question is open, so this window requests no new quote meanwhile.
        Confirm(question, Offer.Of(quote, () => pool.Quote, _ => pool.Trade()).Accept);
    }

    /// <summary>
    /// The parts of one Fill that Refresh rewrites; captions that stay fixed are not kept.
    /// </summary>
    private sealed record Values(
        Label Price, Label Money, Label Coins, Label Silver, Label Swapped, Label Fee, Label? Burn, Label Quota, Label Level, Label Notice,
        Button Go);
}
