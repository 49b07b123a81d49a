/*
 * Plays a set of runs by handing each to ChildRun.Play, and turns the outcomes into a report and
 * an exit code. PlayAll and PlaySome throw if something asked for has no row, and otherwise block
 * until the private Play is done. That method works in phases: runs that bear company go in
 * parallel, those that Alone picks follow one by one, and failures of the parallel phase are
 * played again by themselves. The phases share verdicts, which must hold an entry for each run
 * before the report looks it up.
 */
using System.Collections.Concurrent;
using VQ.Engine;

namespace VQ.Play;

/// <summary>Plays many rows, several at a time, and ends with one line for each.</summary>
internal sealed class Batch(Run[] runs)
{
    /// <summary>
    /// Concurrent because several calls of Play(run) store their verdicts at the same time.
    /// </summary>
    private readonly ConcurrentDictionary<Run, Verdict> verdicts = new();

    private readonly string folder =
        StartOptions.Value("-vqout") is { Length: > 0 } named ? Path.GetFullPath(named) : Path.Combine(AppFolders.Persistent, "runs");

    /// <summary>
    /// A missing, unreadable or non-positive -vqjobs falls back to three quarters of the
    /// processors: 8 give 6, while 1 would give 0, which Max raises to 1.
    /// </summary>
    private readonly int atOnce =
        int.TryParse(StartOptions.Value("-vqjobs"), out var jobs) && jobs > 0 ? jobs : Math.Max(1, Environment.ProcessorCount * 3 / 4);

    /// <returns>The exit code.</returns>
    public static int PlayAll() => StageTable.Unstaged() is { Length: > 0 } unstaged
        ? throw new InvalidDataException(StageTable.NoRow(unstaged))
        : new Batch(StageTable.Rows).Play().Result;

    /// <summary>Plays every row of these scenarios, or of these families of the live check.</summary>
    public static int PlaySome(string[] scenarios)
    {
        var rows = StageTable.Rows.Where(row => scenarios.Contains(row.Scenario) || scenarios.Contains(row.Title)).ToArray();
        // Leaves the names that match neither a scenario nor a title. The empty string is taken
        // out as well, so an empty name isn't reported as missing.
        string[] unstaged = [.. scenarios.Except(["", .. rows.Select(row => row.Scenario), .. rows.Select(row => row.Title)])];
        return unstaged.Length > 0 ? throw new InvalidDataException(StageTable.NoRow(unstaged)) : new Batch(rows).Play().Result;
    }

    private async Task<int> Play()
    {
        Console.WriteLine($"Playing {runs.Length} runs, {atOnce} at a time. Logs and pictures go to {folder}");
        var together = runs.Where(run => !Alone(run)).ToArray();
        var some = new ParallelOptions { MaxDegreeOfParallelism = atOnce };
        await Parallel.ForEachAsync(together, some, async (run, _) => await Play(run));
        // ForEachAsync has ended by now, so no other run of this batch is going on beside one that
        // is timed or uses the given server.
        foreach (var run in runs.Where(Alone)) await Play(run);
        // With one job at a time, or a single run in the parallel phase, the first attempt had no
        // company, and a second one alone would tell nothing new.
        if (atOnce > 1 && together.Length > 1)
            foreach (var run in together.Where(run => verdicts[run].Outcome.Failure != null)) await PlayAgainAlone(run);

        Console.WriteLine();
        foreach (var run in runs) Console.WriteLine(verdicts[run].Line(run));
        // UNSTEADY counts as failed too, since that verdict keeps the first outcome together with
        // its Failure.
        var failed = verdicts.Values.Count(verdict => verdict.Outcome.Failure != null);
        Console.WriteLine(failed == 0 ? $"All {runs.Length} runs passed." : $"{failed} of {runs.Length} runs did not pass.");
        return failed == 0 ? 0 : 1;
    }

    private static bool Alone(Run run) => run.Timed || run.UsesGivenServer;

    private async Task Play(Run run)
    {
        var outcome = await ChildRun.Play(run, FolderOf(run), StartOptions.Arguments);
        // Stored by run because parallel runs end in any order, while the report is to follow the
        // order of runs.
        verdicts[run] = Verdict.Of(outcome);
        Console.Write(outcome.Failure == null ? '.' : 'F');
    }

    // A run that passes only when it is played alone depends on luck or on speed. That is a fault too, so the first failure stands.
    private async Task PlayAgainAlone(Run run)
    {
        // The suffix gives the second attempt a folder of its own, apart from the first failure's
        // logs and pictures.
        var again = await ChildRun.Play(run, FolderOf(run) + "-alone", StartOptions.Arguments);
        verdicts[run] = again.Failure == null ? verdicts[run] with { Word = "UNSTEADY" } : Verdict.Of(again);
    }

    /// <summary>
    /// Splits the title at spaces and colons and strips the dashes that lead a word, so "a b:-c"
    /// becomes "a-b-c".
    /// </summary>
    private string FolderOf(Run run) =>
        Path.Combine(folder, string.Join('-', run.Title.Split(' ', ':').Select(word => word.TrimStart('-'))));

    private sealed record Verdict(string Word, Outcome Outcome)
    {
        /// <summary>
        /// The null case stands first, so why is a string by the time its beginning is tested. A
        /// failure that starts with NotProven gets a word of its own, yet still counts as failed.
        /// </summary>
        public static Verdict Of(Outcome outcome) => outcome.Failure switch
        {
            null => new("passed", outcome),
            var why when why.StartsWith(LogExpectations.NotProven, StringComparison.Ordinal) => new("UNPROVEN", outcome),
            _ => new("FAILED", outcome),
        };

        /// <summary>
        /// Eight characters fit the longest words, UNPROVEN and UNSTEADY, so the columns line up; a
        /// passed run that took 61.4 s shows "  61 s" and no reason after its title.
        /// </summary>
        public string Line(Run run) =>
            $"{Word,-8} {Outcome.Took.TotalSeconds,4:0} s  {run.Title}{(Outcome.Failure == null ? "" : $": {Outcome.Failure}")}";
    }
}
