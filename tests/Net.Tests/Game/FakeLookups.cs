/*
 * Answers the client's questions about items, maps, the hero and the guild without any game data.
 * A test sets the public properties, and the interface members below pass a call on to them or
 * return a fixed value. The properties are read at the time of the call, so a test can change them
 * after the client has been built.
 */
namespace VQ.Net.Tests;

/// <summary>A game that knows only what a test tells it: by default every item is a plain piece, and the hero may do anything.</summary>
public sealed class FakeLookups : IItemLookups, IMapLookups, IHeroLookups, IGuildLookups
{
    public Func<int, int> ItemKindOf { get; set; } = static _ => 0;
    public Func<int, bool> IsStackable { get; set; } = static _ => false;
    public Func<int, bool> IsSingleUseShopItem { get; set; } = static _ => false;
    public Func<int, bool> IsReusableSummonItem { get; set; } = static _ => false;
    public Func<int, bool> RemoveOnShopExpiry { get; set; } = static _ => false;
    public Func<int, int> OptionIndexByItem { get; set; } = static _ => 0;
    public Func<string, uint> PetRule { get; set; } = static _ => 0;
    public Func<string, int> TitanRule { get; set; } = static _ => 0;
    /// <summary>
    /// Given for any titan and any column, as the arguments are not looked at.
    /// </summary>
    public int TitanGradeValue { get; set; }
    /// <summary>
    /// Holds for every map at once, like SiegeMap below; the map number that the client passes is
    /// ignored.
    /// </summary>
    public bool OnTitanMap { get; set; }
    public int SiegeMap { get; set; }
    public Func<uint, string?> GateName { get; set; } = static _ => null;
    public Func<int, int> AbilityPosition { get; set; } = static _ => -1;
    public IReadOnlyList<PlusTimeOffer> PlusTimeList { get; set; } = [];
    public bool AutoCloseLoot { get; set; }
    public uint AutoRegist { get; set; }

    /// <summary>
    /// Lets a test pass the fake where the client wants Lookups. The same object fills all four
    /// places, so later changes to it reach the client.
    /// </summary>
    public static implicit operator Lookups(FakeLookups fake) => new(fake, fake, fake, fake);

    /// <summary>
    /// The members are implemented explicitly because a class cannot have a property and a method
    /// of the same name.
    /// </summary>
    int IItemLookups.ItemKindOf(int item) => ItemKindOf(item);
    string? IItemLookups.ItemNameOf(int item) => null;
    bool IItemLookups.IsStackable(int item) => IsStackable(item);
    bool IItemLookups.IsShopItem(int item) => false;
    bool IItemLookups.IsSingleUseShopItem(int item) => IsSingleUseShopItem(item);
    bool IItemLookups.RemoveOnShopExpiry(int item) => RemoveOnShopExpiry(item);
    bool IItemLookups.IsReusableSummonItem(int item) => IsReusableSummonItem(item);
    bool IItemLookups.IsTitanItem(int item) => false;
    uint IItemLookups.RedistributionCredit(int item) => 0;
    int IItemLookups.OptionIndexByItem(int item) => OptionIndexByItem(item);
    /// <summary>
    /// Changes of shop item options are accepted and forgotten, so a test cannot observe them here.
    /// </summary>
    void IItemLookups.ShopItemOptionChanged(SHOPITEMOPTION values, int item, bool on) { }
    uint IItemLookups.PetRule(string key) => PetRule(key);
    uint IItemLookups.PetStamina(int kind, int grade) => 0;
    int IItemLookups.TitanRule(string key) => TitanRule(key);
    int IItemLookups.TitanGradeValue(TITAN_TOTALINFO titan, int column) => TitanGradeValue;
    float IItemLookups.ShopRecallRate(int item) => 0;

    bool IMapLookups.IsEventMapKind(int map) => false;
    bool IMapLookups.OnTitanMap(int map) => OnTitanMap;
    bool IMapLookups.InsDungeonMap(int map) => false;
    bool IMapLookups.OnSiegeWarMap(int map) => false;
    bool IMapLookups.DeclareForbiddenMap(int map) => false;
    int IMapLookups.SiegeMap(int map) => SiegeMap;
    string? IMapLookups.GateName(uint gate) => GateName(gate);
    uint IMapLookups.MapMovePoint(int from, int to) => 0;

    bool IHeroLookups.HeroCanRecall => true;
    int IHeroLookups.AbilityPosition(int ability) => AbilityPosition(ability);
    /// <summary>
    /// Any item fits into the bag, whereas activating a summon item is refused on the next line.
    /// </summary>
    bool IHeroLookups.CanAdd(ITEMBASE item) => true;
    bool IHeroLookups.ActivateSummonItem(ITEMBASE item) => false;
    uint IHeroLookups.AutoRegist() => AutoRegist;

    /// <summary>
    /// An empty list, so code that looks up a price by level finds no entry.
    /// </summary>
    IReadOnlyList<uint> IGuildLookups.LevelUpMoney => [];
    int IGuildLookups.MaxGuildMemberValue => 9;
}
