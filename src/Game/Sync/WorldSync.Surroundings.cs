/*
 * Keeps effects up to date in each frame: it carries out queued wishes, matches the effect under
 * the hero's feet to his way of moving, and removes effects whose time is over. All of them end in
 * the same add and remove calls, which go by actor id and key.
 */
using VQ.Net;

namespace VQ.Game.Sync;

// What each frame does for the looks of the world, beside its actors.
public sealed partial class WorldSync
{
    private const int FxPerFrame = 64;
    private const int TitanTown = 101;
    private const string Tactic = "#tactic ";       // what follows is a kind, not an effect

    private readonly List<long> expired = [];
    private int heroMoveFx;         // 0 for none

    private void DrainFxQueue()
    {
        // The count is tested before the dequeue, so the 65th wish stays queued for the next frame
        // instead of being lost.
        for (var left = FxPerFrame; left > 0 && FxQueue.Pending.TryDequeue(out var wish); left--)
        {
            switch (wish.Op)
            {
                case FxQueue.Op.Play: PlayEffectNum(wish.Id, wish.Num, wish.TitanNum); break;
                case FxQueue.Op.PlayNamed: PlayEffectNum(wish.Id, EffectNums.Find(NameFor(wish)), 0); break;
                case FxQueue.Op.Add: AddObjectFx(wish.Id, wish.Key, wish.Num, wish.TitanNum); break;
                case FxQueue.Op.AddNamed: AddObjectFx(wish.Id, wish.Key, EffectNums.Find(NameFor(wish)), 0); break;
                case FxQueue.Op.Remove: RemoveObjectFx(wish.Id, wish.Key); break;
            }
        }
    }

    /// <summary>
    /// The prefix wins over the titan's name, which counts only while the actor rides one.
    /// </summary>
    private string? NameFor(FxQueue.Req wish) =>
        wish.Name?.StartsWith(Tactic, StringComparison.Ordinal) == true ? TacticStartEffect(wish.Name[Tactic.Length..])
        : !string.IsNullOrEmpty(wish.TitanName) && RidesTitan(wish.Id) ? wish.TitanName
        : wish.Name;

    /// <summary>Dust or light under the hero's feet, as he goes.</summary>
    private void UpdateHeroMoveFx()
    {
        var wanted = HeroMoving && !HeroDead && session!.Hero is { } hero ? MoveFx(hero.SendMoveInfo) : 0;
        // Acts only on a change, so a running effect isn't started anew in each frame.
        if (wanted == heroMoveFx) return;
        heroMoveFx = wanted;
        var (id, woman) = (session!.HeroId, HeroAvatar?.Woman == true);
        // Both 0, for standing or dead, and -1, for no matching effect, remove it. The comparison
        // below flips the list for either sex when SwapsFxLists is true.
        if (wanted < 1) RemoveObjectFx(id, FxQueue.KeyKyungGong);
        else AddObjectFxScript(id, FxQueue.KeyKyungGong, EffectNums.Script(wanted, woman != SwapsFxLists), aura: false);
    }

    private int MoveFx(SEND_MOVEINFO move)
    {
        var (rides, better) = (HeroInTitan, session!.Hero?.ShopItemOption.bKyungGong > 0);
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

    /// <summary>On the titans' maps men and women change their lists of effects.</summary>
    private bool SwapsFxLists => MapNum != TitanTown && GameTables.IsTitanMap(MapNum);

    private void ExpireObjectFx()
    {
        if (fxExpire.Count == 0) return;
        expired.Clear();
        foreach (var (key, time) in fxExpire)
            if (Clock.Time >= time) expired.Add(key);
        // A second loop, so that fxExpire isn't changed while it is being read. The id sits above
        // the low 8 bits: 1283 is id 5 with key 3.
        foreach (var key in expired)
        {
            fxExpire.Remove(key);
            RemoveObjectFx((uint)(key >> 8), (int)(key & 0xFF));
        }
    }
}
