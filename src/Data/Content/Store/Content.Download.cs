using System.Collections;
using VQ.Engine;
using static VQ.Data.ContentWork;

namespace VQ.Data;

// Transfers from the content server.
public static partial class Content
{
    private const int MaxAttempts = 3;
    private const long LargestFile = 512 << 20;     // far more than a map's textures: a manifest can promise anything

    /// <summary>
    /// Downloads a stored file, tests it and puts it into the cache. On failure <paramref name="failed"/> gets the
    /// reason, then <paramref name="done"/> null.
    /// </summary>
    internal static IEnumerator Download(ContentEntry e, Action<byte[]?> done, Action<long>? progress, Action<string>? failed)
    {
        if (e.Size > LargestFile)
        {
            failed?.Invoke($"no file may have {e.Size} bytes");
            done(null);
            yield break;
        }
        // The digest in the address gives every version its own place in the caches on the way.
        var address = $"{BaseUrl}{EscapePath(e.Stored)}?v={e.Sha[..16]}";
        var transfer = new Transfer();
        for (var attempt = 0; attempt < (Offline || Outdated ? 1 : MaxAttempts) && !transfer.Gone; attempt++)
        {
            if (attempt > 0)
            {
                Stats.Retries++;
                yield return Pause(attempt == 1 ? 0.5 : 2);
            }
            yield return transfer.Run(address, e.Size, progress);
            if (transfer.Data != null)
            {
                string? sha = null;
                yield return Sha256(transfer.Data, s => sha = s);
                if (sha != e.Sha) transfer.Reject("sha256 mismatch");
            }
            if (transfer.Differs && State == ContentState.Ready) yield return CheckForUpdate();
            if (transfer.Data is not { } data) continue;

            changedFiles.Remove(e.Path);
            progress?.Invoke(e.Size);
            Stats.NoteDownload(e.Path, data.Length);
            yield return WriteToCache(e, data);
            done(data);
            yield break;
        }
        if (transfer.Differs) NoteChanged(e);
        failed?.Invoke(transfer.Error);
        done(null);
    }

    internal static string EscapePath(string path) => string.Join('/', path.Split('/').Select(Uri.EscapeDataString));

    private static IEnumerator WriteToCache(ContentEntry e, byte[] data)
    {
        if (cache is not { } folder) yield break;
        var written = false;
        var cap = CacheCapBytes;
        yield return OnThread(() => folder.Write(e, data, cap), ok => written = ok);
        if (!written) Warn($"could not cache {e.Path}");
    }

    /// <summary>One attempt after the other at the same file; holds how the last one ended.</summary>
    private sealed class Transfer
    {
        public byte[]? Data { get; private set; }

        public string Error { get; private set; } = "download failed";

        /// <summary>The server has no such file: asking again is useless.</summary>
        public bool Gone { get; private set; }

        /// <summary>The server has another file than the one that was asked for, or none.</summary>
        public bool Differs { get; private set; }

        public void Reject(string why)
        {
            Data = null;
            Error = why;
            Differs = true;
            Stats.HashMismatches++;
        }

        public IEnumerator Run(string address, long size, Action<long>? progress)
        {
            Data = null;
            Differs = false;
            using var request = HttpRequest.Get(address, longest: size);
            var received = 0L;
            var since = Clock.Real;
            while (!request.IsDone)
            {
                if (request.BytesReceived != received)
                {
                    received = request.BytesReceived;
                    since = Clock.Real;
                    progress?.Invoke(received);
                }
                else if (Clock.Real - since > StallSeconds)
                {
                    Error = FormattableString.Invariant($"no data for {StallSeconds} s");
                    Differs = Gone = IsGone(request);
                    yield break;
                }
                yield return null;
            }

            Differs = Gone = IsGone(request);
            if (request.Succeeded && request.Body!.Length == size) Data = request.Body;
            else if (request.Succeeded || request.TooLong) Reject($"size {request.BytesReceived} instead of {size}");
            else Error = request.Error is { Length: > 0 } text ? text : "request failed";
        }

        private static bool IsGone(HttpRequest request) => request.Status is 403 or 404;
    }
}
