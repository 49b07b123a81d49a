/*
 * Tests the chat window by itself, with the test class as the receiver of its events. Lines, keys
 * and clicks go in, frames run, and the tests compare the visible rows, the input and the list of
 * what was reported. That list takes sent lines, tabs and clicks alike, so it also shows their
 * order. Tests that change the language set it back, since it outlasts the window.
 */
using VQ.Net;

namespace VQ.Game.Tests.Chat;

public class ChatWindowTests : UiTest, IChatEvents
{
    private readonly ChatUxel chat;
    private readonly List<string> submitted = [];

    public ChatWindowTests()
    {
        chat = new ChatUxel();
        chat.SetEvents(this);
        chat.Show(true);
    }

    /// <summary>
    /// Empties the input as a receiver is expected to. An input that is open stays open in spite of
    /// the false, as the test of Enter shows.
    /// </summary>
    void IChatEvents.OnChatSubmit(string text)
    {
        submitted.Add(text);
        chat.SetInput("", open: false);
    }

    void IChatEvents.OnChatTab(int tab) => submitted.Add($"tab {tab}");

    [Fact]
    public void The_view_stays_in_place_while_the_player_has_scrolled_back()
    {
        Say(260);
        // Of the 260 lines the oldest ten are dropped.
        Assert.Equal(250, chat.LineCount);
        chat.OpenInput();
        Tap(Key.PageUp);
        // The newest line is 259 and five rows fit, so Page Up moves the view by four rows.
        Assert.Equal("255 254 253 252 251", Rows());
        var translate = chat.CaptureTranslation(chat.LastRowId, 0);
        Say(3);
        translate("below the view");
        Assert.Equal("255 254 253 252 251", Rows());

        const string ShorterInThai = "ออก*ประตูเมืองทิศใต้* นายด่านจะพาไปทุ่งไผ่ หมูป่าที่นั่นเขี้ยวสั้นและใจร้อน เหมาะแก่การฝึกมือ";
        // A system text is translated anew when the language changes and then takes another number
        // of rows. The view must hold although the log below it changes its height.
        chat.AddLine(ShorterInThai, Color.White, systemText: true);
        var rows = chat.LineCount;
        GameLanguage.Select("en");
        try
        {
            Frames();
            Assert.NotEqual(rows, chat.LineCount);
            Assert.Equal("255 254 253 252 251", Rows());
        }
        finally
        {
            GameLanguage.Select(GameLanguage.Thai);
        }
    }

    [Fact]
    public void A_closed_chat_keeps_what_was_said_lately_whole_and_before_the_numbers()
    {
        const string Long = "Mei can't come tonight, she has to help her brother with the harvest";
        chat.AddLine("gone", Color.White);
        Frames(1300);
        Say(3);
        chat.AddLine(Long, Color.White);
        chat.AddLine("EXP +5", Color.White, systemText: true);
        chat.AddLine("EXP +6", Color.White, systemText: true);
        // Five rows from the bottom up. Of the two number lines only the later one is shown, and
        // it lies below the talk. The long line takes two rows, "harvest" and the rest, where ^8
        // cuts off that word and its blank. That leaves room for 2 and 1 only.
        Assert.Equal($"EXP +6 harvest {Long[..^8]} 2 1", Rows());
        Frames(1300);
        // Talk disappears with time while the last number line stays.
        Assert.Equal("EXP +6", Rows());
    }

    [Fact]
    public void Enter_sends_once_and_closes_only_after_a_pause()
    {
        chat.CharFilter = ChatRules.ValidChar;
        chat.OpenInput();
        Input.FeedText("a\u200Bb" + new string('c', 90));
        Tap(Key.Return);
        Tap(Key.Return);
        // The filter removes the zero-width space, and the input holds 68 characters: "ab" and 66
        // of the 90 letters.
        Assert.Equal(["ab" + new string('c', 66)], submitted);
        // The second Return came at once on an empty input and did nothing. Only the one after 60
        // more frames closes it, so a player who strikes Enter twice doesn't lose the input.
        Assert.True(chat.Typing);
        Frames(60);
        Tap(Key.Return);
        Assert.False(chat.InputOpen);
    }

