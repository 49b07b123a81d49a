/*
 * Tracks which mall items are in use, in collections keyed by item number. Server lists arrive
 * through Receive and AddUsedItemInfo, while ShopItemUses reports acknowledged uses through
 * NoteUsed and marks the copy with Activate. An expiry message first undoes the hero's option and
 * removes the item, then End wipes the number from the collections. Seals asks here whether an
 * item is still in use before it may be sealed.
 */
namespace VQ.Net;

/// <summary>Which mall items are in use, by item number: which copy it is, how long it lasts, and its end.</summary>
internal sealed class ShopItemStatus(ItemSession items) : ItemFeature(items)
{
    public const int RecordSize = 98;
    private const int ListLength = 111, MaxListed = 100;
    private const uint ParamWorn = 10;
    private const int Expired = 750; // message number

    private readonly SortedSet<int> usedBuffs = [];
    private readonly Dictionary<int, (uint Remaining, bool FromUse)> status = [];
    /// <summary>
    /// The database index of the copy to remove when its number expires. It is kept apart from
    /// activeCopies because uses with Param 0 are noted here too.
    /// </summary>
    private readonly Dictionary<int, uint> expiringCopies = [];
    private readonly Dictionary<int, uint> activeCopies = [];
    private readonly HashSet<int> lastMinute = [];

    public IReadOnlyDictionary<int, (uint Remaining, bool FromUse)> Status => status;

    public Dictionary<int, (uint Remaining, bool FromUse)>.KeyCollection Goods => status.Keys;

    public bool BuffActive(int id) => usedBuffs.Contains(id);

    public bool IsUsed(int id) => BuffActive(id) || status.ContainsKey(id);

    /// <summary>
    /// Compares database indexes, so a second copy with the same item number doesn't count as the
    /// active one.
    /// </summary>
    public bool IsActiveCopy(ITEMBASE? item) =>
        item is { IsEmpty: false } && activeCopies.GetValueOrDefault(item.wIconIdx) == item.dwDBIdx;

    public bool MinuteWarning(int id) => lastMinute.Contains(id);

    public void Activate(ITEMBASE item) => activeCopies.TryAddBounded(item.wIconIdx, item.dwDBIdx);

    public void Deactivate(int id) => activeCopies.Remove(id);

    public void Clear()
    {
        usedBuffs.Clear();
        status.Clear();
        expiringCopies.Clear();
        activeCopies.Clear();
        lastMinute.Clear();
    }

    public void AddUsedItemInfo(ByteReader r)
    {
        if (r.Remaining < RecordSize) return;
        NoteListed(r.Record<SHOPITEMBASE>());
        Items.Touch();
    }

    /// <summary>
    /// Leaves expiringCopies alone, unlike End. After a sealing, a later expiry message can
    /// therefore still find the copy.
    /// </summary>
    public void RemoveUsedItemInfo(int id)
    {
        usedBuffs.Remove(id);
        status.Remove(id);
        lastMinute.Remove(id);
        activeCopies.Remove(id);
        Items.Touch();
    }

    /// <summary>The server has acknowledged a use.</summary>
    public void NoteUsed(SHOPITEMBASE used)
    {
        var item = used.ItemBase;
        if (!item.IsEmpty) expiringCopies.TryAddBounded(item.wIconIdx, item.dwDBIdx);
        // With Param 0 the copy is remembered for its expiry, but the number counts neither as a
        // buff nor as a status entry.
        if (used.Param == 0) return;
        usedBuffs.TryAddBounded(item.wIconIdx);
        if (!item.IsEmpty) status.TryAddBounded(item.wIconIdx, (used.Remaintime, true));
    }

    /// <summary>
    /// Returns true for its four protocols even when a length check drops the message.
    /// </summary>
    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_ITEM_SHOPITEM_USEDINFO: OnList(p); break;
            case P.MP_ITEM_SHOPITEM_USEEND:
                if (p.Length == MSG_DWORD.Length) OnExpired((int)Code(p));
                break;
            case P.MP_ITEM_SHOPITEM_ONEMINUTE:
                if (p.Length == MSG_DWORD.Length) lastMinute.TryAddBounded((int)Code(p));
                break;
            case P.MP_ITEM_SHOPITEM_MIXUP:
                if (p.Length != MSG_DWORD.Length || Code(p) != ItemIds.MixBonus) break;
                Hero?.ShopItemOption.ItemMixSuccess = 0;
                End(ItemIds.MixBonus);
                break;
            default: return false;
        }
        return true;
    }

    private void NoteListed(SHOPITEMBASE used)
    {
        var item = used.ItemBase;
        if (used.Param != 0) usedBuffs.TryAddBounded(item.wIconIdx);
        if (item.IsEmpty) return;
        status.TryAddBounded(item.wIconIdx, (used.Remaintime, false));
        expiringCopies.TryAddBounded(item.wIconIdx, item.dwDBIdx);
    }

    private void OnList(Packet p)
    {
        var r = p.Body();
        r.Skip(sizeof(uint));
        int count = r.U16();
        // The length is checked before any record is read: 2 records need at least 111 + 2 * 98 =
        // 307 bytes. A count above 100 drops the whole list.
        if (count > MaxListed || p.Length < ListLength + RecordSize * count) return;
        for (var i = 0; i < count; i++)
        {
            var used = r.Record<SHOPITEMBASE>();
            NoteListed(used);
            if (used.Param == ParamWorn) Activate(used.ItemBase);
        }
    }

    private void OnExpired(int id)
    {
        // Must run before End, which clears the collections that IsUsed reads. The option is taken
        // back just for a number that is in use.
        if (IsUsed(id) && Hero is { } hero) Lookups.ShopItemOptionChanged(hero.ShopItemOption, id, false);
        // The copy is found by database index, because it may have moved since it was noted. It
        // must still have the expired number and lie in the mall inventory or be worn; otherwise
        // it stays, and no message is shown.
        if (Lookups.RemoveOnShopExpiry(id) && expiringCopies.TryGetValue(id, out var db)
            && Slots.Find(db) is { } item && item.wIconIdx == id
            && (ItemTable.Of(item.Position) == ItemTable.ShopInven || ItemTable.IsWear(item.Position)))
        {
            Slots.Remove(item.Position);
            Items.Notices.Say(Expired, Lookups.ItemNameOf(id) ?? "");
        }
        End(id);
    }

    private void End(int id)
    {
        expiringCopies.Remove(id);
        RemoveUsedItemInfo(id);
    }
}
