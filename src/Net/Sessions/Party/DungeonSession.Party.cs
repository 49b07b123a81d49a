namespace VQ.Net;

// The party. A request is true when it was sent, and false, with nothing changed, when it was not.
public sealed partial class DungeonSession
{
    /// <summary>With the party's index.</summary>
    public event Action<uint>? PartyCreated;
    /// <summary>The server's code, or -1 when it did not answer.</summary>
    public event Action<int>? PartyCreateRefused;
    /// <summary>The members have changed: a message, and the name that it speaks of.</summary>
    public event Action<int, string>? PartyNotify;
    /// <summary>A request was answered or refused: a message, and the server's code.</summary>
    public event Action<int, int>? PartyFeedback;
    /// <summary>A member has picked something up: who, the item, its quality.</summary>
    public event Action<uint, ushort, ushort>? PartyLoot;

    /// <summary>0 without a party.</summary>
    public uint PartyIdx => members.Idx;
    /// <summary>0 until the members are told.</summary>
    public uint PartyMaster => members.Master;
    public bool LeadsParty => members.HeroLeads;
    /// <summary>The members' ids, the master's first; 0 in an empty slot.</summary>
    public IReadOnlyList<uint> PartySlots => members.Slots;
    public Dictionary<uint, string> PartyMembers => members.Names;
    public Dictionary<uint, PartyMember> PartyRoster => members.Roster;
    public PARTY_ADDOPTION? PartyOptions => members.Options;
    public int PartyLimit => members.Limit;
    /// <summary>Like <see cref="Version"/>, but not for the members' gauges, levels and spots, which change all the time.</summary>
    public int SteadyVersion => Version - members.Updates;
    /// <summary>Grows with every entry into the world.</summary>
    public int PartyEntryVersion { get; private set; }

    /// <summary>A creation waits for its answer.</summary>
    public bool PartyPending => Joining.Pending;
    public int PartyRequests => Joining.Requests;
    /// <summary>The party that invites the hero, its loot rule, and who asks.</summary>
    public uint InvitationParty => Joining.InvitationParty;
    public byte InvitationDistribution => Joining.InvitationDistribution;
    public string PartyInviter => Joining.Inviter;
    /// <summary>Who asks to join the hero's party.</summary>
    public uint Applicant => Joining.Applicant;
    public string ApplicantName => Joining.ApplicantName;
    /// <summary>The party that the hero asks to join.</summary>
    public uint AppliedParty => Joining.AppliedParty;
    public List<PublicParty> Matching => matching.Rows;

    /// <summary>The last short notice for the party page.</summary>
    public string PartyNotice { get; internal set; } = "";
    public int PartyChatMessageId => Joining.ChatMessage;
    public int LastPartyProtocol => Joining.LastProtocol;
    public int LastPartyError => Joining.LastError;

    public string MemberName(uint id) => members.NameOf(id);

    /// <summary>Whom party chat is addressed to.</summary>
    public List<uint> LoggedInMembers() => [.. members.Slots.Where(id => id != 0 && (id == HeroId || members.IsOnline(id)))];

    /// <summary>Tells the player when it has none.</summary>
    public bool PartyHasRoom()
    {
        if (PartyMembers.Count < PartyLimit) return true;
        RaisePartyFeedback(PartyMessageIds.Full, 0);
        return false;
    }

    public bool CreateParty(string? theme, int minimum, int maximum, bool isPublic, int limit, int distribution, uint firstGuest = 0) =>
        Joining.Create(theme, minimum, maximum, isPublic, limit, distribution, firstGuest);
    public bool CreateParty(int maxLevel, bool isPublic) => CreateParty("", 1, maxLevel, isPublic, PartyMember.Slots, 0);
    public bool FindParties(int level) => matching.Ask(level);
    public bool FindParties() => FindParties(Game.World?.Level ?? 0);
    public bool ApplyTo(PublicParty? party, out int chatMessageId) => (chatMessageId = Joining.Apply(party)) == 0;
    public bool ApplyTo(PublicParty? party) => ApplyTo(party, out _);
    public bool AnswerApplication(bool accept) => Joining.AnswerApplication(accept);
    public bool InviteMember(uint id) => Joining.Invite(id);
    public bool AnswerParty(bool accept) => Joining.AnswerInvitation(accept);
    /// <summary>Makes a member the party's master, or expels the member.</summary>
    public bool ManageMember(uint id, bool transfer) => members.Manage(id, transfer);
    /// <summary>A master who leaves disbands the party.</summary>
    public bool LeaveParty() => members.Leave();

    /// <param name="direction">The hero's facing, in 32 steps.</param>
    public bool StartTactic(int formation, byte direction) => InWorld && Game.Send(MP.TACTIC, P.MP_TACTIC_START_SYN,
        new SEND_TACTIC_START { dwObjectID = HeroId, OperatorID = HeroId, TacticID = (ushort)formation, Direction = direction });

    public bool SendMember(int protocol, uint id) =>
        InWorld && Game.Send(MP.PARTY, protocol, new MSG_DWORD2 { dwObjectID = HeroId, dwData1 = id, dwData2 = PartyIdx });

    internal void RaisePartyCreated(uint party) => PartyCreated?.Invoke(party);
    internal void RaisePartyCreateRefused(int error) => PartyCreateRefused?.Invoke(error);
    internal void RaisePartyNotify(int message, string name) => PartyNotify?.Invoke(message, name);
    internal void RaisePartyFeedback(int message, int error) => PartyFeedback?.Invoke(message, error);
    internal void RaisePartyLoot(uint member, ushort item, ushort quality) => PartyLoot?.Invoke(member, item, quality);
}
