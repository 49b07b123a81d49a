/*
 * Tracks formations by their id: the kind of each, the object that carries its mark, and which one
 * belongs to the hero's party. An added formation fills the dictionaries and queues the mark's
 * effect; a failed or executed one goes through End, which undoes both. The session calls Clear
 * when the hero enters a world.
 */
namespace VQ.Net;

/// <summary>The formations that parties fight in, and the marks on their leaders.</summary>
internal sealed class TacticNotices(LiveMiscSession live)
{
    // Messages by the server's reason.
    private static readonly int[] startRefusals = [102, 103, 104, 101];
    private static readonly int[] failures = [694, 696, 695];

    public Dictionary<uint, ushort> Kinds { get; } = [];
    /// <summary>Who carries the mark of a tactic.</summary>
    public Dictionary<uint, uint> Anchors { get; } = [];
    public uint PartyTactic { get; private set; }

    public void Clear()
    {
        Kinds.Clear();
        Anchors.Clear();
        PartyTactic = 0;
    }

    public bool Receive(Packet p)
    {
        var r = p.AfterObject();
        switch (p.Protocol)
        {
            case P.MP_TACTIC_START_ACK: PartyTactic = r.U32(); break;
            case P.MP_TACTIC_START_NACK: Say(startRefusals, r.U32()); break;
            case P.MP_TACTIC_JOIN_ACK or P.MP_TACTIC_JOIN_NACK: break;
            case P.MP_TACTIC_OBJECT_ADD: Add(r); break;
            case P.MP_TACTIC_FAIL:
                // End must run for each failed formation, but the reason is read and told just for
                // the party's own.
                if (End(r.U32())) Say(failures, r.U64());
                break;
            case P.MP_TACTIC_EXECUTE: End(r.U32()); break;
            default: return false;
        }
        return true;
    }

    private void Add(ByteReader r)
    {
        // BeforeMembers is 48 bytes and OtherMembers 56, so after the object header the carrier
        // lies at 4 + 48 = 52 and the kind at 56 + 56 = 112.
        const int BeforeMembers = 4 + 17 + 4 + 1 + 1 + 4 + 3 * 4 + 4 + 1, OtherMembers = 14 * 4;
        var id = r.U32();
        r.Skip(BeforeMembers);
        var carrier = r.U32();
        r.Skip(OtherMembers);
        var kind = r.U16();
        Kinds.TryAddBounded(id, kind);
        // With carrier 0 the kind is still recorded, but there is no object to mark.
        if (carrier == 0) return;
        Anchors.TryAddBounded(id, carrier);
        FxQueue.AddNamed(carrier, FxQueue.KeyTactic, "#tactic " + kind, null);
    }

    /// <summary>True when it was the party's.</summary>
    private bool End(uint id)
    {
        Kinds.Remove(id);
        if (Anchors.Remove(id, out var carrier)) FxQueue.Remove(carrier, FxQueue.KeyTactic);
        // PartyTactic is 0 when there is none, so id 0 must not count as a match.
        if (id == 0 || id != PartyTactic) return false;
        PartyTactic = 0;
        return true;
    }

    private void Say(int[] messages, ulong reason)
    {
        // A reason beyond the table shows no message.
        if (reason < (ulong)messages.Length) live.SayChat(ChatClass.ToWhole, messages[reason]);
    }
}
