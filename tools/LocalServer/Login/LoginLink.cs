using System.Security.Cryptography;

namespace VQ.LocalServer;

/// <summary>One client at the login server.</summary>
public sealed class LoginLink(Peer peer)
{
    public Peer Peer => peer;

    /// <summary>Ties what the client asks for to this connection, and its ticket as well.</summary>
    public uint Key { get; } = (uint)RandomNumberGenerator.GetInt32(1, int.MaxValue);

    /// <summary>Set while the last login had the right password, but its account was online elsewhere.</summary>
    public Account? Overlapping { get; set; }
}
