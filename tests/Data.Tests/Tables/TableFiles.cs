/*
 * Gives the tests their tables in two ways: Store parses rows straight into the registry, while an
 * instance takes the place of Files.Backend and answers reads from memory. Backend and log are
 * shared by the process, so an instance must be disposed to put them back, and nested ones in
 * reverse order.
 */
using System.Collections;
using System.Text;
using VQ.Engine;

namespace VQ.Data.Tests;

/// <summary>Table files in memory, behind the file front for as long as this lives, with what was read and logged.</summary>
internal sealed class TableFiles : IDisposable
{
    private readonly Dictionary<string, string> texts = new(StringComparer.Ordinal);
    private readonly Func<string, Action<byte[]?>, IEnumerator>? before = Files.Backend;

    public TableFiles()
    {
        Files.Backend = Read;
        Log.Written += Hear;
    }

    public List<string> Asked { get; } = [];

    public List<string> Logged { get; } = [];

    public string this[string table]
    {
        set => texts[$"db/{table}.json"] = value;
    }

    /// <summary>A table's text: cells are parted by "|".</summary>
    public static string Json(params IEnumerable<string> rows) =>
        $"{{\"data\":[{string.Join(',', rows.Select(row => $"[{string.Join(',', row.Split('|').Select(cell => $"\"{cell}\""))}]"))}]}}";

    /// <summary>Puts a table straight into the registry.</summary>
    public static void Store(string name, params IEnumerable<string> rows) => Db.Store(Db.Parse(name, Json(rows)));

    public static void Run(IEnumerator routine)
    {
        using var stepper = new CoStepper(routine);
        // The deadline is looked at between steps, so it ends a routine that keeps waiting but not
        // a step that blocks.
        var deadline = Environment.TickCount64 + 30_000;
        while (stepper.Step())
        {
            if (Environment.TickCount64 > deadline) throw new TimeoutException("the routine doesn't end");
            if (stepper.WaitingOnAsync) Thread.Sleep(1);
        }
    }

    public void Dispose()
    {
        Files.Backend = before;
        Log.Written -= Hear;
    }

    private void Hear(LogLevel level, string text)
    {
        if (level == LogLevel.Error) Logged.Add(text);
    }

    private IEnumerator Read(string rel, Action<byte[]?> done)
    {
        Asked.Add(rel);
        // The answer comes a step after the question, as from a real load; an unknown path gives
        // null.
        yield return null;
        done(texts.TryGetValue(rel, out var text) ? Encoding.UTF8.GetBytes(text) : null);
    }
}
