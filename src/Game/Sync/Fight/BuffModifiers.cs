namespace VQ.Game.Sync;

/// <summary>
/// How active buffs and debuffs change the hero's stats. They do not stack: only the strongest bonus and the strongest penalty of
/// each kind count.
/// </summary>
internal sealed class BuffModifiers(Visit visit)
{
    private const int Helps = 1, Harms = 2;
    private const int AllElements = 7;

    // Codes of a skill's values
    private const int AttackUp = 12, AttackDown = 46, DefenceUp = 22, ResistUp = 23, DefenceDown = 44, ResistDown = 45;

    public uint StatusPhyAttack(uint ori) => Change(ori, AttackUp, AttackDown);

    public uint StatusPhyDefense(uint ori) => Change(ori, DefenceUp, DefenceDown);

    /// <param name="attrib">An element, from 1.</param>
    public float StatusAttDefense(int attrib, float ori) =>
        ori + Strongest(Helps, ResistUp, attrib) - Strongest(Harms, ResistDown, attrib);

    /// <summary>Applies slowing effects to a speed. Of several, only the last one counts.</summary>
    public float StatusMoveSpeed(float ori)
    {
        var rate = 0;
        foreach (var art in visit.SkillObjects.All)
            if ((art.HeroKind & Harms) != 0 && SkillDb.Get(art.Idx) is { SpeedType: 1, SpeedRate: not 0 } skill) rate = skill.SpeedRate;
        return ori - rate * 0.01f * ori;
    }

    private uint Change(uint ori, int up, int down) =>
        (uint)Math.Max(0, ori + (long)(Strongest(Helps, up) * ori) - (long)(Strongest(Harms, down) * ori));

    private float Strongest(int meant, int code, int? element = null)
    {
        var strongest = 0f;
        foreach (var art in visit.SkillObjects.All)
        {
            if ((art.HeroKind & meant) == 0 || SkillDb.Get(art.Idx) is not { } skill || !skill.Has(code)) continue;
            if (element == null || skill.Attrib == element || skill.Attrib == AllElements)
                strongest = MathF.Max(strongest, skill.V(code, art.Level));
        }
        return strongest;
    }
}
