namespace VQ.Net;

// What the game asks of the session. A request is true when it was sent, and false, with nothing changed, when it was not.
public sealed partial class ItemSession
{
    // The slots.
    public Dictionary<int, ITEMBASE>.ValueCollection All => Slots.All;
    public int Count => Slots.All.Count;
    public ITEMBASE? At(int pos) => Slots.At(pos);
    /// <inheritdoc cref="ItemSlots.Held"/>
    public ITEMBASE? Held(ITEMBASE? item) => Slots.Held(item);
    /// <summary>The item with this database index, wherever it lies.</summary>
    public ITEMBASE? Find(uint dbIdx) => Slots.Find(dbIdx);
    /// <summary>The first empty slot from the one up to before the other; -1 for none.</summary>
    public int FirstFree(int from, int to) => Slots.FirstFree(from, to);

    /// <summary>The first free cell of the bag; -1 when it is full.</summary>
    public int FreeInBag => FirstFree(ItemTable.InventoryStart, ItemTable.InventoryEnd);
    public static bool Warehouse(int pos) => ItemTable.Of(pos) is ItemTable.Pyoguk or ItemTable.GuildWarehouse;

    /// <summary>Reports no change.</summary>
    public void Put(ITEMBASE? it) => Slots.Put(it);
    /// <summary>Reports the removal, but no change.</summary>
    public void Remove(int pos) => Slots.Remove(pos);
    public void DeleteAt(int pos) => QuestTakeItem(pos);
    public void ObtainFromQuest(ITEMOBTAINARRAY m) => _gains.Obtain(m);
    public void ApplyInventoryTransfer(ITEMBASE item, int pos, bool deposit) => _containers.Transfer(item, pos, deposit);
    public void LoadWarehouse(SEND_PYOGUK_ITEM_INFO m) => _containers.LoadWarehouse(m);
    public void LoadPetBag(IEnumerable<ITEMBASE> contents) => _containers.LoadPetBag(contents);
    public bool ShopStorageSyn() => _containers.ShopStorageSyn();

    public ITEMBASE? QuestTakeItem(int pos)
    {
        var item = Slots.Remove(pos);
        if (item != null) Touch();
        return item;
    }

    public void ConsumeOne(int pos)
    {
        if (At(pos) is not { } item) return;
        Slots.Spend(item, stack: true);
        Touch();
    }

    // The records that items point to.
    public IDictionary<uint, ITEM_OPTION_INFO> Options => Records.Options;
    public IDictionary<uint, ITEM_RARE_OPTION_INFO> RareOptions => Records.Rare;
    public IDictionary<uint, ITEM_STONE_OPTION_INFO> StoneOptions => Records.Stones;
    public ITEM_OPTION_INFO? OptionOf(ITEMBASE? it) => Records.OptionOf(it);
    public ITEM_RARE_OPTION_INFO? RareOf(ITEMBASE? it) => Records.RareOf(it);
    public ITEM_STONE_OPTION_INFO? StoneOf(ITEMBASE? it) => Records.StoneOf(it);
    public uint[] SocketValues(ITEMBASE? item) => Records.SocketValues(item);
    public void ReadLinkOptions(CAddableInfoList add) => Records.ReadLinkOptions(add);
    public PET_TOTALINFO? SeenPet(uint db) => Records.SeenPet(db);
    /// <summary>A pet or titan that was seen with another player's item is the hero's now.</summary>
    public void ClaimSeen(uint db) => Records.ClaimSeen(db);

