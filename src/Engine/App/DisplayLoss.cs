using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace VQ.Engine;

/// <summary>
/// When an X server shuts down, it terminates its clients at once. This handler lets the main loop end cleanly instead. Other
/// display systems send an event. A single request that failed ends the program, too, unless it was about a window that is gone.
/// </summary>
internal static unsafe partial class DisplayLoss
{
    private const int BadWindow = 3;

    private static delegate* unmanaged[Cdecl]<nint, ErrorEvent*, int> usualHandler;

    public static void CloseCleanlyOnLoss(SDL_Window* window)
    {
        var display = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (display == 0) return;
        try
        {
            if (usualHandler == null) usualHandler = XSetErrorHandler(&OnError);
            XSetIOErrorExitHandler(display, &GoOn, 0);
            XSetIOErrorHandler(&OnLost);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // A library older than 2020 always ends the program.
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnLost(nint display)
    {
        GameLoop.Stop();
        return 0;
    }

    // Whatever still speaks to the display from here on is answered with an error.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void GoOn(nint display, nint user) { }

    // SDL asks where the frame of a window is, which the window manager may have removed meanwhile.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnError(nint display, ErrorEvent* e) => e->Code == BadWindow ? 0 : usualHandler(display, e);

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct ErrorEvent
    {
        private readonly nint type, display, resource, serial;
        public readonly byte Code;
    }

    [LibraryImport("libX11.so.6")]
    private static partial delegate* unmanaged[Cdecl]<nint, ErrorEvent*, int> XSetErrorHandler(
        delegate* unmanaged[Cdecl]<nint, ErrorEvent*, int> handler);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport("libX11.so.6")]
    private static partial void XSetIOErrorExitHandler(nint display, delegate* unmanaged[Cdecl]<nint, nint, void> handler, nint user);
}
