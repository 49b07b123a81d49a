namespace VQ.Game;

/// <summary>The client plays a named scenario by itself and ends with its result. There are no scenarios yet.</summary>
public static class AutoTest
{
    /// <summary>A run is under way: nothing of the player's own login is read or changed.</summary>
    public static bool Active { get; internal set; }

    /// <summary>Starts the run that the option "-vqauto" names.</summary>
    public static void StartIfRequested()
    {
        if (Boot.ArgValue("-vqauto") is not { Length: > 0 } scenario) return;
        Active = true;
        Log.Error($"[VQAUTO] RESULT FAIL unknown scenario: {scenario}");
        GameLoop.Quit(1);
    }
}
