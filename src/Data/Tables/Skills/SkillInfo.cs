namespace VQ.Data;

/// <summary>One skill with its values for each of its 12 levels. Made by <see cref="SkillDb.Get"/> and shared.</summary>
public sealed class SkillInfo
{
    public const int Levels = 12;

    /// <summary>Fewest cells of a skill's row.</summary>
    internal const int Cells = 150;

    private const int FirstGroup = 69, Groups = 6;
    private const int DurationCode = 47, StateCode = 101;

    public int Index;
    public string Name = "";
    public int TooltipIdx;
    public int RestrictLevel;
    public int LowImage, HighImage;
    /// <summary>5, 6 and 7 are job skills, 8 titan skills.</summary>
    public int Kind;
    public int WeaponKind;
    /// <summary>Centimetres, as is <see cref="TargetRange"/>.</summary>
    public int Range;
    /// <summary>1 is aimed at the caster.</summary>
    public int TargetKind;
    /// <summary>Radius of the area, 0 for a single target.</summary>
    public int TargetRange;
    /// <summary>1: the area lies around the caster.</summary>
    public int Pivot;
    /// <summary>Milliseconds at its first level; <see cref="LastsMs"/> is for a hero's.</summary>
    public int Duration;
    public int Interval;
    public int ComboNum;

    // Effect scripts; "0" means none.
    public int EffectStartTime;
    public string EffectStart = "0", EffectUse = "0", EffectObject = "0", EffectMaintain = "0";
    public bool CanSkipEffect;

    /// <summary>Cooldown in milliseconds.</summary>
    public int DelayTime;
    public int[] NeedExp = new int[Levels], NeedMana = new int[Levels];

    /// <summary>The element.</summary>
    public int Attrib;
    public int NegType;
    public int TieUp;
    public int SpeedType;
    /// <summary>Per cent of their speed that it takes from those it slows.</summary>
    public int SpeedRate;
    public int PosType;
    public int Immune;
    public int DodgeKind;
    public int ChangeKind;

    /// <summary>Length of the motion in milliseconds, for men and for women.</summary>
    public int SatMale = 10000, SatFemale;

    private readonly List<(int Code, float[] Values)> arrays = new(Groups);

    public bool IsTitanSkill => Kind == 8;

    public bool IsJobSkill => Kind is 5 or 6 or 7;

    public bool IsMugong => ComboNum == ComboRules.SkillComboNum;

    public bool PreCast => EffectStart is not ("0" or "") && EffectStartTime != 0;

    /// <summary>The special state that the skill switches, 0 for none.</summary>
    public int SpecialState => (int)V(StateCode, 1);

    public bool HasAttack => HasAny(11, 50, 14);

    /// <summary>The script whose visuals a cast shows: a few skills borrow another one's.</summary>
    public string CastVisualScript => SkillDb.Fx(EffectUse) is { Visuals.Length: > 0 } ? EffectUse : Index switch
    {
        115 => "m_mu00_001.beff",
        311 => "m_mu03_007.beff",
        413 => "m_mu04_002.beff",
        1200 => "m_mu01_003.beff",
        1201 => "m_mu11_002.beff",
        _ => EffectUse,
    };

    /// <summary>The value of a code at a skill level from 1 to 12, 0 when the skill has no such code.</summary>
    public float V(int code, int sung) => Array(code) is { } values ? values[Step(sung)] : 0;

    public bool Has(int code) => V(code, Levels) != 0;

    /// <summary>Bare hands, type 0, count as fists.</summary>
    public bool FitsWeapon(int weaponType) => WeaponKind == 0 || WeaponKind == (weaponType == 0 ? 2 : weaponType);

    internal bool HasAny(params ReadOnlySpan<int> codes)
    {
        foreach (var code in codes)
            if (Has(code)) return true;
        return false;
    }

    public int Mana(int sung) => NeedMana[Step(sung)];

    public int LastsMs(int sung) => Duration < 1 ? 0 : Duration + (int)V(DurationCode, sung);

    /// <summary>Sets a code's 12 values.</summary>
    public void SetArray(int code, float[] values)
    {
        arrays.RemoveAll(a => a.Code == code);
        arrays.Add((code, values));
    }

    public static SkillInfo From(int index, TableRow row)
    {
        var skill = new SkillInfo
        {
            Index = index,
            Name = row[1].Replace('_', ' '),
            TooltipIdx = row.TruncatedInt(2),
            RestrictLevel = row.TruncatedInt(3),
            LowImage = row.TruncatedInt(4),
            HighImage = row.TruncatedInt(5),
            Kind = row.TruncatedInt(6),
            WeaponKind = row.TruncatedInt(7),
            Range = row.TruncatedInt(8),
            TargetKind = row.TruncatedInt(9),
            TargetRange = row.TruncatedInt(10),
            Pivot = row.TruncatedInt(12),
            Duration = row.TruncatedInt(17),
            Interval = row.TruncatedInt(18),
            ComboNum = row.TruncatedInt(20),
            EffectStartTime = row.TruncatedInt(23),
            EffectStart = row[24],
            EffectUse = row[25],
            EffectObject = row[27],
            EffectMaintain = row[28],
            DelayTime = row.TruncatedInt(29),
            NeedExp = row.TruncatedInts(31, Levels),
            NeedMana = row.TruncatedInts(43, Levels),
            Attrib = row.TruncatedInt(55),
            NegType = row.TruncatedInt(56),
            TieUp = row.TruncatedInt(57),
            SpeedType = row.TruncatedInt(58),
            SpeedRate = row.TruncatedInt(59),
            PosType = row.TruncatedInt(61),
            Immune = row.TruncatedInt(62),
            DodgeKind = row.TruncatedInt(66),
            CanSkipEffect = row.TruncatedInt(147) != 0,
            ChangeKind = row.TruncatedInt(148),
        };
        // An area around the caster reaches at least as far as the skill.
        if (skill.Pivot == 1 && skill.TargetRange != 0) skill.TargetRange = Math.Max(skill.TargetRange, skill.Range);
        for (var k = 0; k < Groups; k++)
        {
            var group = FirstGroup + k * (1 + Levels);
            var code = row.TruncatedInt(group);
            if (code != 0) skill.SetArray(code, row.Floats(group + 1, Levels));
        }
        return skill;
    }

    private static int Step(int sung) => Math.Clamp(sung, 1, Levels) - 1;

    private float[]? Array(int code)
    {
        foreach (var (its, values) in arrays)
            if (its == code) return values;
        return null;
    }
}
