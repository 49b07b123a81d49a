/*
 * Collects the steps, metrics and screenshots of one test run, logs each as it comes, and finally
 * turns them into one JSON result. Begin restarts the clock, then Step, Metric, Picture and
 * Capture add to the lists in any order, and Close writes the outcome. Close works on the lists as
 * they stand, so whatever is added later is missing from the result. Without a folder pictures and
 * files are skipped, but the log is still complete.
 */
using System.Globalization;
using System.Text;

namespace VQ.Game.AutoTests;

/// <summary>What a run leaves behind: its steps, figures and pictures, in the log and in the result file.</summary>
/// <param name="folder">Null when nothing can be written.</param>
internal sealed class RunRecord(string scenario, string? folder, int shotScale)
{
    private readonly List<string> steps = [];
    private readonly List<string> shots = [];
    /// <summary>
    /// Keeps the order in which names first came; a repeated name changes the value but not its
    /// place.
    /// </summary>
    private readonly OrderedDictionary<string, string> metrics = [];
    /// <summary>
    /// Set on creation as well as in Begin, so that Seconds makes sense even if a run ends before
    /// it begins.
    /// </summary>
    private double started = Clock.Real;

    public string Scenario => scenario;

    public string? Folder => folder;

    public double Seconds => Clock.Real - started;

    public string LastStep => steps.Count > 0 ? steps[^1] : "start";

    public static void Log(string text) => VQ.Engine.Log.Info("[VQAUTO] " + text);

    public static string OneLine(string? text) => text?.Replace('\n', ' ') ?? "";

    /// <summary>The text as JSON has it.</summary>
    public static string Quote(string s)
    {
        var quoted = new StringBuilder("\"", s.Length + 2);
        // The line break needs its own case ahead of the other control characters, which become
        // spaces. A quote or backslash gets a backslash in front, so a"b turns into "a\"b".
        foreach (var c in s)
            quoted.Append(c switch { '\n' => "\\n", < ' ' => " ", '"' => "\\\"", '\\' => "\\\\", _ => c.ToString() });
        return quoted.Append('"').ToString();
    }

    public void Begin()
    {
        started = Clock.Real;
        Log($"START scenario={scenario} screen={Screen.Width}x{Screen.Height} platform={AppInfo.Platform}");
    }

    public void Step(string name)
    {
        steps.Add(name);
        Log(FormattableString.Invariant($"step {steps.Count}: {name}  (t={Seconds:0.0} s)"));
    }

    /// <summary>Records a figure; a later one of the same name takes its place.</summary>
    public void Metric(string key, object? value)
    {
        // Numbers get a decimal point whatever the system's language: 16.666 becomes 16.67 and 2.0
        // becomes 2. Null becomes an empty text.
        var text = value switch
        {
            float or double => ((IFormattable)value).ToString("0.##", CultureInfo.InvariantCulture),
            _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
        };
        metrics[key] = text;
        Log($"metric {key} = {text}");
    }

    /// <summary>Keeps the frame that has just been drawn.</summary>
    public void Picture(string stage)
    {
        if (folder == null) return;
        // The number comes from the pictures listed so far, so the third is 03. Listed captures
        // move it on too, unlisted ones don't.
        var file = $"vqauto_{scenario}_{shots.Count + 1:00}_{stage}.png";
        DesktopFiles.Screenshot(folder, file, shotScale);
        shots.Add(file);
        Log($"shot {stage}");
    }

    /// <summary>Draws the whole view once more, at any moment of a frame, into a file of exactly this name.</summary>
    /// <param name="listed">It counts among the run's screenshots.</param>
    public void Capture(string file, bool listed = false)
    {
        if (folder == null) return;
        // Renders into its own target, so it doesn't have to wait for a drawn frame as Picture
        // does.
        using var target = new RenderTarget(Screen.Width, Screen.Height);
        FrameRenderer.Draw(target);
        File.WriteAllBytes(Path.Combine(folder, file), target.Read().EncodePng());
        if (listed) shots.Add(file);
    }

    public void WriteFile(string file, string text)
    {
        if (folder != null) DesktopFiles.WriteText(folder, file, text);
    }

    public void Close(bool ok, string? error)
    {
        // Built once, so that the log and the file hold the same text and the same duration.
        var result = Result(ok, error);
        Log($"RESULT {(ok ? "OK" : "FAIL")}{(error == null ? "" : $" {error}")}");
        // Only the layout's line breaks are replaced here; those inside values are already
        // escaped, so the logged line is still the same JSON data.
        Log($"JSON {OneLine(result)}");
        WriteFile("vqauto_result.json", result);
    }

    private string Result(bool ok, string? error)
    {
        var text = new StringBuilder("{\n");
        Line("scenario", $"\"{scenario}\"");
        Line("ok", ok ? "true" : "false");
        Line("error", error == null ? "null" : Quote(error));
        Line("seconds", Seconds.ToString("0.0", CultureInfo.InvariantCulture));
        // The size of the scaled pictures: a 1280x720 screen at scale 2 gives 2560x1440, while the
        // START line shows 1280x720.
        Line("screen", $"\"{Screen.Width * shotScale}x{Screen.Height * shotScale}\"");
        Line("server", Quote(Server()));
        Line("steps", List(steps));
        // Metric values are JSON strings, even numbers, because they were turned into text when
        // recorded.
        Line("metrics", $"{{\n{string.Join(",\n", metrics.Select(m => $"    {Quote(m.Key)}: {Quote(m.Value)}"))}\n  }}");
        // The last entry is appended by hand because Line ends each entry with a comma, which JSON
        // forbids before the closing brace.
        text.Append($"  \"screenshots\": {List(shots)}\n}}\n");
        return text.ToString();

        void Line(string key, string value) => text.Append($"  \"{key}\": {value},\n");
        static string List(List<string> texts) => $"[{string.Join(", ", texts.Select(Quote))}]";
    }

    private string Server()
    {
        var address = Boot.ArgValue("-vqserver") ?? "game gateway";
        // The live scenario names the remote address unless its stage has its own server; without
        // a stage it counts as remote. With its own server it falls through to the local text.
        return scenario switch
        {
            "travelatlas" or "nativesale" => $"native MapServer via {address}",
            LiveCheck.Scenario when AutoTest.Stage is not { OwnsServer: true } => $"the server at {address}",
            _ => "local (tools/LocalServer): made together with the client, not the real server",
        };
    }
}
