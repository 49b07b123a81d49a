namespace VQ.UiKit;

/// <summary>Whom the player has selected in the world.</summary>
public sealed class TargetInfo
{
    public int MonsterKind;
    public int ObjectKind;
    public string Name = "";
    public int Level;
    public long Life;
    public long MaxLife;
    public bool ShowLife;
    public bool CanAttack;
    public bool CanTalk;
    public bool IsPlayer;
    /// <summary>The summon item of the hero's own mount, 0 for anybody else.</summary>
    public uint Mount;
}

/// <summary>What a text that rises from a fighter tells.</summary>
public enum FloatKind { Damage, Critical, HeroDamage, Heal, Exp, Miss, Info, Mana }
