using VQ.Net;

namespace VQ.LocalServer;

/// <summary>One character as the book keeps it. Its id is also its object id in the world.</summary>
public sealed class Character
{
    public uint Id { get; init; }
    public string Name { get; init; } = "";

    public byte Gender { get; init; } // 0 man, 1 woman
    public byte Hair { get; init; }
    public byte Face { get; init; }

    /// <summary>Its place on the selection screen.</summary>
    public byte Slot { get; init; }

    public ushort Level { get; set; } = 1;
    public byte Stage { get; set; }
    public uint Life { get; set; }
    public uint Mana { get; set; }
    public long Exp { get; set; }
    public uint Money { get; set; }

    public ushort Map { get; set; }
    public ushort X { get; set; } // cm
    public ushort Z { get; set; } // cm

    /// <summary>Where it asked to log in and to rise again; null for where new characters begin.</summary>
    public Spot? Home { get; set; }

    public List<Item> Items { get; init; } = [];
    public List<Skill> Skills { get; init; } = [];

    /// <summary>What it wears and what it fights with.</summary>
    public IEnumerable<Item> Worn() => Items.Where(item => item.Position is >= ProtoConst.TP_WEAR_START and < ProtoConst.TP_WEAR_START + ProtoConst.SLOT_WEAR_NUM);

    public void MakeHome(ushort map, COMPRESSEDPOS spot) => Home = new(map, spot.wx, spot.wz);

    public void StandOn(ushort map, COMPRESSEDPOS spot) => (Map, X, Z) = (map, spot.wx, spot.wz);

    /// <param name="X">In cm, as is Z.</param>
    public sealed record Spot(ushort Map, ushort X, ushort Z);

    /// <param name="Id">Unique among all items of the book.</param>
    /// <param name="Position">One space for all slots: the bag from 0, worn things from 80.</param>
    public sealed record Item(uint Id, ushort Kind, ushort Position, uint Count);

    /// <param name="Position">From 600 on.</param>
    public sealed record Skill(uint Id, ushort Kind, ushort Position, byte Level);
}