    [Fact]
    public void Only_an_Enter_that_is_meant_for_the_chat_sends_a_line_that_was_left_half_written()
    {
        // Marks "@" as a line without a message. Enter then closes the input, sends nothing and
        // keeps the text.
        chat.SaysNothing = line => line == "@";
        chat.SetInput("half a", open: true);
        UiEvents.Focus(null);
        Frames();
        Tap(Key.Return); // for another window
        Assert.Empty(submitted);
        // The chat has lost the keyboard, so the key alone did nothing. This call stands for an
        // Enter that is meant for the chat, and it sends the text left in the input.
        chat.Enter();
        Assert.Equal(["half a"], submitted);

        Frames(60);
        chat.SetInput("@", open: true); // the party's tab
        Frames();
        Tap(Key.Return);
        Assert.Equal(("@", false, 1), (chat.InputText, chat.InputOpen, submitted.Count));
    }

    [Fact]
    public void A_line_that_comes_back_leaves_the_keyboard_to_the_letter_that_the_player_writes_by_then()
    {
        chat.OpenInput();
        var letter = Ui.Input(Ui.CreateRoot("letter", 8).Go, "letter", "");
        letter.Focus();
        // The text goes back into the chat's input, but the focus stays with the letter, or the
        // next keys would land in the wrong window.
        chat.PutBack("/Mei hello");
        Assert.Equal(("/Mei hello", true), (chat.InputText, letter.HasFocus));
    }

    [Fact]
    public void A_rebuild_keeps_the_log_the_notice_the_typed_text_and_the_keyboard()
    {
        Say(2);
        chat.SmallNotice("Connected again", Color.White);
        chat.SetInput("half a", open: true);
        // Held from before the change of size. That the node is dead later proves that the window
        // was really rebuilt and the checks don't look at the old one.
        var before = Named(Boot.Root!, "input");
        Settings.Set("vq.interface.percent", 80);
        Frames(2);
        // The text is fed without a new focus, so it arrives only if the rebuild has given the
        // keyboard to the new input.
        Input.FeedText(" thought");
        Frames();
        Assert.False(before.Alive);
        Assert.Equal(("half a thought", "1 0"), (chat.InputText, Rows()));
        Assert.Equal("Connected again", Named(Boot.Root!, "small notice").Get<Label>()!.Text);

        // The opposite case: an input without the keyboard must not take it when the window is
        // rebuilt.
        UiEvents.Focus(null); // the player has clicked into the world
        Settings.Set("vq.interface.percent", 90);
        Frames(2);
        Assert.Equal(("half a thought", false), (chat.InputText, chat.Typing));
    }

    [Fact]
    public void Names_and_links_report_their_clicks()
    {
        chat.NameClicked = (name, rest, _) => submitted.Add($"{name} said {rest}");
        chat.LinkClicked = link => submitted.Add($"link {link}");
        var said = new ChatLine { Class = ChatClass.Party, Name = "Mei", Text = "ItemDBIdx:77", Signed = true };
        chat.AddSpoken(said, "[Mei]: [Sword]", ChatRules.Color(ChatClass.Party), 77);
        Frames();
        var name = Named(Boot.Root!, "name hit");
        // A left click on the name reports the speaker, one on the rest of the row the link, and a
        // right click on the row the speaker again.
        Click(name);
        Click(name.Parent!);
        Click(name.Parent!, button: 1);
        // This line only looks as if Mei had said it. The click after it adds nothing to the list,
        // so a name in brackets doesn't make a speaker.
        chat.AddLine("[Mei]: not she", ChatRules.Color(ChatClass.Party));
        Click(name.Parent!, button: 1);
        Assert.Equal(["Mei said ItemDBIdx:77", "link 77", "Mei said ItemDBIdx:77"], submitted);
    }

