/*
 * Follows a war between two parties as a state machine whose state is Phase. Suggest, Reply,
 * Toggle and Command check the phase and that the hero leads, then send a request; Receive applies
 * what the server sends. A war normally goes from Invitation or Waiting through Lobby, Ready and
 * Fight to Result, and Reset brings it back to None. Enter changes the phase and runs the timer
 * for an undecided challenge. The own side is read from PartyMemberList, and Tick has to be called
 * repeatedly for a shown result to expire.
 */
namespace VQ.Net;

/// <summary>A war between the hero's party and another: challenge, lobby, fight and result.</summary>
internal sealed class PartyWar(DungeonSession session, PartyMemberList members) : DungeonFeature(session)
{
    private const int Side = PartyMember.Slots;
    private const int ResultShownMs = 5000;
    private const int ChallengeLength = 126, ChoiceLength = 121, ReadyLength = 125, EndLength = 147;
    private const int Waiting = 862, Denied = 863, NotAdded = 864, NotRemoved = 865, Cancelled = 866, Won = 869, Drawn = 870; // messages
    private const int CancelCode = 99;

    /// <summary>
    /// Used only as a timer: the request object carries no data, and a timeout leads to Decline.
    /// </summary>
    private readonly PendingRequest<MSGBASE> decision = new(session.Client.PendingRequests, "the answer to a party's challenge");

    private uint enemyParty;
    private long resultAt;

    public WarPhase Phase { get; private set; }
    /// <summary>
    /// Rises with changes, sometimes by more than one for a single event, as in End. Compare it for
    /// being different, not for the size of the step.
    /// </summary>
    public int Version { get; private set; }
    public string? Challenger { get; private set; }
    public PartyMember?[] Opponents { get; } = new PartyMember?[Side];
    /// <summary>
    /// Own slots come first, then the opponents': the opponent in slot 2 is at Side + 2.
    /// </summary>
    public bool[] Selected { get; } = new bool[2 * Side];
    public bool Locked { get; private set; }
    public bool EnemyLocked { get; private set; }
    public float X { get; private set; }
    public float Z { get; private set; }
    public uint Result { get; private set; }

    private bool LeadsInLobby => Phase == WarPhase.Lobby && members.HeroLeads;

    public void Reset()
    {
        Phase = WarPhase.None;
        // Stops the timer, so that a challenge that is over can't be declined later.
        decision.Complete();
        Challenger = null;
        enemyParty = 0;
        Locked = EnemyLocked = false;
        Array.Clear(Opponents);
        Array.Clear(Selected);
        Version++;
    }

    public void Tick()
    {
        // The result stays for the full time: at 5000 ms it is still shown, at 5001 it is cleared.
        if (Phase != WarPhase.Result || NetClock.Now() - resultAt <= ResultShownMs) return;
        Reset();
        Version++;
    }

    public bool IsEnemy(uint id)
    {
        if (id == 0 || Phase != WarPhase.Fight) return false;
        // Opponents who weren't chosen to fight are no enemies, even during the fight.
        for (var slot = 0; slot < Side; slot++)
            if (Selected[Side + slot] && Opponents[slot]?.Id == id) return true;
        return false;
    }

    public bool Suggest(uint target) =>
        Phase == WarPhase.None && members.HeroLeads && !members.Names.ContainsKey(target) && Game.World?.Player(target) != null
        && Send(MP.PARTYWAR, P.MP_PARTYWAR_SUGGEST, new MSG_DWORD { dwData = target });

    public bool Reply(bool accept)
    {
        var protocol = accept ? P.MP_PARTYWAR_SUGGEST_ACCEPT : P.MP_PARTYWAR_SUGGEST_DENY;
        // Sending is the last condition, so a failed send leaves the invitation open and the phase
        // unchanged.
        if (Phase != WarPhase.Invitation || !members.HeroLeads || !Send(MP.PARTYWAR, protocol, new MSGBASE())) return false;
        if (accept) Enter(WarPhase.Waiting);
        else Reset();
        return true;
    }

