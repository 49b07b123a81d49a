/*
 * LoginClient casts the number in a login refusal straight to this enum, so the order of the
 * server's names is part of the protocol: inserting one shifts all up to the client's codes.
 */
namespace VQ.Net;

/// <summary>Why a login failed: the server's own codes, and the client's from 1000.</summary>
public enum LoginError
{
    None,
    InvalidVersion,
    OverlappedLogin,
    NoAgentServer,
    NoDistributeServer,
    InvalidUserLevel,
    WrongIdPw,
    InvalidDistAuthKey,
    DistServerIsBusy,
    AgentServerIsBusy,
    AgentMaxConnection,
    BlockUserLevel,
    InvalidIp,
    DistConnectError,
    MaxUser,
    OverlappedLoginInOtherServer,
    MinorInAdultServer,
    NotCloseBetaWinner,
    SecededAccount,
    NoRemainTime,
    NoIpRegen,
    NonAccAdminIp,
    PartnerWebFailed,
    PartnerIdAuthFailed,
    PartnerAuthCodeFailed,
    ProtectionNumber,
    ProtectionNumberRegist,
    ProtectionNumberInsert,

    /// <summary>
    /// LoginClient.End also casts these to RegisterResult and PasswordChangeResult, so their
    /// numbers, 1000 to 1003, must agree there.
    /// </summary>
    ConnectFailed = 1000,
    Disconnected,
    Timeout,
    InvalidInput,
}
