namespace VQ.Net;

/// <summary>What a player has switched off in the options. The client tells the server at every entry into the world.</summary>
[Flags]
public enum PrivacyFlags : ushort
{
    None = 0,
    Deals = 1,
    Parties = 2,
    Friends = 4,
    Duels = 8,
    Whispers = 16,
    AvatarView = 32,
}
