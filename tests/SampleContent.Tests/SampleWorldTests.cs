/*
 * Follows the numbers in the sample's tables from one table to the next and fails where one leads
 * nowhere. SampleWorld has already started the client's content and loaded the tables, so the
 * tests only ask the static lookups such as ItemDb, SkillDb, NpcDb and GameTables. Cells supplies
 * the numbers to start from by reading one column of a raw table; the lookups then have to find
 * what those numbers name. Some tests also pin fixed numbers that the sample has to provide.
 */
namespace VQ.SampleContent.Tests;

/// <summary>Tables refer to each other by numbers: each of these must exist.</summary>
[Collection(SampleWorld.Shared)]
public sealed class SampleWorldTests(SampleWorld world)
{
    [Fact]
    public void A_client_starts_on_it_without_a_complaint()
    {
        Assert.Equal((ContentState.Ready, ContentMode.Directory, false), (Content.State, Content.Mode, Content.Offline));
        // Complaints gathers every log entry above Info since the world was made, so one caused by
        // another test of this collection that ran earlier fails here too.
        Assert.Empty(world.Complaints);
    }

    [Fact]
    public void New_heroes_can_wear_and_use_what_they_start_with()
    {
        var beginner = new HeroFacts { Level = 1, GenGol = 12, MinChub = 12, CheRyuk = 12, SimMek = 12 };
        // Each pair is an item and the one position it may be worn in; an item with a second
        // position fails as well.
        ReadOnlySpan<(int, int)> starters =
        [
            (11_000, 81), (13_000, 81), (15_000, 81), (17_000, 81), (19_000, 81), (21_000, 81),
            (23_000, 82), (23_010, 82), (27_000, 83), (27_010, 83),
        ];
        foreach (var (item, slot) in starters)
        {
            var info = ItemDb.Get(item);
            Assert.Equal([slot], ItemRules.WearPositions(info));
            Assert.Equal(ItemRules.Refusal.None, ItemRules.CanEquip(info, beginner));
        }
        Assert.True(ItemDb.Get(8_000)!.IsPotion);
        foreach (var item in (int[])[8_000, 55_310]) Assert.True(ItemRules.IsStackable(item)); // a potion, a phoenix feather
        foreach (var skill in (int[])[100, 101, 701, 705, 900, 1100, 1200]) Assert.True(SkillDb.Get(skill)!.IsMugong);
        // Skills 1 to 36 are laid out as six weapon kinds of six combo steps. Kind 2, step 3 is
        // number 6 * (2 - 1) + 3 = 9.
        for (var type = 1; type <= 6; type++)
            for (var step = 1; step <= 6; step++)
                Assert.Equal((type, step), (SkillDb.Get(6 * (type - 1) + step)!.WeaponKind, SkillDb.Get(6 * (type - 1) + step)!.ComboNum));
        Assert.Equal((9_601, 10_100), (SkillDb.BookOf(701), SkillDb.BookOf(1200)));
    }

    [Fact]
    public void The_enciphered_table_is_read_too() => Assert.Equal("กระดิ่งเรียกจิ้งจอกเก้าหาง", ItemDb.Name(35_002));

    [Fact]
    public void Shops_mall_and_monsters_have_only_things_that_exist()
    {
        foreach (var seller in Cells("Dealitem", 4))
        {
            Assert.NotEmpty(NpcDb.Goods(seller)!);
            // A missing item gives null, and null > 0 is false, so this one check covers both an
            // unknown item and one without a price.
            foreach (var good in NpcDb.Goods(seller)!)
                Assert.True(ItemDb.Get(good.ItemIdx)?.BuyPrice > 0, $"item {good.ItemIdx} of shop {seller}");
        }
        Assert.NotEmpty(MallDb.Goods()!);
        // Here the price stands in the mall's own entry, so the item only has to exist.
        foreach (var good in MallDb.Goods()!)
            Assert.True(ItemDb.Get(good.ItemIdx) != null && good.Price > 0, $"item {good.ItemIdx} of the mall");
        foreach (var kind in Cells("monsterlist", 0))
        {
            Assert.NotEmpty(GameTables.MonsterLoot(kind, -1));
            foreach (var item in GameTables.MonsterLoot(kind, -1)) Assert.True(GameTables.HasItem(item), $"item {item} of monster {kind}");
        }
    }

