/*
 * Draws the graphical form of a running trade from a legacy layout document: both offers, the
 * money fields, the lock and commit buttons and the coin exchange. An instance serves one drawing;
 * ExchangePage creates it, calls Draw once and keeps what must outlast it, namely the typed amount
 * and the scroll of the item list. Clicks send requests through the session and report them to the
 * page, which has the window drawn again. The state shown is read from the session at drawing
 * time, so nothing here updates in place.
 */
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>One drawing of a trade: the partner's offer above the hero's, and the coin exchange.</summary>
internal sealed class ExchangeSheet
{
    public const string Document = "28";

    /// <summary>
    /// The lock mark is borrowed from another document, which may be absent; DrawSide checks for
    /// it.
    /// </summary>
    private const string LockDocument = "GFWarDeclare", LockPicture = "( 0 624 426 664 466 )";
    private const float CoinX = 13, CoinLineY = 165, CoinButtonsY = 328;
    private static readonly Color offeredTint = new(0.15f, 0.68f, 0.42f, 0.32f), lockedTint = new(0.94f, 0.69f, 0.15f, 0.32f);

    private readonly HudUxel hud;
    private readonly ExchangePage page;
    private readonly GameClient game;
    /// <summary>
    /// Cannot be null here, because the page creates a sheet only after checking that the document
    /// is packaged.
    /// </summary>
    private readonly LegacyLayout layout = LegacyLayout.Load(Document)!;
    private readonly RectNode win;
    private TextField? money;

    public ExchangeSheet(HudUxel hud, ExchangePage page, GameClient game, RectNode layer)
    {
        this.hud = hud;
        this.page = page;
        this.game = game;
        win = SystemSheet.EnlargedFrame(layer, hud.Root, layout, "exchange");
    }

    private ExchangeSession Trade => game.Trade;

    /// <summary>
    /// Read from the field and not from page.Amount, which is empty while the field shows the money
    /// already offered.
    /// </summary>
    private uint? Typed => ExchangePage.Number(money?.Text ?? "");

    public void Draw()
    {
        // An item dropped on the frame is offered to this page alone, by its bag position.
        win.Add<LegacyDropSlot>().Dropped = pos => BagTakers.Offer([page], pos);
        DrawStatics();
        LegacyKit.Value(layout, win, "XCI_INFO1", ExchangePage.PartnerName(game))?.Verbatim();
        LegacyKit.Value(layout, win, "XCI_INFO2", game.World?.Hero?.BaseObjectInfo.ObjectName)?.Verbatim();
        LegacyKit.Value(layout, win, "XCI_EB_OPMONEY", GameText.Num(Trade.TheirMoney));
        // What is locked must be what is shown, whatever was typed since.
        var amount = Trade.OwnLock || page.Amount == "" ? $"{Trade.OwnMoney}" : page.Amount;
        // Typing is copied to the page, since the field is lost at the next drawing. It is
        // read-only when the offer cannot be edited.
        money = LegacyKit.Edit(layout, win, "XCI_EB_MYMONEY", amount, ExchangePage.AmountDigits, text => page.Amount = text,
            readOnly: !Trade.Editable, content: TextContent.Integer);
        money?.Label!.Align = TextAlign.MiddleRight;
        // Formats the number for reading only while the field is not in use. Text that does not
        // parse stays as typed.
        money?.FormatUnfocused = static text => ExchangePage.Number(text) is { } typed ? GameText.Num(typed) : text;

        LegacyKit.Btn(layout, win, "XCI_BTN_INPUTMONEY", OfferMoney, Trade.Editable);
        LegacyKit.Btn(layout, win, "XCI_BTN_CLOSE", hud.CloseSystems);
        LegacyKit.Btn(layout, win, "XCI_BTN_EXIT", hud.CloseSystems);
        // Created without a handler, because ClickGuard needs the finished button's node. The
        // handler is attached two steps below.
        var locks = LegacyKit.Btn(layout, win, "XCI_BTN_LOCK", null, Trade.CanLock);
        locks?.Pushed = Trade.OwnLock;
        locks?.Click = ClickGuard.After(locks.Rt, () => page.Report(Trade.ToggleLock())); // a second click would unlock
        LegacyKit.Btn(layout, win, "XCI_BTN_EXCHANGE", () => page.AskToCommit(Trade), Trade.CanCommit)?.Pushed = Trade.Submitted;

        HudKit.Text(win, CoinStatus(), 11, Ui.TextMain, TextAlign.MiddleLeft, new Rect(CoinX + 1, CoinLineY, 218, 21));
        CoinButton("Won to VQ", CoinX, payWon: true);
        CoinButton("VQ to Won", 126, payWon: false);
        DrawSide("XCI_ICD_OPPOSITE", "XCI_INFO1", Trade.Theirs, Trade.TheirLock, ShowTheirs);
        DrawSide("XCI_ICD_MINE", "XCI_INFO2", Trade.Own, Trade.OwnLock, ChangeOwn);
        if (page.ListTop != null) PickExchangeItem();
    }

