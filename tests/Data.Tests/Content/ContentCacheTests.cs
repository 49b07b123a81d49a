/*
 * Tests the cache folder on disk with files of 10 bytes and chosen ages: which of them a clean-up
 * removes, and what writing and reading report when the disk refuses. Each test gets a folder of
 * its own, which Dispose deletes.
 */
using static VQ.Data.Tests.ContentWorld;

namespace VQ.Data.Tests;

public sealed class ContentCacheTests : IDisposable
{
    private readonly string dir = Directory.CreateTempSubdirectory("vq-cache").FullName;

    public void Dispose() => Directory.Delete(dir, recursive: true);

    [Fact]
    public void The_clean_up_touches_only_the_stores_own_files()
    {
        // A file of the store is named by 64 digits and lies in a folder named by the first two.
        // The foreign list breaks this on purpose, such as with a proper name in the folder
        // photos.
        string used = Name('a'), old = Name('b'), older = Name('c'), others = Name('d');
        string[] foreign = ["manifest.json", "ab/notes.txt", "photos/" + others, "photos/x.tmp", $"{others}"];
        foreach (var path in foreign) Put(path, 0);
        Put("aa/" + used, 0);
        Put("bb/" + old, 60);
        Put("cc/" + older, 90);
        Put("dd/" + others, 0);
        Put("aa/x.tmp", 9);
        Put("aa/y.tmp", 11);

        var cache = new ContentCache(dir) { Listed = new HashSet<string> { used, old, older } };
        // Expected are the files removed, the bytes freed and the bytes kept. The temporary file
        // of 11 minutes goes although there is room, the one of 9 minutes stays. The 40 bytes are
        // the four named files; neither foreign nor temporary files count.
        Assert.Equal(new(1, 10, 40), cache.Clean(40));      // what another server has listed stays while there is room
        Assert.Equal(new(1, 10, 30), cache.Clean(39));
        Assert.Equal(new(1, 10, 20), cache.Clean(29));
        // Gone are the file that isn't listed, though it is new, and the oldest of the listed
        // ones.
        Assert.Equal(["aa/" + used, "aa/x.tmp", "bb/" + old, .. foreign], Left(), StringComparer.Ordinal);
        Assert.Equal(new(2, 20, 0), cache.Clean(0));
        Assert.Equal(["aa/x.tmp", .. foreign], Left(), StringComparer.Ordinal);

        // IndexOf gives -1 for the store's files, so they come first, sorted by name, and the
        // foreign ones follow in the order of their array.
        IEnumerable<string> Left() => Directory.GetFiles(dir, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(dir, file).Replace('\\', '/')).OrderBy(path => Array.IndexOf(foreign, path))
            .ThenBy(path => path, StringComparer.Ordinal);
    }

    [Fact]
    public void A_failed_write_is_no_success_unless_the_name_vouches_for_the_content()
    {
        var blocked = Path.Combine(dir, "manifest.json");
        Put("manifest.json/in the way", 0);
        // A folder has the name of the target, and in the next line a file stands where a folder
        // is needed. Both give false instead of an exception, and no temporary file may be left
        // beside them.
        Assert.False(ContentCache.WriteAtomic(blocked, [1]));
        Assert.False(ContentCache.WriteAtomic(Path.Combine(blocked, "in the way", "x"), [1]));
        Assert.Single(Directory.GetFileSystemEntries(dir));

        var file = Path.Combine(dir, "ab", Name('a'));
        Assert.True(ContentCache.WriteAtomic(file, [1]));
        Assert.True(ContentCache.WriteAtomic(file, [2, 3]));
        Assert.Equal([2, 3], ContentCache.Read(file, 2));
        // The second argument is the length expected: two bytes don't pass for three, and an
        // absent file gives null as well.
        Assert.Null(ContentCache.Read(file, 3));
        Assert.Null(ContentCache.Read(file + "x", 3));
    }

    private static string Name(char digit) => new(digit, 64);

    private void Put(string path, int minutesOld)
    {
        var file = Path.Combine(dir, path);
        Write(file, new byte[10]);
        File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddMinutes(-minutesOld));
    }
}
