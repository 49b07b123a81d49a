namespace VQ.Data;

/// <summary>The fixed arithmetic of skills: what they cost, how many fit, and what they show.</summary>
public static class SkillRules
{
    /// <summary>The mana that one use costs. Truncated to whole numbers after each step, in single precision, as on the server.</summary>
    /// <param name="spend">Percentage of mana that the hero saves.</param>
    /// <param name="mussangStage">The hero's training stage.</param>
    /// <param name="optionRate">See <see cref="SkillDb.OptionManaRate"/>.</param>
    public static int ManaNeed(SkillInfo s, int sung, int spend, int mussangStage, float optionRate)
    {
        var mana = (int)((1 + spend * -0.01f) * s.Mana(sung));
        if (mussangStage == 0) mana = (int)(mana * 0.95f);
        if (mussangStage is 0 or 64 or 128) mana = (int)(mana * 0.9f);
        if (mussangStage is 0 or 64 or 65 or 128 or 129) mana = (int)(mana * 0.85f);
        return Math.Max(0, mana + (int)(mana * optionRate + 0.5f));
    }

    /// <summary>Whether a cast begins with its own motion. Heroes of the highest stages may skip it.</summary>
    public static bool NeedsStartMotion(SkillInfo skill, int stage, bool hasSkipStatus) =>
        skill.PreCast && !(skill.CanSkipEffect && stage is 65 or 129 && hasSkipStatus);

    /// <summary>Usable slots of the first skill page; the first three extensions belong to it, the others to the second.</summary>
    public static int UsablePage1(int extra) => 10 + 5 * Math.Min(extra, 3);

    public static int UsablePage2(int extra) => extra < 4 ? 0 : 5 * extra - 15;

    /// <summary>Number of the message that names a weapon kind, 0 for none.</summary>
    public static int WeaponMsg(int weaponKind) => weaponKind switch
    {
        >= 1 and <= 6 => 2775 + weaponKind,
        10 => 2832,
        11 => 2833,
        _ => 0,
    };

    /// <summary>Number of the message that names an element, 0 for none.</summary>
    public static int AttribMsg(int attrib) => attrib switch
    {
        >= 1 and <= 5 => 2781 + attrib,
        0 => 2787,
        7 => 2788,
        _ => 0,
    };

    /// <summary>The icons that a skill shows on a target, in their order.</summary>
    /// <param name="kindBits">1: it strengthens the target, 2: it weakens it.</param>
    public static List<int> BuffIcons(SkillInfo s, int sung, int kindBits)
    {
        var icons = new List<int>();
        if ((kindBits & 1) != 0) AddGood(icons, s, sung);
        if ((kindBits & 2) != 0) AddBad(icons, s, sung);
        return icons;
    }

    /// <summary>Whether it leaves its target weaker, slower or bound.</summary>
    public static bool Weakens(SkillInfo s) => BuffIcons(s, SkillInfo.Levels, kindBits: 2).Count > 0;

    private static void AddGood(List<int> icons, SkillInfo s, int sung)
    {
        var element = s.Attrib is >= 1 and <= 5;

        Show(icons, 36, s.Has(28) && s.Has(54));
        Show(icons, 10, s.V(25, sung) > 0 && s.HasAny(25, 24, 34));
        Show(icons, 11, s.V(24, sung) > 0 && s.HasAny(25, 24, 34));
        Show(icons, 18, s.V(34, sung) > 0 && s.HasAny(25, 24, 34));
        Show(icons, 9, s.V(22, sung) > 0 && s.HasAny(23, 22));
        Show(icons, 12 + s.Attrib, s.V(23, sung) > 0 && s.HasAny(23, 22) && element);
        Show(icons, 8, s.Has(12));
        Show(icons, 12, s.V(20, sung) > 0 && s.HasAny(21, 20));
        Show(icons, s.Attrib == 7 ? 24 : 18 + s.Attrib, s.V(21, sung) > 0 && s.HasAny(21, 20) && s.Attrib is 3 or 4 or 5 or 7);
        Show(icons, 25, s.Immune != 0);
        Show(icons, 34, s.Has(52));
        Show(icons, 35, s.Has(53));
        Show(icons, s.V(59, sung) == 0 ? 45 : 37, s.HasAny(58, 59));
        Show(icons, 39, s.Has(60));
        Show(icons, 40, s.Has(61));
        Show(icons, 133, s.V(100, 1) == 1);
        Show(icons, 18 + s.Attrib, s.HasAny(48, 49) && element);
        Show(icons, 26, s.Has(35));
        Show(icons, 7, s.HasAny(15, 51) && s.Has(28));
    }

    private static void AddBad(List<int> icons, SkillInfo s, int sung)
    {
        Show(icons, 3, s.SpeedType == 1);
        Show(icons, 31, s.V(41, sung) > 0 && s.HasAny(41, 42, 43));
        Show(icons, 32, s.V(42, sung) > 0 && s.HasAny(41, 42, 43));
        Show(icons, 33, s.V(43, sung) > 0 && s.HasAny(41, 42, 43));
        Show(icons, 30, s.V(44, sung) > 0 && s.HasAny(45, 44));
        Show(icons, 29, s.Has(46));
        Show(icons, s.TieUp switch { 2 => 4, 1 => 5, _ => 6 }, s.TieUp != 0);
        Show(icons, s.Attrib switch { 1 or 2 => s.Attrib, 4 => 28, _ => 27 }, s.HasAny(15, 51) && !s.Has(28));
    }

    private static void Show(List<int> icons, int icon, bool shown)
    {
        if (shown) icons.Add(icon);
    }
}
