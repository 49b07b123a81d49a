/*
 * Checks the skill tables as SkillDb and EffectNums present them: values by level, book options,
 * effects and the small lists. The constructor empties the shared registry, then a test stores its
 * rows, calls SkillDb.Build once and reads the results. The dragon effect is the exception: Build
 * writes it to LiveMiscSession, where it outlives the next Build.
 */
using VQ.Net;
using static VQ.Data.Tests.TableFiles;

namespace VQ.Data.Tests;

public sealed class SkillDbTests
{
    public SkillDbTests() => Db.Clear();

    [Fact]
    public void A_skill_has_its_values_for_each_level()
    {
        // From cell 69 on, a row holds blocks of 13 cells: a code, then its values for levels 1 to
        // 12. Code 47 thus has its level 5 value in cell 74, which is cut to 500 and added to the
        // 3000 of cell 17. Skill 6 loses its last separator, has 149 cells instead of 150 and is
        // refused.
        Store("SkillList",
            Skill(5, (1, "Fire_Palm"), (8, "300"), (10, "100"), (12, "1"), (17, "3000"), (20, "100"), (23, "50"), (24, "a.beff"),
                (43, "10"), (54, "21"), (69, "47"), (74, "500.5"), (82, "11"), (83, "9"), (94, "0"), (95, "101"), (96, "7.9")),
            Skill(5, (1, "late")),
            Skill(6, (8, "300"), (12, "1"), (24, "0"))[..^1]);
        Store("SAT", "5|1|1", "5|1500|1600");
        SkillDb.Build();

        var skill = SkillDb.Get(5)!;
        Assert.Equal(("Fire Palm", 300, 1500, 1600), (SkillDb.Name(5), skill.TargetRange, skill.SatMale, skill.SatFemale));
        // Mana stands in cells 43 to 54, and a level outside 1 to 12 takes the nearest end.
        Assert.Equal((10, 10, 21, 21), (skill.Mana(0), skill.Mana(1), skill.Mana(12), skill.Mana(20)));
        Assert.Equal((3000, 3500), (skill.LastsMs(4), skill.LastsMs(5)));
        // Code 11 has 9 at level 1 but 0 at level 12, and Has says false.
        Assert.Equal((9f, false, 7, true, true), (skill.V(11, -1), skill.Has(11), skill.SpecialState, skill.PreCast, skill.IsMugong));
        Assert.Equal((1, null, "#6"), (SkillDb.Count, SkillDb.Get(6), SkillDb.Name(6)));
    }

    [Fact]
    public void Options_belong_to_their_number_and_their_book()
    {
        // After the book number come pairs of option and value. Option 12 is dropped because the
        // array ends at 11, and the -100 of option 6 demands a MaxLife of at least 100.
        Store("SkillOptionList", "7|1|2|3|55001|1|4.5|2|0.1|12|99|6|-100", "8|1|2|3");
        SkillDb.Build();
        Assert.Equal((4, 0.1f, 7, 0),
            (SkillDb.OptionRange(7), SkillDb.OptionManaRate(7), SkillDb.OptionIndexOfBook(55001), SkillDb.OptionRange(8)));
        Assert.Equal([0, 4.5f, 0.1f, 0, 0, 0, -100, 0, 0, 0, 0, 0], SkillDb.BookOptions(55001)!);
        Assert.Equal([1, 2, 3], SkillDb.OptionMeta(7)!);
        Assert.Equal((false, true, true), (
            SkillDb.MeetsOptionMinimums(7, new WorldSession { MaxLife = 99 }),
            SkillDb.MeetsOptionMinimums(7, new WorldSession { MaxLife = 100 }),
            SkillDb.MeetsOptionMinimums(8, new WorldSession())));
    }

