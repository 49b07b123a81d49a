namespace VQ.Game.Sync;

/// <summary>A skill that the server has begun and not ended yet.</summary>
internal sealed class SkillObj(uint id, uint caster, int idx, int level)
{
    public uint Id => id;

    /// <summary>Who uses it.</summary>
    public uint Operator => caster;

    public int Idx => idx;

    public int Level => level;

    /// <summary>Added to the mana rate of the hero's own skills while this one runs.</summary>
    public float HeroManaRate { get; set; }

    /// <summary>Bits: 1 when the skill helps the hero, 2 when it harms them.</summary>
    public int HeroKind { get; set; }
}
