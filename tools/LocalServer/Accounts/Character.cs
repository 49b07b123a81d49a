using System.Text.Json.Serialization;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>One character as the book keeps it. Its id is also its object id in the world.</summary>
public sealed class Character
{
    public uint Id { get; init; }
    public string Name { get; set; } = "";

    public byte Gender { get; set; } // 0 man, 1 woman
    public byte Hair { get; set; }
    public byte Face { get; set; }

    /// <summary>Its place on the selection screen.</summary>
    public byte Slot { get; init; }

    public ushort Level { get; set; } = 1;
    public byte Stage { get; set; }
    public uint Life { get; set; }
    public uint Mana { get; set; }
    public long Exp { get; set; }

    /// <summary>The points gained with levels that the player has allotted.</summary>
    public Attributes Allotted { get; set; }

    /// <summary>Points from mall goods; they pay for lowering abilities.</summary>
    public uint SkillPoints { get; set; }

    public uint BadFame { get; set; }
    public uint Money { get; set; }
    public uint MallMoney { get; set; }
    public uint Gold { get; set; }
    public uint Platinum { get; set; }

    public ushort Map { get; set; }
    public ushort X { get; set; } // cm
    public ushort Z { get; set; } // cm

    /// <summary>The channel of the map above, from 0. Each login chooses one.</summary>
    [JsonIgnore] public int Channel { get; private set; }

    /// <summary>The save point, where the character revives; null for where new characters begin.</summary>
    public Spot? Home { get; set; }

    /// <summary>Changed only by an <see cref="Exchange"/>, as is its money.</summary>
    public List<Item> Items { get; init; } = [];
    public List<Skill> Skills { get; init; } = [];
    public Sections Sections { get; init; } = new();

    /// <summary>The character's own attributes, without those of equipment.</summary>
    public Attributes Attributes() => Allotted + new Attributes(Growth.BaseValue, Growth.BaseValue, Growth.BaseValue, Growth.BaseValue);

    public int FreePoints() => (int)Math.Max(0, Growth.PointsForLevel * (Level - 1) - Allotted.Sum());

    /// <summary>The equipped items, weapon included.</summary>
    public IEnumerable<Item> Worn() => Items.Where(item => Slots.IsWorn(item.Position));

    public Skill? SkillAt(int position) => Skills.Find(skill => skill.Position == position);

    /// <summary>Puts a changed skill in the place of the one with its id.</summary>
    public void Keep(Skill changed) => Skills[Skills.FindIndex(skill => skill.Id == changed.Id)] = changed;

    public void MakeHome(ushort map, COMPRESSEDPOS spot) => Home = new(map, spot.wx, spot.wz);

    public void StandOn(ushort map, COMPRESSEDPOS spot, int channel = 0)
    {
        Map = map;
        Channel = channel;
        X = spot.wx;
        Z = spot.wz;
    }

    /// <param name="X">In cm, as is Z.</param>
    public sealed record Spot(ushort Map, ushort X, ushort Z);

    /// <param name="Position">Slot position; those of skills begin at 600.</param>
    public sealed record Skill(uint Id, ushort Kind, ushort Position, byte Level)
    {
        /// <summary>Towards the skill's next level.</summary>
        public uint Exp { get; init; }

        /// <summary>Its places on the quick bar, as the client packs them.</summary>
        public ushort Quick { get; init; }

        public ushort Option { get; init; }

        public MUGONGBASE ToWire() => new()
        {
            dwDBIdx = Id,
            wIconIdx = Kind,
            Position = Position,
            Sung = Level,
            ExpPoint = Exp,
            QuickPosition = Quick,
            OptionIndex = Option,
        };
    }
}
