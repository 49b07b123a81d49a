/*
 * Stores the parties in the world's book and finds them by their own id or by a member's.
 */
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

    /// <summary>
    /// Checks nothing: the caller must have validated the options and that the master is in no
    /// party. Ids are counted up before use, so the first is 1 and 0 can mean no party.
    /// </summary>
    public Party Found(uint master, PARTY_ADDOPTION request)
    {
        var party = new Party
        {
            Id = ++LastId,
            Theme = request.szTheme,
            MinLevel = request.wMinLevel,
            MaxLevel = request.wMaxLevel,
            Public = request.bPublic != 0,
            Limit = request.wLimitCount,
            LootRule = request.bOption,
        };
        party.Seat(master);
        Parties.Add(party);
        return party;
    }
}
