using static VQ.Net.GuildSession;

namespace VQ.Net;

/// <summary>A member of the hero's guild.</summary>
public sealed class GuildMember
{
    public uint Id { get; init; }
    public string Name { get; init; } = "";
    public ushort Level { get; internal set; }
    public byte Rank { get; internal set; }
    public bool Online { get; internal set; }

    /// <summary>Later entries have higher numbers.</summary>
    public int Order { get; init; }
}

/// <summary>The guild's members, and who of them holds the one post of vice master and the two of senior.</summary>
public sealed class GuildRoster
{
    /// <summary>Answers of <see cref="IsVacancy"/> that are no slot.</summary>
    public const int NoSlotNeeded = 3, NoVacancy = 4;

    private const int ViceSlot = 0, FirstSeniorSlot = 1, OnlineWeight = 10;

    private readonly List<GuildMember> members = [];
    private readonly uint[] rankSlots = new uint[3];
    private int order;

    /// <summary>In the order of arrival.</summary>
    public IReadOnlyList<GuildMember> Members => members;

    public int StudentCount => members.Count(member => member.Rank == Student);

    public IEnumerable<string> StudentNames => members.Where(member => member.Rank == Student).Select(member => member.Name);

    public GuildMember? Find(uint id) => members.Find(member => member.Id == id);

    /// <summary>False for a player who is already listed, whose entry stays as it is, and when the list is full.</summary>
    public bool AddMember(uint id, string name, ushort level, byte rank, bool online)
    {
        if (Find(id) != null || members.Count >= BoundedCollections.MaxEntries) return false;
        members.Add(new() { Id = id, Name = name, Level = level, Rank = rank, Online = online, Order = order++ });
        TakeSlot(rank == ViceMaster ? ViceSlot : IsVacancy(rank), id);
        return true;
    }

    public void DeleteMember(uint id)
    {
        if (Find(id) is not { } member) return;
        ResetRankSlot(id, member.Rank);
        members.Remove(member);
    }

    public void ChangeRank(uint id, byte rank)
    {
        var vacancy = IsVacancy(rank);
        if (vacancy == NoVacancy || Find(id) is not { } member) return;
        ResetRankSlot(id, member.Rank);
        member.Rank = rank;
        TakeSlot(vacancy, id);
    }

    /// <summary>The slot that one more member of this rank would take. There is none for students and the master.</summary>
    public int IsVacancy(int toRank) => toRank switch
    {
        MemberRank => NoSlotNeeded,
        Senior when Array.IndexOf(rankSlots, 0u, FirstSeniorSlot) is >= 0 and int slot => slot,
        ViceMaster when rankSlots[ViceSlot] == 0 => ViceSlot,
        _ => NoVacancy,
    };

    /// <summary>By rank, being online counting as one rank more; among equals the newest first.</summary>
    public List<GuildMember> Sorted() =>
        [.. members.OrderByDescending(member => member.Rank + (member.Online ? OnlineWeight : 0)).ThenByDescending(member => member.Order)];

    internal void Clear()
    {
        members.Clear();
        Array.Clear(rankSlots);
    }

    private void TakeSlot(int slot, uint id)
    {
        if (slot < rankSlots.Length) rankSlots[slot] = id;
    }

    private void ResetRankSlot(uint id, int rank)
    {
        var slot = rank == ViceMaster ? ViceSlot : rank == Senior ? Array.IndexOf(rankSlots, id, FirstSeniorSlot) : -1;
        if (slot >= 0) rankSlots[slot] = 0;
    }
}
