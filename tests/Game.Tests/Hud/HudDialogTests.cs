/*
 * Checks the HUD's menu, settings, questions and choosers: what opens and closes what, and which
 * answer reaches the caller. The tests open a window through Hud, act by click, Escape or resize,
 * and compare the open flags and the list Raised. Resize matters because it rebuilds the HUD, and
 * open windows and their callbacks must come through that. The rule behind most cases is that a
 * question gets one answer, and that going away unanswered counts as no.
 */
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Tests;

public sealed class HudDialogTests : HudTest
{
    [Fact]
    public void Declining_to_quit_returns_to_the_menu_and_Escape_closes_that()
    {
        Show();
        Click(At("button เมนู"));
        Click(At("menu/panel/button แสดง FPS"));
        Click(At("menu/panel/button ออกจากเกม"));
        // The question takes the menu's place instead of lying over it, so declining has to open
        // the menu again.
        Assert.True(Hud is { MenuOpen: false, DialogOpen: true });
        Click(At("dialog/panel/button ยกเลิก"));
        Assert.True(Hud is { MenuOpen: true, DialogOpen: false });

        Input.FeedKey(Key.Escape, true);
        Frames();

        Assert.False(Hud.MenuOpen);
        Assert.Equal(["fps"], Raised);
    }

    [Fact]
    public void Settings_are_stored_at_once_and_stay_within_their_limits()
    {
        // Both values start near an end of their range: one step down from 53 must stop at 50, and
        // one step up from 100 must stay there.
        Settings.Set("vq.interface.percent", 53);
        Settings.Set(Volumes.Music, 100);
        Show();
        Hud.ToggleSettings();

        Click(At("options/panel/button ช่องกิลด์     เปิด"));
        Click(At("options/panel/button −"));
        Frames(2);
        Assert.True(Hud.SettingsOpen);
        Assert.True(Sees("options/panel/button ช่องกิลด์     ปิด"));
        Click(At("options/panel/button เสียง"));
        Click(At("options/panel/button +"));
        Click(At("options/panel/button เปิดเสียง"));
        // The sound page does not count as the settings, so the flag is false here until the next
        // click leads back.
        Assert.False(Hud.SettingsOpen);
        Click(At("options/panel/button "));

        Assert.True(Hud.SettingsOpen);
        Assert.Equal((true, 50), (GameOptions.Load().NoGuild, Settings.Int("vq.interface.percent")));
        // Switching the sound off leaves the volume at 100, since the two are kept apart.
        Assert.Equal((100, false), (Volumes.Volume(Volumes.Music), Volumes.Audible(Volumes.Music)));
    }

    [Fact]
    public void A_double_click_on_a_town_chooses_no_channel_and_quick_clicks_soon_do()
    {
        Show();
        // Choosing a town puts the list of channels into the same place under the pointer, so the
        // second half of a double click would hit a channel.
        Hud.TownScroll([1, 2], _ =>
        {
            Raised.Add("town");
            Hud.PortalChannels(new MSG_CHANNEL_INFO { Count = 8, PlayerNum = new ushort[8] }, "Field", 0, _ => Raised.Add("channel"), null);
        });
        Click(At($"options/panel/button {GameTables.MapName(2)}"));
        var opened = Clock.Unscaled;
        // The chooser ignores clicks at first: until 0.3 seconds after opening nothing is chosen,
        // by 0.5 seconds one click has counted. The clicking goes on after that, so a second
        // answer would show up in Raised.
        ClickUntil(0.3);
        Assert.Equal(["town"], Raised);
        ClickUntil(0.5);
        Assert.Equal(["town", "channel"], Raised);

        void ClickUntil(double time)
        {
            while (Clock.Unscaled - opened < time)
            {
                Input.FeedButton(0, true);
                Frames();
                Release();
            }
        }
    }

    /// <summary>
    /// Ways in which a dialog can vanish without a click on its buttons. The text names the case in
    /// the failure message.
    /// </summary>
    public static TheoryData<string, Action<HudUxel>> WhatEndsADialog => new()
    {
        { "the settings", hud => hud.OpenSettings() },
        { "a late list of channels", hud => hud.PortalChannels(new MSG_CHANNEL_INFO { Count = 2 }, "Field", 0, _ => { }, null) },
        { "the towns of a scroll", hud => hud.TownScroll([1], _ => { }) },
        { "another question", hud => hud.ShowConfirm("?", "yes", "no", null, null) },
        { "a HUD that is hidden", hud => hud.Show(false) },
        { "its own end", hud => hud.CloseDialog() },
    };

    [Theory]
    [MemberData(nameof(WhatEndsADialog))]
    public void A_dialog_that_goes_without_an_answer_has_said_no_once(string by, Action<HudUxel> end)
    {
        Show();
        Hud.ShowConfirm("sure?", "yes", "no", () => Raised.Add("yes"), () => Raised.Add("no"));
        // A rebuild must carry the open question over without answering it.
        Resize(1600, 900);
        Assert.Empty(Raised);
        end(Hud);
        Assert.True(Raised is ["no"], $"{by}: {string.Join(", ", Raised)}");

        // One of the cases has hidden the HUD, so it is shown again before the second half.
        Hud.Show(true);
        // The same endings are now tried on the channel chooser, first turned to another page. Its
        // cancel callback must run once, and the earlier "no" must not come again.
        Hud.PortalChannels(new MSG_CHANNEL_INFO { Count = 8 }, "Field", 0, _ => { }, () => Raised.Add("cancelled"));
        Click(At("options/panel/button ›"));
        Resize(1280, 720);
        Assert.Equal(["no"], Raised);
        end(Hud);
        Assert.Equal(["no", "cancelled"], Raised);
    }

