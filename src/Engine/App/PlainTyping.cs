using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using SDL;
using static SDL.SDL3;

namespace VQ.Engine;

/// <summary>
/// Typing past the input method. X11 has no way to tell it that a field holds a password or takes no Chinese: it would show the letters
/// in its list, learn them and change them. So the keys write here what the keyboard's layout says, dead keys included.
/// </summary>
internal static unsafe partial class PlainTyping
{
    private const int KeyPress = 2, FocusOut = 10;
    private const uint ControlOrAlt = 1 << 2 | 1 << 3;
    private const int NoLayouts = 1; // the composer needs none, and some computers have none: asking for them would fail there
    private const int Ignored = 0, Composing = 1, Composed = 2, Cancelled = 3;

    private static readonly Queue<(uint Key, string Text)> typed = [];
    private static nint composer;

    /// <summary>Whether X11 gives an input method all that is typed.</summary>
    public static bool HasInputMethod => OnX11 && InputMethodSetting().IsMatch(Environment.GetEnvironmentVariable("XMODIFIERS") ?? "");

    private static bool OnX11 => SDL_GetCurrentVideoDriver() == "x11";

    /// <returns>False where no input method is in the way: there the system's own typing is right.</returns>
    public static bool Begin(TextContent content)
    {
        // Where the system speaks Thai, X11 itself checks the order of the letters, and hides the keys that a number is read from.
        var hidesKeys = OnX11 && content.IsNumber() && Locale().StartsWith("th", StringComparison.Ordinal);
        if (!HasInputMethod && !hidesKeys || SDL_HasScreenKeyboardSupport() || !PrepareComposer()) return false;
        SDL_SetX11EventHook(&OnEvent, 0);
        return true;
    }

    public static void End()
    {
        if (composer != 0) SDL_SetX11EventHook(null, 0);
        typed.Clear();
    }

    /// <summary>What a key that went down has written; empty while the system does the typing.</summary>
    public static string TextOf(uint key)
    {
        // A key that was already held when the window got the focus is told without having been pressed here.
        if (!typed.Any(press => press.Key == key)) return "";
        while (typed.TryDequeue(out var press))
            if (press.Key == key) return press.Text;
        return "";
    }

    [GeneratedRegex("@im=(?!none|local)[^@]")]
    private static partial Regex InputMethodSetting();

    private static string Locale()
    {
        string[] settings = ["LC_ALL", "LC_CTYPE", "LANG"];
        return settings.Select(Environment.GetEnvironmentVariable).FirstOrDefault(static setting => !string.IsNullOrEmpty(setting)) ?? "C";
    }

    /// <summary>Half a letter from the field before is forgotten.</summary>
    private static bool PrepareComposer()
    {
        try
        {
            if (composer == 0)
            {
                var context = xkb_context_new(NoLayouts);
                if (context == 0) return false;
                var table = xkb_compose_table_new_from_locale(context, Locale(), 0);
                if (table == 0) table = xkb_compose_table_new_from_locale(context, "C", 0); // Thai, for one, has none
                if (table != 0) composer = xkb_compose_state_new(table, 0);
            }
            if (composer != 0) xkb_compose_state_reset(composer);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Then the input method writes here, too.
        }
        return composer != 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool OnEvent(nint user, nint e)
    {
        if (!ReturnedKeys.Pass((KeyEvent*)e)) return false;
        var press = (KeyEvent*)e;
        if (press->Type == FocusOut) xkb_compose_state_reset(composer);
        if (press->Type != KeyPress) return true;
        var text = Write(press);
        if (text != null) typed.Enqueue((press->Key, text));
        return text != null;
    }

    /// <returns>Null for a key that a dead key has used up: Backspace takes back the accent, and not the letter before it.</returns>
    private static string? Write(KeyEvent* press)
    {
        nuint symbol;
        var text = stackalloc byte[64];
        XLookupString(press, text, 64, &symbol, 0);
        if ((press->Modifiers & ControlOrAlt) != 0) return "";
        if (xkb_compose_state_feed(composer, (uint)symbol) == Ignored) return "";   // Shift and the like
        *text = 0;
        switch (xkb_compose_state_get_status(composer))
        {
            case Composing or Cancelled: return null;
            case Composed: xkb_compose_state_get_utf8(composer, text, 64); break;
            default: xkb_keysym_to_utf8((uint)symbol, text, 64); break;
        }
        return *text is < (byte)' ' or 127 ? "" : Marshal.PtrToStringUTF8((nint)text)!;
    }

    [StructLayout(LayoutKind.Sequential)]
    internal readonly struct KeyEvent
    {
        public readonly int Type;
        private readonly nuint serial;
        private readonly int sent;
        private readonly nuint display, window, root, child, time;
        private readonly int x, y, rootX, rootY;
        public readonly uint Modifiers, Key;

        public uint Time => (uint)time;
    }

    [LibraryImport("libX11.so.6")]
    private static partial int XLookupString(KeyEvent* press, byte* text, int size, nuint* symbol, nint state);

    [LibraryImport("libxkbcommon.so.0")]
    private static partial nint xkb_context_new(int flags);

    [LibraryImport("libxkbcommon.so.0", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint xkb_compose_table_new_from_locale(nint context, string locale, int flags);

    [LibraryImport("libxkbcommon.so.0")]
    private static partial nint xkb_compose_state_new(nint table, int flags);

    [LibraryImport("libxkbcommon.so.0")]
    private static partial void xkb_compose_state_reset(nint composer);

    [LibraryImport("libxkbcommon.so.0")]
    private static partial int xkb_compose_state_feed(nint composer, uint symbol);

    [LibraryImport("libxkbcommon.so.0")]
    private static partial int xkb_compose_state_get_status(nint composer);

    [LibraryImport("libxkbcommon.so.0")]
    private static partial int xkb_compose_state_get_utf8(nint composer, byte* text, nuint size);

    [LibraryImport("libxkbcommon.so.0")]
    private static partial int xkb_keysym_to_utf8(uint symbol, byte* text, nuint size);
}
