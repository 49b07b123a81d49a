/*
 * Owns the stall windows and keeps them in step with the session. Each Tick empties the event
 * queue through Handle, shows the stall again if it ought to be visible, and redraws only when the
 * hash of what is drawn has changed. Outside the world, or without a session, it hides everything
 * and forgets the title. The selling and buying windows share one OwnTitle, and ShowStall hides
 * one before it shows the other. Static callers reach the instance through I, which never creates
 * it, or Get, which does.
 */
using VQ.Game.Flow;
using VQ.Game.Hud;
using VQ.Game.Systems;
using VQ.Net;
using static VQ.Game.Legacy.StallKit;

namespace VQ.Game.Legacy;

/// <summary>The windows of street stalls and the titles over their owners. It passes the session's events on to them.</summary>
public sealed partial class LegacyStall : LegacyKit
{
    private const int SoldMsg = 2107, BoughtMsg = 2108;

    private static LegacyStall? i;

    private readonly OwnTitle title = new();
    private readonly StallTitles titles = new();
    private readonly SellStallWindow selling;
    private readonly BuyStallWindow buying;
    private readonly StallKindDialog kind;
    private readonly WantedDialog wanted;
    private readonly StallSearchWindow search;
    /// <summary>
    /// The session version handled last, and the Signature at the last redraw.
    /// </summary>
    private int version, drawn;

    public LegacyStall() : base("Legacy stall", WindowOrder)
    {
        // Built in this order; later ones lie above earlier ones.
        var tables = new StallTables();
        selling = new SellStallWindow(this, title);
        buying = new BuyStallWindow(this, title);
        kind = new StallKindDialog(this, title);
        // Goes into the buying window as well, which can't answer Asking or close without it.
        wanted = buying.Wanted = new WantedDialog(this, tables, buying.Redraw);
        search = new StallSearchWindow(this, tables);
        Root.Go.Add<HudLateStep>().Step = PlaceTitles;
    }

    /// <summary>
    /// A destroyed instance counts as none, so callers need only a null check.
    /// </summary>
    public static LegacyStall? I => i is { Alive: true } ? i : null;

    public static bool Available => LegacyLayout.Packaged("27") && LegacyLayout.Packaged("30") && LegacyLayout.Packaged("StallOption");

    public static bool KindSelectOpen => I is { kind.Open: true };

    public static bool StallOpen => I?.Shown != null;

    public static bool FindOpen => I is { search.Open: true };

    public static bool RegOpen => I is { wanted.Open: true };

    /// <summary>
    /// Worked out from the windows themselves, so there is no separate state to keep in step when
    /// one of them closes on its own.
    /// </summary>
    private StallWindow? Shown => selling.Open ? selling : buying.Open ? buying : null;

    public static LegacyStall Get() => GetOrCreate(ref i);

    /// <inheritdoc cref="StallTitles.AddAreas"/>
    internal static void AddTitleAreas(List<NameLine> areas) => I?.titles.AddAreas(areas);

    public static void Attach()
    {
        if (Available) Get();
    }

    /// <summary>Asks which kind of stall to open, or shows the hero's open one again.</summary>
    public static void ChangeDialogState()
    {
        // While the hero is a guest at another's stall, neither branch below applies and nothing
        // happens.
        if (Session is not { } stall || !Available) return;
        if (stall.Kind == StallSession.KindNull) Get().kind.Show();
        else if (stall.Mine && !StallOpen) Get().ShowStall(stall);
    }

    public static void OpenFind() => Get().search.Show();

    /// <inheritdoc cref="OfferRules.UniqueExchangeFlag"/>
    public static bool UniqueExchangeFlag(int itemIdx) => OfferRules.UniqueExchangeFlag(itemIdx);

    protected override void Tick()
    {
        ItemDialog.KeepAboveBag(Root, StallOpen);
        if (!InWorld() || Session is not { } stall)
        {
            HideAll();
            title.Reset();
            return;
        }
        while (stall.Events.TryDequeue(out var e)) Handle(stall, e);
        // It was hidden outside the world, or the server has kept it open. Show it, as the hero can't walk or trade until it is closed.
        if (stall is { Owner: not 0, Closing: false } && Shown == null && Available) ShowStall(stall);
        // Stands before the version check, so it runs on every tick in the world and not just
        // after a change in the session.
        selling.Pricing.WithdrawIfUnpriced();
        if (version == stall.Version) return;
        version = stall.Version;
        // Records the title that a later refusal falls back to; a visited stall's title must not
        // end up there.
        if (stall.Mine) title.OnConfirmed(stall.Title);
        if (stall.Owner == 0) HideStall();

        // The version also counts stalls that come into sight, and a rebuild would end a drag.
        var now = Signature(stall);
        if (now == drawn) return;
        drawn = now;
        Shown?.Redraw();
        wanted.Redraw(); // stays above the stall
        search.Redraw();
    }

