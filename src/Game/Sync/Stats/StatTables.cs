namespace VQ.Game.Sync;

/// <summary>The bonus for wearing a number of pieces of one set.</summary>
internal sealed record SetOpt(
    int Kind, int Need, BaseStats Stats, WeaponValues Weapon, int Critical, int PhyDef, float[] Regist, float[] Attack)
{
    public static SetOpt Of(TableRow row) => new(
        row.Int(1), row.Int(36), BaseStats.Of(row, 3), new WeaponValues(row.Int(21), row.Int(22), row.Int(23), row.Int(24)),
        row.Int(25), row.Int(31), row.Floats(10, Elements.Count), row.Floats(26, Elements.Count));
}

/// <summary>The bonus of a quality, or of several pieces of the highest quality together. The two defences are in percent.</summary>
internal readonly record struct QualityOpt(BaseStats Stats, int RegistDef, int PhyDef, int Speed, int Critical, int Decisive)
{
    private static readonly QualityOpt most = new(new BaseStats(40, 40, 60, 40), 30, 30, 200, 30, 30);

    public static QualityOpt Of(TableRow row) =>
        new(BaseStats.Of(row, 6), row.Int(13), row.Int(14), row.Int(24), row.Int(30), row.Int(31));

    public static QualityOpt operator +(QualityOpt a, QualityOpt b) => Join(a, b, static (x, y) => x + y);

    public QualityOpt Capped() => Join(this, most, Math.Min);

    private static QualityOpt Join(QualityOpt a, QualityOpt b, Func<int, int, int> f) => new(
        new BaseStats(f(a.Stats.Gen, b.Stats.Gen), f(a.Stats.Min, b.Stats.Min), f(a.Stats.Che, b.Stats.Che), f(a.Stats.Sim, b.Stats.Sim)),
        f(a.RegistDef, b.RegistDef), f(a.PhyDef, b.PhyDef), f(a.Speed, b.Speed), f(a.Critical, b.Critical), f(a.Decisive, b.Decisive));
}

/// <summary>The table rows from which the hero's figures are calculated. A table that isn't loaded adds nothing.</summary>
internal static class StatTables
{
    private const int QualityCells = 32;

    private static readonly RowIndex<int> uniques = new("UniqueItemOptionList", Numbered);
    private static readonly RowIndex<int> pets = new("PetList", Numbered);
    private static readonly RowIndex<int> petBuffs = new("PetBuffList", static row => row.Index > 0 ? Numbered(row) : null);
    private static readonly RowIndex<int> dragons = new("DragonSet", static row => row.Length >= QualityCells ? Numbered(row) : null);

    private static readonly RowIndex<(int, int, int)> qualities =
        new("setitem_Quality", static row => row.Length >= QualityCells ? (row.Int(1), row.Int(2), row.Int(3)) : null);

    private static readonly RowIndex<int> fameStages =
        new("FameList", static row => row[0] == "#SUBSTAGE" ? row.Int(1) : null, lastWins: true);

    /// <summary>The options that the worn pieces reach.</summary>
    /// <param name="worn">Number of worn pieces of each set.</param>
    public static IEnumerable<SetOpt> SetOpts(Dictionary<int, int> worn)
    {
        foreach (var row in Db.Get("setitem_opt")?.Rows ?? default)
            if (row.Int(0) > 0 && row.Int(1) > 0 && worn.TryGetValue(row.Int(1), out var pieces) && pieces >= row.Int(36))
                yield return SetOpt.Of(row);
    }

    public static QualityOpt QualityOf(int quality, int entry1, int entry2) =>
        qualities.Find((quality, entry1, entry2)) is { } row ? QualityOpt.Of(row) : default;

    /// <summary>The bonus for a number of pieces of the highest quality, or for the next lower number that has one.</summary>
    public static QualityOpt DragonOf(int godCount)
    {
        for (var count = godCount; count >= 1; count--)
            if (dragons.Find(count) is { } row) return QualityOpt.Of(row);
        return default;
    }

    public static (BaseStats Stats, int PhyDef) UniqueOf(int itemIdx) =>
        uniques.Find(itemIdx) is { } row ? (BaseStats.Of(row, 11), row.Int(15)) : default;

    /// <summary>What the stage of a fame adds. Stage 0 holds the number of the last stage in place of a threshold.</summary>
    public static BaseStats FamePower(uint fame)
    {
        const int Threshold = 2, Active = 4;
        if (fameStages.Find(0) is not { } first || fameStages.Find(first.Int(Threshold)) is not { } last) return default;
        for (var number = 0; number <= first.Int(Threshold) && fameStages.Find(number) is { } stage; number++)
        {
            if (fame <= stage.Int(Threshold)) return Power(stage);
            if (fame >= last.Int(Threshold)) return Power(last);
        }
        return default;

        static BaseStats Power(TableRow stage) => stage.Int(Active) != 0 ? BaseStats.Of(stage, Active + 1) : default;
    }

    /// <summary>The buffs that a pet of grade 1 to 3 gives its master.</summary>
    public static IEnumerable<(int Kind, int Value)> PetBuffs(int petKind, int grade)
    {
        if (grade is < 1 or > 3 || pets.Find(petKind) is not { } pet) yield break;
        foreach (var id in pet.TruncatedInts(26 + 3 * grade, 3))
            if (petBuffs.Find(id) is { } buff) yield return (buff.Int(2), buff.Int(4));
    }

    private static int? Numbered(TableRow row) => row.Int(0) > 0 ? row.Int(0) : null;
}
