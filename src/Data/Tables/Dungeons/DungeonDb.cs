using System.Collections;

namespace VQ.Data;

/// <summary>Instance dungeons and boss quests by the servers' numbers. Loaded once, a table a frame; main thread only.</summary>
public static class DungeonDb
{
    private const int MissionCells = 8;

    private static readonly TableSet tables = new(Build, "insdg_entrance", "insdg_info", "boss_quest", "insdg_mission");

    private static readonly Dictionary<int, DungeonEntrance> entrances = [];
    private static readonly OrderedDictionary<int, DungeonInfo> infos = [];
    private static readonly Dictionary<(int Group, int Idx), DungeonMission> missions = [];
    private static readonly Dictionary<(int Quest, int Sub), BossQuestStep> steps = [];

    /// <inheritdoc cref="TableSet.Ready"/>
    public static bool Ready => tables.Ready;

    public static int EntranceCount => entrances.Count;

    public static int InfoCount => infos.Count;

    public static int MissionCount => missions.Count;

    /// <summary>The steps of all quests together.</summary>
    public static int StepCount => steps.Count;

    public static IEnumerator Ensure() => tables.Ensure();

    public static void Build()
    {
        entrances.Clear();
        foreach (var row in Db.Rows("insdg_entrance"))
            if (row.Int(1) > 0) entrances.TryAdd(row.Int(1), DungeonEntrance.From(row));

        infos.Clear();
        foreach (var row in Db.Rows("insdg_info"))
            if (row.Int(0) > 0) infos.TryAdd(row.Int(0), DungeonInfo.From(row));

        missions.Clear();
        foreach (var row in Db.Rows("insdg_mission"))
            if (row.Length >= MissionCells) missions.TryAdd((row.Int(0), row.Int(1)), DungeonMission.From(row));

        steps.Clear();
        foreach (var row in Db.Rows("boss_quest")) steps[(row.Int(0), row.Int(1))] = BossQuestStep.From(row);
    }

    public static DungeonEntrance? Entrance(int unique) => entrances.GetValueOrDefault(unique);

    public static DungeonInfo? Info(int map) => infos.GetValueOrDefault(map);

    /// <summary>The first map of the dungeon with that index.</summary>
    public static DungeonInfo? ByIndex(int index)
    {
        foreach (var info in infos.Values)
            if (info.Index == index) return info;
        return null;
    }

    public static DungeonMission? Mission(int group, int idx) => missions.GetValueOrDefault((group, idx));

    public static BossQuestStep? Step(int quest, int sub) => steps.GetValueOrDefault((quest, sub));

    public static string QuestTitle(int quest) => Step(quest, 0)?.Title ?? $"#{quest}";

    /// <summary>The first running step that has a title.</summary>
    public static BossQuestStep? Current(int quest, int[] runningSubs)
    {
        foreach (var sub in runningSubs)
            if (Step(quest, sub) is { Title.Length: > 0 } step) return step;
        return null;
    }

    /// <summary>The page that an NPC opens with because of a running step, 0 for its usual one.</summary>
    public static int NpcPage(int quest, int[] runningSubs, int npcUnique)
    {
        foreach (var sub in runningSubs)
            foreach (var npc in Step(quest, sub)?.Npcs ?? [])
                if (npc[0] == npcUnique && npc[1] != 0) return npc[1];
        return 0;
    }

    /// <summary>Changes an entrance's fee: automated tests make it affordable.</summary>
    public static void TestSetMoney(int unique, long money)
    {
        if (Entrance(unique) is { } entrance) entrance.Money = money;
    }
}
