namespace VQ.Net;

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
