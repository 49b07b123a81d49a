/*
 * Pins down the JSON text of HuntSettings, the usual settings that a damaged text gives, the quick
 * slot that a page and a key name, and the range of BotStepper.
 */
namespace VQ.Game.Tests;

public class HuntSettingsTests
{
    [Fact]
    public void Settings_are_stored_under_their_own_names_and_come_back()
    {
        var settings = new HuntSettings { metres = 12, trash = [8000, 8007] };
        settings.attacks[1].Used();
        settings.helpers[22] = true;
        var text = settings.ToJson();

        Assert.StartsWith("""{"metres":12,"map":0,"x":0,"z":0,"reviveMinutes":1,"fixedPoint":false,""", text);
        Assert.EndsWith("""[8000,8007],"heal":{"enabled":false,"useQuick":false,"skill":0,"slot":0,"seconds":2,"percent":50}}""", text);
        Assert.Equal(text, HuntSettings.FromJson(text).ToJson());
    }

    /// <summary>
    /// One bad value spoils the whole text: a name given twice isn't settled in favour of either
    /// value, and a bare null still gives a settings object.
    /// </summary>
    [Theory]
    [InlineData("""{"unknown":1,"attacks":null,"helpers":[false],"restPercent":[0,0,0,9],"heal":7,"potions":[{},null]}""")]
    [InlineData("""{"metres":"far"}""")]
    [InlineData("""{"metres":1,"metres":2}""")]
    [InlineData("""{"trash":[null]}""")]
    [InlineData("[1")]
    [InlineData("null")]
    public void A_damaged_text_gives_the_usual_settings(string text) =>
        Assert.Equal(new HuntSettings().ToJson(), HuntSettings.FromJson(text).ToJson());

    /// <summary>
    /// Pages count from 1 and are held to 1 to 4, and key 0 is the tenth: page 1 with key 0 gives
    /// slot 9, page 7 becomes page 4 and gives 39.
    /// </summary>
    [Theory]
    [InlineData(39, 1, 0, 9)]
    [InlineData(7, 0, 1, 0)]
    [InlineData(7, 7, 0, 39)]
    [InlineData(19, 2, 1, 10)]
    public void Page_and_key_name_a_quick_slot(int slot, int page, int key, int expected) =>
        Assert.Equal(expected, new HuntRule { slot = slot, Page = page, Key = key }.slot);

    /// <summary>
    /// The range is 0 to 10. A value already above it isn't pulled in: 15 stays at 15 going up and
    /// goes to 14 going down.
    /// </summary>
    [Theory]
    [InlineData(false, 15, 1, 15)]
    [InlineData(false, 15, -1, 14)]
    [InlineData(false, 3, -10, 0)]
    [InlineData(true, 10, 1, 0)]
    [InlineData(true, 0, -1, 10)]
    public void A_stepper_keeps_to_its_range_or_rolls_over(bool rollsOver, int current, int steps, int expected) =>
        Assert.Equal(expected, new Legacy.BotStepper(0, 10, 1, rollsOver).Next(current, steps));
}
