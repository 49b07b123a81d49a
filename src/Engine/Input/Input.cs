using System.Numerics;

namespace VQ.Engine;

/// <summary>
/// What the player did since the last frame. The window feeds it, and so does a test: everything that a
/// person can do goes through the Feed calls. Points are framebuffer pixels from the lower left.
/// </summary>
public static class Input
{
    private const int Buttons = 3;
    private static readonly bool[] held = new bool[Enum.GetValues<Key>().Length];
    private static readonly bool[] pressed = new bool[held.Length];
    private static readonly bool[] released = new bool[held.Length];
    private static readonly bool[] buttonHeld = new bool[Buttons];
    private static readonly bool[] buttonPressed = new bool[Buttons];
    private static readonly bool[] buttonReleased = new bool[Buttons];
    private static readonly List<Touch> touches = [];
    private static readonly List<(int Id, TouchPhase Phase)> leaving = [];
    private static readonly List<TextEvent> typing = [];
    private static readonly List<QueuedInput> queued = [];

    private enum Kind { Key, Text, Composition, Mouse, Button, Wheel, Touch }

    private readonly record struct QueuedInput(
        Kind Kind, int Id = 0, bool Down = false, bool Repeat = false, string? Text = null, Vector2 Position = default,
        Vector2 Delta = default, TouchPhase Phase = default);

    /// <summary>False on machines without a mouse, until one moves. Fingers never act as one.</summary>
    public static bool MousePresent { get; set; } = true;

    /// <summary>The machine has a touch screen. The window asks the system; a test sets it.</summary>
    public static bool TouchPresent { get; set; }

    /// <summary>The pointer; it may lie outside the window.</summary>
    public static Vector2 MousePosition { get; private set; }

    /// <summary>Where the player last pointed, with the mouse or with a finger.</summary>
    public static Vector2 LastPointed { get; private set; }

    /// <summary>The last one to move the pointer was a finger: nothing hovers there.</summary>
    public static bool PointerIsFinger { get; private set; }

    /// <summary>Movement since the last frame, also while the pointer is locked.</summary>
    public static Vector2 MouseDelta { get; private set; }

    /// <summary>Wheel steps since the last frame, away from the player is positive.</summary>
    public static float Wheel { get; private set; }

    public static IReadOnlyList<Touch> Touches => touches;

    /// <summary>Typed text and editing keys of this frame, in their order. Key repeats are included.</summary>
    public static IReadOnlyList<TextEvent> Typing => typing;

    /// <summary>What an input method is composing, with its caret; empty when it isn't.</summary>
    public static (string Text, int Caret) Composition { get; private set; } = ("", 0);

    public static bool AnyShift => Held(Key.LeftShift) || Held(Key.RightShift);

    /// <summary>The key of shortcuts: Command on macOS, Control elsewhere.</summary>
    public static bool AnyControl => OperatingSystem.IsMacOS()
        ? Held(Key.LeftCommand) || Held(Key.RightCommand)
        : Held(Key.LeftControl) || Held(Key.RightControl);

    public static bool AnyAlt => Held(Key.LeftAlt) || Held(Key.RightAlt);

    /// <summary>Enter went down. Alt + Enter is none: it switches full screen.</summary>
    public static bool EnterDown => (Down(Key.Return) || Down(Key.PadEnter)) && !AnyAlt;

    public static bool Down(Key key) => pressed[(int)key];

    /// <summary>Whether any key went down in this frame.</summary>
    public static bool AnyKeyDown => pressed.AsSpan().Contains(true);

    public static bool Held(Key key) => held[(int)key];

    public static bool Up(Key key) => released[(int)key];

    /// <param name="button">0 left, 1 right, 2 middle.</param>
    public static bool MouseDown(int button) => buttonPressed[button];

    public static bool MouseHeld(int button) => buttonHeld[button];

    public static bool MouseUp(int button) => buttonReleased[button];

    // What is fed waits for the next frame, whenever it comes: a test may feed in the middle of one.

    public static void FeedKey(Key key, bool down, bool repeat = false) => queued.Add(new(Kind.Key, (int)key, down, repeat));

    public static void FeedText(string text)
    {
        if (text.Length > 0) queued.Add(new(Kind.Text, Text: text));
    }

    public static void FeedComposition(string text, int caret) => queued.Add(new(Kind.Composition, caret, Text: text));

    /// <param name="position">Without effect while the pointer is locked: it is in the middle of the screen then.</param>
    public static void FeedMouse(Vector2 position, Vector2? delta = null) => queued.Add(
        new(Kind.Mouse, Repeat: delta == null, Position: Window.PointerLocked ? Screen.Middle : position, Delta: delta ?? default));

    public static void FeedButton(int button, bool down)
    {
        if (button is >= 0 and < Buttons) queued.Add(new(Kind.Button, button, down));
    }

    public static void FeedWheel(float steps) => queued.Add(new(Kind.Wheel, Delta: new Vector2(0, steps)));

    public static void FeedTouch(int id, TouchPhase phase, Vector2 position) =>
        queued.Add(new(Kind.Touch, id, Position: position, Phase: phase));

    /// <summary>Lets go of everything, as when the window loses the focus.</summary>
    internal static void ReleaseAll()
    {
        for (var i = 0; i < held.Length; i++)
            if (held[i]) FeedKey((Key)i, false);
        for (var i = 0; i < Buttons; i++) FeedButton(i, false);     // also those that still wait to be seen
        foreach (var touch in touches) FeedTouch(touch.Id, TouchPhase.Canceled, touch.Position);
        FeedComposition("", 0);
    }