    public bool Toggle(int slot)
    {
        // The range test must stand before the lookup in Slots. Selected isn't changed here; that
        // waits for the server's acknowledgement, which Choose applies.
        if (!LeadsInLobby || Locked || slot is < 0 or >= Side || !members.IsOnline(members.Slots[slot])) return false;
        var protocol = Selected[slot] ? P.MP_PARTYWAR_REMOVEMEMBER_SYN : P.MP_PARTYWAR_ADDMEMBER_SYN;
        return Send(MP.PARTYWAR, protocol, new MSG_DWORD2 { dwData1 = members.Slots[slot], dwData2 = slot });
    }

    public bool Command(int protocol)
    {
        // Starting needs both sides locked, while cancelling is possible at any point in the
        // lobby. Any other protocol is refused.
        var fits = protocol switch
        {
            P.MP_PARTYWAR_LOCK => !Locked,
            P.MP_PARTYWAR_UNLOCK => Locked,
            P.MP_PARTYWAR_START => Locked && EnemyLocked,
            _ => protocol == P.MP_PARTYWAR_CANCEL,
        };
        return LeadsInLobby && fits && Send(MP.PARTYWAR, protocol, new MSG_DWORD { dwData = members.Idx });
    }

    public bool Receive(Packet p)
    {
        if (!AtLeast(p, Framing.BaseSize)) return true;
        var r = p.AfterObject();
        switch (p.Protocol)
        {
            case P.MP_PARTYWAR_NACK:
                if (AtLeast(p, MSG_DWORD.Length)) End(RefusalMessage(r.U32()));
                break;
            case P.MP_PARTYWAR_SUGGEST:
                if (!AtLeast(p, ChallengeLength)) break;
                Challenger = r.Str(17);
                Enter(WarPhase.Invitation);
                break;
            case P.MP_PARTYWAR_SUGGEST_WAIT:
                Enter(WarPhase.Waiting);
                Session.RaiseWarMessage(Waiting);
                break;
            case P.MP_PARTYWAR_SUGGEST_ACCEPT:
                if (AtLeast(p, PARTY_INFO.Length) && members.Idx != 0) OpenLobby(p.Read(new PARTY_INFO()));
                break;
            case P.MP_PARTYWAR_SUGGEST_DENY: End(Denied); break;
            case P.MP_PARTYWAR_CANCEL: End(Cancelled); break;
            case P.MP_PARTYWAR_ADDMEMBER_ACK or P.MP_PARTYWAR_REMOVEMEMBER_ACK:
                if (AtLeast(p, ChoiceLength)) Choose(p.Read(new MSG_DWORD3()), p.Protocol == P.MP_PARTYWAR_ADDMEMBER_ACK);
                break;
            case P.MP_PARTYWAR_ADDMEMBER_NACK or P.MP_PARTYWAR_REMOVEMEMBER_NACK:
                Session.RaiseWarMessage(p.Protocol == P.MP_PARTYWAR_ADDMEMBER_NACK ? NotAdded : NotRemoved);
                Version++;
                break;
            case P.MP_PARTYWAR_LOCK or P.MP_PARTYWAR_UNLOCK:
                if (AtLeast(p, MSG_DWORD.Length)) Lock(r.U32(), p.Protocol == P.MP_PARTYWAR_LOCK);
                break;
            case P.MP_PARTYWAR_READY:
                if (AtLeast(p, ReadyLength) && p.ObjectId == HeroId) GetReady(r);
                break;
            case P.MP_PARTYWAR_FIGHT:
                // Only a war that is Ready turns into a fight; otherwise the phase stays what it
                // was.
                Enter(Phase == WarPhase.Ready ? WarPhase.Fight : Phase);
                break;
            case P.MP_PARTYWAR_RESULT:
                if (!AtLeast(p, MSG_DWORD.Length) || p.ObjectId != HeroId) break;
                Result = r.U32();
                // Tick measures the display time from here, so this is set before the phase
                // becomes Result.
                resultAt = NetClock.Now();
                Enter(WarPhase.Result);
                break;
            case P.MP_PARTYWAR_END:
                if (AtLeast(p, EndLength)) Announce(p.ObjectId, r.Str(17), r.Str(17), r.U32());
                break;
            default: return false;
        }
        return true;
    }

