using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The best heroes, and below them the hero's own entry.</summary>
internal sealed class HeroRankingDialog(LegacyKit kit) : RankingDialog(kit)
{
    private const float OwnRowLeft = 7, OwnRowTop = 418;

    protected override string Document => "RankingDlg";

    protected override string Prefix => "RK";

    protected override string[] Headings { get; } =
        ["RANK_NUM", "CHANGES", "GUILDSIDE", "CHAR_NAME", "RANK_POINT", "CHAR_LEVEL", "GUILD_NAME"];

    protected override IReadOnlyList<LiveMiscSession.Top> Rows => LegacyKit.Game?.LiveMisc.HeroTop ?? [];

    protected override string Time => LegacyKit.Game?.LiveMisc.HeroTopTime ?? "";

    protected override int Arrivals => LegacyKit.Game?.LiveMisc.HeroTopArrived ?? 0;

    protected override void Fill(RankingRow row, int index)
    {
        var hero = Rows[index];
        row.Standing(hero);
        row.Name(hero.Name1, RankingRow.NameColor(hero.Key, index));
        row.Text(GameText.Num(hero.Data1), RankingRow.Points);
        row.Text($"{hero.Data2}");
        row.Text(hero.Name2);
    }

    // Looks for the hero on the page that is shown. After the player has turned the page, the search goes on to the end of the list,
    // unless the last page is full.
    protected override void AddBelow(LegacyLayout layout, Node win, float[] widths)
    {
        var first = Page * PageLines;
        var end = Turned && Rows.Count % PageLines != 0 ? Rows.Count : Math.Min(Rows.Count, first + PageLines);
        for (var index = first; index < end; index++)
        {
            var hero = Rows[index];
            if (hero.Name1 != LegacyKit.Game?.World?.HeroName) continue;
            var row = new RankingRow(layout, win, widths, OwnRowLeft, OwnRowTop);
            row.Standing(hero);
            row.Text(hero.Name1, RankingRow.NameColor(hero.Key, index));
            row.Text(GameText.Num(hero.Data1), RankingRow.Points);
            row.Text($"{hero.Data2}");
        }
    }
}
