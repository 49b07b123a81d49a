namespace VQ.Net;

/// <summary>The training ground: the way there and back, and the trial that is fought on it.</summary>
public sealed class SuryunSession(GameClient game) : QueueSession<SuryunSession.Event>(game, MP.SURYUN)
{
    /// <summary>The values of <see cref="GroundState"/>.</summary>
    public const int NoGround = -1, Created = 0, Fighting = 1, Ended = 2;

    public enum EventKind
    {
        /// <summary>With the training map.</summary>
        Gone = 0,
        /// <summary>With the server's code.</summary>
        Refused = 1,
        /// <summary>With the map that the hero returns to.</summary>
        Returned = 2,
        Percent = 3,
    }

    public readonly record struct Event(EventKind Kind, uint Data = 0);

    private readonly PendingRequest<MSG_WORD> asked = new(game.PendingRequests, "the way to the training ground", blocksDeal: true);

    /// <summary>The request to be taken there waits for its answer.</summary>
    public bool Waiting => asked.Waiting;
    /// <summary>From 0 to 1.</summary>
    public float SuccessPercent { get; private set; }
    public bool PercentSeen { get; private set; }

    /// <summary>A battle on the ground is known.</summary>
    public bool Ground { get; private set; }
    public ushort GroundSkill { get; private set; }
    public byte GroundSung { get; private set; }
    public int GroundState { get; private set; } = NoGround;
    /// <summary>In ms on the network clock.</summary>
    public long GroundStateAt { get; private set; }
    /// <summary>The winning team; -1 before the end.</summary>
    public int GroundWinner { get; private set; } = -1;
    public int GroundVersion { get; private set; }

    public bool Go(int skillIdx)
    {
        if (Waiting) return false;
        var m = new MSG_WORD { wData = (ushort)skillIdx };
        if (!Send(P.MP_SURYUN_GOSURYUNMAP_SYN, m)) return false;
        asked.Begin(m, Game.ReplyTimeoutMs, _ => Answer(EventKind.Refused, 0));
        Touch();
        return true;
    }

    public void GroundCreated(ushort skill, byte sung, int state)
    {
        Ground = true;
        GroundSkill = skill;
        GroundSung = sung;
        GroundWinner = -1;
        PercentSeen = false;
        SuccessPercent = 0;
        SetState(state);
    }

    public void GroundFight()
    {
        if (Ground) SetState(Fighting);
    }

    public void GroundResult(int winner)
    {
        if (!Ground) return;
        GroundWinner = winner;
        SetState(Ended);
    }

    public void GroundReset()
    {
        if (!Ground) return;
        Ground = false;
        GroundState = NoGround;
        GroundVersion++;
    }

    /// <param name="state">A negative one clears the ground.</param>
    /// <param name="percent">Progress from 0 to 1; a negative value keeps the current one.</param>
    public void TestGround(int state, ushort skill, byte sung, float percent, int winner)
    {
        if (state < 0)
        {
            GroundReset();
            return;
        }
        if (state == Created || !Ground) GroundCreated(skill, sung, state);
        GroundWinner = winner;
        if (percent >= 0) SetPercent(percent);
        SetState(state);
    }

    public bool Receive(Packet p)
    {
        if (p.Category != MP.SURYUN) return false;
        var value = p.Length < Framing.BaseSize + sizeof(uint) ? 0 : p.AfterObject().U32();
        switch (p.Protocol)
        {
            case P.MP_SURYUN_GOSURYUNMAP_ACK:
                Answer(EventKind.Gone, value);
                if (value != 0) Game.EnterSuryun((int)value, true);
                return true;
            case P.MP_SURYUN_GOSURYUNMAP_NACK:
                Answer(EventKind.Refused, value);
                return true;
            case P.MP_SURYUN_RETURNTOREALWORLD:
                Events.EnqueueDroppingOldest(new(EventKind.Returned, value));
                if (value != 0) Game.EnterSuryun((int)value, false);
                return true;
            case P.MP_SURYUN_SUCCESSPERCENT:
                SetPercent(value / 100f);
                Enqueue(new(EventKind.Percent));
                return true;
            default:
                return p.Protocol is P.MP_SURYUN_ENTER_ACK or P.MP_SURYUN_START or P.MP_SURYUN_LEAVE_ACK;
        }
    }

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => GroundReset();

    private void Answer(EventKind kind, uint value)
    {
        asked.Complete();
        Enqueue(new(kind, value));
    }

    private void SetPercent(float share)
    {
        SuccessPercent = share;
        PercentSeen = true;
        GroundVersion++;
    }

    private void SetState(int state)
    {
        GroundState = state;
        GroundStateAt = NetClock.Now();
        GroundVersion++;
    }
}
