namespace VQ.UiKit;

/// <summary>
/// Something that a character trains or can do: a strength, a way of walking, a greeting, a command. It stores nothing about
/// a character: methods that need to know one take the character's <see cref="SkillWindowModel"/>.
/// </summary>
/// <param name="Id">Number of the entry. Its hundreds digit is the group, 1 to 4.</param>
/// <param name="Effect">A kind of lightfoot, or the first of a greeting's three motions.</param>
public sealed record TrainingEntry(int Id, int EffectKind, int Effect, int SocietyLoop, int SocietyEnd)
{
    // What it does.
    public const int Lightfoot = 1, Attack = 3, Life = 5, Defence = 6, Social = 10;

    // How it becomes trainable; all others must be learned elsewhere.
    public const int ByLevel = 3, ByStage = 4;

    public const int TopLevel = 30;

    // Stages of a character.
    public const int FirstWayMastered = 65, SecondWayMastered = 129;

    private const string TableName = "AbilityBaseInfo";
    private const int GroupSize = 41, LevelZero = 'A', FirstCostCell = 17, MasteryLevel = 10;
    private const int Switchable = 2, HiddenUntilTrained = 100, NeverListed = 415;
    private const int Walking = 312, Stance = 313, Resting = 401;

    private static readonly List<TrainingEntry> entries = [];
    private static Table? catalogue;

    /// <summary>In their order; empty while the table isn't loaded.</summary>
    public static IReadOnlyList<TrainingEntry> All => Entries;

    public string Name { get; init; } = "";

    /// <summary>0 to 3.</summary>
    public int Group { get; init; }

    /// <summary>Its place within the group.</summary>
    public int Order { get; init; }

    public int AcquireKind { get; init; }

    /// <summary>The level, or the bits of the stages, that <see cref="AcquireKind"/> asks for.</summary>
    public int AcquireValue { get; init; }

    public int Icon { get; init; }

    public int UseType { get; init; }

    public int TooltipText { get; init; }

    /// <summary>A ticket may unlearn it.</summary>
    public bool Resettable { get; init; }

    /// <summary>Training points for each level, from the first.</summary>
    public int[] Costs { get; init; } = new int[TopLevel];

    public int KindRaw => Group;

    public string Description => string.Join('\n', ItemDb.Tooltip(TooltipText) ?? []).Replace('_', ' ');

    public int RequiredLevel => AcquireKind == ByLevel ? AcquireValue : 0;

    public bool CraftAbility => Id is >= 408 and <= 410;

    /// <summary>It does something when it is pressed.</summary>
    public bool CanUse => Id is 311 or (>= 401 and <= 414 and not (404 or 411))
        || EffectKind == Social || EffectKind == Lightfoot && UseType == Switchable;

    /// <summary>The position that the quick bar stores for it.</summary>
    public int QuickSourcePosition => Order + Group * 40 + 740;

    private static List<TrainingEntry> Entries
    {
        get
        {
            var table = Db.Get(TableName);
            if (table == catalogue) return entries;
            catalogue = table;
            entries.Clear();
            foreach (var row in table?.Rows ?? default) entries.Add(Read(row));
            entries.Sort(static (a, b) => (a.Order, a.Id).CompareTo((b.Order, b.Id)));
            return entries;
        }
    }

    /// <summary>Null for an unknown one.</summary>
    public static TrainingEntry? Find(int id)
    {
        foreach (var entry in Entries)
            if (entry.Id == id) return entry;
        return null;
    }

    /// <summary>Null unless the character has trained it and may press it.</summary>
    public static TrainingEntry? LearnedAbility(SkillWindowModel m, int id) =>
        Find(id) is { } ability && ability.Usable(m) ? ability : null;

    /// <summary>The lightfoot with the preferred effect if the character can use it, else their fastest; null for none.</summary>
    public static TrainingEntry? BestLightfoot(SkillWindowModel m, int preferred) =>
        Entries.Where(entry => entry.EffectKind == Lightfoot && entry.Usable(m))
            .MaxBy(entry => entry.Effect == preferred ? int.MaxValue : entry.Effect);

