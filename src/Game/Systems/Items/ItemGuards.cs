using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Checks whether something prevents an operation on an item.</summary>
public sealed class ItemGuards(GameSystems hub) : ItemServicePart(hub)
{
    private const double UsualAnswer = 1; // seconds; only a longer wait is reported to the player

    private double? busySince;

    /// <summary>Whether the safe is locked. The player is not told.</summary>
    public bool IsSafeLocked => Hero?.ChrTotalInfo.SafeStatic == SafeStatus.Locked;

    /// <summary>No item operation may run now. The player is told why when the hero is dead, or when the last request takes long.</summary>
    public new bool Blocked()
    {
        if (Session == null) return true;
        if (Items.Busy)
        {
            if (Clock.Unscaled - busySince > UsualAnswer) World?.Blocks.RefuseIfBlocked(HeroActions.UseItem);
            return true;
        }
        if (World is not { HeroDead: true }) return false;
        Notice(Txt.ItemDead);
        return true;
    }

    internal void Tick() => busySince = Items.Busy ? busySince ?? Clock.Unscaled : null;

    /// <summary>Like <see cref="IsSafeLocked"/>, and says so.</summary>
    public bool SafeLocked()
    {
        if (IsSafeLocked) Notice(ItemTexts.SafeLocked);
        return IsSafeLocked;
    }

    /// <summary>The item is offered in a trade or in the hero's stall, and must stay as it is.</summary>
    public bool LinkLocked(ITEMBASE? item) => Hub.Items?.IsPledged(item) == true;

    /// <summary>Like <see cref="LinkLocked"/>, and says so.</summary>
    public bool RefuseIfPledged(ITEMBASE? item)
    {
        if (!LinkLocked(item)) return false;
        Notice(Txt.ItemPledged);
        return true;
    }

    public bool TitanPaperRegistered(ITEMBASE? item) => item is { IsEmpty: false } && Hub.Game?.Titan.IsRegistered(item.Id) == true;

    /// <summary>Whether an item can be thrown away.</summary>
    public bool MayDiscard(ITEMBASE item) => WhyKept(item) == null;

    /// <summary>Like <see cref="MayDiscard"/>, and tells the player why not.</summary>
    public bool CheckDiscard(ITEMBASE item)
    {
        var why = WhyKept(item);
        if (why is { Length: > 0 }) Notice(why);
        return why == null;
    }

    /// <summary>The kinds of items that the hunt may throw away.</summary>
    public static bool Discardable(ITEMBASE item) =>
        ItemTable.Of(item.Position) == ItemTable.Inventory && !item.IsLocked && !item.IsSealed
        && ItemDb.Get(item.InfoIdx) is { Kind: not ItemKind.QuestEquip };

    /// <summary>The kinds that the hunt's trash picker offers: those on its list, and those in the bag that can be thrown away.</summary>
    public List<int> TrashChoices(IEnumerable<int> trash) =>
        [.. trash.Union(BagItems().Where(x => Discardable(x.Item)).Select(x => x.Info.Idx)).Order()];

    // Why an item can't be thrown away; null when it can. Empty for an offered item, since the offer's window shows that.
    private string? WhyKept(ITEMBASE item) =>
        ItemDb.Get(item.InfoIdx)?.Kind == ItemKind.QuestEquip ? GameText.Msg(ItemTexts.CannotDiscard, Txt.DiscardNot)
        : LinkLocked(item) ? ""
        : IsSafeLocked ? GameText.Msg(ItemTexts.SafeLocked, "")
        : TitanPaperRegistered(item) ? GameText.Msg(ItemTexts.TitanRegistered, "")
        : item.IsLocked ? GameText.Msg(ItemTexts.ItemLocked, Txt.DiscardLocked)
        : null;
}
