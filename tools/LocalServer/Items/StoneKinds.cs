namespace VQ.LocalServer;

/// <summary>The stones and gems that clients know by their numbers.</summary>
public static class StoneKinds
{
    public const int FirstPunch = 51000, LastPunch = 51002, Inlay = 51003;
    public const int FirstGem = 51004, LastGem = 51100;
    public const int Lock = 51500, Unlock = 51501;
}
