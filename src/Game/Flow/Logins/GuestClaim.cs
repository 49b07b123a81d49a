using VQ.Game.AutoTests;

namespace VQ.Game.Flow;

/// <summary>
/// Reserves a guest account for this client, so that no other client on this device logs in with it. The operating system releases
/// it when the process ends, also after a crash.
/// </summary>
internal sealed class GuestClaim
{
    private FileStream? held;
    private string? place;

    /// <summary>Claims a guest with those that replace it. When it succeeds, the one that was claimed before is released.</summary>
    /// <returns>False when another client has claimed the guest.</returns>
    public bool Take(GuestAccount guest)
    {
        if (guest.Place == place || AutoTest.Active) return true; // other clients don't know the guests of a test run
        FileStream? taken = null;
        try
        {
            taken = LockFile.TryTake(FileOf(guest));
            if (taken == null) return false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Info($"[VQ] flow: other clients can't see which guest plays here: {e.Message}");
        }
        Release();
        held = taken;
        place = guest.Place;
        return true;
    }

    /// <summary>Whether a client has claimed the guest.</summary>
    public static bool IsHeld(GuestAccount guest) => !AutoTest.Active && LockFile.IsHeld(FileOf(guest));

    public void Release()
    {
        held?.Dispose();
        held = null;
        place = null;
    }

    private static string FileOf(GuestAccount guest) => Path.Combine(AppFolders.Persistent, Uri.EscapeDataString(guest.Place) + ".lock");
}