    /// <summary>
    /// Order counts and empty buying slots are hashed as null, so a listing that moves from slot 0
    /// to slot 1 changes the result. Whatever else a window comes to draw from the session has to
    /// be added here, or its changes won't cause a redraw.
    /// </summary>
    private static int Signature(StallSession stall)
    {
        var hash = new HashCode();
        hash.Add((stall.Owner, stall.Title, stall.StallDisabled, stall.FindDisabled));
        foreach (var listing in stall.Buy.Concat(stall.Sell))
        {
            hash.Add((listing, listing?.Volume, listing?.Price, listing?.Published, listing?.Hidden));
            // Added separately, because a stack can shrink while its listing stays the same.
            if (listing != null) hash.Add(ItemRules.Pieces(listing.Item));
        }
        return hash.ToHashCode();
    }

    private void Handle(StallSession stall, StallEvent e)
    {
        switch (e.Kind)
        {
            case StallEventKind.Chat: Say(e.Msg); break;
            case StallEventKind.MsgBox: Box(e.Msg); break;
            case StallEventKind.NoAnswer: GameMessages.Line(Txt.ShopNoAnswer); break;
            case StallEventKind.Opened or StallEventKind.GuestIn:
                // Precedes ShowStall, so that the window is drawn with this stall's title and not
                // with earlier typing.
                if (stall.Mine) title.Begin(stall.Title);
                kind.Hide();
                ShowStall(stall);
                ShowBag(true);
                break;
            case StallEventKind.Closed or StallEventKind.GuestOut:
                if (e.ByOwner) EndVisit();
                HideStall();
                title.Reset();
                ShowBag(false);
                break;
            case StallEventKind.OpenFailed or StallEventKind.TitleFailed:
                // Puts the confirmed title back first; the redraw then shows it in place of the
                // refused one.
                title.OnRefused();
                Shown?.Redraw();
                break;
            case StallEventKind.AskPrice: selling.Pricing.AskPrice(e.Db); break;
            case StallEventKind.AskUpdate: buying.AskUpdate(e.Pos); break;
            case StallEventKind.Trade: TellOfSale(e.Sale!); break;
            case StallEventKind.FindResult: search.TakeResult(stall.Found); break;
            // With the search closed, the guard fails and the event is dropped.
            case StallEventKind.ItemView when search.Open: search.View.Show(); break;
        }
    }

    private void ShowStall(StallSession stall)
    {
        StallWindow next = stall.Kind == StallSession.KindBuy ? buying : selling;
        // Hides only on a change of window. With no stall shown, Shown is null and this merely
        // closes the wanted dialog.
        if (Shown != next) HideStall();
        next.Show();
    }

    private void HideStall()
    {
        wanted.Hide();
        Shown?.Hide();
    }

    // Closes the question of an unfinished purchase as well, since its stall is gone.
    private static void EndVisit()
    {
        ItemUi?.CloseDialogs();
        GameMessages.Line(Txt.StallClosedByOwner);
    }

    private static void ShowBag(bool on)
    {
        // The bag offers only a toggle, so it is called just when the state differs; otherwise
        // asking for an open bag would close it.
        if (ItemUi is { } items && items.InventoryOpen != on) items.ToggleInventory();
    }

    private static void TellOfSale(StallSale sale)
    {
        var world = Game!.World!;
        var sold = sale.Seller == world.HeroId;
        // Stops for an unknown item, or when the hero is neither seller nor buyer.
        if (ItemDb.Get(sale.ItemIdx) == null || !sold && sale.Buyer != world.HeroId) return;
        // The other party's name comes from the world, so a sale to someone who is no longer found
        // there gives no line.
        if (world.Find(sold ? sale.Buyer : sale.Seller) is not { } other) return;
        // Keep the line, so that an owner who was away can read it later.
        object[] words = [other.Name, NameOf(sale.ItemIdx), sale.Count, sale.Money, sale.Gold];
        GameMessages.Line(GameText.Format(sold ? SoldMsg : BoughtMsg, words), keep: true);
    }

    private void PlaceTitles() => titles.Place(InWorld() ? Session : null, GameFlow.I?.World);
}
