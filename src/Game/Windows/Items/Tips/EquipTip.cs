/*
 * Builds the tooltip of one piece of gear by appending lines to a TipLines that the caller owns.
 * Write is the entry point and fixes the order of the sections, which the private methods append
 * one by one. The item's row supplies the base values; the owned item, if there is one, supplies
 * grade, quality, option and rare option, all read once at construction. Base stats, attack and
 * defence pass through G and so depend on the grade, while option and rare values are printed
 * without it.
 */
using VQ.Game.Sync;
using VQ.Net;
using static VQ.Game.Windows.TipLines;

namespace VQ.Game.Windows;

/// <summary>The tooltip of a piece of gear, from top to bottom.</summary>
internal sealed class EquipTip(TipLines lines, TipSubject s)
{
    private const int TokenBit = 0x4000;
    /// <summary>
    /// Each starts a run of messages, one per element: element k uses the first number plus k, so
    /// the order of the arrays must match the order of the messages.
    /// </summary>
    private const int FirstResistance = 265, FirstElementAttack = 392;

    /// <summary>
    /// Indexed by quality - 1: quality 1 reads "1.2" and quality 4 reads "2". The range test in
    /// Heading keeps the index inside the array.
    /// </summary>
    private static readonly string[] tokenGains = ["1.2", "1.4", "1.6", "2"];

    private readonly ItemInfo info = s.Info;
    private readonly uint grade = s.Own?.Grade30 ?? 0;
    /// <summary>
    /// Without an owned item this is -1, an index at which Heading finds no quality name. A 0 would
    /// look up the first name instead.
    /// </summary>
    private readonly int quality = s.Own?.ItemQuality ?? -1;
    private readonly ITEM_OPTION_INFO? option = s.Own == null ? null : s.Items?.OptionOf(s.Own);
    private readonly ITEM_RARE_OPTION_INFO? rare = s.Own == null ? null : s.Items?.RareOf(s.Own);

    /// <summary>
    /// Relies on the numeric order of the kinds: Unique and those numbered above it get no maker
    /// lines.
    /// </summary>
    private bool Ordinary => info.Kind < ItemKind.Unique;

    /// <summary>
    /// The first match wins, so a rare option hides the set colour, and the set colour hides the
    /// grade and unique ones. Quality decides only when none of them applies.
    /// </summary>
    private Color TitleColor =>
        rare != null ? TipColor.Rare
        : info.SetItemKind != 0 ? TipColor.SetName
        : info.ItemGrade is >= 10 and <= 19 ? TipColor.Pink
        : info.Kind == ItemKind.Unique ? TipColor.Unique
        : TipColor.Quality(quality);

    public void Write()
    {
        Heading();
        lines.Requirements(s, TipColor.Limit);
        lines.Gap();
        if (s.Own != null) EquipExtras.QualityEntries(lines, s.Own);
        // Gap adds nothing after a blank line, so the two calls around the quality entries leave a
        // single blank line when there are no entries.
        lines.Gap();
        OwnValues();
        PlusLines();
        if (option != null) Option(option);
        if (rare != null) Rare(rare);
        lines.Gap();
        if (s.Own != null && s.Items?.StoneOf(s.Own) is { dwStoneOptionIdx: not 0 }) EquipExtras.Stones(lines, s.Items.SocketValues(s.Own));
        if (info.SetItemKind != 0) EquipExtras.SetBonus(lines, info, s.Items);
        if (info.Kind == ItemKind.Unique) EquipExtras.UniqueLines(lines, info);
        if (Ordinary && (option != null || rare != null)) lines.Gap();
        lines.Pvp(info, gapBefore: false);
        // Mine is false when Own is null, which is what makes the null-forgiving operator valid
        // here.
        if (Ordinary && s.Mine) Makers(s.Own!);
        if (info.Kind == ItemKind.Weapon) WeaponBonus();
        lines.Describe(info);
    }

    /// <summary>
    /// An item of grade 3 with an option is titled "[name +3*]", followed directly by the name of
    /// its quality. Grade 0 leaves the number out.
    /// </summary>
    private void Heading()
    {
        var plus = grade != 0 ? $" +{grade}" : "";
        var star = option != null ? "*" : "";
        lines.Title($"[{ItemDb.Name(info.Idx)}{plus}{star}]{EquipTexts.QualityName.ElementAtOrDefault(quality)}", TitleColor);
        if (s.Own is { } own && (own.ItemEntry3 & TokenBit) != 0 && quality is >= 1 and <= 4)
            lines.Add($"NFT · Token #{own.Id} · ตำลึงจากมอนสเตอร์ ×{tokenGains[quality - 1]}", TitleColor);

        if (info.Kind == ItemKind.Weapon) lines.Add($"{M(info.RangeType == 1 ? 273 : 272)} | {M(WeaponMessage())}", TipColor.ItemLevel);
        else if (KindName() is { } kind) lines.Add(M(2156, kind), TipColor.ItemLevel);
    }

    /// <summary>
    /// Types 2 to 6 give messages 407 to 411. Type 1 and unlisted types share 406.
    /// </summary>
    private int WeaponMessage() => info.WeaponType switch
    {
        >= 2 and <= 6 => 405 + info.WeaponType,
        10 => 2836,
        11 => 2837,
        _ => 406,
    };

