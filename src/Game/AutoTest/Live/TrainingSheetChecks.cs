/*
 * Opens the skill window, presses the training button and walks through groups 1 to 4, logging the
 * abilities each lists and taking pictures with and without a tooltip. The ids are read from the
 * names of nodes in the tree, and TrainingEntry supplies the text for each. The same button
 * handler is called at the start and at the end, so the run counts on the window being closed when
 * it begins.
 */
using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>Every group of the training sheet, with a tooltip of each.</summary>
internal sealed class TrainingSheetChecks : LiveChecks
{
    private const string Cell = "ability ";
    private const int Groups = 4, TrainingCell = 4;

    public IEnumerator TrainingSheetLiveSteps()
    {
        Step("training sheet: every group");
        Sys.Skills.OnSkillWindowButton();
        yield return Pause(0.5f);
        yield return ClickIfThere("MGI_SURYUNBTN");
        yield return Pause(0.5f);
        for (var group = 1; group <= Groups; group++) yield return LookAt(group);
        Log($"train button interactable={Enabled("MGI_SURYUN_BTN")}");
        Sys.Skills.OnSkillWindowButton();
        yield return Pause(0.4f);
    }

    /// <summary>
    /// A node named "ability 12" gives 12. A suffix that doesn't parse becomes 0 and is dropped
    /// with the other ids below 1. The ascending order lets LookAt take the first id as the lowest.
    /// </summary>
    private static int[] ShownAbilities() =>
    [
        .. NodePath.All()
            .Where(node => node.Name.StartsWith(Cell, StringComparison.Ordinal))
            .Select(node => int.TryParse(node.Name[Cell.Length..], out var id) ? id : 0)
            .Where(id => id > 0)
            .Order(),
    ];

    private static string Describe(int id) => TrainingEntry.Find(id) is { } entry
        ? $"{id} {(entry.Name == "" ? "?" : entry.Name)}{(entry.CanUse ? " [ใช้ได้]" : "")}"
        : $"{id} ?";

    private IEnumerator LookAt(int group)
    {
        var tab = $"MGI_SURYUN_PUSHUP{group}";
        if (Find(tab) == null)
        {
            Log($"training tab {group} missing");
            yield break;
        }
        yield return ClickIfThere(tab, pause: 0.6f);
        var ids = ShownAbilities();
        Log($"training group {group}: {string.Join(", ", ids.Select(Describe))}");
        yield return Shot($"training_group{group}");
        // The pattern fails on an empty array, so a group without abilities gets its picture but
        // no tooltip.
        if (ids is not [var lowest, ..]) yield break;
        Sys.SkillUi.HoverForTest(TrainingCell, lowest);
        yield return Shot($"training_group{group}_tooltip", after: 0.4f);
        // Ends the hover, or the tooltip could stay in the next group's picture.
        Sys.SkillUi.HoverForTest(-1, -1);
    }
}
