namespace VQ.Data;

/// <summary>One file of the content, as a manifest or an index file lists it.</summary>
public sealed class ContentEntry
{
    private const long MaxSize = 1L << 40;      // no sum of sizes overflows

    /// <summary>What readers ask for, e.g. "db/itemlist.json".</summary>
    public string Path { get; init; } = "";

    /// <summary>SHA-256 of the stored file, 64 hexadecimal digits in small letters, however the manifest writes them.</summary>
    public string Sha { get; init => field = value.ToLowerInvariant(); } = "";

    /// <summary>Files of the group "base" are brought up to date before the game starts.</summary>
    public string Group { get; init; } = "";

    /// <summary>"dxt", "astc" or "png" for files of one texture variant.</summary>
    public string Variant { get; init; } = "";

    /// <summary>Bytes of the stored file.</summary>
    public long Size { get; init => field = Math.Clamp(value, 0, MaxSize); }

    /// <summary>The name the file is stored under when that is not its path.</summary>
    public string File { get; init; } = "";

    public string Stored => File.Length > 0 ? File : Path;

    /// <summary>
    /// Path, stored name and digest all become file names on this machine: an entry that could name anything
    /// outside the content's own folders is not an entry.
    /// </summary>
    internal bool IsUsable => Path.Length > 0 && IsRelative(Path) && IsRelative(File) && IsDigest(Sha);

    internal static bool IsDigest(string name) => name.Length == 64 && name.All(char.IsAsciiHexDigit);

    internal static ContentEntry From(object? o)
    {
        var entry = new ContentEntry
        {
            Path = MiniJson.Str(MiniJson.Get(o, "path"), ""),
            Sha = MiniJson.Str(MiniJson.Get(o, "sha256"), ""),
            Size = (long)MiniJson.Num(MiniJson.Get(o, "size"), 0),
            Group = MiniJson.Str(MiniJson.Get(o, "group"), ""),
            Variant = MiniJson.Str(MiniJson.Get(o, "variant"), ""),
            File = MiniJson.Str(MiniJson.Get(o, "file"), ""),
        };
        return entry;
    }

    private static bool IsRelative(string name) => Files.StaysInside(name) && name.AsSpan().IndexOfAny('\\', '\0') < 0;
}
