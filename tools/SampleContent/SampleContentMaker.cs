using System.Collections.Concurrent;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>
/// Writes a small world to play in. All of it is made by code, the same each time: "packaged" is the application's
/// own folder with more in it, "content" a content folder as a server would offer it.
/// </summary>
public static class SampleContentMaker
{
    private const string StampFile = "made-by.txt", LockEnding = ".sample-lock";

    /// <summary>The game's picture, as the sample has it.</summary>
    public static Picture Icon => Logo.Icon();

    /// <summary>Whether this very generator made the folder, with the same parts.</summary>
    public static bool UpToDate(string folder, bool artworkOnly = false)
    {
        var stamp = Path.Combine(folder, StampFile);
        return File.Exists(stamp) && File.ReadAllText(stamp) == StampOf(artworkOnly);
    }

    /// <summary>Whether another program makes the folder just now.</summary>
    public static bool IsAtWork(string folder) => LockFile.IsHeld(folder + LockEnding);

    /// <summary>
    /// Makes the whole folder again, taking from the cache what slow makers have made before. It appears whole or stays as it was.
    /// </summary>
    /// <param name="progress">The share that is done, up to 1, and what was made last; one call at a time, from any thread.</param>
    /// <param name="artworkOnly">Leaves out maps, models and tables, for a client that plays another game's content.</param>
    public static void Make(string folder, Action<float, string>? progress = null, bool artworkOnly = false)
    {
        folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        if (Directory.Exists(folder) && Directory.EnumerateFileSystemEntries(folder).Any() && !File.Exists(Path.Combine(folder, StampFile)))
            throw new IOException($"{folder} holds other files. Name a new or an empty folder for the sample content.");

        Directory.CreateDirectory(Path.GetDirectoryName(folder) ?? folder);
        using var turn = ProcessLock.Acquire(folder + LockEnding, out var waited);
        if (waited && UpToDate(folder, artworkOnly)) return;
        var beside = folder + ".sample-new"; // a name that is used only here: what lies there is deleted
        Delete(beside);
        try
        {
            var writer = new SampleWriter(beside, artworkOnly);
            writer.CopyApplication();
            RunMakers(new SampleFiles(writer.Write), progress);
            writer.WriteManifests();
            File.WriteAllText(Path.Combine(beside, StampFile), StampOf(artworkOnly));
        }
        catch (Exception)
        {
            Delete(beside); // an unfinished folder must not take up disk space
            throw;
        }
        Swap(beside, folder);
    }

    /// <summary>
    /// Adds the sample's pictures, dialogs and sounds to a published package. What lies there already stays as it is, unless an earlier
    /// version of the artwork has put it there.
    /// </summary>
    public static void AddArtwork(string package, Action<float, string>? progress = null)
    {
        if (!Directory.Exists(Path.Combine(package, "packaged")))
            throw new IOException($"{package} holds no package: \"dotnet publish play -o {package}\" makes one.");
        var written = new WrittenFiles(package);
        written.DeleteUnchanged();
        var writer = new SampleWriter(package, artworkOnly: true);
        RunMakers(new SampleFiles(file =>
        {
            writer.Write(file);
            if (file.Place == SamplePlace.Packaged) written.Add(file);
        }), progress);
        written.Save();
    }

    private static string StampOf(bool artworkOnly) => artworkOnly ? Stamp.Text + "artwork only\n" : Stamp.Text;

    private static void RunMakers(SampleFiles files, Action<float, string>? progress)
    {
        var cache = MakerCache.Cache;
        var makers = Makers().ToLookup(maker => cache != null && maker.Sources.Count > 0);
        var kept = makers[true].Select(maker => new MakerCache(maker, cache!)).ToList();
        try
        {
            Run([.. kept.SelectMany(work => work.Jobs(files)), .. makers[false].SelectMany(maker => maker.Jobs(files))], progress);
        }
        finally
        {
            foreach (var work in kept) work.Dispose();
        }
    }

    // Always in one order: two processes that take their turns at the cache must not wait for each other.
    private static IEnumerable<IMaker> Makers() =>
        from type in typeof(IMaker).Assembly.GetTypes()
        where !type.IsAbstract && type.IsAssignableTo(typeof(IMaker))
        orderby type.Name
        select (IMaker)Activator.CreateInstance(type)!;

    private static void Run(Job[] jobs, Action<float, string>? progress)
    {
        var waiting = new ConcurrentQueue<Job>(jobs.OrderBy(job => !job.Long));
        var done = 0;
        var gate = new Lock();
        // Not in the thread pool: jobs hand parts of their work to it, and would wait forever if they occupied all of its threads.
        var workers = Enumerable.Range(0, Environment.ProcessorCount)
            .Select(_ => Task.Factory.StartNew(Work, TaskCreationOptions.LongRunning));
        Task.WhenAll(workers).GetAwaiter().GetResult();

        void Work()
        {
            while (waiting.TryDequeue(out var job))
            {
                try
                {
                    job.Do();
                }
                catch (Exception e)
                {
                    waiting.Clear();
                    throw new InvalidOperationException($"The sample content failed at {job.What}: {e.Message}", e);
                }
                lock (gate) progress?.Invoke(++done / (float)jobs.Length, job.What);
            }
        }
    }

    private static void Swap(string beside, string folder)
    {
        var old = folder + ".sample-old";
        Delete(old);
        if (Directory.Exists(folder)) FileRetry.Retry(() => Directory.Move(folder, old));
        FileRetry.Retry(() => Directory.Move(beside, folder));
        Delete(old);
    }

    private static void Delete(string folder)
    {
        if (Directory.Exists(folder)) FileRetry.Retry(() => Directory.Delete(folder, recursive: true));
    }
}
