/*
 * Follows mall items with a lasting effect, shows them as buff icons and lets the player end one
 * early. AddIcons first notes in the seen table when each reported time arrived, then adds or
 * shares the icons. Tip and ShopPlayTimeLeft use those notes to count down between reports, so the
 * countdown depends on AddIcons being called regularly. AskToCancel asks the player and sends the
 * request. Forget drops the notes and the open question's flag.
 */
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// Mall items whose effects last on the hero: their icons, their remaining time between two reports of the server, and ending one
/// early.
/// </summary>
public sealed class MallBuffs(GameSystems hub)
{
    // How an item's time is counted. Its table row keeps this in the column of the selling price.
    private const int UntilDate = 1, PlayTime = 2, Forever = 4, DungeonTime = 5;

    private const int Ends = 766, Remaining = 768, Days = 769, Hours = 770, Minutes = 771, LastMinute = 772; // messages
    private const int Protects = 730, Unlimited = 749, CancelQuestion = 363, Kept = 2281;
    private const int SingleUse = 10, PetGear = 310;
    private const int MinuteMs = 60000;

    private static readonly TipLine blank = new("", TipColor.Default);

    /// <summary>
    /// Keyed by item index. The reported time stays the same until the next report, so the moment
    /// it was first seen is needed to count down from it.
    /// </summary>
    private readonly Dictionary<int, Seen> seen = [];
    /// <summary>
    /// True while the cancel question is open, so that a second one can't be asked; both answers
    /// must clear it.
    /// </summary>
    private bool asking;

    /// <param name="counting">Whether the item's time is running now.</param>
    /// <returns>In ms.</returns>
    public long ShopPlayTimeLeft(int itemIdx, bool counting)
    {
        if (hub.Items?.ShopStatus.TryGetValue(itemIdx, out var status) != true) return 0;
        // While the time stands still, or before the item has been noted, the reported value is
        // returned as it is.
        if (!counting || !seen.TryGetValue(itemIdx, out var at)) return status.Remaining;
        // Once the server has warned, the count starts from 60000 ms at the warning instead of the
        // reported value. Without a warning, 300000 ms first seen 20 seconds ago gives 280000.
        var (left, since) = at.WarnedAt is { } warned ? (MinuteMs, warned) : ((long)status.Remaining, at.Time);
        return Math.Max(0, left - (long)((Clock.Real - since) * 1000));
    }

    public List<TipLine> Tip(int itemIdx)
    {
        if (ItemDb.Get(itemIdx) is not { } item) return [];
        List<TipLine> lines = [new($"[{ItemDb.Name(itemIdx)}]", TipColor.Default, Title: true)];
        if (ItemDb.Tooltip(item.TooltipIdx) is { Length: > 0 } about)
            lines.AddRange([blank, .. about.Where(text => text != "").Select(text => new TipLine(text, TipColor.Description))]);
        if (hub.Items?.ShopStatus.TryGetValue(itemIdx, out var status) == true)
            lines.AddRange([blank, .. TimeLines(itemIdx, item, status.Remaining)]);
        return lines;
    }

    public void AskToCancel(int itemIdx)
    {
        if (asking || hub.Game?.World == null || ItemDb.Get(itemIdx) == null || !hub.Game.Items.ShopStatus.ContainsKey(itemIdx))
            return;
        asking = true;
        hub.AskYesNo(ItemDb.Printf(GameText.Msg(CancelQuestion, "?"), ItemDb.Name(itemIdx)), Cancel, Keep);

        // Only sends the request. The item's status and its note stay here until the status itself
        // is gone.
        void Cancel()
        {
            asking = false;
            hub.Game.Send(MP.ITEM, P.MP_ITEM_BUF_DEL_SYN, new MSG_WORD2 { dwObjectID = hub.Game.HeroId, wData1 = (ushort)itemIdx });
        }

        void Keep()
        {
            asking = false;
            hub.SystemLine(ItemDb.Msg(Kept));
        }
    }

    internal void Forget()
    {
        seen.Clear();
        asking = false;
    }

    /// <summary>Items with the same icon share it. Their table rows keep it in the column of the buying price.</summary>
    internal void AddIcons(SkillWindowModel model, ItemSession items)
    {
        // Comes before the filters below, so items without an icon are timed for their tooltips
        // too.
        TrackShopTimes(items);
        foreach (var itemIdx in items.LastingGoods)
        {
            var status = items.ShopStatus[itemIdx];
            if (ItemDb.Get(itemIdx) is not { } item || !HasIcon(item, status.Remaining, status.FromUse)) continue;
            // HasIcon has ruled out prices below 1, so the smallest icon number here is 2.
            var icon = (int)item.BuyPrice + 1;
            if (ItemIcons.Ready && !ItemIcons.HasBuff(icon)) continue;
            // When an icon is shared, the view keeps the item index it was created with.
            var view = model.BuffWithIcon(icon) ?? model.AddBuff(icon, itemIdx: itemIdx);
            // Blinking is only ever switched on here, so one item in its last minute makes a
            // shared icon blink whatever the others have left.
            view.Blink |= items.ShopMinuteWarning(itemIdx) || item.SellPrice == PlayTime && status.Remaining <= MinuteMs;
        }
    }

