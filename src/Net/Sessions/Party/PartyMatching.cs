/*
 * Asks the server for the parties open to members near a level and keeps its last answer in Rows.
 * Ask only sends; Receive later replaces the rows, sets Session.PartyNotice and touches the
 * session. Row flattens each packet entry into a PublicParty.
 */
namespace VQ.Net;

/// <summary>The public parties that the server last listed.</summary>
internal sealed class PartyMatching(DungeonSession session) : DungeonFeature(session)
{
    private const int EmptyLength = 111;

    public List<PublicParty> Rows { get; } = [];

    public bool Ask(int level) => Send(MP.PARTY, P.MP_PARTY_MATCHING_INFO, new MSG_WORD { wData = (ushort)level });

    public bool Receive(Packet p)
    {
        if (p.Protocol != P.MP_PARTY_MATCHING_INFO) return false;
        var r = p.AfterObject();
        int count = r.U16();
        // The expected length grows with the count: two entries need EmptyLength plus twice Room.
        // A shorter packet counts as handled, but the old rows stay.
        if (!AtLeast(p, EmptyLength + count * PARTY_MATCHING_ENTRY.Room)) return true;

        Rows.Clear();
        for (var i = 0; i < count; i++)
        {
            var entry = r.Record<PARTY_MATCHING_ENTRY>();
            // Entries without a party number or a first member are skipped.
            if (entry.Options.dwPartyIndex != 0 && entry.Members[0] != 0) Rows.Add(Row(entry));
        }
        Session.PartyNotice = Rows.Count > 0 ? "" : "ไม่มีปาร์ตี้เปิดรับสมาชิก";
        Session.Touch();
        return true;
    }

    private static PublicParty Row(PARTY_MATCHING_ENTRY entry) => new()
    {
        Id = entry.Options.dwPartyIndex,
        Master = entry.Members[0],
        Name = entry.MasterName,
        Theme = entry.Options.szTheme.ReplaceLineEndings(" "),
        Min = entry.Options.wMinLevel,
        Max = entry.Options.wMaxLevel,
        Limit = entry.Options.wLimitCount,
        Distribution = entry.Options.bOption,
        IsPublic = entry.Options.bPublic != 0,
        Count = entry.Members.Count(id => id != 0),
    };
}
