/*
 * Answers questions about items, pets and titans by reading the tables at each call, so it holds
 * no state and GameLookups can share one instance. Where a method looks an item up itself and
 * finds none, the answer is false, 0 or null.
 */
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Answers from the tables of items, pets and titans.</summary>
public sealed class ItemLookups : IItemLookups
{
    // Values of a mall item's ItemType.
    private const int SingleUse = 10, Timed = 11;

    /// <summary>The skill points that an item gives; 0 for most.</summary>
    public static uint RedistributionTicketCredit(int id) =>
        ItemDb.Get(id) is { Kind: ItemKind.ShopIncantation, GenGol: 0, Life: > 0 } ticket ? (uint)ticket.Life : 0;

    public int ItemKindOf(int item) => ItemDb.Get(item)?.Kind ?? 0;
    /// <summary>
    /// The item is looked up first so that an unknown one gives null, not whatever Name makes of
    /// it.
    /// </summary>
    public string? ItemNameOf(int item) => ItemDb.Get(item) != null ? ItemDb.Name(item) : null;
    public bool IsStackable(int item) => ItemRules.IsStackable(item);
    public bool IsShopItem(int item) => ItemDb.Get(item)?.IsShopItem == true;
    public bool IsSingleUseShopItem(int item) => ItemDb.Get(item)?.ItemType == SingleUse;
    public bool RemoveOnShopExpiry(int item) => ItemDb.Get(item)?.ItemType == Timed;
    public bool IsReusableSummonItem(int item) => ItemDb.Get(item)?.Kind is ItemKind.TitanPaper or ItemKind.QuestPet;
    public bool IsTitanItem(int item) => ItemDb.Get(item)?.IsTitanItem == true;
    /// <summary>
    /// Only a ShopIncantation with GenGol 0 and positive Life counts: Life 5 gives 5, but with
    /// GenGol 1 it gives 0.
    /// </summary>
    public uint RedistributionCredit(int item) => RedistributionTicketCredit(item);
    public int OptionIndexByItem(int item) => SkillDb.OptionIndexOfBook(item);
    public void ShopItemOptionChanged(SHOPITEMOPTION values, int item, bool on) => HeroStats.ApplyShopItem(values, ItemDb.Get(item), on);

    public uint PetRule(string key) => ItemDb.PetRule(key);
    public uint PetStamina(int kind, int grade) => ItemDb.PetStamina(kind, grade);
    public int TitanRule(string key) => ItemDb.TitanRule(key);
    public int TitanGradeValue(TITAN_TOTALINFO titan, int column) => TitanGrades.TitanGradeValue(titan, column);
    /// <summary>
    /// This kind carries its rate in the first resistance slot; other kinds give 0.
    /// </summary>
    public float ShopRecallRate(int item) => ItemDb.Get(item) is { Kind: ItemKind.ShopTitanEquip } info ? info.AttrRegist[0] : 0;
}
