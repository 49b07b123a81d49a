/*
 * Draws one page of the tournament's tree from the session's standings: page 0 is the semifinals,
 * 1 to 4 are the groups. A tab calls Turn, which stores the page and shows the window, and Build
 * then chooses the control ids and makes a GuildBracket for that page.
 */
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The tournament's tree: a page for the semifinals, and one for each group.</summary>
internal sealed class StandingsWindow(LegacyKit kit) : GuildWindow(kit, "GDTournament")
{
    private static readonly string[] tabs = ["SEMIFINAL", "AGROUP", "BGROUP", "CGROUP", "DGROUP"];

    /// <summary>
    /// Controls that depend on the page or the standings. Statics leaves them out, and Build adds
    /// those that apply. The numbers are a first value and a count: 0 and 5 give GDT_MAINMARK0 to
    /// GDT_MAINMARK4.
    /// </summary>
    private static readonly string[] changing =
    [
        .. Numbered("GDT_MAIN", 1, 2), .. Numbered("GDT_MAINMARK", 0, 5), .. Numbered("GDT_MAINMENBER", 1, 4),
        .. Numbered("GDT_SECONDMARK", 0, 9), .. Numbered("GDT_SECONDMEMBER", 1, 8), .. Numbered("GDT_LINE", 1, GuildBracket.Lines),
    ];

    private int page;

    public override bool HoldsDeal => true;

    public void Turn(int to)
    {
        page = to;
        Show();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var (marks, names) = page == 0 ? ("GDT_MAINMARK", "GDT_MAINMENBER") : ("GDT_SECONDMARK", "GDT_SECONDMEMBER");
        var bracket = new GuildBracket(Client.GTour.Standings, Client.GTour.CurTournament, page);
        var win = Framed(layout, CloseDeal);
        Statics(layout, win, skip: changing);
        layout.Basic(win, layout.Control(page == 0 ? "GDT_MAIN1" : "GDT_MAIN2"));
        foreach (var line in bracket.Lit) layout.Basic(win, layout.Control($"GDT_LINE{line + 1}"));
        // Place 0 is the winner's, so slot 0 of the bracket uses mark 1 and name 1.
        if (bracket.Winner is { } winner) Mark(0, winner.Mark);
        foreach (var (slot, (guild, color)) in bracket.Slots)
        {
            Mark(slot + 1, guild.Mark);
            ProperName(layout, win, names + (slot + 1), guild.Name, color);
        }
        if (bracket.Slots.Count == 0)
        {
            var size = layout.Point(0).Size;
            LegacyLayout.Label(win, "ยังไม่มีกิลด์ในสายนี้", 0, size.Y - 30, size.X, 18, Hint, LegacyAlign.Centre);
        }
        foreach (var (number, tab) in tabs.Index()) Tab(layout, win, $"GDT_{tab}_PUSHUPBTN", number == page, () => Turn(number));
        return win;

        void Mark(int place, uint mark)
        {
            // A guild with mark 0 gets no picture, but its name is still written.
            if (mark != 0) GuildMarkImage.Add(win, $"mark {place}", mark, layout.Point(layout.Control(marks + place)).Min);
        }
    }

    private static IEnumerable<string> Numbered(string id, int first, int count) => Enumerable.Range(first, count).Select(n => id + n);
}
