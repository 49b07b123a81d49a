using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using SDL;
using static SDL.SDL3;

namespace VQ.Engine;

/// <summary>The one native window, with its OpenGL context, clipboard and text input.</summary>
public static unsafe class Window
{
    internal const int SmallestWidth = 480, SmallestHeight = 320;

    private const string NoDisplay = "There is no display to open a window on. To run without one, set SDL_VIDEO_DRIVER=offscreen.";
    private const SDL_WindowFlags Kind =
        SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    // Without a frame, as a window with one can't be larger than the screen.
    private const SDL_WindowFlags Unseen = SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_BORDERLESS;

    private const string DriverVariable = "SDL_VIDEO_DRIVER";

    private static SDL_Window* window;
    private static SDL_GLContextState* context;
    private static bool vsync = true;
    private static int refreshesPerFrame = 1;
    private static bool fullWithoutScreen;
    private static string localClipboard = "";
    private static bool keepAwake;

    public static bool IsOpen => window != null;

    /// <summary>True when there is no screen to show the window on.</summary>
    public static bool Offscreen { get; private set; }

    /// <summary>The keyboard is the game's. Without a screen there is no other window that could have it.</summary>
    public static bool Focused => IsOpen && (Offscreen || (Flags & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) != 0);

    public static bool Minimised => IsOpen && (Flags & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0;

    /// <summary>Minimised, or wholly behind other windows.</summary>
    internal static bool Hidden =>
        IsOpen && !Offscreen && (Flags & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) != 0;

    /// <summary>Where there is no screen to fill, it tells what was asked for and the size stays.</summary>
    public static bool FullScreen
    {
        get => IsOpen && !Offscreen ? (Flags & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0 : fullWithoutScreen;
        set
        {
            if (!IsOpen || Offscreen) fullWithoutScreen = value;
            else if (value != FullScreen) SDL_SetWindowFullscreen(window, value);
        }
    }

    public static bool VSync
    {
        get => vsync;
        set
        {
            vsync = value;
            if (IsOpen) SDL_GL_SetSwapInterval(value ? refreshesPerFrame : 0);
        }
    }

    /// <summary>With vertical sync, how many times the screen shows each frame. Some drivers take no notice.</summary>
    internal static int RefreshesPerFrame
    {
        get => refreshesPerFrame;
        set
        {
            if (value == refreshesPerFrame) return;
            refreshesPerFrame = value;
            VSync = vsync;
        }
    }

    /// <summary>Keeps the pointer unseen in the middle of the window; only its movement counts.</summary>
    public static bool PointerLocked
    {
        get => IsOpen && SDL_GetWindowRelativeMouseMode(window);
        set
        {
            if (!IsOpen || value == PointerLocked) return;
            SDL_SetWindowRelativeMouseMode(window, value);
            int w, h;
            // Otherwise the system shows it where the movement has led it meanwhile, mostly at an edge.
            if (!value && Focused && SDL_GetWindowSize(window, &w, &h)) SDL_WarpMouseInWindow(window, w / 2f, h / 2f);
            Input.FeedMouse(Screen.Middle, Vector2.Zero);
        }
    }

    /// <summary>Keeps the screen from going dark while the player looks on without touching a key.</summary>
    public static bool KeepAwake
    {
        get => keepAwake;
        set
        {
            if (!IsOpen || value == keepAwake) return;
            keepAwake = value;
            if (value) SDL_DisableScreenSaver();
            else SDL_EnableScreenSaver();
        }
    }

    /// <summary>Pictures a second that the window's screen shows.</summary>
    internal static float RefreshRate { get; private set; } = 60;

    /// <summary>Framebuffer pixels in one of the window's own units.</summary>
    public static float PixelDensity => IsOpen ? OneIfUnknown(SDL_GetWindowPixelDensity(window)) : 1;

    public static string Clipboard
    {
        get => SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0 ? SDL_GetClipboardText() ?? "" : localClipboard;
        set
        {
            localClipboard = value;
            if (SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0) SDL_SetClipboardText(value);
        }
    }

    internal static SDL_Window* Native => window;

    internal static bool OffscreenWanted => Environment.GetEnvironmentVariable(DriverVariable) == "offscreen";

    private static SDL_WindowFlags Flags => SDL_GetWindowFlags(window);

    /// <summary>Opens the window. Where that can't work, the exception's text tells the player what to do.</summary>
    /// <param name="width">Width at the first start, at the usual pixel density. Later starts restore the last size.</param>
    internal static void Open(string title, int width, int height)
    {
        if (IsOpen) return;
        Create(title, width, height);
        WindowPlace.Restore();
        WindowIcon.Show(window, Resources.Picture("AppIcon"));
        VSync = vsync;
        WindowEvents.KeepRunningWhileDragging();
        if (!Offscreen) SDL_ShowWindow(window);
        Input.MousePresent = Offscreen || SDL_HasMouse();
        Input.TouchPresent |= HasTouchScreen();
        ReadSize();
    }

    /// <summary>Throws where the game couldn't draw. The player needn't wait for long work to be told so.</summary>
    public static void CheckGraphics()
    {
        if (IsOpen) return;
        Create("", SmallestWidth, SmallestHeight);
        Close();
    }

    /// <summary>Creates the window with its OpenGL context, and doesn't show it yet.</summary>
    private static void Create(string title, int width, int height)
    {
        // What task bars, window switchers and volume controls call the game, and the name under which Linux may know a picture of it.
        SDL_SetAppMetadata("Vorquel Dorez", AppInfo.Version, "VorquelDorez");
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0");   // the player may be asked first
        ChooseDriver();
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");
        CheckDisplay();
        InputMethodReminder.Start();
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoWindowException(GraphicsLibraries.DescribeMissing() ?? $"{NoDisplay} ({SDL_GetError()})");

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
        Offscreen = OffscreenWanted || SDL_GetCurrentVideoDriver() is "offscreen" or "dummy";
        var scale = Offscreen ? 1 : Scaling(SDL_GetPrimaryDisplay());
        window = SDL_CreateWindow(title, (int)(width * scale), (int)(height * scale),
            Kind | (Offscreen ? Unseen : SDL_WindowFlags.SDL_WINDOW_HIDDEN));
        context = window == null ? null : SDL_GL_CreateContext(window);
        if (context == null)
        {
            var why = SDL_GetError();
            Close();
            throw new NoWindowException(GraphicsLibraries.DescribeMissing()
                ?? $"The graphics driver offers no OpenGL 3.3. Install or update it, then start again. ({why})");
        }
        DisplayLoss.CloseCleanlyOnLoss(window);
        SDL_GL_MakeCurrent(window, context);
        SDL_SetWindowMinimumSize(window, SmallestWidth, SmallestHeight);
        Gpu.Start(name => SDL_GL_GetProcAddress(name));
    }

    private static void ChooseDriver()
    {
        if (Environment.GetEnvironmentVariable(DriverVariable) is not { Length: > 0 } driver) return;
        // Only Linux has a driver for invisible windows. On other systems, create a normal window and never show it.
        if (OffscreenWanted && OperatingSystem.IsWindows()) driver = "windows";
        if (OffscreenWanted && OperatingSystem.IsMacOS()) driver = "cocoa";
        // The program may have set the variable for itself, which the native side doesn't see.
        SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, driver, SDL_HintPriority.SDL_HINT_OVERRIDE);
    }

    internal static void Close()
    {
        if (context != null)
        {
            Gpu.Stop();
            SDL_GL_DestroyContext(context);
            context = null;
        }
        if (window != null) SDL_DestroyWindow(window);
        window = null;
        fullWithoutScreen = keepAwake = false;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>Shows the window before all others, also when the player has minimised it.</summary>
    internal static void BringToFront()
    {
        if (!IsOpen) return;
        if (Minimised) SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }

    internal static void Present()
    {
        if (!IsOpen) return;
        SDL_GL_SwapWindow(window);
        if (Offscreen) Gpu.WaitForPreviousFrame();
    }

    /// <summary>Window size in pixels of the framebuffer.</summary>
    public static void Resize(int width, int height)
    {
        if (!IsOpen)
        {
            Screen.Width = width;
            Screen.Height = height;
            return;
        }
        if (Offscreen) Replace(width, height);
        else SDL_SetWindowSize(window, (int)(width / PixelDensity), (int)(height / PixelDensity));
        SDL_SyncWindow(window);
        ReadSize();
    }

    // Without a screen a window's pixels keep their first size, whatever it reports: the context moves to a new one.
    private static void Replace(int width, int height)
    {
        var other = SDL_CreateWindow(SDL_GetWindowTitle(window), width, height, Kind | Unseen);
        if (other == null) throw new NoWindowException($"No window of {width} x {height} pixels can be made. ({SDL_GetError()})");
        SDL_GL_MakeCurrent(other, context);
        SDL_DestroyWindow(window);
        window = other;
    }

    /// <summary>Tells the system's input method where a field and its caret are, in pixels of the screen.</summary>
    internal static void PlaceTextInput(Rect field, float caret)
    {
        if (!IsOpen || !SDL_TextInputActive(window)) return;
        var density = PixelDensity;
        var area = new SDL_Rect
        {
            x = (int)(field.X / density),
            y = (int)((Screen.Height - field.Top) / density),
            w = (int)(field.Width / density),
            h = (int)(field.Height / density),
        };
        SDL_SetTextInputArea(window, &area, (int)((caret - field.X) / density));
    }

    /// <summary>Opens the keyboard of a touch screen again when the player has put it away.</summary>
    internal static void BringKeyboardBack(TextContent content)
    {
        if (IsOpen && !SDL_ScreenKeyboardShown(window)) BeginTextInput(content);
    }

    /// <summary>Lets the system's input method write, which opens the keyboard of a touch screen.</summary>
    internal static void BeginTextInput(TextContent content)
    {
        if (!IsOpen) return;
        if (SDL_TextInputActive(window)) SDL_StopTextInput(window);
        if (!content.TakesEveryScript() && PlainTyping.Begin(content)) return;
        ReturnedKeys.Watch();
        // Keyboards on the screen and other helpers learn words from what is typed, unless they are told that it is secret.
        var kind = SDL_CreateProperties();
        SDL_SetNumberProperty(kind, SDL_PROP_TEXTINPUT_TYPE_NUMBER, (long)TypeOf(content));
        SDL_StartTextInputWithProperties(window, kind);
        SDL_DestroyProperties(kind);
    }

    private static SDL_TextInputType TypeOf(TextContent content) => content switch
    {
        TextContent.Password => SDL_TextInputType.SDL_TEXTINPUT_TYPE_TEXT_PASSWORD_HIDDEN,
        TextContent.Pin => SDL_TextInputType.SDL_TEXTINPUT_TYPE_NUMBER_PASSWORD_HIDDEN,
        TextContent.Integer or TextContent.Decimal => SDL_TextInputType.SDL_TEXTINPUT_TYPE_NUMBER,
        TextContent.Email => SDL_TextInputType.SDL_TEXTINPUT_TYPE_TEXT_EMAIL,
        TextContent.Alphanumeric => SDL_TextInputType.SDL_TEXTINPUT_TYPE_TEXT_USERNAME,
        _ => SDL_TextInputType.SDL_TEXTINPUT_TYPE_TEXT,
    };

    /// <summary>Whether the system's input method writes.</summary>
    internal static bool HasTextInput => IsOpen && SDL_TextInputActive(window);

    internal static void EndTextInput()
    {
        PlainTyping.End();
        ReturnedKeys.Watch();
        if (IsOpen) SDL_StopTextInput(window);
        Input.FeedComposition("", 0);
    }

    /// <summary>Opens a page in the player's browser. Only web addresses are let through.</summary>
    public static bool OpenPage(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https" && SDL_OpenURL(uri.AbsoluteUri);

    /// <summary>Looks at the window's size and at the screen that it stands on.</summary>
    internal static void ReadSize()
    {
        int w, h;
        // Some systems report a minimised window as a tiny one; nothing needs to be laid out for that.
        if (!Minimised && SDL_GetWindowSizeInPixels(window, &w, &h)) (Screen.Width, Screen.Height) = (w, h);
        Screen.Dpi = SDL_GetWindowDisplayScale(window) * 96;
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        RefreshRate = mode != null && mode->refresh_rate > 0 ? mode->refresh_rate : 60;
    }

    private static bool HasTouchScreen()
    {
        using var devices = SDL_GetTouchDevices();
        for (var i = 0; devices != null && i < devices.Count; i++)
            if (SDL_GetTouchDeviceType(devices[i]) == SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT) return true;
        return false;
    }

    /// <summary>Throws where no window can open.</summary>
    public static void CheckDisplay()
    {
        // Without a desktop the video layer may fall back to a console's raw screen, which no player expects.
        string[] signs = ["DISPLAY", "WAYLAND_DISPLAY", DriverVariable, "SDL_VIDEODRIVER"];
        if (OperatingSystem.IsLinux() && Array.TrueForAll(signs, s => string.IsNullOrEmpty(Environment.GetEnvironmentVariable(s))))
            throw new NoWindowException(NoDisplay);
    }

    /// <summary>
    /// Reports why the program ends: in the log, and in a message box if there is no terminal. A test run gets no box, since it
    /// would wait for a click.
    /// </summary>
    public static void ShowFailure(Exception e)
    {
        var forPlayers = e is NoWindowException or IOException or InvalidDataException or UnauthorizedAccessException;
        if (forPlayers) Log.Error(e.Message);
        else Log.Error("[VQ] the program ended", e);
        if (OffscreenWanted || StartOptions.Has("-vqauto") || !Console.IsErrorRedirected) return;
        var text = LogFile.Current is { } log ? $"{e.Message}\n\nLog: {log}" : e.Message;
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "Vorquel Dorez", Wrap(text), null);
    }

    /// <summary>Asks a question in a message box, for when the game's own window is closed.</summary>
    /// <returns>False for no, and where a box can't be shown. A test run gets none.</returns>
    public static bool Ask(string text, string yes, string no)
    {
        if (OffscreenWanted || StartOptions.Has("-vqauto")) return false;
        fixed (byte* title = "Vorquel Dorez\0"u8, message = Utf8(Wrap(text)), yesText = Utf8(yes), noText = Utf8(no))
        {
            var buttons = stackalloc SDL_MessageBoxButtonData[]
            {
                new() { flags = SDL_MessageBoxButtonFlags.SDL_MESSAGEBOX_BUTTON_ESCAPEKEY_DEFAULT, buttonID = 0, text = noText },
                new() { flags = SDL_MessageBoxButtonFlags.SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT, buttonID = 1, text = yesText },
            };
            var box = new SDL_MessageBoxData
            {
                flags = SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR,
                title = title,
                message = message,
                numbuttons = 2,
                buttons = buttons,
            };
            int pressed;
            return SDL_ShowMessageBox(&box, &pressed) && pressed == 1;
        }

        static byte[] Utf8(string text) => Encoding.UTF8.GetBytes(text + '\0');
    }

    // Linux shows each line of a message box as it comes, beyond the screen's edges.
    private static string Wrap(string text) => Regex.Replace(text, "([^\n]{70,}?) ", "$1\n");

    /// <summary>
    /// Where windows are measured in pixels, a dense screen needs so many times as many of them. It is 1 where the system scales
    /// windows itself.
    /// </summary>
    internal static float Scaling(SDL_DisplayID screen) => OneIfUnknown(SDL_GetDisplayContentScale(screen));

    private static float OneIfUnknown(float scale) => scale > 0 ? scale : 1;
}

/// <summary>No window can be opened; the message is for the player.</summary>
public sealed class NoWindowException(string message) : Exception(message);
