namespace VQ.Data;

/// <summary>What the item rules need to know of the hero.</summary>
public sealed class HeroFacts
{
    public int Level;
    /// <summary>0 or 1; an item's limit names it plus one.</summary>
    public int Gender;
    /// <summary>0 for none; 64 and 65 on one side, 128 and 129 on the other.</summary>
    public int Stage;
    /// <summary>Levels that mall items add for wearing.</summary>
    public int EquipLevelFree;
    public int GenGol, MinChub, CheRyuk, SimMek;
    public bool Dead;
    public bool InTitan;
}
