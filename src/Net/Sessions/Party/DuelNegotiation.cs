/*
 * Takes a duel between the hero and one other player from the challenge to the agreement, as a
 * state machine over Phase and Opponent. Apply and Answer act for the player and Receive takes the
 * server's messages; they move on through Enter, which gives each new phase a time limit and a way
 * out when it expires. End returns everything to Idle. HeroBattle reports the fight through
 * BattleBegins and calls End when it is over.
 */
namespace VQ.Net;

/// <summary>Asking for a duel and being asked, until it is agreed or off.</summary>
internal sealed class DuelNegotiation(DungeonSession session) : DungeonFeature(session)
{
    private const int CannotAccept = 370, Asked = 371, OtherAccepted = 374, HeroAccepted = 378; // messages
    private const byte Busy = 1; // an error code
    private const int Hidden = 1; // a special state

    private readonly PendingRequest<MSGBASE> next = new(session.Client.PendingRequests, "the next step to a duel");

    public DuelPhase Phase { get; private set; }
    public uint Opponent { get; private set; }

    private uint agreedWith; // the opponent of a duel whose battle is late
    private bool bothAsked; // the server will refuse the hero's own challenge

    private bool InPkMode => Game.World?.Hero?.ChrTotalInfo.bPKMode ?? false;

    public void End()
    {
        Phase = DuelPhase.Idle;
        Opponent = agreedWith = 0;
        bothAsked = false;
        next.Complete();
    }

    /// <summary>The duel's battle has begun, perhaps long after both had agreed.</summary>
    public void BattleBegins(uint opponent)
    {
        // Only revives a duel that EndUnlessFighting had stopped waiting for; in an open phase
        // nothing needs to change. Phase is set without Enter here, so no time limit runs during
        // the fight.
        if (Phase != DuelPhase.Idle || opponent == 0 || opponent != agreedWith) return;
        Opponent = opponent;
        Phase = DuelPhase.Accepted;
    }

    public bool Apply(uint id)
    {
        // The checks come before the send and the state changes after it, so false leaves the
        // phase and the opponent as they were.
        if (Session.BattleKind != PartyBattleKind.None || Phase != DuelPhase.Idle || InPkMode || id == HeroId) return false;
        if (Game.World?.Player(id) is not { Dead: false } other || other.Character?.BaseObjectInfo.SingleSpecialState[Hidden] == true)
            return false;
        if (!Send(MP.BATTLE, P.MP_BATTLE_VIMU_APPLY_SYN, new MSG_DWORD { dwData = id })) return false;
        Opponent = id;
        Enter(DuelPhase.Applying, PendingRequests.AnswerMs, End);
        return true;
    }

    public bool Answer(bool accept)
    {
        if (Phase is not (DuelPhase.Waiting or DuelPhase.Invited)) return false;
        // In Waiting the open challenge is the hero's own, so accept is ignored there and either
        // answer takes it back.
        var protocol = Phase == DuelPhase.Waiting ? P.MP_BATTLE_VIMU_WAITING_CANCEL_SYN
            : accept ? P.MP_BATTLE_VIMU_ACCEPT_SYN
            : P.MP_BATTLE_VIMU_REJECT_SYN;
        // AskedBy lets an invitation in during a battle or in PK mode, so accepting is checked
        // here. If the busy error can't be sent, the invitation stays open.
        if (protocol == P.MP_BATTLE_VIMU_ACCEPT_SYN && (Session.BattleKind != PartyBattleKind.None || InPkMode))
        {
            if (!SayBusy()) return false;
            Session.DuelSay(CannotAccept);
            End();
            return true;
        }
        if (!Send(MP.BATTLE, protocol, new MSGBASE())) return false;
        if (protocol == P.MP_BATTLE_VIMU_ACCEPT_SYN) Session.DuelSay(HeroAccepted);
        Enter(DuelPhase.Answering, PendingRequests.AnswerMs, End);
        return true;
    }

