namespace VQ.SampleContent;

/// <summary>What the numbers of a skill's value groups stand for.</summary>
internal enum SkillValue
{
    Attack = 11, MoreAttack = 12, InnerMin = 13, InnerMax = 14, Burns = 15, CounterBlows = 20, MoreDefence = 22, MoreDodging = 25,
    Regrows = 28, Life = 30, LessDefence = 44, LessAttack = 46, MoreExp = 48, Damage = 52, StealsMana = 53, RegrowsShare = 54,
    StealsLifeShare = 58, StealsLife = 59, MoreLife = 60, MoreMana = 61, SkipsGathering = 100,
}

/// <summary>A way to strike or to help. Lengths in cm, times in ms.</summary>
internal record Skill(int Index, string Name)
{
    public int Level { get; init; } = 1;
    /// <summary>1 for arts of the body, 2 for arts of the inner power; 0 for plain blows.</summary>
    public int Kind { get; init; }
    public int WeaponKind { get; init; }
    public int Range { get; init; } = 200;
    /// <summary>0 aims at another one, 1 at oneself.</summary>
    public int TargetKind { get; init; }
    /// <summary>Radius of an art that strikes many; 0 for one.</summary>
    public int TargetRange { get; init; }
    /// <summary>The circle lies around oneself.</summary>
    public bool AroundSelf { get; init; }
    public int Duration { get; init; }
    public int Interval { get; init; }
    /// <summary>Step of the basic blows, or 100 for a martial art.</summary>
    public int ComboNum { get; init; }
    public int DelayTime { get; init; }
    public int Mana { get; init; }
    /// <summary>1 fire, 2 water, 3 tree, 4 gold, 5 earth.</summary>
    public int Attrib { get; init; }
    public int ActionMs { get; init; } = 800;

    /// <summary>Which option books it takes once it is mastered; 0 for none.</summary>
    public int ChangeKind { get; init; }

    public int GatherMs { get; init; }
    public string GatherEffect { get; init; } = "0";
    public string LastingEffect { get; init; } = "0";

    /// <summary>Up to six; each grows from the first step to the twelfth.</summary>
    public (SkillValue What, float First, float Last)[] Values { get; init; } = [];

    private const int Steps = 12;

    public Row ToRow()
    {
        var row = new Row(150)
        {
            [0] = Index,
            [1] = Name,
            [2] = SkillTooltip,
            [3] = Level,
            [4] = Index,
            [5] = Index,
            [6] = Kind,
            [7] = WeaponKind,
            [8] = Range,
            [9] = TargetKind,
            [10] = TargetRange,
            [12] = AroundSelf ? 1 : 0,
            [17] = Duration,
            [18] = Interval,
            [20] = ComboNum,
            [23] = GatherMs,
            [24] = GatherEffect,
            [25] = UseEffect,
            [27] = LastingEffect,
            [28] = "0",
            [29] = DelayTime,
            [55] = Attrib,
            [147] = GatherMs > 0 ? 1 : 0, // the gathering can be skipped
            [148] = ChangeKind,
        };
        for (var step = 0; step < Steps; step++)
        {
            if (ComboNum == MartialArts.Mark) row[31 + step] = 550 * (step + 1) * (step + 1); // experience to the next step
            row[43 + step] = Mana + Mana * step / 10;
        }
        for (var group = 0; group < Values.Length; group++)
        {
            var (what, first, last) = Values[group];
            var at = 69 + 13 * group;
            row[at] = (int)what;
            for (var step = 0; step < Steps; step++) row[at + 1 + step] = MathF.Round(float.Lerp(first, last, step / (Steps - 1f)), 2);
        }
        return row;
    }

    /// <summary>The script that shows its use.</summary>
    protected virtual string UseEffect => Effects.Blow;

    /// <summary>Number of its tooltip text; 0 for none.</summary>
    protected virtual int SkillTooltip => 0;
}
