/*
 * Builds the tooltip and the action name for a cell from the item, its table and the windows that
 * are open. Tip covers bag and shop cells and adds a price where one applies. Action only names
 * what a click would do, so its tests have to follow ItemActivation and MallUse; a change in the
 * rules there needs the same change here. Null means that there is nothing to show.
 */
using VQ.Game.Legacy;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What the item window says about one cell: its tooltip, and what activating it is called.</summary>
public sealed class CellTexts(GameSystems hub) : ItemServicePart(hub)
{
    public List<TipLine>? Tip(int pos)
    {
        // Shop positions are sorted out first and do not reach the lookup of the hero's own items.
        if (ShopPos.Is(pos)) return ShopTip(pos);
        if (At(pos) is not { } item) return null;
        var lines = ItemTooltip.Build(item.InfoIdx, item, Items, Facts);
        var sellable = Hub.Shop.IsOpen && ItemTable.Of(pos) == ItemTable.Inventory;
        // The price is for one piece, even if the cell holds a stack. Mall items get no price
        // line.
        return sellable && ItemDb.Get(item.InfoIdx) is { IsShopItem: false } info
            ? WithPrice(lines, $"ราคาขาย: {GameText.Num(ShopRules.SellPrice(info, 1))}")
            : lines;
    }

    public List<TipLine>? ShopTip(int shopPos)
    {
        if (Hub.Shop.GoodAt(shopPos) is not { } good) return null;
        // In the mall the good carries its own price and currency. In the other shop the price is
        // worked out from the item and from whether the place is a village; no session counts as
        // no village.
        var price = Hub.Shop.MallOpen
            ? $"ราคา {GameText.Num(good.Price)} {GameLanguage.Name(MallDb.CurrencyName(good.BuyType))}"
            : GameText.Fmt(ItemTexts.Price, Txt.ShopPrice,
                GameText.Num(ShopRules.BuyPrice(ItemDb.Get(good.ItemIdx), Session?.IsVillage == true)));
        // There is no owned item yet, so the tooltip is built from the item number alone.
        return WithPrice(ItemTooltip.Build(good.ItemIdx, null, Hub.Items, Facts), price);
    }

    /// <summary>Null when the cell has no action.</summary>
    public string? Action(int pos)
    {
        // An open deal comes first, as it does in ItemActivation.Activate.
        if (Bag.Deal.Action(pos) is { } deal) return deal;
        if (At(pos) is not { } item) return null;
        var table = ItemTable.Of(pos);
        // Returns in either case while the guild warehouse is open, so a bag item then shows a
        // deposit or nothing, not its usual use.
        if (table == ItemTable.Inventory && LegacyGuild.WarehouseOpen) return GuildStoreMoves.OnlyGives ? null : Txt.StoreDeposit;
        // Needs only the position, so it stands before the lookup and works for an item that
        // ItemDb does not know.
        if (ItemTable.IsWear(pos) || table == ItemTable.PetWeared) return Txt.ItemTakeOff;
        if (ItemDb.Get(item.InfoIdx) is not { } info) return null;

        // The pattern covers both tables, so the wear position is required in each: the same gear
        // reads as take off in the titan's table and as wear in the bag.
        if (ItemRules.TitanWearPosition(info.Kind) >= 0 && table is ItemTable.Titan or ItemTable.Inventory)
            return table == ItemTable.Titan ? Txt.ItemTakeOff : Txt.ItemWear;
        if (ItemIds.UsesServerScript(info.Idx)) return Txt.ItemUse;
        return table switch
        {
            ItemTable.Inventory => InBag(info),
            ItemTable.ShopInven => InMallBag(item, info),
            ItemTable.TitanShopItem when info.Kind == ItemKind.ShopTitanEquip => Txt.ItemTakeOff,
            _ => ItemIds.IsTownScroll(info.Idx) || ItemIds.IsBossPass(info.Idx) ? Txt.ItemUse : null,
        };
    }

    /// <summary>
    /// Makes a new list with an empty line before the price and leaves the given list as it was.
    /// </summary>
    private static List<TipLine> WithPrice(List<TipLine> lines, string price) =>
        [.. lines, new TipLine("", TipColor.Default), new TipLine(price, TipColor.SetName)];

    private static string? InBag(ItemInfo info)
    {
        if (info.Kind is ItemKind.QuestStarter or ItemKind.QuestPet or ItemKind.QuestUse or ItemKind.TitanPaper) return Txt.ItemUse;
        // Boxes and special ids are tested before gear and potions, in keeping with the order in
        // ItemActivation.Use.
        if (ItemIds.IsStoneTool(info.Idx) || info.IsBox || ItemIds.IsTownScroll(info.Idx) || ItemIds.IsBossPass(info.Idx))
            return Txt.ItemUse;
        if (ItemRules.WearPositions(info).Length > 0) return Txt.ItemWear;
        return info.IsPotion ? Txt.ItemUse : info.IsBook ? Txt.ItemLearn : null;
    }

    private string? InMallBag(ITEMBASE item, ItemInfo info)
    {
        // Comes first because the first row of MallUse asks to unseal, whatever the item is.
        if (item.IsSealed) return "แกะผนึก";
        if (info.Kind is ItemKind.ShopEquip or ItemKind.ShopPetEquip or ItemKind.ShopTitanEquip) return Txt.ItemWear;
        if (HasOwnUse(info)) return Txt.ItemUse;
        if (info.IsShopAvatar) return Items.WearingAvatar(info.Idx) ? Txt.ItemTakeOff : Txt.ItemWear;
        // A craft stone is let through even if NeedsOwnWindow is true, since MallUse opens the
        // craft window for it. Other such items get no action name, as a click only brings a
        // notice.
        return !info.IsBox && (!MallUse.NeedsOwnWindow(info) || ItemIds.IsCraftStone(info.Idx)) ? Txt.ItemUse : null;
    }

    /// <summary>
    /// Names items that MallUse handles in rows of their own. Without this test, one that
    /// NeedsOwnWindow also covers would show no action, although a click on it works.
    /// </summary>
    private static bool HasOwnUse(ItemInfo info)
    {
        var id = info.Idx;
        return info.Kind is ItemKind.ShopSkin or ItemKind.ShopCostume or ItemKind.ShopFlgName or ItemKind.ShopGold or ItemKind.ShopPet
            || (info.Kind == ItemKind.ShopIncantation && (info.LimitLevel > 0 || info.Life > 0))
            || id is ItemIds.StageScroll or ItemIds.OptionResetScroll or ItemIds.PointScroll or ItemIds.MemoryStone
            || ItemIds.IsSpecialTicket(id) || ItemIds.ShoutKind(id) >= 0 || ItemIds.IsPetScroll(id) || ItemIds.IsStatReset(id)
            || ItemIds.IsWarehouseScroll(id) || ItemIds.IsMemoryScroll(id) || ItemIds.IsTownScroll(id) || ItemIds.IsBossPass(id);
    }
}
