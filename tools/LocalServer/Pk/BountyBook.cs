using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The open cases, the oldest first. A character has one at most.</summary>
public sealed class BountyBook
{
    public List<Bounty> Bounties { get; init; } = [];
    public uint LastId { get; set; }

    public static BountyBook Of(World world) => world.Book.Sections.Of<BountyBook>();

    public Bounty? Find(uint id) => Bounties.Find(bounty => bounty.Id == id);

    public Bounty? Against(uint character) => Bounties.Find(bounty => bounty.Outlaw == character);

    public IEnumerable<Bounty> HuntedBy(uint character) => Bounties.Where(bounty => bounty.IsHuntedBy(character));

    /// <summary>A further prize on the same outlaw is added to the first. Outlaws lose their own rights to hunt.</summary>
    public void Put(uint outlaw, string name, uint prize)
    {
        var bounty = Against(outlaw);
        if (bounty == null) Bounties.Add(bounty = new(++LastId, outlaw, name));
        bounty.Prize = (uint)Math.Min(uint.MaxValue, (long)bounty.Prize + prize);
        DropRights(outlaw);
    }

    public void DropRights(uint character) => Bounties.ForEach(bounty => bounty.Hunters.Remove(character));
}

public sealed record Bounty(uint Id, uint Outlaw, string Name)
{
    public uint Prize { get; set; }

    /// <summary>The characters with the right to hunt the outlaw, and the day on which each bought it.</summary>
    public Dictionary<uint, string> Hunters { get; init; } = [];

    public bool IsHuntedBy(uint character) => Hunters.ContainsKey(character);

    public void WriteRight(ByteWriter w, uint hunter)
    {
        w.U32(Id);
        w.U32(Outlaw);
        w.Str(Name, WantedSession.NameSize);
        w.Str(Hunters[hunter], WantedSession.DateSize);
    }
}
