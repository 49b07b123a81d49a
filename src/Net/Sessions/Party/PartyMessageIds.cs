namespace VQ.Net;

/// <summary>The numbers of the messages that answer a party's requests.</summary>
public static class PartyMessageIds
{
    public const int InvitationAccepted = 26, Disbanded = 66, InvitationDenied = 75, Full = 77, Failed = 89, CannotLeave = 159;

    // About applications.
    public const int NoSuchParty = 1725, StillWaiting = 1726, ApplicationRefused = 1727, NotNow = 1728, Private = 1729,
        MasterAbsent = 1730, WrongLevel = 1731, InParty = 1732, NoRoom = 1733, ApplicantGone = 1736, InBattle = 1737,
        NoneChosen = 1738, Unanswered = 1739;

    /// <summary>Why a player can't be invited, by the server's code from 1.</summary>
    public static readonly int[] AddErrorMessages = [67, 76, 79, 158];

    /// <summary>Why an application failed, by the server's code from 0.</summary>
    public static readonly int[] RequestErrorMessages =
        [NoSuchParty, MasterAbsent, InParty, NoRoom, WrongLevel, Private, NotNow, StillWaiting, ApplicationRefused, Unanswered];

    public static int OfRefusal(int protocol, int error) => (protocol, error) switch
    {
        (P.MP_PARTY_ERROR, >= 0 and <= 9) => RequestErrorMessages[error],
        (P.MP_PARTY_REQUEST_CONSENT_NACK or P.MP_PARTY_REQUEST_REFUSAL_NACK, _) => ApplicantGone,
        (P.MP_PARTY_ADD_NACK, >= 1 and <= 4) => AddErrorMessages[error - 1],
        (P.MP_PARTY_INVITE_ACCEPT_NACK, 6) => Full,
        (P.MP_PARTY_INVITE_ACCEPT_NACK, 7) => Disbanded,
        (P.MP_PARTY_BREAKUP_NACK or P.MP_PARTY_DEL_NACK, _) => CannotLeave,
        _ => Failed,
    };
}
