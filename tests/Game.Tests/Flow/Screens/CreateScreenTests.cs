/*
 * Tests the screen on which a character is made: where the preview stands, how choices change the
 * form, and what a name check shows. The screen writes the choices into the CreateForm it was
 * given and reports them; the listener answers by setting the hair and face counts for the gender,
 * and the screen must then use those new counts.
 */
namespace VQ.Game.Tests;

public sealed class CreateScreenTests : FrontTest
{
    /// <summary>
    /// The counts match what the listener sets for a man. xUnit makes a new instance for each test
    /// case, so changes to the form don't reach the next one.
    /// </summary>
    private readonly CreateForm form = new()
    {
        HairCount = 8,
        FaceCount = 5,
        WeaponNames = ["sword", "fist", "blade"],
        ClothNames = ["blue", "red"],
        ShoeNames = ["straw"],
    };

    [Theory]
    [InlineData(1280, 720, 0.46875f, 0.158f, 0.52f)]
    [InlineData(960, 720, 0.47f, 0.138f, 0.52f)]
    [InlineData(720, 1280, 0.5f, 0.512f, 0.4375f)]
    public void The_character_stands_in_the_gap_between_the_panels(int width, int height, float x, float feet, float tall)
    {
        Resize(width, height);
        Front.ShowCreate(form);
        Assert.Equal((x, feet, tall), (Front.PreviewStage.X, Front.PreviewStage.Y, Front.PreviewStage.Z), (a, b) =>
            MathF.Abs(a.Item1 - b.Item1) < 0.002f && MathF.Abs(a.Item2 - b.Item2) < 0.002f && MathF.Abs(a.Item3 - b.Item3) < 0.002f);
        // Leaving the screen must clear the preview's place.
        Front.ShowLogin(new LoginForm());
        Assert.Equal((default, default), (Front.PreviewStage, Front.PreviewViewport));
    }

    [Fact]
    public void Choices_wrap_around_and_start_over_when_the_gender_changes()
    {
        Front.ShowCreate(form);
        // Choices are shown as letters, eight hairs being A to H. One step back from A wraps
        // around to H, and the next step forward returns to A.
        Click(Named(Named(Screens, Txt.Hair), "button ‹"));
        Assert.Contains("H / H", Shown(Screens));
        Click(Named(Named(Screens, Txt.Hair), "button ›"));
        Click(Named(Named(Screens, Txt.Face), "button ›"));
        Assert.Contains("A / H", Shown(Screens));
        // With a single pair of shoes the step leads back to 0, but is reported all the same: five
        // clicks, five times "changed".
        Click(Named(Named(Screens, Txt.Shoes), "button ›"));
        Click("blade");
        Assert.Equal((1, 0, 2), (form.Face, form.Shoes, form.Weapon));
        Assert.Equal("changed, changed, changed, changed, changed", Heard);

        Click(Txt.Female);
        // The second click changes nothing and isn't reported. The first put the face back from 1
        // to 0 and cut the hairs to five, hence "A / E".
        Click(Txt.Female);
        Assert.Equal((0, "changed"), (form.Face, Heard));
        Assert.Contains("A / E", Shown(Screens));
    }

    [Fact]
    public void A_free_name_glints_only_if_it_is_still_the_one_that_was_checked()
    {
        Front.ShowCreate(form);
        Key(Engine.Key.Tab);
        Type("Lily");
        Click(Txt.CheckName);
        Assert.Contains(Txt.NameChecking, Shown(Screens));
        // The listener has only answered "checking"; here the test gives the server's reply.
        Front.SetNotice(Txt.NameFree, false);
        Assert.True(Has(Screens, "name ready glint"));
        Frames(42);
        Assert.False(Has(Screens, "name ready glint"));

        Key(Engine.Key.Tab);
        Type("9");
        Assert.DoesNotContain(Txt.NameFree, Shown(Screens));
        // A late reply for "Lily" arrives when the field says "Lily9", so it must not glint.
        Front.SetNotice(Txt.NameFree, false);
        Assert.False(Has(Screens, "name ready glint"));
        Key(Engine.Key.Return);
        Assert.Equal("check Lily, create Lily9", Heard);
    }
}