    /// <summary>
    /// Needs the shop bit and a price column of at least 1. An item whose status came from use must
    /// also be of the single-use type. The last line hides the two named kinds only if no time
    /// remains and MeleeMin is not 0.
    /// </summary>
    private static bool HasIcon(ItemInfo item, uint remaining, bool fromUse)
    {
        if ((item.Kind & ItemKind.Shop) == 0 || item.BuyPrice < 1 || item.Kind is ItemKind.ShopEquip or PetGear) return false;
        if (fromUse && item.ItemType != SingleUse) return false;
        return !(item.Kind is ItemKind.ShopFlgName or ItemKind.ShopCharm && remaining == 0 && item.MeleeMin != 0);
    }

    private void TrackShopTimes(ItemSession items)
    {
        foreach (var itemIdx in items.LastingGoods)
        {
            var status = items.ShopStatus[itemIdx];
            // An unchanged value keeps its first time, or the countdown would restart at each
            // call. If 300000 is seen at second 10 and again at 25, the time stays 10; a report of
            // 240000 at 70 starts anew from 70.
            var known = seen.TryGetValue(itemIdx, out var before) && before.Remaining == status.Remaining;
            // An item not seen before has a default note without a warning, so the warning starts
            // now. It keeps its start while it lasts, and is cleared when it ends.
            var warnedAt = items.ShopMinuteWarning(itemIdx) ? before.WarnedAt ?? Clock.Real : (double?)null;
            seen[itemIdx] = new(status.Remaining, known ? before.Time : Clock.Real, warnedAt);
        }
        // Removing entries while walking a Dictionary's keys is allowed in modern .NET; adding
        // some would not be.
        foreach (var itemIdx in seen.Keys)
            if (!items.ShopStatus.ContainsKey(itemIdx)) seen.Remove(itemIdx);
    }

    private TipLine[] TimeLines(int itemIdx, ItemInfo item, uint remaining)
    {
        var count = hub.Game?.World?.Hero?.ShopItemOption.ProtectCount ?? 0;
        TipLine[] protection = item is { Kind: ItemKind.ShopIncantation, CheRyuk: not 0 }
            ? [blank, Stressed(ItemDb.Msg(Protects, count))]
            : [];
        // Play time runs on at every moment, dungeon time only on an instance dungeon map. For an
        // item with an end date the same number is an encoded date, not a duration, so it goes to
        // EndTimeText. An unlimited item has lines only if it protects.
        return item.SellPrice switch
        {
            PlayTime => LeftLines(ShopPlayTimeLeft(itemIdx, counting: true)),
            DungeonTime => LeftLines(ShopPlayTimeLeft(itemIdx, hub.Game?.LiveMisc.InsDungeonMap == true)),
            UntilDate => [new(ItemDb.Msg(Ends), TipColor.Default), Stressed(GameText.EndTimeText(remaining)), .. protection],
            Forever when protection.Length > 0 => [Stressed(ItemDb.Msg(Unlimited)), .. protection],
            _ => [],
        };
    }

    /// <summary>
    /// The largest unit that isn't zero picks the message, and minutes are rounded up: 3725000 ms
    /// is 1 hour, 2 minutes and 5 seconds, and shows 1 hour and 3 minutes. Below 60000 ms the
    /// last-minute text stands without a number.
    /// </summary>
    private static TipLine[] LeftLines(long ms)
    {
        var left = TimeSpan.FromMilliseconds(ms);
        var text = left.Days > 0 ? ItemDb.Msg(Days, left.Days, left.Hours, left.Minutes + 1)
            : left.Hours > 0 ? ItemDb.Msg(Hours, left.Hours, left.Minutes + 1)
            : left.Minutes > 0 ? ItemDb.Msg(Minutes, left.Minutes + 1)
            : ItemDb.Msg(LastMinute);
        return [new(ItemDb.Msg(Remaining), TipColor.Default), Stressed(text)];
    }

    private static TipLine Stressed(string text) => new(text, TipColor.Quest);

    /// <param name="Time">When that value was first seen, in real time.</param>
    /// <param name="WarnedAt">When the server began to warn of its last minute.</param>
    private readonly record struct Seen(uint Remaining, double Time, double? WarnedAt);
}
