using static VQ.Game.Legacy.BarArt;

namespace VQ.Game.Legacy;

/// <summary>The pairs of the players' tournament, round by round, as chat markers tell them.</summary>
internal sealed class BracketWindow(LegacyKit kit) : LegacyWindow(kit)
{
    private const int MostRounds = 8, MostMatches = 64, OnPage = 13;
    private const byte FirstWon = 0, SecondWon = 1, Undecided = 2;
    private const float Width = 340, Top = 110, Step = 22;

    private static readonly Color won = Rgb(0x66FF88), lost = Rgb(0x99A0AD), plain = Rgb(0xEFE7D0);

    private readonly List<Round> rounds = [];
    /// <summary>
    /// The view and page count from 0 and are shown with 1 added. The announced count may differ
    /// from the number of rounds that arrived.
    /// </summary>
    private int count = 1, view, page;

    protected override string Document => BarArt.Document;

    public void OnMarker(string marker)
    {
        if (Fields(marker, "@PTBR@") is [var label, ..])
        {
            // One more than can be shown, which takes the matches of all further ones.
            if (rounds.Count <= MostRounds) rounds.Add(new(label, []));
        }
        else if (Fields(marker, "@PTBM@") is { } match && rounds is [.., { Matches: { Count: < MostMatches } matches }])
            matches.Add(new(match.ElementAtOrDefault(1) ?? "", match.ElementAtOrDefault(2) ?? "",
                match.Length > 3 ? (byte)LegacyRight.Atoi(match[3], 0) : Undecided));
        else if (Fields(marker, "@PTBE@") != null) Turn(count - 1, 0);
        else if (MarkerNumber(marker, "@PTB@") is { } announced)
        {
            count = Math.Clamp(announced, 1, MostRounds);
            rounds.Clear();
        }
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        // A new announcement can lower count while a later round is in view, so the place is
        // brought back into range here.
        view = Math.Min(view, count - 1);
        // An announced round that hasn't arrived is shown as an empty one.
        var round = rounds.ElementAtOrDefault(view) ?? new("", []);
        // Rounds up: 13 matches fill 1 page, 14 need 2 and 64 need 5. An empty round still has 1
        // page.
        var pages = Math.Max(1, (round.Matches.Count + OnPage - 1) / OnPage);
        page = Math.Min(page, pages - 1);
        var shown = round.Matches.Skip(page * OnPage).Take(OnPage).ToArray();
        // Thirteen matches give 22 * 13 + 84 = 370; two or fewer fall below 130 and get that
        // height.
        var height = Math.Max(Step * shown.Length + 84, 130);

        var win = FromTop(Kit, "bracket", new Vector2(Width, height), Top);
        Pic(win, "( 363 0 0 256 256 )", 0, 0, Width, height, Color.White, "ptbracket");
        LegacyKit.HitArea(win, "bracket", 0, 0, Width, height);
        LegacyKit.AutoClose(layout, win, "bracket", Hide);
        AddLabel(win, "สายการแข่งขัน", 14, 7, 326, 19, Rgb(0xFFD700));
        CloseBox(win, 314, 6, Hide);
        Arrow(win, "prev round", "[<]", new(14, 30, 26, 18), view > 0, () => Turn(view - 1, 0));
        AddLabel(win, $"{round.Label}  ({view + 1}/{count})", 46, 30, 250, 18, Rgb(0xFFE080));
        Arrow(win, "next round", "[>]", new(300, 30, 26, 18), view < count - 1, () => Turn(view + 1, 0));
        foreach (var (i, match) in shown.Index()) DrawMatch(win, match, 52 + i * Step);
        if (shown.Length == 0)
        {
            AddLabel(win, "-", 20, 52, 320, 17, Rgb(0x888899));
            AddLabel(win, "ยังไม่มีการแข่งขัน", 34, 52, 290, 17, Rgb(0x888899));
        }
        Arrow(win, "prev page", "[<<]", new(14, height - 24, 52, 18), page > 0, () => Turn(view, page - 1));
        AddLabel(win, $"{page + 1}/{pages}", 76, height - 24, 64, 18, plain);
        Arrow(win, "next page", "[>>]", new(150, height - 24, 50, 18), page < pages - 1, () => Turn(view, page + 1));
        return win;
    }

    private static string[]? Fields(string marker, string prefix) =>
        marker.StartsWith(prefix, StringComparison.Ordinal) ? marker[prefix.Length..].Split('|') : null;

    private static void DrawMatch(Node win, Match match, float y)
    {
        // A win for the second side counts only if it has a name. A first player without an
        // opponent can still be drawn as the winner, and results other than 0 and 1 leave both
        // names plain.
        var (first, second) = match switch
        {
            { Result: FirstWon } => (won, lost),
            { Result: SecondWon, Second: not "" } => (lost, won),
            _ => (plain, plain),
        };
        Strip(win, 10, y + 8, 6, 2, Color.Bytes(200, 165, 60, 220));
        LocalizedLabel.Preserve(AddLabel(win, match.First, 20, y, 130, 17, first));
        if (match.Second == "") return;
        AddLabel(win, "vs", 150, y, 15, 17, Rgb(0xC8A83C));
        LocalizedLabel.Preserve(AddLabel(win, match.Second, 172, y, 152, 17, second));
    }

    /// <summary>
    /// An arrow that leads nowhere is still drawn, but dimmed and without a click action.
    /// </summary>
    private static void Arrow(Node win, string name, string text, Rect box, bool leads, Action turn)
    {
        AddLabel(win, text, box.X, box.Y, box.Width, box.Height, Rgb(leads ? 0x66CCFF : 0x556677));
        LegacyKit.HitArea(win, name, box.X, box.Y, box.Width, box.Height).OnClick = leads ? _ => turn() : null;
    }

    /// <summary>
    /// The place is stored even when the window can't be shown. Build limits it later, so callers
    /// needn't know how many pages there are.
    /// </summary>
    private void Turn(int toRound, int toPage)
    {
        view = toRound;
        page = toPage;
        if (LegacyRight.Available) Show();
    }

    private sealed record Match(string First, string Second, byte Result);

    private sealed record Round(string Label, List<Match> Matches);
}
