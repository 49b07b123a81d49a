/*
 * Shows the player's trade with another player inside the systems window and turns clicks and bag
 * items into requests to the ExchangeSession. DrawSheet runs an ExchangeSheet when a trade is on
 * and its document is packaged; otherwise DrawRows lists what the current phase allows. The typed
 * money and the scroll of the item list live here, because a new sheet is made at each drawing.
 * Requests go through Report, which closes the item list and then either redraws or hands the
 * outcome to the window.
 */
using System.Globalization;
using VQ.Game.Systems;
using VQ.Net;
using Phase = VQ.Net.ExchangeSession.Phase;

namespace VQ.Game.Hud;

/// <summary>
/// The trade page of the systems window: a sheet during a trade, and a list before it or without the sheet's document. A double
/// click on an item of the bag offers it, and so does a drag onto the sheet.
/// </summary>
internal sealed class ExchangePage(HudUxel hud) : SystemsPage("แลกเปลี่ยน", MenuSymbol.Shape.Exchange), IBagTaker
{
    /// <summary>
    /// The largest uint, 4294967295, has ten digits. Ten digits can still overflow, and Number then
    /// gives null.
    /// </summary>
    public const int AmountDigits = 10;

    /// <summary>
    /// Whether the last DrawSheet found a trade in progress. Ended compares it with the present
    /// phase, so a page that never showed a trade does not count as ended.
    /// </summary>
    private bool drawnTrading;

    /// <summary>What stands in the money field.</summary>
    public string Amount { get; set; } = "";

    /// <summary>How far the sheet's list of items to offer is scrolled; null while it is closed.</summary>
    public float? ListTop { get; set; }

    public bool HoldsItem => false; // the trade knows its items by their database index

    private SystemsWindow Window => hud.Systems;

    public static string PartnerName(GameClient game) =>
        game.World?.Find(game.Trade.Partner)?.Name is { Length: > 0 } name ? name : $"{game.Trade.Partner}";

    /// <summary>
    /// Items of the bag that may be traded and are not yet in the offer, in bag order. The query is
    /// lazy, so it reads the bag when it is enumerated.
    /// </summary>
    public static IEnumerable<ITEMBASE> Offerable(GameClient game) =>
        game.Items.All.Where(item => ExchangeSession.Tradable(item.Position) && !game.Trade.IsOffered(item.Id))
            .OrderBy(item => item.Position);

