/*
 * Writes the type line and the effects of books, potions and materials, with one entry point for
 * each family. Book also asks SkillDb for the skill that is taught, or for the option values of an
 * option book. The sealed text or description isn't written here; ItemTooltip adds it afterwards.
 */
using static System.FormattableString;
using static VQ.Game.Windows.TipLines;

namespace VQ.Game.Windows;

/// <summary>The tooltip lines of books, potions and materials.</summary>
internal static class SupplyTips
{
    /// <summary>
    /// The kind minus 1025 is the position in bookTypes: an option book is at 15 and reads 1362.
    /// </summary>
    private const int FirstBookKind = 1025, OptionBook = 1040;
    private const int PetMedicine = 513;
    private const int OnOneself = 1;

    // Messages: by the book's kind, and by the number of a skill option. 0 is none.
    private static readonly int[] bookTypes = [274, 275, 276, 277, 278, 283, 284, 285, 286, 287, 288, 289, 243, 244, 245, 1362, 0, 1669];
    /// <summary>
    /// Both lists are indexed by the option's number and must keep the same length. Position 0 is a
    /// filler, since Options starts at 1.
    /// </summary>
    private static readonly int[] optionIncrease = [0, 1316, 1317, 1318, 1740, 1319, 1340, 1342, 1344, 1348, 1324, 1346];
    private static readonly int[] optionDecrease = [0, 1320, 1321, 1322, 0, 1323, 1341, 1343, 1345, 1349, 1325, 1347];

    public static void Book(TipLines lines, TipSubject s)
    {
        var info = s.Info;
        // A kind outside the list reads 0, just like the 0 within it, and gets no type line.
        var type = bookTypes.ElementAtOrDefault(info.Kind - FirstBookKind);
        if (type != 0) lines.Add(M(2218, M(2217), M(type)), TipColor.ItemLevel);
        lines.Requirements(s, TipColor.Enemy);
        if (info.MugongNum > 0 && SkillDb.Get(info.MugongNum) is { } skill) Taught(lines, skill);
        if (info.Kind == OptionBook && SkillDb.BookOptions(info.Idx) is { } options) Options(lines, options);
    }

    public static void Potion(TipLines lines, ItemInfo info)
    {
        lines.Add(M(2171, M(2217)), TipColor.ItemLevel);
        lines.Gap();
        lines.Stat(261, info.GenGol);
        lines.Stat(262, info.MinChub);
        lines.Stat(263, info.CheRyuk);
        lines.Stat(264, info.SimMek);
        // These values already are percentages and are only cut to whole numbers, unlike the
        // recovery rates below, which are fractions.
        for (var k = 0; k < info.AttrRegist.Length; k++)
            if ((int)info.AttrRegist[k] != 0) lines.Percent(265 + k, (int)info.AttrRegist[k]);
        // Pet medicine changes the message of the fixed amount only; its rate keeps 270.
        Restores(lines, info.Kind == PetMedicine ? 1276 : 270, info.LifeRecover, 270, info.LifeRecoverRate);
        Restores(lines, 271, info.NaeRyukRecover, 271, info.NaeRyukRecoverRate);
    }

    public static void Extra(TipLines lines, ItemInfo info)
    {
        // Kinds 4097 to 4102 map to messages 2207 to 2212 in order.
        var text = info.Kind switch
        {
            >= 4097 and <= 4102 => M(2207 + info.Kind - 4097),
            4111 => M(2487),
            _ => "",
        };
        if (text != "") lines.Add(text, TipColor.ItemLevel);
    }

    /// <summary>
    /// Amount and rate are separate lines, and an item may have both. A rate of 0.25 prints as 25%.
    /// </summary>
    private static void Restores(TipLines lines, int msg, int amount, int rateMsg, float rate)
    {
        if (amount != 0) lines.Add($"{M(msg)} {amount}", TipColor.ExtraAttr);
        if (rate != 0) lines.Add($"{M(rateMsg)} {(int)(rate * 100)}%", TipColor.ExtraAttr);
    }

    private static void Taught(TipLines lines, SkillInfo skill)
    {
        // Ranges are divided by 100 to give metres, so 250 prints as 2.5. Invariant keeps the
        // decimal point whatever the system's culture.
        var reach = skill.TargetKind == OnOneself ? "เป้าหมาย ตัวเอง" : Invariant($"ระยะใช้ {skill.Range / 100f:0.##} เมตร");
        var area = skill.TargetRange < 1 ? "เป้าหมายเดี่ยว" : Invariant($"รัศมีพื้นฐาน {skill.TargetRange / 100f:0.##} เมตร");
        lines.Add(reach, TipColor.ExtraAttr);
        lines.Add(area, TipColor.ExtraAttr);
        lines.Add(GameLanguage.Fill(Txt.ManaUsed, skill.Mana(1)), TipColor.ExtraAttr);
    }

    private static void Options(TipLines lines, float[] options)
    {
        lines.Gap();
        // Stops at the shorter of the two arrays, so options beyond the known messages are
        // ignored.
        for (var k = 1; k < Math.Min(options.Length, optionIncrease.Length); k++)
        {
            var v = options[k];
            var msg = v > 0 ? optionIncrease[k] : optionDecrease[k];
            // Most fractions become percentages with 0.5 added, because the later cast cuts: a
            // product just under 7 would otherwise print as 6. Option 11 alone keeps its sign.
            var shown = k switch
            {
                2 or 3 or 5 or 9 or 10 => Math.Abs(v) * 100 + 0.5f,
                4 => Math.Abs(v) * 100,
                11 => v,
                _ => Math.Abs(v),
            };
            // A message of 0 suppresses the line, as for a negative option 4.
            lines.Opt(v != 0 && msg != 0, msg, (int)shown);
        }
    }
}
