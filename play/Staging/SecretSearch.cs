using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using VQ.Engine;
using VQ.Net;

namespace VQ.Play;

/// <summary>Searches all that a run has written, its log and its files, for the secrets that it has used.</summary>
internal sealed partial class SecretSearch
{
    /// <summary>What the log must show of a run that has used each secret with the trace on.</summary>
    public static readonly string[] Traced =
    [
        ">> MP_USERCONN_REGUSER_SYN", ">> MP_USERCONN_LOGIN_SYN", ">> MP_USERCONN_RESTPWD_SYN", ">> MP_CHAT_WHISPER_SYN",
        ">> MP_ITEM_SAFE_CHANGE_SYN", ">> MP_ITEM_SAFE_CHECK_SYN", $@">> .*\({MP.EXCHANGE}/{PaymentTicket.Protocol}\)",
        "reconnecting, try 1",
    ];

    private const int Piece = 10; // characters: a part of a long secret is too much already

    private readonly List<(string Kind, string Text)> secrets = [];
    private readonly StringBuilder log = new();

    public SecretSearch() => Log.Written += (_, line) =>
    {
        lock (log) log.AppendLine(line);
    };

    public bool Any => secrets.Count > 0;

    /// <summary>Provides a receiver for bug reports, and a deployment with a payment service.</summary>
    public static void Prepare(TestStage stage)
    {
        stage.TakeReports();
        var values = JsonNode.Parse(File.ReadAllText(Path.Combine(AppFolders.Packaged, "data", "deployment.json")))!;
        values["topUpAddress"] = "https://pay.invalid";
        Deployment.Current = Deployment.Parse(values.ToJsonString(), "the run's deployment");
    }

    public void Add(string kind, string text) => secrets.Add((kind, text));

    /// <returns>Where the first secret stands; null when none does.</returns>
    public string? FindLeak(params string?[] folders)
    {
        var files = folders.OfType<string>().Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            .Distinct()
            .ToArray();
        string written;
        lock (log) written = log.ToString();
        Log.Info($"[VQAUTO] searching the log and {files.Length} files for {secrets.Count} secrets");
        return FindLeak("the log", written) ?? files.Select(file => FindLeak(file, Read(file))).FirstOrDefault(leak => leak != null);
    }

    private static string Read(string file)
    {
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite); // the log is still open
        using var reader = new StreamReader(stream, Encoding.Latin1, detectEncodingFromByteOrderMarks: false);
        return reader.ReadToEnd();
    }

    private string? FindLeak(string place, string written)
    {
        var joined = Gaps().Replace(written, "");
        foreach (var (kind, text) in secrets)
            foreach (var (form, spelling) in Spellings(text))
                if (joined.Contains(spelling, StringComparison.OrdinalIgnoreCase)) return $"{kind} stands in {place}, as {form}";
        return null;
    }

    private static IEnumerable<(string Form, string Spelling)> Spellings(string secret)
    {
        var text = secret[..Math.Min(secret.Length, Piece)];
        var bytes = Encoding.ASCII.GetBytes(text);
        yield return ("text", text);
        yield return ("hex", Convert.ToHexString(bytes));
        yield return ("hex of 16-bit text", Convert.ToHexString(Encoding.Unicode.GetBytes(text)));
        for (var skipped = 0; skipped < 3 && bytes.Length >= Piece; skipped++)
            yield return ("base 64", Convert.ToBase64String(bytes, skipped, (bytes.Length - skipped) / 3 * 3));
        if (secret.Length == 2 * PaymentTicket.DigestSize)
            yield return ("the bytes that it spells", Gaps().Replace(Encoding.Latin1.GetString(Convert.FromHexString(secret)), ""));
    }

    // What may part the letters of a secret: the offsets of a dump's lines, blanks, and the zeros of 16-bit text.
    [GeneratedRegex(@"\n +\d{5}: |[\s\0-]")]
    private static partial Regex Gaps();
}
