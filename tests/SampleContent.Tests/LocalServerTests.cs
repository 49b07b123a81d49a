/*
 * Reads the packaged sample tables the way the local server does, and checks that they make a
 * playable world. The first test looks at single maps, monsters, skills and items. The second
 * compares all items that the tables hand out with the item list, in both directions. Each test
 * reads the tables anew; they share just the sample folder.
 */
using VQ.LocalServer;

namespace VQ.SampleContent.Tests;

/// <summary>The local server uses the same tables as its clients.</summary>
public sealed class LocalServerTests(SampleFolder sample) : IClassFixture<SampleFolder>
{
    [Fact]
    public void The_server_can_use_the_samples_tables()
    {
        var tables = new TableFolder(sample.Packaged);
        var atlas = AtlasTables.Read(tables);
        var gameData = GameData.Read(tables);

        Assert.Equal((Places.Town, true), (atlas.First.Number, atlas.First.Village));
        Assert.False(atlas.Find(Places.Field)!.Village);
        foreach (var map in (uint[])[Places.Town, Places.Field])
        {
            Assert.NotEmpty(atlas.Find(map)!.MonsterSpawns);
            // A rooted monster is let off; any other needs life and an attack.
            foreach (var home in atlas.Find(map)!.MonsterSpawns)
                Assert.True(gameData.Monster(home.Monster) is { Life: > 0, AttackMax: > 0 } or { Rooted: true }, $"monster {home.Monster}");
        }
        // A walk from the start to a point off the map must end somewhere else.
        var outside = new Vector2(-1);
        Assert.NotEqual(outside, atlas.First.Obstacles.Reach(atlas.First.Start, outside));
        Assert.Equal(atlas.First, atlas.FindPortal(1036)!.To);
        Assert.True(gameData.Skill(1)!.HasAttack);
        Assert.Equal(1, gameData.Item(11_000)!.WeaponType);
        Assert.True(gameData.Lightfoot[2600] > 400);
    }

    [Fact]
    public void Every_item_can_be_had_in_play_and_nothing_is_given_that_does_not_exist()
    {
        // These items appear in none of the sources gathered below, so they are excepted by hand.
        int[] fromTheStart = [11_000, 13_000, 15_000, 17_000, 19_000, 21_000, 23_000, 23_010, 27_000, 27_010];
        int[] revivalsOfPets = [36_003, 36_004, 36_005, 55_382]; // no longer sold, since no pet dies; some players have them
        int[] ofBossesAndTitans = [53_147, 53_148, .. Titans.Items.Select(item => item.Id)];
        var gameData = GameData.Read(new(sample.Packaged));
        HashSet<int> given =
        [
            .. gameData.Wares.Goods.Select(good => good.Item2),
            .. gameData.Wares.Mall.Select(offer => offer.Item),
            .. Cells("MonsterDropItemList", first: 4, step: 3),
            .. Cells("ItemChangeList", first: 1, step: 3),
            .. Cells("ItemLucker", first: 1, step: 3),
            .. Cells("BobusangGoods", first: 1, step: 3),
            .. VipTier.All.SelectMany(tier => tier.Items.Select(item => (int)(ushort)item.Id).Append(tier.Box)),
            .. Cells("UniqueItemOptionList", first: 5, step: 20).Where(item => item != 0),
            .. Cells("ItemMixList", first: 3, step: 100),
            .. Cells("UniqueItemMixList", first: 6, step: 20),
            .. Cells("QuestLetters", first: 2, step: 6), // each letter, and the prize for it
        ];
        // First direction: whatever is given must exist. The next line checks the other: whatever
        // exists must be given or excepted.
        Assert.DoesNotContain(given, item => gameData.Item(item) == null);
        Assert.Empty(Cells("itemlist", first: 0, step: 100).Except([.. given, .. fromTheStart, .. revivalsOfPets, .. ofBossesAndTitans]));

        // Reads every step-th column from the first one on: first 4 and step 3 take columns 4, 7,
        // 10 and so on. A step longer than the row takes one column only.
        List<int> Cells(string table, int first, int step)
        {
            var cells = new List<int>();
            foreach (var row in gameData.Rows(table))
                for (var column = first; column < row.Length; column += step) cells.Add(row.Int(column));
            return cells;
        }
    }
}
