/*
 * Turns session data into rows for a list box, held as three parallel lists: the text, the colour
 * and the main quest of each row. The caller clears them and then runs the method for the tab that
 * is shown; these methods only append. All of them go through Add, which extends the three lists
 * together, so that one row index fits each list.
 */
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The lines of the journal's lists, each with its colour.</summary>
internal sealed class JournalRows
{
    private const int QuestEvent = 0, WantedEvent = 1, LevelEvent = 2;
    private const int MayHunt = 545, QuestDone = 599, QuestGivenUp = 600, Hunt = 614, LevelReached = 635;

    private static readonly Color mainQuest = Color.Bytes(128, 200, 128), subQuest = Color.Bytes(0, 180, 210);
    private static readonly Color date = Color.Bytes(0, 200, 255), highlight = Color.Bytes(250, 200, 50);
    private static readonly Color dungeonName = Color.Bytes(255, 200, 0);
    /// <summary>
    /// From the Param of a wanted event to the message that tells how the hunt ended. A value
    /// without an entry leaves the detail empty.
    /// </summary>
    private static readonly Dictionary<uint, int> huntEndings = new() { [1] = 615, [2] = 616, [3] = 606, [4] = 636, [6] = 684 };

    private readonly List<int> quests = []; // the main quest of each row

    public List<string> Texts { get; } = [];

    public List<Color> Colors { get; } = [];

    /// <summary>Events of quests that the journal has no title for are left out.</summary>
    public static bool IsShown(LiveMiscSession.Journal entry) =>
        entry.Kind is WantedEvent or LevelEvent || entry.Kind == QuestEvent && QuestJournal.Title((int)entry.Param, 0) != null;

    /// <summary>The letter of a dungeon's result, from the rank that the server sends.</summary>
    public static char Grade(uint rank) => rank switch { >= 10 => 'S', >= 8 => 'A', >= 5 => 'B', >= 2 => 'C', _ => 'F' };

    /// <summary>
    /// The row must exist in the current lists. Rows that don't come from AddQuests give 0.
    /// </summary>
    public int QuestOf(int row) => quests[row];

    public void Clear()
    {
        Texts.Clear();
        Colors.Clear();
        quests.Clear();
    }

    /// <summary>
    /// Lists key quests by ascending number and skips those without a title. The steps of a quest
    /// follow only when it is unfolded, and carry the number of the main quest, so a click on a
    /// step finds the same quest as a click on its heading.
    /// </summary>
    public void AddQuests(DungeonSession session, IReadOnlySet<int> unfolded)
    {
        foreach (var quest in session.JournalQuests.Where(DungeonSession.IsKeyQuest).Order())
        {
            if (QuestJournal.Title(quest, 0) is not { } title) continue;
            Add("* " + title, mainQuest, quest);
            if (!unfolded.Contains(quest)) continue;
            foreach (var sub in session.RunningSubs(quest))
                if (sub != 0 && QuestJournal.Title(quest, sub) is { } step) Add("    - " + step, subQuest, quest);
        }
    }

    public void AddWanted(WantedSession session)
    {
        // The first entry with WantedIdx 0 ends the list; what comes after it is not read.
        foreach (var right in session.List.TakeWhile(right => right.WantedIdx != 0))
        {
            Add(right.Date, Color.White);
            Add(ItemDb.Msg(MayHunt, right.Name), Color.White);
        }
    }

    /// <summary>Always four rows: the check boxes beside the list count on it.</summary>
    public void AddEvent(LiveMiscSession.Journal entry)
    {
        // A missing title or ending becomes an empty string rather than a missing row, which keeps
        // the count at four. The last case takes every other kind, so entries should pass IsShown
        // first.
        var (heading, detail) = entry.Kind switch
        {
            QuestEvent => (QuestJournal.Title((int)entry.Param, 0) ?? "", ItemDb.Msg(entry.Param3 == 0 ? QuestDone : QuestGivenUp)),
            WantedEvent => (ItemDb.Msg(Hunt), huntEndings.TryGetValue(entry.Param, out var end) ? ItemDb.Msg(end, entry.ParamName) : ""),
            _ => ("Level Up ", ItemDb.Msg(LevelReached, entry.Param)),
        };
        Add(entry.RegDate, date);
        Add(heading, Color.White);
        Add(detail, highlight);
        Add(" ", Color.Clear);
    }

    public void AddRecords(DungeonSession session)
    {
        foreach (var record in session.DungeonRanks)
        {
            // A record whose dungeon is not found gets no rows at all, not even the blank one.
            if (DungeonDb.ByIndex((int)record.dwData1) is not { } dungeon) continue;
            Add(dungeon.Name, dungeonName);
            // The time is in milliseconds: 754,000 gives 12min, and 754 % 60 = 34sec.
            Add($"Play time: {record.dwData2 / 60_000}min {record.dwData2 / 1000 % 60}sec", subQuest);
            Add($"Total kill: {record.dwData3}", subQuest);
            Add($"Rank: {Grade(record.dwData4)}", subQuest);
            Add(" ", Color.Clear);
        }
    }

    /// <summary>
    /// The only place that may append to the lists; adding to one of them alone would shift the
    /// colours or quests of the rows after it.
    /// </summary>
    private void Add(string text, Color color, int quest = 0)
    {
        Texts.Add(text);
        Colors.Add(color);
        quests.Add(quest);
    }
}
