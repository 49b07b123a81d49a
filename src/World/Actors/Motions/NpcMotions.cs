namespace VQ.Actors;

/// <summary>Numbers of the motions that NPC models have.</summary>
public static class NpcMotions
{
    public const int Stand = 1, Click = 2;

    /// <summary>0 for a name that isn't known.</summary>
    public static int FromName(string? name) => name switch { "stand" => Stand, "click" => Click, _ => 0 };
}
