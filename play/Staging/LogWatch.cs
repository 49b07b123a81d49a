using VQ.Engine;

namespace VQ.Play;

/// <summary>Collects the warnings and errors, of client and server alike, that a run didn't expect.</summary>
internal sealed class LogWatch
{
    private const string NoSoundDevice = "no sound: "; // the machine's lack, not the client's
    private const int Listed = 12;

    private readonly string[] expected;
    private readonly List<string> unexpected = [];

    /// <param name="expected">Parts of the warnings and errors that are allowed.</param>
    public LogWatch(string[] expected)
    {
        this.expected = [.. expected, NoSoundDevice];
        Log.Written += Read;
    }

    public string? FailureReason()
    {
        lock (unexpected)
        {
            if (unexpected.Count == 0) return null;
            var more = unexpected.Count > Listed ? $" and {unexpected.Count - Listed} more" : "";
            return $"the log has what the run doesn't expect: {string.Join(" | ", unexpected.Take(Listed))}{more}";
        }
    }

    private void Read(LogLevel level, string text)
    {
        var line = text.Split('\n')[0].TrimEnd();
        if (level == LogLevel.Info || expected.Any(line.Contains)) return;
        lock (unexpected)
            if (!unexpected.Contains(line)) unexpected.Add(line);
    }
}
