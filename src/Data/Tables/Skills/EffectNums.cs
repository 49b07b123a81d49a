namespace VQ.Data;

/// <summary>The servers' effect numbers and the effect scripts behind them, which may differ for women.</summary>
public static class EffectNums
{
    private static readonly SortedDictionary<int, (string Man, string Woman)> scripts = [];
    private static readonly Dictionary<string, int> byName = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>One more than the largest number.</summary>
    public static int Count { get; private set; }

    public static void Build(Table? t)
    {
        scripts.Clear();
        byName.Clear();
        Count = 0;
        if (t == null) return;
        foreach (var row in t.Rows)
            if (row.Length >= 3 && CellNumber.TryInt(row[0], out var n) && n >= 0) scripts[n] = (row[1], row[2]);
        Count = scripts.Keys.LastOrDefault() + 1;

        // A name that several numbers share stands for the smallest, and a man's script comes first.
        foreach (var (n, script) in scripts) byName.TryAdd(script.Man, n);
        foreach (var (n, script) in scripts) byName.TryAdd(script.Woman, n);
    }

    /// <summary>The number of an effect script, -1 for an unknown one.</summary>
    public static int Find(string? name) => string.IsNullOrEmpty(name) ? -1 : byName.GetValueOrDefault(name, -1);

    /// <summary>The script of a number; null when it has none that the tables describe.</summary>
    public static string? Script(int num, bool useWomanList)
    {
        if (!scripts.TryGetValue(num, out var script)) return null;
        if (useWomanList && SkillDb.Fx(script.Woman) != null) return script.Woman;
        return SkillDb.Fx(script.Man) != null ? script.Man : null;
    }
}
