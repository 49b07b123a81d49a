using System.Numerics;

namespace VQ.Engine;

/// <summary>
/// Turns the input of a frame into events on the user interface. An event goes to the nearest node, from the one under
/// the pointer upwards, that handles its kind; enter and exit reach every node on the way.
/// </summary>
public static class UiEvents
{
    /// <summary>Two clicks on the same thing that follow each other sooner than this are a double click.</summary>
    public const double DoubleClickSeconds = 0.35;

    private const float DragInches = 10 / 96f;      // 10 pixels on a screen of usual density
    private const int FingerSpread = 3;             // times as far apart are the two taps of a double tap, at most
    private static readonly PointerEvent[] mouse = [new() { Id = -1 }, new() { Id = -2, Button = 1 }, new() { Id = -3, Button = 2 }];
    private static readonly Dictionary<int, PointerEvent> fingers = [];
    private static (RectNode? Node, int Button, int Count, double Time, int Frame, Vector2 Position) lastClick;     // by whichever finger
    private static Canvas? lastClickedCanvas;
    private static (RectNode? Node, Vector2 Position, double Time, int Frame) lastOver;     // the mouse, or a finger that left
    private static bool typedInFrame;
    private static (Node Node, Action Close)? menu;

    /// <summary>The control that receives typing, if any.</summary>
    public static ITyping? Typing { get; private set; }

    /// <summary>
    /// This frame's keys belong to a control: it has the keyboard, or had it until a Return or Escape of this frame.
    /// </summary>
    public static bool KeyboardTaken => Typing != null || typedInFrame;

    /// <summary>
    /// The left button went down on the interface in this frame, or where a part of it was a moment ago: the second click of a
    /// double click, or one that came just too late.
    /// </summary>
    public static bool PressTaken { get; private set; }

    private static float DragPixels => DragInches * Math.Max(96, Screen.Dpi);

    /// <summary>Whether a key went down in this frame and no control has used it.</summary>
    public static bool GameKeyDown(Key key) => Input.Down(key) && !KeyboardTaken;

    /// <summary>The same for Enter.</summary>
    public static bool GameEnterDown => Input.EnterDown && !KeyboardTaken;

    /// <summary>Call it when a dialog has used a key, so that the game ignores the keys of this frame.</summary>
    public static void ConsumeKeys() => typedInFrame = true;

    /// <summary>Registers an open menu. As long as its node is active, Escape closes only the menu.</summary>
    public static void SetEscapeMenu(Node node, Action close) => menu = (node, close);

    /// <summary>Gives the keyboard to a control, or to none.</summary>
    public static void Focus(ITyping? control)
    {
        if (Typing == control) return;
        var before = Typing;
        Typing = control;
        if (before != null) Call(before, static c => c.TypingEnded());
        if (Typing == control && control != null) Call(control, static c => c.TypingBegan());
    }

