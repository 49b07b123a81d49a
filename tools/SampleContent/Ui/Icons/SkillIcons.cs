/*
 * Builds a skill's icon in two layers, a ground in the skill's colour and a motif over it; the
 * book reuses the motif on a darker cover. The motif splits three ways: a skill that is no
 * MartialArt shows its weapon above a row of beads, an art with a weapon kind shows that weapon in
 * one of five settings, and the others are told by their values and numbers.
 */
using SkiaSharp;
using static VQ.SampleContent.IconPen;
using static VQ.SampleContent.MaterialColors;

namespace VQ.SampleContent;

/// <summary>A skill's icon follows from its row: the weapon or element gives the colour, what it does the shape.</summary>
internal static class SkillIcons
{
    private const int AttackBuff = 8, DefenceBuff = 9;

    private static readonly SKColor[] schools = [Cyan, Orange, Red, Gold, Green, Violet];

    public static void Draw(IconPen p, Skill skill)
    {
        Motifs.Ground(p, ColorOf(skill));
        Motif(p, skill);
    }

    /// <summary>The book that teaches it bears its motif.</summary>
    public static void Book(IconPen p, Skill skill) => PaperIcons.Book(p, ColorOf(skill).Darker(0.38f), () => Motif(p, skill));

    /// <summary>
    /// The weapon kind comes first and counts from 1: kind 1 gives Cyan, 6 Violet, and 7 would wrap
    /// round to Cyan. Without one the element decides, clamped so that an Attrib of -1 counts as 0
    /// and 9 as 5.
    /// </summary>
    private static SKColor ColorOf(Skill skill) =>
        skill.WeaponKind > 0 ? schools[(skill.WeaponKind - 1) % schools.Length] : Motifs.ColorOf(Math.Clamp(skill.Attrib, 0, 5));

    private static void Motif(IconPen p, Skill skill)
    {
        if (skill is not MartialArt) Blow(p, skill);
        else if (skill.WeaponKind > 0) WeaponArt(p, skill);
        else InnerArt(p, skill);
    }

    private static void Blow(IconPen p, Skill skill)
    {
        p.At(50, 46, 0.8f, 0, () => Motifs.Weapon(p, skill.WeaponKind));
        // Beads run from right to left, at x = 88, 76 and on to 28. A ComboNum of 8 still shows
        // six, and 0 shows none.
        for (var step = 0; step < Math.Min(skill.ComboNum, 6); step++) p.Ball(88 - 12 * step, 88, 4, Gold);
    }

    // Every school has the same five arts: around, straight, quick, many, and the last one.
    private static void WeaponArt(IconPen p, Skill skill)
    {
        var light = ColorOf(skill).Lighter(0.7f);
        // The art's place among those of its weapon kind, in the order of MartialArts.All, picks
        // the setting: place 5 starts again with the whirl. An art that isn't found has place -1,
        // whose remainder is -1 too, and so takes the default.
        var place = MartialArts.All.Where(art => art.WeaponKind == skill.WeaponKind).ToList().FindIndex(art => art.Index == skill.Index);
        switch (place % 5)
        {
            case 0:
                Motifs.Whirl(p, light);
                Weapon(50, 50, 0.66f, 0);
                break;
            case 1:
                Motifs.Streaks(p, light);
                Weapon(48, 52, 0.84f, 0);
                p.Sparkle(80, 20, 18);
                break;
            case 2:
                Motifs.Slash(p, light);
                Weapon(42, 58, 0.74f, -25);
                break;
            case 3:
                Weapon(30, 36, 0.52f, 0);
                Weapon(66, 70, 0.52f, 0);
                Weapon(54, 46, 0.7f, 0);
                break;
            default:
                Motifs.Burst(p, Gold.Lighter(0.5f));
                Weapon(50, 50, 0.76f, skill.WeaponKind is 2 or 6 ? 0 : -45);
                break;
        }

        void Weapon(float x, float y, float size, float degrees) => p.At(x, y, size, degrees, () => Motifs.Weapon(p, skill.WeaponKind));
    }

    private static void InnerArt(IconPen p, Skill skill)
    {
        var light = ColorOf(skill).Lighter(0.65f);
        // The first test that holds wins, so their order ranks the values: a skill that lowers
        // both defence and attack shows the defence motif, and one with Life and a range shows the
        // cross.
        if (skill is MartialArt { LooksLike: > 0 } art) BuffIcons.Motif(p, art.LooksLike);
        else if (Has(SkillValue.LessDefence) || Has(SkillValue.LessAttack))
        {
            BuffIcons.Motif(p, Has(SkillValue.LessDefence) ? DefenceBuff : AttackBuff);
            Motifs.Trend(p, up: false);
        }
        else if (Has(SkillValue.MoreDefence)) Behind(() => Motifs.Shield(p, Steel));
        else if (Has(SkillValue.Regrows)) Behind(() => Motifs.Heart(p, Red));
        else if (Has(SkillValue.MoreDodging)) p.At(50, 50, 0.85f, 0, () => ThingIcons.Feather(p, White));
        else if (Has(SkillValue.CounterBlows))
        {
            Motifs.Whirl(p, light);
            p.At(50, 52, 0.6f, 0, () => Motifs.Shield(p, Red));
        }
        else if (Has(SkillValue.MoreAttack))
        {
            p.At(46, 48, 0.8f, 0, () => WeaponIcons.Fist(p, ColorOf(skill).Lighter(0.45f), Gold, 0));
            Motifs.Trend(p, up: true);
        }
        else if (Has(SkillValue.Life))
        {
            if (skill.Index % 10 != 0) Motifs.Burst(p, light);
            p.At(50, 50, 0.8f, 0, () => Motifs.Cross(p, Jade.Lighter(0.45f)));
        }
        else if (skill.TargetRange > 0)
        {
            p.Line(Oval(50, 70, 42, 19) + Oval(50, 70, 28, 11), 4, light);
            Element(42, 0.64f);
        }
        else if (skill.Duration > 0) Behind(() => Motifs.Person(p, Rock));
        else
        {
            Motifs.Streaks(p, light);
            Element(50, 0.74f);
        }

        bool Has(SkillValue what) => skill.Values.Any(value => value.What == what);

        void Element(float y, float size) => p.At(50, y, size, 0, () => Motifs.Element(p, skill.Attrib));

        // The element goes on last and at about half the motif's scale, 0.46 against 0.9, so that
        // both stay visible.
        void Behind(Action draw)
        {
            p.At(50, 50, 0.9f, 0, draw);
            Element(52, 0.46f);
        }
    }
}
