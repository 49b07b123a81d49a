/*
 * Holds the calling thread in a loop until a task ends or the player closes the window.
 * ShowUntilDone opens the window, and each round empties the event queue in ClosedByPlayer and
 * then calls Draw, which has Paint fill a bitmap and copies that to the window's surface. Without
 * a window the loop only waits.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace VQ.Engine;

/// <summary>A small window for long work that comes before the game's own: what is being done, and how far it is.</summary>
public static unsafe class ProgressWindow
{
    private const int Width = 480, Height = 150, Margin = 28, BarHeight = 6;
    private const uint Pause = 50; // ms between two looks at the work

    private static readonly SKColor ground = new(0x0B, 0x10, 0x24), groove = new(0x28, 0x32, 0x54),
        gold = new(0xF4, 0xCE, 0x68), parchment = new(0xF0, 0xEC, 0xE0);

    /// <summary>Waits for the work. Where no such window can open, nothing is shown.</summary>
    /// <param name="share">How much is done, up to 1.</param>
    /// <returns>False when the player has closed the window first.</returns>
    public static bool ShowUntilDone(Task work, string title, Picture icon, string[] lines, Func<float> share)
    {
        var window = !Window.OffscreenWanted && SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO) ? Open(title) : null;
        if (window != null) WindowIcon.Show(window, icon);
        var file = Resources.Find("Fonts/Kanit-Regular", [".ttf"]);
        using var font = new SKFont((file == null ? null : SKTypeface.FromFile(file)) ?? SKTypeface.Default);
        try
        {
            // A task that failed or was cancelled counts as completed too, so the caller must look
            // at the task itself for its outcome.
            while (!work.IsCompleted)
            {
                // Leaving here doesn't stop the work: the task runs on.
                if (window != null && ClosedByPlayer()) return false;
                if (window != null) Draw(window, font, lines, share());
                SDL_Delay(Pause);
            }
            return true;
        }
        finally
        {
            if (window != null) SDL_DestroyWindow(window);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        }
    }

    private static SDL_Window* Open(string title)
    {
        // Never below 1; at 1.5 the window measures 720 by 225.
        var scale = Math.Max(1, SDL_GetDisplayContentScale(SDL_GetPrimaryDisplay()));
        return SDL_CreateWindow(title, (int)(Width * scale), (int)(Height * scale), 0);
    }

    private static bool ClosedByPlayer()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
            if (e.Type is SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED) return true;
        return false;
    }

    private static void Draw(SDL_Window* window, SKFont font, string[] lines, float share)
    {
        var target = SDL_GetWindowSurface(window);
        if (target == null) return;
        using var picture = new SKBitmap(new SKImageInfo(target->w, target->h, SKColorType.Bgra8888, SKAlphaType.Opaque));
        using (var canvas = new SKCanvas(picture)) Paint(canvas, target->w / (float)Width, font, lines, share);

        // This surface borrows the bitmap's pixels without a copy, so it has to go before the
        // bitmap is disposed of at the method's end.
        var surface = SDL_CreateSurfaceFrom(
            target->w, target->h, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, picture.GetPixels(), picture.RowBytes);
        SDL_BlitSurface(surface, null, target, null);
        SDL_DestroySurface(surface);
        SDL_UpdateWindowSurface(window);
    }

    private static void Paint(SKCanvas canvas, float scale, SKFont font, string[] lines, float share)
    {
        // Bar is 150 - 28 - 6 = 116, and the lines' baselines are 44, 72 and 100. A fourth, at
        // 128, would run into the bar.
        const float Step = 28, Bar = Height - Margin - BarHeight;
        canvas.Clear(ground);
        canvas.Scale(scale);
        using var paint = new SKPaint { IsAntialias = true, Color = parchment };
        font.Size = 17;
        for (var i = 0; i < lines.Length; i++) canvas.DrawText(lines[i], Margin, Margin + 16 + i * Step, SKTextAlign.Left, font, paint);
        paint.Color = groove;
        canvas.DrawRect(Margin, Bar, Width - 2 * Margin, BarHeight, paint);
        paint.Color = gold;
        // At a share of 0.5, 212 of the groove's 424 units are gold. Nothing limits the share
        // here: above 1, the gold would run past the groove.
        canvas.DrawRect(Margin, Bar, (Width - 2 * Margin) * share, BarHeight, paint);
    }
}