    [Fact]
    public void Escape_says_no_and_a_replaced_quit_question_leaves_the_menu_closed()
    {
        Show();
        Hud.ShowConfirm("sure?", "yes", "no", () => Raised.Add("yes"), () => Raised.Add("no"));
        Tap(Key.Escape);
        Assert.Equal(["no"], Raised);

        Hud.OpenMenu();
        Frames();
        Click(At("menu/panel/button ออกจากเกม"));
        // Declining would reopen the menu, as the first test shows. Here another window has
        // replaced the question, and the menu must not come up behind it.
        Hud.OpenSettings();
        Assert.True(Hud is { MenuOpen: false, SettingsOpen: true });
    }

    [Fact]
    public void One_Escape_closes_one_window_the_front_one_first()
    {
        Show();
        // The index page of the systems window is reported as MenuOpen, which the assertions below
        // rely on.
        Hud.OpenSystem(HudUxel.SystemPage.Index);
        Hud.ShowConfirm("sure?", "yes", "no", null, () => Raised.Add("no"));
        Frames();
        Tap(Key.Escape);
        Assert.Equal(["no"], Raised);
        Assert.True(Hud is { DialogOpen: false, MenuOpen: true });
        Tap(Key.Escape);
        Assert.False(Hud.MenuOpen);
    }

    [Fact]
    public void Escape_closes_a_list_of_choices_and_not_the_window_beneath_it()
    {
        Show();
        Hud.OpenSystem(HudUxel.SystemPage.Index);
        var items = new ItemUiUxel();
        items.Show(true);
        items.ChooseItemOption("which one", ["a", "b"], _ => { });
        Frames(2);
        Tap(Key.Escape);
        // The list belongs to another object than the menu, yet both hear the same Escape: the
        // first one must be used up by the list.
        Assert.Equal((true, false), (Hud.MenuOpen, items.ConfirmOpen));
        Tap(Key.Escape);
        Assert.False(Hud.MenuOpen);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_question_of_the_systems_window_outlives_a_new_page_unless_it_is_about_what_has_changed(bool lasts)
    {
        Show();
        Hud.OpenSystem(HudUxel.SystemPage.Pets);
        // The flag decides what the redraw in the next line does: a lasting question stays and can
        // still be confirmed, the other is removed and its callback does not run.
        Hud.Systems.ConfirmSystem("sure?", () => Raised.Add("yes"), lasts);
        Hud.DrawSystems();
        Frames();
        Assert.Equal(lasts, Sees("world systems/question"));
        if (lasts) Click(At("world systems/question/panel/button ยืนยัน"));
        Assert.Equal(lasts ? ["yes"] : [], Raised);
    }

    [Fact]
    public void The_list_of_towns_outlives_a_new_screen()
    {
        Show();
        Hud.TownScroll([1, 17], town => Raised.Add($"town {town}"));
        Resize(1600, 900);
        Assert.True(Hud.DialogOpen);
        Assert.True(Sees("options/panel"));
    }

    [Theory]
    [InlineData("button แชนแนล 7     60 คน   PK", "channel 6")]
    [InlineData("button ", "cancelled")]
    public void The_channel_chooser_opens_on_the_current_page_and_answers_once(string button, string answer)
    {
        Show();
        // With eight channels and the one at index 6 current, the chooser opens on the second of
        // two pages. Captions count from one and the callback from zero, so the button of channel
        // 7 answers with 6.
        var info = new MSG_CHANNEL_INFO { Count = 8 };
        info.PlayerNum[6] = 60;
        info.bPKAllowChannel[6] = true;
        Hud.PortalChannels(info, "Field", 6, channel => Raised.Add($"channel {channel}"), () => Raised.Add("cancelled"));
        Resize(1600, 900);
        Assert.True(Hud.ChoosingPortalChannel);
        Assert.Contains("2 / 2", Texts("options/panel"));

        Click(At("options/panel/" + button));

        Assert.Equal([answer], Raised);
        Assert.False(Hud.DialogOpen);
    }

    [Fact]
    public void Hiding_the_HUD_closes_its_windows_for_good()
    {
        Show();
        Hud.OpenSystem(HudUxel.SystemPage.Pets);
        Assert.False(Hud.MenuOpen);
        Hud.OpenSystem(HudUxel.SystemPage.Index);
        Assert.True(Hud.MenuOpen);
        Hud.OpenMenu();
        Hud.OpenSettings();

        Hud.Show(false);
        Assert.False(Hud.IsPointerOverUi(new Vector2(640, 360)));
        Hud.Show(true);
        // The rebuild would bring back whatever is still remembered as open, so this catches
        // windows that were hidden but not closed.
        Resize(1600, 900);

        Assert.False(Hud.MenuOpen || Hud.DialogOpen || Sees("world systems") || Sees("menu") || Sees("options"));
    }
}
