using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>
/// A server that runs in one player's client: others on this machine can join it, and it ends when that player's window closes.
/// </summary>
public static class SharedServer
{
    /// <summary>Set by the client that has the server: how many play there, itself included.</summary>
    public static Func<int>? Players { get; set; }

    /// <summary>The server belongs to another window, and is gone when that closes.</summary>
    public static bool Joined { get; set; }

    public static string LoginFailed(LoginError error, long param) =>
        Joined && error == LoginError.ConnectFailed ? Txt.HostGone : Txt.LoginFailed(error, param);
}
