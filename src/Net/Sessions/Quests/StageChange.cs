/*
 * Asks the server to move the hero to another stage and tells listeners what came of it. Ask opens
 * the one pending request, and while that waits it sends no other. A refusal read by Receive, a
 * Notify that names the hero, or Clear closes it.
 */
namespace VQ.Net;

/// <summary>The hero's request to reach another stage, and the notices of any player's change.</summary>
internal sealed class StageChange(DungeonSession session) : DungeonFeature(session)
{
    private const int RefusalLength = 121;

    private readonly PendingRequest<MSG_DWORD> asked = new(session.Client.PendingRequests, "another stage", blocksDeal: true);

    public event Action<int, uint>? Refused;
    public event Action? NoAnswer;
    public event Action<uint, int, int>? Changed;

    public int Pending => (int)(asked.Request?.dwData ?? 0);
    public int Requests { get; private set; }
    public int Nacks { get; private set; }
    public int Notifies { get; private set; }

    public bool Ask(int kind)
    {
        if (DungeonSession.StageOfKind(kind) == DungeonSession.StageNormal || asked.Waiting) return false;
        var m = new MSG_DWORD { dwData = (uint)kind };
        if (!Send(MP.CHAR, P.MP_CHAR_CHANGESTAGE_SYN, m)) return false;
        // Begun only once the message has gone out, so a failed send leaves nothing waiting.
        asked.Begin(m, Session.AnswerTimeoutMs, _ => NoAnswer?.Invoke());
        Requests++;
        return true;
    }

    public bool Receive(Packet p)
    {
        if (p.Protocol != P.MP_CHAR_CHANGESTAGE_NACK) return false;
        // A malformed refusal, or another object's, is still consumed, but the request keeps
        // waiting.
        if (!Exactly(p, RefusalLength) || p.ObjectId != HeroId) return true;
        var m = p.Read(new MSG_DWORD2());
        asked.Complete();
        Nacks++;
        Refused?.Invoke((int)m.dwData2, m.dwData1);
        return true;
    }

    public void Notify(uint id, int old, int now)
    {
        Notifies++;
        // Other players' changes are only passed on.
        if (id == HeroId) asked.Complete();
        Changed?.Invoke(id, old, now);
    }

    public void Clear() => asked.Complete();
}
