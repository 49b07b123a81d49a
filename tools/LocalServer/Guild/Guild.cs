using System.Text.Json.Serialization;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>One guild as the book keeps it.</summary>
public sealed class Guild
{
    public uint Id { get; init; }
    public string Name { get; init; } = "";
    public string Intro { get; set; } = "";
    public string Notice { get; set; } = "";
    public byte Level { get; set; } = 1;

    /// <summary>The map on which its warehouse stands.</summary>
    public ushort Home { get; set; }
    public Mark? Mark { get; set; }

    /// <summary>The master first.</summary>
    public List<Fellow> Members { get; init; } = [];

    public int Points { get; set; }
    public int Hunted { get; set; }

    /// <summary>Students who have outgrown their training, and whose gift the master has not yet taken.</summary>
    public int Celebrations { get; set; }
    public List<PlusTime> PlusTimes { get; init; } = [];

    /// <summary>Changed only by an <see cref="Exchange"/> of its <see cref="GuildStore"/>, as is its money.</summary>
    public List<Item> Items { get; init; } = [];
    public uint Money { get; set; }

    /// <summary>Whether it is listed in the registry of guilds that take trainees.</summary>
    public bool Recruits { get; set; }
    public List<uint> Applicants { get; init; } = [];

    public uint Victories { get; set; }
    public uint Draws { get; set; }
    public uint Defeats { get; set; }

    /// <summary>Data that other features keep about this guild.</summary>
    public Sections Sections { get; init; } = new();

    [JsonIgnore]
    public Fellow Master => Members[0];

    public Fellow? Member(uint character) => Members.Find(member => member.Id == character);

    public int Count(byte rank) => Members.Count(member => member.Rank == rank);

    public bool HasRoomFor(byte rank) => rank == GuildSession.Student
        ? Count(rank) < GuildSession.StudentMax
        : Members.Count - Count(GuildSession.Student) < Level * GuildSession.MembersPerLevel;

    /// <summary>A member. Name and level are those of the last time they were online.</summary>
    public sealed class Fellow
    {
        public uint Id { get; init; }
        public string Name { get; set; } = "";
        public ushort Level { get; set; }
        public byte Rank { get; set; }
        public string Nickname { get; set; } = "";
    }

    /// <param name="Entry">Index in the table of offers, from 1.</param>
    public sealed record PlusTime(int Entry, int Kind, int Bonus, DateTime End);
}
