namespace VQ.Data;

public static partial class GameTables
{
    private static readonly Dictionary<int, string> npcNames = [];
    private static readonly Dictionary<(int Map, int Unique), string> staticNpcNames = [];
    private static HashSet<int>? npcShowJob;

    /// <summary>The name of a kind of NPC, as the table has it; empty when unknown.</summary>
    public static string NpcKindName(int kind) => npcNames.GetValueOrDefault(kind, "");

    /// <summary>The name of an NPC that stands on a map; empty when unknown.</summary>
    public static string StaticNpcName(int map, int unique) => staticNpcNames.GetValueOrDefault((map, unique), "");

    /// <summary>Whether the NPC's job is shown with its name. The offline viewer asks before the tables are built.</summary>
    public static bool NpcShowJob(int kind)
    {
        if (npcShowJob == null)
        {
            if (Db.Get("npclist") is not { } npcs) return false;
            npcShowJob = [];
            foreach (var row in npcs.Rows)
                if (row.Int(6) != 0) npcShowJob.Add(row.Int(0));
        }
        return npcShowJob.Contains(kind);
    }

    private static void BuildNpcs()
    {
        staticNpcNames.Clear();
        foreach (var row in Db.Rows("StaticNpc"))
        {
            int map = row.Int(0), unique = row.Int(3);
            var name = row[2];
            // Two gate keepers are named after the place they lead to.
            if (map == 6 && unique is 1009 or 1010 && Portal(unique) is { FromMap: 6 } gate) name = MapName(gate.ToMap);
            if (name is not ("" or "0") && unique > 0) staticNpcNames[(map, unique)] = name.DecodeSpaces();
        }

        npcShowJob = null;
        npcNames.Clear();
        foreach (var row in Db.Rows("npclist"))
            if (row.Int(0) > 0) npcNames.TryAdd(row.Int(0), row[1]);
    }
}