    private void DrawStatics()
    {
        foreach (var node in layout.Children(0, "STATIC"))
        {
            // Leaves out the layout's own pieces at (13, 165) and (13, 328), the places where the
            // coin status line and the coin buttons are drawn.
            if (layout.Point(node) is { X: CoinX, Y: CoinLineY or CoinButtonsY }) continue;
            layout.Basic(win, node);
            if (layout.Get(node, "TEXT") != null) layout.StaticText(win, node);
        }
    }

    /// <summary>
    /// Draws one offer as a grid, with a cell for each place, filled or not. Theirs and the hero's
    /// differ only in the ids, the lock and what a click does.
    /// </summary>
    private void DrawSide(string gridId, string nameId, IReadOnlyList<ITEMBASE> items, bool locked, Action<int> click)
    {
        var name = layout.Point(layout.Control(nameId));
        if (locked) HudKit.Text(win, "ล็อกแล้ว", 11, Ui.Gold, TextAlign.MiddleCenter, new Rect(name.Right, name.Y + 2, 44, 18));
        // Null when the side is unlocked or the lock picture is not packaged. The tint and the
        // ring then still tell the states apart.
        var marks = locked && LegacyLayout.Packaged(LockDocument) ? LegacyLayout.Load(LockDocument) : null;
        var grid = LegacyGrid.Of(layout, layout.Control(gridId));
        var side = Ui.Stretch(Ui.Node(win, gridId));
        for (var i = 0; i < grid.Count; i++)
        {
            // A copy for the click handler: the loop variable is shared by all rounds and would
            // have reached grid.Count by the time of a click.
            var index = i;
            var item = items.ElementAtOrDefault(i);
            var cell = StallCells.Cell(side, grid, i);
            var ground = cell.Get<Image>()!;
            // The lock outranks the content, so empty cells of a locked side are tinted too.
            ground.Color = locked ? lockedTint : item != null ? offeredTint : Color.Clear;
            if (locked) ground.Sprite = Ui.Ring; // what is agreed to must stay plain to see
            // Attached before empty cells are skipped below, because a click on an empty cell of
            // the hero's side opens the item list.
            cell.Add<LegacyKit.Click>().OnClick = clicks =>
            {
                if (clicks == 1) click(index); // at the second click, the next item may have moved here
            };
            marks?.Picture(cell, LockPicture, 0, 0, "exchange lock");
            if (item == null) continue;
            Ui.Stretch(ItemPicture.Of(cell, "offered item", item.InfoIdx).Rt, 3, 3, 3, 3);
            StallCells.Marks(cell, item);
            StallCells.Tip(cell, (RectNode)win.Parent!, () => StallTips.Of(item));
        }
    }

    private void ShowTheirs(int index)
    {
        // Empty cells report clicks as well, so an index past the end is ignored.
        if (index < Trade.Theirs.Count) game.Items.ShowLink(Trade.Theirs[index]);
    }

    /// <summary>
    /// With three items offered, a click on cells 0 to 2 takes that item back, and one on cell 3 or
    /// later opens the list of items to offer.
    /// </summary>
    private void ChangeOwn(int index)
    {
        if (!Trade.Editable) return;
        if (index < Trade.Own.Count) page.Report(Trade.Remove(index));
        else PickExchangeItem();
    }

