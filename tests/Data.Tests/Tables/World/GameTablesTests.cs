/*
 * Checks GameTables, which gathers the world's tables into lookups for maps, monsters, pets, NPCs,
 * items and the hero. One test loads through Ensure and a TableFiles backend; the others put rows
 * into the emptied registry with Store and call Build before they ask. Registry, lookups and
 * language are shared by the process, so the constructor clears the registry and Dispose releases
 * the language files.
 */
using VQ.Net;
using static VQ.Data.Tests.TableFiles;

namespace VQ.Data.Tests;

public sealed class GameTablesTests : IDisposable
{
    private readonly LanguageFiles languages = new();

    public GameTablesTests() => Db.Clear();

    public void Dispose() => languages.Dispose();

    [Fact]
    public void The_world_is_loaded_a_table_a_frame_and_never_again()
    {
        using var files = new TableFiles();
        files["monsterlist"] = Json("5|หนูแดง");
        Run(GameTables.Ensure());
        // An equal count after the second Ensure proves that no file was asked for again. Just one
        // table exists here, so the load must also get past missing ones, which are logged as
        // errors.
        var asked = files.Asked.Count;
        Run(GameTables.Ensure());
        Assert.True(GameTables.Ready);
        Assert.Equal(asked, files.Asked.Count);
        Assert.Equal("หนูแดง", GameTables.Monster(5)?.Name);
        Assert.True(ThaiNames.IsName("หนูแดง"));
        Assert.Contains("[VQ] missing table npclist", files.Logged);
    }

    [Fact]
    public void Maps_are_named_and_sorted_by_the_words_of_their_row()
    {
        languages["en"] = "เมือง หยก\tJade Town\nแผนที่\tMap";
        // The words count in capitals only, so map 8 isn't a running map, and the first row of map
        // 7 wins, so it is no boss map.
        Store("mapkindinfo", "7|เมือง^sหยก|RUNNING|EVENT", "8||running", "9|x|SURVIVAL", "10|y|INSDUNGEON", "7|again|BOSS");
        // Only a #VILLAGEMAP row with 2 makes a siege map; its castle, 70, also answers to its own
        // number.
        Store("SiegeWarMapInfo", "#VILLAGEMAP|2|7|70", "#VILLAGEMAP|1|8|80", "#OTHER|2|9|90");
        // The first row wins, both for portal 3 and for the way from 7 to 8.
        Store("mapchange", "3|||7|8|100.9|200|-1.5|65537.5", "3|||9|9", "4|||7|8|1|1|1|1");
        Store("CastleGateList", "1||header", "1||gate", "2||second");
        GameTables.Build();

        // The language is chosen after Build, so names have to be translated when they are asked
        // for. The word list has a space where the table has ^s.
        GameLanguage.Select("en");
        Assert.Equal(("Jade Town", "Map 8", "Map 999"), (GameTables.MapName(7), GameTables.MapName(8), GameTables.MapName(999)));
        Assert.Equal((true, true, false, false),
            (GameTables.IsRunningMap(7), GameTables.IsEventMap(7), GameTables.IsBossMap(7), GameTables.IsRunningMap(8)));
        // Map 33 has no row, yet it is restricted for chases and party wars.
        Assert.Equal([7, 33], new[] { 7, 8, 9, 10, 33 }.Where(GameTables.ChaseForbidden));
        Assert.Equal([7, 9, 33], new[] { 7, 8, 9, 10, 33 }.Where(GameTables.PartyWarRestricted));
        Assert.Equal([7, 9, 10], new[] { 7, 8, 9, 10, 33 }.Where(GameTables.IsGuildWarExcludedMap));
        Assert.Equal([70, 70, 0, 0], new[] { 7, 70, 8, 9 }.Select(GameTables.SiegeWarMapNum));
        Assert.Equal([70], new[] { 7, 70, 80, 90 }.Where(GameTables.IsSiegeCastle));
        Assert.Equal(("gate", "second", null), (GameTables.CastleGateName(1), GameTables.CastleGateName(2), GameTables.CastleGateName(3)));
        Assert.Equal((8, 100.9f, 200f), (GameTables.Portal(3)!.ToMap, GameTables.Portal(3)!.FromCm.X, GameTables.Portal(3)!.FromCm.Z));
        // Each coordinate is cut to a whole number and keeps its low 16 bits: -1.5 becomes -1 and
        // so FFFF, 65537.5 becomes 65537 and so 0001.
        Assert.Equal((0xFFFF0001u, 0u), (GameTables.MovePoint(7, 8), GameTables.MovePoint(8, 7)));
        Assert.Equal((7, 7, 0), (GameTables.GmResourceId("map", "Jade Town"), GameTables.GmResourceId("map", "เมือง^sหยก"),
            GameTables.GmResourceId("map", "again")));
    }

