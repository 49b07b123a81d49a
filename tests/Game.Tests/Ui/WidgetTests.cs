/*
 * Checks single controls made by Ui: check box, bar, input field and skinned button. Controls that
 * are clicked get a root and a box, since the simulated mouse needs a place on the screen to hit;
 * the skinned button is sent its pointer events directly.
 */
namespace VQ.Game.Tests;

public sealed class WidgetTests : UiTest
{
    [Fact]
    public void A_check_box_tells_each_new_state()
    {
        var states = new List<bool>();
        var root = Ui.CreateRoot("HUD", 5);
        var box = Ui.Box(Ui.Check(root.Rt, "tips", false, 20, states.Add), 10, 10, 200, 40);
        Click(box);
        Click(box);
        Assert.Equal([true, false], states);
    }

    [Theory]
    [InlineData(float.NaN, 0, false)]
    [InlineData(0.0005f, 0.0005f, false)]
    [InlineData(0.4f, 0.4f, true)]
    [InlineData(1.7f, 1, true)]
    public void A_bar_shows_what_there_is(float fraction, float share, bool shown)
    {
        var bar = Ui.MakeBar(Boot.Root!, Ui.HpColor, 12);
        // Fills the bar first, so that a hidden fill is the work of the second call, which brings
        // no text and must keep this one.
        bar.Set(1, "full");
        bar.Set(fraction);
        Assert.Equal((share, shown, "full"), (bar.Fill.AnchorMax.X, bar.Fill.Active, bar.Text!.Text));
    }

    [Fact]
    public void A_typed_password_is_hidden_and_a_typed_word_is_not_translated()
    {
        var root = Ui.CreateRoot("HUD", 5);
        var field = Ui.Input(root.Rt, "hint", "ตกลง", password: true, type: TextContent.Alphanumeric);
        Assert.Equal(("••••", "ตกลง"), (field.Label!.Text, field.Text));
    }

    [Theory]
    [InlineData("สวัสดี\u200Bครับ… “ok?”", "Mei: สวัสดีครับ… “ok?”", 0)]
    [InlineData("你好", "Mei: ", 1)]
    [InlineData("café 5 €", "Mei: ", 1)]
    [InlineData("😀", "Mei: ", 1)]
    public void A_text_that_would_arrive_as_question_marks_is_refused_with_a_word(string pasted, string kept, int refusals)
    {
        var heard = 0;
        ServerText.Explain = _ => heard++;
        var field = Ui.Input(Ui.CreateRoot("HUD", 5).Rt, "hint", "Mei: ").ForServer();
        Ui.Box(field.Rt, 10, 10, 200, 40);
        Click(field.Rt);
        field.CaretToEnd();
        // A paste is refused as a whole: the plain letters of "café 5 €" are not kept either, and
        // two foreign letters bring one refusal. A zero-width space is dropped without a word.
        Input.FeedText(pasted);
        Frames();
        ServerText.Explain = null;
        Assert.Equal((kept, refusals), (field.Text, heard));
    }

    [Fact]
    public void A_skinned_button_shows_its_states_by_shade()
    {
        var image = Ui.Img(Boot.Root!, "button", Color.White);
        var button = image.Node.Add<SkinButton>();
        button.Label = Ui.Label(image.Node, "x", 20, Color.White);
        button.Tint = new Color(1, 0.62f, 0.56f);
        button.PointerEnter(new PointerEvent());
        button.PointerDown(new PointerEvent());
        // Pressed wins over hovered and multiplies the tint by 0.78: 0.62 becomes 0.4836.
        Assert.Equal(new Color(0.78f, 0.4836f, 0.4368f).Packed, image.Color.Packed);
        // The pointer is still down, yet the pressed shade goes and only the alpha is lowered.
        button.Interactable = false;
        Assert.Equal((button.Tint.WithAlpha(0.45f), 0.4f), (image.Color, button.Label.Color.A));
    }
}