    private void OfferMoney()
    {
        // When the text is no number, page.Amount is kept, nothing is sent and Report gets false.
        var amount = Typed;
        if (amount != null) page.Amount = ""; // from now on the field shows what the server has taken
        page.Report(amount != null && Trade.OfferMoney(amount.Value));
    }

    /// <summary>
    /// Opened by a click on an empty cell, and again by Draw while page.ListTop is set, so the list
    /// survives a redraw.
    /// </summary>
    private void PickExchangeItem()
    {
        const float row = 24;
        // A second click on an empty cell must not stack another panel on the first.
        if (win.Find("pick offer") != null) return;
        var panel = Ui.Box(Ui.ClassicPanel(win, "pick offer").Rt, 5, 46, 240, 294);
        HudKit.Text(panel, "เลือกไอเทมที่จะเสนอ", 12, Ui.Gold, TextAlign.MiddleLeft, new Rect(16, 5, 190, 20));
        HudKit.Close(panel, new Rect(214, 1, 24, 24), () => page.CloseList());
        var scroll = Ui.ScrollArea(panel, "inventory", new Rect(4, 26, 232, 264));
        var items = ExchangePage.Offerable(game).ToList();
        // Rows are 24 high and the area 264, so eleven items fit before it scrolls.
        scroll.SetHeight(items.Count * row);
        foreach (var (n, item) in items.Index())
        {
            var title = ItemTitles.TradeItemTitle(game, item);
            // The click closes the list, and a second one would hit the hero's own offer beneath it.
            var offer = ClickGuard.After(panel, () => page.Report(Trade.Add(item)));
            var button = HudKit.Tab(scroll.Content!, title, false, 12, new Rect(0, n * row, 228, row), offer);
            button.Rt.Name = $"item {item.Position}";
            button.AlignLeft(34, 8);
            Ui.Box(ItemPicture.Of(button.Rt, "icon", item.InfoIdx).Rt, 11, 3, row - 6, row - 6);
        }
        // Setting ListTop marks the list as open: null becomes 0, and an earlier scroll position
        // is restored. Later movement is written back for the next drawing.
        scroll.Top = page.ListTop ??= 0;
        scroll.Moved += _ => page.ListTop = scroll.Top;
    }

    private string CoinStatus()
    {
        // The sums are left out while no VQ amount is known. With 500 Won and 5 VQ the suffix
        // reads " · 500 Won / 5 VQ".
        var sums = Trade.CoinVq == 0 ? "" : $" · {Trade.CoinWon} Won / {Trade.CoinVq} VQ";
        return Trade.CoinStatus switch
        {
            ExchangeSession.CoinOffered => "รอคู่ค้า" + sums,
            ExchangeSession.CoinRequested => "ข้อเสนอคู่ค้า" + sums,
            ExchangeSession.CoinFilled => "แลกสำเร็จ" + sums,
            ExchangeSession.CoinRejected => CoinTexts.Saving,
            _ => Trade.Submitted ? "รอคู่ค้ายืนยัน" : "",
        };
    }

    private void CoinButton(string caption, float x, bool payWon)
    {
        // A filled coin exchange turns both buttons off, even if the session would still allow an
        // offer. Without a handler the button does nothing.
        var usable = Trade.CanOfferCurrency && Trade.CoinStatus != ExchangeSession.CoinFilled;
        HudKit.Tab(win, caption, false, 12, new Rect(x, CoinButtonsY, 106, 22), usable ? () => AskCoins(payWon) : null).Rt.Name = caption;
    }

    private void AskCoins(bool payWon)
    {
        // Nothing is asked for an empty field, unreadable text or 0. The amount counts as Won when
        // payWon is set, otherwise as VQ.
        if (Typed is not ({ } amount and > 0)) return;
        // Remembered because the question can outlast the trade. If the partner differs when the
        // player confirms, no offer is sent and the window is only redrawn.
        var partner = Trade.Partner;
        hud.Systems.ConfirmSystem($"แลก {amount} {(payWon ? "Won" : "VQ")} ตามเรตพูล?", () =>
        {
            if (Trade.Partner == partner) Trade.OfferCurrency(payWon, amount);
            hud.Systems.Invalidate();
        });
    }
}
