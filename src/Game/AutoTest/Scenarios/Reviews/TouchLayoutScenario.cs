/*
 * Measures the touch controls, then opens an event's timer and checks that it stays off them. The
 * list of taken rectangles starts with the quick bar and grows by each combat slot, so later ones
 * are compared with all before them. Sizes are compared in the nodes' own units, overlaps in
 * screen rectangles.
 */
using System.Collections;
using VQ.Game.Hud;
using VQ.Game.Legacy;
using static VQ.Game.AutoTests.SkillPages;

namespace VQ.Game.AutoTests;

/// <summary>On an upright phone the controls are large enough for thumbs, and keep clear of each other.</summary>
[Plays("touchlayout")]
internal sealed class TouchLayoutScenario : WorldScenario
{
    private const int CombatSlots = 6;
    private const float SkillSide = 96, StickSide = 246, StickRadius = 75;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        Step("measure the touch controls");
        // The button is a switch, so pressing it while the controls are shown would hide them.
        if (!Hud.MobileCombatVisible) Trigger(TouchToggle);
        yield return Wait(() => Find(Layer + "combat slots/combat skill 0") != null, 6, "touch controls");

        List<Rect> taken = [((RectNode)Need(Layer + "quick bar")).ScreenRect];
        for (var slot = 0; slot < CombatSlots; slot++)
        {
            var button = (RectNode)SlotButton(slot);
            Check(IsSquare(button, SkillSide), "skill diameter");
            // The slot is added after its check, or it would overlap itself. With the bar and six
            // slots, each of the 21 pairs is compared once.
            Check(!taken.Exists(other => Overlap(other, button.ScreenRect)), $"overlap: combat slots/{button.Name}");
            taken.Add(button.ScreenRect);
        }
        var stick = NodePath.All<MobileJoystick>().FirstOrDefault();
        Check(stick is { Radius: StickRadius } && IsSquare((RectNode)stick.Node, StickSide), "joystick geometry");
        Mock("playtime 1500");
        yield return Wait(() => LegacyMisc4.EventOpen, 5, "the event's timer");
        var timer = (RectNode)NodePath.All<WindowMover>().First(mover => mover.Node.Name == "EventPlayTime").Node;
        Check(!taken.Exists(other => Overlap(other, timer.ScreenRect)), "the event's timer lies over the controls");
        yield return Shot("mobile-controls");
    }

    /// <summary>
    /// The distance is squared, so the size may be off by 0.00001 at most.
    /// </summary>
    private static bool IsSquare(RectNode node, float side) => Vector2.DistanceSquared(node.Size, new Vector2(side)) < 1e-10f;

    /// <summary>
    /// Rectangles that merely share an edge have an intersection without width or height, and don't
    /// count.
    /// </summary>
    private static bool Overlap(Rect one, Rect other) => one.Intersect(other) is { Width: > 0, Height: > 0 };
}