    // Moving, discarding and dealing.
    public ItemOp Pending => _pending.Op;
    public bool Move(int from, int to) => _moves.Move(from, to);
    public bool Combine(int from, int to) => _moves.Combine(from, to);
    public bool Divide(int from, int to, int count) => _moves.Divide(from, to, count);
    public bool Discard(int pos) => _moves.Discard(pos);
    /// <returns>How many were sent.</returns>
    public int DiscardMany(IEnumerable<int> positions) => _moves.DiscardMany(positions);
    public bool Buy(int dealerIdx, int itemIdx, int count, IEnumerable<DEMAND_ITEM>? demand = null) =>
        _deals.Buy(dealerIdx, itemIdx, count, demand);
    public bool MallBuy(int itemIdx, int count, int idxPos, int buyType) => _deals.MallBuy(itemIdx, count, idxPos, buyType);
    public bool LastPurchaseSealed => _deals.LastPurchaseSealed;
    public bool Sell(int dealerIdx, int pos, int count) => _deals.Sell(dealerIdx, pos, count);
    /// <returns>How many were sent.</returns>
    public int SellMany(int dealerIdx, IEnumerable<int> positions) => _deals.SellMany(dealerIdx, positions);
    public void SortBagPage(int page) => _sort.SortBagPage(page);
    public void SortMallPage(int page) => _sort.SortMallPage(page);
    public void ContinueBagSort() => _sort.Continue();
    public bool TidySyn() => _sort.TidySyn();
    public int TidyDelaySeconds => _sort.TidyDelaySeconds;

    // Using the items of the bag.
    public int UsePending => _uses.UsePending;
    public bool AwaitingUseReply => _uses.AwaitingUseReply;
    public bool Use(int pos) => _uses.SendItemUse(pos, P.MP_ITEM_USE_SYN);
    public bool SendItemUse(int pos, int protocol) => _uses.SendItemUse(pos, protocol);
    public bool UseQuestStarter(ITEMBASE item) => _uses.UseQuestStarter(item);
    public bool UseChangeItem(ITEMBASE item) => _uses.UseChangeItem(item);
    public void ChangeUseRefused() => _uses.ChangeUseRefused();
    public ITEMBASE? PetApple() => _uses.PetApple();
    /// <param name="selected">The database index of the item that summons the pet.</param>
    public bool FeedApple(uint selected) => _uses.FeedApple(selected);

    // Stones.
    public static bool IsStoneTool(int id) => ItemIds.IsStoneTool(id);
    public static bool IsInlayGem(ITEMBASE? item) => StoneWork.IsInlayGem(item);
    public bool ApplyStone(ITEMBASE? tool, ITEMBASE? target, IReadOnlyList<ITEMBASE?>? gems = null) => _stones.Apply(tool, target, gems);
    public void ClearStoneRequest() => _stones.Clear();
    internal ITEMBASE? StoneTool => _stones.Tool;

    // Mall items in use.
    /// <summary>By item number: the time left as the server sent it, and whether that came with a use rather than a list.</summary>
    public IReadOnlyDictionary<int, (uint Remaining, bool FromUse)> ShopStatus => _status.Status;
    public Dictionary<int, (uint Remaining, bool FromUse)>.KeyCollection LastingGoods => _status.Goods;
    public bool BuffActive(int id) => _status.BuffActive(id);
    public bool IsShopItemUsed(int id) => _status.IsUsed(id);
    public bool ActiveCopy(ITEMBASE? item) => _status.IsActiveCopy(item);
    public bool ShopMinuteWarning(int id) => _status.MinuteWarning(id);
    public void AddUsedItemInfo(ByteReader reader) => _status.AddUsedItemInfo(reader);
    public void RemoveUsedItemInfo(int id) => _status.RemoveUsedItemInfo(id);

