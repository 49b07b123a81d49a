using System.Globalization;
using SDL;
using static SDL.SDL3;

namespace VQ.Engine;

/// <summary>Remembers where the game's first window stood, and brings it back there if that screen still exists.</summary>
internal static unsafe class WindowPlace
{
    private const string Key = "vq.window";     // "x y width height", and 1 when it filled its screen
    private const int UsualTitleBar = 40;
    private const int Aside = 40;               // units between the title bars of several windows of the game
    private const int Grip = 80;                // units of the title bar that must stay within reach

    private static float sizedFor = 1;          // the scaling of the screen for which the window has its size

    /// <summary>
    /// Places a window that isn't shown yet: where it stood, else in the middle of the first screen, and never larger than the
    /// screen.
    /// </summary>
    public static void Restore()
    {
        if (Window.Offscreen) return;
        Place();
        sizedFor = Window.Scaling(SDL_GetDisplayForWindow(Window.Native));
    }

    private static void Place()
    {
        int x = 0, y = 0, w, h;
        SDL_GetWindowSize(Window.Native, &w, &h);
        var stood = Read(out var saved);
        if (stood) (x, y, w, h) = (saved.X, saved.Y, saved.Width, saved.Height);
        if (!stood || !FindScreen(x, y, w, out var area))
        {
            stood = false;
            if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &area)) return;
        }
        int top, left, bottom, right;
        // Some systems don't tell before the window is shown. Without room for a frame, its title bar would lie above the screen.
        if (!SDL_GetWindowBordersSize(Window.Native, &top, &left, &bottom, &right) || top == 0)
            (top, left, bottom, right) = (UsualTitleBar, 0, 0, 0);
        // A frame that fills the whole screen is taken for a full screen by some window managers.
        var (roomX, roomY) = (area.w - left - right, area.h - top - bottom - 1);
        w = Math.Clamp(w, Window.SmallestWidth, Math.Max(Window.SmallestWidth, roomX));
        h = Math.Clamp(h, Window.SmallestHeight, Math.Max(Window.SmallestHeight, roomY));
        if (!stood || w < saved.Width || h < saved.Height)
            (x, y) = (area.x + left + (roomX - w) / 2, area.y + top + Math.Max(0, roomY - h) / 2);
        y = Math.Max(y, area.y + top);
        // Exactly above another window of the game, this one would seem to replace it; so only the first one fills its screen again.
        for (var other = 1; other < LogFile.WindowNumber; other++)
        {
            x = x + w + Aside <= area.x + left + roomX ? x + Aside : area.x + left;
            y = y + h + Aside <= area.y + top + roomY ? y + Aside : area.y + top;
        }

        SDL_SetWindowSize(Window.Native, w, h);
        SDL_SetWindowPosition(Window.Native, x, y);
        if (saved.Maximised && LogFile.WindowNumber == 1) SDL_MaximizeWindow(Window.Native);
    }

    /// <summary>
    /// Where windows are measured in pixels, one that comes to a screen with another scaling gets another size, so that it looks
    /// as large as before. Its middle stays, and with it the screen that it belongs to.
    /// </summary>
    public static void FollowScaling()
    {
        const SDL_WindowFlags filling = SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED
            | SDL_WindowFlags.SDL_WINDOW_MINIMIZED;
        var screen = SDL_GetDisplayForWindow(Window.Native);
        var scaling = Window.Scaling(screen);
        if (Window.Offscreen || scaling == sizedFor || (SDL_GetWindowFlags(Window.Native) & filling) != 0) return;
        int x, y, w, h;
        SDL_Rect area;
        SDL_GetWindowPosition(Window.Native, &x, &y);
        SDL_GetWindowSize(Window.Native, &w, &h);
        if (!SDL_GetDisplayUsableBounds(screen, &area)) return;
        var wide = Math.Min((int)MathF.Round(w * scaling / sizedFor), area.w);
        var high = Math.Min((int)MathF.Round(h * scaling / sizedFor), area.h - UsualTitleBar);
        sizedFor = scaling;
        SDL_SetWindowSize(Window.Native, wide, high);
        SDL_SetWindowPosition(Window.Native, x + (w - wide) / 2, Math.Max(y + (h - high) / 2, area.y + UsualTitleBar));
        SDL_SyncWindow(Window.Native);
    }

    public static void Remember()
    {
        if (Window.Offscreen || Window.FullScreen || Window.Minimised || LogFile.WindowNumber > 1) return;
        int x, y, w, h;
        SDL_GetWindowPosition(Window.Native, &x, &y);
        SDL_GetWindowSize(Window.Native, &w, &h);
        var maximised = (SDL_GetWindowFlags(Window.Native) & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0;
        // What fills the screen now shrinks to its former place one day.
        if (maximised && Read(out var before)) (x, y, w, h) = (before.X, before.Y, before.Width, before.Height);
        Settings.Set(Key, string.Create(CultureInfo.InvariantCulture, $"{x} {y} {w} {h} {(maximised ? 1 : 0)}"));
    }

    private static bool Read(out (int X, int Y, int Width, int Height, bool Maximised) place)
    {
        place = default;
        var saved = Settings.Text(Key).Split(' ');
        if (saved.Length != 5) return false;
        Span<int> n = stackalloc int[5];
        for (var i = 0; i < 5; i++)
            if (!int.TryParse(saved[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out n[i])) return false;
        place = (n[0], n[1], n[2], n[3], n[4] != 0);
        return true;
    }

    /// <summary>The usable part of the screen that shows a window's title bar.</summary>
    private static bool FindScreen(int x, int y, int width, out SDL_Rect area)
    {
        using var displays = SDL_GetDisplays();
        for (var i = 0; displays != null && i < displays.Count; i++)
        {
            fixed (SDL_Rect* found = &area)
                if (!SDL_GetDisplayUsableBounds(displays[i], found)) continue;
            if (x + (long)width >= area.x + Grip && x <= area.x + area.w - Grip && y >= area.y && y <= area.y + area.h - Grip) return true;
        }
        area = default;
        return false;
    }
}
