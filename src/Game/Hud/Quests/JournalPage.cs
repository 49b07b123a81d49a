/*
 * Turns the dungeon session's state into text rows: the current dungeon's mission, the ranks and
 * the running quests, in that order. It keeps no state of its own; the window compares Version to
 * learn when to draw again. The session supplies bare numbers, and the helpers look up names and
 * grades for them, falling back on the number where a table has no entry.
 */
using System.Text.RegularExpressions;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The dungeon's progress and the running quests, as rows of the systems window.</summary>
internal sealed partial class JournalPage() : SystemsPage("สมุดภารกิจ", MenuSymbol.Shape.Book)
{
    private const string GradeWord = "อันดับ ";

    public override int Version(GameClient game) => game.Dungeon.SteadyVersion;

    protected override void DrawRows(SystemRows rows, GameClient game)
    {
        var session = game.Dungeon;
        if (session.Info is { } info)
        {
            rows.SystemLine($"ภารกิจดันเจียน {Mission(game, info.dwCurMissionIDX)} · ความคืบหน้า {session.MissionProgress}");
            if (session.NextMission != 0) rows.SystemLine($"ภารกิจต่อไป {Mission(game, session.NextMission)}");
            if (session.ClearResult != "") rows.SystemLine(Describe(session.ClearResult));
        }
        foreach (var rank in session.DungeonRanks)
            rows.SystemLine($"ดันเจียน {Dungeon(rank.dwData1)} · อันดับ {JournalRows.Grade(rank.dwData4)} · จำนวนที่กำจัด {rank.dwData3}");
        // Sorted, so that the rows keep their order. A quest without running steps still gets one
        // row, with step 0.
        foreach (var quest in session.JournalQuests.Order())
            foreach (var step in session.RunningSubs(quest).DefaultIfEmpty(0))
                rows.SystemLine(QuestJournal.Entry(quest, step)?.Trim() is { Length: > 0 } text ? text : $"ภารกิจ {quest} · ขั้น {step}");
        if (session.JournalQuests.Count == 0) rows.SystemLine("ไม่มีภารกิจที่กำลังทำ");
    }

    private static string Dungeon(uint index) => DungeonDb.ByIndex((int)index)?.Name ?? $"#{index}";

    /// <summary>
    /// Missions are numbered within the group of the current map's dungeon, so the map decides
    /// which title is found. Without a dungeon, mission or title, mission 7 reads "#7".
    /// </summary>
    private static string Mission(GameClient game, uint mission) =>
        DungeonDb.Info(game.MapNum) is { } dungeon && DungeonDb.Mission(dungeon.MissionGroup, (int)mission)?.Title is { Length: > 0 } title
            ? title
            : $"#{mission}";

    // The session writes the item, the grade and the time (in ms) as numbers: it knows no tables.
    private static string Describe(string result) => Numbers().Replace(result, static found =>
    {
        var number = CellNumber.Int(found.Groups["number"].ValueSpan);
        // The word before a number tells its meaning. "#12" becomes the name of item 12 and loses
        // its sign, a grade keeps its word, and a time of 90000 is passed to the clock as 90
        // seconds.
        return found.Groups["what"].Value switch
        {
            "#" => ItemDb.Name(number),
            GradeWord => GradeWord + JournalRows.Grade((uint)number),
            var time => time + GameText.Clock(number / 1000),
        };
    });

    /// <summary>
    /// Has to match the words that the session writes; numbers after anything else stay as they
    /// are. GradeWord is shared with the switch in Describe, so the two can't drift apart.
    /// </summary>
    [GeneratedRegex($"(?<what>{GradeWord}|เวลา |#)(?<number>[0-9]+)")]
    private static partial Regex Numbers();
}
