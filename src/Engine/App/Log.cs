using System.Text;

namespace VQ.Engine;

public enum LogLevel { Info, Warn, Error }

/// <summary>
/// The platform log: one line an event, to standard error and, once opened, to a file. Where a line can't be written, on a
/// full disk or a closed terminal, it is lost and the program goes on.
/// </summary>
public static class Log
{
    /// <summary>Names that <see cref="Missing"/> tells of: a server can ask for any number of them.</summary>
    public const int MostMissed = 4096;

    private static readonly Lock gate = new();
    private static readonly HashSet<(string Kind, string Name)> missed = [];
    private static StreamWriter? file;

    static Log()
    {
        // Consoles of Windows have letters for one language only, unless they are told to take all.
        if (OperatingSystem.IsWindows()) Try(static () => Console.OutputEncoding = new UTF8Encoding(false));
    }

    /// <summary>Receives every line as well; tests listen here.</summary>
    public static event Action<LogLevel, string>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text);

    public static void Warn(string text) => Write(LogLevel.Warn, text);

    public static void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>Logs a failure together with what was being done when it happened.</summary>
    public static void Error(string doing, Exception e) => Write(LogLevel.Error, $"{doing}: {e}");

    /// <summary>Warns that something was asked for which the content doesn't have; once for each name.</summary>
    /// <param name="kind">"picture", "dialog", "control" and the like.</param>
    public static void Missing(string kind, string name)
    {
        lock (gate)
            if (missed.Count >= MostMissed || !missed.Add((kind, name))) return;
        Warn($"[VQ] missing {kind} {name}");
    }

    /// <summary>What is missing is told once more. For tests.</summary>
    internal static void Reset()
    {
        lock (gate) missed.Clear();
    }

    /// <summary>Copies the log into a file from now on. A file that can't be written is reported, not fatal.</summary>
    public static void OpenFile(string path)
    {
        try
        {
            var folder = Path.GetDirectoryName(Path.GetFullPath(path));
            if (folder != null) Directory.CreateDirectory(folder);
            var writer = new StreamWriter(path, PrivateFile.Options(FileMode.Create)) { AutoFlush = true };
            lock (gate)
            {
                if (file is { } former) Try(former.Dispose);
                file = writer;
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            Warn($"[VQ] the log file {path} can't be written: {e.Message}");
        }
    }

    private static void Write(LogLevel level, string text)
    {
        text = Plain(text);
        lock (gate)
        {
            var line = level == LogLevel.Info ? text : $"{(level == LogLevel.Warn ? "warning" : "error")}: {text}";
            Try(() => Console.Error.WriteLine(line));
            Try(() => file?.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {line}"));
        }
        Written?.Invoke(level, text);
    }

    /// <summary>
    /// What others have written may stand in a line. It must neither control the terminal nor pass for a line of the log: control
    /// characters are replaced, and all lines after the first are indented.
    /// </summary>
    private static string Plain(string text)
    {
        if (!text.Any(char.IsControl)) return text;
        var lines = text.ReplaceLineEndings("\n").Split('\n');
        return string.Join("\n    ", lines.Select(line => string.Concat(line.Select(c => char.IsControl(c) && c != '\t' ? '\uFFFD' : c))));
    }

    private static void Try(Action write)
    {
        try
        {
            write();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ObjectDisposedException)
        {
            // Logging often happens while an error is being handled, so it must never throw.
        }
    }
}
