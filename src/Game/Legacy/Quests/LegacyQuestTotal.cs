/*
 * Owns the one journal window and is the way in for the rest of the game, through static members
 * that also work before the window exists. Each Tick closes the window outside the world;
 * otherwise it compares the session's version counters with those last seen and redraws the open
 * tab if its data changed. The window itself fetches and lays out the rows.
 */
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The quest journal: the key quests, the players whom the hero may hunt, what the hero has done, and dungeon records.</summary>
public sealed class LegacyQuestTotal : LegacyKit
{
    /// <summary>
    /// May still hold an instance that is no longer alive; read it through I, which then gives
    /// null.
    /// </summary>
    private static LegacyQuestTotal? i;

    private readonly JournalWindow window;
    /// <summary>
    /// Start at -1 so that a first version of 0 already counts as a change.
    /// </summary>
    private int wantedVersion = -1, journalVersion = -1, dungeonVersion = -1;

    public LegacyQuestTotal() : base("Legacy quest total", WindowOrder) => window = new(this);

    public static LegacyQuestTotal? I => i is { Alive: true } ? i : null;

    public static bool Available => LegacyLayout.Packaged(JournalWindow.Name);

    public static bool IsOpen => I is { window.Open: true };

    /// <summary>-1 before the window exists.</summary>
    public static int Tab => (int?)I?.window.Tab ?? -1;

    /// <summary>The rows of the list that is shown.</summary>
    public static IReadOnlyList<string> Rows => I?.window.Rows.Texts ?? [];

    public static LegacyQuestTotal Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        if (Available) Get();
    }

    public static void Toggle()
    {
        // Opens on the tab that was last shown, and through ShowTab asks for the events again if
        // it is that one.
        if (IsOpen) Get().Close();
        else if (Available) Get().window.ShowTab(Get().window.Tab);
    }

    public static void TestOpen(int sheet)
    {
        if (Available) Get().SelectTab(Math.Clamp(sheet, 0, (int)JournalTab.Dungeons));
    }

    public static void TestClose() => I?.Close();

    public void SelectTab(int tab) => window.ShowTab((JournalTab)tab);

    public void Close() => window.Hide();

    protected override void Tick()
    {
        if (!InWorld()) Close();
        else if (Game is { } game) UpdateFrom(game);
    }

    /// <summary>
    /// Stores the version as it compares, so a change is reported once. Any difference counts, also
    /// a lower number.
    /// </summary>
    private static bool UpdateSeen(ref int seen, int version)
    {
        var changed = seen != version;
        seen = version;
        return changed;
    }

    private void UpdateFrom(GameClient game)
    {
        if (UpdateSeen(ref wantedVersion, game.Wanted.Version)) window.RedrawIfShown(JournalTab.Wanted);
        if (UpdateSeen(ref journalVersion, game.LiveMisc.JournalVersion)) window.RedrawIfShown(JournalTab.Events);
        // Two tabs depend on this one counter. It is compared once for both, since a second call
        // would already find it seen.
        if (!UpdateSeen(ref dungeonVersion, game.Dungeon.SteadyVersion)) return;
        window.RedrawIfShown(JournalTab.Quests);
        window.RedrawIfShown(JournalTab.Dungeons);
    }
}
