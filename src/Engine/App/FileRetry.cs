using System.Diagnostics;

namespace VQ.Engine;

/// <summary>
/// Retries file operations. On Windows, replacing, moving or deleting a file fails while another program, such as a virus scanner,
/// has it open. Only that error is retried, for up to two seconds.
/// </summary>
public static class FileRetry
{
    private const int AccessDenied = 5, SharingViolation = 32, LockViolation = 33; // the system's own numbers
    private static readonly TimeSpan timeout = TimeSpan.FromSeconds(2), pause = TimeSpan.FromMilliseconds(50);

    public static void Retry(Action work)
    {
        var clock = Stopwatch.StartNew();
        while (true)
        {
            try
            {
                work();
                return;
            }
            catch (Exception e) when (IsHeld(e) && clock.Elapsed < timeout)
            {
                Thread.Sleep(pause);
            }
        }
    }

    private static bool IsHeld(Exception e) =>
        OperatingSystem.IsWindows() && e is IOException or UnauthorizedAccessException
        && (e.HResult & 0xFFFF) is AccessDenied or SharingViolation or LockViolation;
}
