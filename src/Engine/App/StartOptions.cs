namespace VQ.Engine;

/// <summary>Start-up options of the form "-name value" or "-name".</summary>
public static class StartOptions
{
    /// <summary>The command line without the program's own name. Tests put theirs here.</summary>
    public static string[] Arguments { get; set; } = Environment.GetCommandLineArgs().Skip(1).ToArray();

    /// <summary>Address of the page that the player runs in, on builds that have one.</summary>
    public static string PageAddress { get; set; } = "";

    /// <summary>The option's value, an empty text when it stands alone, null when it is absent.</summary>
    public static string? Value(string name)
    {
        name = name.StartsWith('-') ? name[1..] : name;
        try
        {
            return FromPage(name) ?? FromArguments(name);
        }
        catch (UriFormatException e)
        {
            Log.Warn($"[VQ] start-up option {name}: {e.Message}");
            return null;
        }
    }

    public static bool Has(string name) => Value(name) != null;

    private static string? FromPage(string name)
    {
        var query = PageAddress.IndexOf('?');
        if (query < 0) return null;
        foreach (var item in PageAddress[(query + 1)..].Split('#')[0].Split('&'))
        {
            if (item.Equals(name, StringComparison.OrdinalIgnoreCase)) return "";
            if (item.StartsWith(name + "=", StringComparison.OrdinalIgnoreCase))
                return Uri.UnescapeDataString(item[(name.Length + 1)..]);
        }
        return null;
    }

    private static string? FromArguments(string name)
    {
        for (var i = 0; i < Arguments.Length; i++)
        {
            if (!Arguments[i].Equals("-" + name, StringComparison.OrdinalIgnoreCase)) continue;
            return i + 1 < Arguments.Length && !Arguments[i + 1].StartsWith('-') ? Arguments[i + 1] : "";
        }
        return null;
    }
}
