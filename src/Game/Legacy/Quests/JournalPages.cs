/*
 * Keeps the state of the events tab between redraws: the page, the marks, and whether all or only
 * the saved events are listed. Build picks the entries of the current page from the session, draws
 * the check boxes, page buttons and actions, and returns the entries so that the caller can list
 * them. Each click changes the state or the session and then calls redraw, which is expected to
 * lead back to Build. The corrections at the top of Build must therefore come before the page is
 * cut out.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;
using Journal = VQ.Net.LiveMiscSession.Journal;

namespace VQ.Game.Legacy;

/// <summary>The journal's past events, five to a page. Those that the player marks can be saved, and deleted from the saved list.</summary>
internal sealed class JournalPages(Action redraw)
{
    private const int PerPage = 5, PageButtons = 5, MaxSaved = 50;
    private const int Save = 631, Delete = 632, ToSaved = 633, ToAll = 634, SavedListFull = 671;

    /// <summary>
    /// Goes by place on the page, not by entry, so Turn and Restart clear it when other entries may
    /// move into those places.
    /// </summary>
    private readonly bool[] marked = new bool[PerPage];
    /// <summary>
    /// firstButton stays a multiple of PageButtons, as it moves only by whole groups or back to the
    /// start of one.
    /// </summary>
    private int firstButton, page; // both count pages from 0
    private int listsSeen;
    private bool savedView;

    /// <summary>Builds everything but the list.</summary>
    /// <returns>The entries of the page.</returns>
    public Journal[] Build(LegacyLayout layout, RectNode sheet, LiveMiscSession session)
    {
        // A new reset count means that the lists have begun anew, so the old page, view and marks
        // no longer apply.
        if (session.JournalResetCount != listsSeen) Restart(session.JournalResetCount);
        Journal[] all = [.. (savedView ? session.SavedJournals : session.Journals).Where(JournalRows.IsShown)];
        // Rounds up, then counts from 0: 11 entries give 15 / 5 - 1 = 2. An empty list gives -1,
        // which draws no page button, and page is then held at 0.
        var lastPage = (all.Length + PerPage - 1) / PerPage - 1;
        if (page > lastPage) LeaveEmptyPage(Math.Max(0, lastPage));
        Journal[] shown = [.. all.Skip(page * PerPage).Take(PerPage)];
        foreach (var i in Enumerable.Range(0, shown.Length))
            CheckBox(layout, sheet, layout.Control($"QUE_JOURNALCHECKBOX{i + 1}BTN"), marked[i], () => Mark(i));
        BuildPaging(layout, sheet, lastPage);

        // Both actions keep the array of this page, so marks still match the entries that were
        // drawn if the session's list changes before the click.
        var act = Btn(layout, sheet, "QUE_JOURNALSAVE", savedView ? () => DeleteMarked(session, shown) : () => SaveMarked(session, shown));
        var view = Btn(layout, sheet, "QUE_JOURNALSAVEDLIST", ToggleView);
        // The full view leaves the captions as Btn made them until the journal is listed. The
        // saved view sets them in either case.
        if (!session.JournalListed && !savedView) return shown;
        act?.Label?.Text = ItemDb.Msg(savedView ? Delete : Save);
        view?.Label?.Text = ItemDb.Msg(savedView ? ToAll : ToSaved);
        return shown;
    }

    private void BuildPaging(LegacyLayout layout, RectNode sheet, int lastPage)
    {
        for (var i = 0; i < PageButtons && firstButton + i <= lastPage; i++)
        {
            // A copy for the click: i is shared by all turns of the loop, and firstButton can
            // change later.
            var target = firstButton + i;
            if (Btn(layout, sheet, $"QUE_JOURNALPAGE{i + 1}BTN", () => Turn(target)) is not { } button) continue;
            button.Pushed = target == page;
            var face = button.Image.Rt;
            LegacyLayout.Label(face, $"{target + 1}", 0, 1, face.Width, face.Height, Color.White).Align = TextAlign.MiddleCenter;
        }
        // The argument moves the group before Turn runs, so from pages 6 to 10 this opens page 1,
        // the first of the group before.
        if (firstButton >= PageButtons) Btn(layout, sheet, "QUE_JOURNALFRONTBTN", () => Turn(firstButton -= PageButtons));
        if (lastPage >= firstButton + PageButtons) Btn(layout, sheet, "QUE_JOURNALBACKBTN", () => Turn(firstButton += PageButtons));
    }

    private void Restart(int lists)
    {
        listsSeen = lists;
        firstButton = page = 0;
        savedView = false;
        Array.Clear(marked);
    }

    // Its last entry has been deleted.
    private void LeaveEmptyPage(int lastPage)
    {
        page = lastPage;
        // Goes back to the group that holds the page. With firstButton 5 and page 4 left as the
        // last, 4 / 5 * 5 gives 0. Math.Min keeps an earlier group as it is.
        firstButton = Math.Min(firstButton, page / PageButtons * PageButtons);
    }

    private void Mark(int i)
    {
        marked[i] = !marked[i];
        redraw();
    }

    private void Turn(int to)
    {
        page = to;
        Array.Clear(marked);
        redraw();
    }

    private void ToggleView()
    {
        savedView = !savedView;
        Turn(0);
    }

    private void SaveMarked(LiveMiscSession session, Journal[] shown)
    {
        for (var i = 0; i < shown.Length; i++)
        {
            if (!marked[i]) continue;
            // Checked before each save. At the limit the loop ends with a message, and the entries
            // not yet saved keep their marks.
            if (session.SavedJournals.Count >= MaxSaved)
            {
                GameMessages.Line(ItemDb.Msg(SavedListFull), keep: true);
                return;
            }
            session.SaveJournal(shown[i]);
            marked[i] = false;
        }
        redraw();
    }

    private void DeleteMarked(LiveMiscSession session, Journal[] shown)
    {
        for (var i = 0; i < shown.Length; i++)
            if (marked[i]) session.DeleteJournal(shown[i]);
        // Turning to the same page clears the marks and redraws. If the page is now past the end,
        // Build moves back to the last one.
        Turn(page);
    }
}
