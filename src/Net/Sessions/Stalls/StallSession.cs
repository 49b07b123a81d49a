/*
 * Sends the hero's street stall requests and keeps the state of the one stall that is open. The
 * public methods build a message and end in Send, which stamps the hero's id on it and needs the
 * hero to be in the world. Requests that expect an answer pass through SendAndWait with one of
 * three separate waits, while searches have their own in StallSearch. Show and CloseState replace
 * the open stall's state as a whole. Version rises with changes to that state, to the signs, the
 * waits and the events, so a reader can compare it with the number it saw last.
 */
namespace VQ.Net;

/// <summary>Street stalls: the one that is open, the hero's own or a visited one; those nearby; and the search over all.</summary>
public sealed partial class StallSession : GameSession
{
    public const int KindNull = 0, KindSell = 1, KindBuy = 2;
    public const int SellCells = 25, BuyCells = 5, MostFound = 500;
    public const int NotMoney = 101, NotSpace = 102, NotExist = 103, NotOwnerMoney = 105; // why a sale was refused
    public const int AnswerWaitMs = PendingRequests.AnswerMs;

    private readonly StallSigns signs = new();
    private readonly StallListings listings = new();
    private readonly StallSearch search;
    /// <summary>
    /// Three waits, so that a change still unanswered holds up neither opening nor leaving; Change
    /// looks at the first only.
    /// </summary>
    private readonly PendingRequest<MSGBASE> request, opening, closing;
    private WantedChoice choice;

    public StallSession(GameClient game) : base(game)
    {
        search = new(this, game);
        request = new(game.PendingRequests, "a change or a deal at a stall");
        opening = new(game.PendingRequests, "the own stall's opening");
        closing = new(game.PendingRequests, "the end at a stall");
    }

    /// <summary>The title of every stall in sight by its owner, the hero's too.</summary>
    public Dictionary<uint, string> Nearby => signs.Titles;
    public IReadOnlyDictionary<uint, int> NearbyKind => signs.Kinds;
    public IReadOnlyList<StallListing> Sell => listings.Sell;
    public IReadOnlyList<StallListing?> Buy => listings.Buy;
    public IReadOnlyList<StallPriceRow> Found => search.Found;
    public IReadOnlyList<StallViewRow> Viewed => search.Viewed;
    /// <summary>The stall windows empty it once a frame.</summary>
    public Queue<StallEvent> Events { get; } = [];

    /// <summary>Kind of the stall that is open or has been requested.</summary>
    public int Kind { get; private set; }
    /// <summary>0 while no stall is open.</summary>
    public uint Owner { get; private set; }
    public string Title { get; private set; } = "";
    /// <summary>
    /// Also rises when a wait begins or runs out, because flags such as StallDisabled change then
    /// without any new data.
    /// </summary>
    public int Version { get; private set; }

    public bool StallDisabled => request.Waiting;
    public bool FindDisabled => search.Waiting;
    /// <summary>The request to leave the open stall is pending.</summary>
    public bool Closing => closing.Waiting;
    /// <summary>
    /// The test for 0 matters: with no stall open, an Owner of 0 would equal a HeroId of 0.
    /// </summary>
    public bool Mine => Owner != 0 && Owner == HeroId;
    public bool Guest => Owner != 0 && !Mine;
    public int LinkedCount => listings.Linked;

    public StallListing? SellByDb(uint db) => listings.ByDb(db);

    /// <summary>
    /// Needs a sell stall of the hero's own, since a visited stall's lines are another player's
    /// items and a buy stall lists wishes.
    /// </summary>
    public bool IsLinked(uint db) => Mine && Kind == KindSell && SellByDb(db) != null;

    /// <summary>
    /// Sets Kind as soon as the request is sent, while Owner stays as it was until Show.
    /// RegisterSell and RegisterBuy test Kind alone, so they don't depend on Owner.
    /// </summary>
    public bool Open(int kind, string? title)
    {
        var sign = new StallTitle { Title = title ?? "", Kind = (ushort)kind };
        if (!SendAndWait(opening, P.MP_STREETSTALL_OPEN_SYN, sign, OnOpenFailed)) return false;
        Kind = kind;
        return true;
    }

    /// <summary>
    /// Starts no wait and leaves Title alone; true means only that the request was sent.
    /// </summary>
    public bool EditTitle(string title) => Send(P.MP_STREETSTALL_EDITTITLE_SYN, new StallTitle { Title = title, Kind = (ushort)Kind });

