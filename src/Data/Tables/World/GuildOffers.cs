using VQ.Net;

namespace VQ.Data;

/// <summary>The table of the plus times that guilds can buy. Its first row holds their number.</summary>
public static class GuildOffers
{
    private const int Cells = 6;

    public static PlusTimeOffer[] Read(TableRow[] rows) =>
    [
        .. rows.Skip(1).Where(row => row.Length >= Cells).Take(rows.Length == 0 ? 0 : rows[0].Int(0))
            .Select(row => new PlusTimeOffer(row.Int(0), row.Int(1), row.Int(3), row.Int(4), row.Int(5))),
    ];
}
