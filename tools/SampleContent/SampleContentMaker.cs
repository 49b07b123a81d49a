using System.Collections.Concurrent;

namespace VQ.SampleContent;

/// <summary>
/// Writes a small world to play in. All of it is made by code, the same each time: "packaged" is the application's
/// own folder with more in it, "content" a content folder as a server would offer it.
/// </summary>
public static class SampleContentMaker
{
    private const string StampFile = "made-by.txt";

    /// <summary>Whether this very generator made the folder.</summary>
    public static bool UpToDate(string folder)
    {
        var stamp = Path.Combine(folder, StampFile);
        return File.Exists(stamp) && File.ReadAllText(stamp) == Stamp.Text;
    }

    /// <summary>Makes the folder anew. It appears whole or stays as it was.</summary>
    /// <param name="progress">The share that is done, up to 1, and what was made last; one call at a time, from any thread.</param>
    public static void Make(string folder, Action<float, string>? progress = null)
    {
        folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        if (Directory.Exists(folder) && Directory.EnumerateFileSystemEntries(folder).Any() && !File.Exists(Path.Combine(folder, StampFile)))
            throw new IOException($"{folder} holds other files. Name a new or an empty folder for the sample content.");

        Directory.CreateDirectory(Path.GetDirectoryName(folder) ?? folder);
        using var turn = TakeTurn(folder + ".sample-lock", out var waited);
        if (waited && UpToDate(folder)) return;
        var beside = folder + ".sample-new"; // a name that nobody else gives: what lies there is deleted
        Delete(beside);
        var files = new SampleFiles(beside);
        files.CopyApplication();
        Run([.. Makers().SelectMany(maker => maker.Jobs(files))], progress);
        files.WriteManifests();
        File.WriteAllText(Path.Combine(beside, StampFile), Stamp.Text);
        Swap(beside, folder);
    }

    /// <summary>Only one process at a time makes the folder; the others wait for it.</summary>
    private static FileStream TakeTurn(string file, out bool waited)
    {
        waited = false;
        for (var tries = 0; ; tries++)
        {
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose);
            }
            catch (IOException) when (File.Exists(file) && tries < 1200)
            {
                waited = true;
                Thread.Sleep(250);
            }
        }
    }

    private static IEnumerable<IMaker> Makers() =>
        from type in typeof(IMaker).Assembly.GetTypes()
        where type.IsClass && type.IsAssignableTo(typeof(IMaker))
        select (IMaker)Activator.CreateInstance(type)!;

    private static void Run(Job[] jobs, Action<float, string>? progress)
    {
        var done = 0;
        var gate = new Lock();
        try
        {
            // One job after the other to whoever is free: a few are long.
            Parallel.ForEach(Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering), job =>
            {
                try
                {
                    job.Do();
                }
                catch (Exception e)
                {
                    throw new InvalidOperationException($"The sample content failed at {job.What}: {e.Message}", e);
                }
                lock (gate) progress?.Invoke(++done / (float)jobs.Length, job.What);
            });
        }
        catch (AggregateException e)
        {
            throw e.InnerExceptions[0];
        }
    }

    private static void Swap(string beside, string folder)
    {
        var old = folder + ".sample-old";
        Delete(old);
        if (Directory.Exists(folder)) Directory.Move(folder, old);
        Directory.Move(beside, folder);
        Delete(old);
    }

    private static void Delete(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }
}