    /// <summary>Closes the hero's own stall, or leaves the visited one.</summary>
    public bool CloseStall() => Mine
        ? SendAndWait(closing, P.MP_STREETSTALL_CLOSE_SYN, new MSGBASE(), OnLeft)
        : Guest && SendAndWait(closing, P.MP_STREETSTALL_GUESTOUT_SYN, new MSG_DWORD { dwData = Owner }, OnLeft);

    /// <summary>
    /// Refused while any stall is open, the hero's own included, so CloseState must have run before
    /// the next visit.
    /// </summary>
    public bool Enter(uint owner) => owner != 0 && Owner == 0 && Send(P.MP_STREETSTALL_GUESTIN_SYN, new MSG_DWORD { dwData = owner });

    /// <summary>
    /// False for an empty bag cell, in a stall of another kind, or while an earlier change waits
    /// for its answer.
    /// </summary>
    public bool RegisterSell(ITEMBASE? bagItem) =>
        bagItem != null && Kind == KindSell && Register(P.MP_STREETSTALL_FAKEREGISTITEM_SYN, new StallRegistItem { Item = bagItem });

    /// <summary>How the next wanted item was chosen; its listing will remember it.</summary>
    public void NoteRegistration(WantedChoice choice) => this.choice = choice;

    public bool RegisterBuy(ITEMBASE wanted, int pos, ushort volume, uint money) =>
        Kind == KindBuy && Register(P.MP_STREETSTALL_FAKEREGISTBUYITEM_SYN,
            new StallRegistWanted { Item = wanted, Money = money, Volume = volume, Pos = (ushort)pos });

    /// <summary>
    /// The price travels with the status in both directions, and the item is looked up afresh
    /// through Current.
    /// </summary>
    public bool SetStatus(StallListing line, bool publish, uint money) =>
        Change(publish ? P.MP_STREETSTALL_LOCKITEM_SYN : P.MP_STREETSTALL_UNLOCKITEM_SYN,
            new StallItemStatus { Item = Current(line), Slot = line.Slot, Money = money });

    /// <summary>
    /// Goes out by Send, not Change, so it is possible while a change is pending. A line of a buy
    /// stall is named by item number and slot alone, as it stands for no item in the bag.
    /// </summary>
    public bool Delete(StallListing line) => Send(P.MP_STREETSTALL_DELETEITEM_SYN,
        new LinkItem { Item = Kind == KindBuy ? new() { wIconIdx = line.Item.wIconIdx } : Current(line), Slot = line.Slot });

    /// <summary>
    /// Durability carries the number of pieces wanted, not the line's own value. Price and Gold
    /// repeat what the line shows.
    /// </summary>
    public bool BuyItem(StallListing line, uint count) => Change(P.MP_STREETSTALL_BUYITEM_SYN, new StallBuyInfo
    {
        Item = new() { dwDBIdx = line.Item.dwDBIdx, wIconIdx = line.Item.wIconIdx, Durability = count },
        Owner = Owner,
        Pos = line.Slot,
        Price = line.Price,
        Gold = line.Gold,
    });

    /// <summary>
    /// The item is described from the bag and the slot and price from the stall's line; Durability
    /// is again the number of pieces, here those to hand over.
    /// </summary>
    public bool SellItem(StallListing line, ITEMBASE bagItem, uint count) => Change(P.MP_STREETSTALL_SELLITEM_SYN, new StallBuyInfo
    {
        Item = new()
        {
            dwDBIdx = bagItem.dwDBIdx,
            wIconIdx = bagItem.wIconIdx,
            Position = bagItem.Position,
            ItemParam = bagItem.ItemParam,
            StoneIdx = bagItem.StoneIdx,
            ItemGrow = bagItem.ItemGrow,
            Grade30 = bagItem.Grade30,
            Durability = count,
        },
        Owner = Owner,
        Pos = line.Slot,
        Price = line.Price,
    });

    /// <summary>Asks to change a slot of the own buy stall; visitors don't see it until <see cref="UpdateEnd"/>.</summary>
    public bool UpdateCell(int pos) => Send(P.MP_STREETSTALL_UPDATE_SYN, new MSG_WORD { wData = (ushort)pos });

    public bool UpdateEnd() => Send(P.MP_STREETSTALL_UPDATEEND_SYN, new MSGBASE());

    /// <param name="itemIdx">0 for any.</param>
    public bool Find(uint itemIdx, int kind) =>
        Search(P.MP_STREETSTALL_FINDITEM_SYN, new MSG_DWORD2 { dwData1 = itemIdx, dwData2 = (uint)kind });