    /// <summary>Forgets everything, as before the first frame.</summary>
    internal static void Reset()
    {
        queued.Clear();
        Array.Clear(held);
        Array.Clear(buttonHeld);
        touches.Clear();
        Clear();
        Composition = ("", 0);
        MousePosition = LastPointed = default;
        PointerIsFinger = false;
    }

    /// <summary>Forgets what was new in the last frame, and takes what has been fed since.</summary>
    internal static void BeginFrame()
    {
        Clear();
        var taken = 0;
        while (taken < queued.Count && !MustWait(queued[taken])) Take(queued[taken++]);
        queued.RemoveRange(0, taken);
    }

    /// <summary>
    /// A frame handles pointers first, then typing, then keys. What would be handled too early, since a slow frame brings
    /// so much at once, waits for the next: a password typed after Tab must not end up in the field before.
    /// </summary>
    private static bool MustWait(in QueuedInput e)
    {
        var clicked = buttonPressed.Contains(true) || buttonReleased.Contains(true);
        return e.Kind switch
        {
            Kind.Mouse => clicked && e.Position != MousePosition,
            Kind.Button => e.Down && (typing.Count > 0 || buttonReleased[e.Id]),
            // Systems give a new finger the number of one that has just left.
            Kind.Touch => e.Phase == TouchPhase.Began && (typing.Count > 0 || IsLeaving(e.Id)),
            // What Shift or Control was held for must still find it so.
            Kind.Key when IsModifier((Key)e.Id) => clicked || typing.Count > 0,
            Kind.Text or Kind.Key when e.Text != null || e.Down =>
                Down(Key.Tab) || Down(Key.Return) || Down(Key.PadEnter) || Down(Key.Escape) || leaving.Count > 0,
            _ => false,
        };
    }

    private static bool IsLeaving(int finger)
    {
        foreach (var (id, _) in leaving)
            if (id == finger) return true;
        foreach (var touch in touches)
            if (touch.Id == finger && touch.Phase is TouchPhase.Ended or TouchPhase.Canceled) return true;
        return false;
    }

    private static bool IsModifier(Key key) => key is >= Key.LeftShift and <= Key.RightCommand;

    private static void Take(in QueuedInput e)
    {
        switch (e.Kind)
        {
            // While a text is being composed, its keys belong to the input method: Enter chooses a word there.
            case Kind.Key when e.Down && Composition.Text.Length > 0:
                break;
            case Kind.Key:
                if (e.Down && !e.Repeat && !held[e.Id]) pressed[e.Id] = true;
                if (!e.Down && held[e.Id]) released[e.Id] = true;
                held[e.Id] = e.Down;
                if (e.Down && !IsModifier((Key)e.Id)) typing.Add(new TextEvent((Key)e.Id, null));
                break;
            case Kind.Text:
                typing.Add(new TextEvent(Key.None, e.Text));
                break;
            case Kind.Composition:
                Composition = (e.Text!, Math.Clamp(e.Id, 0, e.Text!.Length));
                break;
            case Kind.Mouse:
                MouseDelta += e.Repeat ? e.Position - MousePosition : e.Delta;
                MousePosition = LastPointed = e.Position;
                MousePresent = true;
                PointerIsFinger = false;
                break;
            case Kind.Button:
                if (e.Down && !buttonHeld[e.Id]) buttonPressed[e.Id] = true;
                if (!e.Down && buttonHeld[e.Id]) buttonReleased[e.Id] = true;
                buttonHeld[e.Id] = e.Down;
                break;
            case Kind.Wheel:
                Wheel += e.Delta.Y;
                break;
            case Kind.Touch:
                TakeTouch(e.Id, e.Phase, e.Position);
                break;
        }
    }

    private static void TakeTouch(int id, TouchPhase phase, Vector2 position)
    {
        PointerIsFinger = true;
        LastPointed = position;
        var at = touches.FindIndex(t => t.Id == id);
        if (at < 0)
        {
            touches.Add(new Touch(id, position, Vector2.Zero, phase));
            return;
        }
        var known = touches[at];
        if (known.Phase == TouchPhase.Began)
        {
            // A finger that came and went within one frame is shown as coming now and as going in the next.
            if (phase is TouchPhase.Ended or TouchPhase.Canceled) leaving.Add((id, phase));
            phase = TouchPhase.Began;
        }
        touches[at] = new Touch(id, position, known.Delta + position - known.Position, phase);
    }

    private static void Clear()
    {
        Array.Clear(pressed);
        Array.Clear(released);
        Array.Clear(buttonPressed);
        Array.Clear(buttonReleased);
        typing.Clear();
        MouseDelta = default;
        Wheel = 0;
        touches.RemoveAll(static t => t.Phase is TouchPhase.Ended or TouchPhase.Canceled);
        for (var i = 0; i < touches.Count; i++) touches[i] = touches[i] with { Phase = TouchPhase.Stationary, Delta = default };
        foreach (var (id, phase) in leaving)
        {
            var at = touches.FindIndex(t => t.Id == id);
            if (at >= 0) touches[at] = touches[at] with { Phase = phase };
        }
        leaving.Clear();
    }
}

/// <summary>A piece of typing: either text, or a key that edits.</summary>
public readonly record struct TextEvent(Key Key, string? Text);
