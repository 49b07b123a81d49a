namespace VQ.SampleContent;

/// <summary>Lets one process at a time make a file or a folder; the others wait for it.</summary>
internal static class Turn
{
    private static readonly TimeSpan patience = TimeSpan.FromMinutes(10);

    /// <summary>Waits until nobody else holds the lock file. It is held until the stream is disposed, or the process ends.</summary>
    public static FileStream Take(string file, out bool waited)
    {
        var begun = DateTime.UtcNow;
        waited = false;
        while (true)
        {
            try
            {
                // The file stays: were it deleted, one process could hold the old file and another a new one of its name.
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            }
            catch (IOException) when (File.Exists(file) && DateTime.UtcNow - begun < patience)
            {
                waited = true;
                Thread.Sleep(250);
            }
        }
    }
}
