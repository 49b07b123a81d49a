using System.Text.RegularExpressions;
using VQ.Engine;

namespace VQ.Play;

/// <summary>
/// Checks the log of a run that hardly ever fails by itself: it must contain certain lines in a given order, and none of some
/// others.
/// </summary>
internal sealed class LogExpectations
{
    /// <summary>Prefix of the failure of a run whose scenario has passed, but whose log is not as expected.</summary>
    public const string NotProven = "ran, not proven: ";

    private readonly Queue<string> expected;
    private readonly string[] ruledOut;
    private string? unexpected;

    public LogExpectations(Run run)
    {
        expected = new(run.ExpectedLog);
        ruledOut = run.ForbiddenLog;
        if (expected.Count + ruledOut.Length > 0) Log.Written += Read;
    }

    /// <summary>Why the log is not as expected; null if it is.</summary>
    public string? FailureReason()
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
