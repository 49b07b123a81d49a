/*
 * Runs SampleContentMaker on temporary folders and examines the files it leaves behind. The tests
 * share one finished folder from SampleFolder, which they only read and use as the reference;
 * whatever a test makes or spoils goes to a path from Beside. Files turns a folder into relative
 * names with forward slashes, so that two folders, or a folder and a list, can be compared
 * directly. The test with the plain tables also swaps the process-wide Deployment.Current and has
 * to put it back.
 */
using System.Security.Cryptography;
using VQ.Net;

namespace VQ.SampleContent.Tests;

public sealed class SampleContentMakerTests(SampleFolder sample) : IClassFixture<SampleFolder>
{
    [Fact]
    public void Every_file_of_the_content_is_listed_with_its_size_and_digest()
    {
        var manifest = ContentManifest.Parse(File.ReadAllText(Path.Combine(sample.Content, "content.json")));
        // The manifest and its indexes are files of the folder too, so they are put in by hand;
        // the loop below adds the rest.
        var listed = manifest.Indexes.Select(index => index.Path).Append("content.json").ToHashSet();
        // The indexes have to be read in before the loop takes manifest.Files, or the files they
        // name would go unchecked.
        foreach (var index in manifest.Indexes) manifest.AddIndex(File.ReadAllText(Path.Combine(sample.Content, index.Path)));
        foreach (var file in manifest.Files.Values.Concat(manifest.Indexes))
        {
            var data = File.ReadAllBytes(Path.Combine(sample.Content, file.Path));
            // The path stands on both sides only so that a failure tells which file is wrong.
            Assert.Equal((file.Path, file.Size, file.Sha), (file.Path, data.Length, Convert.ToHexStringLower(SHA256.HashData(data))));
            listed.Add(file.Path);
        }
        // Comparing whole sets catches both a file on disk that nothing lists and a listed file
        // that is missing. Both are sorted because neither has a dependable order.
        Assert.Equal(Files(sample.Content).Order(), listed.Order());
        Assert.Equal("base", manifest.Files["net.json"].Group);
    }

    [Fact]
    public void The_application_carries_its_own_files_and_those_of_the_first_screens()
    {
        var embedded = ContentManifest.Parse(File.ReadAllText(Path.Combine(sample.Packaged, "data", "embedded", "content.json")));
        Assert.NotEmpty(embedded.Files);
        // One relative path has to lead to equal bytes in both places: under content and under
        // packaged/data.
        foreach (var file in embedded.Files.Values)
            Assert.Equal(File.ReadAllBytes(Path.Combine(sample.Content, file.Path)),
                File.ReadAllBytes(Path.Combine(sample.Packaged, "data", file.Path)));
        Assert.True(File.Exists(Path.Combine(sample.Packaged, "data", "deployment.json")));
    }

    [Fact]
    public void A_second_run_makes_the_same_files_in_place_of_the_old_ones()
    {
        var again = sample.Beside("again");
        // A neighbour whose name is the target's plus ".old" belongs to somebody else. It must
        // outlive both runs, which the last line checks.
        var keepsake = Path.Combine(Directory.CreateDirectory(again + ".old").FullName, "letter.txt");
        File.WriteAllText(keepsake, "dear");
        Assert.False(SampleContentMaker.UpToDate(again));
        SampleContentMaker.Make(again);
        Assert.True(SampleContentMaker.UpToDate(again));
        // Equal bytes in two separately made folders mean that the output may not depend on the
        // time, the folder's name or chance.
        foreach (var file in Files(sample.Path))
            Assert.Equal(File.ReadAllBytes(Path.Combine(sample.Path, file)), File.ReadAllBytes(Path.Combine(again, file)));

        // A changed made-by.txt makes the folder out of date, yet it still counts as the maker's
        // own: the next run replaces it and the stray file goes.
        File.WriteAllText(Path.Combine(again, "made-by.txt"), "an older one");
        File.WriteAllText(Path.Combine(again, "left over"), "");
        Assert.False(SampleContentMaker.UpToDate(again));
        SampleContentMaker.Make(again);
        Assert.Equal(Files(sample.Path).Order(), Files(again).Order());
        Assert.True(File.Exists(keepsake));
    }

