/*
 * Runs ContentList.Renew on small content folders and checks the summary it returns and the
 * manifest it writes. Each test fills its own temporary folder with Put, renews the list, changes
 * files as a person would by hand, and renews again. The result is read back through
 * ContentManifest, and Digest computes the expected hashes from the files on disk. Dispose deletes
 * the folder.
 */
using System.Text;

namespace VQ.SampleContent.Tests;

public sealed class ContentListTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("vq-list").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_folder_that_was_changed_by_hand_is_listed_again()
    {
        Put("net.json", "{}");
        Put("db/items.json", "old");
        Put("files/7", "a map");
        Put("chars/a.vqcm", "a");
        Put("chars/b.vqcm", "b");
        // An entry gives path, size and hash. Sizes of 0 and empty hashes are wrong on purpose, so
        // the first renewal has to correct them.
        Put("index/chars.json", """{"format":"vq-content-index","group":"later","files":[["chars/a.vqcm",0,""],["chars/b.vqcm",0,""]]}""");
        Put("content.json", """
            {"format":"vq-content","formatVersion":1,"version":"7","app":{"minVersion":"1.2","notes":"ใหม่"},
             "files":[{"path":"maps/7/map.pack","file":"files/7","sha256":"","size":0,"group":"x"}],
             "indexes":[{"path":"index/chars.json","sha256":"","size":0,"variant":""}]}
            """);
        // Changed are files/7 and the two chars; new are net.json and db/items.json. The index and
        // the manifest don't count as content.
        Assert.Equal("3 changed, 2 new, 0 gone", ContentList.Renew(folder, null));

        Put("db/items.json", "new!");
        Put("chars/c.vqcm", "c");
        File.Delete(Path.Combine(folder, "chars/b.vqcm"));
        // One of each: items.json has other bytes, c.vqcm was added and b.vqcm deleted.
        Assert.Equal("1 changed, 1 new, 1 gone", ContentList.Renew(folder, "8"));
        // A second run finds nothing to do, and null as the version keeps the "8" set before.
        Assert.Equal("0 changed, 0 new, 0 gone", ContentList.Renew(folder, null));

        var list = ContentManifest.Parse(File.ReadAllText(Path.Combine(folder, "content.json")));
        var index = Assert.Single(list.Indexes);
        // The manifest must hold the hash of the index as rewritten, so the index has to be
        // written before it is hashed.
        Assert.Equal(Digest("index/chars.json"), index.Sha);
        list.AddIndex(File.ReadAllText(Path.Combine(folder, index.Path)));
        Assert.Equal(("8", "1.2", "ใหม่"), (list.Version, list.AppMinVersion, list.AppNotes));
        // A new file joins the group of the index that covers its folder, so c.vqcm is "later";
        // files outside it become "base". The map keeps its path and group although its bytes lie
        // in files/7.
        Assert.Equal(
            ["chars/a.vqcm later", "chars/c.vqcm later", "db/items.json base", "maps/7/map.pack x", "net.json base"],
            list.Files.Values.Select(file => $"{file.Path} {file.Group}").Order(StringComparer.Ordinal));
        Assert.All(list.Files.Values, file => Assert.Equal(Digest(file.Stored), file.Sha));
    }

    [Fact]
    public void An_older_version_that_stays_for_players_who_are_online_is_not_listed()
    {
        Put("maps/7/map.pack", "old");
        Put("maps/7/map-2.pack", "new");
        Put("chars/a.vqcm", "old");
        Put("chars/a-2.vqcm", "new");
        Put("index/chars.json", """{"format":"vq-content-index","files":[["chars/a.vqcm",0,"","chars/a-2.vqcm"]]}""");
        // Some editors begin a file with the mark of its encoding.
        Put("content.json", "\uFEFF" + """
            {"format":"vq-content","formatVersion":1,"files":[{"path":"maps/7/map.pack","file":"maps/7/map-2.pack"}],
             "indexes":[{"path":"index/chars.json"}]}
            """);
        // The two old files are still in the folder but must not appear as new, since the entries
        // of their paths now point to newer ones.
        Assert.Equal("2 changed, 0 new, 0 gone", ContentList.Renew(folder, null));

        var list = ContentManifest.Parse(File.ReadAllText(Path.Combine(folder, "content.json")));
        Assert.Equal(Digest("maps/7/map-2.pack"), Assert.Single(list.Files.Values).Sha);

        Put("maps/7/map-3.pack", "newest");
        var listed = File.ReadAllText(Path.Combine(folder, "content.json"));
        // The replacement relies on the spacing that Renew writes after "file":. With other
        // spacing it would change nothing and the count below would be 0.
        Put("content.json", listed.Replace("\"file\": \"maps/7/map-2.pack\"", "\"file\": \"maps/7/map-3.pack\""));
        Assert.Equal("1 changed, 0 new, 0 gone", ContentList.Renew(folder, null));
    }

    [Fact]
    public void A_damaged_manifest_is_refused_with_its_file_name()
    {
        Put("content.json", "[1");
        Assert.Contains("content.json", Assert.Throws<InvalidDataException>(() => ContentList.Renew(folder, null)).Message);
    }

    private void Put(string path, string text)
    {
        var file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // GetBytes adds no byte order mark, so a file begins with one only where the text itself
        // does.
        File.WriteAllBytes(file, Encoding.UTF8.GetBytes(text));
    }

    private string Digest(string path) =>
        Convert.ToHexStringLower(System.Security.Cryptography.SHA256.HashData(File.ReadAllBytes(Path.Combine(folder, path))));
}
