using System.Reflection;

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

    /// <summary>Main memory in MB.</summary>
    public static int SystemMemoryMb { get; } =
        (int)Math.Min(int.MaxValue, GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
}