    [Fact]
    public void Every_way_leads_from_a_known_map_to_a_known_map()
    {
        foreach (var key in Cells("mapchange", 0))
        {
            var way = GameTables.Portal(key)!;
            Assert.True(GameTables.HasMapName(way.FromMap) && GameTables.HasMapName(way.ToMap), $"portal {key}");
            // The lower bound is 1, so a destination left at 0 fails.
            Assert.InRange(way.ToCm.X, 1, Places.MapSide);
            // A portal's key is also looked up as a person on the map it leaves from, and that
            // entry needs a name.
            Assert.NotEqual("", GameTables.StaticNpcName(way.FromMap, key));
        }
    }

    [Fact]
    public void People_have_a_kind_and_something_to_say()
    {
        var kinds = Cells("npclist", 0);
        foreach (var person in Db.Get("StaticNpc")!.Rows) Assert.Contains(person.Int(1), kinds);
        foreach (var unique in Cells("npc_script", 0).Distinct())
            foreach (var page in NpcDb.Pages(unique)!)
            {
                // The pieces of all lines of a page are put together first, so a page needs one
                // piece of text in total, not one for each line.
                Assert.NotEmpty(page.Dialogues.SelectMany(NpcDb.Dialogue).SelectMany(NpcDb.ParseLine));
                Assert.NotEmpty(page.Links);
                foreach (var link in page.Links)
                {
                    Assert.NotNull(NpcDb.HyperText(link.TextId));
                    // What link.Data means depends on the type. For these three it is a page of
                    // the same person; below it is a portal's key or a quest, whose step 0 has to
                    // exist.
                    if (link.Type is NpcLinkType.Page or NpcLinkType.Quest or NpcLinkType.QuestStart)
                        Assert.NotNull(NpcDb.Page(unique, link.Data));
                    if (link.Type == NpcLinkType.MapChange) Assert.NotNull(GameTables.Portal(link.Data));
                    if (link.Type == NpcLinkType.QuestLink) Assert.NotNull(DungeonDb.Step(link.Data, 0));
                }
            }
    }

    [Fact]
    public void Skills_show_effects_that_exist()
    {
        foreach (var index in Cells("SkillList", 0))
        {
            var skill = SkillDb.Get(index)!;
            // The name "0" means no effect. Any other name has to be found and have at least one
            // visual; a null result doesn't match the pattern and fails.
            foreach (var effect in (string[])[skill.EffectStart, skill.EffectUse, skill.EffectObject, skill.EffectMaintain])
                Assert.True(effect == "0" || SkillDb.Fx(effect) is { Visuals.Length: > 0 }, $"effect {effect} of skill {index}");
            Assert.InRange(skill.SatMale, 100, 5_000);
        }
        Assert.Equal([9], SkillRules.BuffIcons(SkillDb.Get(1100)!, 1, 1));
        Assert.Equal([12], SkillRules.BuffIcons(SkillDb.Get(1200)!, 1, 1));
    }

    [Fact]
    public void Dungeon_entrances_lead_into_a_dungeon_with_missions()
    {
        // Single throws unless the table has exactly one entrance, so adding a second dungeon
        // means turning this into a loop.
        var entrance = DungeonDb.Entrance(Cells("insdg_entrance", 1).Single())!;
        // The way goes from the entrance through the portal with its number to that portal's
        // target map, which has to be the dungeon's.
        var dungeon = DungeonDb.Info(GameTables.Portal(entrance.Unique)!.ToMap)!;
        Assert.True(GameTables.IsInsDungeonMap(dungeon.Map));
        Assert.NotNull(DungeonDb.Mission(dungeon.MissionGroup, 1));
        Assert.NotEmpty(NpcDb.Dialogue(entrance.MsgIndex));
        // EscapeKind is a portal's key as well: without that portal there would be no way out.
        Assert.NotNull(GameTables.Portal(dungeon.EscapeKind));
    }

    [Fact]
    public void No_message_number_stands_twice() =>
        Assert.Empty(Cells("chat_msg", 0).GroupBy(number => number).Where(group => group.Count() > 1).Select(group => group.Key));

    /// <summary>
    /// Gives one column in row order with duplicates kept, which the test for repeated message
    /// numbers relies on. A table that isn't there ends in an exception, so a misspelt name can't
    /// pass as an empty table.
    /// </summary>
    private static int[] Cells(string table, int column)
    {
        var cells = new List<int>();
        foreach (var row in Db.Get(table)!.Rows) cells.Add(row.Int(column));
        return [.. cells];
    }
}
