using VQ.Data;

namespace VQ.LocalServer;

/// <summary>Gives what a monster leaves behind to the hero who hurt it most, or to the hero's party.</summary>
public sealed class LootDesk(World world)
{
    private const int FirstDrop = 4; // column; then item, rate and a spare cell for each
    private const double Rates = 10_000;
    private const int TestLoot = 8000;
    private const double RareChance = 0.2;
    private const int QualityEntries = 4;

    // Of gear that is dropped, by quality from 1.
    private static readonly double[] qualityChances = [0.3, 0.1, 0.03, 0.01];

    public void Open() => world.Events.Killed += Loot;

    private void Loot(Hero hero, Monster monster)
    {
        var kind = monster.Kind;
        if (kind.MoneyMax > 0) KillRewards.ShareMoney(hero, world.Chance.Between(kind.MoneyMin, kind.MoneyMax));
        if (world.TestRuns) KillRewards.Award(hero, Item.New(TestLoot));
        if (world.GameData.Row("MonsterDropItemList", kind.Drops) is not { } drops) return;
        var luck = (KillRewards.Luck(hero)) * GuildPointDesk.Factor(hero, PlusKind.Treasure);
        for (var column = FirstDrop; column + 1 < drops.Length; column += 3)
        {
            if (!world.Chance.Hits(luck * drops.Int(column + 1) / Rates)) continue;
            if (world.GameData.Item(drops.Int(column)) is not { } found || Knows(hero, found)) continue;
            if (!KillRewards.Award(hero, Make(found))) return;
        }
    }

    // A hero who has begun or finished a quest has no use for the item that starts it.
    private static bool Knows(Hero hero, ItemInfo found) =>
        found.Kind == ItemKind.QuestStarter && QuestLog.Of(hero).Find(found.ItemType) != null;

    private Item Make(ItemInfo kind)
    {
        var item = Item.New(kind.Idx);
        if (!kind.IsEquip || kind.Kind == ItemKind.Unique) return item;
        if (world.Chance.Hits(RareChance)) item = item with { Rare = ItemBonus.Draw(kind, world.Chance), Maker = Item.MadeByMonster };
        var quality = Array.FindLastIndex(qualityChances, world.Chance.Hits) + 1;
        return quality == 0 ? item : item with { Quality = quality, Entries = [world.Chance.Between(1, QualityEntries)] };
    }
}
