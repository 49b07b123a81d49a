/*
 * Moves, removes and adds the hero's arts in the slot dictionary, and stores their new experience
 * and levels. A request goes out through Ask and changes no art; the dictionary changes only when
 * the server's packet arrives through OnMugong, which checks its length and picks the handler.
 * Handlers that change an art call Touch before they raise their own event, so listeners find
 * Version already raised. A move and a removal share one wait through MugongBusy, and Load ends
 * both waits at every game-in.
 */
namespace VQ.Net;

// Learning, moving and forgetting arts, and how they grow.
public sealed partial class SkillSession
{
    /// <summary>
    /// OnOtherGrown plays the same pair when a character gains a level.
    /// </summary>
    private const int SungEffect = 31, SungTitanEffect = 3271;

    private readonly PendingRequest<MSG_MUGONG_MOVE_SYN> move = new(game.PendingRequests, "an art's new place");
    private readonly PendingRequest<MSG_MUGONG_REM_SYN> removal = new(game.PendingRequests, "an art's removal");

    public event Action<MUGONGBASE>? Learned;
    public event Action<MUGONGBASE>? Forgotten;
    /// <summary>The art, and its experience before.</summary>
    public event Action<MUGONGBASE, uint>? ExpChanged;
    /// <summary>The art, its level before, and the server's reason.</summary>
    public event Action<MUGONGBASE, byte, ushort>? SungChanged;
    /// <summary>An art of some player has risen.</summary>
    public event Action<uint>? OtherSungUp;
    /// <summary>What was refused, and 0, or -1 when the server never answered.</summary>
    public event Action<MugongOp, int>? MugongRefused;

    /// <summary>A move or a removal waits for its answer: there is one at a time.</summary>
    public bool MugongBusy => move.Waiting || removal.Waiting;

    public int MugongSent { get; private set; }
    public int MugongAcks { get; private set; }
    public int MugongErrors { get; private set; }
    public int ExpNotifies { get; private set; }
    public int SungNotifies { get; private set; }

    /// <summary>Two arts change places. False when nothing was asked for.</summary>
    public bool MoveMugong(int from, int to)
    {
        // The target slot may be empty: OnMoved then simply shifts the art.
        if (MugongBusy || from == to || At(from) == null) return false;
        var range = MugongTable.RangeOf(from);
        // RangeOf is negative for a slot outside the ranges. Two such slots could compare as
        // equal, so the first test is needed as well.
        if (range < 0 || range != MugongTable.RangeOf(to)) return false;
        var m = new MSG_MUGONG_MOVE_SYN { dwObjectID = HeroId, FromPos = (ushort)from, ToPos = (ushort)to };
        if (!Ask(P.MP_MUGONG_MOVE_SYN, m)) return false;
        // The wait begins only after a successful send; otherwise a request that never left would
        // keep MugongBusy true until the timeout.
        move.Begin(m, AnswerTimeoutMs, _ => MugongRefused?.Invoke(MugongOp.Move, -1));
        return true;
    }

    /// <summary>Forgets an art for good. False when nothing was asked for.</summary>
    public bool RemoveMugong(int pos)
    {
        if (MugongBusy || At(pos) is not { } art) return false;
        // Both the art and its slot are sent, and OnRemoved compares both with what the slot
        // holds.
        var m = new MSG_MUGONG_REM_SYN { dwObjectID = HeroId, wMugongIdx = art.wIconIdx, TargetPos = (ushort)pos };
        if (!Ask(P.MP_MUGONG_REM_SYN, m)) return false;
        removal.Begin(m, AnswerTimeoutMs, _ => MugongRefused?.Invoke(MugongOp.Remove, -1));
        return true;
    }

