/*
 * Plays scenarios in a real client process and judges them by exit code and result file. Play
 * starts the program, End waits for it and checks its exit code, and only then does a test read
 * Result. The last test also starts a local server and points both processes at the same altered
 * deployment. All files of a test lie in one temporary folder, which goes when the test ends.
 */
using System.Diagnostics;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace VQ.Game.Tests.Scenarios;

/// <summary>The cheapest of the client's own scenarios, played by the program that players start.</summary>
public sealed class ScenarioTests : IDisposable
{
    // The first run on a new machine also makes the sample world, perhaps beside other tests that do the same.
    private static readonly TimeSpan patience = TimeSpan.FromMinutes(10);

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
        // The exit code tells that the run failed, and the result file, written even then, tells
        // why.
        Play("mapdl -vqmap none", exitCode: 1);
        Assert.Equal("mapdl needs -vqmap <map number>", Result.GetProperty("error").GetString());
    }

    [GpuFact]
    public void A_scenario_that_passes_its_checks_fails_on_what_the_log_complains_of()
    {
        // The cache path is the run's own log file. The scenario's checks can pass all the same,
        // so the error has to come from reading the log at the end.
        Play($"update -vqcache {Path.Combine(folder.FullName, "log.txt")}", exitCode: 1); // a file where a folder should be
        Assert.StartsWith("the log has what the run doesn't expect: ", Result.GetProperty("error").GetString());
    }

    [GpuFact]
    public void A_client_with_a_packaged_folder_elsewhere_speaks_to_the_servers_that_it_names()
    {
        var packaged = Path.Combine(folder.FullName, "operator", "packaged");
        // The paths are taken relative to the base directory and so keep their leading "packaged",
        // which puts the copies under operator/packaged.
        foreach (var file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "packaged"), "*", SearchOption.AllDirectories))
            Write(Path.GetRelativePath(AppContext.BaseDirectory, file), File.ReadAllBytes(file));
        var deployment = JsonNode.Parse(File.ReadAllBytes(Path.Combine(packaged, "data", "deployment.json")))!;
        // These values are changed in the copy only. The server gets the copy through
        // VQ_DEPLOYMENT and the client through VQ_PACKAGED, so both work from the same ones.
        deployment["maskKey"] = "0102030405060708090a0b0c";
        deployment["clientVersion"] = "OTHER1";
        deployment["cipher"]!["userMask"] = 77;
        Write("packaged/data/deployment.json", JsonSerializer.SerializeToUtf8Bytes(deployment));
        Write("packaged/data/net.json", """{"content": "world"}"""u8);

        // The servers have the keys from elsewhere, as they would have on another machine.
        using var server = Start("VQ.LocalServer.dll", ("VQ_DEPLOYMENT", Path.Combine(packaged, "data", "deployment.json")),
            "--port", "0", "--seconds", $"{patience.TotalSeconds}", "--data", folder.FullName);
        // Port 0 lets the system choose a free one, and the server names it in its first line:
        // from "port=5000" the second piece is 5000. Reading the line also waits until the server
        // is that far. The server list below needs the number, so it can't be written earlier.
        var port = server.StandardOutput.ReadLine()!.Split('=', ' ')[1];
        Write("world/net.json", Encoding.UTF8.GetBytes($$"""{"servers": [{"name": "Jade Gate", "host": "127.0.0.1", "port": {{port}}}]}"""));
        Write("world/content.json", Encoding.UTF8.GetBytes(
            $$"""{"format": "vq-content", "formatVersion": 1, "files": [{"path": "net.json", "sha256": "{{new string('0', 64)}}"}]}"""));
        try
        {
            using var client = Start("VQ.Game.dll", ("VQ_PACKAGED", packaged), "-logFile", Log, "-vqauto", "login");
            End(client, "login");
            Assert.Equal("Jade Gate", Result.GetProperty("metrics").GetProperty("server_name").GetString());
        }
        finally
        {
            // Disposing a Process doesn't end the program. Without the kill the server would
            // outlive a failed check, and without the wait it could still be using the folder when
            // Dispose deletes it.
            server.Kill();
            server.WaitForExit();
        }

        void Write(string path, ReadOnlySpan<byte> data)
        {
            var file = Path.Combine(folder.FullName, "operator", path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, data);
        }
    }

    public void Dispose() => folder.Delete(recursive: true);

    private JsonElement Result => JsonDocument.Parse(File.ReadAllBytes(Path.Combine(folder.FullName, "vqauto_result.json"))).RootElement;

    private string Log => Path.Combine(folder.FullName, "log.txt");

    /// <summary>
    /// The scenario may carry options. It is split at blanks, so "mapdl -vqmap none" becomes three
    /// arguments after -vqauto.
    /// </summary>
    private void Play(string scenario, int exitCode = 0)
    {
        // Where its own build puts it, with the sample world beside it.
        var program = Path.Combine(AppContext.BaseDirectory.Replace(Path.Combine("tests", "Game.Tests"), "play"), "VQ.play.dll");
        using var process = Start(program, ("VQ_DATA", folder.FullName), ["-logFile", Log, "-vqauto", .. scenario.Split(' ')]);
        End(process, scenario, exitCode);
    }

    /// <summary>
    /// Path.Combine returns an absolute program path as it is, so callers may give a full path or a
    /// file name beside the tests. The setting is applied last and can therefore replace VQ_DATA.
    /// </summary>
    private Process Start(string program, (string Name, string Value) setting, params string[] options)
    {
        var host = Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet";
        var start = new ProcessStartInfo(host, [Path.Combine(AppContext.BaseDirectory, program), .. options])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["SDL_AUDIO_DRIVER"] = "dummy", ["VQ_DATA"] = folder.FullName, [setting.Name] = setting.Value },
        };
        // Only Linux has the offscreen driver. On other systems the client opens a window.
        if (OperatingSystem.IsLinux()) start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        return Process.Start(start)!;
    }

    private static void End(Process process, string scenario, int exitCode = 0)
    {
        // Both streams are read from the start. A process that fills a pipe nobody reads would
        // stop there and never end.
        var said = Task.WhenAll(process.StandardOutput.ReadToEndAsync(), process.StandardError.ReadToEndAsync());
        var ended = process.WaitForExit(patience);
        if (!ended) process.Kill(entireProcessTree: true);
        // The exit code is read only if the process ended by itself. The message takes in all
        // output, so this line also waits for both streams to close.
        Assert.True(ended && process.ExitCode == exitCode,
            $"{scenario} {(ended ? $"ended with {process.ExitCode}" : "doesn't end")}\n{string.Join('\n', said.Result)}");
    }
}