    [Fact]
    public void Monsters_know_their_looks_and_their_loot()
    {
        static string Monster(int kind, string model, params (int Col, int Value)[] cells) =>
            string.Join('|', Enumerable.Range(0, 59).Select(col => col switch
            {
                0 => $"{kind}",
                1 => "name",
                6 => model,
                _ => cells.FirstOrDefault(c => c.Col == col).Value is not 0 and var value ? $"{value}" : "",
            }));

        Store("monsterlist",
            Monster(65, "L197.CHX", (51, 5), (55, 300), (58, 1), (53, 1), (57, 301)),
            Monster(66, "l001_b.chx", (51, 5), (55, 300), (7, 2)));
        // From the fifth cell on come groups of three cells, of which the first two are item and
        // rate. Item 0 is no loot.
        Store("MonsterDropItemList", "300||||1001|100||1002|40||1003|5", "301||||1004|1|x|1001|1|x|0|9000", "302||||9|9");
        Store("PetList", "5|fox|3|77|L001_B.chx|a/B.chx|old\\\\C.chx||x|10|20|30|1.5");
        GameTables.Build();

        var gathered = GameTables.Monster(65)!;
        // The name of 65 gains a space at its end, which is why a search for "name" finds 66
        // further down.
        Assert.Equal(("name ", true, "72", 1f), (gathered.Name, gathered.GatheringObject, gathered.DeathSound, gathered.Scale));
        Assert.Equal([300, 0, 301], gathered.DropGroups);
        // Monster 66 names group 300 as well but gets no drop groups.
        Assert.Equal((false, "77", 2f, 0),
            (GameTables.Monster(66)!.GatheringObject, GameTables.Monster(66)!.DeathSound, GameTables.Monster(66)!.Scale,
                GameTables.Monster(66)!.DropGroups.Sum()));

        // Rarity is relative to the group: 1004 with a rate of 1 is as common as 1001 beside it,
        // while 1003 with 5 against 100 is rarest. An item in two groups is listed once, and -1
        // asks for all.
        Assert.Equal(["1001,1004", "1002", "1003", "1001,1002,1003,1004"],
            new[] { 0, 1, 2, -1 }.Select(rarity => string.Join(',', GameTables.MonsterLoot(65, rarity))));
        Assert.Empty(GameTables.MonsterLoot(66, -1));
        Assert.Equal((66, 0), (GameTables.GmResourceId("monster", "name"), GameTables.GmResourceId("monster", "other")));

        GameTables.PetArt(5, 1, out var name, out var icon, out var monster);
        // The monster is found by model: L001_B.chx of the pet and l001_b.chx of monster 66 differ
        // only in case.
        Assert.Equal(("fox", 77, 66), (name, icon, monster));
        GameTables.PetArt(6, 1, out name, out icon, out monster);
        Assert.Equal(("", -1, 0), (name, icon, monster));
        // Grades beyond 1 to 3 take the nearest one. Folders before the model name are dropped,
        // with either kind of slash.
        Assert.Equal(["chars/pet/l001_b.vqcm 10", "chars/pet/b.vqcm 20", "chars/pet/c.vqcm 30"],
            new[] { 0, 2, 5 }.Select(grade => GameTables.PetAppearance(5, grade)!).Select(look => $"{look.Package} {look.TallCm}"));
        Assert.Equal((1.5f, 1f), (GameTables.PetSpeedFromHero(5), GameTables.PetSpeedFromHero(6)));
    }

