using System.Globalization;
using SDL;
using static SDL.SDL3;

namespace VQ.Engine;

/// <summary>Remembers where the window stood, and brings it back there if that screen still exists.</summary>
internal static unsafe class WindowPlace
{
    private const string Key = "vq.window";
    private const int Grip = 80;    // units of the title bar that must stay within reach

    public static void Restore()
    {
        if (Window.Offscreen) return;
        var saved = Settings.Text(Key).Split(' ');
        if (saved.Length != 5) return;
        Span<int> n = stackalloc int[5];
        for (var i = 0; i < 5; i++)
            if (!int.TryParse(saved[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out n[i])) return;

        SDL_SetWindowSize(Window.Native, Math.Max(n[2], 480), Math.Max(n[3], 320));
        if (Reachable(n[0], n[1], n[2])) SDL_SetWindowPosition(Window.Native, n[0], n[1]);
        if (n[4] != 0) SDL_MaximizeWindow(Window.Native);
    }

    public static void Remember()
    {
        if (Window.Offscreen || Window.FullScreen || Window.Minimised) return;
        var maximised = (SDL_GetWindowFlags(Window.Native) & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0;
        int x, y, w, h;
        SDL_GetWindowPosition(Window.Native, &x, &y);
        SDL_GetWindowSize(Window.Native, &w, &h);
        if (maximised && Settings.Text(Key).Split(' ') is { Length: 5 } last) Settings.Set(Key, string.Join(' ', last[..4]) + " 1");
        else Settings.Set(Key, string.Create(CultureInfo.InvariantCulture, $"{x} {y} {w} {h} {(maximised ? 1 : 0)}"));
    }

    private static bool Reachable(int x, int y, int width)
    {
        using var displays = SDL_GetDisplays();
        for (var i = 0; displays != null && i < displays.Count; i++)
        {
            SDL_Rect area;
            if (SDL_GetDisplayUsableBounds(displays[i], &area)
                && x + width >= area.x + Grip && x <= area.x + area.w - Grip && y >= area.y && y <= area.y + area.h - Grip) return true;
        }
        return false;
    }
}
