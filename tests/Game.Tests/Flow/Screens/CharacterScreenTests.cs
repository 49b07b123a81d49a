/*
 * Tests choosing a character and then a channel, through clicks, held presses and keys. The
 * listener only records events and never changes the screen, so a test can go on after "logout" or
 * "enter" as if nothing had happened.
 */
namespace VQ.Game.Tests;

public sealed class CharacterScreenTests : FrontTest
{
    /// <summary>
    /// Two cards leave two of the four slots free. Only the first has equipment to show, and only
    /// the second is a woman, which selects the other portrait.
    /// </summary>
    private readonly CharSelectModel two = new()
    {
        Cards =
        [
            new CharacterCard { Name = "First", Level = 7, Weapon = 8, Details = [("หมวก", "Straw hat")] },
            new CharacterCard { Name = "Second", Woman = true },
        ],
    };

    [Fact]
    public void Escape_leads_from_a_characters_details_to_the_list_and_from_there_out()
    {
        Front.ShowCharacters(two);
        Click("รายละเอียด");
        Assert.Contains("โจมตีหมู่", Shown(Screens));
        Click("อุปกรณ์");
        Assert.Contains("Straw hat", Shown(Screens));
        Key(Engine.Key.Escape);
        Assert.DoesNotContain("Straw hat", Shown(Screens));
        // The delete button sits in a menu that stays open after the click. The next Escape closes
        // that menu, and only the one after it logs out.
        Click("···");
        Click(Txt.CharDeleteLong);
        Key(Engine.Key.Escape);
        Assert.False(Has(Screens, "button " + Txt.CharDeleteLong));
        Assert.Equal("delete 0", Heard);
        Key(Engine.Key.Escape);
        Key(Engine.Key.Return);
        Assert.Equal("logout, enter 0", Heard);
    }

    [Fact]
    public void Slots_highlight_their_character_or_make_a_new_one()
    {
        Front.ShowCharacters(two);
        // Slots are told apart by node name: a taken one has an empty caption, a free one a plus.
        var slots = Named(Screens, "characters").Children.OfType<RectNode>().Where(n => n.Name is "button " or "button +").ToArray();
        Assert.Equal(["button ", "button ", "button +", "button +"], slots.Select(s => s.Name));
        Assert.Equal([0, 0.5f], slots.Take(2).Select(s => Named(s, "portrait").Get<RawImage>()!.Uv.X));
        Click(slots[1]);
        Click("+");
        Assert.Equal("highlight 1, open create", Heard);

        // Without characters neither Enter nor the button may send an index.
        Front.ShowCharacters(new CharSelectModel());
        Assert.Contains(Txt.CharNewHint, Shown(Screens));
        Key(Engine.Key.Return);
        Click(Txt.CharEnter);
        Assert.Equal("", Heard);
    }

    [Fact]
    public void A_short_press_turns_the_character_by_a_step_and_a_long_one_for_as_long_as_it_lasts()
    {
        Front.ShowCharacters(two);
        var arrow = Named(Screens, "button ›");
        // The angle is static and may still hold the value of another test.
        CharacterPreview.TurnDeg = 0;
        Click(arrow);
        Assert.Equal(30, CharacterPreview.TurnDeg);

        Press(arrow);
        // Holding for 61 frames adds about 120 degrees to the 30 of the click; 5 degrees of
        // tolerance cover the frame timing.
        Frames(61);
        Release();
        Assert.Equal(30 + 120, CharacterPreview.TurnDeg, 5f);

        // Leaving the button ends the turning, and coming back with the mouse still down doesn't
        // resume it, so the angle stays near 150.
        Press(arrow);
        Point(Named(Screens, "button " + Txt.Logout));
        Point(arrow);
        Frames(30);
        Release();
        Assert.Equal(30 + 120, CharacterPreview.TurnDeg, 5f);
    }

    [Fact]
    public void Channels_fill_pages_and_explain_their_rates()
    {
        // Rates repeat every five rows. 1, 1.005 and 0 get no rate text, 1.5 and 2 do; row 8 has 8
        // % 5 = 3 and so shows x2, but no PK.
        var rows = Enumerable.Range(0, 9)
            .Select(i => new ChannelRow { Index = i, ExpRate = new[] { 1, 1.005f, 1.5f, 2, 0 }[i % 5], Pk = i == 3 }).ToArray();
        Front.ShowChannels(rows);
        var channelTexts = new[] { "แชนแนล 2   ผู้เล่น 0", "แชนแนล 3   ผู้เล่น 0   EXP x1.5", "แชนแนล 4   ผู้เล่น 0   EXP x2   PK", "แชนแนล 5   ผู้เล่น 0" };
        foreach (var name in channelTexts)
            Assert.True(Has(Screens, "button " + name), name);
        // Pages wrap around: back from the first of two leads to the second, which holds channel
        // 9. Captions count from 1, events from 0.
        Click("<");
        Assert.Contains("2 / 2", Shown(Screens));
        Click("แชนแนล 9   ผู้เล่น 0   EXP x2");
        Click(">");
        Assert.Contains("1 / 2", Shown(Screens));
        Key(Engine.Key.Return);
        Assert.Equal("channel 8, channel 0", Heard);

        // The explanation makes the panel 164 taller, and the second click must restore the old
        // height exactly.
        var height = Named(Screens, "panel").Height;
        Click("i");
        Assert.Equal(height + 164, Named(Screens, "panel").Height);
        Click("i");
        Assert.Equal(height, Named(Screens, "panel").Height);
    }
}
