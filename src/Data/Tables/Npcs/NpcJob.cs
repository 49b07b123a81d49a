namespace VQ.Data;

/// <summary>The jobs of NPCs. They decide what the links in an NPC's talk do.</summary>
public static class NpcJob
{
    public const int Dealer = 1;
    /// <summary>Keeps the guilds.</summary>
    public const int Munpa = 3;
    /// <summary>Keeps the warehouse.</summary>
    public const int Changgo = 4;
    public const int Wanted = 9;
    /// <summary>Keeps the training ground.</summary>
    public const int Suryun = 10;
    public const int Symbol = 11;
    public const int Castle = 12;
    public const int Titan = 14;
    /// <summary>The travelling merchant.</summary>
    public const int Bobusang = 15;
}
