using System.Collections;
using static VQ.Game.AutoTests.LayoutMeasures;

namespace VQ.Game.AutoTests;

/// <summary>A larger joystick and a smaller quick bar on the touch HUD. It takes all its pictures before it fails.</summary>
[Plays("uieditphone")]
internal sealed class PhoneLayoutEditScenario : WorldScenario
{
    private const int FewestElements = 8;

    private string? failure;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        WindowMover.BeginTestSpace(LayoutEditChecks.TestSpace);
        try
        {
            yield return Shot("default", after: 1);
            yield return Edit();
            UiLayoutEdit.End();
            yield return Shot("after_edit", after: 0.4f);
        }
        finally
        {
            UiLayoutEdit.End();
            WindowMover.EndTestSpace();
        }
        yield return Shot("saved_layout_back", after: 0.4f);
        Check(failure == null, failure!);
    }

    private IEnumerator Edit()
    {
        UiLayoutEdit.Begin();
        yield return Pause(0.8f);
        var hand = new LayoutGestures(UiLayoutEdit.Live!);
        var outlined = EditableCount;
        Log($"edit mode: {outlined} elements outlined");
        yield return Shot("edit_mode");
        if (outlined < FewestElements) failure = "edit mode shows too few elements";

        var stick = WindowMover.Find("joystick") ?? WindowMover.Find("hero");
        var bar = WindowMover.Find("quick bar");
        if (stick == null || bar == null)
        {
            failure = "joystick / quick bar missing";
            yield break;
        }

        hand.Buttons(stick.Id, 4);
        hand.DragBy(stick.Id, 30, 50, moves: 1);
        Log("changed " + UiState(stick.Id));
        yield return Shot("joystick_120", after: 0.5f);

        hand.Buttons(bar.Id, -4);
        hand.Corner(bar.Id, 1.1f);
        Log("changed " + UiState(bar.Id));
        yield return Shot("quick_bar_smaller", after: 0.5f);

        if (!HasScale(stick, 1.2f) || bar.Scale >= 1) failure = $"scale not applied: {UiState(stick.Id)} {UiState(bar.Id)}";
        else if (UiOffScreen() > 0) failure = "elements off screen";
    }
}
