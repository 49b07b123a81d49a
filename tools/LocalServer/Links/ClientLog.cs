using VQ.Engine;

namespace VQ.LocalServer;

/// <summary>
/// For log lines that any client can cause. A program that causes them without a pause would slow the server down and fill the disk, so
/// only the first ones of each minute are written.
/// </summary>
internal static class ClientLog
{
    private const int MostInAMinute = 100;

    private static readonly Lock gate = new();
    private static long minute;
    private static int written;

    public static void Info(string text)
    {
        if (HasRoom()) Log.Info(text);
    }

    public static void Warn(string text)
    {
        if (HasRoom()) Log.Warn(text);
    }

    private static bool HasRoom()
    {
        lock (gate)
        {
            var now = Environment.TickCount64 / 60_000;
            if (now != minute) written = 0;
            minute = now;
            if (++written == MostInAMinute) Log.Warn("[server] clients cause too many log lines; the next ones are left out for a minute");
            return written < MostInAMinute;
        }
    }
}