    /// <summary>
    /// Accepts plain digits only: "1500" gives 1500, while "", "-5", "1,500" and "4294967296" give
    /// null.
    /// </summary>
    public static uint? Number(string text) => uint.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var n) ? n : null;

    public bool Takes(int pos) => HudPanel.Game is { Trade.State: Phase.Trading } && ExchangeSession.Tradable(pos);

    public void Take(int pos)
    {
        // The position is looked up again here, and an empty one is ignored. An item already
        // offered is dropped without a message, as Takes does not test for that.
        if (HudPanel.Game is { } game && game.Items.At(pos) is { } item && !game.Trade.IsOffered(item.Id)) Report(game.Trade.Add(item));
    }

    public override int Version(GameClient game) => game.Trade.Version;

    public override bool Ended(GameClient? game) => drawnTrading && game?.Trade.State != Phase.Trading;

    public override void Open(PageRequest request)
    {
        Amount = "";
        ListTop = null;
    }

    /// <summary>
    /// True only if a list was open, so the caller can tell whether the call had an effect.
    /// </summary>
    public override bool CloseList()
    {
        if (ListTop == null) return false;
        ListTop = null;
        Window.Invalidate();
        return true;
    }

    public override void Leave() => HudPanel.Game?.Trade.Leave();

    public override SheetAnswer DrawSheet(RectNode layer, GameClient? game)
    {
        // Set before the choice between sheet and list, so that Ended works for both. Without a
        // game the comparison is false.
        drawnTrading = game?.Trade.State == Phase.Trading;
        if (!drawnTrading || !LegacyLayout.Packaged(ExchangeSheet.Document)) return SheetAnswer.UseList;
        new ExchangeSheet(hud, this, game!, layer).Draw();
        return SheetAnswer.Drawn;
    }

    /// <summary>
    /// The commit is sent from the callback, after the player has confirmed, and its outcome takes
    /// the same way through Report as the other requests.
    /// </summary>
    public void AskToCommit(ExchangeSession trade) => Window.ConfirmSystem("ยืนยันแลกเปลี่ยนตามข้อเสนอที่ล็อกไว้?", () => Report(trade.Commit()));

    /// <summary>Reports a request. The sheet shows the result itself; the list needs a message.</summary>
    public void Report(bool sent)
    {
        // The list of items to offer closes after a request, whether or not it was sent.
        ListTop = null;
        if (sent && Window.Panel == null) Window.Invalidate();
        else Window.SocialAction(sent);
    }

    protected override void DrawRows(SystemRows rows, GameClient game)
    {
        // Idle offers the players nearby, Invited an answer, Applying and Trading a way to cancel.
        // Only Trading shows the two offers. The notice comes last, in whichever phase it is set.
        var trade = game.Trade;
        if (trade.State == Phase.Idle) DrawPlayers(rows, game);
        else rows.SystemLine("คู่ค้า · " + PartnerName(game));
        if (trade.State == Phase.Invited)
        {
            Request(rows, "รับคำขอ", () => trade.Answer(true), !trade.Pending);
            Request(rows, "ปฏิเสธ", () => trade.Answer(false), !trade.Pending);
        }
        if (trade.State is Phase.Applying or Phase.Trading) Request(rows, "ยกเลิกการแลกเปลี่ยน", trade.Cancel);
        if (trade.State == Phase.Applying) rows.SystemLine("กำลังรอคู่ค้าตอบรับ");
        if (trade.State == Phase.Trading) DrawOffers(rows, game, trade);
        if (trade.Notice != "") rows.SystemLine(trade.Notice);
    }

    private void DrawPlayers(SystemRows rows, GameClient game)
    {
        // Seen objects that are characters, without the hero. The list is made once because it is
        // both walked and counted.
        var players = game.World!.Objects.Values.Where(seen => seen.Character != null && seen.Id != game.World.HeroId).ToList();
        foreach (var player in players) Request(rows, "ขอแลกเปลี่ยนกับ " + player.Name, () => game.Trade.Apply(player.Id));
        if (players.Count == 0) rows.SystemLine("ไม่มีผู้เล่นใกล้เคียง");
    }

    private void DrawOffers(SystemRows rows, GameClient game, ExchangeSession trade)
    {
        rows.SystemLine("ข้อเสนอคู่ค้า · เงิน " + GameText.Num(trade.TheirMoney) + (trade.TheirLock ? " · ล็อกแล้ว" : ""));
        foreach (var item in trade.Theirs)
            rows.SystemRowButton(ItemTitles.TradeItemTitle(game, item) + " · ดูรายละเอียด", () => game.Items.ShowLink(item));
        rows.SystemLine("ข้อเสนอของคุณ · เงิน " + GameText.Num(trade.OwnMoney));
        // Remove takes the place in the offer, not the item's id, so the button holds the index as
        // it was at this drawing. It is off while a request is pending or the offer is locked.
        foreach (var (index, item) in trade.Own.Index())
            Request(rows, NameOf(item) + " · นำออก", () => trade.Remove(index), !trade.Pending && !trade.OwnLock);
        if (!trade.OwnLock)
        {
            rows.SystemField("จำนวนเงินที่เสนอ", Amount, AmountDigits, text => Amount = text);
            // Text that is not a number stops at the first condition: nothing is sent and Report
            // gets false.
            Request(rows, "เสนอเงิน", () => Number(Amount) is { } money && trade.OfferMoney(money), !trade.Pending);
            Request(rows, "เสนอทอง · ปิดใช้งาน", () => false, enabled: false);
            foreach (var item in Offerable(game))
                Request(rows, "เสนอ " + NameOf(item), () => trade.Add(item), !trade.Pending && trade.Own.Count < ExchangeSession.Slots);
        }
        Request(rows, trade.OwnLock ? "ปลดล็อกข้อเสนอ" : "ล็อกข้อเสนอ", trade.ToggleLock, trade.CanLock);
        rows.SystemRowButton("ยืนยันแลกเปลี่ยน", () => AskToCommit(trade), trade.CanCommit);
    }

    /// <summary>
    /// Wraps the send so that its result reaches Report. The send runs at the click, not while the
    /// rows are drawn.
    /// </summary>
    private void Request(SystemRows rows, string title, Func<bool> send, bool enabled = true) =>
        rows.SystemRowButton(title, () => Report(send()), enabled);

    private static string NameOf(ITEMBASE item) => GameText.ItemName(item.InfoIdx);
}
