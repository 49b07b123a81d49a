using System.Collections;

namespace VQ.Game.AutoTests;

// A hand on the mouse. What it does goes the way of all input, so it takes a few frames. Points are pixels from the lower left.
public sealed partial class AutoTest
{
    private Routine? hand;

    /// <summary>The first thing of a name that is there and switched on.</summary>
    private static Node? Find(string name) => Find(Scene.Roots, name);

    private static Node? Find(IReadOnlyList<Node> among, string name)
    {
        foreach (var node in among)
            if (node.Alive && node.ActiveInTree && (node.Name == name ? node : Find(node.Children, name)) is { } found) return found;
        return null;
    }

    internal static Vector2 ScreenOf(Node obj) => ((RectNode)obj).ScreenRect.Center;

    private static RectNode? TopAt(Vector2 screen) => UiEvents.HitTest(screen);

    /// <summary>Clicks at a point, and tells what lies there and what will take the click.</summary>
    internal string FakeClick(Vector2 at, int clickCount)
    {
        var top = TopAt(at);
        Move(Click(at, clickCount));
        return $"top {NameOf(top)}, click on {NameOf(UiEvents.Handler<IPointerClick>(top))}";
    }

    /// <summary>Drags something to a point, and tells what lies there and what will take the drop.</summary>
    internal string FakeDrag(Node source, Vector2 to)
    {
        var top = TopAt(to);
        Move(Drag(ScreenOf(source), to));
        return $"top {NameOf(top)}, drop on {NameOf(UiEvents.Handler<IDrop>(top))}";
    }

    /// <summary>The middle of something, as drivers outside the client count: whole pixels from the upper left.</summary>
    internal static string TouchPoint(Node obj)
    {
        var at = ScreenOf(obj);
        return $"{MathF.Round(at.X):0} {MathF.Round(Screen.Height - at.Y):0}";
    }

    // One thing after the other, however fast a scenario asks.
    private void Move(IEnumerator gesture)
    {
        var before = hand;
        hand = Start(Then());

        IEnumerator Then()
        {
            if (before != null) yield return before;
            yield return gesture;
        }
    }

    private static IEnumerator Click(Vector2 at, int times)
    {
        Input.FeedMouse(at);
        for (var i = 0; i < times; i++)
        {
            Input.FeedButton(0, true);
            yield return null;
            Input.FeedButton(0, false);
            yield return null;
        }
    }

    private static IEnumerator Drag(Vector2 from, Vector2 to)
    {
        Input.FeedMouse(from);
        Input.FeedButton(0, true);
        yield return null;
        Input.FeedMouse(to);
        yield return null;
        Input.FeedButton(0, false);
        yield return null;
    }

    private static string NameOf(Node? node) => node?.Name ?? "none";
}
