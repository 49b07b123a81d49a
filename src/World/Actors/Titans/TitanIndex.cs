using System.Collections;
using System.Globalization;

namespace VQ.Actors;

/// <summary>Which models the titans are made of.</summary>
public static class TitanIndex
{
    public const string Path = ActorIO.CharsDir + "titan/index.json";

    private static readonly Dictionary<int, string> kinds = [];
    private static readonly Dictionary<string, string> parts = new(StringComparer.OrdinalIgnoreCase);
    private static string?[] modList = [];
    private static SharedLoad file = new(Read);

    /// <summary>The index is not there, or damaged.</summary>
    public static bool Missing { get; set; }

    /// <summary>Reads it, once.</summary>
    public static IEnumerator Ensure() => file.Ensure();

    /// <summary>Content path of the base package of a kind of titan.</summary>
    public static string? Kind(int kind) => kinds.GetValueOrDefault(kind);

    /// <summary>The model file of a number that items have.</summary>
    public static string? ModFile(int n) => modList.ElementAtOrDefault(n);

    /// <summary>Content path of the package that a model file was made into.</summary>
    public static string? Part(string? mod) => mod == null ? null : parts.GetValueOrDefault(mod);

    /// <summary>For tests: the client reads it once.</summary>
    internal static void Reset()
    {
        kinds.Clear();
        parts.Clear();
        modList = [];
        file = new(Read);
        Missing = false;
    }

    private static IEnumerator Read() => ActorIO.ReadTextFor(Path, Take);

    private static bool Take(string? text)
    {
        Missing = text == null;
        if (text == null)
        {
            PlayerGender.LogOnce($"{Path} is missing: riders keep their own figure; export the titans' models again to write it");
            return true;
        }
        try
        {
            Take(MiniJson.Parse(text));
            return true;
        }
        catch (FormatException e)
        {
            Missing = true;
            PlayerGender.LogOnce($"{Path}: {e.Message}");
            return false;
        }
    }

    private static void Take(object? index)
    {
        foreach (var (kind, package) in MiniJson.Obj(MiniJson.Get(index, "kinds")) ?? [])
            if (int.TryParse(kind, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) && package is string path)
                kinds[number] = ActorIO.CharsDir + path;
        foreach (var (mod, package) in MiniJson.Obj(MiniJson.Get(index, "parts")) ?? [])
            if (package is string path) parts[mod] = ActorIO.CharsDir + path;
        var models = MiniJson.Arr(MiniJson.Get(index, "modList")) ?? [];
        modList = [.. models.Select(model => MiniJson.Str(MiniJson.Get(model, "file"), null))];
    }
}
