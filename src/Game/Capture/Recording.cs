namespace VQ.Game.Capture;

/// <summary>One running video. The main thread only reads a small picture back; it is encoded and written on another.</summary>
internal sealed class Recording : IDisposable
{
    public const int Rate = 12; // frames a second

    private const int JpegQuality = 60, MostWidth = 960, MostHeight = 720;
    private const long MostBytes = 1_000_000_000;
    private const int BlackStep = 244, BlackUpTo = 12;

    private readonly MjpegMovie movie;
    private readonly RenderTarget small;
    private readonly Picture pixels;
    private readonly double started = Clock.Unscaled;
    private RenderTarget? screen;
    private Task writing = Task.CompletedTask;
    private bool renderHidden;

    public Recording(string path)
    {
        var (width, height) = SizeFor(Screen.Width, Screen.Height);
        movie = new(path, width, height, Rate);
        small = new(width, height, depth: false);
        pixels = new(width, height, new byte[width * height * 4]);
    }

    public int Frames { get; private set; }

    /// <summary>A picture is due, and the last one has been written.</summary>
    public bool WantsFrame => Late >= 0 && writing.IsCompleted;

    public bool Full => writing.IsCompleted && movie.Bytes > MostBytes;

    /// <summary>How many frames were missed; below 0 while the next isn't due.</summary>
    private int Late => (int)((Clock.Unscaled - started) * Rate) - Frames;

    public static (int Width, int Height) SizeFor(int screenWidth, int screenHeight)
    {
        var scale = Math.Min(1, Math.Min((double)MostWidth / screenWidth, (double)MostHeight / screenHeight));
        return (Even(screenWidth), Even(screenHeight));

        int Even(int side) => Math.Max(2, 2 * (int)Math.Round(scale * side / 2));
    }

    /// <summary>Takes what has just been drawn, and repeats it as often as keeps the video in real time.</summary>
    public void Capture()
    {
        AwaitWriting();
        Grab();
        var repeats = Math.Max(0, Late);
        Frames += 1 + repeats;
        writing = Task.Run(() =>
        {
            movie.Frame(pixels.EncodeJpeg(JpegQuality));
            for (var i = 0; i < repeats; i++) movie.Frame(null);
        });
    }

    /// <summary>Completes the file; throws what has gone wrong with it.</summary>
    public void Dispose()
    {
        using (movie)
        using (small)
        using (screen) AwaitWriting();
    }

    private void AwaitWriting() => writing.GetAwaiter().GetResult();

    private void Grab()
    {
        if (!renderHidden && !Window.Minimised)
        {
            Shrink(null);
            // Some drivers give nothing of a window that is covered.
            renderHidden = Frames == 0 && IsBlack();
            if (!renderHidden) return;
        }
        if (screen?.Width != Screen.Width || screen.Height != Screen.Height)
        {
            screen?.Dispose();
            screen = new(Screen.Width, Screen.Height);
        }
        FrameRenderer.Draw(screen);
        Shrink(screen);
    }

    private void Shrink(RenderTarget? source)
    {
        small.StretchFrom(source);
        small.ReadInto(pixels);
    }

    private bool IsBlack()
    {
        for (var i = 0; i + 3 <= pixels.Pixels.Length; i += BlackStep)
            if (pixels.Pixels.AsSpan(i, 3).ContainsAnyExceptInRange((byte)0, (byte)BlackUpTo)) return false;
        return true;
    }
}
