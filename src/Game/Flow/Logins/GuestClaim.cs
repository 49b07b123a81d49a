namespace VQ.Game.Flow;

/// <summary>
/// Reserves a guest account for this client, so that no other client on this device logs in with it. The operating system releases
/// it when the process ends, also after a crash.
/// </summary>
internal sealed class GuestClaim
{
    private FileStream? held;

    /// <summary>Claims a guest, and releases the one that was claimed before.</summary>
    /// <returns>False when another client has claimed the guest.</returns>
    public bool Take(GuestAccount guest)
    {
        Release();
        var file = Path.Combine(AppFolders.Persistent, Uri.EscapeDataString(guest.Key) + ".lock");
        try
        {
            held = LockFile.TryTake(file);
            return held != null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Info($"[VQ] flow: other clients can't see which guest plays here: {e.Message}");
            return true;
        }
    }

    public void Release()
    {
        held?.Dispose();
        held = null;
    }
}
