namespace VQ.Net;

/// <summary>How a registration ended: the server's own codes, and the client's from 1000.</summary>
public enum RegisterResult
{
    IllegalIdOrPassword = 1,
    IdAlreadyExists,
    Success,
    DatabaseError,
    IllegalTelOrEmail,
    MacOrIpAlreadyRegistered,
    RegistrationDisabled,

    ConnectFailed = LoginError.ConnectFailed,
    Disconnected = LoginError.Disconnected,
    Timeout = LoginError.Timeout,
    InvalidInput = LoginError.InvalidInput,
}
