/*
 * Drives the skill window with clicks and drags and checks what it reports. A test calls Open
 * first, which creates the window with a recording proxy for its events, fills it from Model and
 * runs frames until its parts can be found by name. Reports land in heard, while selection, tab
 * and drag state are read directly. Later models go in through Refresh, as changes during play
 * would.
 */
using System.Reflection;
using VQ.Game.Windows;

namespace VQ.Game.Tests;

/// <summary>The window in the kit's look, with skills at 600 and 601 and one in the first quick cell.</summary>
public sealed class SkillWindowTests : UiTest
{
    private readonly List<string> heard = [];
    private ItemWindowTest.Recorder recorder = null!;
    private SkillUiUxel window = null!;

    /// <summary>
    /// A point near the left edge, beside the window, where a drop removes or forgets what is
    /// dragged.
    /// </summary>
    private static Vector2 World => new(20, Screen.Height / 2f);

    /// <summary>
    /// The slot is ten times the page plus the cell, wrapped at 40: cell 15 on page 1 is slot 25,
    /// and cell 12 on page 3 is 42 and so slot 2.
    /// </summary>
    [Theory]
    [InlineData(0, "quick 5", "OnQuickUse(5)")]
    [InlineData(1, "quick 15", "OnQuickUse(25)")]
    [InlineData(3, "quick 12", "OnQuickUse(2)")]
    public void A_quick_cell_stands_for_the_slot_of_its_page(int page, string cell, string report)
    {
        Open();
        var model = Model();
        model.QuickPage = page;
        window.Refresh(model);
        Click(Part(cell));
        Assert.Equal([report], heard);
    }

    /// <summary>
    /// A null target is the open world and a null report means silence. Slot 604 is empty, so
    /// nothing can be dragged from it, and a drop on the inspector stays inside the window and does
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData("skill 600", "quick 3", "OnSkillToQuick(600, 3)")]
    [InlineData("skill 600", "skill 604", "OnSkillMove(600, 604)")]
    [InlineData("skill 600", null, "OnSkillForget(600)")]
    [InlineData("skill 600", "inspector", null)]
    [InlineData("skill 604", "quick 3", null)]
    [InlineData("quick 0", "quick 11", "OnQuickMove(0, 11)")]
    [InlineData("quick 0", null, "OnQuickRemove(0)")]
    public void A_drag_reports_where_it_ended(string from, string? to, string? report)
    {
        Open();
        Press(Part(from));
        MoveTo(to == null ? World : Part(to).ScreenRect.Center);
        Release();
        Assert.Equal(report == null ? [] : [report], heard);
        Assert.Equal(UiDrag.None, UiDrag.Kind);
    }

    [Fact]
    public void A_drag_outlasts_a_new_buff_but_not_the_loss_of_the_focus()
    {
        Open();
        Press(Part("quick 0"));
        MoveTo(World);
        var model = Model();
        model.Buffs.Add(new() { Icon = 9 });
        // Models arrive often during play, so a refresh in the middle of a drag must not end it.
        window.Refresh(model);
        Assert.Equal(UiDrag.Quick, UiDrag.Kind);

        UiEvents.Cancel();
        // Comes after the cancel and over the world, where a drag that was still alive would
        // report a removal.
        Release();
        Assert.Equal(UiDrag.None, UiDrag.Kind);
        Assert.Empty(heard);
    }

    [Fact]
    public void Clicks_select_move_and_use_a_skill()
    {
        Open();
        Click(Part("skill 600"));
        Click(Part("skill 601"));
        // With 600 selected, a click on another skill moves the selection and not the skill.
        Assert.Equal(601, window.Selected);
        // This slot is empty, so the selected skill moves there. That ends the selection, and the
        // next two clicks on 600 select and then use it.
        Click(Part("skill 605"));
        Click(Part("skill 600"));
        Click(Part("skill 600"));
        Assert.Equal(["OnSkillMove(601, 605)", "OnSkillActivate(600)"], heard);
        Assert.Equal(-1, window.Selected);
    }

    [Fact]
    public void A_combat_button_is_bound_for_one_hero_and_is_empty_while_he_lacks_the_skill()
    {
        // Set before Open, so that the window is built with its touch controls.
        HudLayout.ForceTouch = true;
        Open();
        window.Selected = 601;
        Click(Part("combat skill 0"));
        // The key holds the hero's id, 7, and the button's number. The value is the skill's index,
        // 102, not its slot, 601.
        Assert.Equal(102, Settings.Int("vq.combat.7.0"));

        var other = Model();
        var forgetful = Model();
        other.HeroId = 8;
        forgetful.Slots.Remove(601);
        // Hero 8 has no binding and the second model lacks the skill, so both clicks are silent.
        // The third shows that the binding survived them.
        foreach (var model in new[] { other, forgetful, Model() })
        {
            window.Refresh(model);
            Click(Part("combat skill 0"));
        }
        Assert.Equal(["OnSkillActivate(601)"], heard);
    }

    [Fact]
    public void A_tab_that_the_hero_has_lost_gives_way_to_the_first()
    {
        Open();
        var rider = Model();
        rider.HasTitan = true;
        window.Refresh(rider);
        // Beyond the last tab, so it is held at 3.
        window.Tab = 7;
        Assert.Equal(3, window.Tab);
        // Without a model the tab doesn't exist any more, and the window must not stay on it.
        window.Refresh(null);
        Assert.Equal(0, window.Tab);
    }

    [Fact]
    public void The_tooltip_of_a_quick_cell_follows_its_text_while_the_mouse_rests_there()
    {
        Open();
        foreach (var text in new[] { "Ready in 2 s", "Ready in 1 s" })
        {
            recorder.QuickText = text;
            window.Refresh(Model());
            // The second pass feeds the same point again, so the new text can't come from entering
            // another cell.
            MoveTo(Part("quick 0").ScreenRect.Center);
            List<Label> lines = [];
            Part("tooltip").All(lines);
            Assert.Equal(text, lines[0].Text);
        }
    }

    private static RectNode Part(string name) => Named(Boot.Root!, name);

    /// <summary>
    /// A fresh model on each call, so a test can change one without touching what the window
    /// already holds.
    /// </summary>
    private static SkillWindowModel Model()
    {
        var model = new SkillWindowModel { HeroId = 7, MobileCombatVisible = true };
        model.Slots[600] = new() { Pos = 600, SkillIdx = 101, Sung = 1 };
        model.Slots[601] = new() { Pos = 601, SkillIdx = 102, Sung = 1 };
        model.Quick[0] = new() { Kind = QuickCellView.Skill, SkillIdx = 101 };
        return model;
    }

    /// <summary>
    /// Not done in a constructor, because the touch layout has to be chosen before the window is
    /// built.
    /// </summary>
    private void Open()
    {
        var events = DispatchProxy.Create<ISkillEvents, ItemWindowTest.Recorder>();
        recorder = (ItemWindowTest.Recorder)events;
        recorder.Heard = heard;
        window = new SkillUiUxel();
        window.SetEvents(events);
        window.Show(true);
        window.Refresh(Model());
        window.ToggleWindow();
        Frames(2);
    }

    private void MoveTo(Vector2 point)
    {
        Input.FeedMouse(point);
        // Gives the window time to take in the new position before a test reads or releases.
        Frames(2);
    }
}
