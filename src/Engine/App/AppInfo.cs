using System.Reflection;
using static SDL.SDL3;

namespace VQ.Engine;

/// <summary>What this application and the machine under it are.</summary>
public static class AppInfo
{
    public static string Version { get; } =
        (Assembly.GetEntryAssembly() ?? typeof(AppInfo).Assembly)
            .GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? "1.0.0";

    public static string Platform { get; } =
        OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux";

    /// <summary>True on phones and tablets. Tests switch it to reach the touch layouts.</summary>
    public static bool Mobile { get; set; }

    /// <summary>The languages that the computer's user reads, the dearest first, such as "en-GB" or "ms".</summary>
    public static IReadOnlyList<string> Languages { get; set; } = ReadLanguages();

    /// <summary>Main memory in MB.</summary>
    public static int SystemMemoryMb { get; } =
        (int)Math.Min(int.MaxValue, GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    private static unsafe string[] ReadLanguages()
    {
        using var locales = SDL_GetPreferredLocales();
        var names = new string[locales?.Count ?? 0];
        for (var i = 0; i < names.Length; i++)
        {
            var locale = locales![i];
            var country = PtrToStringUTF8(locale.country);
            names[i] = PtrToStringUTF8(locale.language) + (country == null ? "" : "-" + country);
        }
        return names;
    }
}