    [Fact]
    public void A_line_that_comes_during_a_click_does_not_take_the_click()
    {
        chat.LinkClicked = link => submitted.Add($"link {link}");
        chat.AddLinkLine("[Sword]", Color.White, 77);
        Frames();
        Press(Named(Boot.Root!, "log").Children.OfType<RectNode>().First(row => row.Find("name hit") != null));
        // The new line takes the lowest place between press and release. The click must still go
        // to the row that was pressed.
        Say(1);
        Frames(5);
        Release();
        Assert.Equal(["link 77"], submitted);
        Assert.StartsWith("0 ", Rows());
    }

    [Fact]
    public void A_recalled_line_takes_its_translation_along_and_no_other_player_s()
    {
        foreach (var name in new[] { "Mei", "Bob", "Lin" })
            chat.AddSpoken(new ChatLine { Name = name, Text = "no", Signed = true }, $"{name}:no", Color.White);
        // Lin's row is the last, so the one before it is Bob's. The translation becomes a row of
        // its own under his line.
        chat.CaptureTranslation(chat.LastRowId - 1, 0)("never");
        chat.OpenInput();
        Assert.Equal("Lin:no ↳ never Bob:no Mei:no", Rows());
        // Name and text must both match: the same "no" from Mei and Lin stays. The second call
        // finds nothing more and returns false.
        Assert.True(chat.RemoveSpoken("Bob", "no"));
        Assert.False(chat.RemoveSpoken("Bob", "no"));
        Assert.Equal("Lin:no Mei:no", Rows());
    }

    [Fact]
    public void Balloons_and_notices_end_in_time()
    {
        new Node("camera").Add<Camera>().IsMain = true;
        WorldPoint head = (out Vector3 at) =>
        {
            at = Vector3.UnitZ;
            return true;
        };
        foreach (var speaker in new uint[] { 1, 1, 2 }) chat.Balloon(speaker, head, ["hi"], Color.Black, 1);
        for (var i = 0; i < 8; i++) chat.CenterNotice($"news {i}", Color.White, 1);
        // Speaker 1 speaks twice but has one balloon, which makes two with speaker 2. Of the eight
        // notices seven remain.
        Assert.Equal((2, 7), (chat.BalloonCount, chat.NoticeCount));
        var balloons = Named(Boot.Root!, "balloons").Children.OfType<RectNode>().ToArray(); // over one head
        // Screen coordinates grow upwards: Y is the lower edge and Top the upper one.
        Assert.True(balloons[^1].ScreenRect.Y >= balloons[^2].ScreenRect.Top, "the later one lies above the other");
        // Balloons and notices were given one second, and 90 frames outlast it.
        Frames(90);
        Assert.Equal((0, 0), (chat.BalloonCount, chat.NoticeCount));
    }

    [Fact]
    public void Notices_count_in_one_line_outlast_a_rebuild_and_keep_clear_of_what_stands_in_the_middle()
    {
        chat.CenterNotice("Herbs 1 / 4", Color.White, 15);
        chat.CenterNotice("Boars 1 / 4", Color.White, 15);
        // Differs from the first notice only in its count, so it replaces that one and moves to
        // the end.
        chat.CenterNotice("Herbs 2 / 4", Color.White, 15);
        Assert.Equal(["Boars 1 / 4", "Herbs 2 / 4"], Notices().Select(line => line.Text));

        var panel = Ui.Node(Ui.CreateRoot("HUD", 5).Rt, "task");
        Ui.Box(panel, 490, 78, 300, 120);
        // Registers the panel with the window mover. The notices have to end above it, even after
        // the change of size has rebuilt them.
        WindowMover.Control(panel, "task");
        Settings.Set("vq.interface.percent", 80);
        Frames(20);
        Assert.Equal(["Boars 1 / 4", "Herbs 2 / 4"], Notices().Select(line => line.Text));
        Assert.All(Notices(), line => Assert.True(line.Rt.ScreenRect.Top <= panel.ScreenRect.Y, "a notice lies on the panel"));
    }