    public int Level(SkillWindowModel m)
    {
        var at = (Id / 100 - 1) * GroupSize + Id % 100;
        return at >= 0 && at < m.AbilityLevels.Length ? Math.Max(0, m.AbilityLevels[at] - LevelZero) : 0;
    }

    /// <summary>Shown in the training list.</summary>
    public bool Visible(SkillWindowModel m) => Id != NeverListed && (Level(m) > 0 || AcquireKind switch
    {
        ByStage => HasStage(m),
        ByLevel => AcquireValue != HiddenUntilTrained,
        _ => true,
    });

    public bool RedistributionVisible(SkillWindowModel m) => AcquireKind == ByStage ? HasStage(m) : m.HighestLevel >= AcquireValue;

    public bool MeetsUseLevel(SkillWindowModel m) =>
        (EffectKind == Lightfoot || CraftAbility ? m.HighestLevel : m.CharacterLevel) >= RequiredLevel;

    /// <summary>This character has trained it, and may press it.</summary>
    public bool Usable(SkillWindowModel m) => CanUse && Level(m) > 0 && MeetsUseLevel(m);

    /// <summary>It is switched on now.</summary>
    public bool Active(SkillWindowModel m) => Level(m) > 0 && Id switch
    {
        Walking => m.WalkMode,
        Stance => m.WarMode,
        Resting => m.ManualRest,
        _ => EffectKind == Lightfoot && m.SelectedLightfoot != 0 && m.SelectedLightfoot == Effect,
    };

    /// <summary>Training points for the next level; -1 at the top.</summary>
    public int Cost(SkillWindowModel m) => GradeCost(Level(m) + 1);

    /// <summary>Training points for one level; -1 for an invalid level.</summary>
    public int GradeCost(int level) => level is >= 1 and <= TopLevel ? Costs[level - 1] : -1;

    /// <summary>What all levels up to this one have cost.</summary>
    public uint Refund(int level) => (uint)Costs.Take(level).Aggregate(0, static (sum, cost) => unchecked(sum + cost));

    /// <summary>Why the next level can't be trained; empty when it can.</summary>
    public string Requirement(SkillWindowModel m)
    {
        if (!Visible(m)) return "ยังไม่ปลดล็อก";
        if (AcquireKind == ByStage && (!HasStage(m) || MissingStage(m) != 0)) return "ขั้นตัวละครยังไม่ถึง";
        if (m.CharacterLevel < RequiredLevel) return $"ต้องการตัวละคร Lv. {RequiredLevel}";
        if (AcquireKind is not (ByLevel or ByStage) && Level(m) == 0) return "ยังไม่ได้เรียนทักษะนี้";
        if (Cost(m) < 0) return "ฝึกถึงขั้นสูงสุดแล้ว";
        return m.AbilityExp < Cost(m) ? "ค่าฝึกฝนไม่พอ" : "";
    }

    public bool CanTrain(SkillWindowModel m) => !m.TrainingPending && Requirement(m) == "";

    /// <summary>Beyond their tenth level, the abilities of each of the two ways need its second stage.</summary>
    /// <returns>That stage, if the character needs it and lacks it; else 0.</returns>
    public int MissingStage(SkillWindowModel m)
    {
        var needed = Id switch { >= 117 and <= 122 => FirstWayMastered, >= 123 and <= 128 => SecondWayMastered, _ => 0 };
        return AcquireKind == ByStage && Level(m) >= MasteryLevel && m.CharacterStage != needed ? needed : 0;
    }

    private bool HasStage(SkillWindowModel m) => m.CharacterStage != 0 && (AcquireValue == 0 || (AcquireValue & m.CharacterStage) != 0);

    private static TrainingEntry Read(TableRow row) => new(row.Int(0), row.Int(13), row.Int(14), row.Int(15), row.Int(16))
    {
        Name = row[1],
        Group = row.Int(2),
        Order = row.Int(3),
        AcquireKind = row.Int(4),
        AcquireValue = row.Int(5),
        Icon = row.Int(11),
        UseType = row.Int(12),
        Costs = row.TruncatedInts(FirstCostCell, TopLevel),
        TooltipText = row.Int(47),
        Resettable = row.Int(48) != 0,
    };
}
