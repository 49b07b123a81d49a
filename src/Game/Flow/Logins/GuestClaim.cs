namespace VQ.Game.Flow;

/// <summary>
/// Tells the other clients on this device that this one plays as a guest. The system ends the claim when the process ends, also
/// after a crash.
/// </summary>
internal sealed class GuestClaim
{
    private FileStream? held;

    /// <summary>Replaces the claim to another guest.</summary>
    /// <returns>False when another client holds the guest.</returns>
    public bool Take(string id)
    {
        Release();
        var file = Path.Combine(AppFolders.Persistent, $"guest-{Uri.EscapeDataString(id)}.lock");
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
