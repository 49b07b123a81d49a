using System.Collections;

namespace VQ.Game.AutoTests;

// Operates windows: with mouse and keys like a player, or directly through their buttons.
internal abstract partial class Scenario
{
    protected const string ConfirmBox = "dialogs/confirm", IncomingBox = "incoming";

    private const float Patience = 10; // s to wait for a node that is to be clicked
    private const float Drift = 2; // pixels between two frames
    private const float BeforeClick = 0.15f, AfterClick = 0.25f; // s for a window to appear, and to react

    /// <summary>Runs the action of the button that a node belongs to, at once and even if the button is covered.</summary>
    protected static void Trigger(Node node) => ButtonOf(node).Click();

    protected static void Trigger(string path) => Trigger(Need(path));

    protected static Button ButtonOf(Node node) => node.Above<Button>() ?? throw new TestFailure($"{node.Path} belongs to no button");

    protected static bool Interactable(string path) => Find(path)?.Get<Button>() is { Interactable: true };

    protected static void ResizeWindow(int width, int height)
    {
        Window.FullScreen = false;
        Window.Resize(width, height);
    }

    /// <summary>Clicks a node as soon as it exists and nothing covers it.</summary>
    /// <param name="button">0 left, 1 right.</param>
    protected IEnumerator Click(string path, int times = 1, int button = 0) => Click(() => Find(path), path, times, button);

    /// <summary>The same for the button of a window that has this caption, in whatever language.</summary>
    protected IEnumerator ClickCaption(string window, string caption) =>
        Click(() => ButtonSaying(window, caption), $"\"{caption}\" in {window}");

    /// <summary>Answers the open question: the player's own if there is one, otherwise another player's.</summary>
    protected IEnumerator Answer(string caption) =>
        Click(() => ButtonSaying(ConfirmBox, caption) ?? ButtonSaying(IncomingBox, caption), $"the answer \"{caption}\"");

    /// <summary>Clicks a node at once and pauses. Does nothing if the node doesn't exist.</summary>
    protected IEnumerator ClickIfThere(string path, float pause = 0)
    {
        if (Find(path) is not { } node) yield break;
        yield return Hand.Click(node);
        yield return Pause(pause);
    }

    /// <summary>Replaces the text of a field.</summary>
    /// <param name="path">The field, its frame, or a window that holds it.</param>
    /// <param name="field">Which of the window's fields, in the order in which they are built.</param>
    protected IEnumerator Write(string path, string text, int field = 0)
    {
        yield return Click(() => FieldOf(Find(path), field)?.Node, $"field {field} of {path}");
        yield return Hand.Press(Key.LeftControl, Key.A);
        yield return Hand.Type(text);
    }

    /// <summary>Fails the run if something lies over a node. What has just opened there may take no clicks for a moment.</summary>
    protected static IEnumerator CheckReached(string path, string failure)
    {
        yield return Hand.WhenHeard(Hand.ScreenOf(Need(path)));
        Check(Hand.Reaches(Need(path)), failure);
    }

    private static Node? ButtonSaying(string window, string caption) => NodePath.ButtonsSaying(Find(window), caption).LastOrDefault();

    // In a dialog from a document, the control's name is on the frame that lies under the field.
    private static TextField? FieldOf(Node? place, int field) => place == null
        ? null
        : NodePath.All<TextField>(place).ElementAtOrDefault(field) ?? Hand.TopAt(Hand.ScreenOf(place))?.Above<TextField>();

    /// <summary>The same for a node that is searched for repeatedly until it exists.</summary>
    protected IEnumerator Click(Func<Node?> find, string what, int times = 1, int button = 0)
    {
        yield return Wait(() => find() != null, Patience, what);
        yield return Pause(BeforeClick);
        var place = new Vector2(float.PositiveInfinity);
        yield return WaitAWhile(() => find() is { } there && Hand.Reaches(there) && Rests(there), Patience);
        var node = find() ?? throw new TestFailure($"{what} is gone");
        Check(Hand.Reaches(node), $"{what} lies under {Hand.TopAt(Hand.ScreenOf(node))?.Path}");
        yield return Hand.Click(node, times, button);
        yield return Pause(AfterClick);

        // Nodes that are attached to world positions move with the camera, and a click takes a few frames.
        bool Rests(Node there)
        {
            var before = place;
            place = Hand.ScreenOf(there);
            return Vector2.Distance(before, place) < Drift;
        }
    }
}
