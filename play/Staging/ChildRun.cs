using System.Diagnostics;
using System.Text;
using VQ.Game.AutoTests;

namespace VQ.Play;

/// <param name="Failure">Null when it passed.</param>
internal sealed record Outcome(string? Failure, TimeSpan Took);

/// <summary>Plays a run in a separate process.</summary>
internal static class ChildRun
{
    /// <summary>Begins the line of the log that says why a run failed.</summary>
    public const string FailureMark = "[VQAUTO] RESULT FAIL ";

    // The scenario's own limit counts frames, which are few on a busy machine. This one is for a process that hangs.
    private const float LimitFactor = 3, Grace = 60; // s

    /// <param name="folder">Emptied first, then used for the run's log, result and pictures.</param>
    /// <param name="options">Further options. Those in the run's own name come first and take precedence.</param>
    public static async Task<Outcome> Play(Run run, string folder, params string[] options)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        var start = ThisProgram(["-vqauto", .. Run.Words(run.Name), "-logFile", Path.Combine(folder, "log.txt"), .. options]);
        if (!run.UsesGivenServer) start.Environment["VQ_DATA"] = Directory.CreateDirectory(Path.Combine(folder, "data")).FullName;
        start.Environment[LiveCheck.FamilyVariable] = run.Family;
        start.Environment[SampleWorld.Variable] = SampleWorld.Folder;
        start.RedirectStandardError = true;
        start.StandardErrorEncoding = Encoding.UTF8;

        var clock = Stopwatch.StartNew();
        using var process = Process.Start(start)!;
        var said = process.StandardError.ReadToEndAsync();
        using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(LimitFactor * ScenarioTable.Limit(run.Scenario) + Grace));
        try
        {
            await process.WaitForExitAsync(limit.Token);
        }
        catch (OperationCanceledException)
        {
            process.Kill(entireProcessTree: true);
            return new("it hung, and was killed", clock.Elapsed);
        }
        return new(process.ExitCode == 0 ? null : Reason(await said, process.ExitCode), clock.Elapsed);
    }

    private static ProcessStartInfo ThisProgram(string[] arguments)
    {
        var host = Environment.ProcessPath!;
        var shared = Path.GetFileNameWithoutExtension(host) == "dotnet";
        return new(host, shared ? [Environment.GetCommandLineArgs()[0], .. arguments] : arguments);
    }

    private static string Reason(string said, int exitCode)
    {
        var lines = said.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (lines.FirstOrDefault(line => line.StartsWith(FailureMark, StringComparison.Ordinal)) is { } result)
            return result[FailureMark.Length..];
        var crash = lines.FirstOrDefault(line => line.StartsWith("Unhandled exception", StringComparison.Ordinal));
        return $"it ended with {exitCode}: {crash ?? lines.LastOrDefault()}";
    }
}
