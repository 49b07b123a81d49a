using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The dungeon's progress and the running quests, as rows of the systems window.</summary>
internal sealed class JournalPage() : SystemsPage("สมุดภารกิจ", MenuSymbol.Shape.Book)
{
    public override int Version(GameClient game) => game.Dungeon.SteadyVersion;

    protected override void DrawRows(SystemRows rows, GameClient game)
    {
        var session = game.Dungeon;
        if (session.Info is { } info)
        {
            rows.SystemLine($"ภารกิจดันเจียน #{info.dwCurMissionIDX} · ความคืบหน้า {session.MissionProgress}");
            if (session.NextMission != 0) rows.SystemLine($"ภารกิจต่อไป #{session.NextMission}");
            if (session.ClearResult != "") rows.SystemLine(session.ClearResult);
        }
        foreach (var rank in session.DungeonRanks)
            rows.SystemLine($"ดันเจียน #{rank.dwData1} · อันดับ {rank.dwData4} · จำนวนที่กำจัด {rank.dwData3}");
        foreach (var quest in session.JournalQuests.Order())
            foreach (var step in session.RunningSubs(quest).DefaultIfEmpty(0))
                rows.SystemLine(QuestJournal.Entry(quest, step)?.Trim() is { Length: > 0 } text ? text : $"ภารกิจ {quest} · ขั้น {step}");
        if (session.JournalQuests.Count == 0) rows.SystemLine("ไม่มีภารกิจที่กำลังทำ");
    }
}
