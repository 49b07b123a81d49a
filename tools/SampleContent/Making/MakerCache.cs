using System.Collections.Concurrent;

namespace VQ.SampleContent;

/// <summary>
/// The files of one slow maker in the cache, under the digest of its sources. The first process that finds them missing
/// makes them, and other processes wait for that.
/// </summary>
internal sealed class MakerCache : IDisposable
{
    private const int VersionsKept = 6;

    private readonly IMaker maker;
    private readonly string folder, file;
    private FileStream? cacheLock;

    public MakerCache(IMaker maker, string folder)
    {
        this.maker = maker;
        this.folder = Directory.CreateDirectory(folder).FullName;
        file = Path.Combine(this.folder, $"{Name}-{Sources.Digest(maker.Sources)}.kept");
    }

    /// <summary>
    /// What VQ_SAMPLE_CACHE names, or else a folder of the build that all programs of one checkout share. Null for players:
    /// they make the sample only once, so a cache would waste disk space.
    /// </summary>
    public static string? Cache => Environment.GetEnvironmentVariable("VQ_SAMPLE_CACHE") is { Length: > 0 } named
        ? named
        : Checkout.Folder is { } project ? Path.Combine(project, "tools", "SampleContent", "obj", "sample-cache") : null;

    private string Name => maker.GetType().Name;

    /// <summary>The maker's own jobs when its files are missing, else one that copies them.</summary>
    public Job[] Jobs(SampleFiles files)
    {
        if (!File.Exists(file)) cacheLock = ProcessLock.Acquire(Path.Combine(folder, Name + ".lock"), out _);
        if (File.Exists(file))
        {
            File.SetLastWriteTimeUtc(file, DateTime.UtcNow); // those that were used last are kept
            Dispose();
            return [new("what was made before", () => Copy(files))];
        }

        var made = new ConcurrentBag<SampleFile>();
        var jobs = maker.Jobs(new SampleFiles(made.Add)).ToArray();
        var left = jobs.Length;
        return Array.ConvertAll(jobs, job => new Job(job.What, () =>
        {
            job.Do();
            if (Interlocked.Decrement(ref left) > 0) return;
            Keep(made);
            foreach (var one in made) files.Add(one);
        }, job.Long));
    }

    public void Dispose() => cacheLock?.Dispose();

    private void Copy(SampleFiles files)
    {
        using var reader = new BinaryReader(File.OpenRead(file));
        for (var left = reader.ReadInt32(); left > 0; left--)
            files.Add(new SampleFile((SamplePlace)reader.ReadByte(), reader.ReadString(), reader.ReadBytes(reader.ReadInt32())));
    }

    private void Keep(IReadOnlyCollection<SampleFile> made)
    {
        var beside = Path.Combine(folder, Name + ".new");
        using (var writer = new BinaryWriter(File.Create(beside)))
        {
            writer.Write(made.Count);
            foreach (var (place, path, data) in made)
            {
                writer.Write((byte)place);
                writer.Write(path);
                writer.Write(data.Length);
                writer.Write(data);
            }
        }
        File.Move(beside, file, overwrite: true);

        var versions = new DirectoryInfo(folder).GetFiles($"{Name}-*.kept").OrderByDescending(version => version.LastWriteTimeUtc);
        foreach (var old in versions.Skip(VersionsKept)) old.Delete();
        Dispose();
    }
}
