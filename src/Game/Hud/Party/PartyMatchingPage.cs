/*
 * Lists the parties found by the session and lets the hero apply to one. Refresh sends the search
 * with the typed level, and the session's SteadyVersion serves as the page's version. Join applies
 * to the chosen row and JoinAny to a random fitting party; both go through Apply, which reports
 * the outcome with Say. The typed level, the selection and the scroll position live in fields, so
 * a redraw keeps them until Open resets them.
 */
using System.Globalization;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The parties that look for members, and the ways to apply to them.</summary>
internal sealed class PartyMatchingPage(HudUxel hud) : SystemsPage("ค้นหาปาร์ตี้", MenuSymbol.Shape.Search)
{
    private const string Document = "PartyMatchingDlg";
    private const float Width = 510, Height = 230, Row = 16;
    private const double RefreshSeconds = 5;
    private const int WaitSeconds = 1043, NoneFits = 1734; // messages
    private static readonly Color chosenRow = new(0.22f, 0.32f, 0.45f), ownParty = new(0, 1, 0);
    /// <summary>
    /// Offset and width of the cells, in the order in which DrawRow fills them. Both arrays need
    /// the same length, and the last column ends at 462 + 48 = 510, the list's Width.
    /// </summary>
    private static readonly (float X, float Width)[] columns = [(0, 44), (45, 211), (257, 141), (399, 62), (462, 48)];

    private string level = "0";
    private uint selection;
    /// <summary>
    /// A share from 0 to 1. The list opens at 1, and the arrow with a negative Y raises the value.
    /// </summary>
    private float position = 1;
    /// <summary>
    /// On the Clock.Unscaled scale. Open leaves it alone, so reopening the page doesn't cut the
    /// wait short.
    /// </summary>
    private double nextRefresh;

    public override int Version(GameClient game) => game.Dungeon.SteadyVersion;

    public override void Open(PageRequest request)
    {
        level = "0";
        selection = 0;
        position = 1;
    }

    public override SheetAnswer DrawSheet(RectNode layer, GameClient? game)
    {
        if (game?.World == null || LegacyLayout.Load(Document) is not { } layout) return SheetAnswer.CloseWindow;
        var session = game.Dungeon;
        var win = SystemSheet.EnlargedFrame(layer, hud.Root, layout, Document);
        DrawStatics(layout, win);
        LegacyKit.Edit(layout, win, "PARTYMATCHING_LEVEL_EDIT", level, 5, text => level = text, content: TextContent.Integer);
        DrawList(layout, win, session);
        LegacyKit.Btn(layout, win, "CMI_CLOSEBTN", hud.Systems.Close);
        LegacyKit.Btn(layout, win, "PARTYMATCHING_REFLESH_BTN", () => Refresh(session));
        LegacyKit.Btn(layout, win, "PARTYMATCHING_JOIN_BTN", () => Join(session));
        LegacyKit.Btn(layout, win, "PARTYMATCHING_RANDOMIN_BTN", () => JoinAny(session, game.World.Level));
        return SheetAnswer.Drawn;
    }

    /// <summary>
    /// Draws the static controls, and refits labels that are wider than the place the document
    /// gives them.
    /// </summary>
    private static void DrawStatics(LegacyLayout layout, Node win)
    {
        foreach (var node in layout.Children(0, "STATIC"))
        {
            layout.Basic(win, node);
            if (layout.Get(node, "TEXT") == null || layout.StaticText(win, node) is not { } label) continue;
            var place = layout.Point(node);
            // A label that fits its place stays where StaticText put it.
            if (place.Width >= label.Rt.Width) continue;
            var at = place.Min + layout.Offset(node);
            // A place without width lets the label keep its own. If it is also right-aligned, its
            // X is the label's right edge: at X 200, a label 60 wide starts at 140.
            var width = place.Width > 0 ? place.Width : label.Rt.Width;
            var endsAtPlace = place.Width == 0 && layout.Align(node) == LegacyAlign.Right;
            Ui.Box(label.Rt, endsAtPlace ? at.X - width : at.X, at.Y + 2, width, label.Rt.Height);
        }
    }