    /// <summary>
    /// True means that the packet is taken, even when it was dropped for its length; without a
    /// world it is left to others.
    /// </summary>
    public bool OnMugong(Packet p)
    {
        if (Game.World == null) return false;
        switch (p.Protocol)
        {
            case P.MP_MUGONG_MOVE_ACK:
                return p.Length == 113 ? OnMoved(p.Read(new MSG_MUGONG_MOVE_SYN())) : CountDropped();
            case P.MP_MUGONG_REM_ACK: return p.Length == 113 ? OnRemoved(p.Read(new MSG_MUGONG_REM_SYN())) : CountDropped();
            case P.MP_MUGONG_ADD_ACK: return p.Length == 127 ? OnLearned(p.Read(new MSG_MUGONG_ADD_ACK()).MugongBase) : CountDropped();
            case P.MP_MUGONG_EXPPOINT_NOTIFY: return p.Length == 117 ? OnExp(p.Read(new MSG_MUGONGEXP())) : CountDropped();
            case P.MP_MUGONG_SUNG_NOTIFY: return p.Length == 115 ? OnSung(p.Read(new MSG_WORD3())) : CountDropped();
            case P.MP_MUGONG_MOVE_NACK:
                // The wait ends before MugongRefused is raised, so a listener may ask again at
                // once.
                move.Complete();
                return OnRefused(MugongOp.Move);
            case P.MP_MUGONG_REM_NACK:
                removal.Complete();
                return OnRefused(MugongOp.Remove);
            case P.MP_MUGONG_SUNG_LEVELUP:
                FxQueue.Play(p.ObjectId, SungEffect, SungTitanEffect);
                OtherSungUp?.Invoke(p.ObjectId);
                return true;
            case P.MP_MUGONG_OPTION_ACK: return OnOption(p);
            case P.MP_MUGONG_OPTION_NACK: return true;
            default: return false;
        }
    }

    private bool Ask(int protocol, MSGBASE request)
    {
        if (!InWorld || !Game.Send(MP.MUGONG, protocol, request)) return false;
        MugongSent++;
        return true;
    }

    // Use the positions from the answer, not those from the request.
    private bool OnMoved(MSG_MUGONG_MOVE_SYN m)
    {
        // It may come late: the server has moved them all the same.
        if (move.CompleteMatching(asked => asked.FromPos == m.FromPos && asked.ToPos == m.ToPos) == null && move.Complete() == null)
            return CountDropped();
        // Both slots are emptied before either is filled, so neither art overwrites the other.
        // From 3 to an empty 5, other is null and slot 3 stays empty.
        mugong.Remove(m.FromPos, out var moved);
        mugong.Remove(m.ToPos, out var other);
        Put(moved, m.ToPos);
        Put(other, m.FromPos);
        MugongAcks++;
        Touch();
        return true;
    }

    /// <summary>
    /// Keeps an art's Position equal to its key in the dictionary; null stands for an empty slot
    /// and is ignored.
    /// </summary>
    private void Put(MUGONGBASE? art, ushort pos)
    {
        if (art == null) return;
        art.Position = pos;
        mugong[pos] = art;
    }

    private bool OnRemoved(MSG_MUGONG_REM_SYN m)
    {
        // The wait ends even if the check below drops the answer, so that new requests aren't
        // blocked.
        removal.Complete();
        if (At(m.TargetPos) is not { } art || art.wIconIdx != m.wMugongIdx) return CountDropped();
        mugong.Remove(m.TargetPos);
        MugongAcks++;
        Touch();
        Forgotten?.Invoke(art);
        return true;
    }

    private bool OnLearned(MUGONGBASE art)
    {
        // As in Load, a record with dwDBIdx 0 is no art.
        if (art.dwDBIdx == 0 || MugongTable.RangeOf(art.Position) < 0) return CountDropped();
        mugong[art.Position] = art;
        Touch();
        Learned?.Invoke(art);
        return true;
    }

    private bool OnExp(MSG_MUGONGEXP m)
    {
        if (At((int)m.absPos) is not { } art) return CountDropped();
        // The record changes in place, so the old value must be kept for the event. From 500 to
        // 650, listeners get an art with 650, and 500 beside it.
        var before = art.ExpPoint;
        art.ExpPoint = m.ExpPoint;
        ExpNotifies++;
        Touch();
        ExpChanged?.Invoke(art, before);
        return true;
    }

    private bool OnSung(MSG_WORD3 m)
    {
        if (At(m.wData1) is not { } art) return CountDropped();
        var before = art.Sung;
        // LevelOf returns this value, so the new level counts from here on.
        art.Sung = (byte)m.wData2;
        SungNotifies++;
        Touch();
        SungChanged?.Invoke(art, before, m.wData3);
        return true;
    }

    /// <summary>
    /// No art has changed, so Touch isn't called; code 0 tells a refusal from a timeout's -1.
    /// </summary>
    private bool OnRefused(MugongOp op)
    {
        MugongErrors++;
        MugongRefused?.Invoke(op, 0);
        return true;
    }
}
