namespace VQ.Game.Sync;

/// <summary>What has happened in the world since the application started, on all maps. Test runs read it.</summary>
internal sealed class SyncCounters
{
    public int ObjectsSeen { get; set; }
    public int MonstersSeen { get; set; }
    public int PlayersSeen { get; set; }
    public int NpcsSeen { get; set; }
    public int StaticNpcReplaced { get; set; }
    public int HeroLookChanges { get; set; }
    public int PlayerLookChanges { get; set; }
    public int NumEffectsPlayed { get; set; }
    public int NumEffectsMissing { get; set; }

    /// <summary>The effect last played for the server: its number or key, and its script.</summary>
    public string LastNumEffect { get; set; } = "";

    public int ObjectEffectsAdded { get; set; }

    public int PetStatesPlayed { get; set; }
    public int PetSpeeches { get; set; }
    public string LastPetSpeech { get; set; } = "";

    /// <summary>Grows with every change of the buffs.</summary>
    public int BuffVersion { get; set; }

    public int BuffsAdded { get; set; }
    public int BuffsEnded { get; set; }

    /// <summary>Killed by the hero.</summary>
    public int Kills { get; set; }

    public int HitsDealt { get; set; }
    public int HitsTaken { get; set; }
    public long DamageDealt { get; set; }
    public long DamageTaken { get; set; }
    public long LastHealOnHero { get; set; }
    public int HeroStuns { get; set; }
    public int SkillAddsOwn { get; set; }
    public int SkillAddsOther { get; set; }
    public int LastOwnAddTargets { get; set; }
    public int LastOwnAddHits { get; set; }
    public long LastOwnAddDamage { get; set; }
    public int SkillTicks { get; set; }
    public int SkillObjectsRemoved { get; set; }
    public long LastManaSpent { get; set; }
    public int ManaSpentShown { get; set; }
    public int MovesSent { get; set; }
    public int StopsSent { get; set; }
    public int PathsFollowed { get; set; }
    public int CorrectionsReceived { get; set; }

    /// <summary>Distance in cm between the hero and the server's position at its last correction; -1 before the first one.</summary>
    public float LastServerPositionErrorCm { get; set; } = -1;

    public float MaxServerPositionErrorCm { get; set; } = -1;

    public int TitanLooksApplied { get; set; }
    public int SpeechAcks { get; set; }
    public int SpeechNacks { get; set; }
    public long LastSpeechNack { get; set; }
    public int SavePointsSet { get; set; }
    public int MapMovesSent { get; set; }
    public int SkillsSent { get; set; }
    public int SkillApproaches { get; set; }
    public int SkillCasts { get; set; }
    public int SkillPreCasts { get; set; }
    public int SkillsRefused { get; set; }
    public int SkillNacks { get; set; }
    public int LastNackCode { get; set; } = -1;

    public int LastCastTargets { get; set; }
    public bool LastCastAtPosition { get; set; }

    /// <summary>Why the last skill was refused, as the player was told; empty when it wasn't.</summary>
    public string LastSkillRefusal { get; set; } = "";

    public int SkillQueued { get; set; }
    public int SkillLocalRefusals { get; set; }
}
