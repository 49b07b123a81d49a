using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace VQ.Engine;

/// <summary>Hands the window's events on: to <see cref="Input"/> in framebuffer pixels from the lower left, and to the loop.</summary>
internal static unsafe class WindowEvents
{
    private static readonly Dictionary<SDL_Keycode, Key> keys = KeyTable();

    /// <summary>Some systems hold the loop up while the player drags the window or its edge; this keeps the game running.</summary>
    public static void KeepRunningWhileDragging()
    {
        SDL_RemoveEventWatch(&OnDragged, 0);
        SDL_AddEventWatch(&OnDragged, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool OnDragged(nint user, SDL_Event* e)
    {
        try
        {
            if (e->Type != SDL_EventType.SDL_EVENT_WINDOW_EXPOSED || e->window.data1 != 1 || !Window.IsOpen || GameLoop.InFrame)
                return true;
            Window.ReadSize();
            GameLoop.Step();
        }
        catch (Exception fault)
        {
            // Nothing may leave a callback of the system.
            Log.Error("[VQ] a frame while the window is dragged failed", fault);
        }
        return true;
    }

    public static void Pump()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e)) Handle(e);
    }

    private static void Handle(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                // On macOS it comes from Command + Q, the menu and the Dock. Elsewhere the system is shutting down.
                if (OperatingSystem.IsMacOS()) GameLoop.Close();
                else GameLoop.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                // On Windows, Alt + F4 arrives before its key does, and again with each repeat of a key that is held.
                if (!Input.Held(Key.F4)) GameLoop.Close();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED
                or SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_RESTORED
                or SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN:
                WindowPlace.FollowScaling();
                Window.ReadSize();
                WindowPlace.Remember();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED:
                WindowPlace.Remember();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Input.ReleaseAll();
                UiEvents.Cancel();
                Scene.LoseFocus();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                if (keys.TryGetValue(e.key.key, out var key)) Input.FeedKey(key, e.key.down, e.key.repeat);
                if (e.key.down) Input.FeedText(PlainTyping.TextOf(e.key.raw));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.FeedText(e.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                var composed = e.edit.GetText() ?? "";
                Input.FeedComposition(composed, CaretIn(composed, e.edit.start, e.edit.length));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                var density = Window.PixelDensity;
                Input.FeedMouse(Pixels(e.motion.x, e.motion.y), new Vector2(e.motion.xrel, -e.motion.yrel) * density);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                Input.FeedMouse(Pixels(e.button.x, e.button.y), Vector2.Zero);
                Input.FeedButton(ButtonNumber(e.button.Button), e.button.down);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // As the player has set it up: turned round, where the system does so.
                Input.FeedMouse(Pixels(e.wheel.mouse_x, e.wheel.mouse_y), Vector2.Zero);
                Input.FeedWheel(e.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                Input.FeedMouse(new Vector2(-1), Vector2.Zero);     // over nothing
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION or SDL_EventType.SDL_EVENT_FINGER_UP
                or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                // Fingers on a touch pad move the mouse; where they lie on the pad means nothing here.
                if (SDL_GetTouchDeviceType(e.tfinger.touchID) != SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT) break;
                Input.FeedTouch((int)e.tfinger.fingerID, Phase(e.Type),
                    new Vector2(e.tfinger.x * Screen.Width, (1 - e.tfinger.y) * Screen.Height));
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED:
                Mixer.Start();      // when there was none before
                break;
        }
    }

    /// <summary>The caret stands behind what the input method marks. It counts characters of any size as one.</summary>
    internal static int CaretIn(string composed, int start, int marked)
    {
        var caret = 0;
        for (var left = start + Math.Max(0, marked); left > 0 && caret < composed.Length; left--)
            caret += char.IsHighSurrogate(composed[caret]) ? 2 : 1;
        return caret;
    }

    private static Vector2 Pixels(float x, float y)
    {
        var density = Window.PixelDensity;
        return new Vector2(x * density, Screen.Height - y * density);
    }

    private static TouchPhase Phase(SDL_EventType type) => type switch
    {
        SDL_EventType.SDL_EVENT_FINGER_DOWN => TouchPhase.Began,
        SDL_EventType.SDL_EVENT_FINGER_MOTION => TouchPhase.Moved,
        SDL_EventType.SDL_EVENT_FINGER_UP => TouchPhase.Ended,
        _ => TouchPhase.Canceled,
    };

    // Most keys have the same name on both sides, behind a prefix; the rest stand in the list.
    private static Dictionary<SDL_Keycode, Key> KeyTable()
    {
        var table = new Dictionary<SDL_Keycode, Key>
        {
            [SDL_Keycode.SDLK_KP_PLUS] = Key.PadPlus,
            [SDL_Keycode.SDLK_KP_MINUS] = Key.PadMinus,
            [SDL_Keycode.SDLK_KP_MULTIPLY] = Key.PadTimes,
            [SDL_Keycode.SDLK_KP_DIVIDE] = Key.PadDivide,
            [SDL_Keycode.SDLK_KP_PERIOD] = Key.PadPeriod,
            [SDL_Keycode.SDLK_KP_ENTER] = Key.PadEnter,
            [SDL_Keycode.SDLK_LCTRL] = Key.LeftControl,
            [SDL_Keycode.SDLK_RCTRL] = Key.RightControl,
            [SDL_Keycode.SDLK_LSHIFT] = Key.LeftShift,
            [SDL_Keycode.SDLK_RSHIFT] = Key.RightShift,
            [SDL_Keycode.SDLK_LALT] = Key.LeftAlt,
            [SDL_Keycode.SDLK_RALT] = Key.RightAlt,
            [SDL_Keycode.SDLK_LGUI] = Key.LeftCommand,
            [SDL_Keycode.SDLK_RGUI] = Key.RightCommand,
            [SDL_Keycode.SDLK_APOSTROPHE] = Key.Quote,
            [SDL_Keycode.SDLK_GRAVE] = Key.BackQuote,
            [SDL_Keycode.SDLK_APPLICATION] = Key.Menu,
        };
        for (var i = 0; i < 10; i++)
        {
            table[SDL_Keycode.SDLK_0 + (uint)i] = Key.Alpha0 + i;
            table[Enum.Parse<SDL_Keycode>($"SDLK_KP_{i}")] = Key.Pad0 + i;
        }
        foreach (var key in Enum.GetValues<Key>())
            if (Enum.TryParse<SDL_Keycode>("SDLK_" + key, ignoreCase: true, out var code)) table.TryAdd(code, key);
        return table;
    }

    private static int ButtonNumber(SDLButton button) => button switch
    {
        SDLButton.SDL_BUTTON_LEFT => 0,
        SDLButton.SDL_BUTTON_RIGHT => 1,
        SDLButton.SDL_BUTTON_MIDDLE => 2,
        _ => -1,
    };
}
