using System.Collections;
using System.Security.Cryptography;
using VQ.Engine;

namespace VQ.Data;

/// <summary>Runs blocking work on other threads. The main loop checks once a frame whether it is done.</summary>
internal static class ContentWork
{
    private const int HashSlice = 128 * 1024;
    private const double SliceSeconds = 0.004;

    /// <summary>Only a browser's player has a page address; nothing may leave its main loop.</summary>
    public static bool InBrowser => StartOptions.PageAddress.Length > 0;

    /// <summary>Runs work on a worker task; a failure is logged and delivers the default value.</summary>
    public static IEnumerator OnThread<T>(Func<T> work, Action<T?> done)
    {
        var task = new Task<T>(work);
        if (InBrowser) task.RunSynchronously();
        else task.Start(TaskScheduler.Default);
        while (!task.IsCompleted) yield return null;
        if (task.IsCompletedSuccessfully)
        {
            done(task.Result);
            yield break;
        }
        Content.Warn(task.Exception?.GetBaseException().Message ?? "task failed");
        done(default);
    }

    public static byte[]? ReadFileOrNull(string path)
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

    public static string Sha256Hex(byte[] data) => Convert.ToHexStringLower(SHA256.HashData(data));

    public static IEnumerator Sha256(byte[] data, Action<string?> done)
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
            if (Clock.Real - start > SliceSeconds)
            {
                yield return null;
                start = Clock.Real;
            }
            hash.AppendData(data, at, Math.Min(HashSlice, data.Length - at));
        }
        done(Convert.ToHexStringLower(hash.GetHashAndReset()));
    }

    public static IEnumerator Pause(double seconds)
    {
        for (var until = Clock.Real + seconds; Clock.Real < until;) yield return null;
    }
}
