/*
 * Lists one page of notes or presents and lets the player read, tick and delete them. Tab and the
 * page buttons only send requests; Begin is called once a page has come, clears the marks and
 * shows the window. Marks belong to slots and not to note ids, so they mean something only for the
 * page on which they were set. Hiding the window sets Dismissed, which Begin and Tab reset.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>One page of notes or of presents, with a check mark for each slot.</summary>
internal sealed class NoteListDialog(LegacyKit kit, NoteDialog note) : LegacyWindow(kit)
{
    private const int LongestSender = 12;
    private const float SenderWidth = 110, DateWidth = 120;

    private static readonly Color readColor = Color.Bytes(175, 178, 192);

    /// <summary>
    /// Indexed by slot, so the session's page must not have more than PerPage entries.
    /// </summary>
    private readonly bool[] check = new bool[NoteSession.PerPage];
    private bool checkAll;

    /// <summary>The player has closed it. A page that still comes then doesn't open it again.</summary>
    public bool Dismissed { get; private set; }

    protected override string Document => "Note";

    private static NoteSession? Session => LegacyKit.Game?.Note;

    private static IReadOnlyList<NoteSession.Note?> Slots => Session?.Rows ?? [];

    /// <summary>Shows the page that has just come.</summary>
    public void Begin()
    {
        Array.Clear(check);
        checkAll = false;
        Session?.DialogActive = true;
        Dismissed = false;
        Show();
    }

    public void Tab(int mode)
    {
        Dismissed = false;
        Session?.Mode = mode;
        Session?.NoteListSyn(1, mode);
        // Shows the chosen tab as pushed at once, before the requested page has come.
        Redraw();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.Frame(layout, "Note", Hide);
        Statics(layout, win);
        // Without a session the pattern fails, presents is false and the first tab is shown as
        // pushed.
        var presents = Session is { Mode: not NoteSession.NormalMode };
        Btn(layout, win, "NOTE_TABBTN1", () => Tab(NoteSession.NormalMode))?.Pushed = !presents;
        Btn(layout, win, "NOTE_TABBTN2", () => Tab(NoteSession.PresentMode))?.Pushed = presents;
        DrawRows(layout, win);
        CheckBox(layout, win, layout.Control("NOTE_NOTELISTCHK11"), checkAll, FlipAll);
        foreach (var page in Enumerable.Range(1, Math.Min(Session?.TotalPage ?? 0, NoteSession.MaxPage)))
            Btn(layout, win, $"NOTE_PAGE{page}BTN", () => Session?.NoteListSyn(page, Session.Mode));
        if (Btn(layout, win, "NOTE_WRITENOTEBTN", null) is { } write) write.Click = ClickGuard.After(write.Rt, () => note.ToggleWrite(""));
        Btn(layout, win, "NOTE_DELNOTEBTN", DeleteChecked);
        note.Frame?.ToFront();
        return win;
    }

    protected override void OnHidden()
    {
        // Closing also returns the session to ordinary notes, so presents have to be chosen again.
        Dismissed = true;
        Session?.Mode = NoteSession.NormalMode;
        Session?.DialogActive = false;
    }

    private void DrawRows(LegacyLayout layout, RectNode win)
    {
        var rows = new RowList(layout, win, "NOTE_NOTELISTLCTL", headed: true);
        // The date column starts at the second heading's position, or at 110, right behind the
        // sender, when there are fewer than two headings.
        var dateStart = rows.Headings() is [_, var second, ..] ? second : SenderWidth;
        // Counts the lines drawn, while slot is the place on the page. An empty slot takes up no
        // line, but marks and check boxes go by slot, with ids from 1: slot 0 uses
        // "NOTE_NOTELISTCHK1".
        var row = 0;
        foreach (var (slot, entry) in Slots.Index())
        {
            if (entry == null) continue;
            var color = entry.Read ? readColor : Color.White;
            rows.Row(row, () => Session?.ReadNote(entry.Id));
            rows.Cell(row, 0, SenderWidth, Tis620.Clip(entry.From, LongestSender), color);
            rows.Cell(row++, dateStart, DateWidth, entry.Date, color);
            CheckBox(layout, win, layout.Control($"NOTE_NOTELISTCHK{slot + 1}"), check[slot], () => Flip(slot));
        }
        if (row == 0) rows.SayEmpty("ยังไม่มีจดหมาย");
    }

    private void Flip(int slot)
    {
        check[slot] = !check[slot];
        Redraw();
    }

    private void FlipAll()
    {
        checkAll = !checkAll;
        // Overwrites single marks. Empty slots stay unmarked, so DeleteChecked finds notes only.
        foreach (var (slot, entry) in Slots.Index()) check[slot] = checkAll && entry != null;
        Redraw();
    }

    private void DeleteChecked()
    {
        // The notes are copied into an array before the first request, which fixes the count for
        // the "last" flag: two notes send false, then true. The marks are not cleared here but
        // when Begin shows the next page.
        var notes = Slots.Where((_, slot) => check[slot]).TakeWhile(entry => entry != null).ToArray();
        if (notes.Length == 0) GameMessages.Line(Txt.ChooseRowFirst, keep: true);
        for (var i = 0; i < notes.Length; i++) Session?.DelNoteSyn(notes[i]!.Id, last: i == notes.Length - 1);
    }
}
