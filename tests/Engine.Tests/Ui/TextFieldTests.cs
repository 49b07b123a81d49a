/*
 * Checks how a TextField takes keys, text, composition, presses and the clipboard. The constructor
 * builds one field with its label on a page and collects in ended what the Ended event tells.
 * Tests queue input through Input.Feed and then run frames in which the field handles it: Type
 * does both, Feed only queues, and With holds a modifier around the rest. Without focus a field
 * takes no text, so tests first call Focus or press on the field.
 */
using System.Numerics;

namespace VQ.Engine.Tests;

public sealed class TextFieldTests : SceneTest
{
    private readonly TextField field;
    private readonly List<string> ended = [];

    public TextFieldTests()
    {
        var box = Box(Page(), "field", 0, 0, 200, 40);
        box.Add<Image>();
        field = box.Add<TextField>();
        field.Label = Box(box, "text", 10, 0, 180, 40).Add<Label>();
        field.Ended += ended.Add;
    }

    private void Type(params object[] typed)
    {
        Feed(typed);
        Frames();
    }

    /// <summary>
    /// A string goes in as text, and a Key is pressed and released at once, before any frame has
    /// run. Keys bring no text of their own here, so a test that needs both feeds both.
    /// </summary>
    private static void Feed(params object[] typed)
    {
        foreach (var part in typed)
        {
            if (part is string text) Input.FeedText(text);
            else if (part is Key key)
            {
                Input.FeedKey(key, true);
                Input.FeedKey(key, false);
            }
        }
    }

    /// <summary>All of it comes at once, as in a slow frame.</summary>
    private void With(Key held, params object[] typed)
    {
        // The modifier goes up again before the first frame runs, so the keys must be read with
        // what was held when they came, not with what is held at the end.
        Input.FeedKey(held, true);
        Feed(typed);
        Input.FeedKey(held, false);
        Frames(2);
    }

    [Theory]
    [InlineData(Key.Return, "submitted ab")]
    [InlineData(Key.Escape, "escaped")]
    public void The_key_that_ends_a_wrapping_text_is_told_and_is_no_key_for_the_game(Key key, string told)
    {
        field.Multiline = true;
        field.EnterEnds = true;
        field.Submitted += text => ended.Add("submitted " + text);
        field.Escaped += () => ended.Add("escaped");
        field.Text = "b";
        field.Focus();
        field.Caret = 0;
        // The caret at 0 puts "a" before "b", and the \n stays out because EnterEnds is set. Ended
        // is told first, then the event for the key.
        Type("a\n", key);
        Assert.Equal(["ab", told], ended);
        Assert.False(UiEvents.GameKeyDown(key));
        Type(key);
        Assert.True(UiEvents.GameKeyDown(key));
    }

