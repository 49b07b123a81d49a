using System.Text.Json.Serialization;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Up to seven characters who hunt together. It outlasts their logouts.</summary>
public sealed class Party
{
    /// <summary>The rules for loot: the hero who hurt the monster most keeps it, or the members nearby get it in turn.</summary>
    public const byte ToFinder = 0, InTurn = 1;

    public uint Id { get; init; }

    /// <summary>By slot, the master first; 0 in an empty one. Clients fill their slots in the same way.</summary>
    public uint[] Slots { get; init; } = new uint[PartyMember.Slots];

    public string Theme { get; init; } = "";
    public ushort MinLevel { get; init; }
    public ushort MaxLevel { get; init; }
    public bool Public { get; init; }
    public int Limit { get; init; }
    public byte LootRule { get; init; }

    /// <summary>Items that were given in turn.</summary>
    [JsonIgnore] public int Turns { get; set; }

    [JsonIgnore] public uint Master => Slots[0];
    [JsonIgnore] public bool Full => Slots.Count(id => id != 0) >= Limit;

    public bool Has(uint id) => id != 0 && Slots.Contains(id);

    /// <summary>The members who are on a map just now.</summary>
    public IEnumerable<Hero> Heroes(World world) => world.Heroes.Where(hero => Has(hero.Id));

    public void Seat(uint id) => Slots[Array.IndexOf(Slots, 0u)] = id;

    public void Unseat(uint id) => Slots.AsSpan().Replace(id, 0u);

    public void HandOver(uint id)
    {
        var slot = Array.IndexOf(Slots, id);
        (Slots[0], Slots[slot]) = (Slots[slot], Slots[0]);
    }
}
