/*
 * Turns through the pages of the quick bar and compares its rims with each page's colors, then
 * binds the rest ability to a cell and watches its glint go on and off. Both halves act through
 * the skill window and wait for the result, as cells and glints change some time after the call.
 * The pictures and the bar's bounds are written for a look from outside.
 */
using System.Collections;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>In the world: the colours of the quick bar's pages, and the glint of a cell whose ability is running.</summary>
internal sealed class QuickColorsCheck : ReleaseChecks
{
    /// <summary>
    /// Slots count from 0, so slot 1 is the one that the messages call slot 2.
    /// </summary>
    private const int Pages = 4, Rest = 401, Slot = 1, GlintFrames = 12;

    protected override IEnumerator Play()
    {
        var frame = NodePath.All<QuickDockFrame>(Find("Skills")).FirstOrDefault();
        Check(frame != null, "Gold quickbar frame missing");
        for (var page = 0; page < Pages; page++)
        {
            Sys.Skills.OnQuickPage(page);
            // The bar shows two pages at once, and after the last comes the first: page 3 needs
            // one row in the colors of F4 and the other in those of F1.
            yield return Wait(() => PageRimsMatch(Rims(), page), 4, $"Quick rows F{page + 1}");
            Record.Capture($"quick-F{page + 1}.png");
        }

        Sys.Skills.OnQuickPage(0);
        Sys.Skills.OnAbilityToQuick(Rest, Slot);
        yield return Wait(() => Game.Skills.Cell(Slot)?.SrcIdx == QuickPos.FirstAbility + Rest, 6,
            "rest ability bound in native quick slot 2");
        yield return Pause(0.4f);
        var glint = GlintOf(Slot);
        Check(glint is { Enabled: false }, "Idle quick slot shimmer");
        Sys.Skills.OnQuickUse(Slot);
        yield return Wait(() => Sync.ManualRest && glint.Enabled, 5, "native active ability illuminates quick slot");

        WriteBounds(frame.Rt.ScreenRect);
        // Twelve pictures with eleven pauses cover about 0.8 seconds of the animation.
        for (var i = 0; i < GlintFrames; i++)
        {
            if (i > 0) yield return Pause(0.07f);
            Record.Capture($"quick-active-{i:00}.png");
        }
        // The same call that began the rest ends it, so the character isn't left resting.
        Sys.Skills.OnQuickUse(Slot);
        yield return Wait(() => !Sync.ManualRest && !glint.Enabled, 5, "glint switches off when ability ends");
        Step("All four page pairs, gold frame, native rest on/off and animated slot 2 captured");
    }

    private static CombatSkillRim? GlintOf(int slot)
    {
        // The glint is looked for around the rim of the slot's cell. Without such a rim the list
        // stays empty and the result is null.
        List<CombatSkillRim> glints = [];
        Rims().FirstOrDefault(rim => rim.Node.Above<SkillCell>()?.Pos == slot)?.Node.Parent?.All(glints);
        return glints.FirstOrDefault();
    }

    /// <summary>Where the bar lies in the pictures: left, top, right, bottom, from their upper left.</summary>
    private void WriteBounds(Rect bar) => Record.WriteFile("quick-bounds.txt", string.Join(' ',
        (int)MathF.Floor(bar.X),
        Screen.Height - (int)MathF.Ceiling(bar.Max.Y),
        (int)MathF.Ceiling(bar.Max.X),
        Screen.Height - (int)MathF.Floor(bar.Y)));
}
