using System.Diagnostics.CodeAnalysis;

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
    /// <inheritdoc cref="ItemSlots.IsPledged"/>
    public bool IsPledged([NotNullWhen(true)] ITEMBASE? item) => Slots.IsPledged(item);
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
    public void ObtainFromQuest(ITEMOBTAINARRAY m) => gains.Obtain(m);
    public void ApplyInventoryTransfer(ITEMBASE item, int pos, bool deposit) => containers.Transfer(item, pos, deposit);
    public void LoadWarehouse(SEND_PYOGUK_ITEM_INFO m) => containers.LoadWarehouse(m);
    public void LoadPetBag(IEnumerable<ITEMBASE> contents) => containers.LoadPetBag(contents);
    public bool ShopStorageSyn() => containers.ShopStorageSyn();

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
    public ItemOp Pending => pending.Op;
    public bool Move(int from, int to) => moves.Move(from, to);
    public bool Combine(int from, int to) => moves.Combine(from, to);
    public bool Divide(int from, int to, int count) => moves.Divide(from, to, count);
    public bool Discard(int pos) => moves.Discard(pos);
    /// <returns>How many were sent.</returns>
    public int DiscardMany(IEnumerable<int> positions) => moves.DiscardMany(positions);
    public bool Buy(int dealerIdx, int itemIdx, int count, IEnumerable<DEMAND_ITEM>? demand = null) =>
        deals.Buy(dealerIdx, itemIdx, count, demand);
    public bool MallBuy(int itemIdx, int count, int idxPos, int buyType) => deals.MallBuy(itemIdx, count, idxPos, buyType);
    public bool LastPurchaseSealed => deals.LastPurchaseSealed;
    public bool Sell(int dealerIdx, int pos, int count) => deals.Sell(dealerIdx, pos, count);
    /// <returns>How many were sent.</returns>
    public int SellMany(int dealerIdx, IEnumerable<int> positions) => deals.SellMany(dealerIdx, positions);
    public void SortBagPage(int page) => sort.SortBagPage(page);
    public void SortMallPage(int page) => sort.SortMallPage(page);
    public void ContinueBagSort() => sort.Continue();
    public bool TidySyn() => sort.TidySyn();
    public bool Tidying => sort.Tidying;
    public int TidyDelaySeconds => sort.TidyDelaySeconds;

    // Using the items of the bag.
    public int UsePending => uses.UsePending;
    public bool AwaitingUseReply => uses.AwaitingUseReply;
    /// <inheritdoc cref="ItemUses.AwaitsUse"/>
    public bool AwaitsUse(int pos) => uses.AwaitsUse(pos);
    public bool Use(int pos) => uses.SendItemUse(pos, P.MP_ITEM_USE_SYN);
    public bool SendItemUse(int pos, int protocol) => uses.SendItemUse(pos, protocol);
    public bool UseQuestStarter(ITEMBASE item) => uses.UseQuestStarter(item);
    public bool UseChangeItem(ITEMBASE item) => uses.UseChangeItem(item);
    public void ChangeUseRefused() => uses.ChangeUseRefused();
    public ITEMBASE? PetApple() => uses.PetApple();
    /// <param name="selected">The database index of the item that summons the pet.</param>
    public bool FeedApple(uint selected) => uses.FeedApple(selected);

    // Stones.
    public static bool IsStoneTool(int id) => ItemIds.IsStoneTool(id);
    public static bool IsInlayGem(ITEMBASE? item) => StoneWork.IsInlayGem(item);
    public bool ApplyStone(ITEMBASE? tool, ITEMBASE? target, IReadOnlyList<ITEMBASE?>? gems = null) => stones.Apply(tool, target, gems);
    public void ClearStoneRequest() => stones.Clear();
    internal ITEMBASE? StoneTool => stones.Tool;

    // Mall items in use.
    /// <summary>By item number: the time left as the server sent it, and whether that came with a use rather than a list.</summary>
    public IReadOnlyDictionary<int, (uint Remaining, bool FromUse)> ShopStatus => status.Status;
    public Dictionary<int, (uint Remaining, bool FromUse)>.KeyCollection LastingGoods => status.Goods;
    public bool BuffActive(int id) => status.BuffActive(id);
    public bool IsShopItemUsed(int id) => status.IsUsed(id);
    public bool ActiveCopy(ITEMBASE? item) => status.IsActiveCopy(item);
    public bool ShopMinuteWarning(int id) => status.MinuteWarning(id);
    public void AddUsedItemInfo(ByteReader reader) => status.AddUsedItemInfo(reader);
    public void RemoveUsedItemInfo(int id) => status.RemoveUsedItemInfo(id);

    // Using mall items.
    public bool UseShopBuff(ITEMBASE item) => shopUses.UseBuff(item);
    public bool UseMallPet(ITEMBASE item) => shopUses.Use(item);
    /// <summary>The next acknowledged use of this item takes it away.</summary>
    public void ExpectShopConsume(ITEMBASE item) => shopUses.ExpectConsume(item);
    public static int ShoutKind(int id) => ItemIds.ShoutKind(id);
    public static bool SingleUseShout(int id) => ItemIds.IsSingleUseShout(id);
    public bool SendItemShout(ITEMBASE item, string? text) => shopUses.Shout(item, text);
    public bool RedeemGoldItem(ITEMBASE item, long price) => scrolls.RedeemGoldItem(item, price);
    public bool AllocatePoints(ITEMBASE scroll, IReadOnlyList<int> values) => scrolls.AllocatePoints(scroll, values);
    public static bool StageChangeable(int stage) => MallScrolls.StageChangeable(stage);
    public bool ChangeStage(ITEMBASE scroll) => scrolls.ChangeStage(scroll);
    public bool ResetGearOption(ITEMBASE scroll, ITEMBASE gear) => scrolls.ResetGearOption(scroll, gear);
    public bool OfferRevival(ITEMBASE item, uint target) => revivals.Offer(item, target);
    public bool AnswerRevival(uint sender, bool accept, bool ready) => revivals.Answer(sender, accept, ready);

    // Seals.
    public bool UnsealShopItem(ITEMBASE item) => seals.Unseal(item);
    public int SealScrollIdx => seals.ScrollIdx;
    public int SealScrollPos => seals.ScrollPos;
    public ITEMBASE? SealItem { get => seals.Item; set => seals.Item = value; }
    /// <summary>Begins a sealing with this scroll; null forgets scroll and item.</summary>
    public void SealOpen(ITEMBASE? scroll) => seals.Open(scroll);
    /// <summary>The number of the message that says why the item cannot be sealed; 0 when it can.</summary>
    public int SealCheck(ITEMBASE item, int kind, long sellPrice) => seals.Check(item, kind, sellPrice);
    public bool SealSyn() => seals.SealSyn();

    // Tickets and looks.
    public static bool IsSpecialTicket(int id) => ItemIds.IsSpecialTicket(id);
    public static bool RareTicket(int id) => ItemIds.IsRareTicket(id);
    public static bool NameTicket(int id) => ItemIds.IsNameTicket(id);
    public bool ChangeName(ITEMBASE scroll, string name) =>
        tickets.Begin(scroll.wIconIdx == ItemIds.TitleTicket
            ? new TitleTicketUse(this, scroll, name) : new NameTicketUse(this, scroll, name));
    public bool ChangeLook(ITEMBASE scroll, AppearanceRequest look) => tickets.Begin(new LookTicketUse(this, scroll, look));
    public bool ResetTraining(ITEMBASE scroll, int ability, uint refund) =>
        tickets.Begin(new TrainingTicketUse(this, scroll, ability, refund));
    public bool ResetSkillOption(ITEMBASE scroll, MUGONGBASE skill) => tickets.Begin(new SkillOptionTicketUse(this, scroll, skill));
    public bool TransformGear(ITEMBASE scroll, ITEMBASE gear) =>
        tickets.Begin(scroll.wIconIdx == ItemIds.CurseTicket
            ? new CurseTicketUse(this, scroll, gear) : new RareTicketUse(this, scroll, gear));
    public void ApplyAppearance(uint id, AppearanceRequest look) => looks.ApplyAppearance(id, look);
    public bool WearingAvatar(int itemId) => looks.WearingAvatar(itemId);
    public bool ToggleAvatar(ITEMBASE item) => looks.ToggleAvatar(item);
    public bool SelectSkin(ITEMBASE source, int kind, int selection) => looks.SelectSkin(source, kind, selection);
    /// <param name="source">Null clears the slot.</param>
    public bool ChangeAppearanceSlot(int slot, ITEMBASE? source) => looks.ChangeAppearanceSlot(slot, source);

    // Travel points.
    public static bool IsMemoryScroll(int id) => ItemIds.IsMemoryScroll(id);
    public static bool ValidPointName(string? name) => TravelPoints.ValidName(name);
    public int TravelCapacity => travel.Capacity;
    public bool RequestTravelPoints(Action<List<TravelPoint>> ready) => travel.Request(ready);
    public bool SaveTravelPoint(ITEMBASE stone, string name, int map, uint point) => travel.Save(stone, name, map, point);
    /// <param name="newName">Null deletes the point.</param>
    public bool EditTravelPoint(TravelPoint point, string? newName) => travel.Edit(point, newName);

    // For the item dialogs.
    /// <summary>The item dialogs window empties it once a frame.</summary>
    public Queue<LegacyEvent> Legacy => Notices.Queue;
    /// <summary>The message being handled has its line in <see cref="Legacy"/> already, or is to have none.</summary>
    public bool OriginalSaid => Notices.Reported;
    public void Say(int msg, params object[] args) => Notices.Say(msg, args);
    public void SayText(string text, int cls = ClsSys) => Notices.SayText(text, cls);
    public void Box(int msg, params object[] args) => Notices.Box(msg, args);
    public void Win(Legacy2 what, bool on) => Notices.Win(what, on);
    public void Effect(uint player, string script) => Notices.Effect(player, script);

    public int SafeStatic => safe.Status;
    public bool SafeCheckSyn(string pin) => safe.Check(pin);
    public bool SafeChangeSyn(string oldPin, string newPin, int type) => safe.Change(oldPin, newPin, type);
    public bool SafeLockSyn() => safe.Lock();

    public IReadOnlyList<int> GamblePublic => draws.Public;
    public IReadOnlyList<int> GamblePrivate => draws.Private;
    /// <summary>The cell that the lucky wheel stops at; -1 before the first draw.</summary>
    public int LuckerGrid => draws.Grid;
    /// <summary>Null until the server says.</summary>
    public bool? LuckerFreeSpin => draws.HasFreeSpin;
    public bool LuckerSyn() => draws.Spin();
    public bool LuckerSpinning => draws.Spinning;

    public bool UniqueAddSyn(ITEMBASE item) => upgrades.UniqueAdd(item);
    public bool UniqueReleaseSyn(int pos) => upgrades.UniqueRelease(pos);
    public bool UniqueMixSyn(ITEMBASE basic, IEnumerable<UniqueMix.Material> materials) => upgrades.Mix(basic, materials);

    // What is known of other people.
    public bool ChaseSyn(string name, int item) => inquiries.ChaseSyn(name, item);
    public ChaseInfo? Chase => inquiries.Chase;
    public bool RequestItemLink(uint dbIdx) => inquiries.RequestItemLink(dbIdx);
    /// <summary>Asks what item a link means, without showing it; null when the server knows none.</summary>
    public bool Identify(uint dbIdx, Action<ITEMBASE?> told) => inquiries.RequestItemLink(dbIdx, told);
    public ITEMBASE? LinkItem => inquiries.LinkItem;
    public void ShowLink(ITEMBASE item) => inquiries.ShowLink(item);
    public int LinkVersion => inquiries.LinkVersion;
    public byte[]? GameCheckList => inquiries.GameCheckList;
    public uint QueryMoney => inquiries.Money;
    public uint QueryMallMoney => inquiries.MallMoney;
    public uint QueryGoldMoney => inquiries.GoldMoney;
    public bool QueryEquipSyn(uint player) => inquiries.QueryEquipSyn(player);
    public bool QueryAmuletSyn(uint player) => inquiries.QueryAmuletSyn(player);
    public IReadOnlyList<ITEMBASE> QueryEquip => inquiries.Equip;
    public int QueryEquipVersion => inquiries.EquipVersion;
    public IReadOnlyList<SHOPITEMBASE> QueryAmulet => inquiries.Amulets;
    public int QueryAmuletVersion => inquiries.AmuletVersion;

    // Statistics.
    public int Sent => Counters.Sent;
    public int Acks => Counters.Acks;
    public int Errors => Counters.Errors;
    public int Obtains => Counters.Obtains;
    /// <summary>Answers that were dropped, for their length or because nothing had been asked.</summary>
    public int Guarded => Counters.Guarded;
}
