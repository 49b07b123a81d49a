namespace VQ.Data;

/// <summary>A way into an instance dungeon and what it asks for.</summary>
public sealed class DungeonEntrance
{
    public int Map;
    /// <summary>The entrance's own number.</summary>
    public int Unique;
    public int MinLevel, MaxLevel;
    /// <summary>Quest and item that it takes, 0 for none.</summary>
    public int Quest, Item;
    public long Money;
    /// <summary>The dialogue that describes it.</summary>
    public int MsgIndex;

    public static DungeonEntrance From(TableRow row) => new()
    {
        Map = row.Int(0),
        Unique = row.Int(1),
        MinLevel = row.Int(2),
        MaxLevel = row.Int(3),
        Quest = row.Int(4),
        Item = row.Int(5),
        Money = row.Long(6),
        MsgIndex = row.Int(7),
    };
}

/// <summary>One map of an instance dungeon.</summary>
public sealed class DungeonInfo
{
    public int Map;
    public int Index;
    public string Name = "";
    public int Type;
    /// <summary>Where the player leaves to.</summary>
    public int EscapeMap;
    public int EscapeKind;
    public int NextMap;
    public int TimeMs;
    public int MissionGroup;
    public bool FinalMap;

    public static DungeonInfo From(TableRow row) => new()
    {
        Map = row.Int(0),
        Index = row.Int(1),
        Name = row[2],
        Type = row.Int(3),
        EscapeMap = row.Int(4),
        EscapeKind = row.Int(5),
        NextMap = row.Int(6),
        TimeMs = row.Int(7),
        MissionGroup = row.Int(8),
        FinalMap = row.Int(9) != 0,
    };
}

public sealed class DungeonMission
{
    public int Group, Idx;
    public int Kind;
    public int Target;
    public int Max;
    public int Next;
    public string Title = "", Desc = "";

    public static DungeonMission From(TableRow row) => new()
    {
        Group = row.Int(0),
        Idx = row.Int(1),
        Kind = row.Int(2),
        Target = row.Int(3),
        Max = row.Int(4),
        Next = row.Int(5),
        Title = row[6],
        Desc = row[7],
    };
}

/// <summary>One step of a boss quest; step 0 carries the quest's title.</summary>
public sealed class BossQuestStep
{
    public int Quest, Sub;
    public string Title = "", Desc = "";
    /// <summary>Who the step sends the player to: an NPC, the page it opens with, and a third number.</summary>
    public List<int[]> Npcs = [];

    internal static BossQuestStep From(TableRow row) => new()
    {
        Quest = row.Int(0),
        Sub = row.Int(1),
        Title = row[2],
        Desc = row[3],
        Npcs = [.. row[4].Split(' ').Select(Npc).OfType<int[]>()],
    };

    private static int[]? Npc(string token) =>
        token.Split(':') is [var npc, var page, var third]
        && CellNumber.TryInt(npc, out var a) && CellNumber.TryInt(page, out var b) && CellNumber.TryInt(third, out var c)
            ? [a, b, c]
            : null;
}
