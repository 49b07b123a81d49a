using System.Text.Json;

namespace VQ.Net;

/// <summary>
/// What differs from one service to another: the values that client and servers must share, and the addresses of web services.
/// It stands in one file: deployment.json in the packaged data folder (beside the program, or in the folder that VQ_PACKAGED
/// names), or the file that VQ_DEPLOYMENT names. The shared values are secrets of a kind: none is ever logged.
/// </summary>
public sealed class Deployment
{
    public const string Variable = "VQ_DEPLOYMENT";

    private static Deployment? current;

    /// <summary>Twelve bytes that mask the header of every message to the servers.</summary>
    public required byte[] MaskKey { get; init; }

    /// <summary>Six characters; the login server refuses any other version.</summary>
    public required string ClientVersion { get; init; }

    public required CipherConstants Cipher { get; init; }

    /// <summary>Sent with each login; empty where the servers ask for none.</summary>
    public required string ProtectionNumber { get; init; }

    /// <summary>32 bytes, or none: then only plain content can be read.</summary>
    public required byte[] ContentKey { get; init; }

    /// <summary>The game's web host, the only one beside this machine that chat lines are sent to for translation. Optional.</summary>
    public string WebHost { get; init; } = "";

    /// <summary>The https address of the payment service. Optional: without it players can't top up.</summary>
    public string TopUpAddress { get; init; } = "";

    /// <summary>The secure address of the coin market's web pages. Optional.</summary>
    public string MarketAddress { get; init; } = "";

    /// <summary>What a game master types behind "/" to unlock the console. Without one it stays locked.</summary>
    public string ConsoleWord { get; init; } = "";

    /// <summary>Unscrambles a remembered password that isn't encrypted yet. Without it the player types that one again.</summary>
    public string PwKey { get; init; } = "";

    /// <summary>The https address of the game's web site, with its manual. Optional.</summary>
    public string SiteAddress { get; init; } = "";

    /// <summary>The https address of the service that takes bug reports. Optional: without it none can be sent.</summary>
    public string ReportAddress { get; init; } = "";

    /// <summary>What the key exchange mixes into both cipher keys. Each is 1 to 255.</summary>
    public sealed record CipherConstants(byte LevelAddend, byte IdModulus, byte MapDivisor, byte UserMask, byte KeyMask);

    /// <summary>The values of this process, read on first use.</summary>
    public static Deployment Current
    {
        get => current ??= Load(DefaultFile);
        set => current = value;
    }

    private static string DefaultFile
    {
        get
        {
            if (Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } named) return named;
            var packaged = Environment.GetEnvironmentVariable("VQ_PACKAGED") is { Length: > 0 } moved
                ? Path.GetFullPath(moved)
                : Path.Combine(AppContext.BaseDirectory, "packaged");
            return Path.Combine(packaged, "data", "deployment.json");
        }
    }

    public static Deployment Load(string file)
    {
        string json;
        try
        {
            json = File.ReadAllText(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new InvalidDataException(
                $"The servers' settings cannot be read from {file} ({e.Message}). "
                + $"Put the file there, or name another one in {Variable}.", e);
        }
        return Parse(json, file);
    }

    /// <param name="source">Names the text in errors.</param>
    public static Deployment Parse(string json, string source)
    {
        try
        {
            using var document = JsonDocument.Parse(json);
            var all = new Fields(document.RootElement, "", source);
            var cipher = new Fields(all.Find("cipher", JsonValueKind.Object, "an object"), "cipher.", source);
            return new Deployment
            {
                MaskKey = all.Hex("maskKey", 12),
                ClientVersion = all.Text("clientVersion", 6, 6),
                Cipher = new(cipher.Small("levelAddend"), cipher.Small("idModulus"), cipher.Small("mapDivisor"),
                    cipher.Small("userMask"), cipher.Small("keyMask")),
                ProtectionNumber = all.Text("protectionNumber", 0, 16),
                ContentKey = all.Text("contentKey", 0, 64) == "" ? [] : all.Hex("contentKey", 32),
                ConsoleWord = all.OptionalText("consoleWord", 64),
                PwKey = all.OptionalText("pwKey", 64),
                WebHost = all.OptionalText("webHost", 253),
                TopUpAddress = all.SecureAddress("topUpAddress"),
                MarketAddress = all.SecureAddress("marketAddress"),
                SiteAddress = all.SecureAddress("siteAddress"),
                ReportAddress = all.SecureAddress("reportAddress"),
            };
        }
        catch (JsonException e)
        {
            throw new InvalidDataException(
                $"{source} is not valid JSON (line {e.LineNumber + 1}). Mend it, or copy it anew from the servers' operator.", e);
        }
    }

    // Errors name the field and what belongs there, never the value that was found.
    private readonly record struct Fields(JsonElement Of, string Prefix, string Source)
    {
        public JsonElement Find(string name, JsonValueKind kind, string wanted) =>
            Of.ValueKind == JsonValueKind.Object && Of.TryGetProperty(name, out var value) && value.ValueKind == kind
                ? value
                : throw Bad(name, wanted);

        public string Text(string name, int min, int max)
        {
            var wanted = min == max ? $"a text of {max} characters" : $"a text of at most {max} characters";
            var text = Find(name, JsonValueKind.String, wanted).GetString()!;
            return text.Length >= min && text.Length <= max && text.All(c => c is > ' ' and < '\x7f') ? text : throw Bad(name, wanted);
        }

        /// <summary>Empty when it is left out.</summary>
        public string OptionalText(string name, int max) => Of.TryGetProperty(name, out _) ? Text(name, 0, max) : "";

        /// <inheritdoc cref="OptionalText"/>
        public string SecureAddress(string name)
        {
            var text = OptionalText(name, 500);
            var secure = Uri.TryCreate(text, UriKind.Absolute, out var address) && address.Scheme == Uri.UriSchemeHttps;
            return text == "" || secure ? text : throw Bad(name, "an https address");
        }

        public byte[] Hex(string name, int bytes)
        {
            var wanted = $"{2 * bytes} hexadecimal digits";
            var text = Find(name, JsonValueKind.String, wanted).GetString()!;
            return text.Length == 2 * bytes && text.All(char.IsAsciiHexDigit) ? Convert.FromHexString(text) : throw Bad(name, wanted);
        }

        public byte Small(string name) =>
            Find(name, JsonValueKind.Number, "a number from 1 to 255").TryGetByte(out var value) && value > 0
                ? value
                : throw Bad(name, "a number from 1 to 255");

        private InvalidDataException Bad(string name, string wanted) =>
            new($"{Source}: \"{Prefix}{name}\" must be {wanted}. Set it to the value that the servers use.");
    }
}
