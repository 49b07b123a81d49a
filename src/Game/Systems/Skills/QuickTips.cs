/*
 * Builds the tooltip for one cell of the quick bar from what the cell refers to. Of passes an item
 * on to the bag, gives an ability just its name, and has OfSkill write the lines of a skill.
 * OfSkill adds a line for each reason that keeps the hero from using the skill now, so several can
 * appear together.
 */
using VQ.Game.Sync;
using VQ.Net;
using static VQ.Game.Windows.SkillTooltip;

namespace VQ.Game.Systems;

/// <summary>
/// The tooltips of the quick bar. A skill's tooltip is shorter than in the book, and says why the hero can't use the skill.
/// </summary>
internal static class QuickTips
{
    private const int Mastered = 405, Growing = 471, OnlyInTitan = 1655, NotInTitan = 1656;

    public static List<TipLine>? Of(GameSystems hub, GameClient game, WorldSync world, int slot)
    {
        if (game.Skills.Cell(slot) is not { } cell) return null;
        if (cell.Kind == QuickPos.Item) return hub.Bag.ItemTip(cell.SrcPos);
        if (cell.Kind == QuickPos.Ability)
            return TrainingEntry.Find(cell.SrcIdx - QuickPos.FirstAbility) is { } ability
                ? [new(ability.Name, TipColor.Default, true)]
                : null;
        // The cell holds both the skill's index and its place in the book; if either leads nowhere
        // there is no tooltip.
        if (SkillDb.Get(cell.SrcIdx) is not { } skill || game.Skills.At(cell.SrcPos) is not { } art) return null;
        return [.. OfSkill(skill, art, game.World?.Level ?? 0, world)];
    }

    private static IEnumerable<TipLine> OfSkill(SkillInfo skill, MUGONGBASE art, int heroLevel, WorldSync world)
    {
        int sung = art.Sung;
        yield return new($"[{skill.Name}]", TipColor.Default, Title: true);
        // A skill at level 0 gets neither line. Between 0 and the maximum the percentage is capped
        // at 99.99, so it can't read 100 before the level has risen.
        if (sung >= MugongTable.MaxSung) yield return Line(TipColor.Unique, Mastered, sung);
        else if (sung > 0) yield return Line(TipColor.Unique, Growing, sung, Math.Min(99.99f, Percent(art.ExpPoint, skill.NeedExp[sung])));
        // An unpractised skill shows the cost of level 1.
        yield return Line(TipColor.ExtraAttr, ManaCost, skill.Mana(Math.Max(sung, 1)));

        if (skill.IsTitanSkill != world.HeroInTitan) yield return Line(TipColor.Limit, skill.IsTitanSkill ? OnlyInTitan : NotInTitan);
        // In the titan an ordinary skill counts as fitting, since the line above has already
        // refused it and a weapon message would mislead. A titan skill is measured there against
        // the titan's weapon.
        var fits = world.HeroInTitan
            ? !skill.IsTitanSkill || skill.FitsWeapon(TitanWeaponType(world))
            : skill.FitsWeapon(world.HeroWeaponType);
        if (!fits && NeedsWeapon(skill.WeaponKind) is { } message) yield return Line(TipColor.Limit, message);
        if (heroLevel < skill.RestrictLevel) yield return new($"{Msg(NeedsLevel)} {skill.RestrictLevel}", TipColor.Limit);
        var left = world.CooldownLeftSeconds(skill.Index);
        if (left > 0) yield return Line(TimeColor, CooldownLeft, (int)left + 1);
    }

    private static int TitanWeaponType(WorldSync world) => ItemDb.Get(world.HeroAvatar?.TitanWeaponItem ?? 0)?.WeaponType ?? 0;

    /// <summary>
    /// Kinds 1 to 6 have messages in a row, so kind 3 gives 467. Other kinds without a message get
    /// no line, even if the weapon doesn't fit.
    /// </summary>
    private static int? NeedsWeapon(int kind) => kind switch
    {
        >= 1 and <= 6 => 464 + kind,
        10 => 2834,
        11 => 2835,
        _ => null,
    };
}
