namespace VQ.Game.Sync;

// What has happened in the world since the application started, on all maps. Test runs read it.
public sealed partial class WorldSync
{
    public int ObjectsSeen { get; internal set; }
    public int MonstersSeen { get; internal set; }
    public int PlayersSeen { get; internal set; }
    public int NpcsSeen { get; internal set; }
    public int StaticNpcReplaced { get; internal set; }
    public int HeroLookChanges { get; internal set; }
    public int PlayerLookChanges { get; internal set; }
    public int NumEffectsPlayed { get; internal set; }
    public int NumEffectsMissing { get; internal set; }

    /// <summary>The effect last played for the server: its number or key, and its script.</summary>
    public string LastNumEffect { get; internal set; } = "";

    public int ObjectEffectsAdded { get; internal set; }

    public int PetStatesPlayed { get; internal set; }
    public int PetSpeeches { get; internal set; }
    public string LastPetSpeech { get; internal set; } = "";

    /// <summary>Grows with every change of the buffs.</summary>
    public int BuffVersion { get; internal set; }

    public int BuffsAdded { get; internal set; }
    public int BuffsEnded { get; internal set; }

    /// <summary>Killed by the hero.</summary>
    public int Kills { get; internal set; }

    public int HitsDealt { get; internal set; }
    public int HitsTaken { get; internal set; }
    public long DamageDealt { get; internal set; }
    public long DamageTaken { get; internal set; }
    public long LastHealOnHero { get; internal set; }
    public int HeroStuns { get; internal set; }
    public int SkillAddsOwn { get; internal set; }
    public int SkillAddsOther { get; internal set; }
    public int LastOwnAddTargets { get; internal set; }
    public int LastOwnAddHits { get; internal set; }
    public long LastOwnAddDamage { get; internal set; }
    public int SkillTicks { get; internal set; }
    public int SkillObjectsRemoved { get; internal set; }
    public long LastManaSpent { get; internal set; }
    public int ManaSpentShown { get; internal set; }
    public int MovesSent { get; internal set; }
    public int StopsSent { get; internal set; }
    public int PathsFollowed { get; internal set; }
    public int CorrectionsReceived { get; internal set; }

    /// <summary>Distance in cm between the hero and the server's position at its last correction; -1 before the first one.</summary>
    public float LastServerPositionErrorCm { get; internal set; } = -1;

    public float MaxServerPositionErrorCm { get; internal set; } = -1;

    public int TitanLooksApplied { get; internal set; }
    public int SpeechAcks { get; internal set; }
    public int SpeechNacks { get; internal set; }
    public long LastSpeechNack { get; internal set; }
    public int SavePointsSet { get; internal set; }
    public int MapMovesSent { get; internal set; }
    public int SkillsSent { get; internal set; }
    public int SkillApproaches { get; internal set; }
    public int SkillCasts { get; internal set; }
    public int SkillPreCasts { get; internal set; }
    public int SkillsRefused { get; internal set; }
    public int SkillNacks { get; internal set; }
    public int LastNackCode { get; internal set; } = -1;

    public int LastCastTargets { get; internal set; }
    public bool LastCastAtPosition { get; internal set; }

    /// <summary>Why the last skill was refused, as the player was told; empty when it wasn't.</summary>
    public string LastSkillRefusal { get; internal set; } = "";

    public int SkillQueued { get; internal set; }
    public int SkillLocalRefusals { get; internal set; }
}
