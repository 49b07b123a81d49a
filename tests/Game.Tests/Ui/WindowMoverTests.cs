/*
 * Checks that windows and HUD elements can be dragged, scaled, stored and brought back on changing
 * screens. Open builds a window known to WindowMover as "skills", Drag and CloseByHand work it
 * with the mouse, and Show changes the screen, after which the tests let two frames pass. Boxes
 * are given from the top left, while ScreenRect and the mouse count from the bottom left: a box of
 * 400 x 300 at 100, 100 covers y 320 to 620 on a 720 high screen, with its title in the top 48.
 */
namespace VQ.Game.Tests;

public sealed class WindowMoverTests : UiTest
{
    private Ui.Root root = null!;
    /// <summary>
    /// Replaced at each rebuild, so nodes found below it must be looked up again after a screen
    /// change.
    /// </summary>
    private RectNode panel = null!;
    private bool closed;

    public WindowMoverTests() => Show((1280, 720, 100));

    public override void Dispose()
    {
        // Both switches are static and would otherwise reach the next test.
        AppInfo.Mobile = false;
        WindowMover.EditingHud = false;
        base.Dispose();
    }

    private static void Show((int Width, int Height, int Percent) screen)
    {
        (Screen.Width, Screen.Height) = (screen.Width, screen.Height);
        Settings.Set("vq.interface.percent", screen.Percent);
    }

    /// <summary>A window with a title and a close button, built as windows of the game are.</summary>
    /// <param name="rebuilds">Whether the window is rebuilt when the screen changes; otherwise it only stays.</param>
    private void Open(float x, float y, float w, float h, bool rebuilds = true)
    {
        root = Ui.CreateRoot("Skills", 7);
        root.Go.Add<UiTicker>().Tick = () =>
        {
            // A true Refresh stands for a changed screen; Build then destroys the old children and
            // registers the new panel under the same key.
            if (root.Refresh() && rebuilds) Build();
        };
        Build();
        Frames(2);

        void Build()
        {
            root.Go.DestroyChildren();
            panel = Ui.ClassicPanel(root.Go, "skills").Rt;
            Ui.Box(panel, x, y, w, h);
            WindowMover.Window(panel, "skills", 48);
            // The button lies inside the title strip, 6 from its right edge. Closing only sets a
            // flag, so the same window goes on to the next screen.
            Ui.Box(Ui.WindowClose(panel, () => closed = true).Rt, w - 46, 4, 40, 40);
        }
    }

    private void Drag(Vector2 from, Vector2 to)
    {
        Input.FeedMouse(from);
        Input.FeedButton(0, true);
        // The press has to be seen at the old place before the mouse moves on.
        Frames();
        Input.FeedMouse(to);
        Frames();
        Release();
    }

    private static bool OnScreen(Vector2 point) => point.X >= 0 && point.Y >= 0 && point.X < Screen.Width && point.Y < Screen.Height;

    /// <summary>Closes the window with the mouse alone, after pulling it by its title when the button is out of sight.</summary>
    private bool CloseByHand()
    {
        closed = false;
        // The name ends with a blank, and Named compares whole names.
        var button = Named(panel, "button ");
        if (!OnScreen(button.ScreenRect.Center))
        {
            var title = Named(panel, "title drag area").ScreenRect.Intersect(new Rect(0, 0, Screen.Width, Screen.Height));
            if (title.Width < 8 || title.Height < 8) return false;
            // A visible title that starts at the left edge belongs to a window hanging out there,
            // which is pulled right; otherwise it is pulled left. The pull is a whole screen wide
            // and relies on the window being held back at the edge.
            Drag(title.Center, title.Center + new Vector2(title.X > 0 ? -Screen.Width : Screen.Width, 0));
        }
        Click(button);
        return closed;
    }

    /// <summary>
    /// Place, size, whether the window is rebuilt and whether the device is handheld. One window is
    /// 1000 high, more than the first screen from the start.
    /// </summary>
    public static TheoryData<float, float, float, float, bool, bool> Windows => new()
    {
        { 40, 60, 300, 200, false, false },
        { 800, 300, 420, 360, true, false },
        { 20, 20, 1240, 680, true, false },
        { 400, 10, 500, 1000, false, false },
        { 900, 100, 380, 600, false, true },
        { 0, 0, 1280, 720, true, true },
    };

