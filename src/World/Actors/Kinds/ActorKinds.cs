using System.Collections;

namespace VQ.Actors;

/// <summary>
/// What each kind of monster and NPC is: its model package and its measures, from the content's index files, with the
/// names and sizes that the data tables give.
/// </summary>
public static class ActorKinds
{
    private static readonly RowsByNumber monsters = new("monsterlist");
    private static Index mon = new(monster: true), npc = new(monster: false);

    private sealed class Index
    {
        public readonly SharedLoad File;
        public Dictionary<int, KindInfo> Kinds = [];

        public Index(bool monster) => File = new(() => ReadIndex(this, monster));
    }

    public static string Dir(bool monster) => ActorIO.CharsDir + (monster ? "mon/" : "npc/");

    /// <summary>
    /// Calls back exactly once, and never with null: a kind that can't be found has an <see cref="KindInfo.Error"/> and
    /// no package. All actors of a kind share one record.
    /// </summary>
    public static IEnumerator Get(bool monster, int kind, Action<KindInfo> done)
    {
        var index = monster ? mon : npc;
        yield return index.File.Ensure();
        if (!index.Kinds.TryGetValue(kind, out var info))
        {
            KindInfo? read = null;
            yield return ActorIO.ReadTextFor($"{Dir(monster)}{kind}/kind.json", text =>
            {
                read = Parse(text, monster, kind);
                return text == null || read != null;
            });
            info = index.Kinds.GetValueOrDefault(kind) ?? read
                ?? new KindInfo { Kind = kind, Error = $"kind {kind} is not in {Dir(monster)}index.json" };
            index.Kinds[kind] = info;
        }
        ApplyTable(info, monster);
        done(info);
    }

    /// <summary>For tests: the client reads each index once.</summary>
    internal static void Reset() => (mon, npc) = (new(monster: true), new(monster: false));

    /// <summary>The record of one kind's description; null when it is no JSON object.</summary>
    public static KindInfo? FromJson(object? o, bool monster)
    {
        if (MiniJson.Obj(o) == null) return null;
        var scale = MiniJson.F(MiniJson.Get(o, "scale"), 1);
        var info = new KindInfo
        {
            Kind = MiniJson.Int(MiniJson.Get(o, "kind"), 0),
            Name = MiniJson.Str(MiniJson.Get(o, "name"), ""),
            Chx = MiniJson.Str(MiniJson.Get(o, "chx"), ""),
            Scale = scale > 0 ? scale : 1,
            TallCm = MiniJson.F(MiniJson.Get(o, "tall"), 0),
            RadiusCm = MiniJson.F(MiniJson.Get(o, "radius"), 0),
            MotionId = MiniJson.Int(MiniJson.Get(o, "motionId"), 0),
            JobKind = MiniJson.Int(MiniJson.Get(o, "jobKind"), 0),
        };
        if (monster) info.Name = GameLanguage.KindName(info.Kind, info.Name);
        if (MiniJson.Str(MiniJson.Get(o, "package"), "") is { Length: > 0 } package)
            info.Package = ActorIO.Normalize($"{Dir(monster)}{info.Kind}/{package}");
        else info.Error = MiniJson.Str(MiniJson.Get(o, "error"), "no model exported");
        return info;
    }

    /// <summary>Takes names and sizes from the tables. They are newer than the models' own descriptions.</summary>
    public static void ApplyTable(KindInfo k, bool monster)
    {
        if (monster) ApplyMonster(k);
        else ApplyNpc(k);
    }

    private static IEnumerator ReadIndex(Index index, bool monster) =>
        ActorIO.ReadTextFor(Dir(monster) + "index.json", text => Take(index, text, monster));

    private static bool Take(Index index, string? text, bool monster)
    {
        index.Kinds = [];
        if (text == null)
        {
            Log.Warn($"[VQ] {Dir(monster)}index.json not found; falling back to the per-kind kind.json files");
            return true;
        }
        try
        {
            foreach (var (_, value) in MiniJson.Obj(MiniJson.Parse(text)) ?? [])
                if (FromJson(value, monster) is { } info) index.Kinds[info.Kind] = info;
            return true;
        }
        catch (FormatException e)
        {
            Log.Warn($"[VQ] {Dir(monster)}index.json: {e.Message}");
            return false;
        }
    }

    private static KindInfo? Parse(string? text, bool monster, int kind)
    {
        if (text == null) return null;
        try
        {
            return FromJson(MiniJson.Parse(text), monster);
        }
        catch (FormatException e)
        {
            Log.Warn($"[VQ] kind.json of {(monster ? "monster" : "npc")} {kind}: {e.Message}");
            return null;
        }
    }

    private static void ApplyMonster(KindInfo k)
    {
        if (monsters.Find(k.Kind) is not { } row) return;
        if (row[1] is { Length: > 0 } name) k.Name = name;
        k.MotionId = row.Int(5);
        if (row.Float(7) > 0) k.Scale = row.Float(7);
    }

    private static void ApplyNpc(KindInfo k)
    {
        if (Db.Get("npclist") is not { } table || FindNpc(table, k.Kind) is not { } row) return;
        if (row[1] is { Length: > 0 } name) k.Name = name;
        k.JobKind = row.Int(3);
        if (row.Float(4) > 0) k.Scale = row.Float(4);
        if (row.Float(5) > 0) k.TallCm = row.Float(5);
    }

    private static TableRow? FindNpc(Table table, int kind)
    {
        // Usually the rows stand in the order of their kinds.
        if (kind > 0 && kind <= table.Rows.Count && table.Int(kind - 1, 0) == kind) return table.Rows[kind - 1];
        foreach (var row in table.Rows)
            if (row.Int(0) == kind) return row;
        return null;
    }
}
