using System.Text.RegularExpressions;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The dungeon's progress and the running quests, as rows of the systems window.</summary>
internal sealed partial class JournalPage() : SystemsPage("สมุดภารกิจ", MenuSymbol.Shape.Book)
{
    public override int Version(GameClient game) => game.Dungeon.SteadyVersion;

    protected override void DrawRows(SystemRows rows, GameClient game)
    {
        var session = game.Dungeon;
        if (session.Info is { } info)
        {
            rows.SystemLine($"ภารกิจดันเจียน {Mission(game, info.dwCurMissionIDX)} · ความคืบหน้า {session.MissionProgress}");
            if (session.NextMission != 0) rows.SystemLine($"ภารกิจต่อไป {Mission(game, session.NextMission)}");
            if (session.ClearResult != "") rows.SystemLine(NameItems(session.ClearResult));
        }
        foreach (var rank in session.DungeonRanks)
            rows.SystemLine($"ดันเจียน {Dungeon(rank.dwData1)} · อันดับ {rank.dwData4} · จำนวนที่กำจัด {rank.dwData3}");
        foreach (var quest in session.JournalQuests.Order())
            foreach (var step in session.RunningSubs(quest).DefaultIfEmpty(0))
                rows.SystemLine(QuestJournal.Entry(quest, step)?.Trim() is { Length: > 0 } text ? text : $"ภารกิจ {quest} · ขั้น {step}");
        if (session.JournalQuests.Count == 0) rows.SystemLine("ไม่มีภารกิจที่กำลังทำ");
    }

    private static string Dungeon(uint index) => DungeonDb.ByIndex((int)index)?.Name ?? $"#{index}";

    private static string Mission(GameClient game, uint mission) =>
        DungeonDb.Info(game.MapNum) is { } dungeon && DungeonDb.Mission(dungeon.MissionGroup, (int)mission)?.Title is { Length: > 0 } title
            ? title
            : $"#{mission}";

    // The session writes an item as its number: it knows no tables.
    private static string NameItems(string result) =>
        ItemNumber().Replace(result, static item => ItemDb.Name(CellNumber.Int(item.ValueSpan[1..])));

    [GeneratedRegex("#[0-9]+")]
    private static partial Regex ItemNumber();
}