    private string? KindName() => info.Kind switch
    {
        ItemKind.Dress => M(2161),
        ItemKind.Hat => M(2162),
        ItemKind.Shoes => M(2163),
        ItemKind.Armlet => M(2168),
        ItemKind.Cape => M(2166),
        ItemKind.Belt => M(2167),
        ItemKind.Necklace => M(2165),
        ItemKind.Ring => M(2164),
        ItemKind.Unique => M(2170),
        ItemKind.Earring => "ต่างหู",
        ItemKind.Bracelet => "กำไล",
        _ => null,
    };

    private void OwnValues()
    {
        // For an armlet this only appends a percent sign to the attack values; the numbers
        // themselves aren't scaled.
        var percent = info.Kind == ItemKind.Armlet;
        Stats(G(info.GenGol), G(info.MinChub), G(info.CheRyuk), G(info.SimMek), G(info.Life), G(info.NaeRyuk), G(info.Shield));
        GrownElements(FirstResistance, info.AttrRegist);
        lines.Range(389, G(info.MeleeMin), G(info.MeleeMax), percent);
        lines.Range(391, G(info.RangeMin), G(info.RangeMax), percent);
        GrownElements(FirstElementAttack, info.AttrAttack);
        lines.Stat(397, G(info.PhyDef));
    }

    /// <summary>
    /// The two lines are independent. The second needs both a value and a kind: kinds 1 to 11 name
    /// messages 406 to 416, and another non-zero kind still gets its line, with an empty name. Only
    /// the first value goes through G.
    /// </summary>
    private void PlusLines()
    {
        if (info.PlusValue != 0) lines.Add(M(398, ItemDb.Name(info.Idx), G(info.PlusValue)), TipColor.ExtraAttr);
        if (info.AllPlusValue == 0 || info.AllPlusKind == 0) return;
        var skills = info.AllPlusKind is >= 1 and <= 11 ? M(405 + info.AllPlusKind) : "";
        lines.Add(M(417, skills, info.AllPlusValue), TipColor.ExtraAttr);
    }

    private void Option(ITEM_OPTION_INFO o)
    {
        Header(2838);
        Stats(o.GenGol, o.MinChub, o.CheRyuk, o.SimMek, o.Life, o.NaeRyuk, o.Shield);
        ElementLines(FirstResistance, o.AttrRegist, anyFraction: false);
        lines.Stat(681, o.PhyAttack);
        lines.Stat(390, o.CriticalPercent);
        ElementLines(FirstElementAttack, o.AttrAttack, anyFraction: false);
        lines.Stat(397, o.PhyDefense);
    }

    private void Rare(ITEM_RARE_OPTION_INFO o)
    {
        Header(2839);
        Stats(o.GenGol, o.MinChub, o.CheRyuk, o.SimMek, o.Life, o.NaeRyuk, o.Shield);
        ElementLines(FirstResistance, o.AttrRegist, anyFraction: true);
        lines.Stat(681, o.PhyAttack);
        ElementLines(FirstElementAttack, o.AttrAttack, anyFraction: true);
        lines.Stat(397, o.PhyDefense);
    }

    private void Header(int msg)
    {
        lines.Gap();
        lines.Add($"< {M(msg)} >", TipColor.OptionHeader);
    }

    /// <param name="values">The four base figures, life, inner power and shield.</param>
    private void Stats(params ReadOnlySpan<long> values)
    {
        // The position picks the message, 382 to 388 for the seven values, so callers must keep
        // their order. Stat skips a zero, but its position still counts.
        for (var k = 0; k < values.Length; k++) lines.Stat(382 + k, values[k]);
    }

    private void GrownElements(int firstMsg, float[] fractions)
    {
        for (var k = 0; k < fractions.Length; k++)
        {
            // The fraction is cut to a whole percent before the grade is applied: 0.125 becomes
            // 12, and G then works on 12.
            var percent = G((int)(fractions[k] * 100));
            if (percent != 0) lines.Percent(firstMsg + k, percent);
        }
    }

    /// <param name="anyFraction">Whether values below one percent are shown, too.</param>
    private void ElementLines(int firstMsg, ATTRIBUTE_VAL values, bool anyFraction)
    {
        var fractions = Elements.Of(values);
        for (var k = 0; k < fractions.Length; k++)
        {
            var percent = fractions[k] * 100;
            // With 0.005 the percentage is 0.5: an option drops the line because the whole part is
            // 0, whereas a rare option prints it as +0%.
            if (anyFraction ? percent != 0 : (int)percent != 0) lines.Percent(firstMsg + k, (int)percent);
        }
    }

    private void Makers(ITEMBASE own)
    {
        // The name for the rare option is read from PowerUp and the one for the option from Green;
        // they aren't interchangeable.
        if (rare is { dwItemDBIdx: not 0 }) Maker(2484, own.PowerUp);
        if (option is { dwOptionIdx: not 0 }) Maker(2485, own.Green);
    }

    private void Maker(int label, string who)
    {
        // The text "monster" is a marker, replaced by message 2483. Other text is printed as the
        // maker's name.
        if (who == "monster") lines.Add($"{M(label)} {M(2483)}", TipColor.Enemy);
        else lines.Add($"{M(label)} {who}", TipColor.Default);
    }

    private void WeaponBonus()
    {
        // Leaves before the gap and the header, so a weapon type without texts doesn't get a bare
        // header.
        if (EquipTexts.WeaponBonus(info.WeaponType) is not { } texts) return;
        lines.Gap();
        lines.Add("<โบนัสพิเศษของอาวุธ>", TipColor.Red);
        foreach (var text in texts) lines.Add(text, TipColor.WeaponBonus);
    }

    private int G(int v) => HeroStats.Grade(v, grade);
}
