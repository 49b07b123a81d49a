/*
 * Pins down the numbers by which UI roots, pages, message boxes and frame borders get their sizes,
 * and how long presses are swallowed where a window has just closed. The sizing tests set the
 * static Screen or Settings and read a root after a refresh or a frame. The click tests feed a
 * pointer or finger, advance time with Frames and look at who took the press. A frame lasts 0.02
 * s, so frame counts stand for times.
 */
namespace VQ.Game.Tests;

/// <summary>The measures by which windows are laid out.</summary>
public sealed class LayoutTests : UiTest
{
    /// <summary>
    /// Pixels are divided by short side / 720 * percent / 100: 2560 x 1440 at 150 gives 2 * 1.5 =
    /// 3, so 853.33 x 480. The rows with 10 and 400 come out as 50 and 150 would, so the percentage
    /// is held within bounds.
    /// </summary>
    [Theory]
    [InlineData(2400, 1080, 100, 1600, 720)]
    [InlineData(2560, 1440, 150, 853.33f, 480)]
    [InlineData(1080, 1920, 100, 720, 1280)]
    [InlineData(1280, 720, 10, 2560, 1440)]
    [InlineData(1280, 720, 400, 853.33f, 480)]
    public void The_short_side_spans_720_units_in_the_size_that_the_player_chose(int width, int height, int percent, float w, float h)
    {
        Settings.Set("vq.interface.percent", percent);
        var root = Ui.CreateRoot("Chat", 6);
        var front = Ui.CreateRoot("Front UI", 10);
        (Screen.Width, Screen.Height) = (width, height);
        // The screen starts at 1280 x 720, so only the other sizes count as a change, and a second
        // call finds nothing new.
        var changed = root.Refresh();
        var changedAgain = root.Refresh();
        Assert.Equal((width != 1280, false), (changed, changedAgain));
        front.Refresh();
        Frames();
        Assert.Equal((w, h), (MathF.Round(root.Rt.Width, 2), MathF.Round(root.Rt.Height, 2)));
        Assert.Equal((w, h), (MathF.Round(root.Width, 2), MathF.Round(root.Height, 2)));
        // The front root keeps its 720 units whatever percentage is set.
        Assert.Equal((h > w, 720), (root.Portrait, MathF.Min(front.Width, front.Height)));
    }

    /// <summary>
    /// Unless the screen counts as portrait, the width doesn't fall below 960: 1280 x 1024 would be
    /// 900 wide by its short side, so it is divided by 1280 / 960 instead. Being taller than wide
    /// isn't enough for portrait, as 956 x 1024 shows.
    /// </summary>
    [Theory]
    [InlineData(1024, 768, 960, 720, false)]
    [InlineData(1280, 1024, 960, 768, false)]
    [InlineData(956, 1024, 960, 1028.28f, false)]
    [InlineData(768, 1024, 720, 960, true)]
    public void Half_of_a_screen_has_the_layout_of_a_wide_one_and_a_tablet_its_own(int width, int height, float w, float h, bool portrait)
    {
        (Screen.Width, Screen.Height) = (width, height);
        var root = Ui.CreateRoot("HUD", 5);
        Frames();
        Assert.Equal((w, h, portrait), (MathF.Round(root.Width, 2), MathF.Round(root.Height, 2), root.Portrait));
        Assert.Equal((w, h), (MathF.Round(root.Rt.Width, 2), MathF.Round(root.Rt.Height, 2)));
    }

    [Fact]
    public void What_stands_at_one_side_of_a_page_stays_there_on_wider_screens()
    {
        // The page is designed 1280 wide. Of the 320 units to spare, x = 100 gets none, 630 in the
        // middle half and 990 at the right all; with only 640 the page is halved instead.
        var page = new Ui.Design(Boot.Root!, 1600, 720);
        Assert.Equal([100, 790, 1310], new[] { 100, 630, 990 }.Select(x => page.Map(new Rect(x, 5, 20, 20)).X));
        var small = new Ui.Design(Boot.Root!, 640, 720);
        Assert.Equal((0.5f, 1280), (small.Scale, small.Width));
    }

