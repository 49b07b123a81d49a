/*
 * Handles how the hero founds a party, answers an invitation, applies to a party or, as master,
 * answers an applicant. Each request is checked and sent first and changes state only once it is
 * out; the server's answers come back through Receive. Founding and applying wait in a
 * PendingRequest with a time limit, while an invitation and an applicant are plain fields that are
 * empty at 0. Note and Tell record the latest answer for the party page, and Session.Touch makes
 * changes visible through Version.
 */
namespace VQ.Net;

/// <summary>The ways into a party: founding one, invitations and applications, with the server's answers to them.</summary>
internal sealed class PartyJoining(DungeonSession session, PartyMemberList members) : DungeonFeature(session)
{
    /// <summary>
    /// NoCode marks the absence of a server code, since 0 may be one.
    /// </summary>
    private const int ThemeBytes = 28, NoCode = -1;
    private const int CreatedLength = 150, InvitationLength = 134, ApplicantLength = 130;
    private const int ApplicantGone = 9; // an error code

    private readonly PendingRequest<PARTY_ADDOPTION> creation = new(session.Client.PendingRequests, "a party's founding");
    private readonly PendingRequest<PublicParty> application = new(session.Client.PendingRequests, "a party's answer to an application");
    private uint firstGuest;

    public bool Pending => creation.Waiting;
    public int Requests { get; private set; }
    /// <summary>
    /// Read from the waiting application itself, so it needs no separate reset.
    /// </summary>
    public uint AppliedParty => application.Request?.Id ?? 0;

    public uint InvitationParty { get; private set; }
    public byte InvitationDistribution { get; private set; }
    public string Inviter { get; private set; } = "";

    public uint Applicant { get; private set; }
    public string ApplicantName { get; private set; } = "";

    public int ChatMessage { get; private set; }
    public int LastProtocol { get; private set; }
    public int LastError { get; private set; } = NoCode;

    public void Clear()
    {
        creation.Complete();
        ClearRequests(leads: false);
        Note(0, NoCode, 0);
    }

    /// <summary>Drops the open invitation and application; also the applicant, unless the hero leads a party.</summary>
    public void ClearRequests(bool leads)
    {
        DropInvitation();
        EndApplication();
        if (!leads) DropApplicant();
    }

    public void EndApplication() => application.Complete();

    public void DropApplicant()
    {
        Applicant = 0;
        ApplicantName = "";
    }

    /// <param name="firstGuest">The player to invite as soon as the party exists; 0 for none.</param>
    public bool Create(string? theme, int minimum, int maximum, bool isPublic, int limit, int distribution, uint firstGuest)
    {
        // The theme is measured in TIS-620 bytes, not in characters of the string.
        if (members.Idx != 0 || Pending || theme == null || Tis620.ByteCount(theme) > ThemeBytes) return false;
        if (distribution is not (0 or 1) || limit is < 2 or > PartyMember.Slots) return false;
        // The upper bound keeps the casts below from wrapping: 65536 would become level 0.
        if (minimum < 1 || minimum > maximum || maximum > ushort.MaxValue) return false;
        var request = new PARTY_ADDOPTION
        {
            szTheme = theme,
            wMinLevel = (ushort)minimum,
            wMaxLevel = (ushort)maximum,
            bPublic = isPublic ? (byte)1 : (byte)0,
            wLimitCount = (ushort)limit,
            bOption = (byte)distribution,
        };
        if (!Send(MP.PARTY, P.MP_PARTY_CREATE_SYN, request)) return false;
        // Without an answer in time, listeners get the same event as for a refusal, with -1 as the
        // code.
        creation.Begin(request, Session.AnswerTimeoutMs, _ => Session.RaisePartyCreateRefused(NoCode));
        this.firstGuest = firstGuest;
        Requests++;
        return true;
    }

    /// <summary>
    /// The order matters: PartyHasRoom tells the player when the party is full, so it is asked only
    /// once the hero is known to be in a party and listed among its members. The other failures are
    /// silent.
    /// </summary>
    public bool Invite(uint id) =>
        InWorld && members.Idx != 0 && members.Names.ContainsKey(HeroId) && Session.PartyHasRoom()
        && !members.Names.ContainsKey(id) && Game.World?.Player(id) != null && Session.SendMember(P.MP_PARTY_ADD_SYN, id);