    [Fact]
    public void Without_a_content_key_the_tables_are_plain()
    {
        // Deployment.Current is shared by the whole process, so the finally block restores it even
        // if a job throws; otherwise later tests would run without a content key.
        var shipped = Deployment.Current;
        Deployment.Current = new()
        {
            MaskKey = shipped.MaskKey,
            ClientVersion = shipped.ClientVersion,
            Cipher = shipped.Cipher,
            ProtectionNumber = "",
            ContentKey = [],
        };
        try
        {
            // Only the table jobs are run, straight into their own folder, since no other output
            // matters here.
            foreach (var job in new TableFiles().Jobs(new SampleFiles(sample.Beside("plain")))) job.Do();
        }
        finally
        {
            Deployment.Current = shipped;
        }
        Assert.StartsWith("{", File.ReadAllText(sample.Beside("plain/content/db/NewBornPetItems.json")));
    }

    [Fact]
    public void A_folder_with_other_files_is_left_alone()
    {
        var home = Directory.CreateDirectory(sample.Beside("home")).FullName;
        File.WriteAllText(Path.Combine(home, "letter.txt"), "dear");
        // The refusal has to name the folder, and the next check shows that nothing was added or
        // removed before it came.
        Assert.Contains(home, Assert.Throws<IOException>(() => SampleContentMaker.Make(home)).Message);
        Assert.Equal(["letter.txt"], Files(home));
    }

    [Fact]
    public void An_operators_package_gets_pictures_but_no_tables_and_keeps_its_own_files()
    {
        var package = sample.Beside("package");
        string[] own = ["packaged/data/net.json", "packaged/resources/LoadingSplash.jpg"];
        foreach (var file in own)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(package, file))!);
            File.WriteAllText(Path.Combine(package, file), "the operator's");
        }
        SampleContentMaker.AddArtwork(package);
        Assert.All(own, file => Assert.Equal("the operator's", File.ReadAllText(Path.Combine(package, file))));
        // What remains is what AddArtwork wrote, without its own list of written files.
        var made = Files(package).Except(own).Except(["artwork-files.txt"]).ToArray();
        // Data files are reduced to their folder and all resources to one name:
        // "packaged/data/Music/a.mp3" becomes "packaged/data/Music". A table under
        // packaged/data/db would show up as a third entry and fail.
        Assert.Equal(["packaged/data/Music", "packaged/resources"], made.Select(file => file.Split('/')[1] == "data"
            ? file[..file.LastIndexOf('/')] : "packaged/resources").Distinct().Order());
        Assert.Contains("packaged/resources/UiSkin/", string.Join('\n', made));

        // The next version replaces what this one has written, but for what the operator has changed since.
        var (kept, replaced) = (Path.Combine(package, made[0]), Path.Combine(package, made[1]));
        var list = Path.Combine(package, "artwork-files.txt");
        var digest = Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(replaced)));
        File.WriteAllText(kept, "the operator's");
        File.WriteAllText(replaced, "the last version's");
        // Putting the digest of the new text into the list makes that file look like untouched
        // output of an earlier version. The file in kept gets no such entry, so its digest differs
        // from the listed one and it counts as the operator's.
        File.WriteAllText(list, File.ReadAllText(list).Replace(digest, Convert.ToHexStringLower(SHA256.HashData("the last version's"u8))));
        SampleContentMaker.AddArtwork(package);
        Assert.Equal("the operator's", File.ReadAllText(kept));
        Assert.Equal(digest, Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(replaced))));
        Assert.Contains("dotnet publish", Assert.Throws<IOException>(() => SampleContentMaker.AddArtwork(sample.Beside("none"))).Message);
    }

    private static IEnumerable<string> Files(string folder) =>
        Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/'));
}
