using System.Collections;
using VQ.Game.Hud;

namespace VQ.Game.AutoTests;

/// <summary>
/// A hand on the mouse, the keys and the touch screen. What it does goes the way of all input, so it takes a few frames: a scenario yields
/// the gesture before it checks. Gestures follow each other, however fast they are asked for. Points are pixels from the
/// lower left.
/// </summary>
internal sealed class Hand(Component owner)
{
    private const int Thumb = 1, Forefinger = 2;

    private Routine? last;
    private Vector2 clickedAt;
    private double clickedWhen = double.NegativeInfinity;

    /// <summary>Yield this to wait until all gestures so far are finished.</summary>
    public IEnumerator WhenDone => After(last, null);

    public static Vector2 ScreenOf(Node obj) => ((RectNode)obj).ScreenRect.Center;

    /// <summary>Screen position of a world position in metres.</summary>
    public static Vector2 ScreenOf(Vector3 point) => Camera.Main!.ToScreen(point).AsVector2();

    /// <summary>Waits until clicks count there again, as a player does to read a question that has just opened.</summary>
    public static IEnumerator WhenHeard(Vector2 at)
    {
        while (TopAt(at)?.Get<ClickGuard>() != null) yield return null;
    }

    /// <summary>Where a thumb lies that pushes a stick in a direction: right and up, 1 at its edge.</summary>
    public static Vector2 PointOn(MobileJoystick stick, Vector2 direction)
    {
        var size = ((RectNode)stick.Node).ScreenRect.Size;
        return ScreenOf(stick.Node) + direction * MathF.Min(size.X, size.Y) * 0.4f;
    }

    public static RectNode? TopAt(Vector2 screen) => UiEvents.HitTest(screen);

    /// <summary>Whether a click on the node's centre would reach the node or the button that it belongs to.</summary>
    public static bool Reaches(Node obj)
    {
        var top = TopAt(ScreenOf(obj));
        for (Node? node = top; node != null; node = node.Parent)
            if (node.Path == obj.Path) return true; // a control's picture and the area that takes its clicks may share a name
        return UiEvents.Handler<IPointerClick>(top) is { } taker && taker == UiEvents.Handler<IPointerClick>((RectNode)obj);
    }

    /// <summary>The middle of something, as drivers outside the client count: whole pixels from the upper left.</summary>
    public static string TouchPoint(Node obj)
    {
        var at = ScreenOf(obj);
        return $"{MathF.Round(at.X):0} {MathF.Round(Screen.Height - at.Y):0}";
    }

    /// <summary>Hands one click straight to a node's own handlers, at once and whatever covers it.</summary>
    public static void ClickObject(Node go, int button = 0)
    {
        var click = PointerEvent.ClickOn((RectNode)go, button);
        foreach (var handler in go.Components.Where(component => component.Running).OfType<IPointerClick>().ToArray())
            handler.PointerClick(click);
    }

    /// <summary>Starts a click at a point, and tells what lies there and what will take the click.</summary>
    public string FakeClick(Vector2 at, int clickCount)
    {
        var top = TopAt(at);
        Click(at, clickCount);
        return $"top {NameOf(top)}, click on {NameOf(UiEvents.Handler<IPointerClick>(top))}";
    }

    public string FakeClick(Node obj, int clickCount = 1) => FakeClick(ScreenOf(obj), clickCount);

    /// <summary>Starts to drag something to a point, and tells what lies there and what will take the drop.</summary>
    public string FakeDrag(Node source, Vector2 to)
    {
        var top = TopAt(to);
        Drag(ScreenOf(source), to);
        return $"top {NameOf(top)}, drop on {NameOf(UiEvents.Handler<IDrop>(top))}";
    }

    public IEnumerator Click(Node obj, int times = 1, int button = 0) => Click(ScreenOf(obj), times, button);

    /// <param name="button">0 left, 1 right.</param>
    public IEnumerator Click(Vector2 at, int times = 1, int button = 0) => Queue(Clicking(at, times, button));

    public IEnumerator Drag(Node source, Node target) => Drag(ScreenOf(source), ScreenOf(target));

    public IEnumerator Drag(Vector2 from, Vector2 to) => Queue(InTurn(
        () => Input.FeedMouse(from),
        () => Input.FeedButton(0, true),
        () => Input.FeedMouse(to),
        () => Input.FeedButton(0, false)));

    public IEnumerator Hover(Node obj) => Hover(ScreenOf(obj));

    public IEnumerator Hover(Vector2 at) => Queue(InTurn(() => Input.FeedMouse(at)));

    /// <summary>Presses keys together, in their order, and lets them go.</summary>
    public IEnumerator Press(params Key[] keys) => Queue(InTurn(
        () => Array.ForEach(keys, key => Input.FeedKey(key, true)),
        () => Array.ForEach(keys, key => Input.FeedKey(key, false))));

    /// <summary>Presses keys together, and lets them go after some seconds.</summary>
    public IEnumerator Hold(float seconds, params Key[] keys) => Queue(Holding(
        () => Array.ForEach(keys, key => Input.FeedKey(key, true)), seconds, () => Array.ForEach(keys, key => Input.FeedKey(key, false))));

    /// <summary>Touches the screen for a moment.</summary>
    public IEnumerator Tap(Vector2 at) => Queue(InTurn(
        () => Input.FeedTouch(Forefinger, TouchPhase.Began, at),
        () => Input.FeedTouch(Forefinger, TouchPhase.Ended, at)));

    /// <summary>Lays the thumb on the screen for some seconds. The other gestures don't wait for it.</summary>
    public IEnumerator HoldThumb(Vector2 at, float seconds) => After(owner.Start(Holding(
        () => Input.FeedTouch(Thumb, TouchPhase.Began, at), seconds, () => Input.FeedTouch(Thumb, TouchPhase.Ended, at))), null);

    /// <summary>Types into the field that has the focus.</summary>
    public IEnumerator Type(string text)
    {
        AutoTest.Stage?.MarkTyped(text);
        return Queue(InTurn(() => Input.FeedText(text)));
    }

    private IEnumerator Queue(IEnumerator gesture)
    {
        last = owner.Start(After(last, gesture));
        return WhenDone;
    }

    private static IEnumerator After(Routine? before, IEnumerator? gesture)
    {
        while (before is { IsDone: false }) yield return null;
        if (gesture != null) yield return gesture;
    }

    private static IEnumerator Holding(Action press, float seconds, Action release)
    {
        press();
        var begun = Clock.Time; // the hero walks by this time, which slow frames hold up
        do yield return null;
        while (Clock.Time - begun < seconds);
        release();
        yield return null;
    }

    /// <summary>One move in each frame.</summary>
    private static IEnumerator InTurn(params Action[] moves)
    {
        foreach (var move in moves)
        {
            move();
            yield return null;
        }
    }

    private IEnumerator Clicking(Vector2 at, int times, int button)
    {
        if (at == clickedAt) yield return null;
        while (at == clickedAt && Clock.Real - clickedWhen < UiEvents.DoubleClickSeconds) yield return null;
        yield return WhenHeard(at);
        Input.FeedMouse(at);
        for (var i = 0; i < times; i++) yield return InTurn(() => Input.FeedButton(button, true), () => Input.FeedButton(button, false));
        clickedAt = at;
        clickedWhen = Clock.Real;
    }

    private static string NameOf(Node? node) => node?.Name ?? "none";
}
