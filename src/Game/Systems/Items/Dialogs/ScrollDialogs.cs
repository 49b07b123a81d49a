/*
 * Checks whether a mall scroll applies, asks the player, and only then sends the request. Each
 * public method serves one sort of scroll and ends in AskToUse, which checks again that items may
 * be used. The methods share no state.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The mall scrolls that ask before they are used: points, a gear's option, the stat reset and the stage.</summary>
internal sealed class ScrollDialogs(GameSystems hub) : ItemServicePart(hub)
{
    public void AskPointItem(ITEMBASE item, ItemInfo info) =>
        AskToUse(GameText.Fmt(ItemTexts.AskPointItem, "ใช้ไอเทมแต้ม {0} หรือไม่", info.Life), () => Items.UseShopBuff(item));

    public void ChooseOptionGear(ITEMBASE scroll)
    {
        // BagItems walks the ordinary bag only, so worn gear and the mall bag are not offered.
        List<ITEMBASE> gear = [.. BagItems().Where(x => HasOption(x.Item, x.Info)).Select(x => x.Item)];
        if (gear.Count == 0) Notice(ItemTexts.NoOptionGear, "ไม่มีอุปกรณ์ที่ล้างออปชันได้");
        else Choose(NameOf(scroll.InfoIdx), gear, NameWithCell, AskToReset);

        void AskToReset(ITEMBASE piece) =>
            AskToUse(GameText.Sentence($"ล้างออปชัน {NameOf(piece.InfoIdx)}?"), () => Items.ResetGearOption(scroll, piece));
    }

    public void AskStatReset(ITEMBASE scroll, ItemInfo info)
    {
        // Eligible runs again on agreement, since level or points may have changed while the
        // question was open.
        if (Eligible()) AskToUse(GameText.Msg(ItemTexts.AskStatReset, "รีเซ็ตแต้มสถานะหรือไม่"), () => Eligible() && Items.UseShopBuff(scroll));
        else if (Hero?.ShopItemOption.UseStatePoint > 0) Notice(ItemTexts.PointsInUse, "ใช้แต้มจากไอเทมอยู่");
        else Notice(ItemTexts.WrongLevel, "ระดับไม่ตรงตามเงื่อนไข");

        // These two columns hold the scroll's range of levels.
        bool Eligible() => Hero is { ShopItemOption.UseStatePoint: 0, HeroTotalInfo.MaxLevel: var level }
            && level >= info.RangeType && level <= info.EquipKind;
    }

    public void AskStageChange(ITEMBASE scroll)
    {
        // Without a hero the stage counts as 0. An occupied hero gets neither question nor notice.
        if (!ItemSession.StageChangeable(Hero?.ChrTotalInfo.Stage ?? 0)) Notice("ขั้นของตัวละครยังใช้ไอเทมนี้ไม่ได้");
        else if (!HeroOccupied) AskToUse(GameText.Sentence($"เปลี่ยนขั้นด้วย {NameOf(scroll.InfoIdx)}?"), () => Items.ChangeStage(scroll));
    }

    /// <summary>
    /// The kind is tested first, so OptionOf is asked only about equipment up to Unique.
    /// </summary>
    private bool HasOption(ITEMBASE item, ItemInfo info) =>
        info is { IsEquip: true, Kind: <= ItemKind.Unique } && Items.OptionOf(item) != null;
}
