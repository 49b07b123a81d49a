namespace VQ.Game.Sync;

// The counters, for those outside.
public sealed partial class WorldSync
{
    public int ObjectsSeen => Count.ObjectsSeen;
    public int MonstersSeen => Count.MonstersSeen;
    public int PlayersSeen => Count.PlayersSeen;
    public int NpcsSeen => Count.NpcsSeen;
    public int StaticNpcReplaced => Count.StaticNpcReplaced;
    public int HeroLookChanges => Count.HeroLookChanges;
    public int PlayerLookChanges => Count.PlayerLookChanges;
    public int NumEffectsPlayed => Count.NumEffectsPlayed;
    public int NumEffectsMissing => Count.NumEffectsMissing;
    public string LastNumEffect => Count.LastNumEffect;
    public int ObjectEffectsAdded => Count.ObjectEffectsAdded;
    public int BuffVersion => Count.BuffVersion;
    public int BuffsAdded => Count.BuffsAdded;
    public int BuffsEnded => Count.BuffsEnded;
    public int Kills => Count.Kills;
    public int HitsDealt => Count.HitsDealt;
    public int HitsTaken => Count.HitsTaken;
    public long DamageDealt => Count.DamageDealt;
    public long DamageTaken => Count.DamageTaken;
    public long LastHealOnHero => Count.LastHealOnHero;
    public int HeroStuns => Count.HeroStuns;
    public int SkillAddsOwn => Count.SkillAddsOwn;
    public int SkillAddsOther => Count.SkillAddsOther;
    public int LastOwnAddTargets => Count.LastOwnAddTargets;
    public int LastOwnAddHits => Count.LastOwnAddHits;
    public long LastOwnAddDamage => Count.LastOwnAddDamage;
    public int SkillTicks => Count.SkillTicks;
    public int SkillObjectsRemoved => Count.SkillObjectsRemoved;
    public long LastManaSpent => Count.LastManaSpent;
    public int ManaSpentShown => Count.ManaSpentShown;
    public int MovesSent => Count.MovesSent;
    public int StopsSent => Count.StopsSent;
    public int PathsFollowed => Count.PathsFollowed;
    public int CorrectionsReceived => Count.CorrectionsReceived;
    public float LastServerPositionErrorCm => Count.LastServerPositionErrorCm;
    public float MaxServerPositionErrorCm => Count.MaxServerPositionErrorCm;
    public int TitanLooksApplied => Count.TitanLooksApplied;
    public int MapMovesSent => Count.MapMovesSent;
    public int SkillsSent => Count.SkillsSent;
    public int SkillApproaches => Count.SkillApproaches;
    public int SkillCasts => Count.SkillCasts;
    public int SkillPreCasts => Count.SkillPreCasts;
    public int SkillsRefused => Count.SkillsRefused;
    public int SkillNacks => Count.SkillNacks;
    public int LastNackCode => Count.LastNackCode;
    public int LastCastTargets => Count.LastCastTargets;
    public bool LastCastAtPosition => Count.LastCastAtPosition;
    public string LastSkillRefusal => Count.LastSkillRefusal;
    public int SkillQueued => Count.SkillQueued;
    public int SkillLocalRefusals => Count.SkillLocalRefusals;
}
