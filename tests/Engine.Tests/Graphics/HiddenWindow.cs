using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace VQ.Engine.Tests;

/// <summary>A real OpenGL context without anything on the screen, for as long as one test runs.</summary>
internal sealed unsafe class HiddenWindow : IDisposable
{
    private static SDL_Window* window;
    private static SDL_GLContextState* context;

    public HiddenWindow()
    {
        // Test threads change: each takes the one context over.
        if (context == null) Open();
        if (!SDL_GL_MakeCurrent(window, context)) throw new InvalidOperationException(SDL_GetError());
        Gpu.Start(name => SDL_GL_GetProcAddress(name));
    }

    public void Dispose()
    {
        var error = Gpu.Gl.GetError();
        Gpu.Stop();
        SDL_GL_MakeCurrent(window, null);
        Assert.Equal(GLEnum.NoError, error);
    }

    private static void Open()
    {
        if (OperatingSystem.IsLinux()) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new InvalidOperationException(SDL_GetError());
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        window = SDL_CreateWindow("test", 64, 64, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        context = window == null ? null : SDL_GL_CreateContext(window);
        if (context == null) throw new InvalidOperationException(SDL_GetError());
    }
}

/// <summary>
/// A test that needs a graphics card, or a driver that acts as one. Where there is none it is skipped, but not in CI: nobody would
/// notice there.
/// </summary>
internal sealed class GpuFactAttribute : FactAttribute
{
    public static readonly string? Reason = FindReason();

    public GpuFactAttribute() => Skip = Reason;

    /// <summary>For one test: when it is skipped, its name says why. The list of skipped tests shows nothing but names.</summary>
    public bool ShowsReason
    {
        get => DisplayName != null;
        set => DisplayName = value && Reason != null ? $"(all tests that draw) {Reason}" : null;
    }

    private static string? FindReason()
    {
        // There, windows open on a program's first thread only, where no test runs.
        if (OperatingSystem.IsMacOS()) return "needs a window, which tests can't open on macOS";
        if (Environment.GetEnvironmentVariable("CI") is { Length: > 0 }) return null;
        Environment.SetEnvironmentVariable("SDL_VIDEO_DRIVER", "offscreen");
        try
        {
            Window.CheckGraphics();
            return null;
        }
        catch (NoWindowException e)
        {
            return e.Message;
        }
    }
}

internal sealed class GpuTheoryAttribute : TheoryAttribute
{
    public GpuTheoryAttribute() => Skip = GpuFactAttribute.Reason;
}
