/*
 * Checks the size of the skill book and that its cells stay reachable while an ability is dragged.
 * The same steps run as bookdesk and bookphone, which differ in the expected height. Play opens
 * the book, finds the lightfoot ability and drags it to the last quick cell and the first combat
 * slot, then waits until both have taken it.
 */
using System.Collections;
using VQ.Game.Windows;
using VQ.Net;
using static VQ.Game.AutoTests.SkillPages;

namespace VQ.Game.AutoTests;

/// <summary>The kit's book has its size on a desktop and on a phone, and covers no cell while an ability is dragged out of it.</summary>
[Plays("bookdesk")]
[Plays("bookphone")]
internal sealed class BookLayoutScenario : WorldScenario
{
    private const float BookWidth = 1080, BookHeight = 625;
    private const int LastQuickCell = 9;

    /// <summary>
    /// The sixteen cells that must stay uncovered: ten on the quick bar and six combat slots.
    /// </summary>
    private static readonly string[] targets =
    [
        .. Enumerable.Range(0, 10).Select(cell => $"quick bar/quick {cell}"),
        .. Enumerable.Range(0, 6).Select(slot => $"combat slots/combat skill {slot}"),
    ];

    protected override IEnumerator Play()
    {
        yield return With<SkillPages>().EnterOnTouchScreen("blue fullscreen button");
        Sys.Skills.OnSkillWindowButton();
        yield return Pause(0.5f);
        // The book is scaled to fit the screen by its tighter side, and a desktop shows it at half
        // that. On 1920 x 1080 the factor is 1080 / 625 = 1.728, giving a height of 1080 on the
        // phone and 540 on the desktop.
        var expected = Math.Min(Screen.Width / BookWidth, Screen.Height / BookHeight) * BookHeight * (Name == "bookphone" ? 1 : 0.5f);
        Check(MathF.Abs(((RectNode)Need(Layer + "skill window")).ScreenRect.Height - expected) <= 3, "skill book size");
        yield return ReviewFrame("book");

        Hand.ClickObject(Need(KitTrainingTab));
        yield return Pause(0.3f);
        Hand.ClickObject(Need(KitCatalogue + "button วิชาตัวเบา"));
        yield return Pause(0.3f);
        var source = Cell($"{KitCatalogue}ability {FirstLightfoot}");
        yield return DragTo(source, $"quick bar/quick {LastQuickCell}", review: true);
        yield return DragTo(source, "combat slots/combat skill 0", review: false);
        yield return Wait(Accepted, 8, "both slot banks accepted the ability");

        // The two banks store an ability differently: the quick bar adds the id to FirstAbility, a
        // combat slot keeps it negated.
        static bool Accepted() =>
            Game.Skills.Cell(LastQuickCell)?.SrcIdx == QuickPos.FirstAbility + FirstLightfoot && Binding(0) == -FirstLightfoot;
    }

    private static SkillCell Cell(string path) => Need(path).Get<SkillCell>() ?? throw new TestFailure($"{path} is no skill cell");

    /// <summary>
    /// Calls the drag handlers itself in the order of a real drag: begin, move, drop on the taker,
    /// end on the source. The targets are examined after BeginDrag because the question is what
    /// covers them while the drag is under way.
    /// </summary>
    private IEnumerator DragTo(SkillCell source, string target, bool review)
    {
        source.BeginDrag(PointerEvent.At(Hand.ScreenOf(source.Node)));
        foreach (var path in targets)
        {
            var cell = Cell(Layer + path);
            var top = Hand.TopAt(Hand.ScreenOf(cell.Node));
            // The topmost node at the middle of a cell may be a part of it, so the handler found
            // from that node is compared, not the node itself.
            Check(UiEvents.Handler<SkillCell>(top) == cell.Node,
                $"drop target obscured {path} by {top?.Name ?? "no hit"} during drag kind {UiDrag.Kind}");
        }
        var taker = Cell(Layer + target);
        var pointer = PointerEvent.At(Hand.ScreenOf(taker.Node));
        source.Drag(pointer);
        if (review) yield return ReviewFrame("targets");
        taker.Drop(pointer);
        source.EndDrag(pointer);
        yield return Pause(0.3f);
    }
}
