/*
 * Tests the layout editor by moving and scaling HUD pieces and two windows, then checking that the
 * result survives leaving the editor, reopening and resizing, and that a reset undoes it.
 * UiEditLiveSteps switches to a separate layout space, runs UiEditBody through Attempt, and cleans
 * up before it reports a failure. The steps of the body depend on their order: OpenWindows settles
 * which skill window is meant, RecordEdits fills the recorded values, PullGrip renews one of them,
 * and Reopen and ResizeAndBack compare against them.
 */
using System.Collections;
using VQ.Game.Hud;
using static VQ.Game.AutoTests.LayoutMeasures;

namespace VQ.Game.AutoTests;

/// <summary>Moves and scales the HUD and two windows, and sees that they stay so until they are reset.</summary>
internal sealed class LayoutEditChecks : LiveChecks
{
    public const string TestSpace = "autotest";

    /// <summary>
    /// Ids for WindowMover.Find. They must match the movers' own ids exactly, including spaces and
    /// capitals, or the element counts as missing.
    /// </summary>
    private const string HeroFrame = "hero", MiniMap = "minimap", QuickBar = "quick bar", ChatLog = "chat logRoot", IconBar = "icon bar";
    private const string Target = "target", Shortcut = "menu shortcut 2", Hunt = "hunt";
    private const int Width = 1280, Height = 720;
    private const int FewestElements = 10;
    /// <summary>
    /// The largest distance a centre may shift and still count as kept. Across a width of 1280,
    /// 0.01 is about 13 pixels and 0.03 about 38; a resize gets the wider limit.
    /// </summary>
    private const float ReopenDrift = 0.01f, ResizeDrift = 0.03f; // of the screen

    /// <summary>
    /// Scale and centre by mover id, as they should still be found later. An id must go through
    /// Remember before IsAsRecorded is asked about it, or the lookup throws.
    /// </summary>
    private readonly Dictionary<string, (float Scale, Vector2 Centre)> recorded = [];
    /// <summary>
    /// Id of the skill window in use. It changes to "skills legacy" once that window is found open,
    /// so it is settled after OpenWindows.
    /// </summary>
    private string skills = "skills";

    /// <summary>
    /// Built anew on each read, so that it follows a change of the skills id. The target frame is
    /// edited too but is not in this list, so its values are not compared.
    /// </summary>
    private string[] Watched => [HeroFrame, MiniMap, QuickBar, ChatLog, IconBar, Shortcut, Hunt, skills];

    public IEnumerator UiEditLiveSteps()
    {
        Step("uiedit: default layout in the test space");
        string? failure = null;
        WindowMover.BeginTestSpace(TestSpace);
        try
        {
            // A failed check arrives here as text instead of an exception, so the clean-up and the
            // last picture come before the failure is reported.
            yield return Attempt(UiEditBody(), text => failure = text);
        }
        finally
        {
            // Edit mode and the hunt window are ended while the test space is still in force;
            // after that the layout used before comes back.
            UiLayoutEdit.End();
            SetHuntWindow(open: false);
            WindowMover.EndTestSpace();
            // Needed when a check fails at 1600x900, before the body has set the size back.
            if ((Screen.Width, Screen.Height) != (Width, Height)) ResizeWindow(Width, Height);
        }
        yield return Shot("uiedit_owner_layout_back", after: 1.5f);
        // Reported last, after the picture of the restored layout. The text is null just when the
        // check passes.
        Check(failure == null, failure!);
    }

    /// <summary>Runs checks up to the first that fails, without ending the run.</summary>
    private static IEnumerator Attempt(IEnumerator checks, Action<string> failed)
    {
        using var steps = new CoStepper(checks);
        while (true)
        {
            // C# allows no yield return inside a try block that has a catch, so the step is taken
            // here and its result is yielded after the block.
            try
            {
                if (!steps.Step()) yield break;
            }
            catch (TestFailure e)
            {
                // Ends the remaining checks but not the run. Other exceptions are not caught here
                // and pass on through the caller's finally block.
                failed(e.Message);
                yield break;
            }
            yield return steps.Yielded;
        }
    }