    // Using mall items.
    public bool UseShopBuff(ITEMBASE item) => _shopUses.UseBuff(item);
    public bool UseMallPet(ITEMBASE item) => _shopUses.Use(item);
    /// <summary>The next acknowledged use of this item takes it away.</summary>
    public void ExpectShopConsume(ITEMBASE item) => _shopUses.ExpectConsume(item);
    public static int ShoutKind(int id) => ItemIds.ShoutKind(id);
    public static bool SingleUseShout(int id) => ItemIds.IsSingleUseShout(id);
    public bool SendItemShout(ITEMBASE item, string? text) => _shopUses.Shout(item, text);
    public bool RedeemGoldItem(ITEMBASE item, long price) => _scrolls.RedeemGoldItem(item, price);
    public bool AllocatePoints(ITEMBASE scroll, IReadOnlyList<int> values) => _scrolls.AllocatePoints(scroll, values);
    public static bool StageChangeable(int stage) => MallScrolls.StageChangeable(stage);
    public bool ChangeStage(ITEMBASE scroll) => _scrolls.ChangeStage(scroll);
    public bool ResetGearOption(ITEMBASE scroll, ITEMBASE gear) => _scrolls.ResetGearOption(scroll, gear);
    public bool OfferRevival(ITEMBASE item, uint target) => _revivals.Offer(item, target);
    public bool AnswerRevival(uint sender, bool accept, bool ready) => _revivals.Answer(sender, accept, ready);

    // Seals.
    public bool UnsealShopItem(ITEMBASE item) => _seals.Unseal(item);
    public int SealScrollIdx => _seals.ScrollIdx;
    public int SealScrollPos => _seals.ScrollPos;
    public ITEMBASE? SealItem { get => _seals.Item; set => _seals.Item = value; }
    /// <summary>Begins a sealing with this scroll; null forgets scroll and item.</summary>
    public void SealOpen(ITEMBASE? scroll) => _seals.Open(scroll);
    /// <summary>The number of the message that says why the item cannot be sealed; 0 when it can.</summary>
    public int SealCheck(ITEMBASE item, int kind, long sellPrice) => _seals.Check(item, kind, sellPrice);
    public bool SealSyn() => _seals.SealSyn();

    // Tickets and looks.
    public static bool IsSpecialTicket(int id) => ItemIds.IsSpecialTicket(id);
    public static bool RareTicket(int id) => ItemIds.IsRareTicket(id);
    public static bool NameTicket(int id) => ItemIds.IsNameTicket(id);
    public bool ChangeName(ITEMBASE scroll, string name) =>
        _tickets.Begin(scroll.wIconIdx == ItemIds.TitleTicket
            ? new TitleTicketUse(this, scroll, name) : new NameTicketUse(this, scroll, name));
    public bool ChangeLook(ITEMBASE scroll, AppearanceRequest look) => _tickets.Begin(new LookTicketUse(this, scroll, look));
    public bool ResetTraining(ITEMBASE scroll, int ability, uint refund) =>
        _tickets.Begin(new TrainingTicketUse(this, scroll, ability, refund));
    public bool ResetSkillOption(ITEMBASE scroll, MUGONGBASE skill) => _tickets.Begin(new SkillOptionTicketUse(this, scroll, skill));
    public bool TransformGear(ITEMBASE scroll, ITEMBASE gear) =>
        _tickets.Begin(scroll.wIconIdx == ItemIds.CurseTicket
            ? new CurseTicketUse(this, scroll, gear) : new RareTicketUse(this, scroll, gear));
    public void ApplyAppearance(uint id, AppearanceRequest look) => _looks.ApplyAppearance(id, look);
    public bool WearingAvatar(int itemId) => _looks.WearingAvatar(itemId);
    public bool ToggleAvatar(ITEMBASE item) => _looks.ToggleAvatar(item);
    public bool SelectSkin(ITEMBASE source, int kind, int selection) => _looks.SelectSkin(source, kind, selection);
    /// <param name="source">Null clears the slot.</param>
    public bool ChangeAppearanceSlot(int slot, ITEMBASE? source) => _looks.ChangeAppearanceSlot(slot, source);

    // Travel points.
    public static bool IsMemoryScroll(int id) => ItemIds.IsMemoryScroll(id);
    public static bool ValidPointName(string? name) => TravelPoints.ValidName(name);
    public int TravelCapacity => _travel.Capacity;
    public bool RequestTravelPoints(Action<List<TravelPoint>> ready) => _travel.Request(ready);
    public bool SaveTravelPoint(ITEMBASE stone, string name, int map, uint point) => _travel.Save(stone, name, map, point);
    /// <param name="newName">Null deletes the point.</param>
    public bool EditTravelPoint(TravelPoint point, string? newName) => _travel.Edit(point, newName);