    [Fact]
    public void Enter_ends_the_text_in_the_frame_in_which_it_reads_as_down()
    {
        field.Focus();
        Type("สวัสดี", Key.Tab, " ab");
        // The key is left down, so a field that waited for its release would not end here.
        Input.FeedKey(Key.Return, true);
        Frames();
        Assert.Equal(["สวัสดี ab"], ended);
        Assert.False(field.HasFocus);
        Type("more");
        Assert.Equal("สวัสดี ab", field.Text);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Input_of_one_slow_frame_is_handled_in_order(bool byFinger)
    {
        var box = Box((RectNode)field.Node.Parent!, "second", 0, 100, 200, 40);
        box.Add<Image>();
        var second = box.Add<TextField>();
        second.Label = Box(box, "text", 10, 0, 180, 40).Add<Label>();
        field.Node.Add<TabMover>().Next = second;
        field.Focus();
        // "secret" is queued before TabMover has seen the Tab, since that looks only when a frame
        // runs. The text has to wait until the focus has moved, and the "!" likewise until the
        // press has brought it back.
        Feed("name", Key.Tab, "secret");
        var behindName = field.Rt.ToScreen(new Vector2(190, -20));
        if (byFinger)
        {
            Input.FeedTouch(1, TouchPhase.Began, behindName);
            Input.FeedTouch(1, TouchPhase.Ended, behindName);
        }
        else
        {
            Input.FeedMouse(behindName);
            Input.FeedButton(0, true);
            Input.FeedButton(0, false);
            // The mouse has left before the frame runs, so the press must count where it was made.
            // It lies behind "name", which puts the caret at the end.
            Input.FeedMouse(Vector2.Zero);
        }
        Input.FeedText("!");
        Frames(4);
        Assert.Equal(("name!", "secret"), (field.Text, second.Text));
    }

    private sealed class TabMover : Component
    {
        public TextField? Next;

        protected override void OnFrame()
        {
            if (Input.Down(Key.Tab)) Next!.Focus();
        }
    }

    [Fact]
    public void Keys_belong_to_the_input_method_while_it_composes()
    {
        field.Focus();
        Input.FeedComposition("wu", 2);
        Frames();
        Assert.Equal("wu", field.Label!.Text);
        // This Return only confirms the composed text. It must neither end the field nor read as
        // down for others, though the composition is over before the frame runs.
        Input.FeedKey(Key.Return, true);
        Input.FeedComposition("", 0);
        Input.FeedText("武");
        Frames();
        Assert.Equal("武", field.Text);
        Assert.False(Input.Down(Key.Return));
        Assert.Empty(ended);
        Input.FeedKey(Key.Return, false);

        field.Content = TextContent.Password;
        Input.FeedComposition("lin", 3);
        Frames();
        // One dot stands for the 武 that is already in the text, and three for the composed "lin".
        Assert.Equal("••••", field.Label.Text);
        field.Unfocus();        // in the midst of it
        Type(Key.Return);
        Frames();
        Assert.Equal("", Input.Composition.Text);
    }

    /// <summary>
    /// With a length marked, the caret stands at its end, 0 + 4 = 4; with -1 it stands at the start
    /// given. The input method counts whole characters but the result counts UTF-16 units, so
    /// behind 𠮷 it is 2, not 1.
    /// </summary>
    [Theory]
    [InlineData("wu shi", 0, 6, 6)]     // fcitx marks what lies before the caret
    [InlineData("wu shi", 0, 4, 4)]
    [InlineData("wu shi", 3, -1, 3)]
    [InlineData("𠮷a", 1, 0, 2)]
    public void The_caret_stands_in_the_composed_text_where_the_input_method_has_it(string composed, int start, int marked, int caret) =>
        Assert.Equal(caret, WindowEvents.CaretIn(composed, start, marked));

    [Fact]
    public void The_input_methods_list_stands_at_the_carets_line()
    {
        field.Text = "a\nb";
        field.Focus();
        Assert.Equal(field.Rt.ScreenRect, field.InputArea);
        field.Multiline = true;
        field.Caret = 0;
        var first = field.InputArea;
        field.CaretToEnd();
        // The second line begins where the first ends: Y is the lower edge of a rectangle, as the
        // screen counts upwards.
        Assert.Equal(first.Y, field.InputArea.Top, 0.01f);
        Assert.Equal(field.Label!.Lines[1].Height, field.InputArea.Height, 0.01f);
    }

    [Fact]
    [LogsErrors("on purpose")]
    public void A_listener_that_fails_does_not_end_the_frame()
    {
        field.Changed += _ => throw new InvalidOperationException("on purpose");
        field.Ended += _ => throw new InvalidOperationException("on purpose");
        field.Focus();
        Type("a", Key.Return);
        Assert.Equal("a", field.Text);
        Assert.False(field.HasFocus);
    }

    [Fact]
    public void Keys_edit_as_on_any_desktop()
    {
        var control = OperatingSystem.IsMacOS() ? Key.LeftCommand : Key.LeftControl;
        var word = OperatingSystem.IsMacOS() ? Key.LeftAlt : Key.LeftControl;
        field.Focus();
        Type("one two three");
        // Two words back the caret stands before "two". "and " goes in there and comes out again
        // with one Backspace, blank included, which leaves "two three" behind the caret to be
        // selected and cut.
        With(word, Key.Left, Key.Left);
        Type("and ");
        Assert.Equal("one and two three", field.Text);
        With(word, Key.Backspace);
        With(Key.LeftShift, Key.End);
        With(control, Key.X);
        Assert.Equal("one ", field.Text);
        Type(Key.Home);
        With(control, Key.V);
        Assert.Equal("two threeone ", field.Text);
        With(control, Key.A);
        Type("x");
        Assert.Equal("x", field.Text);
    }

    [Fact]
    public void Backspace_takes_a_thai_mark_and_delete_the_whole_letter()
    {
        field.Focus();
        Type("ที่นี่", Key.Backspace);
        Assert.Equal("ที่นี", field.Text);
        // Backspace above took one mark, but Delete takes ที่ whole, three characters. Right then
        // steps over นี in one go, so the x lands behind its vowel.
        Type(Key.Home, Key.Delete);
        Assert.Equal("นี", field.Text);
        Type(Key.Right, "x");
        Assert.Equal("นีx", field.Text);
    }

    /// <summary>
    /// What does not fit is dropped character by character, and the rest goes in. A Decimal keeps
    /// its first point, a Name loses digits and the second of two blanks, and Standard loses line
    /// breaks and tabs but keeps surrogate pairs whole.
    /// </summary>
    [Theory]
    [InlineData(TextContent.Integer, "-1a2.5", "-125")]
    [InlineData(TextContent.Decimal, "1.2.3", "1.23")]
    [InlineData(TextContent.Pin, "12-34", "1234")]
    [InlineData(TextContent.Name, "สมชาย  1x", "สมชาย x")]
    [InlineData(TextContent.Standard, "a\nb\tc😀😀", "abc😀😀")]
    public void Only_what_the_field_accepts_gets_in(TextContent content, string typed, string kept)
    {
        field.Content = content;
        field.Focus();
        Type(typed);
        Assert.Equal(kept, field.Text);
    }

    [Fact]
    public void With_a_thai_keyboard_a_number_takes_the_digit_on_the_key_and_what_is_refused_replaces_nothing()
    {
        field.Content = TextContent.Integer;
        field.Text = "12";
        field.Focus();
        Type("ถ");
        Assert.Equal("12", field.Text);
        // On a Thai keyboard the 3 key types "-" and the 5 key types "ถ", so the key decides and
        // not the text, even for a minus that could begin a number. Pad7 brings its own "7", which
        // must count once. The first digit replaces "12", which the refused ถ had left alone.
        Type(Key.Alpha3, "-", Key.Alpha5, "ถ", Key.Pad7, "7");
        Assert.Equal("357", field.Text);
    }

    [Fact]
    public void Alt_and_Enter_is_no_Enter()
    {
        field.Focus();
        Type("half a line");
        With(Key.LeftAlt, Key.Return);
        Assert.Empty(ended);
        Assert.True(field.HasFocus);
    }

    [Fact]
    public void Pasting_stops_at_the_limit_and_passwords_are_never_shown_or_copied()
    {
        field.Limit = 4;
        field.Content = TextContent.Password;
        field.Focus();
        Window.Clipboard = "secret";
        // V pastes and is cut to 4 characters, then A selects and C tries to copy. Had it worked,
        // the clipboard would hold "secr" or dots.
        With(OperatingSystem.IsMacOS() ? Key.LeftCommand : Key.LeftControl, Key.V, Key.A, Key.C);
        Assert.Equal("secr", field.Text);
        Assert.Equal("••••", field.Label!.Text);
        Assert.Equal("secret", Window.Clipboard);
    }

    [Fact]
    public void A_press_sets_the_caret_and_one_elsewhere_ends_the_editing()
    {
        field.Text = "0123456789";
        var third = field.Label!.Rt.ToScreen(new Vector2(field.Label.Characters[3].X + 1, -20));
        Input.FeedMouse(third);
        Input.FeedButton(0, true);
        Frames();
        Input.FeedButton(0, false);
        Type("x");
        Assert.Equal("012x3456789", field.Text);
        Input.FeedMouse(new Vector2(800, 100));
        Input.FeedButton(0, true);
        Frames();
        Assert.Equal(["012x3456789"], ended);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_text_larger_than_its_field_follows_the_caret_and_stays_where_it_is_pressed(bool page)
    {
        field.Multiline = field.Label!.Wraps = page;
        field.Text = string.Join(' ', Enumerable.Range(100, 50));
        field.Focus();
        Frames();
        Assert.True(Sees(field.Text.Length));
        field.Unfocus();
        Assert.True(Sees(0));

        // Character 5 is the 0 of "101". A press just right of its left edge puts the caret before
        // it, so the x typed later gives "1x01".
        Input.FeedMouse(field.Label.Rt.ToScreen(new Vector2(field.Label.Characters[5].X + 1, field.Label.Characters[5].Top - 5)));
        Input.FeedButton(0, true);
        Frames();
        Input.FeedButton(0, false);
        // A press gives the focus too, but here the text may not jump to its end as it does after
        // Focus.
        Assert.True(Sees(0));
        Type("x");
        Assert.StartsWith("100 1x01", field.Text);

        // Tells whether a character's upper left corner lies in the label's box. The text's length
        // is a valid index, as Characters has an entry behind the last one, which is where the
        // caret stands at the end.
        bool Sees(int character)
        {
            var place = field.Label!.Characters[character];
            var area = field.Label.Rt.Rect;
            return place.X >= area.X - 0.01f && place.X < area.Right && place.Top <= area.Top + 0.01f && place.Top > area.Y;
        }
    }
}
