/*
 * Checks the life of a legacy window: how typed text, caret and focus fare when it is rebuilt,
 * hidden or shown, and where an item's tip is placed. Form is the window under test, with one text
 * field that each Build makes anew from Given. Show, Redraw and a new screen size take effect over
 * the next frame, so the tests call Frames before they look at Field.
 */
namespace VQ.Game.Tests;

public sealed class LegacyWindowTests : UiTest
{
    private sealed class TestKit() : LegacyKit("Test kit", 9)
    {
        protected override void Tick() { }
    }

    private sealed class Form(LegacyKit kit, string document) : LegacyWindow(kit)
    {
        /// <summary>
        /// What the window itself wants in the field, as opposed to what the player has typed.
        /// </summary>
        public string Given { get; set; } = "a";

        /// <summary>
        /// Replaced by each Build, so a reference kept from before a rebuild points to the old
        /// field.
        /// </summary>
        public TextField? Field { get; private set; }

        protected override string Document => document;

        protected override RectNode Build(LegacyLayout layout)
        {
            var win = Kit.Frame(layout, "form", Hide);
            Field = LegacyKit.Edit(layout, win, "NAME", Given);
            return win;
        }
    }

    [Fact]
    public void A_dialog_is_rebuilt_for_a_new_screen_size_and_typing_continues()
    {
        var dialog = new TestDialog("POINT 0 0 300 200");
        dialog.Add("EDITBOX", 0, "ID NAME", "POINT 10 10 100 20");
        var form = new Form(new TestKit(), dialog.Load().Name);
        Assert.True(form.Show());
        Frames();
        var first = form.Field!;
        Assert.True(first.HasFocus);        // the window's only one
        first.Text = "typed";
        first.Caret = 2;

        // The rebuild hands the same "a" to the new field, but the typed text and the caret are
        // carried over.
        Screen.Height += 100;
        Frames();
        Assert.NotSame(first, form.Field);
        Assert.Equal(("typed", 2, true), (form.Field!.Text, form.Field.Caret, form.Field.HasFocus));

        // Now the window's own text has changed, and it wins over what was typed.
        form.Given = "the window's";
        form.Redraw();
        Frames();
        Assert.Equal("the window's", form.Field.Text);

        // Hiding drops what was typed, so the window opens with Given again.
        form.Field.Text = "forgotten";
        form.Hide();
        Frames();
        form.Show();
        Frames();
        Assert.Equal(("the window's", true), (form.Field.Text, form.Field.HasFocus));
    }

    [Fact]
    public void One_Escape_closes_a_window_with_one_field_and_opening_it_takes_no_focus_from_another()
    {
        var dialog = new TestDialog("POINT 0 0 300 200", "AUTOCLOSE 1");
        dialog.Add("EDITBOX", 0, "ID NAME", "POINT 10 10 100 20");
        var form = new Form(new TestKit(), dialog.Load().Name);
        form.Show();
        Frames();
        // The field has the focus, yet one Escape is enough: it isn't used up by leaving the
        // field.
        Tap(Key.Escape);
        Assert.False(form.Open);

        var chat = Ui.Input(Ui.CreateRoot("chat", 6).Go, "chat", "");
        chat.Focus();
        form.Show();
        Frames();
        Assert.True(chat.HasFocus);
    }

    [Fact]
    public void What_is_typed_replaces_the_number_that_stood_in_the_field()
    {
        var dialog = new TestDialog("POINT 0 0 300 200");
        dialog.Add("EDITBOX", 0, "ID NAME", "POINT 10 10 100 20");
        var form = new Form(new TestKit(), dialog.Load().Name) { Given = "0" };
        form.Show();
        Frames();
        // Gives up the focus taken on opening, so that it is the click which focuses the field and
        // selects its "0". Otherwise the result could be "01000".
        UiEvents.Focus(null);
        Click(form.Field!.Node);
        Input.FeedText("1000");
        Frames();
        Assert.Equal("1000", form.Field.Text);
    }

    /// <summary>
    /// The tip is 300 x 26 and stands 18 from the pointer: top = 720 - 620 + 18 = 118. At x = 1200
    /// it changes to the left, 1200 - 18 - 300 = 882; at y = 10 it is held at 720 - 26 = 694.
    /// </summary>
    [Theory]
    [InlineData(100, 620, 118, 118)]
    [InlineData(1200, 620, 882, 118)]
    [InlineData(100, 10, 118, 694)]
    public void An_item_tip_stays_beside_the_pointer_and_on_the_screen(int x, int y, float left, float top)
    {
        var root = new TestKit().Root;
        Frames();
        var box = ItemTipBox.Draw(root.Rt, [new("", Color.White), new("", Color.White)], new Vector2(x, y))!;
        Assert.Equal((new Vector2(left, -top), new Vector2(300, 26)), (box.Anchored, box.Size));
    }
}
