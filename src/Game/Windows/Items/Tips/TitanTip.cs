/*
 * Writes the lines of a titan's part or of the paper that calls a titan, depending on the kind.
 * The titan workshop is read from the running game and may be null, in which case the registered
 * mark and the endurance line are left out.
 */
using VQ.Game.Flow;
using VQ.Net;
using static VQ.Game.Windows.TipLines;

namespace VQ.Game.Windows;

/// <summary>The tooltip lines of a titan's part and of the paper that calls a titan.</summary>
internal static class TitanTip
{
    // Messages by the weapon type, from 1.
    private static readonly int[] weapons = [1661, 1663, 1662, 1664, 1665, 1666];

    public static void Write(TipLines lines, TipSubject s)
    {
        var workshop = GameFlow.I?.Net?.Game?.Titan;
        lines.Gap();
        if (s.Info.Kind != ItemKind.TitanPaper)
        {
            Part(lines, s, workshop);
            return;
        }
        lines.Add(M(1519, s.Info.PlusValue), TipColor.Default);
        if (s.Own != null && workshop?.Registered?.TitanCallItemDBIdx == s.Own.Id) lines.Add(M(1520), TipColor.Default);
    }

    private static void Part(TipLines lines, TipSubject s, TitanWorkshop? workshop)
    {
        var i = s.Info;
        lines.Level(i.LimitLevel, s.Hero, TipColor.Limit);
        // This line appears on each part, and its colour tells whether the hero is in a titan.
        // With no hero given it takes the limit colour.
        lines.Add(M(1655), s.Hero is { InTitan: true } ? TipColor.Default : TipColor.Limit);
        lines.Gap();

        // The position picks the message, from 1521 to 1528, so the order must not change. Zero
        // and negative values add no line.
        int[] values = [i.MeleeMin, i.MeleeMax, i.RangeMin, i.RangeMax, i.Critical, i.MugongNum, i.PhyDef, i.Life];
        for (var k = 0; k < values.Length; k++) lines.Opt(values[k] > 0, 1521 + k, values[k]);
        lines.Opt(i.AttrAttack[0] > 0, 1667, i.AttrAttack[0]);
        for (var k = 0; k < i.AttrRegist.Length; k++) lines.Opt(i.AttrRegist[k] > 0, 1530 + k, i.AttrRegist[k]);
        if (i.WeaponType >= 1 && i.WeaponType <= weapons.Length) lines.Add(M(weapons[i.WeaponType - 1]), TipColor.Default);

        // Endurance is looked up by the item's id; without an owned item or an entry, the line is
        // omitted.
        if (s.Own == null || workshop?.Endurance(s.Own.Id) is not { Endurance: var left }) return;
        // A part that is nearly worn out still shows 1.
        lines.Add(M(1516, left == 0 ? 0 : Math.Max(1, left * 100L / TitanWorkshop.FullEndurance)), TipColor.ExtraAttr);
    }
}
