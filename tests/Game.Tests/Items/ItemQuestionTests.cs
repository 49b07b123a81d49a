/*
 * Checks the questions the item window asks: numbers, confirmations, a shout and a choice from a
 * list. Each question gets callbacks that write to Heard, so the list shows which answer was given
 * and how often. The tests disturb an open question with resizes, further questions, hiding and
 * hasty clicks, and expect exactly one answer to each confirmation they ask.
 */
namespace VQ.Game.Tests;

public sealed class ItemQuestionTests : ItemWindowTest
{
    /// <summary>
    /// Too much is cut to the maximum, so 2500 of 50 gives 50. Text without a number gives 1, and
    /// so does a maximum of 0, as the lower bound wins. The last case is beyond the range of an
    /// int, so amounts have to stay long.
    /// </summary>
    [Theory]
    [InlineData("7", 50, "7")]
    [InlineData("2500", 50, "50")]
    [InlineData("-", 50, "1")]
    [InlineData("9", 0, "1")]
    [InlineData("4000000000", 9_000_000_000, "4000000000")]
    public void A_typed_number_survives_a_new_screen_and_is_kept_within_its_range(string typed, long max, string answer)
    {
        Items.AskAmount("how many", max, 1, n => Heard.Add($"{n}"), () => Heard.Add("cancel"));
        Input.FeedText(typed);
        Frames();
        // The new screen size comes while the number is half entered; text and focus both have to
        // outlast it.
        Resize(720, 1280);
        Assert.True(Items.Typing);
        Tap(Key.Return);
        Assert.Equal([answer], Heard);
    }

    [Fact]
    public void Escape_cancels_the_number_and_leaves_the_bag_open()
    {
        Items.AskCount("how many", 9, 1, n => Heard.Add($"{n}"), () => Heard.Add("cancel"));
        Tap(Key.Escape);
        Assert.Equal(["cancel"], Heard);
    }

    [Fact]
    public void A_question_lies_above_the_window_that_asks_it_and_blocks_the_cells()
    {
        Ask("a");
        Resize(1400, 800);
        // A right click on a covered cell: had it got through, the bag's events would stand in
        // Heard too.
        Click(Cell(0), button: 1);
        // A cover over the whole screen on another root that takes clicks. The button is still
        // reached, so the dialog lies above it.
        Ui.Stretch(Ui.Img(Ui.CreateRoot("asking", 9).Rt, "cover", Color.White, raycast: true).Rt);
        Click(Part("button yes"));
        // The question is already answered, so closing must not add a "no".
        Items.CloseDialogs();
        Assert.Equal(["a yes"], Heard);
    }

    [Fact]
    public void Escape_answers_a_question_with_no_and_leaves_the_bag_beneath_it_open()
    {
        Ask("a");
        Tap(Key.Escape);
        Assert.Equal(["a no"], Heard);
        Assert.True(Items.InventoryOpen);
    }

    [Fact]
    public void Every_question_gets_one_answer_even_when_an_answer_asks_again()
    {
        // Asking "c" closes "a" with a no, and that answer asks "b". Then "b" has to give way to
        // "c" with a no of its own, and hiding the window answers "c".
        Items.AskConfirm("a", "yes", "no", null, () => Ask("b"));
        Ask("c");
        Assert.Single(Part("dialogs").Children, box => box.Alive);
        Items.Show(false);
        Assert.Equal(["b no", "c no"], Heard);
        Assert.False(Items.ConfirmOpen);
    }

    [Fact]
    public void Impatient_clicks_answer_one_question_and_reach_nothing_that_lies_beneath_it()
    {
        // Lies beneath the dialogs and asks "b" when clicked, so a click that falls through shows
        // up as a new question.
        var good = Ui.Stretch(Ui.Img(Ui.CreateRoot("shop", 9).Rt, "good", Color.White, raycast: true).Rt);
        good.Add<Button>().Clicked += () => Ask("b");
        Ask("a");
        // Lets the question stand for a while, since clicks right after it appears are ignored.
        Frames(30);
        Input.FeedMouse(Part("button yes").ScreenRect.Center);
        // The first click answers; the other five land where the button was and must not reach the
        // goods beneath.
        ClickOnAndOn(6);
        Assert.Equal(["a yes"], Heard);

        Frames(30);
        ClickOnAndOn(6);        // the first one asks
        Assert.True(Items.ConfirmOpen);
        Assert.Equal(["a yes"], Heard);
        Input.FeedMouse(new Vector2(20, 20));
        Frames(30);
        ClickOnAndOn(1);        // beside the question lies nothing to click either
        Assert.Equal(["a yes"], Heard);

        Input.FeedMouse(Part("button yes").ScreenRect.Center);
        ClickOnAndOn(1);
        // Asked with no pause after the last click. The eight clicks take 72 frames, and just one
        // of them may answer.
        Ask("c");
        Frames();
        ClickOnAndOn(8);        // a player who never pauses is heard after a second
        Assert.Equal(["a yes", "b yes", "c yes"], Heard);

        void ClickOnAndOn(int times)
        {
            for (var i = 0; i < times; i++)
            {
                Input.FeedButton(0, true);
                Frames(2);
                Input.FeedButton(0, false);
                Frames(7);
            }
        }
    }

    [Fact]
    public void A_dialog_whose_document_is_missing_still_answers_the_question_in_its_place()
    {
        Ask("a");
        // The new dialog can't be drawn, but it has already displaced the question, which must get
        // its "no" all the same.
        Items.DrawRedistribution(new(new(), 0, 0, 0, 0, false) { ChangeTab = _ => { }, Select = _ => { }, ChangeGrade = _ => { } });
        Assert.Equal(["a no"], Heard);
        Assert.False(Items.ConfirmOpen);
    }

    [Fact]
    public void A_refused_shout_stays_for_correction()
    {
        // The check accepts "ab" alone, so sending "a" is refused and the box stays open with its
        // text.
        Items.AskShout(20, text => text == "ab", "title", "hint", "send");
        Input.FeedText("a");
        Frames();
        Resize(1400, 800);
        Click(Part("button send"));
        // Puts the next letter behind the "a" that was kept, which makes "ab".
        Part("input hint").Get<TextField>()!.CaretToEnd();
        Input.FeedText("b");
        Tap(Key.Return);
        Assert.False(Items.ConfirmOpen);
    }

    [Fact]
    public void A_choice_on_a_later_page_tells_its_place_in_the_whole_list()
    {
        Items.ChooseItemOption("title", [.. Enumerable.Range(0, 10).Select(n => $"no. {n}")], n => Heard.Add($"{n}"));
        Click(Part("button ›"));
        Click(Part("button no. 8"));
        // The answer is the index among all ten options, not the position on the second page.
        Assert.Equal(["8"], Heard);
    }

    private void Ask(string name) => Items.AskConfirm(name, "yes", "no", () => Heard.Add($"{name} yes"), () => Heard.Add($"{name} no"));
}
