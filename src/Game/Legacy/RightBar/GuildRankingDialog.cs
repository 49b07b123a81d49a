/*
 * Supplies the guild ranking to RankingDialog: the document, the headings, the rows and how one
 * row is filled. The data is read from the session each time, and without a game the list is empty
 * and the count of arrivals 0.
 */
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The best guilds.</summary>
internal sealed class GuildRankingDialog(LegacyKit kit) : RankingDialog(kit)
{
    protected override string Document => "GuildRankingDlg";

    protected override string Prefix => "RKG";

    protected override string[] Headings { get; } =
        ["RANK_NUM", "CHANGES", "GUILDSIDE", "GUILD_MARK", "GUILD_NAME", "RANK_POINT", "MEMBER_COUNT", "MASTER_NAME"];

    protected override IReadOnlyList<LiveMiscSession.Top> Rows => LegacyKit.Game?.LiveMisc.MunpTop ?? [];

    /// <summary>
    /// Rows can only have entries when there is a game, which is why Game! holds here.
    /// </summary>
    protected override string Time => Rows.Count > 0 ? LegacyKit.Game!.LiveMisc.MunpTopTime : "";

    protected override int Arrivals => LegacyKit.Game?.LiveMisc.MunpTopArrived ?? 0;

    /// <summary>
    /// The index must lie within Rows. The cells are written one after another, so the calls have
    /// to keep the order of Headings.
    /// </summary>
    protected override void Fill(RankingRow row, int index)
    {
        var guild = Rows[index];
        row.Standing(guild);
        row.Mark((uint)guild.ObjectId);
        row.Text(guild.Name1, RankingRow.NameColor(guild.Key, index));
        row.Text(GameText.Num(guild.Data1), RankingRow.Points);
        row.Text($"{guild.Data2}", RankingRow.Points);
        row.Name(guild.Name2, Color.White);
    }
}