    /// <summary>
    /// Codes 1 to 9 give 871 to 879. Codes 10 and 11 are shifted by one, to 879 and 880, so 9 and
    /// 10 share a message. For 0, End shows nothing.
    /// </summary>
    private static int RefusalMessage(uint code) => code switch
    {
        >= 1 and <= 9 => Drawn + (int)code,
        10 or 11 => Drawn + (int)code - 1,
        CancelCode => Cancelled,
        _ => 0,
    };

    private void Enter(WarPhase phase)
    {
        Phase = phase;
        // Each entry into these two phases starts the time anew, so accepting an invitation gives
        // a fresh wait. Every other phase ends it.
        if (phase is WarPhase.Invitation or WarPhase.Waiting) decision.Begin(new(), DecisionTimes.PartyWar, _ => Decline());
        else decision.Complete();
        Version++;
    }

    private void Decline()
    {
        // Reply succeeds only for a leader with an open invitation. In Waiting, for other members
        // or after a failed send, the war is just cleared locally.
        if (!Reply(accept: false)) Reset();
    }

    private void End(int message)
    {
        Reset();
        if (message != 0) Session.RaiseWarMessage(message);
        Version++;
    }

    private void OpenLobby(PARTY_INFO enemy)
    {
        // Has to precede the assignments, since it wipes the enemy's number, the opponents, the
        // choices and both locks.
        Reset();
        enemyParty = enemy.PartyIdx;
        enemy.Members.CopyTo(Opponents, 0);
        Enter(WarPhase.Lobby);
    }

    private void Choose(MSG_DWORD3 choice, bool fights)
    {
        uint party = choice.dwData1, id = choice.dwData2, slot = choice.dwData3;
        // The slot is unsigned, so the upper bound is enough. Below, the id must also match the
        // slot's present occupant, or the choice is ignored.
        if (Phase != WarPhase.Lobby || slot >= Side || id == 0) return;
        if (party == members.Idx && members.Slots[slot] == id) Selected[slot] = fights;
        else if (party == enemyParty && Opponents[slot]?.Id == id) Selected[Side + slot] = fights;
        Version++;
    }

    // Either side's unlocking opens both.
    private void Lock(uint party, bool on)
    {
        if (Phase != WarPhase.Lobby || party != members.Idx && party != enemyParty) return;
        // Locking sets the sender's flag and keeps the other: if the enemy locks first, Locked
        // stays false and EnemyLocked becomes true.
        Locked = on && (Locked || party == members.Idx);
        EnemyLocked = on && (EnemyLocked || party != members.Idx);
        Version++;
    }

    private void GetReady(ByteReader r)
    {
        r.Skip(4);
        X = r.F32();
        r.Skip(4);
        Z = r.F32();
        Enter(WarPhase.Ready);
    }

    private void Announce(uint about, string first, string second, uint outcome)
    {
        // Outcome 0 is a draw, 1 a win for the first name and 2 for the second; higher values show
        // no message.
        if (outcome == 0) Session.RaiseWarMessage(Drawn, first, second);
        else if (outcome <= 2) Session.RaiseWarMessage(Won, first, second, outcome == 1 ? first : second);
        // The news may concern other parties, so the hero's war is cleared only if the packet's
        // object is a member of his party.
        if (members.Names.ContainsKey(about)) Reset();
        Version++;
    }
}
