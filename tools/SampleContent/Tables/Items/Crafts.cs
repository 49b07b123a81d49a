/*
 * Holds the recipes of the forge and turns them, the gems and the gear into rows. Position ties
 * the lists together: a gem's number is FirstGem plus its place in gems, for its item, its recipe
 * and its row alike, and HiddenMixes names a recipe by its place in recipes. Breaks goes by the
 * level of weapons and garments instead: a robe of level 10 gives 10 bristles and 1 + 10 / 10 = 2
 * silver.
 */
using VQ.Data;

namespace VQ.SampleContent;

/// <summary>What is forged of what, which gems reinforce, and what gear falls apart into.</summary>
internal static class Crafts
{
    /// <summary>
    /// The two stones are kinds of item, not item numbers like FirstGem.
    /// </summary>
    private const int FirstGem = 50_000, WeaponStone = 8193, ArmourStone = 8194;
    private const int Bristles = 50_049, FoxTail = 50_050, Herbs = 50_060, Fungus = 50_061, Iron = 50_070, Silver = 50_071, Jade = 50_402;

    /// <param name="Type">It decides what the gem fits, and what it raises.</param>
    /// <param name="Most">Bonus that a hundred gems give.</param>
    private sealed record Gem(string Name, ItemIcon Icon, int Step, int Type, int Most, string About);

    /// <summary>
    /// New gems belong at the end: one in the middle shifts the numbers of those behind it.
    /// </summary>
    private static readonly Gem[] gems =
    [
        new("หยกคมดาบ", ItemIcon.Fang, 5, 13, 20, "ตีบวกอาวุธ เพิ่มพลังโจมตี"),
        new("หยกวารี", ItemIcon.Gem, 2, 5, 200, "ตีบวกชุด เพิ่มพลังชีวิต"),
        new("หยกกระดองเต่า", ItemIcon.Gem, 7, 20, 15, "ตีบวกหมวก เพิ่มพลังป้องกัน"),
        new("หยกพยัคฆ์", ItemIcon.Gem, 8, 1, 8, "ตีบวกรองเท้า เพิ่มกำลัง"),
        new("หยกนางแอ่น", ItemIcon.Gem, 9, 2, 8, "ตีบวกรองเท้า เพิ่มความว่องไว"),
    ];

    /// <summary>
    /// Results serve as the base of later steps: iron becomes silver, and silver becomes any of the
    /// gems, whose recipes are made from the list above.
    /// </summary>
    private static readonly MixRecipe[] recipes =
    [
        new(8_000, 8_001, 60, 10_000, [(Jade, 5)]),
        new(8_001, 8_002, 40, 9_500, [(Herbs, 3), (Fungus, 1)]),
        new(8_002, 8_008, 150, 8_000, [(Fungus, 3), (Jade, 2)]),
        new(8_007, 8_006, 20, 10_000, [(Herbs, 4)]),
        new(Iron, Silver, 15, 9_000, [(Bristles, 2)]),
        .. gems.Select((_, i) => new MixRecipe(Silver, FirstGem + i, 30, 9_000, [(Jade, 1)])),
        new(15_010, 15_011, 500, 8_500, [(Iron, 6), (Bristles, 4)]),
        new(15_011, 15_012, 1_200, 6_250, [(Iron, 12), (Silver, 4), (FoxTail, 2), (Jade, 2)]),
        new(17_010, 17_011, 500, 8_500, [(Iron, 6), (FoxTail, 2)]),
        new(MallGoods.PhoenixWings, MallGoods.GildedWings, 2_000, 5_000, [(Silver, 20)]),
        new(17_011, 17_012, 1_200, 6_250, [(Iron, 12), (Silver, 4), (FoxTail, 4), (Jade, 2)]),
        new(11_010, 11_020, 700, 7_500, [(Iron, 10), (Silver, 3), (Jade, 1)]),
    ];

    public static IEnumerable<Item> Items() =>
    [
        .. gems.Select((gem, i) =>
            new Item(FirstGem + i, gem.Name, Reinforcing.ItemKindJewel, gem.Icon, gem.Step) { About = gem.About, Price = 8, Listed = 8 }),
        new(52_030, "หินเลื่อนขั้นอาวุธ", WeaponStone, ItemIcon.Ore, 7) { Price = 200 },
        new(52_031, "หินเลื่อนขั้นเกราะ", ArmourStone, ItemIcon.Ore, 8) { Price = 200 },
        new(52_035, "หินแต้มอัปเกรด", 4098, ItemIcon.Stone, 8) { Price = 400 },
    ];

    /// <summary>
    /// Each material takes three cells from 9 on. The first recipe gives 12 cells: 8000 in 0, 8001
    /// in 3, then 60, 10000 and 1 from 6, and 50402, 0, 5 from 9.
    /// </summary>
    public static IEnumerable<Row> Mixes() =>
        from recipe in recipes
        select new Row(9 + 3 * recipe.Materials.Length) { [0] = recipe.Base, [3] = recipe.Result }
            .Put(6, recipe.Cost, recipe.Chance, recipe.Materials.Length)
            .Put(9, [.. from material in recipe.Materials from cell in (int[])[material.Item, 0, material.Count] select cell]);

    /// <summary>
    /// The place is looked up because it moves with the recipes before it: 13 with five gems, 14
    /// with six. Without such a recipe it would be -1.
    /// </summary>
    public static IEnumerable<Row> HiddenMixes() =>
        [Row.Of(Array.FindIndex(recipes, r => r.Base == MallGoods.PhoenixWings), MallGoods.PhoenixWings, MallGoods.GildedWings)];

    /// <param name="weight">How much one gem counts towards the limit of a reinforcement.</param>
    public static IEnumerable<Row> Gems(int weight) => gems.Select((gem, i) => Row.Of(FirstGem + i, gem.Type, gem.Most, 0, weight));

    /// <summary>The item, the number of materials, a spare cell; then item and amount of each.</summary>
    public static IEnumerable<Row> Breaks() =>
        from gear in Weapons.All().Concat(Garments.All())
        where gear.Level > 1
        let main = gear.Kind is ItemKind.Dress or ItemKind.Shoes or ItemKind.Hat or ItemKind.Cape or ItemKind.Belt ? Bristles : Iron
        select Row.Of(gear.Id, 2, 0, main, gear.Level, gear.Level < 10 ? Jade : Silver, 1 + gear.Level / 10);

    /// <summary>The points that each grade takes.</summary>
    public static IEnumerable<Row> Upgrades() => Enumerable.Range(0, 31).Select(grade => Row.Of(grade, 10 * grade * grade));
}
