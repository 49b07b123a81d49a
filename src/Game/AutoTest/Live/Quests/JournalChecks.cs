/*
 * Steps through the sheets of the journal window, taking a screenshot of each and logging the rows
 * and session counts behind it. QuestLiveSteps takes names and pauses from the sheets array, and
 * State builds the log line after the pause.
 */
using System.Collections;
using VQ.Game.Legacy;

namespace VQ.Game.AutoTests;

/// <summary>The four sheets of the journal. The third asks the server for its entries.</summary>
internal sealed class JournalChecks : LiveChecks
{
    /// <summary>
    /// The position in the array is the sheet number passed to TestOpen: quest_journal is at index
    /// 2, and its longer pause leaves time for the server's entries. Reordering the array would put
    /// names on the wrong sheets.
    /// </summary>
    private static readonly (string Shot, float Pause)[] sheets =
        [("quest_boss", 1.2f), ("quest_wanted", 1.2f), ("quest_journal", 2.5f), ("quest_rank", 1.2f)];

    public IEnumerator QuestLiveSteps()
    {
        foreach (var (sheet, (shot, pause)) in sheets.Index())
        {
            Step($"quest: QuestTotal sheet {sheet}");
            yield return Show(() => LegacyQuestTotal.TestOpen(sheet), shot, () => State(sheet), pause);
        }
        LegacyQuestTotal.TestClose();
        yield return Pause(0.4f);
    }

    private static string State(int sheet)
    {
        var rows = LegacyQuestTotal.Rows;
        var misc = Game.LiveMisc;
        // The first row is appended when there is one, so an empty sheet doesn't index into an
        // empty list.
        return $"sheet {sheet} open={LegacyQuestTotal.IsOpen} rows={rows.Count} wanted={Game.Wanted.List.Count}"
            + $" journals={misc.Journals.Count} saved={misc.SavedJournals.Count} listed={misc.JournalListed}"
            + $" quests={string.Join(',', Game.Dungeon.JournalQuests)} ranks={Game.Dungeon.DungeonRanks.Count}"
            + (rows.Count > 0 ? $" first={rows[0]}" : "");
    }
}