    public bool AnswerInvitation(bool accept)
    {
        var protocol = accept ? P.MP_PARTY_INVITE_ACCEPT_SYN : P.MP_PARTY_INVITE_DENY_SYN;
        // A failed send keeps the invitation, so it can be answered again. Accepting doesn't make
        // the hero a member here; it only sends the answer.
        if (members.Idx != 0 || InvitationParty == 0 || !Send(MP.PARTY, protocol, new MSG_DWORD { dwData = InvitationParty })) return false;
        DropInvitation();
        Session.Touch();
        return true;
    }

    /// <returns>The message that says why not; 0 when the application went out.</returns>
    public int Apply(PublicParty? party)
    {
        // The first check that fails decides the message, so the order is also the order of
        // importance for the player. The check of InWorld must precede the uses of Game.World
        // further down.
        if (party == null) return PartyMessageIds.NoneChosen;
        if (!InWorld) return PartyMessageIds.NotNow;
        if (Pending || AppliedParty != 0 || Applicant != 0) return PartyMessageIds.StillWaiting;
        if (members.Idx != 0) return PartyMessageIds.InParty;
        if (Session.BattleKind is not (PartyBattleKind.None or PartyBattleKind.Unsided)) return PartyMessageIds.InBattle;
        // The row must still be in the current search results; one kept from an earlier list may
        // be gone.
        if (!Session.Matching.Contains(party) || party.Id == 0 || party.Master == 0) return PartyMessageIds.NoSuchParty;
        if (Game.World!.Level < party.Min || Game.World.Level > party.Max) return PartyMessageIds.WrongLevel;
        if (party.Count > party.Limit) return PartyMessageIds.NoRoom;
        if (!party.IsPublic) return PartyMessageIds.Private;

        var request = new MSG_NAME_DWORD2 { Name = Game.World.HeroName, dwData1 = party.Id, dwData2 = party.Master };
        if (!Send(MP.PARTY, P.MP_PARTY_MASTERTOREQUEST_SYN, request)) return PartyMessageIds.NotNow;
        // Begun only after the send has succeeded. From here AppliedParty is set, and a second
        // application gets StillWaiting.
        application.Begin(party, DecisionTimes.PartyApplication, _ => OnApplicationTimeout());
        ChatMessage = 0;
        Session.Touch();
        return 0;
    }

    public bool AnswerApplication(bool accept)
    {
        if (!InWorld || members.Master != HeroId || Applicant == 0) return false;
        // Sent through Game.Send because the inherited Send would overwrite dwObjectID with the
        // hero's id, and the applicant's id belongs there.
        var answer = new MSG_DWORD2 { dwObjectID = Applicant, dwData1 = HeroId, dwData2 = members.Idx };
        if (!Game.Send(MP.PARTY, accept ? P.MP_PARTY_REQUEST_CONSENT_SYN : P.MP_PARTY_REQUEST_REFUSAL_SYN, answer)) return false;
        // Zero frees the place for the next applicant, whom OnApplied would otherwise ignore.
        Applicant = 0;
        Session.Touch();
        return true;
    }

