/*
 * Builds the window afresh on each redraw: the frame and tab buttons, then the sheet of the
 * current tab, whose rows are collected in Rows and handed to a list box. ShowTab selects a tab,
 * while RedrawIfShown lets the owner report new data without drawing a tab that is hidden. Which
 * quests are unfolded and which journal page is open live outside Build, so they survive a redraw.
 * Below the quest list the next steps are shown if there are any; otherwise an empty list says why
 * it is empty.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>
/// The values index tabs and are also passed as plain numbers by LegacyQuestTotal, which takes
/// Dungeons as the highest. A new tab needs an entry at the same place in tabs.
/// </summary>
internal enum JournalTab { Quests, Wanted, Events, Dungeons }

/// <summary>The journal's frame with its four tabs, each a list.</summary>
internal sealed class JournalWindow : LegacyWindow
{
    public const string Name = "QuestTotal";

    private static readonly (string Button, string Sheet, string List)[] tabs =
    [
        ("QUE_QUESTBTN", "QUE_QUESTDLG", "QUE_QUESTLIST"),
        ("QUE_WANTEDBTN", "QUE_WANTEDDLG", "QUE_WANTEDLDLG"),
        ("QUE_JOURNALBTN", "QUE_JOURNALDLG", "QUE_JOURNALLISTDLG"),
        ("QUE_INSDGRANKBTN", "INSDG_RANK_INFO_DLG", "INSDG_RANK_INFO_LIST"),
    ];

    /// <summary>
    /// Numbers of main quests. Only Fold changes it, so hiding the window keeps them unfolded.
    /// </summary>
    private readonly HashSet<int> unfolded = [];
    private readonly JournalPages pages;

    public JournalWindow(LegacyKit kit) : base(kit) => pages = new(Redraw);

    public JournalTab Tab { get; private set; }

    public JournalRows Rows { get; } = new();

    protected override string Document => Name;

    public void ShowTab(JournalTab tab)
    {
        Tab = tab;
        // Asks on each showing, even if the tab was already open. Show doesn't wait for the
        // result: a later change of JournalVersion makes the owner redraw the tab.
        if (tab == JournalTab.Events) LegacyKit.Game?.LiveMisc.JournalGetListSyn();
        Show();
    }

    /// <summary>What a tab shows has changed.</summary>
    public void RedrawIfShown(JournalTab tab)
    {
        // A tab that isn't shown can be skipped, because Build reads the session anew when it is
        // opened.
        if (tab == Tab) Redraw();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.Frame(layout, Name, Hide);
        Statics(layout, win);
        foreach (var tab in Enum.GetValues<JournalTab>()) Btn(layout, win, tabs[(int)tab].Button, () => ShowTab(tab))?.Pushed = tab == Tab;
        // The methods of JournalRows append, so without this each redraw would repeat the rows. It
        // also leaves the list empty when there is no game.
        Rows.Clear();
        if (LegacyKit.Game is { } game) BuildSheet(layout, win, game);
        // The sheet was added after the button and could cover it.
        win.Find("CMI_CLOSEBTN")?.ToFront();
        return win;
    }

    protected override void OnHidden() => Rows.Clear();

    private void BuildSheet(LegacyLayout layout, RectNode win, GameClient game)
    {
        var (_, id, list) = tabs[(int)Tab];
        var node = layout.Control(id);
        var place = layout.Point(node);
        var sheet = Ui.Box(Ui.Node(win, id), place.X, place.Y, place.Width, place.Height);
        // The sheet's node already stands at place, so its controls are shifted back by the same
        // amount; otherwise the offset would count twice.
        layout.Basic(sheet, node, -place.X, -place.Y);
        Statics(layout, sheet, node);
        switch (Tab)
        {
            case JournalTab.Quests: Rows.AddQuests(game.Dungeon, unfolded); break;
            case JournalTab.Wanted: Rows.AddWanted(game.Wanted); break;
            case JournalTab.Dungeons: Rows.AddRecords(game.Dungeon); break;
            default:
                // A page has at most 5 entries of 4 rows, and its check boxes stand at fixed
                // places, so the list has to start at its top.
                Kit.ResetListTop(list);
                foreach (var entry in pages.Build(layout, sheet, game.LiveMisc)) Rows.AddEvent(entry);
                break;
        }
        // Only quest rows react to a click, as Fold needs the quest number that AddQuests stores
        // with each row.
        Kit.ListBox(layout, sheet, list, Rows.Texts, Redraw, Rows.Colors,
            pick: Tab == JournalTab.Quests ? Fold : null, textRectLines: true);
        var listPlace = layout.Point(layout.Find(list));
        var asked = Tab == JournalTab.Quests ? Asked(game.Dungeon) : [];
        if (asked.Length > 0) ShowAsked(sheet, listPlace, asked);
        else if (Rows.Texts.Count == 0) SayWhyEmpty(sheet, listPlace);
    }

    /// <summary>What each running quest wants next.</summary>
    private static string[] Asked(DungeonSession session) =>
        [.. session.JournalQuests.Order().Select(quest => NextStep(session, quest)).OfType<string>()];

    /// <summary>
    /// Null for a completed quest or one without running steps; Asked drops these. Of several
    /// running steps only the first is used.
    /// </summary>
    private static string? NextStep(DungeonSession session, int quest) =>
        !session.QuestCompleted(quest) && session.RunningSubs(quest) is [var step, ..] ? QuestJournal.Entry(quest, step) : null;

    // The list shows only the few key quests, so there is room below it for their next steps. Steps that don't fit are left out;
    // they also appear in the list when their quest is unfolded.
    private void ShowAsked(RectNode sheet, Rect list, string[] asked)
    {
        const float gap = 12;
        // Starts 8 units below the last list row, so unfolding a quest pushes the steps down and
        // may leave room for fewer.
        var top = 8f + Rows.Texts.Count * ListLineH;
        foreach (var step in asked)
        {
            var label = LegacyLayout.Label(sheet, step, list.X + 8, list.Y + top, list.Width - 24, list.Height - top, Ui.TextMain);
            label.Wraps = true;
            // The height is known only once the wrapped label exists, so the label is made first
            // and destroyed again if it doesn't fit. Drawing ends there, even if a later, shorter
            // step would fit.
            var height = Ui.TextHeight(label, list.Width - 24);
            if (top + height > list.Height)
            {
                label.Node.Destroy();
                return;
            }
            top += height + gap;
        }
    }

    private void SayWhyEmpty(RectNode sheet, Rect list)
    {
        var why = Tab switch
        {
            JournalTab.Quests => "ยังไม่มีภารกิจสำคัญ",
            JournalTab.Wanted => "ยังไม่มีสิทธิ์ล่าใคร",
            JournalTab.Events => "ยังไม่มีบันทึก",
            _ => "ยังไม่เคยพิชิตดันเจี้ยน",
        };
        LegacyLayout.Label(sheet, why, list.X, list.Y + list.Height / 3, list.Width - 16, ListLineH, Ui.TextDim, LegacyAlign.Centre);
    }

    private void Fold(int row)
    {
        var quest = Rows.QuestOf(row);
        // Remove returns false for a quest that wasn't unfolded, so this one line switches both
        // ways.
        if (!unfolded.Remove(quest)) unfolded.Add(quest);
        Redraw();
    }
}
