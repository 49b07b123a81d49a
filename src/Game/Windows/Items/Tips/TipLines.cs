using VQ.Net;

namespace VQ.Game.Windows;

/// <summary>The item that a tooltip describes, and the hero who reads it.</summary>
/// <param name="Own">The item itself; null for goods of which only the kind is known.</param>
/// <param name="Hero">Colours the requirements; it never adds a line.</param>
internal sealed record TipSubject(ItemInfo Info, ITEMBASE? Own, ItemSession? Items, HeroFacts? Hero)
{
    public bool Sealed => ItemTooltip.IsSealed(Own);

    public bool Mine => ItemTooltip.Mine(Own, Items);
}

/// <summary>A tooltip that is being written, and the sections that several families of items have.</summary>
internal sealed class TipLines
{
    private const int SealedText = 6000;
    private const int Snowball = 50508;

    private static readonly Color pvpColor = Color.Bytes(0, 255, 0);

    private static readonly (int Field, int Msg)[] pvpLines =
        [(0, 2729), (1, 2730), (2, 2731), (3, 2732), (5, 2733), (4, 2734), (6, 2736), (7, 2737)];

    private readonly List<TipLine> lines = [];

    /// <summary>A numbered message, trimmed.</summary>
    public static string M(int msg) => ItemDb.Msg(msg).Trim();

    public static string M(int msg, params object?[] args) => ItemDb.Msg(msg, args).Trim();

    /// <summary>The lines, without gaps at their end.</summary>
    public List<TipLine> Done()
    {
        while (lines is [.., { Text: "" }]) lines.RemoveAt(lines.Count - 1);
        return lines;
    }

    public void Title(string text, Color color) => lines.Add(new TipLine(text, color, true));

    public void Add(string text, Color color) => lines.Add(new TipLine(HudLayout.ForInputDevice(text), color));

    /// <summary>Never the first line, and never two in a row.</summary>
    public void Gap()
    {
        if (lines is [.., { Text: not "" }]) Add("", TipColor.Default);
    }

    public void Stat(int msg, long v, Color? color = null)
    {
        if (v != 0) Add($"{M(msg)} +{v}", color ?? TipColor.ExtraAttr);
    }

    public void Percent(int msg, int v, Color? color = null) => Add($"{M(msg)} +{v}%", color ?? TipColor.ExtraAttr);

    public void Range(int msg, int lo, int hi, bool percent)
    {
        var unit = percent ? "%" : "";
        if (lo != 0 || hi != 0) Add(lo == hi ? $"{M(msg)} {lo}{unit}" : $"{M(msg)} {lo}{unit} ~ {hi}{unit}", TipColor.Attack);
    }

    public void Opt(bool when, int msg, object v)
    {
        if (when) Add(M(msg, v), TipColor.ExtraAttr);
    }

    /// <summary>The lines of an entry of the tooltip table.</summary>
    public void Text(int tooltipIdx, Color color)
    {
        foreach (var line in ItemDb.Tooltip(tooltipIdx) ?? []) Add(line.Trim().Replace('_', ' '), color);
    }

    public void Describe(ItemInfo info, Color? color = null)
    {
        if (ItemDb.Tooltip(info.TooltipIdx) is not { Length: > 0 }) return;
        Gap();
        Text(info.TooltipIdx, color ?? TipColor.Description);
        if (info.Idx == Snowball) Add("ลูกบอลหิมะชิ้นนี้กดใช้จากกระเป๋าไม่ได้", color ?? TipColor.Description);
    }

    public void Sealed()
    {
        Gap();
        if (ItemDb.Tooltip(SealedText) is { Length: > 0 }) Text(SealedText, TipColor.Sealed);
        else Add("ไอเทมนี้ถูกผนึกอยู่", TipColor.Sealed);
    }

    public void SealedOrDescribe(TipSubject s)
    {
        if (s.Sealed) Sealed();
        else Describe(s.Info);
    }

    /// <param name="unmet">The colour when the hero is below the level.</param>
    public void Level(int level, HeroFacts? hero, Color unmet) => Need(238, level, hero?.Level, unmet);

    /// <param name="unmet">The colour of an attribute that the hero lacks.</param>
    public void Requirements(TipSubject s, Color unmet)
    {
        var (info, _, _, hero) = s;
        if (StageMessage(info.LimitJob) is { } stage)
            Add(M(stage), hero == null || ItemRules.StageAllows(info.LimitJob, hero.Stage) ? TipColor.Default : TipColor.Limit);
        if (info.LimitGender is 1 or 2) Add(M(235 + info.LimitGender), TipColor.Enemy);
        Level(info.LimitLevel, hero, TipColor.Enemy);
        Need(239, info.LimitGenGol, hero?.GenGol, unmet);
        Need(240, info.LimitMinChub, hero?.MinChub, unmet);
        Need(241, info.LimitCheRyuk, hero?.CheRyuk, unmet);
        Need(242, info.LimitSimMek, hero?.SimMek, unmet);
    }

    /// <summary>The header belongs to the first value: without that one, the others stand alone.</summary>
    public void Pvp(ItemInfo info, bool gapBefore)
    {
        foreach (var (field, msg) in pvpLines)
        {
            var percent = info.Pvp[field] * 100;
            if (percent == 0) continue;
            if (field == 0 && gapBefore) Gap();
            if (field == 0) Add($"< {M(2735)}>", TipColor.Red);
            Add(M(msg, (int)percent), pvpColor);
        }
    }

    private void Need(int msg, int limit, int? has, Color unmet)
    {
        if (limit != 0) Add(M(msg, limit), has < limit ? unmet : TipColor.Default);
    }

    private static int? StageMessage(int limitJob) => limitJob switch
    {
        32 => 888,
        33 => 1354,
        >= 64 and <= 66 => 894 + limitJob - 64,
        >= 128 and <= 130 => 897 + limitJob - 128,
        _ => null,
    };
}