    /// <summary>
    /// False only for a protocol that is not handled here, so that OnParty can offer the packet to
    /// the next receiver. A message of the wrong length is counted and dropped, but still returns
    /// true.
    /// </summary>
    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_PARTY_CREATE_ACK:
                if (Exactly(p, CreatedLength)) OnCreated(p.Read(new PARTY_ADDOPTION()));
                break;
            case P.MP_PARTY_CREATE_NACK:
                if (AtLeast(p, MSG_BYTE.Length)) OnCreateRefused(p.AfterObject().U8());
                break;
            case P.MP_PARTY_ADD_INVITE:
                if (AtLeast(p, InvitationLength)) OnInvited(p.Read(new MSG_NAME_DWORD2()));
                break;
            case P.MP_PARTY_MASTERTOREQUEST_ACK:
                if (AtLeast(p, ApplicantLength)) OnApplied(p.Read(new MSG_NAME_DWORD()));
                break;
            case P.MP_PARTY_INVITE_ACCEPT_ACK:
                Tell(p.Protocol, NoCode, PartyMessageIds.InvitationAccepted, "ส่งคำเชิญแล้ว");
                break;
            case P.MP_PARTY_INVITE_DENY_ACK:
                Tell(p.Protocol, NoCode, PartyMessageIds.InvitationDenied, "คำขอปาร์ตี้ถูกปฏิเสธ");
                break;
            case P.MP_PARTY_REQUEST_REFUSAL_ACK:
                EndApplication();
                Tell(p.Protocol, NoCode, PartyMessageIds.ApplicationRefused, "คำขอปาร์ตี้ถูกปฏิเสธ");
                break;
            case P.MP_PARTY_ADD_NACK or P.MP_PARTY_INVITE_ACCEPT_NACK or P.MP_PARTY_DEL_NACK or P.MP_PARTY_BAN_NACK
                or P.MP_PARTY_CHANGEMASTER_NACK or P.MP_PARTY_BREAKUP_NACK or P.MP_PARTY_ERROR
                or P.MP_PARTY_REQUEST_CONSENT_NACK or P.MP_PARTY_REQUEST_REFUSAL_NACK:
                OnRefused(p);
                break;
            default: return false;
        }
        return true;
    }

    /// <summary>
    /// Acts on the hero's side only; the server is not told that the wait is over.
    /// </summary>
    private void OnApplicationTimeout()
    {
        ChatMessage = PartyMessageIds.Unanswered;
        Session.RaisePartyFeedback(ChatMessage, 0);
        Session.Touch();
    }

    private void OnCreated(PARTY_ADDOPTION options)
    {
        members.StartNewParty(options);
        creation.Complete();
        Session.Touch();
        Session.RaisePartyCreated(members.Idx);
        // Comes after StartNewParty because Invite needs the party's index and the hero among the
        // names. The guest is forgotten afterwards even if the invitation could not be sent.
        if (firstGuest != 0) Invite(firstGuest);
        firstGuest = 0;
    }

    private void OnCreateRefused(int error)
    {
        creation.Complete();
        // Recorded before the event is raised, so a handler can already read LastError and
        // ChatMessage.
        Note(P.MP_PARTY_CREATE_NACK, error, PartyMessageIds.Failed);
        Session.Touch();
        Session.RaisePartyCreateRefused(error);
    }

    private void OnInvited(MSG_NAME_DWORD2 invitation)
    {
        // A newer invitation replaces one that is still open.
        Inviter = invitation.Name;
        InvitationParty = invitation.dwData1;
        InvitationDistribution = (byte)invitation.dwData2;
        Session.Touch();
    }

    private void OnApplied(MSG_NAME_DWORD application)
    {
        // One applicant at a time, and only for the master: later ones are ignored until the first
        // is answered or dropped. The parameter hides the field of the same name, which holds the
        // hero's own application.
        if (Applicant != 0 || members.Master != HeroId) return;
        ApplicantName = application.Name;
        Applicant = application.dwData;
        Session.Touch();
    }

    private void OnRefused(Packet p)
    {
        // The code's size follows from the length: a 32-bit number if there is room for one, else
        // a byte, else NoCode.
        var error = p.Length >= MSG_DWORD.Length ? p.AfterObject().I32() : p.Length >= MSG_BYTE.Length ? p.AfterObject().U8() : NoCode;
        if (p.Protocol == P.MP_PARTY_ERROR) EndApplication();
        // These refusals mean that the applicant can't be answered any more. A general error does
        // so only with code 9; with another code it ends the hero's own application and leaves the
        // applicant.
        if (p.Protocol is P.MP_PARTY_REQUEST_CONSENT_NACK or P.MP_PARTY_REQUEST_REFUSAL_NACK
            || p.Protocol == P.MP_PARTY_ERROR && error == ApplicantGone)
            DropApplicant();
        Tell(p.Protocol, error, PartyMessageIds.OfRefusal(p.Protocol, error), "เซิร์ฟเวอร์ปฏิเสธคำขอปาร์ตี้");
    }

    private void Tell(int protocol, int error, int message, string notice)
    {
        // The codes are stored before the event and the notice after it, so a handler sees the new
        // LastError but still the previous PartyNotice.
        Note(protocol, error, message);
        Session.RaisePartyFeedback(message, error);
        Session.PartyNotice = notice;
        Session.Touch();
    }

    private void Note(int protocol, int error, int message)
    {
        LastProtocol = protocol;
        LastError = error;
        ChatMessage = message;
    }

    private void DropInvitation()
    {
        Inviter = "";
        InvitationParty = 0;
        InvitationDistribution = 0;
    }
}
