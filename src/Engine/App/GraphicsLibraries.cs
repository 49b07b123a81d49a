using System.Runtime.InteropServices;

namespace VQ.Engine;

/// <summary>The system libraries that windows and OpenGL need on Linux. A machine without a desktop may lack them.</summary>
internal static class GraphicsLibraries
{
    private const string InstallCommand = "sudo apt install libegl1 libgl1 libgl1-mesa-dri";

    private static readonly string[] drawing = ["libEGL.so.1", "libGL.so.1"];
    private static readonly string[] desktop = ["libX11.so.6", "libXext.so.6"];

    /// <summary>Which libraries are missing, and how to install them; null when none is.</summary>
    public static string? DescribeMissing()
    {
        if (!OperatingSystem.IsLinux()) return null;
        var onDesktop = !Window.OffscreenWanted && Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 };
        string[] missing = [.. (onDesktop ? [.. drawing, .. desktop] : drawing).Where(name => !NativeLibrary.TryLoad(name, out _))];
        if (missing.Length == 0) return null;
        var command = onDesktop ? InstallCommand + " libx11-6 libxext6" : InstallCommand;
        return $"System libraries that the game draws with are missing: {string.Join(", ", missing)}. Install them, then start again. "
            + $"On Debian and Ubuntu: {command}";
    }
}
