using System.Collections;
using System.Globalization;
using System.Text;
using VQ.Game.Flow;

namespace VQ.Game.AutoTests;

// The record of a run, and its end: result file, log lines and exit code.
public sealed partial class AutoTest
{
    private const double QuitDelay = 0.8; // s; the last answers and the log still get out

    private readonly List<string> steps = [];
    private readonly List<string> shots = [];
    private readonly OrderedDictionary<string, string> metrics = [];
    private bool mayQuit; // the client is about to end by itself, as it should

    private string LastStep => steps.Count > 0 ? steps[^1] : "start";

    /// <summary>Records a figure; a later one of the same name takes its place.</summary>
    private void Metric(string key, object? value)
    {
        var text = value switch
        {
            float or double => ((IFormattable)value).ToString("0.##", CultureInfo.InvariantCulture),
            _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
        };
        metrics[key] = text;
        Log($"metric {key} = {text}");
    }

    /// <summary>Ends the run. Only the first call counts.</summary>
    private void Finish(bool ok, string? error = null)
    {
        if (finished) return;
        (finished, measuring) = (true, false);
        ContentMetrics();
        Metric("thai_tone_marks_lifted", ThaiMarkFix.Lifted);
        Metric("thai_texts_not_matched", ThaiMarkFix.Unmatched);
        var result = Result(ok, error);
        Log($"RESULT {(ok ? "OK" : "FAIL")}{(error == null ? "" : $" {error}")}");
        Log($"JSON {OneLine(result)}");
        if (outDir != null) DesktopFiles.WriteText(outDir, "vqauto_result.json", result);
        Start(QuitSoon(ok ? 0 : 1));
    }

    private IEnumerator QuitSoon(int code)
    {
        yield return Pause((float)QuitDelay);
        GameFlow.I?.Net?.Close();
        Log($"DONE exit={code}");
        GameLoop.Quit(code);
    }

    private string Result(bool ok, string? error)
    {
        var text = new StringBuilder("{\n");
        Line("scenario", $"\"{scenario}\"");
        Line("ok", ok ? "true" : "false");
        Line("error", error == null ? "null" : Quote(error));
        Line("seconds", (Clock.Real - started).ToString("0.0", CultureInfo.InvariantCulture));
        Line("screen", $"\"{Screen.Width * shotScale}x{Screen.Height * shotScale}\"");
        Line("server", Quote(Server()));
        Line("steps", List(steps));
        Line("metrics", $"{{\n{string.Join(",\n", metrics.Select(m => $"    {Quote(m.Key)}: {Quote(m.Value)}"))}\n  }}");
        text.Append($"  \"screenshots\": {List(shots)}\n}}\n");
        return text.ToString();

        void Line(string key, string value) => text.Append($"  \"{key}\": {value},\n");
        static string List(List<string> texts) => $"[{string.Join(", ", texts.Select(Quote))}]";
    }

    private string Server() => scenario is "travelatlas" or "nativesale"
        ? $"native MapServer via {Boot.ArgValue("-vqserver") ?? "game gateway"}"
        : "local (tools/LocalServer): made together with the client, not the real server";

    /// <summary>The text as JSON has it.</summary>
    internal static string Quote(string s)
    {
        var quoted = new StringBuilder("\"", s.Length + 2);
        foreach (var c in s)
            quoted.Append(c switch { '\n' => "\\n", < ' ' => " ", '"' => "\\\"", '\\' => "\\\\", _ => c.ToString() });
        return quoted.Append('"').ToString();
    }
}
