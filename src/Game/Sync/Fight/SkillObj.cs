namespace VQ.Game.Sync;

/// <summary>A skill that the server has begun and not ended yet.</summary>
internal sealed class SkillObj(uint id, uint caster, int idx, int level)
{
    public uint Id => id;

    /// <summary>Who uses it.</summary>
    public uint Operator => caster;

    public int Idx => idx;

    public int Level => level;

    /// <summary>The part by which it makes the hero's own skills dearer.</summary>
    public float HeroManaRate { get; set; }

    /// <summary>How it means the hero, in bits: 1 well, 2 ill.</summary>
    public int HeroKind { get; set; }
}