    /// <summary>
    /// Shares the wait of Find, so FindDisabled holds for both.
    /// </summary>
    public bool View(uint owner) => Search(P.MP_STREETSTALL_ITEMVIEW_SYN, new MSG_DWORD { dwData = owner });

    /// <summary>
    /// A record without a stall changes nothing here: a sign noted earlier stays until Forget or
    /// Reset.
    /// </summary>
    public void NoteCharacter(uint id, CAddableInfoList add)
    {
        if (signs.Read(id, add)) Version++;
    }

    public void Forget(uint id)
    {
        // The open stall's owner keeps the sign even when out of sight.
        if (id != Owner && signs.Remove(id)) Version++;
    }

    public void Reset()
    {
        signs.Clear();
        search.Clear();
        Events.Clear();
        CloseState();
    }

    /// <summary>
    /// Shows a stall as the hero's without asking the server; TestLocalClose is its counterpart.
    /// </summary>
    public void TestLocalOwn(int kind, string title) => Show(HeroId, title, kind);

    public void TestLocalClose()
    {
        // CloseState leaves the signs alone, so the hero's own has to go separately.
        signs.Remove(HeroId);
        CloseState();
    }

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Reset();

    internal void Touch() => Version++;

    internal void Push(StallEvent e)
    {
        // The queue is bounded: when it is full, the oldest event makes room for the new one.
        Events.EnqueueDroppingOldest(e);
        Version++;
    }

    /// <param name="msg">0 says nothing.</param>
    internal void Chat(int msg)
    {
        if (msg != 0) Push(new(StallEventKind.Chat, msg));
    }

    internal void Box(int msg) => Push(new(StallEventKind.MsgBox, msg));

    private void Show(uint owner, string title, int kind)
    {
        // Must come first, because it zeroes the fields set below. It also empties the previous
        // stall's listings and ends the opening wait.
        CloseState();
        Owner = owner;
        Title = title;
        Kind = kind;
        // The sign gets the title with line breaks turned into spaces, while Title keeps it as
        // given.
        signs.Put(owner, title, kind);
    }

    private void CloseState()
    {
        Title = "";
        Owner = 0;
        Kind = KindNull;
        listings.Clear();
        // Ends all three waits together with the stall, since their requests concerned it.
        request.Complete();
        opening.Complete();
        closing.Complete();
        Version++;
    }

    /// <summary>
    /// The listing's copy may be older than the bag. The bag's item is taken if the same database
    /// index still lies at the listed position; if the cell is empty or holds another item, the
    /// copy serves.
    /// </summary>
    private ITEMBASE Current(StallListing line) =>
        Game.Items.At(line.Item.Position) is { } held && held.dwDBIdx == line.Item.dwDBIdx ? held : line.Item;

    private bool Register(int protocol, StallRegistItem request)
    {
        // The count from before this item: with two linked, the message says 2. The parameter
        // hides the field of the same name, so this writes to the message.
        request.Data = (uint)LinkedCount;
        if (!Change(protocol, request)) return false;
        // Only after a successful send; a refused registration must not count as linked.
        listings.Link();
        return true;
    }

    private bool Search(int protocol, MSGBASE request)
    {
        // A request that couldn't be sent begins no wait, so the search stays usable.
        if (!Send(protocol, request)) return false;
        search.BeginWait(request);
        Version++;
        return true;
    }

    /// <summary>One change or deal at a time.</summary>
    private bool Change(int protocol, MSGBASE change) =>
        !request.Waiting && SendAndWait(request, protocol, change, () => Push(new(StallEventKind.NoAnswer)));

    /// <param name="onTimeout">Called when no answer has come in time.</param>
    private bool SendAndWait(PendingRequest<MSGBASE> wait, int protocol, MSGBASE request, Action? onTimeout = null)
    {
        // Sending comes first, so a failure leaves no wait that would block the buttons until it
        // ran out.
        if (!Send(protocol, request)) return false;
        wait.Begin(request, AnswerWaitMs, _ =>
        {
            // Raised before the callback, so windows notice the end of the wait even if there is
            // no callback.
            Version++;
            onTimeout?.Invoke();
        });
        Version++;
        return true;
    }

    private bool Send(int protocol, MSGBASE request)
    {
        request.dwObjectID = HeroId;
        // False outside the world, without trying to send.
        return InWorld && Game.Send(MP.STREETSTALL, protocol, request);
    }
}
