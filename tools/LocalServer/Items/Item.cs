using System.Text.Json.Serialization;

namespace VQ.LocalServer;

/// <summary>One item or stack in one slot. It never changes: an <see cref="Exchange"/> puts another in its place.</summary>
/// <param name="Id">Unique among all items of the book; 0 for one that has no owner yet.</param>
/// <param name="Position">One space for all slots: see <see cref="Slots"/>.</param>
/// <param name="Count">Number of pieces in a stack; 0 for items that can't be stacked.</param>
public sealed record Item(uint Id, ushort Kind, ushort Position, uint Count)
{
    /// <summary>The value of a socket without a gem.</summary>
    public const uint EmptySocket = 1;

    public const int MostSockets = 5;

    /// <summary>The <see cref="Maker"/> of what was found.</summary>
    public const string MadeByMonster = "monster";

    private const JsonIgnoreCondition IfUnset = JsonIgnoreCondition.WhenWritingDefault;

    [JsonIgnore]
    public uint Pieces => Math.Max(1, Count);

    /// <summary>A mall good whose seal is not broken: it can't be used yet.</summary>
    [JsonIgnore(Condition = IfUnset)]
    public bool Sealed { get; init; }

    /// <summary>A costume that is worn. It stays in the mall bag.</summary>
    [JsonIgnore(Condition = IfUnset)]
    public bool InUse { get; init; }

    /// <summary>Lifetime of a mall item that expires, counted from when its seal was broken.</summary>
    public MallEffect? Time { get; init; }

    /// <summary>By a lock stone: it can't be thrown away or sold.</summary>
    [JsonIgnore(Condition = IfUnset)]
    public bool Locked { get; init; }

    /// <summary>It lies in the mall storage, and its owner hasn't seen it yet.</summary>
    [JsonIgnore(Condition = IfUnset)]
    public bool Present { get; init; }

    /// <summary>Its places on the quick bar, as the client packs them.</summary>
    [JsonIgnore(Condition = IfUnset)]
    public ushort Quick { get; init; }

    /// <summary>Shown as "+N".</summary>
    [JsonIgnore(Condition = IfUnset)]
    public uint Grade { get; init; }

    /// <summary>0 to 4; null for plain things.</summary>
    public int? Quality { get; init; }

    /// <summary>Up to three numbers of the quality's extras.</summary>
    public int[]? Entries { get; init; }

    /// <summary>Who made it rare, and who forged its option.</summary>
    public string? Maker { get; init; }
    public string? Smith { get; init; }

    /// <summary>The bonus that was forged into it.</summary>
    public ItemBonus? Option { get; init; }

    /// <summary>The key of its option's record, where that isn't its own id.</summary>
    public uint? OptionId { get; init; }

    /// <summary>The bonus of a rare item.</summary>
    public ItemBonus? Rare { get; init; }

    /// <summary>For each socket its gem's kind, or <see cref="EmptySocket"/>.</summary>
    public uint[]? Sockets { get; init; }

    /// <summary>The pet that it summons, once it has been out.</summary>
    public PetValues? Pet { get; init; }

    /// <summary>The titan that it calls.</summary>
    public TitanValues? Titan { get; init; }

    /// <summary>Endurance of a piece of titan equipment.</summary>
    public uint? Endurance { get; init; }

    /// <summary>Something to be given: the exchange finds its id and its slot.</summary>
    public static Item New(int kind, uint count = 1) => new(0, (ushort)kind, 0, count);
}
