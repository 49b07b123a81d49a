/*
 * Checks the pure rules of SkillRules and ComboRules: mana cost, buff icons, cast start, slot
 * pages, attack timing and message numbers. No table is loaded; a test fills a SkillInfo by hand
 * or passes plain numbers, so the cases don't depend on order.
 */
namespace VQ.Data.Tests;

public sealed class SkillRulesTests
{
    [Theory]
    [InlineData(0, 0, 0, 72)]
    [InlineData(0, 64, 0, 76)]
    [InlineData(0, 128, 0, 76)]
    [InlineData(0, 65, 0, 85)]
    [InlineData(0, 7, 0, 100)]
    [InlineData(10, 7, 0, 90)]
    [InlineData(10, 7, 0.5f, 135)]
    [InlineData(0, 7, -0.3f, 71)]
    [InlineData(0, 7, -2f, 0)]
    public void Mana_is_cut_to_whole_numbers_at_each_step(int spend, int stage, float optionRate, int mana)
    {
        // Level 3 reads index 2. With stage 7 the base of 100 is unchanged, spending 10 leaves 90,
        // and a rate of 0.5 makes it 135. A rate of -0.3 gives 71 where plain arithmetic gives 70,
        // so the order of the cuts matters; the cost doesn't go below 0.
        var skill = new SkillInfo();
        skill.NeedMana[2] = 100;
        Assert.Equal(mana, SkillRules.ManaNeed(skill, 3, spend, stage, optionRate));
    }

    /// <summary>
    /// The joined text also fixes the order of the icons and keeps repeats, such as 22 twice. The
    /// element changes the icon: code 15 gives 7 for element 0 but 2 for element 2. With no kind
    /// bits there are no icons.
    /// </summary>
    [Theory]
    [InlineData("28 54 25 34 24", 0, 3, "36,10,11,18")]
    [InlineData("22 23", 3, 1, "9,15")]
    [InlineData("23 21 48", 7, 1, "24")]
    [InlineData("20 21 49", 4, 1, "12,22,22")]
    [InlineData("59", 0, 1, "37")]
    [InlineData("58", 0, 1, "45")]
    [InlineData("100 15 28", 0, 3, "133,7")]
    [InlineData("15", 2, 3, "2")]
    [InlineData("41 43 44 46 51", 4, 2, "31,33,30,29,28")]
    [InlineData("12 46", 0, 3, "8,29")]
    [InlineData("12 46", 0, 0, "")]
    public void Icons_follow_the_values_of_a_skill(string codes, int element, int kindBits, string icons)
    {
        var skill = new SkillInfo { Attrib = element };
        foreach (var code in codes.Split(' ')) skill.SetArray(int.Parse(code), Enumerable.Repeat(1f, 12).ToArray());
        Assert.Equal(icons, string.Join(',', SkillRules.BuffIcons(skill, 5, kindBits)));
    }

    [Fact]
    public void A_value_that_is_still_zero_at_this_level_counts_as_none()
    {
        var skill = new SkillInfo { TieUp = 2, SpeedType = 1, Immune = 1 };
        // Code 59 has a value at level 12 alone. At level 5 it counts as missing, so icon 45
        // appears in place of 37.
        skill.SetArray(59, [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1]);
        Assert.Equal([25, 45, 3, 4], SkillRules.BuffIcons(skill, 5, 3));
        Assert.Equal([25, 37, 3, 4], SkillRules.BuffIcons(skill, 12, 3));
    }

    [Fact]
    public void Only_the_highest_stages_skip_the_start_of_a_cast()
    {
        var skill = new SkillInfo { EffectStart = "a.beff", EffectStartTime = 1, CanSkipEffect = true };
        // Skipping takes both a high enough stage and the last argument: 64 fails on the first,
        // 129 on the second. A skill without a start effect has no start motion to skip.
        Assert.False(SkillRules.NeedsStartMotion(skill, 65, true));
        Assert.True(SkillRules.NeedsStartMotion(skill, 64, true));
        Assert.True(SkillRules.NeedsStartMotion(skill, 129, false));
        Assert.False(SkillRules.NeedsStartMotion(new SkillInfo(), 0, false));
    }

    [Fact]
    public void Pages_grow_by_five_slots()
    {
        // The first page has 10 slots at 0 and is full with 25 at 3; the second opens with 5 at 4.
        Assert.Equal([5, 10, 15, 25, 25], new[] { -1, 0, 1, 3, 6 }.Select(SkillRules.UsablePage1));
        Assert.Equal([0, 0, 5, 15], new[] { 0, 3, 4, 6 }.Select(SkillRules.UsablePage2));
    }

    [Theory]
    [InlineData(1, 71, 11)]
    [InlineData(7, 101, 13)]
    [InlineData(10007, 101, 12)]
    [InlineData(18, 136, 12)]
    [InlineData(36, 226, 12)]
    [InlineData(57, 136, 12)]
    [InlineData(80, 101, 13)]
    [InlineData(81, 110, 4)]
    [InlineData(51, 0, 12)]
    [InlineData(10100, 0, 12)]
    public void Steps_have_a_motion_and_a_moment_to_hit(int skill, int motion, int frame)
    {
        // Motion 0 means there is none, yet the hit still gets a delay: 12 frames at 30 a second,
        // 0.4 seconds.
        Assert.Equal(motion, ComboRules.AttackMotion(skill));
        Assert.Equal(frame / 30f, ComboRules.HitDelaySeconds(skill));
    }

    [Fact]
    public void Messages_and_combos_have_their_gaps()
    {
        Assert.Equal([0, 2776, 2781, 0, 0, 2832, 2833, 0], new[] { 0, 1, 6, 7, 8, 10, 11, 12 }.Select(SkillRules.WeaponMsg));
        Assert.Equal([2787, 2782, 2786, 0, 2788], new[] { 0, 1, 5, 6, 7 }.Select(SkillRules.AttribMsg));
        Assert.Equal([0, 7, 80, 0], new[] { -1, 0, 11, 12 }.Select(ComboRules.ComboMin));
        // The numbers lie on both sides of each edge of the ranges 1 to 36, 50 to 57 and 80 to 85.
        Assert.Equal([1, 36, 50, 57, 80, 85], new[] { 0, 1, 36, 37, 49, 50, 57, 58, 79, 80, 85, 86 }.Where(ComboRules.IsCombo));
    }
}