    [Fact]
    public void Effects_are_found_by_name_and_by_number()
    {
        // The backslashes are JSON escapes, as Json puts cells between quotes unchanged. Damage
        // parts that aren't a full pair are skipped.
        Store("skill_fx",
            """skill_a|3|40|1:10;2:20;;x;:5|7:100|{\"keys\":[{\"model\":\"m\",\"caster\":true,\"frame\":5,\"alpha\":0.5,\"pos\":[1,2,3]}],\"next\":\"b\"}""",
            "broken|1|2|||{oops",
            "short|1|2|3");
        // A name already in skill_fx isn't replaced by basic_fx, whatever its case.
        Store("basic_fx", "SKILL_A|9|9||", "basic|9|9||");
        Store("effect_list", "12|Skill_a|basic", "40|skill_A|", "5|none|woman", "-1|x|y", "2000000000|basic|", "header|a|b");
        SkillDb.Build();

        var effect = SkillDb.Fx("SKILL_A")!;
        Assert.Equal(("skill_a", 3, 40, "b"), (effect.Name, effect.Motion, effect.EndFrame, effect.Next));
        Assert.Equal([[1, 10], [2, 20]], effect.Damage);
        Assert.Equal(("m", true, 5, 0.5f, 3f),
            (effect.Visuals[0].model, effect.Visuals[0].caster, effect.Visuals[0].frame, effect.Visuals[0].alpha,
                effect.Visuals[0].pos![2]));
        Assert.Empty(SkillDb.Fx("broken")!.Visuals);
        Assert.Equal((3, null, null), (SkillDb.FxCount, SkillDb.Fx("short"), SkillDb.Fx("")));

        // The first row with a name wins, so 12 comes before 40. A match in the first script cell
        // beats one in the second, so "Basic" gives 2000000000 and not 12.
        Assert.Equal((12, 5, 2_000_000_000, -1, -1),
            (EffectNums.Find("SKILL_a"), EffectNums.Find("woman"), EffectNums.Find("Basic"), EffectNums.Find("x"), EffectNums.Find("")));
        Assert.Equal(("Skill_a", "basic", null, null),
            (EffectNums.Script(12, false), EffectNums.Script(12, true), EffectNums.Script(5, true), EffectNums.Script(-1, false)));
        // An empty second script falls back to the first.
        Assert.Equal("skill_A", EffectNums.Script(40, true));
    }

    [Fact]
    public void Books_sides_states_and_the_dragon_come_from_their_lists()
    {
        Store("itemlist", Book(9601, 701), Book(9602, 701), "9603|||||1024");
        // Skill 801 is in both lists and the later one decides; the 900 isn't read as a skill,
        // since it stands before the skill cells.
        Store("JobSkillList", "#GEUKMA|0|800|801", "#HWAKUNG|900|801", "#OTHER|0|802");
        Store("SkillchangeList", "1|0|2", "1|0|3", "4|0");
        Store("StateInfo", "3|1|2|3|4|5", "4|1");
        Store("buf_msg", "10|old", "10|แข็งแกร่ง");
        Store("DragonEffect", "dragon.beff|0");
        SkillDb.Build();

        Assert.Equal((9601, 0), (SkillDb.BookOf(701), SkillDb.BookOf(702)));
        Assert.Equal([2, 1, 0, 0], new[] { 800, 801, 802, 900 }.Select(SkillDb.StageSide));
        Assert.Equal((2, 0), (SkillDb.ChangedSkill(1), SkillDb.ChangedSkill(4)));
        Assert.Equal([1, 2, 3, 4, 5], SkillDb.State(3)!);
        Assert.Equal((null, "แข็งแกร่ง", ""), (SkillDb.State(4), SkillDb.BuffName(10), SkillDb.BuffName(11)));
        Assert.Equal(("dragon.beff", 1u), (LiveMiscSession.DragonEffect, LiveMiscSession.DragonEffectMin));
        // A comment row changes nothing, so the values of the previous Build stay. The minimum had
        // been raised from 0 to 1.
        Store("DragonEffect", "//comment|9");
        SkillDb.Build();
        Assert.Equal(("dragon.beff", 1u), (LiveMiscSession.DragonEffect, LiveMiscSession.DragonEffectMin));

        // The 44 separators put the skill number in cell 48.
        static string Book(int item, int skill) => $"{item}||||1024{new string('|', 44)}{skill}";
    }

    private static string Skill(int index, params (int Col, string Value)[] cells)
    {
        // Cells not set stay null, which Join writes as empty.
        var row = new string[150];
        row[0] = $"{index}";
        foreach (var (col, value) in cells) row[col] = value;
        return string.Join('|', row);
    }
}
