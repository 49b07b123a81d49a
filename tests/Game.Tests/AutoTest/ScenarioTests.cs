using System.Diagnostics;
using System.Text.Json;
using VQ.Game.Tests.World;

namespace VQ.Game.Tests.Scenarios;

/// <summary>The cheapest of the client's own scenarios, played by the program that players start.</summary>
public sealed class ScenarioTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vq-scenario");

    [GpuFact]
    public void Too_old_an_application_leads_to_its_update()
    {
        Play("update");
        Assert.Equal("https://update.invalid/", Result.GetProperty("metrics").GetProperty("update_url_opened").GetString());
    }

    [GpuFact]
    public void The_question_on_the_login_screen_ends_the_client() => Play("pcfront");

    [GpuFact]
    public void Updated_content_is_fetched_and_seen() => Play("patch");

    [GpuFact]
    public void A_run_that_fails_says_why()
    {
        Play("mapdl -vqmap none", exitCode: 1);
        Assert.Equal("mapdl needs -vqmap <map number>", Result.GetProperty("error").GetString());
    }

    [GpuFact]
    public void A_scenario_that_passes_its_checks_fails_on_what_the_log_complains_of()
    {
        Play($"update -vqcache {Path.Combine(folder.FullName, "log.txt")}", exitCode: 1); // a file where a folder should be
        Assert.StartsWith("the log has what the run doesn't expect: ", Result.GetProperty("error").GetString());
    }

    public void Dispose() => folder.Delete(recursive: true);

    private JsonElement Result => JsonDocument.Parse(File.ReadAllBytes(Path.Combine(folder.FullName, "vqauto_result.json"))).RootElement;

    private void Play(string scenario, int exitCode = 0)
    {
        // Where its own build puts it, with the sample world beside it.
        var program = Path.Combine(AppContext.BaseDirectory.Replace(Path.Combine("tests", "Game.Tests"), "play"), "VQ.play.dll");
        var host = Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet";
        var start = new ProcessStartInfo(host,
            [program, "-logFile", Path.Combine(folder.FullName, "log.txt"), "-vqauto", .. scenario.Split(' ')])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["SDL_AUDIO_DRIVER"] = "dummy", ["VQ_DATA"] = folder.FullName },
        };
        // Other systems draw without a screen only in a window of their own.
        if (OperatingSystem.IsLinux()) start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        using var process = Process.Start(start)!;
        var said = Task.WhenAll(process.StandardOutput.ReadToEndAsync(), process.StandardError.ReadToEndAsync());
        var ended = process.WaitForExit(TimeSpan.FromMinutes(2));
        if (!ended) process.Kill(entireProcessTree: true);
        Assert.True(ended && process.ExitCode == exitCode,
            $"{scenario} {(ended ? $"ended with {process.ExitCode}" : "doesn't end")}\n{string.Join('\n', said.Result)}");
    }
}
