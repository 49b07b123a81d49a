using System.Text.RegularExpressions;
using VQ.Engine;

namespace VQ.Play;

/// <summary>Reads the log of a run that hardly ever fails by itself, and tells whether it has shown what it is for.</summary>
internal sealed class LogExpectations
{
    /// <summary>Begins the reason of a run that has ended well and has missed its proof.</summary>
    public const string NotProven = "ran, not proven: ";

    private readonly Queue<string> awaited;
    private readonly string[] ruledOut;
    private string? against;

    public LogExpectations(Run run)
    {
        awaited = new(run.Shows);
        ruledOut = run.NeverShows;
        if (awaited.Count + ruledOut.Length > 0) Log.Written += Read;
    }

    /// <summary>Null when the run is proven.</summary>
    public string? Gap()
    {
        lock (awaited)
        {
            if (against != null) return $"{NotProven}the log says \"{against}\"";
            return awaited.TryPeek(out var pattern) ? $"{NotProven}no line of the log, in its turn, fits /{pattern}/" : null;
        }
    }

    private void Read(LogLevel level, string line)
    {
        if (line.StartsWith("[VQAUTO] JSON", StringComparison.Ordinal)) return; // it repeats every step
        lock (awaited)
        {
            if (awaited.TryPeek(out var pattern) && Regex.IsMatch(line, pattern)) awaited.Dequeue();
            if (ruledOut.Any(never => Regex.IsMatch(line, never))) against ??= line;
        }
    }
}