    [Theory]
    [MemberData(nameof(Windows))]
    public void However_a_window_was_left_it_can_be_reached_and_closed_on_every_screen(float x, float y, float w,
        float h, bool rebuilds, bool handheld)
    {
        AppInfo.Mobile = handheld;
        (int, int, int)[] screens =
            [
                (1280, 720, 150), (720, 1280, 100), (1024, 768, 150), (640, 480, 150),
                (2560, 1080, 50), (1080, 1920, 150), (1, 1, 100), (1280, 720, 100),
            ];
        foreach (var corner in new Vector2[] { new(-900, 900), new(900, 900), new(-900, -900), new(900, -900) })
            foreach (var scale in new[] { 0.5f, 1, 2 })
            {
                Open(x, y, w, h, rebuilds);
                var mover = WindowMover.Find("skills")!;
                mover.SetScale(scale);
                var title = Named(panel, "title drag area").ScreenRect;
                Drag(new Vector2(title.X + 20, title.Center.Y), title.Center + corner);
                // The 1 x 1 screen is only passed through, to see that the window recovers from
                // it. The list ends with the constructor's screen, so the next Open starts from
                // there again.
                foreach (var screen in screens)
                {
                    Show(screen);
                    Frames(2);
                    if (Screen.Width == 1) continue;        // minimised
                    Assert.True(panel.ScreenRect.Height < Screen.Height + 1, "its lower edge could never be seen");
                    Assert.True(CloseByHand(), $"lost on {screen}, left at {corner} with scale {scale}: {panel.ScreenRect}");
                }
                // Without this the next Open would begin with the stored place and scale.
                WindowMover.ResetLayout();
                root.Go.Destroy();
                Frames();
            }
    }

    [Fact]
    public void Wide_and_tall_screens_keep_their_own_places_and_a_reopened_window_comes_back_to_its_own()
    {
        Open(100, 100, 400, 300);
        Drag(new Vector2(300, 600), new Vector2(500, 500));
        // The window moves as far as the mouse: 100 + 200 across and 320 - 100 up.
        Assert.Equal(new Rect(300, 220, 400, 300), panel.ScreenRect);
        Show((720, 1280, 100));
        Frames(2);
        Assert.Equal(100, panel.ScreenRect.X, 2);       // as it was built
        Drag(new Vector2(300, 1160), new Vector2(400, 800));
        Show((1280, 720, 100));
        Frames(2);
        root.Go.Destroy();
        Open(100, 100, 400, 300);
        Assert.Equal(300, panel.ScreenRect.X, 2);
        Assert.Equal(220, panel.ScreenRect.Y, 2);
        Show((1600, 900, 100));
        Frames(2);
        // The centre keeps its share of the screen: (300 + 200) / 1280 and (220 + 150) / 720.
        Assert.Equal(new Vector2(500 / 1280f, 370 / 720f), panel.ScreenRect.Center / new Vector2(1600, 900));
    }

    [Fact]
    public void Only_the_title_moves_a_window_and_buttons_in_it_still_click()
    {
        Open(100, 100, 400, 300);
        var before = panel.ScreenRect;
        Drag(new Vector2(300, 500), new Vector2(600, 300));
        Assert.Equal(before, panel.ScreenRect);
        Click(Named(panel, "button "));
        Assert.True(closed);

        Drag(new Vector2(300, 600), new Vector2(340, 600));
        Drag(new Vector2(340, 600), new Vector2(400, 600)); // taken hold of again at once: no double click
        before = panel.ScreenRect;
        Assert.Equal(200, before.X, 1f);
        WindowMover.EditingHud = true;
        // The title still lies under this point, so it is EditingHud that holds the window.
        Drag(new Vector2(300, 600), new Vector2(500, 500));
        Assert.Equal(before, panel.ScreenRect);
        Assert.False(Named(panel, "scale grip").Active);
    }

    [Fact]
    public void The_corner_scales_a_window_around_its_centre_up_to_the_size_of_the_screen()
    {
        Open(440, 210, 400, 300);
        var grip = Named(panel, "scale grip").ScreenRect.Center;
        var centre = panel.ScreenRect.Center;
        // A grip half as far again from the centre gives a scale of 1.5, and the width of 400
        // becomes 600.
        Drag(grip, centre + (grip - centre) * 1.5f);
        Assert.Equal(1.5f, WindowMover.Find("skills")!.Scale);
        Assert.Equal(600, panel.ScreenRect.Width, 1);
        Assert.Equal(centre.X, panel.ScreenRect.Center.X, 1);
        WindowMover.Find("skills")!.SetScale(2);
        Show((1280, 720, 150));     // now 900 units high would be needed, and there are 480
        Frames(2);
        Assert.Equal(720, panel.ScreenRect.Height, 1);
        grip = Named(panel, "scale grip").ScreenRect.Center;
        centre = panel.ScreenRect.Center;
        // The drag starts from the size shown: 720 * 0.9 = 648. Counted from the 900 pixels asked
        // for, 810 would still be cut to 720 and nothing would move.
        Drag(grip, centre + (grip - centre) * 0.9f);
        Assert.Equal(648, panel.ScreenRect.Height, 4f);     // it follows at once
    }

