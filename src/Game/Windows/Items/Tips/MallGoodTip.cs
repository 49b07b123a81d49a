/*
 * Writes the tooltip lines of mall goods: a heading, the required level, and then a body for goods
 * on offer, goods the hero holds, or another player's item. Pets have their own lines in the first
 * and last of these. Write looks up the remaining time once and passes it to Owned, where it
 * selects between the layout of an item in use and that of an unused one.
 */
using static VQ.Game.Windows.ItemTooltip;
using static VQ.Game.Windows.TipLines;

namespace VQ.Game.Windows;

/// <summary>The tooltip lines of mall goods. Their sell price tells how their time is counted.</summary>
internal static class MallGoodTip
{
    private const int ToADate = 1, Forever = 4;
    private const int TimedType = 11;
    private const int Marked = 1;

    public static void Write(TipLines lines, TipSubject s)
    {
        var info = s.Info;
        // The status is keyed by the item's index and not by its id, so items with the same index
        // share one entry. It stays null for sealed items and for those the hero doesn't hold.
        uint? remain = s is { Mine: true, Sealed: false, Items: { } items } && items.ShopStatus.TryGetValue(info.Idx, out var status)
            ? status.Remaining
            : null;
        var inUse = remain != null && info.Kind is Makeup or Decoration;
        lines.Add(M(inUse ? 2177 : 2176, ""), TipColor.ItemLevel);
        if (s is { Mine: true, Own.ItemStatic: Marked }) lines.Add(M(2582), TipColor.Enemy);
        // In mall rows this recovery rate is used as the required level.
        lines.Level((int)info.NaeRyukRecoverRate, s.Hero, TipColor.Enemy);

        if (s.Own == null) Offered(lines, s);
        else if (s.Mine && info.Kind != ShopPet) Owned(lines, s, remain);
        else
        {
            lines.Gap();
            if (info.Kind == ShopPet) PetTip.Write(lines, s, catalogue: false);
            lines.SealedOrDescribe(s);
        }
    }

    private static void Offered(TipLines lines, TipSubject s)
    {
        if (s.Info.Kind == ShopPet)
        {
            PetTip.Write(lines, s, catalogue: true);
            lines.Describe(s.Info, TipColor.Sealed);
            return;
        }
        lines.Describe(s.Info, TipColor.Sealed);
        MallEffects.Write(lines, s.Info);
    }

    /// <param name="remain">The remaining time; null while the item isn't in use.</param>
    private static void Owned(TipLines lines, TipSubject s, uint? remain)
    {
        var info = s.Info;
        // An item in use ends with its end time, after the description. Pet equipment gets the "in
        // use" line here, because the heading in Write covers only makeup and decoration.
        if (remain is { } until && info.Kind is Makeup or Decoration or PetEquip)
        {
            if (info.Kind == PetEquip) lines.Add(M(2177, ""), TipColor.ItemLevel);
            else MallEffects.Write(lines, info);
            lines.Describe(info);
            lines.Gap();
            UsedUntil(lines, info, until);
            return;
        }
        lines.SealedOrDescribe(s);
        MallEffects.Write(lines, info);
        // For an unsealed item of the timed type, the end date appears only when it is running and
        // sold to a date. If it runs under another sell price, it gets the line for ToADate; if it
        // isn't running, nothing is added.
        if (s.Sealed || info.ItemType != TimedType) UseTime(lines, info.SellPrice);
        else if (remain is { } end && info.SellPrice == ToADate) UsedUntil(lines, info, end);
        else if (remain != null) UseTime(lines, ToADate);
    }

    private static void UseTime(TipLines lines, long counted)
    {
        // Values 1 to 3 share message 1444 and 4 gives 1443; others add no line.
        if (counted is < ToADate or > Forever) return;
        lines.Add(M(1442), TipColor.Default);
        lines.Add(M(counted == Forever ? 1443 : 1444), TipColor.Quest);
    }

    /// <param name="t">Year, month, day, hour, minute and second, packed.</param>
    private static void UsedUntil(TipLines lines, ItemInfo info, uint t)
    {
        lines.Add(M(766), TipColor.Default);
        if (info.SellPrice == Forever) lines.Add(M(749), TipColor.Quest);
        if (info.SellPrice == ToADate) lines.Add(GameText.EndTimeText(t), TipColor.Quest);
    }
}
