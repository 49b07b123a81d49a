using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>What the two rankings share: pages of twenty rows, and the cells that they are made of.</summary>
internal abstract class RankingDialog(LegacyKit kit) : LegacyWindow(kit)
{
    protected const int PageLines = 20;

    private const int MostPages = 5;
    private const float FirstRow = 45, FirstColumn = 5;

    private int arrivals, tab;

    /// <summary>Counted from 0. New data shows the first page, whichever button is pushed.</summary>
    protected int Page { get; private set; }

    /// <summary>The shown page was reached by turning pages, or new data has arrived.</summary>
    protected bool Turned { get; private set; }

    /// <summary>Prefix of the control ids in the document.</summary>
    protected abstract string Prefix { get; }

    /// <summary>The headings that give the columns their widths.</summary>
    protected abstract string[] Headings { get; }

    protected abstract IReadOnlyList<LiveMiscSession.Top> Rows { get; }

    protected abstract string Time { get; }

    protected abstract int Arrivals { get; }

    public void Toggle()
    {
        arrivals = Arrivals;
        if (Open) Hide();
        else if (Show()) TurnTo(tab, turned: tab != 0);
    }

    public void Tick()
    {
        if (!Open || arrivals == Arrivals) return;
        arrivals = Arrivals;
        TurnTo(0);
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.Frame(layout, Document, Hide);
        StaticsAligned(layout, win);
        LegacyLayout.Label(win, Time, 410, 8, 90, 16, Color.Bytes(135, 210, 255));

        var widths = Array.ConvertAll(Headings, heading => layout.Point(layout.Control($"{Prefix}_STC_{heading}")).Width);
        var first = Page * PageLines;
        for (var index = first; index < Math.Min(Rows.Count, first + PageLines); index++)
            Fill(new RankingRow(layout, win, widths, FirstColumn, FirstRow + RankingRow.Height * (index - first)), index);
        AddBelow(layout, win, widths);
        if (Rows.Count == 0)
            LegacyLayout.Label(win, "ยังไม่มีผู้ติดอันดับ", 0, 190, layout.Point(0).Width, 18, Ui.TextMain, LegacyAlign.Centre);

        var pages = Rows.Count == 0 ? MostPages : Math.Min(MostPages, (Rows.Count + PageLines - 1) / PageLines);
        foreach (var page in Enumerable.Range(0, pages))
            Btn(layout, win, $"{Prefix}_BTN_PAGE{page + 1:00}", () => TurnTo(tab = page))?.Pushed = page == tab;
        return win;
    }

    /// <param name="index">The row's index in the whole list.</param>
    protected abstract void Fill(RankingRow row, int index);

    protected virtual void AddBelow(LegacyLayout layout, Node win, float[] widths) { }

    private void TurnTo(int page, bool turned = true)
    {
        Page = page;
        Turned = turned;
        Redraw();
    }
}
