using System.Text.RegularExpressions;
using VQ.Engine;

namespace VQ.Play;

/// <summary>Reads the log of a run that hardly ever fails by itself, and tells whether it has shown what it is for.</summary>
internal sealed class LogExpectations
{
    /// <summary>Begins the outcome of a run that has ended well but has not shown what it is for.</summary>
    public const string NotProven = "ran, not proven: ";

    private readonly Queue<string> expected;
    private readonly string[] ruledOut;
    private string? unexpected;

    public LogExpectations(Run run)
    {
        expected = new(run.Shows);
        ruledOut = run.NeverShows;
        if (expected.Count + ruledOut.Length > 0) Log.Written += Read;
    }

    /// <summary>Null when the run is proven.</summary>
    public string? Gap()
    {
        lock (expected)
        {
            if (unexpected != null) return $"{NotProven}the log says \"{unexpected}\"";
            return expected.TryPeek(out var pattern) ? $"{NotProven}no line of the log, in its turn, fits /{pattern}/" : null;
        }
    }

    private void Read(LogLevel level, string line)
    {
        if (line.StartsWith("[VQAUTO] JSON", StringComparison.Ordinal)) return; // it repeats every step
        lock (expected)
        {
            if (expected.TryPeek(out var pattern) && Regex.IsMatch(line, pattern)) expected.Dequeue();
            if (ruledOut.Any(never => Regex.IsMatch(line, never))) unexpected ??= line;
        }
    }
}
