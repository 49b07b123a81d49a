/*
 * Turns queued effect requests into calls on the visit's effect players, and keeps one persistent
 * effect on the hero that matches how the hero moves. Drain empties the queue in batches, choosing
 * a name for named requests through NameFor. ShowHeroMove works by itself: it asks MoveFx for a
 * number and acts only when that differs from the last one.
 */
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>The effects that the sessions ask for, and the one under the hero's feet.</summary>
internal sealed class EffectRequests(Visit visit)
{
    private const int FxPerFrame = 64;
    private const string Tactic = "#tactic ";       // what follows is a kind, not an effect

    private int heroMoveFx;         // 0 for none

    public void Drain()
    {
        // At most 64 requests are taken per call; the rest stay queued, in order, for the next
        // one.
        for (var left = FxPerFrame; left > 0 && FxQueue.Pending.TryDequeue(out var request); left--)
        {
            switch (request.Op)
            {
                case FxQueue.Op.Play: visit.Effects.Play(request.Id, request.Num, request.TitanNum); break;
                case FxQueue.Op.PlayNamed: visit.Effects.Play(request.Id, EffectNums.Find(NameFor(request)), 0); break;
                case FxQueue.Op.Add: visit.PersistentEffects.Add(request.Id, request.Key, request.Num, request.TitanNum); break;
                case FxQueue.Op.AddNamed: visit.PersistentEffects.Add(request.Id, request.Key, EffectNums.Find(NameFor(request)), 0); break;
                case FxQueue.Op.Remove: visit.PersistentEffects.Remove(request.Id, request.Key); break;
            }
        }
    }

    /// <summary>
    /// The tactic prefix is tested first, so such a request ignores its TitanName. The titan's
    /// variant is chosen here by name, which is why Drain passes 0 as the titan number.
    /// </summary>
    private string? NameFor(FxQueue.Req request) =>
        request.Name?.StartsWith(Tactic, StringComparison.Ordinal) == true ? ScriptEffects.TacticStartEffect(request.Name[Tactic.Length..])
        : !string.IsNullOrEmpty(request.TitanName) && visit.Titans.Rides(request.Id) ? request.TitanName
        : request.Name;

    /// <summary>Shows dust or light under the hero's feet while the hero moves.</summary>
    public void ShowHeroMove()
    {
        var wanted = visit.Hero.Moving && !visit.Life.Dead && visit.Session.Hero is { } hero ? MoveFx(hero.SendMoveInfo) : 0;
        if (wanted == heroMoveFx) return;
        heroMoveFx = wanted;
        var id = visit.Session.HeroId;
        var woman = visit.Hero.Avatar?.Woman == true;
        // Both 0 and -1 end the effect. A change from one number to another needs no removal here,
        // because AddScript first removes what is under the same key.
        if (wanted < 1) visit.PersistentEffects.Remove(id, FxQueue.KeyKyungGong);
        else visit.PersistentEffects.AddScript(id, FxQueue.KeyKyungGong,
            EffectNums.Script(wanted, woman != visit.Effects.SwapsGenderEffects), aura: false);
    }

    /// <summary>
    /// Mounting a titan changes the number, so the effect restarts: index 2600 gives 200 on foot,
    /// but 3629 or 3671 in a titan.
    /// </summary>
    private int MoveFx(SEND_MOVEINFO move)
    {
        var rides = visit.Titans.HeroInTitan;
        var better = visit.Session.Hero?.ShopItemOption.bKyungGong > 0;
        return move.KyungGongIdx switch
        {
            0 when rides => EffectNums.Find(move.MoveMode ? "t_ba_003.beff" : "t_ba_004.beff"),
            0 => move.MoveMode ? 3 : 4,
            2600 => !rides ? 200 : better ? 3671 : 3629,
            2602 => !rides ? 203 : better ? 3673 : 3632,
            2604 => !rides ? 206 : better ? 3675 : 3635,
            _ => -1,
        };
    }
}
