namespace VQ.Engine;

/// <summary>A file that one process at a time can hold. The system frees it when the process ends, however that happens.</summary>
public static class LockFile
{
    /// <summary>Held until the stream is disposed; null while another process holds it.</summary>
    public static FileStream? TryTake(string file)
    {
        try
        {
            // The file stays: were it deleted, one process could hold the old file and another a new one of its name.
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            return null;
        }
    }
}
