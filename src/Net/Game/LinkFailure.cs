namespace VQ.Net;

/// <summary>Why a connection has failed, where the game has to tell the cases apart.</summary>
public enum LinkFailure
{
    None,
    Other,
    LoggedInElsewhere,
    /// <summary>The client's cipher isn't the server's.</summary>
    OtherCipher,
}