    public bool Receive(Packet p)
    {
        var id = p.AfterObject().U32();
        switch (p.Protocol)
        {
            case P.MP_BATTLE_VIMU_END:
                if (Exactly(p, MSG_DWORD.Length) && (id == HeroId || id == Opponent)) End();
                break;
            case P.MP_BATTLE_VIMU_APPLY:
                if (Exactly(p, MSG_DWORD.Length)) AskedBy(id);
                break;
            case P.MP_BATTLE_VIMU_APPLY_ACK:
                if (!Exactly(p, MSG_DWORD.Length)) break;
                SayWithName(Asked, id);
                // An acknowledgement that doesn't match the open challenge is announced but moves
                // nothing.
                if (Phase == DuelPhase.Applying && id == Opponent) Enter(DuelPhase.Waiting, DecisionTimes.Duel, Decline);
                break;
            case P.MP_BATTLE_VIMU_ACCEPT or P.MP_BATTLE_VIMU_ACCEPT_ACK:
                // The length only decides whether the name is announced; the agreement counts
                // either way, in any phase but Idle.
                if (p is { Protocol: P.MP_BATTLE_VIMU_ACCEPT, Length: MSG_DWORD.Length }) SayWithName(OtherAccepted, id);
                if (Phase != DuelPhase.Idle) Enter(DuelPhase.Accepted, PendingRequests.AnswerMs, EndUnlessFighting);
                break;
            // After mutual challenges one refusal must not end the agreed duel. Clearing the flag
            // lets only one pass: the next goes on to EndingMessage and ends it.
            case P.MP_BATTLE_VIMU_APPLY_NACK or P.MP_BATTLE_VIMU_ACCEPT_NACK or P.MP_BATTLE_VIMU_ERROR when bothAsked:
                bothAsked = false;
                break;
            default:
                if (EndingMessage(p) is not { } message) return false;
                if (message != 0) Session.DuelSay(message);
                End();
                break;
        }
        return true;
    }

    /// <summary>0 for an ending without words; null for what is no ending.</summary>
    private static int? EndingMessage(Packet p) => p.Protocol switch
    {
        P.MP_BATTLE_VIMU_APPLY_NACK => 368,
        P.MP_BATTLE_VIMU_WAITING_CANCEL => 376,
        P.MP_BATTLE_VIMU_WAITING_CANCEL_ACK => 377,
        P.MP_BATTLE_VIMU_ACCEPT_NACK => CannotAccept,
        P.MP_BATTLE_VIMU_REJECT => 375,
        P.MP_BATTLE_VIMU_REJECT_ACK => 379,
        P.MP_BATTLE_VIMU_WAITING_CANCEL_NACK or P.MP_BATTLE_VIMU_REJECT_NACK => 0,
        P.MP_BATTLE_VIMU_ERROR => p.AfterObject().U8() switch { 3 => 367, 2 => 369, Busy => 381, _ => 0 },
        _ => null,
    };

    /// <summary>
    /// If the hero has challenged player 7 and 7's own challenge comes in, it is accepted at once.
    /// If that send fails, or someone else asks meanwhile, the phase is not Idle and the server
    /// gets the busy error.
    /// </summary>
    private void AskedBy(uint id)
    {
        // Two who have challenged each other are agreed.
        if (Phase is DuelPhase.Applying or DuelPhase.Waiting && id == Opponent && Send(MP.BATTLE, P.MP_BATTLE_VIMU_ACCEPT_SYN, new MSGBASE()))
        {
            bothAsked = true;
            Session.DuelSay(HeroAccepted);
            Enter(DuelPhase.Answering, PendingRequests.AnswerMs, End);
            return;
        }
        if (Phase != DuelPhase.Idle || Game.World?.Player(id) == null)
        {
            SayBusy();
            return;
        }
        Opponent = id;
        Enter(DuelPhase.Invited, DecisionTimes.Duel, Decline);
    }

    private void Enter(DuelPhase phase, int longestMs, Action onTimeout)
    {
        Phase = phase;
        next.Begin(new(), longestMs, _ => onTimeout());
    }

    /// <summary>
    /// Runs when Waiting or Invited has lasted too long: Answer withdraws the challenge in the
    /// first and rejects it in the second. If nothing can be sent, End still closes it locally.
    /// </summary>
    private void Decline()
    {
        if (!Answer(accept: false)) End();
    }

    private void EndUnlessFighting()
    {
        if (Session.BattleKind == PartyBattleKind.Duel) return;
        // End clears both Opponent and agreedWith, so the id is saved before it and stored after
        // it, for BattleBegins to compare.
        var opponent = Opponent;
        End(); // the hero may do other things meanwhile
        agreedWith = opponent;
    }

    private bool SayBusy() => Send(MP.BATTLE, P.MP_BATTLE_VIMU_ERROR, new MSG_BYTE { bData = Busy });

    private void SayWithName(int message, uint id)
    {
        if (Session.DuelName(id) is { } name) Session.DuelSay(message, name);
    }
}
