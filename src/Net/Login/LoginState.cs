namespace VQ.Net;

/// <summary>States of the connection to the login server, in their usual order.</summary>
public enum LoginState
{
    Idle,
    Connecting,
    WaitHello,
    Ready,
    WaitLoginResult,
    WaitRegisterResult,
    WaitPasswordResult,

    /// <summary>Logged in: the server has been asked to close the connection.</summary>
    Leaving,

    Done,
    Closed,
}
