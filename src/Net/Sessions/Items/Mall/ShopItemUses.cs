/*
 * Sends requests to use mall items and applies the server's answers. A request that should cost
 * the item is noted with Expect or ExpectConsume, also by other classes such as TravelPoints. When
 * the acknowledgement comes, OnUsed updates the hero's options and ShopItemStatus first, and then
 * looks for a noted request before it credits points, activates the copy or spends the item.
 */
namespace VQ.Net;

/// <summary>Using mall items. The acknowledgement takes an item only when a request of this client named it.</summary>
internal sealed class ShopItemUses(ItemSession items, ShopItemStatus status) : ItemFeature(items)
{
    private const int MaxShoutBytes = 60;

    private readonly List<(int Pos, uint Db)> requested = []; // a stack has one entry for each use that is under way
    private readonly HashSet<uint> forcedConsume = []; // database indexes, not slots: another item may have taken the slot by then

    public void Clear()
    {
        requested.Clear();
        forcedConsume.Clear();
    }

    /// <summary>The server will acknowledge a use of this item.</summary>
    public void Expect(ITEMBASE item) => requested.Add((item.Position, item.dwDBIdx));

    public void ExpectConsume(ITEMBASE item)
    {
        Expect(item);
        forcedConsume.Add(item.dwDBIdx);
    }

    public bool UseBuff(ITEMBASE item)
    {
        if (status.BuffActive(item.wIconIdx) || !Use(item)) return false;
        Expect(item);
        return true;
    }

    /// <summary>
    /// Notes no expectation. Without a call to Expect, the acknowledgement updates the status but
    /// spends nothing.
    /// </summary>
    public bool Use(ITEMBASE item) =>
        MayUse(item) && Send(P.MP_ITEM_SHOPITEM_USE_SYN, new ShopUse { Pos = item.Position, Id = item.wIconIdx });

    public bool Shout(ITEMBASE item, string? text)
    {
        var kind = ItemIds.ShoutKind(item.wIconIdx);
        if (!MayUse(item) || kind < 0 || string.IsNullOrEmpty(text) || text.Contains('\0')) return false;
        // The limit covers the whole line as it is shown, with the name. For a hero called Anna,
        // "[Anna]: " takes 8 bytes, which leaves 52 for the text.
        if (Tis620.ByteCount($"[{Game.World?.HeroName}]: {text}") > MaxShoutBytes) return false;

        var request = new ShoutRequest { ItemId = item.wIconIdx, Position = item.Position, Kind = (uint)kind, Text = text };
        if (!Send(P.MP_ITEM_SHOPITEM_SHOUT_SYN, request)) return false;
        if (ItemIds.IsSingleUseShout(item.wIconIdx)) Expect(item);
        return true;
    }

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_ITEM_SHOPITEM_USE_ACK:
                if (p.Length == ShopUseAck.Length) OnUsed(p.Read(new ShopUseAck()));
                break;
            case P.MP_ITEM_SHOPITEM_USE_NACK:
                if (p.Length == MSG_DWORD.Length) Items.RaiseUseRefused((int)Code(p));
                break;
            case P.MP_ITEM_SHOPITEM_SHOUT_NACK:
                Items.Counters.CountError();
                Items.RaiseUseRefused(0);
                break;
            default: return false;
        }
        return true;
    }

    private void OnUsed(ShopUseAck m)
    {
        var item = Slots.At(m.Pos);
        if (ItemIds.IsChaseItem(m.Id) && item?.wIconIdx == m.Id) Items.Notices.Win(Legacy2.ChaseInput, true, m.Id);
        if (item != null && Lookups.IsShopItem(item.wIconIdx) && Hero is { } hero)
            Lookups.ShopItemOptionChanged(hero.ShopItemOption, m.Id, true);
        // Recorded even if no request of this client matches, so the status follows the server in
        // any case.
        status.NoteUsed(m.Used);

        // Removal comes last in the condition, so a mismatch of slot or number doesn't use up a
        // noted request. It takes one entry: two uses of a stack need two acknowledgements.
        if (!Slots.HoldsUsable(item) || item.wIconIdx != m.Id || !requested.Remove((m.Pos, item.dwDBIdx))) return;
        CreditSkillPoints(m.Id);
        if (m.Used.Param != 0) status.Activate(item);

        // Removed in a statement of its own, because inside the condition below a short circuit
        // could leave the index behind and force a later use to spend the item.
        var forced = forcedConsume.Remove(item.dwDBIdx);
        if (forced || ItemIds.IsSingleUseShout(m.Id) || Lookups.IsSingleUseShopItem(m.Id))
            Slots.SpendSilently(item, Items.IsStack(item));
        Items.Touch();
    }

    private void CreditSkillPoints(int id)
    {
        var points = Lookups.RedistributionCredit(id);
        // Zero means that the item gives no points; then the event isn't raised either.
        if (points == 0 || Hero is not { } hero) return;
        hero.ShopItemOption.SkillPoint = Purse.Plus(hero.ShopItemOption.SkillPoint, points);
        Items.RaiseRedistributionTicketApplied();
    }
}