    private IEnumerator UiEditBody()
    {
        yield return Pause(1.5f);
        ItemUi.CloseWindows();
        yield return Shot("uiedit_default");
        foreach (var id in new[] { HeroFrame, MiniMap, QuickBar, ChatLog, IconBar, Target, Shortcut }) Log("default " + UiState(id));

        Step("uiedit: two windows open (hunt bot = black-gold, skill window = PC look), then the edit mode");
        yield return OpenWindows();
        // Looked up after the windows are open. From here on, Watched and the gestures mean the
        // window that was really found.
        if (WindowMover.Find("skills legacy") != null) skills = "skills legacy";
        Log($"windows {UiState(Hunt)} {UiState(skills)}");
        yield return Shot("uiedit_windows_with_grips");

        yield return Edit();
        RecordEdits();
        yield return Reopen();
        yield return PullGrip();
        yield return ResizeAndBack();
        yield return Reset();
        CloseWindows();
        yield return Pause(0.5f);
    }

    private IEnumerator Edit()
    {
        UiLayoutEdit.Begin();
        yield return Pause(0.8f);
        var editor = UiLayoutEdit.Live;
        var outlined = EditableCount;
        Log($"edit mode: {outlined} elements outlined");
        yield return Shot("uiedit_edit_mode");
        // Also guards the gestures below, which need a live editor.
        Check(editor != null && outlined >= FewestElements, "edit mode shows too few elements");

        Step("uiedit: move and scale HUD pieces and both windows (the code paths of the pointer)");
        // The scale moves by 0.05 a notch or button press, as the expected values in RecordEdits
        // show: three notches up make 1 + 3 x 0.05 = 1.15 for the hero frame, and five down make
        // 0.75 for the hunt window.
        var hand = new LayoutGestures(editor);
        hand.DragBy(HeroFrame, 140, -110);
        hand.WheelOn(HeroFrame, 3);
        hand.Buttons(MiniMap, -4);
        hand.DragBy(MiniMap, -220, -40);
        hand.Corner(QuickBar, 0.7f);
        hand.DragBy(QuickBar, 0, 60);
        hand.DragBy(ChatLog, 40, 90);
        hand.WheelOn(IconBar, -4);
        hand.DragBy(IconBar, -160, 0);
        hand.Buttons(Shortcut, 6);
        hand.WheelOn(Target, 4);
        hand.DragBy(Hunt, -150, 30);
        hand.WheelOn(Hunt, -5);
        hand.DragBy(skills, 180, -60);
        hand.Buttons(skills, 4);
        yield return Show(() => editor.Select(WindowMover.Find(HeroFrame)), "uiedit_changed_hero_selected", pause: 0.6f);
        yield return Show(() => editor.Select(WindowMover.Find(skills)), "uiedit_changed_window_selected", pause: 0.4f);
    }

    private void RecordEdits()
    {
        foreach (var id in Watched)
        {
            // A missing element fails the test by name here, instead of causing a null error
            // further on.
            Remember(WindowMover.Find(id) ?? throw new TestFailure($"element missing: {id}"));
            Log("changed " + UiState(id));
        }
        (string Id, float Scale)[] expected = [(HeroFrame, 1.15f), (MiniMap, 0.8f), (Hunt, 0.75f), (skills, 1.2f)];
        // All four ids are also in Watched, so their recorded scales exist when the message is
        // built, which happens even if the check passes.
        Check(
            expected.All(one => HasScale(WindowMover.Find(one.Id), one.Scale)),
            "scale not applied: " + string.Join(' ', expected.Select(one => $"{one.Id} {recorded[one.Id].Scale}")));
        CheckOnScreen("after the edits");
    }

    private IEnumerator Reopen()
    {
        Step("uiedit: leave the edit mode, close and reopen the windows (values kept)");
        // Edit mode is left before the windows are closed, so the reopened windows have to take
        // their place and scale from the kept layout.
        yield return Show(UiLayoutEdit.End, "uiedit_after_edit", pause: 0.5f);
        yield return Show(CloseWindows, "uiedit_windows_closed");
        yield return OpenWindows();
        yield return Shot("uiedit_windows_reopened");
        foreach (var id in Watched)
        {
            // Tested apart from the comparison below, so the message tells a missing element from
            // one that moved.
            Check(WindowMover.Find(id) != null, $"element missing after reopen: {id}");
            Log("reopened " + UiState(id));
            Check(IsAsRecorded(id, ReopenDrift), $"not kept after reopen: {id}");
        }
    }

