using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>A server that lives in one player's client: the others on this machine join it, and it ends with his window.</summary>
public static class SharedServer
{
    /// <summary>Set by the client that has the server: how many play there, itself included.</summary>
    public static Func<int>? Players { get; set; }

    /// <summary>The server belongs to another window, and is gone when that closes.</summary>
    public static bool Joined { get; set; }

    public static string LoginFailed(LoginError error, long param) =>
        Joined && error == LoginError.ConnectFailed ? Txt.HostGone : Txt.LoginFailed(error, param);
}
