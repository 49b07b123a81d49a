/*
 * Composes an ability's tooltip from its training entry and the player's model. Of writes the
 * title and kind, then a missing requirement, then the lines of Progress, and last the description
 * after a blank line.
 */
namespace VQ.Game.Windows;

/// <summary>The tooltip of an ability in the training list.</summary>
internal static class TrainingTip
{
    private const int Pressed = 1, Crafts = 3; // a use type, and a group

    // messages
    private const int Passive = 572, Craft = 611, Action = 571, NeedsFirstWay = 896, NeedsSecondWay = 899;
    private const int Mastered = 480, LevelNow = 2470, NeedsLevel = 588, NextLevel = 2460, Points = 573;

    /// <summary>Null for an unknown ability.</summary>
    public static List<TipLine>? Of(int id, SkillWindowModel model)
    {
        if (TrainingEntry.Find(id) is not { } ability) return null;
        // The group matters only for abilities of the pressed type; others read as passive even in
        // the crafts group.
        var kind = ability.UseType != Pressed ? Passive : ability.KindRaw == Crafts ? Craft : Action;
        List<TipLine> lines =
        [
            new($"[{ability.Name}]", TipColor.Default, Title: true),
            new($"{ability.Name}    {ItemDb.Msg(kind)}", TipColor.Default),
        ];
        // 0 means that no stage is missing.
        var missing = ability.MissingStage(model);
        if (missing != 0)
            lines.Add(new(ItemDb.Msg(missing == TrainingEntry.FirstWayMastered ? NeedsFirstWay : NeedsSecondWay), TipColor.Limit));
        lines.AddRange(Progress(ability, model));
        // Without a description the list ends here, with no trailing blank line.
        if (ItemDb.Tooltip(ability.TooltipText) is not { } about) return lines;
        return [.. lines, new("", TipColor.Default), .. about.Select(line => new TipLine(line, TipColor.Description))];
    }

    private static IEnumerable<TipLine> Progress(TrainingEntry ability, SkillWindowModel model)
    {
        var cost = ability.Cost(model);
        // A cost of -1 marks an ability that cannot rise further, so level, requirement and price
        // are all left out.
        if (cost == -1)
        {
            yield return new(ItemDb.Msg(Mastered), TipColor.ItemLevel);
            yield break;
        }
        yield return new(ItemDb.Printf(ItemDb.Msg(LevelNow), ability.Level(model)), TipColor.ItemLevel);
        yield return new("", TipColor.Default);
        // A level equal to the requirement is enough; the price is shown even when the level is
        // too low.
        if (ability.RequiredLevel > model.CharacterLevel)
            yield return new(ItemDb.Printf(ItemDb.Msg(NeedsLevel), ability.RequiredLevel), TipColor.Enemy);
        yield return new(ItemDb.Msg(NextLevel), Color.Bytes(160, 160, 160));
        yield return new($"{ItemDb.Msg(Points)}: {cost}", TipColor.Rare);
    }
}
