using VQ.Net;

namespace VQ.LocalServer;

/// <summary>All parties, as the book keeps them.</summary>
public sealed class PartyBook
{
    public List<Party> Parties { get; init; } = [];
    public uint LastId { get; set; }

    public static PartyBook Of(World world) => world.Book.Sections.Of<PartyBook>();

    public Party? Find(uint id) => Parties.Find(party => party.Id == id);

    public Party? PartyOf(uint character) => Parties.Find(party => party.Has(character));

    public Party Found(uint master, PARTY_ADDOPTION wish)
    {
        var party = new Party
        {
            Id = ++LastId,
            Theme = wish.szTheme,
            MinLevel = wish.wMinLevel,
            MaxLevel = wish.wMaxLevel,
            Public = wish.bPublic != 0,
            Limit = wish.wLimitCount,
            LootRule = wish.bOption,
        };
        party.Seat(master);
        Parties.Add(party);
        return party;
    }
}