    // For the item dialogs.
    /// <summary>The item dialogs window empties it once a frame.</summary>
    public Queue<LegacyEvent> Legacy => Notices.Queue;
    /// <summary>The message being handled has its line in <see cref="Legacy"/> already, or is to have none.</summary>
    public bool OriginalSaid => Notices.Said;
    public void Say(int msg, params object[] args) => Notices.Say(msg, args);
    public void SayText(string text, int cls = ClsSys) => Notices.SayText(text, cls);
    public void Box(int msg, params object[] args) => Notices.Box(msg, args);
    public void Win(Legacy2 what, bool on) => Notices.Win(what, on);
    public void Effect(uint player, string script) => Notices.Effect(player, script);

    public int SafeStatic => _safe.Status;
    public bool SafeCheckSyn(string pin) => _safe.Check(pin);
    public bool SafeChangeSyn(string oldPin, string newPin, int type) => _safe.Change(oldPin, newPin, type);
    public bool SafeLockSyn() => _safe.Lock();

    public IReadOnlyList<int> GamblePublic => _draws.Public;
    public IReadOnlyList<int> GamblePrivate => _draws.Private;
    /// <summary>The cell that the lucky wheel stops at; -1 before the first draw.</summary>
    public int LuckerGrid => _draws.Grid;
    /// <summary>Null until the server says.</summary>
    public bool? LuckerFreeSpin => _draws.HasFreeSpin;
    public bool LuckerSyn() => _draws.Spin();

    public bool UniqueAddSyn(ITEMBASE item) => _upgrades.UniqueAdd(item);
    public bool UniqueReleaseSyn(int pos) => _upgrades.UniqueRelease(pos);
    public bool UniqueMixSyn(ITEMBASE basic, IEnumerable<UniqueMix.Material> materials) => _upgrades.Mix(basic, materials);

    // What is known of other people.
    public bool ChaseSyn(string name, int item) => _inquiries.ChaseSyn(name, item);
    public ChaseInfo? Chase => _inquiries.Chase;
    public bool RequestItemLink(uint dbIdx) => _inquiries.RequestItemLink(dbIdx);
    /// <summary>Asks what item a link means, without showing it; null when the server knows none.</summary>
    public bool Identify(uint dbIdx, Action<ITEMBASE?> told) => _inquiries.RequestItemLink(dbIdx, told);
    public ITEMBASE? LinkItem => _inquiries.LinkItem;
    public void ShowLink(ITEMBASE item) => _inquiries.ShowLink(item);
    public int LinkVersion => _inquiries.LinkVersion;
    public byte[]? GameCheckList => _inquiries.GameCheckList;
    public uint QueryMoney => _inquiries.Money;
    public uint QueryMallMoney => _inquiries.MallMoney;
    public uint QueryGoldMoney => _inquiries.GoldMoney;
    public bool QueryEquipSyn(uint player) => _inquiries.QueryEquipSyn(player);
    public bool QueryAmuletSyn(uint player) => _inquiries.QueryAmuletSyn(player);
    public IReadOnlyList<ITEMBASE> QueryEquip => _inquiries.Equip;
    public int QueryEquipVersion => _inquiries.EquipVersion;
    public IReadOnlyList<SHOPITEMBASE> QueryAmulet => _inquiries.Amulets;
    public int QueryAmuletVersion => _inquiries.AmuletVersion;

    // Statistics.
    public int Sent => Counters.Sent;
    public int Acks => Counters.Acks;
    public int Errors => Counters.Errors;
    public int Obtains => Counters.Obtains;
    /// <summary>Answers that were dropped, for their length or because nothing had been asked.</summary>
    public int Guarded => Counters.Guarded;
}
