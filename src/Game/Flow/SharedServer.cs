using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>
/// A server that runs in one player's client: others on this machine can join it, and it ends when that player's window closes.
/// </summary>
public static class SharedServer
{
    /// <summary>Set by the client that has the server: how many play there, itself included.</summary>
    public static Func<int>? Players { get; set; }

    /// <summary>
    /// Set by a client that plays on this machine's server without having it. Tells whether the accounts there are those of another
    /// player of this machine, who opened the game first; null while no server runs. Logins for the player's own world must not reach
    /// that one, and the other way round, although both have the same address.
    /// </summary>
    public static Func<ServerEntry, bool?>? IsOfAnotherPlayer { get; set; }

    /// <summary>Set together with it: whether an account may be one of the player's own world.</summary>
    public static Func<string, bool>? IsOwnAccount { get; set; }

    /// <summary>The server belongs to another window, and is gone when that closes.</summary>
    public static bool Joined { get; set; }

    public static string LoginFailed(LoginError error, long param) =>
        Joined && error == LoginError.ConnectFailed ? Txt.HostGone : Txt.LoginFailed(error, param);
}
