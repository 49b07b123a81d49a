/*
 * Hands blocking work to worker tasks and passes each result to a callback from the routine that
 * polls the task. In the browser OnThread runs its work at once and holds up the frame, so Sha256
 * hashes there in slices spread over frames. Callers must leave the data unchanged until the
 * callback.
 */
using System.Collections;
using System.Security.Cryptography;
using VQ.Engine;

namespace VQ.Data;

// What can block leaves the main loop: it looks once a frame whether the work is done.
public static partial class Content
{
    private const int HashSlice = 128 * 1024;
    private const double SliceSeconds = 0.004;

    /// <summary>Runs work on a worker task; a failure is logged and delivers the default value.</summary>
    internal static IEnumerator OnThread<T>(Func<T> work, Action<T?> done)
    {
        var task = new Task<T>(work);
        // RunSynchronously keeps an exception in the task, so both branches report failure alike
        // below.
        if (InBrowser) task.RunSynchronously();
        else task.Start(TaskScheduler.Default);
        while (!task.IsCompleted) yield return null;
        if (task.IsCompletedSuccessfully)
        {
            done(task.Result);
            yield break;
        }
        Warn(task.Exception?.GetBaseException().Message ?? "task failed");
        done(default);
    }

    /// <summary>
    /// Null stands for a missing file and an unreadable one alike.
    /// </summary>
    internal static byte[]? ReadFileOrNull(string path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllBytes(path) : null;
        }
        catch (Exception)
        {
            return null;
        }
    }

    /// <summary>
    /// Lower case matters, since callers compare the text exactly with listed digests.
    /// </summary>
    internal static string Sha256Hex(byte[] data) => Convert.ToHexStringLower(SHA256.HashData(data));

    internal static IEnumerator Sha256(byte[] data, Action<string?> done)
    {
        if (!InBrowser)
        {
            yield return OnThread(() => Sha256Hex(data), done);
            yield break;
        }
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        var start = Clock.Real;
        for (var at = 0; at < data.Length; at += HashSlice)
        {
            // Checked only between slices, so a turn can overrun by one; 300 KiB goes in as 128,
            // 128 and 44.
            if (Clock.Real - start > SliceSeconds)
            {
                yield return null;
                start = Clock.Real;
            }
            hash.AppendData(data, at, Math.Min(HashSlice, data.Length - at));
        }
        done(Convert.ToHexStringLower(hash.GetHashAndReset()));
    }

    /// <summary>
    /// Zero or less ends without waiting a frame.
    /// </summary>
    private static IEnumerator Pause(double seconds)
    {
        for (var until = Clock.Real + seconds; Clock.Real < until;) yield return null;
    }
}
