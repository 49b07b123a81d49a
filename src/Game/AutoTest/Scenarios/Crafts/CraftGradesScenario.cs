/*
 * Draws one weapon ten times on a panel of its own, once for each grade, and collects the colours
 * of the rims. It passes only if all ten colours differ and the last grade has the gold rim. The
 * icon index must be ready before a weapon is picked, and its texture before it is drawn.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Game.Windows;

namespace VQ.Game.AutoTests;

/// <summary>The rims of ten grades side by side.</summary>
[Plays("craftgrades")]
internal sealed class CraftGradesScenario : CraftScenario
{
    private const int Grades = 10, Golden = 9;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        var root = Ui.CreateRoot("Craft grades preview", 40);
        var panel = Ui.Img(root.Rt, "grade samples", Color.Bytes(23, 33, 47)).Rt;
        Ui.Box(panel, (root.Width - 550) / 2, (root.Height - 150) / 2, 550, 150);
        yield return Wait(() => ItemIcons.Ready, 5, "icon index");
        var weapon = SampleWeapon();
        yield return Wait(() => ItemIcons.ForItem(weapon) != null, 6, "equipment texture");

        var colors = new HashSet<Color>();
        for (uint grade = 0; grade < Grades; grade++)
        {
            // Five cells to a row: grade 7 lands in column 2 of row 1, at x 229 and y 77.
            var cell = Ui.Box(ItemPicture.Of(panel, $"item {grade}", weapon).Rt, grade % 5 * 107 + 15, grade / 5 * 67 + 10, 58, 58);
            LegacyMixWindow.CraftGrade(cell, grade, selected: grade == Golden);
            var rim = Find($"grade samples/item {grade}/grade rim")?.Get<TrainingActiveBorder>();
            // A missing rim adds no colour, so it makes the final count fall short just as a
            // repeated colour does.
            if (rim != null) colors.Add(rim.RimColor);
            Check(grade != Golden || rim is { Gold: true }, "missing gold orbit");
        }
        yield return Shot("frames");
        yield return Shot("orbit", after: 0.35f);
        Check(colors.Count == Grades, $"animated colors {colors.Count}");
        Pass($"animated colors {colors.Count}");
    }
}
