namespace VQ.Net;

/// <summary>
/// Everything the hero owns as items, by slot position. This is the front: each feature keeps its state in a separate
/// class, and receives the messages in the order given here.
/// </summary>
public sealed partial class ItemSession : GameSession
{
    /// <summary>The mall storage, shown in tabs.</summary>
    public const int ShopItemStart = 240, ShopItemEnd = 390, ShopItemTabCells = 30;
    /// <summary>The classes of the session's chat lines.</summary>
    public const int ClsSys = 0, ClsGetItem = 12, ClsGetMoney = 13, ClsQuest = 33, ClsAlertYellow = 41;
    /// <summary>The dealer that stands for the mall.</summary>
    public const int MallDealer = 10000;

    public int AnswerTimeoutMs = PendingRequests.AnswerMs;

    private readonly PendingOperation pending;
    private readonly BagSort sort;
    private readonly ItemMoves moves;
    private readonly ItemDeals deals;
    private readonly ItemUses uses;
    private readonly ItemGains gains;
    private readonly Purse purse;
    private readonly Containers containers;
    private readonly StoneWork stones;

    private readonly ShopItemStatus status;
    private readonly ShopItemUses shopUses;
    private readonly MallScrolls scrolls;
    private readonly Seals seals;
    private readonly PlayerLooks looks;
    private readonly Tickets tickets;
    private readonly RevivalOffers revivals;
    private readonly TravelPoints travel;

    private readonly LegacyReader legacy;
    private readonly WealthNotices wealthNotices;
    private readonly MallNotices mallNotices;
    private readonly LuckyDraws draws;
    private readonly Safe safe;
    private readonly Inquiries inquiries;
    private readonly Upgrades upgrades;

    private uint loadedHero;

    public ItemSession(GameClient game) : base(game)
    {
        Slots = new(this);
        Records = new(this);
        pending = new(this);
        sort = new(this);
        moves = new(this, pending, sort);
        deals = new(this, pending);
        uses = new(this);
        gains = new(this);
        purse = new(this);
        containers = new(this);
        stones = new(this);

        status = new(this);
        shopUses = new(this, status);
        scrolls = new(this, shopUses);
        seals = new(this, status);
        looks = new(this, status);
        tickets = new(this);
        revivals = new(this, shopUses);
        travel = new(this, shopUses);

        legacy = new(this, moves, containers, sort);
        wealthNotices = new(this, purse);
        mallNotices = new(this, status, seals);
        draws = new(this);
        safe = new(this);
        inquiries = new(this);
        upgrades = new(this);
    }

    internal GameClient Client => Game;
    internal ItemSlots Slots { get; }
    internal OptionRecords Records { get; }
    internal LegacyNotices Notices { get; } = new();
    internal ItemCounters Counters { get; } = new();

    /// <summary>An answer is awaited that other requests must not overtake.</summary>
    public bool Busy => pending.Op != ItemOp.None || Game.Craft.Busy || stones.Busy || scrolls.Busy || tickets.Busy
        || Game.Guild.Warehouse.StorageMoving;

    /// <summary>At every game-in: what the hero record carries. Warehouse, storage and pet bag come later.</summary>
    public void Load(SEND_HERO_TOTALINFO h)
    {
        if (h.BaseObjectInfo.dwObjectID != loadedHero) ForgetCharacter();
        loadedHero = h.BaseObjectInfo.dwObjectID;

        tickets.Clear();
        scrolls.Clear();
        revivals.Clear();
        travel.Clear();
        looks.Clear();
        stones.Clear();
        seals.Clear();
        status.Clear();
        shopUses.Clear();
        pending.Clear();
        moves.Clear();
        deals.Clear();
        uses.Clear();
        sort.Stop();

        Records.Load(h);
        Slots.Load(h.ItemTotalInfo);
        Touch();
    }

    /// <summary>Hears a message of either item category first, for the item windows.</summary>
    public bool LegacyPre(Packet p)
    {
        Notices.ClearReported();
        if (Game.World is not { } world || p.Length < Framing.BaseSize) return false;
        var r = new ByteReader(p.Data, Framing.BaseSize, p.Length);
        var taken = p.Category == MP.ITEM
            ? legacy.OnItem(p, r) || wealthNotices.OnItem(p, r, world) || mallNotices.OnItem(p, r, world)
                || draws.OnItem(p, r) || safe.OnItem(p) || inquiries.OnItem(p, r)
            : legacy.OnItemExt(p, r, world) || inquiries.OnItemExt(p, r, world) || upgrades.OnItemExt(p, r);
        return AnswerWording.Say(p, Notices) || taken;
    }

    /// <summary>After every message of the item categories, whether it was handled or not.</summary>
    public void LegacyDone() => Notices.ClearReported();

    /// <summary>Look changes, and the answers to a ticket, which come in four categories.</summary>
    public bool SpecialReply(Packet p) => Game.World?.Hero != null && (looks.ReceiveLook(p) || tickets.Receive(p));

    public bool OnPacket(Packet p) =>
        Game.World is { } world
        && (stones.Receive(p) || uses.Receive(p) || moves.Receive(p) || deals.Receive(p) || purse.Receive(p, world)
            || gains.Receive(p) || looks.Receive(p, world) || status.Receive(p) || shopUses.Receive(p)
            || scrolls.Receive(p) || seals.Receive(p) || revivals.Receive(p) || travel.Receive(p));

    public bool OnSkinPacket(Packet p) => looks.ReceiveSkin(p);

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Load(hero);

    internal void OnUnanswered(ItemOp op)
    {
        sort.Stop();
        if (op == ItemOp.Sell) RaiseSellRefused(-1);
        else if (op == ItemOp.Buy) RaiseBuyRefused(-1);
        else RaiseRefused(op, -1);
    }

    // What outlasts a change of map, but not a change of character.
    private void ForgetCharacter()
    {
        Notices.Queue.Clear();
        seals.Open(null);
        sort.ForgetTidy();
        draws.Clear();
        safe.Clear();
    }
}