    [Fact]
    public void Npcs_are_named_by_kind_and_by_place()
    {
        Store("mapkindinfo", "8|ถ้ำ^sมังกร");
        // Portal 1009 leads from map 6 to 8, so the NPC on map 6 takes the name of map 8. Portal
        // 1010 starts on map 7, so its NPC keeps its own name.
        Store("mapchange", "1009|||6|8", "1010|||7|8");
        Store("StaticNpc", "6||gate|1009", "6||gate^stwo|1010", "6||0|5", "7||nobody|0");
        Store("npclist", "3|smith||||||", "4|guard|||||1", "4|late");
        // Of a text with a quoted part only that part is spoken; a lone quote mark has no end and
        // stays as it is.
        Store("PetSpeechList", "1|\\\"hello\\\" there", "1|late", "2|plain", "3|\\\"");
        GameTables.Build();
        Assert.Equal(["ถ้ำ มังกร", "gate two", "", ""], new[] { 1009, 1010, 5, 0 }.Select(unique => GameTables.StaticNpcName(6, unique)));
        Assert.Equal(("smith", "guard", ""), (GameTables.NpcKindName(3), GameTables.NpcKindName(4), GameTables.NpcKindName(5)));
        Assert.True(GameTables.NpcShowJob(4));
        Assert.False(GameTables.NpcShowJob(3));
        Assert.Equal(("hello", "plain", "\"", null),
            (GameTables.PetSpeech(1), GameTables.PetSpeech(2), GameTables.PetSpeech(3), GameTables.PetSpeech(4)));
    }

    [Fact]
    public void The_hero_grows_and_runs_by_the_tables()
    {
        Store("characterexppoint", "1|5000000000", "2|0", "3|12.7");
        Store("AbilityBaseInfo", Ability(100, 15), Ability(102, 15), Ability(103, 14), Ability(141, 15));
        Store("AbilityCalcInfo", Calc(7, 30), Calc(8, 40));
        Store("KyungGongInfo", "2101||||600", "2102||||0");
        GameTables.Build();

        // Level 0 reads level 1. A zero or a missing row gives 4000000000, and 12.7 is cut to 12.
        Assert.Equal([5_000_000_000, 5_000_000_000, 4_000_000_000, 12, 4_000_000_000], new[] { 0, 1, 2, 3, 4 }.Select(GameTables.MaxExp));
        Assert.Equal((600f, 0f, 30f, 0f),
            (GameTables.KyunggongSpeed(2101), GameTables.KyunggongSpeed(2102), GameTables.PassiveSpeed(7), GameTables.PassiveSpeed(9)));
        Assert.True(GameTables.BattleRow(2, out var row));
        // The result is the position in the table: ability 102 is the second row, so 1.
        Assert.Equal(1, row);
        Assert.False(GameTables.BattleRow(41, out _));

        var abilities = new ABILITY_TOTALINFO();
        abilities.SetAbilityByte(0, 70);
        Assert.Equal((30f, 0f, 0f),
            (GameTables.HeroPassiveSpeed(abilities, 2), GameTables.HeroPassiveSpeed(abilities, 4), GameTables.HeroPassiveSpeed(null, 2)));
        abilities.SetAbilityByte(2, 71);
        abilities.SetAbilityByte(3, 70);
        // Byte value 70 leads to row 7 with speed 30, and 71 to row 8 with 40. The two aren't
        // added up, and byte 3 changes nothing because ability 103 is of kind 14.
        Assert.Equal(40f, GameTables.HeroPassiveSpeed(abilities, 2));

        static string Ability(int id, int kind) => $"{id}|||||||||||||{kind}";
        static string Calc(int level, int speed) => $"{level}||||||||||{speed}";
    }

    [Fact]
    public void Skills_and_items_have_light_rows()
    {
        Store("SkillList", "100|||5||||2|300||400|||||||||||||||||||900", "100|||9", "0|||1");
        // For these times the last row wins, while for skills and items the first does.
        Store("SAT", "100|1|1", "100|1500|1600");
        Store("itemlist", "70000|First_Sword|||||||3", "70000|late", "8|robe");
        GameTables.Build();
        var skill = GameTables.Skill(100)!;
        Assert.Equal((5, 2, 300, 400, 900, 1500),
            (skill.RestrictLevel, skill.WeaponKind, skill.Range, skill.TargetRange, skill.DelayTime, skill.AnimMs));
        Assert.Null(GameTables.Skill(0));

        // Row positions count the ignored duplicate too, so item 8 is at 2.
        Assert.Equal(("First_Sword", "#9", 3, 0, 2, -1),
            (GameTables.ItemName(70000), GameTables.ItemName(9), GameTables.WeaponTypeOfItem(70000), GameTables.WeaponTypeOfItem(0),
                GameTables.ItemRow(8), GameTables.ItemRow(9)));
        Assert.Equal((70000, 0), (GameTables.GmResourceId("item", "First_Sword"), GameTables.GmResourceId("item", "late")));
        // No Build follows: the item lookups have to notice by themselves that their table was
        // replaced.
        Store("itemlist", "9|new");
        Assert.Equal(("new", false), (GameTables.ItemName(9), GameTables.HasItem(8)));
    }
}
