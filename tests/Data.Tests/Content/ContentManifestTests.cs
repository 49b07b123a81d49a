/*
 * Checks how a content manifest is parsed, how index files are merged into it, and which entries
 * are refused. The tests feed JSON text to ContentManifest.Parse, pass further text to AddIndex on
 * the same object, and then look at the merged Files and the count of refused entries. No file or
 * server is involved. A bad format stops the parse with a FormatException, while a bad entry is
 * only left out.
 */
namespace VQ.Data.Tests;

public class ContentManifestTests
{
    /// <summary>
    /// 64 hex digits, the length of a SHA-256 in text, so that entries are not refused for their
    /// hash.
    /// </summary>
    private static readonly string sha = new('a', 64);

    [Fact]
    public void Index_files_add_to_the_manifest_and_replace_its_entries()
    {
        var manifest = ContentManifest.Parse($$"""
            {"format":"vq-content","formatVersion":1,"version":"7","cipher":1,"app":{"minVersion":"1.2","url":"u","notes":"n"},
             "files":[{"path":"a","sha256":"{{sha}}","size":5,"group":"base"},{"path":"b","sha256":"{{sha}}1"},{"path":"b","sha256":"{{sha}}"}],
             "indexes":[{"path":"i.json","sha256":"{{sha}}","variant":"png"}]}
            """);
        Assert.Equal(("7", "1.2", "u", "n", true),
            (manifest.Version, manifest.AppMinVersion, manifest.AppUrl, manifest.AppNotes, manifest.Cipher));
        Assert.Equal("png", Assert.Single(manifest.Indexes).Variant);

        // Only a and c count: d has no hash, the next row has an empty path, and 7 is no row.
        Assert.Equal(2, manifest.AddIndex($$"""
            {"format":"vq-content-index","variant":"dxt","files":[["a",9.9,"{{sha}}","stored/a"],["c",1,"{{sha}}"],["d",1],["",1,"{{sha}}"],7]}
            """));
        Assert.Equal(["a", "b", "c"], manifest.Files.Keys);
        // The index row replaces the whole entry instead of merging with it, so the group "base"
        // is gone. The size 9.9 is cut to 9.
        var a = manifest.Files["a"];
        Assert.Equal((9, "stored/a", "", "dxt"), (a.Size, a.Stored, a.Group, a.Variant));
        // A row without a fourth value is stored under its own path.
        Assert.Equal("c", manifest.Files["c"].Stored);
    }

    /// <summary>
    /// A missing formatVersion is reported as 0, and the format name is checked before the version.
    /// </summary>
    [Theory]
    [InlineData("{}", "not a vq-content manifest")]
    [InlineData("""{"format":"vq-content"}""", "manifest formatVersion 0 is not supported (1)")]
    [InlineData("""{"format":"vq-content","formatVersion":2}""", "manifest formatVersion 2 is not supported (1)")]
    public void Other_files_are_refused(string json, string message) =>
        Assert.Equal(message, Assert.Throws<FormatException>(() => ContentManifest.Parse(json)).Message);

    [Theory]
    [InlineData("../a")]
    [InlineData("/etc/passwd")]
    [InlineData("C:/a")]
    [InlineData("a\\\\..\\\\b")]
    [InlineData("a/../../b")]
    public void Names_that_leave_the_content_are_no_entries(string name)
    {
        // Each entry has one bad part: the path, the stored name, or the hash. The hash is padded
        // to the usual length, "../a" becoming "../../a" and 57 more letters, so that a check of
        // the length alone would let it through.
        var manifest = ContentManifest.Parse($$"""
            {"format":"vq-content","formatVersion":1,"files":[{"path":"{{name}}","sha256":"{{sha}}"},{"path":"a","file":"{{name}}","sha256":"{{sha}}"},
             {"path":"b","sha256":"{{("../" + name).PadRight(64, 'a')[..64]}}"}]}
            """);
        Assert.Empty(manifest.Files);
        Assert.Equal(0,
            manifest.AddIndex($$"""{"format":"vq-content-index","files":[["{{name}}",1,"{{sha}}"],["a",1,"{{sha}}","{{name}}"]]}"""));
    }

    [Fact]
    public void Invalid_entries_are_counted_and_dots_in_a_name_are_allowed()
    {
        var manifest = ContentManifest.Parse($$"""
            {"format":"vq-content","formatVersion":1,"files":[{"path":"robe01..png","sha256":"{{sha}}"},{"path":"short","sha256":"7"}]}
            """);
        // The JSON text holds c:\d. The refusal adds to the count from Parse, while FirstRefused
        // keeps the earlier name.
        manifest.AddIndex($$"""{"format":"vq-content-index","files":[["c:\\d",1,"{{sha}}"]]}""");
        Assert.Equal(["robe01..png"], manifest.Files.Keys);
        Assert.Equal((2, "short"), (manifest.Refused, manifest.FirstRefused));
    }

    [Fact]
    public void Two_hundred_thousand_files_are_read_and_a_text_that_only_fills_the_memory_is_not()
    {
        var entries = Enumerable.Range(0, 200_000).Select(i => $$"""{"path":"db/{{i}}","sha256":"{{sha}}","size":5,"group":"x","file":"f/{{i}}"}""");
        var manifest = ContentManifest.Parse($$"""{"format":"vq-content","formatVersion":1,"files":[{{string.Join(',', entries)}}]}""");
        var rows = Enumerable.Range(0, 200_000).Select(i => $"""["chars/{i}",5,"{sha}","f/{i}"]""");
        manifest.AddIndex($$"""{"format":"vq-content-index","files":[{{string.Join(',', rows)}}]}""");
        Assert.Equal(400_000, manifest.Files.Count);
        // The limit must go by the number of values, not by length: the accepted manifest has over
        // 20 million characters, this text about nine million but three million objects. It also
        // lacks its closing bracket, so the limit has to strike before the end is reached.
        Assert.StartsWith("JSON: too many values at ",
            Assert.Throws<FormatException>(() => ContentManifest.Parse($"[{new string(' ', 9)}{string.Concat(Enumerable.Repeat("{},", 3_000_000))}")).Message);
    }

    /// <summary>
    /// Parts compare as numbers, so 10 is above 9 and 02 equals 2. Missing parts and a null version
    /// count as 0, and a suffix after - or + is ignored.
    /// </summary>
    [Theory]
    [InlineData("1.10", "1.9", 1)]
    [InlineData("1.2", "1.02.0", 0)]
    [InlineData("1.2-beta", "1.2", 0)]
    [InlineData("1.0.0+build", "1.0.1", -1)]
    [InlineData("2", "10", -1)]
    [InlineData(null, "0", 0)]
    public void Versions_compare_by_number(string? a, string? b, int order)
    {
        Assert.Equal(order, ContentManifest.CompareVersions(a, b));
        Assert.Equal(-order, ContentManifest.CompareVersions(b, a));
    }
}
