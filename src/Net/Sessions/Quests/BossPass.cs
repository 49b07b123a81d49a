/*
 * Sends the request to use a boss's pass and follows it to its answer. Use lets one request wait
 * at a time; Receive ends it with an ack or a nack, and a timeout reports a refusal of its own.
 * The pass leaves the inventory only once the server has acknowledged it.
 */
namespace VQ.Net;

/// <summary>The use of a pass, which starts the quest that leads into a boss's room.</summary>
internal sealed class BossPass(DungeonSession session) : DungeonFeature(session)
{
    private const int AnswerLength = 211;

    private readonly PendingRequest<MSGNJQUESTITEMUSE> asked = new(session.Client.PendingRequests, "the use of a boss's pass");

    public event Action<int, int>? Used;
    public event Action<int>? Refused;

    public int Pending => (int)(asked.Request?.dwItemIdx ?? 0);
    public int Requests { get; private set; }
    public int Acks { get; private set; }
    public int Nacks { get; private set; }

    public bool Use(ITEMBASE? item)
    {
        // An item is a pass only if QuestOfPass knows it: 51510 gives quest 283, others give 0 and
        // are turned down.
        if (item == null || DungeonSession.QuestOfPass(item.wIconIdx) == 0 || asked.Waiting) return false;
        var m = new MSGNJQUESTITEMUSE
        {
            dwItemDBidx = item.dwDBIdx,
            dwItemIdx = item.wIconIdx,
            wPos = item.Position,
        };
        if (!Send(MP.ITEMEXT, P.MP_ITEMEXT_NJQUEST_SYN, m)) return false;
        // Begun only after a successful send, so a failed one leaves nothing waiting.
        asked.Begin(m, Session.AnswerTimeoutMs, _ => Refused?.Invoke(DungeonSession.NoAnswer));
        Requests++;
        return true;
    }

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            // The guard covers both protocols: an answer that nobody waits for is counted and
            // consumed, but uses up no item.
            case P.MP_ITEMEXT_NJQUEST_ACK or P.MP_ITEMEXT_NJQUEST_NACK when !asked.Waiting:
                Session.CheckAndCount(false);
                return true;
            case P.MP_ITEMEXT_NJQUEST_ACK:
                if (Exactly(p, AnswerLength)) OnUsed(p.Read(new SEND_SHOPITEM_BASEINFO()).ShopItemPos);
                return true;
            case P.MP_ITEMEXT_NJQUEST_NACK:
                asked.Complete();
                Nacks++;
                // Code 0 is the server's refusal; silence gives NoAnswer, -1.
                Refused?.Invoke(0);
                return true;
            default:
                return false;
        }
    }

    public void Clear() => asked.Complete();

    private void OnUsed(int position)
    {
        // Read before Complete, because Pending comes from the request that is about to end.
        var pass = Pending;
        asked.Complete();
        Acks++;
        Game.Items.ConsumeOne(position);
        Used?.Invoke(pass, position);
    }
}
