using SDL;
using static SDL.SDL3;

namespace VQ.Engine;

/// <summary>The picture in the window's title bar and in the task bar. Without one packaged, the system shows its own.</summary>
internal static unsafe class WindowIcon
{
    public static void Show(SDL_Window* window, Picture? icon)
    {
        if (icon == null) return;
        var format = BitConverter.IsLittleEndian ? SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888 : SDL_PixelFormat.SDL_PIXELFORMAT_RGBA8888;
        fixed (byte* pixels = icon.Pixels)
        {
            var surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, format, (nint)pixels, icon.Width * 4);
            if (surface == null) return;
            SDL_FlipSurface(surface, SDL_FlipMode.SDL_FLIP_VERTICAL);
            SDL_SetWindowIcon(window, surface);
            SDL_DestroySurface(surface);
        }
    }
}
