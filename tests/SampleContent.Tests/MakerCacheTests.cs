/*
 * Checks that MakerCache runs a maker once per source and hands later callers the kept files. Make
 * builds a new cache over one temporary folder each time, runs its jobs and returns the files as
 * sorted text.
 */
namespace VQ.SampleContent.Tests;

public sealed class MakerCacheTests : IDisposable
{
    private readonly DirectoryInfo cache = Directory.CreateTempSubdirectory("vq-kept-");
    /// <summary>
    /// Raised with Interlocked, since the makers run on several threads.
    /// </summary>
    private int runs;

    public void Dispose() => cache.Delete(recursive: true);

    [Fact]
    public async Task A_slow_maker_runs_once_for_all_who_ask_and_again_for_other_sources()
    {
        // All three callers must get the full files, though only one of them ran the maker.
        var made = await Task.WhenAll(Enumerable.Range(0, 3).Select(_ => Task.Run(() => Make("Maps/"))));
        Assert.Equal(1, runs);
        Assert.All(made, files => Assert.Equal(["BaseContent a.bin 0102", "Packaged resources/b.txt 78"], files));

        Make("Sounds/");
        Assert.Equal(2, runs);
        Assert.Contains("Nowhere/", Assert.Throws<InvalidOperationException>(() => Make("Nowhere/")).Message);
    }

    private string[] Make(string source)
    {
        var made = new List<string>();
        using var work = new MakerCache(new Maker(source, () => Interlocked.Increment(ref runs)), cache.FullName);
        foreach (var job in work.Jobs(new SampleFiles(file => made.Add($"{file.Place} {file.Path} {Convert.ToHexString(file.Data)}"))))
            job.Do();
        return [.. made.Order()];
    }

    /// <summary>
    /// Its last job makes no file and just counts the run.
    /// </summary>
    private sealed class Maker(string source, Action ran) : IMaker
    {
        public IReadOnlyList<string> Sources => [source];

        public IEnumerable<Job> Jobs(SampleFiles files) =>
            [new("a", () => files.AddBaseContent("a.bin", [1, 2])), new("b", () => files.AddResource("b.txt", "x")), new("count", ran)];
    }
}
