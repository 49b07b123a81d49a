using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace VQ.Engine;

/// <summary>
/// On X11 the input method gives back each key that it doesn't need, and Xlib lets the next key pass it by. SDL shows Xlib no keys while
/// nobody types: where a key comes back after the field has closed, the first letter in the next field would miss the input method.
/// </summary>
internal static unsafe partial class ReturnedKeys
{
    private const int KeyPress = 2, KeyRelease = 3;
    private const uint LongestWay = 60_000; // ms

    private static uint sent; // when the last key that the input method was given went down or up

    /// <summary>Call it whenever typing begins or ends in a field that the input method writes to.</summary>
    public static void Watch()
    {
        if (PlainTyping.HasInputMethod) SDL_SetX11EventHook(&OnEvent, 0);
    }

    /// <summary>Shows Xlib a key that comes back late.</summary>
    /// <returns>False if the key isn't for the game.</returns>
    public static bool Pass(PlainTyping.KeyEvent* key)
    {
        if (key->Type is not (KeyPress or KeyRelease)) return true;
        var returned = key->Key == 0 || sent - key->Time < LongestWay;  // text that was written comes as key 0
        if (!Window.HasTextInput) return !returned || XFilterEvent(key, 0) == 0;
        if (!returned) sent = key->Time;
        return true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool OnEvent(nint user, nint e) => Pass((PlainTyping.KeyEvent*)e);

    [LibraryImport("libX11.so.6")]
    private static partial int XFilterEvent(PlainTyping.KeyEvent* key, nint window);
}
