namespace VQ.Net;

/// <summary>The hero's pets.</summary>
public sealed class PetSession
{
    /// <summary>Whether pets of this kind can be ridden.</summary>
    public static bool CanMount(int kind) => kind is 53 or 217 or 218 or 219;
}
