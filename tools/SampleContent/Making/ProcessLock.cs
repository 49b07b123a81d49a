using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>Lets one process at a time make a file or a folder; the others wait for it.</summary>
internal static class ProcessLock
{
    private static readonly TimeSpan patience = TimeSpan.FromMinutes(10);

    /// <summary>Waits until the lock file is free, and locks it until the stream is disposed or the process ends.</summary>
    public static FileStream Acquire(string file, out bool waited)
    {
        var begun = DateTime.UtcNow;
        waited = false;
        while (true)
        {
            if (LockFile.TryTake(file) is { } turn) return turn;
            if (DateTime.UtcNow - begun > patience)
                throw new IOException($"Another program has held {file} for {patience.TotalMinutes} minutes.");
            waited = true;
            Thread.Sleep(250);
        }
    }
}
