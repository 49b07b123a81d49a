namespace VQ.Net;

/// <summary>How a change of password ended: the server's own codes, and the client's from 1000.</summary>
public enum PasswordChangeResult
{
    NoSuchAccount = 1,
    WrongOldPassword,
    WrongEmail,
    WrongPhone,
    IllegalNewPassword,
    DatabaseError,
    Success,

    ConnectFailed = LoginError.ConnectFailed,
    Disconnected = LoginError.Disconnected,
    Timeout = LoginError.Timeout,
}
