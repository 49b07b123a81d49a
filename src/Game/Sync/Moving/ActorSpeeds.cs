using VQ.Net;
using VQ.World;

namespace VQ.Game.Sync;

/// <summary>The speeds of all actors. The server calculates the same ones; otherwise the positions would drift apart.</summary>
internal sealed class ActorSpeeds(Visit visit)
{
    public const float WalkSpeed = HeroMover.WalkSpeedCm, RunSpeed = HeroMover.RunSpeedCm;
    public const int RunState = 2, FleeState = 3;      // of a monster

    /// <summary>A player's speed on foot.</summary>
    /// <param name="kyunggongIdx">The lightfoot in use, 0 for none.</param>
    /// <param name="passiveSpeed">What the lightfoot gains from the player's training.</param>
    public static float PlayerSpeed(bool walkMode, int kyunggongIdx, float passiveSpeed)
    {
        var lightfoot = kyunggongIdx == 0 ? 0 : GameTables.KyunggongSpeed(kyunggongIdx);
        if (lightfoot > 0) return lightfoot + passiveSpeed;
        return walkMode ? WalkSpeed : RunSpeed;
    }

    public float Of(NetActor a) => a.Kind switch
    {
        WorldObjectKind.Monster or WorldObjectKind.BossMonster => MonsterSpeed(a),
        WorldObjectKind.Player => PlayerSpeed(a.Obj),
        WorldObjectKind.Pet => PetSpeed(a),
        _ => WalkSpeed,
    };

    private static float MonsterSpeed(NetActor a)
    {
        var speed = a.AiState switch { RunState => a.Row?.Run, FleeState => a.Row?.Runaway, _ => a.Row?.Walk };
        return speed > 0 ? speed.Value : WalkSpeed;
    }

    private float PlayerSpeed(WorldObject? o)
    {
        if (o?.Character is not { } c) return WalkSpeed;
        var titan = visit.Titans.Speed(o.Id, o.WalkMode, c.MoveInfo.KyungGongIdx);
        if (titan >= 0) return titan;
        var passive = c.bInTitan != 0 ? 0 : GameTables.PassiveSpeed(c.MoveInfo.AbilityKyungGongLevel);
        return PlayerSpeed(o.WalkMode, c.MoveInfo.KyungGongIdx, passive);
    }

    private float PetSpeed(NetActor a)
    {
        if (a.Obj?.Pet is not { } pet) return WalkSpeed;
        var factor = GameTables.PetSpeedFromHero(pet.TotalInfo.PetKind);
        if (pet.MasterID == visit.Session.HeroId) return factor * visit.HeroSpeed.Speed();
        return visit.Actors.Find(pet.MasterID) is { Kind: WorldObjectKind.Player } master ? factor * Of(master) : RunSpeed;
    }
}