    private void DrawList(LegacyLayout layout, Node win, DungeonSession session)
    {
        var node = layout.Control("PARTYMATCHING_LIST");
        var list = HudKit.Box(Ui.Node(win, "PARTYMATCHING_LIST"), layout.Point(node));
        var scroll = Ui.ScrollArea(list, "rows", new Rect(0, 5, Width, Height));
        scroll.SetHeight(Row * session.Matching.Count);
        var content = scroll.Content!;
        // Public parties come first, then those with the lowest minimum level; equal ones keep the
        // session's order, as LINQ's sort is stable. The index is the position after sorting, and
        // gives the row its number and its height in the list.
        foreach (var (i, party) in session.Matching.OrderByDescending(party => party.IsPublic).ThenBy(party => party.Min).Index())
            DrawRow(content, i, party, party.Id == session.PartyIdx);
        if (session.Matching.Count == 0)
            HudKit.Text(content, "ยังไม่มีรายการ กดค้นหาเพื่อดูปาร์ตี้", 12, Ui.TextDim, TextAlign.MiddleCenter, new Rect(0, 0, Width, Height));

        // Restored before the handler is attached, so this assignment doesn't run it.
        scroll.Position = position;
        scroll.Moved += moved => position = moved;
        // One row as a share of the hidden height: with content 480 high, 16 / (480 - 230) =
        // 0.064. If less than a row is hidden, the divisor is Row, which makes the step 1 and
        // avoids a division by zero.
        var step = Row / Math.Max(content.Height - Height, Row);
        foreach (var arrow in layout.Children(node, "BTN"))
        {
            var by = layout.Point(arrow).Y < 0 ? step : -step;
            layout.Button(list, arrow, () => scroll.Position = position = Math.Clamp(position + by, 0, 1));
        }
    }

    private void DrawRow(RectNode content, int index, PublicParty party, bool own)
    {
        // Unchosen rows get an image too, a clear one, so that they can take clicks.
        var row = Ui.Img(content, $"party {party.Id}", party.Id == selection ? chosenRow : Color.Clear, raycast: true).Rt;
        Ui.Box(row, 0, Row * index, Width, Row).Add<LegacyKit.Click>().OnClick = _ =>
        {
            selection = party.Id;
            // Redraws the window to move the highlight to the new row.
            hud.Systems.Draw();
        };
        var color = own ? ownParty : party.IsPublic ? Color.White : PartyMemberRow.Absent;
        string[] cells = [$"{index + 1}", party.Theme, party.Name, $"{party.Min}~{party.Max}", $"{party.Count}/{party.Limit}"];
        foreach (var (i, (x, width)) in columns.Index())
        {
            var cell = LegacyLayout.Label(row, cells[i], x, 0, width, Row, color).Verbatim();
            cell.Align = TextAlign.MiddleCenter;
        }
    }

    private void Refresh(DungeonSession session)
    {
        // The fraction is cut off and 1 added, so 4.2 seconds left reads 5 and 0.3 reads 1, not 0.
        if (nextRefresh > Clock.Unscaled) Say(ItemDb.Msg(WaitSeconds, (int)(nextRefresh - Clock.Unscaled) + 1));
        else if (session.FindParties(ushort.TryParse(level, CultureInfo.InvariantCulture, out var wanted) ? wanted : 0))
            nextRefresh = Clock.Unscaled + RefreshSeconds;
    }

    private void Join(DungeonSession session)
    {
        if (selection == 0) Say(ItemDb.Msg(PartyMessageIds.NoneChosen));
        else Apply(session, session.Matching.Find(party => party.Id == selection), PartyMessageIds.NoSuchParty);
    }

    private static void JoinAny(DungeonSession session, int heroLevel)
    {
        // Both level bounds are inclusive; full and non-public parties are passed over.
        var fitting = session.Matching.FindAll(party =>
            party.IsPublic && party.Count < party.Limit && heroLevel >= party.Min && heroLevel <= party.Max);
        // With no fitting party, Next(0) returns 0 and ElementAtOrDefault gives null, which leads
        // to the NoneFits message.
        Apply(session, fitting.ElementAtOrDefault(Random.Shared.Next(fitting.Count)), NoneFits);
    }

    /// <param name="none">The message for when there is no such party.</param>
    private static void Apply(DungeonSession session, PublicParty? party, int none)
    {
        if (party == null) Say(ItemDb.Msg(none));
        else Say(session.ApplyTo(party, out var refusal) ? "ส่งคำขอแล้ว" : ItemDb.Msg(refusal));
    }

    /// <summary>
    /// Drops the line if there is no GameSystems instance.
    /// </summary>
    private static void Say(string line) => GameSystems.I?.Party.Notices.PartyFeedback(line);
}