    /// <summary>The topmost node that takes hits at a point of the screen.</summary>
    public static RectNode? HitTest(Vector2 screen)
    {
        var canvases = Canvas.Shown;
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            if (canvases[i].CameraDepth != null) continue;
            var hits = canvases[i].Batch().Hits;
            for (var j = hits.Count - 1; j >= 0; j--)
                if (hits[j].Bounds.Contains(screen) && hits[j].Graphic is { Running: true } graphic && graphic.Rt.ContainsScreen(screen))
                    return graphic.Rt;
        }
        return null;
    }

    /// <summary>This was no part of the interface to the player: once it has gone, a click is meant for what lies there.</summary>
    public static void ForgetPointerOn(RectNode node)
    {
        if (lastOver.Node == node) lastOver = default;
        if (lastClick.Node == node) lastClick = default;
    }

    /// <summary>Delivers the events of this frame.</summary>
    internal static void Step()
    {
        PressTaken = false;
        if (Input.Touches.Count > 0) StepTouches();
        else if (!Input.PointerIsFinger) StepMouse();
        if (Typing is Component { Running: false }) Focus(null);
        typedInFrame = Typing != null;
        if (Typing != null) Call(Typing, static c => c.Type(Input.Typing));
        if (menu is not { Node.ActiveInHierarchy: true } open || !GameKeyDown(Key.Escape)) return;
        ConsumeKeys();
        open.Close();
    }

    /// <summary>Ends every press and drag without a click, as when the window loses the focus.</summary>
    internal static void Cancel()
    {
        foreach (var e in mouse) Release(e, counts: false);
        foreach (var e in fingers.Values)
        {
            Release(e, counts: false);
            Hover(e, null);
        }
        fingers.Clear();
        lastClick = default;
        lastOver = default;
    }

    private static void StepMouse()
    {
        var over = HitTest(Input.MousePosition);
        if (Input.AnyKeyDown) lastOver = default; // after a window was closed by a key, the next click is meant for the world
        else if (over != null) lastOver = (over, Input.MousePosition, Clock.Unscaled, Clock.Frame);
        PressTaken = Input.MouseDown(0) && (over != null || IsWhereUiWas(Input.MousePosition));
        for (var button = 0; button < mouse.Length; button++)
        {
            var e = mouse[button];
            Move(e, Input.MousePosition, over);
            if (button == 0) Hover(e, over);
            if (Input.MouseDown(button)) Press(e);
            if (e.Pressed != null || e.Dragged != null) Drag(e);
            // While touches are active the mouse is not processed, so its button may have been released earlier.
            if (!Input.MouseHeld(button)) Release(e, counts: Input.MouseUp(button));
        }
        if (Input.Wheel == 0 || over == null) return;
        mouse[0].Wheel = Input.Wheel;
        Send<IPointerScroll>(over, mouse[0], static (h, e) => h.PointerScroll(e));
        mouse[0].Wheel = 0;
    }

    /// <summary>
    /// Whether the pointer was on a part of the interface here a moment ago that is gone now. Where it is still there, the pointer has
    /// left it, and a click close to its edge is meant for the world. So it is where the part has only moved on, as the titles over
    /// people's heads do.
    /// </summary>
    public static bool IsWhereUiWas(Vector2 point) => IsSoonAfter(lastOver.Time, lastOver.Frame)
        && lastOver.Node is { Alive: false } or { ActiveInHierarchy: false }
        && Vector2.Distance(point, lastOver.Position) < DragPixels * (Input.PointerIsFinger ? FingerSpread : 1)
        && HitTest(lastOver.Position) == null;

    private static void StepTouches()
    {
        for (var i = 0; i < Input.Touches.Count; i++)
        {
            var touch = Input.Touches[i];
            if (!fingers.TryGetValue(touch.Id, out var e))
                fingers[touch.Id] = e = new PointerEvent { Id = touch.Id, Position = touch.Position };
            var over = HitTest(touch.Position);
            Move(e, touch.Position, over);
            Hover(e, over);
            if (touch.Phase == TouchPhase.Began) Press(e);
            if (e.Pressed != null || e.Dragged != null) Drag(e);
            if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Canceled)) continue;
            if (over != null) lastOver = (over, touch.Position, Clock.Unscaled, Clock.Frame);
            Release(e, counts: touch.Phase == TouchPhase.Ended);
            Hover(e, null);
            fingers.Remove(touch.Id);
        }
    }

    private static void Move(PointerEvent e, Vector2 position, RectNode? over)
    {
        e.Delta = position - e.Position;
        e.Position = position;
        e.Over = over;
    }

    private static void Hover(PointerEvent e, RectNode? over)
    {
        for (var i = 0; i < e.Entered.Count; i++)
        {
            if (IsAbove(e.Entered[i], over)) continue;
            var left = e.Entered[i];
            e.Entered.RemoveAt(i--);
            Call<IPointerExit>(left, e, static (h, e) => h.PointerExit(e));
        }
        for (var node = over; node != null; node = node.Parent as RectNode)
        {
            if (e.Entered.Contains(node)) continue;
            e.Entered.Add(node);
            Call<IPointerEnter>(node, e, static (h, e) => h.PointerEnter(e));
        }
        if (e.Delta != Vector2.Zero) Send<IPointerMove>(over, e, static (h, e) => h.PointerMove(e));
    }

    private static void Press(PointerEvent e)
    {
        e.PressPosition = e.Position;
        e.PressTime = Clock.Unscaled;
        e.StillClick = true;
        e.Dragging = false;
        e.ClickNode = Handler<IPointerClick>(e.Over);
        if (e.Id >= 0 && IsMeantForGone(e))
        {
            e.StillClick = false;
            e.ClickNode = null;
            return;
        }
        e.Dragged = Handler<IDrag>(e.Over);
        var again = e.Button == lastClick.Button && IsSoonAfter(lastClick.Time, lastClick.Frame) && e.ClickNode != null
            && (e.ClickNode == lastClick.Node || Replaces(e.ClickNode, lastClick.Node, e.Position - lastClick.Position));
        e.ClickCount = again ? lastClick.Count + 1 : 1;
        // The other buttons turn the view and open menus, also while the player writes. The second click of a double click leaves the
        // keyboard to the field that the first one has opened.
        if (e.Button == 0 && !again && Typing is Component typing && !IsAbove(typing.Rt, e.Over) && Handler<IKeepsFocus>(e.Over) == null)
            Focus(null);
        e.Pressed = Send<IPointerDown>(e.Over, e, static (h, e) => h.PointerDown(e)) ?? e.ClickNode;
    }

    // A frame that stalls between two clicks doesn't part them.
    private static bool IsSoonAfter(double time, int frame) => Clock.Unscaled - time < DoubleClickSeconds || Clock.Frame == frame + 1;

    /// <summary>
    /// Whether this is the second tap of a double tap whose first one has closed a window. What lies beneath gets no tap: on touch
    /// screens most windows have their close button above the minimap. A window that has only changed is tapped again.
    /// </summary>
    private static bool IsMeantForGone(PointerEvent e) => IsSoonAfter(lastClick.Time, lastClick.Frame)
        && lastClick.Node is { Alive: false } or { ActiveInHierarchy: false }
        && e.ClickNode != null && e.ClickNode.Name != lastClick.Node.Name && e.ClickNode.Canvas != lastClickedCanvas
        && Vector2.Distance(e.Position, lastClick.Position) < DragPixels * FingerSpread;

    /// <summary>Whether this node replaces the clicked one: windows may be rebuilt during a click or between two clicks.</summary>
    private static bool Replaces(RectNode? node, RectNode? gone, Vector2 moved) =>
        node != null && gone is { Alive: false } && node.Name == gone.Name && moved.Length() < DragPixels;

    private static void Drag(PointerEvent e)
    {
        if (e.Dragged is { Alive: false } or { ActiveInHierarchy: false }) e.Dragged = null;
        if (e.Dragged == null) return;
        if (!e.Dragging)
        {
            if (Vector2.Distance(e.Position, e.PressPosition) < DragPixels) return;
            e.Dragging = true;
            if (e.Pressed != null && e.Pressed != e.Dragged)
            {
                // The control inside has received the press, but the drag goes to its parent. So the press ends here.
                Call<IPointerUp>(e.Pressed, e, static (h, e) => h.PointerUp(e));
                e.Pressed = null;
                e.StillClick = false;
            }
            Call<IBeginDrag>(e.Dragged, e, static (h, e) => h.BeginDrag(e));
        }
        else if (e.Delta == Vector2.Zero) return;
        if (e.Dragged != null) Call<IDrag>(e.Dragged, e, static (h, e) => h.Drag(e));
    }

    private static void Release(PointerEvent e, bool counts)
    {
        e.Cancelled = !counts;
        if (e.Pressed != null) Call<IPointerUp>(e.Pressed, e, static (h, e) => h.PointerUp(e));
        var target = counts && e.StillClick ? Handler<IPointerClick>(e.Over) : null;
        if (target != null && (target == e.ClickNode || Replaces(target, e.ClickNode, e.Position - e.PressPosition)))
        {
            lastClick = (target, e.Button, e.ClickCount, Clock.Unscaled, Clock.Frame, e.Position);
            lastClickedCanvas = target.Canvas;
            Call<IPointerClick>(target, e, static (h, e) => h.PointerClick(e));
        }
        else if (counts && e.Dragging) Send<IDrop>(e.Over, e, static (h, e) => h.Drop(e));
        if (e.Dragging && e.Dragged != null) Call<IEndDrag>(e.Dragged, e, static (h, e) => h.EndDrag(e));
        e.Pressed = e.Dragged = e.ClickNode = null;
        e.Dragging = e.StillClick = e.Cancelled = false;
    }

    /// <summary>Sends an event to the nearest node that handles it, and tells which one that was.</summary>
    public static RectNode? Send<T>(RectNode? from, PointerEvent e, Action<T, PointerEvent> call) where T : class
    {
        var handler = Handler<T>(from);
        if (handler != null) Call(handler, e, call);
        return handler;
    }

    /// <summary>The nearest node, from here upwards, with a running component that handles a kind of event.</summary>
    public static RectNode? Handler<T>(RectNode? from) where T : class
    {
        for (var node = from; node != null; node = node.Parent as RectNode)
            for (var i = 0; i < node.Components.Count; i++)
                if (node.Components[i] is T && node.Components[i].Running) return node;
        return null;
    }

    private static void Call<T>(RectNode node, PointerEvent e, Action<T, PointerEvent> call) where T : class
    {
        for (var i = 0; i < node.Components.Count; i++)
        {
            var component = node.Components[i];
            if (component is not T handler || !component.Running) continue;
            try
            {
                call(handler, e);
            }
            catch (Exception fault)
            {
                Log.Error($"[VQ] {typeof(T).Name} of {component.Describe()} failed", fault);
            }
        }
    }

    private static void Call(ITyping control, Action<ITyping> moment)
    {
        try
        {
            moment(control);
        }
        catch (Exception fault)
        {
            Log.Error($"[VQ] typing into {(control as Component)?.Describe() ?? control.ToString()} failed", fault);
        }
    }

    /// <summary>Whether a node is this one or lies in it.</summary>
    public static bool IsAbove(Node above, Node? node)
    {
        for (; node != null; node = node.Parent)
            if (node == above) return true;
        return false;
    }
}
