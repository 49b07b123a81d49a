using VQ.Actors;

namespace VQ.Game.Sync;

// For the client's own test runs, which no player can reach.
public sealed partial class WorldSync
{
    /// <summary>Asks for a skill past every check of the client's.</summary>
    public bool ForceSkillSyn(int skillIdx, uint targetId)
    {
        if (!Ready || game == null) return false;
        game.UseSkill((ushort)skillIdx, targetId, HeroAngleDeg);
        SkillsSent++;
        return true;
    }

    public void TestStun(float seconds) => heroStunUntil = Clock.Time + seconds;

    /// <summary>Somebody who wears something on the back.</summary>
    public PlayerAvatar? TestWingedPlayer() =>
        list.Find(a => a.Player is { Loaded: true, ShoulderItem: not 0 })?.Player ?? (HeroAvatar is { ShoulderItem: not 0 } hero ? hero : null);
}
