/*
 * Checks each hunt helper against the last art in its list.
 */
namespace VQ.SampleContent.Tests;

[Collection(SampleWorld.Shared)]
public sealed class HuntHelperTests
{
    // Otherwise the hunt would cast it again without end.
    [Fact]
    public void Every_helper_has_an_art_that_lights_the_buff_which_the_hunt_looks_for() => Assert.All(HuntHelper.All, helper =>
    {
        var art = SkillDb.Get(helper.Skills[^1]);
        Assert.NotNull(art);
        Assert.Equal(helper.Needs == HuntHelper.Need.Target, art.HasAttack);
        // Icon 0 means that no buff is looked for; any other must be among those the art lights.
        if (helper.Icon != 0) Assert.Contains(helper.Icon, SkillRules.BuffIcons(art, sung: 1, kindBits: 1));
    });
}