    [Fact]
    public void Notices_stay_on_the_screen_and_only_a_count_replaces_another()
    {
        foreach (var text in new[] { "The war begins on 3/1", "The war begins on 4/1", "Round 1 / 3 begins", "Round 2 / 3 begins" })
            chat.CenterNotice(text, Color.White, 15);
        for (var i = 0; i < 3; i++) chat.CenterNotice($"news {i}", Color.White, 15);
        // None of the first four may replace another, though they differ only in a number: 4 + 3 =
        // 7. One replacement would leave 6.
        Assert.Equal(7, chat.NoticeCount);

        var hud = Ui.CreateRoot("HUD", 5).Rt;
        foreach (var (name, y, height) in new[] { ("task", 78, 200), ("quick bar", 620, 80) })
        {
            var panel = Ui.Node(hud, name);
            Ui.Box(panel, 490, y, 300, height);
            WindowMover.Control(panel, name);
        }
        Settings.Set("vq.interface.percent", 150);
        // At 150 percent the two panels leave no free space for the notices. They then begin in
        // the upper half as usual, and none may run out at the bottom.
        Frames(20);
        Assert.True(Notices()[0].Rt.ScreenRect.Y > Screen.Height / 2f, "without free space they don't begin where they would without panels");
        Assert.All(Notices(), line => Assert.True(line.Rt.ScreenRect.Y >= 0, $"\"{line.Text}\" lies below the screen"));
    }

    [Fact]
    public void A_notice_beside_other_elements_breaks_into_even_lines()
    {
        var hud = Ui.CreateRoot("HUD", 5).Rt;
        // The elements cover x 0 to 460 and 820 to 1280, which leaves a gap of 360 for the notice.
        foreach (var (name, x) in new[] { ("card", 0), ("shortcuts", 820) })
        {
            var element = Ui.Node(hud, name);
            Ui.Box(element, x, 60, 460, 300);
            WindowMover.Control(element, name);
        }
        chat.CenterNotice("Defeat three boars in the Bamboo Fields (320, 142) or in the practice yard of Nanju Town (201, 390) by the river.", Color.White, 15);
        Frames();
        // The last line may be short. Each of the others needs more than 30 characters and a
        // height of no more than 34, so that it doesn't break again inside its label.
        Assert.All(Notices().SkipLast(1), line => Assert.True(line.Text.Length > 30 && line.Rt.Rect.Height <= 34, $"\"{line.Text}\" breaks"));
    }

    [Fact]
    public void A_long_notice_breaks_into_lines_of_about_the_same_length()
    {
        chat.CenterNotice("Cut 4 Clumps of Herbs by the pond in the north of Nanju Town (246, 397).", Color.White, 15);
        chat.CenterNotice(new string('ก', 40) + " " + new string('ข', 50), Color.White, 15); // Thai has few blanks
        // The first notice is halved into 36 and 35 characters instead of filling its first line.
        // The second can break only at its one blank, so its parts have 40 and 50.
        Assert.Equal(["Cut 4 Clumps of Herbs by the pond in", "the north of Nanju Town (246, 397).", new('ก', 40), new('ข', 50)],
            Notices().Select(line => line.Text));
    }

    private static List<Label> Notices()
    {
        List<Label> lines = [];
        Named(Boot.Root!, "notices").All(lines);
        return lines;
    }

    /// <summary>
    /// The numbers begin at 0 in each call, so after a second call they occur twice.
    /// </summary>
    private void Say(int lines)
    {
        for (var i = 0; i < lines; i++) chat.AddLine($"{i}", Color.White);
    }

    /// <summary>From the bottom up.</summary>
    private string Rows()
    {
        // The rows show new lines only after a frame.
        Frames();
        List<Label> rows = [];
        Named(Boot.Root!, "log").All(rows);
        return string.Join(' ', rows.Select(row => row.Text)).Trim();
    }
}