    private IEnumerator PullGrip()
    {
        Step("uiedit: the corner grip of a window outside the edit mode");
        var window = WindowMover.Find(skills)!;
        var rect = window.ScreenRect;
        // A point 6 pixels inside the window's corner, where the grip is taken hold of.
        var grip = new Vector2(rect.Right - 6, rect.Y + 6);
        window.GripBegin(grip);
        // Pulls the grip to 80% of its distance from the centre, a fifth closer in, so the window
        // has to shrink.
        window.GripTo(Vector2.Lerp(rect.Center, grip, 0.8f));
        window.DragEnd();
        Log("grip " + UiState(skills));
        // The scale was 1.2 after the four button presses in Edit, so anything below that proves
        // the grip worked.
        Check(window.Scale < 1.2f, "corner grip did not scale the window");
        // Replaces the recorded values, otherwise the resize checks would compare the skill window
        // with its size before the pull.
        Remember(window);
        yield return Shot("uiedit_grip_scaled", after: 0.4f);
    }

    private IEnumerator ResizeAndBack()
    {
        Step("uiedit: window size 1280x720 -> 1600x900 -> 1280x720");
        yield return ResizeAndCompare(1600, 900, "uiedit_1600x900", "moved by the resize");
        CheckOnScreen("at 1600x900");
        // Compared with the same recorded values and not with those at 1600x900, so drift from the
        // two resizes cannot add up unseen.
        yield return ResizeAndCompare(Width, Height, "uiedit_back_1280x720", "moved by the resize back");
    }

    private IEnumerator ResizeAndCompare(int width, int height, string shot, string failure)
    {
        yield return Show(() => ResizeWindow(width, height), shot, () => $"screen {Screen.Width}x{Screen.Height}", pause: 2.5f);
        foreach (var id in Watched)
        {
            Log($"{width}x{height} {UiState(id)}");
            Check(IsAsRecorded(id, ResizeDrift), $"{failure}: {id}");
        }
    }

    private IEnumerator Reset()
    {
        Step("uiedit: one element back to its default, then everything");
        UiLayoutEdit.Begin();
        yield return Pause(0.5f);
        var editor = UiLayoutEdit.Live!;
        editor.Select(WindowMover.Find(HeroFrame));
        yield return Show(editor.ResetSelected, "uiedit_reset_hero",
            () => $"reset one {UiState(HeroFrame)} {UiState(MiniMap)}", pause: 0.5f);
        // The hero frame must be back at 1 while the minimap keeps its 0.8, which shows that the
        // reset did not spill over to another element.
        Check(WindowMover.Find(HeroFrame) is { Scale: 1 } && HasScale(WindowMover.Find(MiniMap), 0.8f), "per-element reset wrong");

        editor.ResetAll();
        yield return Pause(0.6f);
        foreach (var id in Watched)
        {
            Log("reset all " + UiState(id));
            // The recorded values no longer apply after a reset, so the scale alone is tested,
            // against the default of 1.
            Check(WindowMover.Find(id) is { Scale: 1 }, $"reset all left {id}");
        }
        yield return Shot("uiedit_reset_all_edit_mode");
        yield return Show(UiLayoutEdit.End, "uiedit_reset_all", pause: 0.4f);
    }

    private void Remember(WindowMover mover) => recorded[mover.Id] = (mover.Scale, UiCentre(mover));

    /// <summary>
    /// A missing element counts as not kept and gives false. Scale and centre must both agree, the
    /// centre within the given drift.
    /// </summary>
    private bool IsAsRecorded(string id, float drift) =>
        WindowMover.Find(id) is { } mover && HasScale(mover, recorded[id].Scale)
        && Vector2.Distance(UiCentre(mover), recorded[id].Centre) <= drift;

    private static void CheckOnScreen(string when)
    {
        var outside = UiOffScreen();
        Check(outside == 0, $"{outside} elements off screen {when}");
    }

    private static IEnumerator OpenWindows()
    {
        Sys.Skills.OnSkillWindowButton();
        yield return Pause(1.2f);
        SetHuntWindow(open: true);
        yield return Pause(0.8f);
    }

    private static void CloseWindows()
    {
        SetHuntWindow(open: false);
        // The same toggle that OpenWindows uses, so the two methods must be called in turn; a
        // second close would open the skill window again.
        Sys.Skills.OnSkillWindowButton();
    }

    private static void SetHuntWindow(bool open)
    {
        // Toggles just when the state differs from the wanted one, so it may be called repeatedly,
        // as the clean-up does. Without a live HUD it does nothing.
        if (HudUxel.Live is { } hud && hud.HuntWindowOpen != open) hud.ToggleHuntWindow();
    }
}