    [Fact]
    public void A_question_takes_the_room_that_its_words_need_and_waits_to_be_closed()
    {
        var answers = new List<string>();
        var root = Ui.CreateRoot("HUD", 5);
        var panel = Ui.MessageBox(root.Rt, 600, "?", "yes", "no", () => answers.Add("yes"), () => answers.Add("no"), maxWidth: 700);
        Assert.Equal((560, 222), (panel.Width, panel.Height));
        Assert.Equal([(38, 236), (286, 236)],
            from name in new[] { "no", "yes" }
            let button = Named(panel, "button " + name)
            select ((int)button.Anchored.X,
                (int)button.Width));
        // The box stays open after an answer, so both buttons can be clicked in turn.
        Click(Named(panel, "button no"));
        Click(Named(panel, "button yes"));
        Assert.Equal(["no", "yes"], answers);

        var notice = Ui.MessageBox(root.Rt, 600, string.Concat(Enumerable.Repeat("long ", 99)), "yes", null, null, null);
        // A null label leaves out its button, and the remaining one is centred: 160 + 240 + 160 =
        // 560.
        Assert.Equal((160, 240), (Named(notice, "button yes").Anchored.X, Named(notice, "button yes").Width));
        Assert.True(notice.Height > 300);
    }

    [Fact]
    public void Clicks_where_a_question_was_are_ignored_no_longer_than_a_double_click_may_take()
    {
        const int frames = 18; // of 0.02 s
        var layer = Ui.Node(Ui.CreateRoot("HUD", 5).Rt, "question");
        Click(Named(Ui.MessageBox(layer, 600, "?", "yes", "no", layer.Destroy, null), "button yes"));
        // Presses at frames 2 to 16 are all taken. That the one at 18 is free shows too that
        // ignored presses don't prolong the guard.
        for (var frame = 2; frame < frames; frame += 2)
        {
            Input.FeedButton(0, true);
            Frames();
            Assert.True(UiEvents.PressTaken);
            Release();
        }
        Frames(2);
        Input.FeedButton(0, true);
        Frames();
        Assert.False(UiEvents.PressTaken);
    }

    [Fact]
    public void The_second_tap_on_a_button_that_closes_its_window_is_not_meant_for_the_world()
    {
        var window = Ui.Node(Ui.CreateRoot("Legacy talk", 5).Rt, "window");
        var close = Ui.Box(Ui.SecondaryButton(window, "close", window.Destroy).Rt, 0, 0, 100, 40).ScreenRect.Center;
        // Select is lazy, so the taps happen while Assert.Equal enumerates, and the window can be
        // checked only afterwards. The first tap closes it, the second falls into the guarded
        // time, the third comes 0.4 s later.
        Assert.Equal([0, 0, 1], new[] { 1, 1, 20 }.Select(pause =>
        {
            Frames(pause);
            Input.FeedTouch(1, TouchPhase.Began, close + new Vector2(pause, 0));
            Frames();
            var free = TouchRoles.Free.Count;
            Input.FeedTouch(1, TouchPhase.Ended, close);
            Frames();
            return free;
        }));
        Assert.False(window.Alive);
    }

    [Fact]
    public void A_tap_after_an_ignored_one_counts_once_the_time_of_a_double_tap_has_passed()
    {
        var clicks = 0;
        var page = Ui.Node(Ui.CreateRoot("Legacy talk", 5).Rt, "page");
        var next = Ui.Box(Ui.SecondaryButton(page, "next", () => clicks++).Rt, 0, 0, 100, 40);
        // The taps begin about 10 and 22 frames from here. Had the first, ignored one renewed the
        // guard, the second would come only 12 frames later and be lost as well.
        ClickGuard.Over(next, renews: false);
        foreach (var pause in (int[])[10, 10])
        {
            Frames(pause);
            Input.FeedTouch(1, TouchPhase.Began, next.ScreenRect.Center);
            Frames();
            Input.FeedTouch(1, TouchPhase.Ended, next.ScreenRect.Center);
            Frames();
        }
        Assert.Equal(1, clicks);
    }

    /// <summary>
    /// A larger scale means a thinner border. The Frame rows agree with 760 / shorter side held
    /// between 4 and 6: 760 / 150 = 5.067.
    /// </summary>
    [Theory]
    [InlineData(SkinFit.Kind.Frame, 400, 300, 4)]
    [InlineData(SkinFit.Kind.Frame, 150, 150, 5.067f)]
    [InlineData(SkinFit.Kind.Frame, 190, 60, 6)]
    [InlineData(SkinFit.Kind.Height, 90, 40, 2)]
    public void Small_frames_have_thin_borders(SkinFit.Kind kind, float width, float height, float scale)
    {
        var image = Ui.Img(Boot.Root!, "frame", Color.White);
        image.Sprite = new Sprite(new Texture2D(80, 60), 150, new Border(20, 20, 20, 20));
        SkinFit.On(image, kind);
        Ui.Box(image.Rt, 0, 0, width, height);      // sized after it was dressed
        Assert.Equal(scale, image.BorderScale, 0.001f);
    }
}
