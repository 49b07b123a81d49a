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
    private static bool fresh = true;

    /// <summary>False on machines without a mouse, until one moves.</summary>
    public static bool MousePresent { get; set; } = true;

    /// <summary>The pointer; it may lie outside the window.</summary>
    public static Vector2 MousePosition { get; private set; }

    /// <summary>The last one to move the pointer was a finger: nothing hovers there.</summary>
    public static bool PointerIsFinger { get; private set; }

    /// <summary>Movement since the last frame, also while the pointer is locked.</summary>
    public static Vector2 MouseDelta { get; private set; }

    /// <summary>Wheel steps since the last frame, away from the player is positive.</summary>
    public static float Wheel { get; private set; }

    public static IReadOnlyList<Touch> Touches => touches;

    /// <summary>Whether touches also act as the left mouse button.</summary>
    public static bool TouchesActAsMouse { get; set; } = true;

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

    public static bool Down(Key key) => pressed[(int)key];

    public static bool Held(Key key) => held[(int)key];

    public static bool Up(Key key) => released[(int)key];

    /// <param name="button">0 left, 1 right, 2 middle.</param>
    public static bool MouseDown(int button) => buttonPressed[button];

    public static bool MouseHeld(int button) => buttonHeld[button];

    public static bool MouseUp(int button) => buttonReleased[button];

    public static void FeedKey(Key key, bool down, bool repeat = false)
    {
        BeginFeed();
        var i = (int)key;
        if (down && !repeat && !held[i]) pressed[i] = true;
        if (!down && held[i]) released[i] = true;
        held[i] = down;
        if (down) typing.Add(new TextEvent(key, null));
    }

    public static void FeedText(string text)
    {
        BeginFeed();
        if (text.Length > 0) typing.Add(new TextEvent(Key.None, text));
    }

    public static void FeedComposition(string text, int caret) => Composition = (text, Math.Clamp(caret, 0, text.Length));

    public static void FeedMouse(Vector2 position, Vector2? delta = null)
    {
        BeginFeed();
        MouseDelta += delta ?? position - MousePosition;
        MousePosition = position;
        MousePresent = true;
        PointerIsFinger = false;
    }

    public static void FeedButton(int button, bool down)
    {
        if (button is < 0 or >= Buttons) return;
        BeginFeed();
        if (down && !buttonHeld[button]) buttonPressed[button] = true;
        if (!down && buttonHeld[button]) buttonReleased[button] = true;
        buttonHeld[button] = down;
    }

    public static void FeedWheel(float steps)
    {
        BeginFeed();
        Wheel += steps;
    }

    public static void FeedTouch(int id, TouchPhase phase, Vector2 position)
    {
        BeginFeed();
        var at = touches.FindIndex(t => t.Id == id);
        if (TouchesActAsMouse && at <= 0) ActAsMouse(phase, position);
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

    private static void ActAsMouse(TouchPhase phase, Vector2 position)
    {
        PointerIsFinger = true;
        MousePosition = position;
        FeedButton(0, phase is not (TouchPhase.Ended or TouchPhase.Canceled));
    }

    /// <summary>Lets go of everything, as when the window loses the focus.</summary>
    public static void ReleaseAll()
    {
        for (var i = 0; i < held.Length; i++)
            if (held[i]) FeedKey((Key)i, false);
        for (var i = 0; i < Buttons; i++)
            if (buttonHeld[i]) FeedButton(i, false);
        foreach (var touch in touches.ToArray()) FeedTouch(touch.Id, TouchPhase.Canceled, touch.Position);
        Composition = ("", 0);
    }

    /// <summary>Forgets everything, as before the first frame.</summary>
    public static void Reset()
    {
        ReleaseAll();
        touches.Clear();
        BeginFeed();
        Clear();
        MousePosition = default;
        PointerIsFinger = false;
    }

    /// <summary>The frame has seen this input; what comes now belongs to the next one.</summary>
    public static void EndFrame() => fresh = false;

    /// <summary>Called when a frame begins without any new event.</summary>
    public static void BeginFrame() => BeginFeed();

    private static void BeginFeed()
    {
        if (fresh) return;
        fresh = true;
        Clear();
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