    [Fact]
    public void An_element_takes_scales_in_hundredths_and_is_told_apart_by_the_look_of_the_hud()
    {
        root = Ui.CreateRoot("HUD", 5);
        panel = Ui.Box(Ui.Node(root.Go, "hero"), 10, 10, 200, 80);
        var mover = WindowMover.Control(panel, "hero");
        // 0.625 and 0.875 lie midway between two hundredths and go to the even one; 3 and 0.1 are
        // held to the range 0.5 to 2.
        foreach (var (asked, taken) in new[] { (0.625f, 0.62f), (0.875f, 0.88f), (3, 2), (0.1f, 0.5f) })
        {
            mover.SetScale(asked);
            Assert.Equal(taken, mover.Scale);
            Assert.Equal(taken, Settings.Float("vq.layout.pc2.hero.wide.0s"));
        }
        mover.ResetOne();
        Assert.Equal((1, new Vector2(10, -10)), (mover.Scale, panel.Anchored));
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void A_scaled_element_stays_so_on_half_of_a_desktop_and_an_upright_touch_screen_has_its_own(bool touch, float scale)
    {
        AppInfo.Mobile = touch;
        Open(100, 100, 200, 80);
        WindowMover.Find("skills")!.SetScale(2);
        // Only slightly taller than wide: a desktop still uses its wide placement here, while a
        // touch screen starts afresh at scale 1.
        Show((956, 1024, 100));
        Frames(2);
        Assert.Equal(scale, WindowMover.Find("skills")!.Scale);
    }

    [Fact]
    public void Old_placements_are_taken_over_a_reset_forgets_all_and_a_test_leaves_no_trace()
    {
        Settings.Set("vq.layout.skills.wide.0x", 0.25f);
        Settings.Set("vq.layout.skills.wide.0y", -0.125f);
        Open(100, 100, 400, 300);
        // The old values are shifts in shares of the screen: 100 + 0.25 * 1280 = 420 and -100 -
        // 0.125 * 720 = -190. Stored anew is the centre, 420 + 200 = 620.
        Assert.Equal(new Vector2(420, -190), panel.Anchored);
        Assert.Equal(620 / 1280f, Settings.Float("vq.layout.skills.wide.0cx"), 4);

        // The space's name goes before the key, so the player's own placement is out of use until
        // the space ends.
        WindowMover.BeginTestSpace("autotest");
        Assert.Equal(new Vector2(100, -100), panel.Anchored);
        WindowMover.Find("skills")!.SetScale(0.8f);
        Assert.True(Settings.Has("vq.layout.autotest~skills.wide.0s"));
        WindowMover.EndTestSpace();
        Assert.False(Settings.Has("vq.layout.autotest~skills.wide.0s"));
        Assert.Equal(new Vector2(420, -190), panel.Anchored);

        WindowMover.ResetLayout();
        Assert.Equal(new Vector2(100, -100), panel.Anchored);
        Assert.Equal(1, Settings.Int("vq.layout.version"));
    }

    [Fact]
    public void A_window_inside_a_larger_moving_layer_is_kept_on_the_screen_itself()
    {
        root = Ui.CreateRoot("Items", 8);
        var layer = Ui.Box(Ui.Node(root.Go, "backdrop"), 0, 0, 1280, 720);
        panel = Ui.Box(Ui.ClassicPanel(layer, "window equip").Rt, 440, 210, 400, 300);
        WindowMover.Window(panel, "character", 56, layer);
        Frames();
        // Moved by the full 770, the right edge would be at 1610. The panel is what must stay on
        // the screen, not the layer, which already fills it.
        Drag(new Vector2(500, 500), new Vector2(1270, 500));
        Assert.Equal(1280, panel.ScreenRect.Right, 2);
    }

    [Fact]
    public void The_close_key_counts_open_windows_only()
    {
        Open(100, 100, 400, 300);
        // An element of the HUD is known to WindowMover too, but must not be counted as a window.
        WindowMover.Control(Ui.Node(root.Go, "hero"), "hero");
        Assert.Equal(1, WindowMover.OpenWindows());
        root.Go.Active = false;
        Assert.Equal(0, WindowMover.OpenWindows());
    }
}
