/*
 * Turns a skill's data and the hero's state into coloured tooltip lines. Build collects six
 * blocks, from the heading to the description, drops their empty lines and puts a blank line
 * between blocks that have any left. Most wording comes from numbered messages through Msg and
 * Line, which fills in the values. The blocks are lazy or ready-made sequences, and their order in
 * the array is the order on screen.
 */
using static System.FormattableString;

namespace VQ.Game.Windows;

/// <summary>What the tooltip of a learned skill says.</summary>
public static class SkillTooltip
{
    // Messages
    public const int NeedsLevel = 460, ManaCost = 472, CooldownLeft = 582;
    private const int Growing = 2480, Mastered = 2481, Cooldown = 2462, StateSkill = 1359, StateLasts = 1360;
    private const int SwordRange = 2791, Range = 2792, OneTarget = 2793, OnOneself = 2794, FirstStat = 2795;

    private const int Sword = 1;
    private const int DamageCode = 52, LeastCode = 13, MostCode = 14;
    /// <summary>
    /// Divides a range into cells: 256 / 51.2 reads 5.0.
    /// </summary>
    private const float CellCm = 51.2f;
    private const string ReachInCells = "รัศมีโจมตี : {0} ช่อง", Radius = "รัศมีพื้นฐาน {0} ซม.";

    public static readonly Color SungColor = Color.Bytes(255, 255, 200), StatColor = Color.Bytes(255, 255, 0);
    public static readonly Color TimeColor = Color.Bytes(0, 200, 255), StateColor = Color.Bytes(230, 232, 38);

    private static readonly TipLine blank = new("", TipColor.Default);

    /// <summary>In the order of their messages.</summary>
    private static readonly int[] statCodes =
        [11, 13, 15, 51, 53, 30, 31, 32, 52, 28, 54, 59, 58, 60, 61, 55, 56, 34, 12, 25, 22, 23, 24, 26, 35, 39, 40, 41, 42, 43, 44, 45,
            46, 48, 49];

    /// <param name="sung">The skill's level.</param>
    /// <param name="exp">The skill's experience towards its next level.</param>
    public static List<TipLine> Build(SkillInfo? s, int sung, uint exp, int heroLevel, float cooldownLeftSeconds)
    {
        if (s == null) return [];
        // A skill at level 0 shows the figures of level 1. Progress gets the unclamped level, so
        // it can still tell that the skill is not learned.
        var level = Math.Clamp(sung, 1, SkillInfo.Levels);
        IEnumerable<TipLine>[] blocks =
        [
            Heading(s, level, heroLevel),
            Figures(s, level),
            Progress(s, sung, exp),
            Reach(s),
            Effects(s, level).Concat(States(s, cooldownLeftSeconds)),
            (ItemDb.Tooltip(s.TooltipIdx) ?? []).Select(text => new TipLine(text, TipColor.Description)),
        ];
        var lines = new List<TipLine>();
        foreach (var block in blocks)
        {
            // Empty lines go first, because a block left with none must not bring a separator.
            var filled = block.Where(line => line.Text != "").ToList();
            if (filled.Count > 0 && lines.Count > 0) lines.Add(blank);
            lines.AddRange(filled);
        }
        return lines;
    }

    /// <summary>In per cent. It reads 100 only one point short of the next level.</summary>
    public static float Percent(uint exp, int need)
    {
        var percent = need < 1 ? 0 : exp * 100.0 / need;
        // With need 50000, 49998 is 99.996 and is cut to 99.99, while 49999 keeps its 99.998.
        // Experience at or beyond the need is cut too.
        return (float)(percent > 99.99 && exp != need - 1 ? 99.99 : percent);
    }

    /// <summary>
    /// Message 0 stands for no text, and Build drops the resulting line.
    /// </summary>
    public static string Msg(int n) => n == 0 ? "" : ItemDb.Msg(n).Trim();

    public static TipLine Line(Color color, int message, params object[] values) => new(ItemDb.Printf(Msg(message), values), color);

