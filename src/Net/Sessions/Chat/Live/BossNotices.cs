/*
 * Plays the effects of bosses' special moves and keeps the last known shields by monster kind.
 * Receive gets only a kind from the packet, so Find looks for a monster of that kind among the
 * world's objects, and Script chooses the effect file for the move.
 */
namespace VQ.Net;

/// <summary>The shields of bosses, and the effects of their special moves.</summary>
internal sealed class BossNotices(LiveMiscSession live, GameClient game)
{
    private const int Tomb = 151, TombEvent = 158, CowKing = 184;

    public Dictionary<int, uint> Shields { get; } = [];

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_BOSS_REST_START_NOTIFY or P.MP_BOSS_RECALL_NOTIFY or P.MP_BOSS_STAND_NOTIFY:
                var kind = p.AfterObject().I32();
                var boss = Find(kind);
                if (boss != 0 && Script(kind, p.Protocol) is { } script) live.Effect(boss, script);
                return true;
            case P.MP_BOSS_SHIELD_NOTIFY:
                var r = p.AfterObject();
                var shield = r.U32();
                // The shield precedes the kind in the packet, so it has to be read into a local
                // first.
                Shields.TryAddBounded(r.I32(), shield);
                live.Touch();
                return true;
            default:
                return p.Protocol == P.MP_BOSS_STAND_END_NOTIFY;
        }
    }

    /// <summary>
    /// Gives the first match, or 0 when no such monster is present; Receive then plays nothing.
    /// </summary>
    public uint Find(int kind)
    {
        foreach (var seen in game.World!.Objects.Values)
            if (seen.Monster?.TotalInfo.MonsterKind == kind) return seen.Id;
        return 0;
    }

    /// <summary>
    /// Null means no effect: a tomb kind has one for each of the three moves, the cow king none for
    /// standing.
    /// </summary>
    private static string? Script(int kind, int protocol) => (kind, protocol) switch
    {
        (Tomb or TombEvent, P.MP_BOSS_STAND_NOTIFY) => "Boss001_Stand.beff",
        (Tomb or TombEvent, _) => "Boss001_summon.beff",
        (CowKing, P.MP_BOSS_REST_START_NOTIFY) => "M184_attack9.beff",
        (CowKing, P.MP_BOSS_RECALL_NOTIFY) => "M184_attack10.beff",
        _ => null,
    };
}
