namespace VQ.Net;

/// <summary>
/// Everything the hero owns as items, by slot position. This is the front: each feature keeps its own state in a class
/// of its own, and hears the messages in the order given here.
/// </summary>
public sealed partial class ItemSession : GameSession
{
    /// <summary>The mall storage, shown in tabs.</summary>
    public const int ShopItemStart = 240, ShopItemEnd = 390, ShopItemTabCells = 30;
    /// <summary>The classes of the session's chat lines.</summary>
    public const int ClsSys = 0, ClsGetItem = 12, ClsGetMoney = 13, ClsQuest = 33, ClsAlertYellow = 41;
    /// <summary>The dealer that stands for the mall.</summary>
    public const int MallDealer = 10000;

    public int AnswerTimeoutMs = Waits.AnswerMs;

    private readonly PendingOperation _pending;
    private readonly BagSort _sort;
    private readonly ItemMoves _moves;
    private readonly ItemDeals _deals;
    private readonly ItemUses _uses;
    private readonly ItemGains _gains;
    private readonly Purse _purse;
    private readonly Containers _containers;
    private readonly StoneWork _stones;

    private readonly ShopItemStatus _status;
    private readonly ShopItemUses _shopUses;
    private readonly MallScrolls _scrolls;
    private readonly Seals _seals;
    private readonly PlayerLooks _looks;
    private readonly Tickets _tickets;
    private readonly RevivalOffers _revivals;
    private readonly TravelPoints _travel;

    private readonly LegacyReader _legacy;
    private readonly WealthNotices _wealthNotices;
    private readonly MallNotices _mallNotices;
    private readonly LuckyDraws _draws;
    private readonly Safe _safe;
    private readonly Inquiries _inquiries;
    private readonly Upgrades _upgrades;

    private uint _loadedHero;

    public ItemSession(GameClient game) : base(game)
    {
        Slots = new(this);
        Records = new(this);
        _pending = new(this);
        _sort = new(this);
        _moves = new(this, _pending, _sort);
        _deals = new(this, _pending);
        _uses = new(this);
        _gains = new(this);
        _purse = new(this);
        _containers = new(this);
        _stones = new(this);

        _status = new(this);
        _shopUses = new(this, _status);
        _scrolls = new(this, _shopUses);
        _seals = new(this, _status);
        _looks = new(this, _status);
        _tickets = new(this);
        _revivals = new(this, _shopUses);
        _travel = new(this, _shopUses);

        _legacy = new(this, _moves, _containers, _sort);
        _wealthNotices = new(this, _purse);
        _mallNotices = new(this, _status, _seals);
        _draws = new(this);
        _safe = new(this);
        _inquiries = new(this);
        _upgrades = new(this);
    }

    internal GameClient Client => Game;
    internal ItemSlots Slots { get; }
    internal OptionRecords Records { get; }
    internal LegacyNotices Notices { get; } = new();
    internal ItemCounters Counters { get; } = new();

    /// <summary>An answer is awaited that other requests must not overtake.</summary>
    public bool Busy => _pending.Op != ItemOp.None || Game.Craft.Busy || _stones.Busy || _scrolls.Busy || _tickets.Busy;

    /// <summary>At every game-in: what the hero record carries. Warehouse, storage and pet bag come later.</summary>
    public void Load(SEND_HERO_TOTALINFO h)
    {
        if (h.BaseObjectInfo.dwObjectID != _loadedHero) ForgetCharacter();
        _loadedHero = h.BaseObjectInfo.dwObjectID;

        _tickets.Clear();
        _scrolls.Clear();
        _revivals.Clear();
        _travel.Clear();
        _looks.Clear();
        _stones.Clear();
        _seals.ClearUnseal();
        _status.Clear();
        _shopUses.Clear();
        _pending.Clear();
        _moves.Clear();
        _deals.Clear();
        _uses.Clear();
        _sort.Stop();

        Records.Load(h);
        Slots.Load(h.ItemTotalInfo);
        Touch();
    }

    /// <summary>Hears a message of either item category first, for the item windows.</summary>
    public bool LegacyPre(Packet p)
    {
        Notices.Unsay();
        if (Game.World is not { } world || p.Length < Framing.BaseSize) return false;
        var r = new ByteReader(p.Data, Framing.BaseSize, p.Length);
        bool taken = p.Category == MP.ITEM
            ? _legacy.OnItem(p, r) || _wealthNotices.OnItem(p, r, world) || _mallNotices.OnItem(p, r, world)
                || _draws.OnItem(p, r) || _safe.OnItem(p) || _inquiries.OnItem(p, r)
            : _legacy.OnItemExt(p, r, world) || _inquiries.OnItemExt(p, r, world) || _upgrades.OnItemExt(p, r);
        return AnswerWording.Say(p, Notices) || taken;
    }

    /// <summary>After every message of the item categories, whoever took it.</summary>
    public void LegacyDone() => Notices.Unsay();

    /// <summary>Look changes, and the answers to a ticket, which come in four categories.</summary>
    public bool SpecialReply(Packet p) => Game.World?.Hero != null && (_looks.ReceiveLook(p) || _tickets.Receive(p));

    public bool OnPacket(Packet p) =>
        Game.World is { } world
        && (_stones.Receive(p) || _uses.Receive(p) || _moves.Receive(p) || _deals.Receive(p) || _purse.Receive(p, world)
            || _gains.Receive(p) || _looks.Receive(p, world) || _status.Receive(p) || _shopUses.Receive(p)
            || _scrolls.Receive(p) || _seals.Receive(p) || _revivals.Receive(p) || _travel.Receive(p));

    public bool OnSkinPacket(Packet p) => _looks.ReceiveSkin(p);

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Load(hero);

    internal void OnUnanswered(ItemOp op)
    {
        _sort.Stop();
        if (op == ItemOp.Sell) RaiseSellRefused(-1);
        else if (op == ItemOp.Buy) RaiseBuyRefused(-1);
        else RaiseRefused(op, -1);
    }

    // What outlasts a change of map, but not a change of character.
    private void ForgetCharacter()
    {
        Notices.Queue.Clear();
        _seals.Open(null);
        _sort.ForgetTidy();
        _draws.Clear();
        _safe.Clear();
    }
}