    private static IEnumerable<TipLine> Heading(SkillInfo s, int level, int heroLevel)
    {
        yield return new($"[{s.Name}]", TipColor.Default, Title: true);
        yield return new(Msg(SkillRules.WeaponMsg(s.WeaponKind)), TipColor.Default);
        yield return new(Msg(SkillRules.AttribMsg(s.Attrib)), TipColor.Default);
        yield return Line(TipColor.ExtraAttr, ManaCost, s.Mana(level));
        if (heroLevel < s.RestrictLevel) yield return new($"{Msg(NeedsLevel)} {s.RestrictLevel}", TipColor.Limit);
    }

    private static IEnumerable<TipLine> Figures(SkillInfo s, int level)
    {
        // A share of the attack power: 1.5 is shown as 150%.
        var damage = s.V(DamageCode, level);
        if (s.Range > 0)
            yield return new(GameLanguage.Fill(ReachInCells, Invariant($"{s.Range / CellCm:F1}")), TipColor.Default);
        if (damage > 0) yield return new(Invariant($"ดาเมจ : {damage * 100:F0}% ของพลังโจมตี"), TipColor.Default);
        if (s.DelayTime > 0) yield return new(Invariant($"คูลดาวน์ : {s.DelayTime / 1000f:F1} วินาที"), TipColor.Default);
    }

    private static IEnumerable<TipLine> Progress(SkillInfo s, int sung, uint exp)
    {
        if (sung < 1) yield break;
        // The entry at the current level is the need for the next one. At the highest level there
        // is no such entry, so the last is read; it then only decides whether the cooldown line
        // appears.
        var need = s.NeedExp[Math.Min(sung, SkillInfo.Levels - 1)];
        if (sung >= SkillInfo.Levels) yield return Line(SungColor, Mastered, sung);
        else if (need != 0) yield return Line(SungColor, Growing, sung, Percent(exp, need));
        if (need != 0) yield return Line(TipColor.Rare, Cooldown, s.DelayTime / 1000f);
    }

    private static TipLine[] Reach(SkillInfo s) => s.Range == 0 ? [Line(TipColor.ExtraAttr, OnOneself)] :
    [
        Line(TipColor.ExtraAttr, s.WeaponKind == Sword ? SwordRange : Range, s.Range),
        s.TargetRange != 0 ? new(GameLanguage.Fill(Radius, s.TargetRange), TipColor.ExtraAttr) : Line(TipColor.ExtraAttr, OneTarget),
    ];

    private static IEnumerable<TipLine> Effects(SkillInfo s, int level)
    {
        foreach (var (index, code) in statCodes.Index())
        {
            // The value at level 1 decides whether a stat is listed, whatever level is shown.
            if (s.V(code, 1) == 0) continue;
            var message = FirstStat + index;
            var value = s.V(code, level);
            // One message takes both ends of a span, so MostCode is not in statCodes. Other values
            // are passed as whole numbers only where the message has %d, since the argument must
            // suit the placeholder.
            if (code == LeastCode) yield return Line(StatColor, message, (int)value, (int)s.V(MostCode, level));
            else if (Msg(message).Contains("%d", StringComparison.Ordinal)) yield return Line(StatColor, message, (int)value);
            else yield return Line(StatColor, message, value);
        }
    }

    private static IEnumerable<TipLine> States(SkillInfo s, float cooldownLeftSeconds)
    {
        // Begun seconds count as whole ones: 2.3 reads 3 and 0.4 reads 1, so a running cooldown
        // does not show 0.
        if (cooldownLeftSeconds > 0) yield return Line(TimeColor, CooldownLeft, (int)cooldownLeftSeconds + 1);
        if (s.SpecialState == 0) yield break;
        yield return Line(StateColor, StateSkill);
        // Without an entry for the state, only the heading line above is given.
        if (SkillDb.State(s.SpecialState) is { } state) yield return Line(StateColor, StateLasts, state[2]);
    }
}
