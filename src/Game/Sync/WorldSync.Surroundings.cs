using VQ.Net;

namespace VQ.Game;

// What each frame does for the looks of the world, beside its actors.
public sealed partial class WorldSync
{
    private const int FxPerFrame = 64;

    private void DrainFxQueue()
    {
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

    private string? NameFor(FxQueue.Req wish) => !string.IsNullOrEmpty(wish.TitanName) && RidesTitan(wish.Id) ? wish.TitanName : wish.Name;

    /// <summary>Players may be seen on titans, but none is kept here yet.</summary>
    public bool RidesTitan(uint id) => false;

    private void UpdateHeroMoveFx() { }

    private void UpdateStallPoses() { }

    private void ExpireObjectFx() { }
}
