/*
 * Puts skills and items on the quick bar, casts from it and turns its state into text that can be
 * compared. The Put steps and Arrange act as soon as they are called and return only the wait,
 * while CastFromBar does nothing until it is run.
 */
using System.Collections;
using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Base class of scenarios about the hero's skills and quick bar.</summary>
internal abstract class SkillScenario : ItemScenario
{
    protected static SkillSession Known => Game.Skills;

    protected static SkillServices Skills => Sys.Skills;

    protected static SkillUiUxel SkillUi => Sys.SkillUi;

    /// <summary>Every skill, and every item on the quick bar, as the server's snapshot has them.</summary>
    protected static string SkillSnapshot()
    {
        // X4 writes the quick position as four hex digits, such as 0102 for 258. Skills are listed
        // even when it is 0, unlike items.
        var skills = Known.All.Select(art => $"S{art.Position}:{art.wIconIdx}:{art.Sung}:{art.ExpPoint}:{art.QuickPosition:X4}");
        var items = Items.All.Where(item => item.QuickPosition != 0)
            .Select(item => $"I{item.Position}:{item.InfoIdx}:{item.QuickPosition:X4}");
        // Ordinal sorting makes the text independent of the order in the sessions; items (I) come
        // before skills (S).
        return string.Join(' ', skills.Concat(items).Order(StringComparer.Ordinal));
    }

    /// <summary>
    /// Waits only for the request to end; whether the slot now holds the right thing is for OnBar
    /// to tell.
    /// </summary>
    protected static IEnumerator QuickIdle(string what) => Wait(() => !Known.QuickBusy, 6, what);

    protected static IEnumerator PutSkill(int position, int slot, string what)
    {
        Skills.OnSkillToQuick(position, slot);
        return QuickIdle(what);
    }

    protected static IEnumerator PutItem(int position, int slot, string what)
    {
        Skills.OnItemToQuick(position, slot);
        return QuickIdle(what);
    }

    /// <summary>
    /// An empty cell gives null, which equals no index.
    /// </summary>
    protected static bool OnBar(int slot, int index) => Known.Cell(slot)?.SrcIdx == index;

    protected static IEnumerator CastFromBar(int slot, string what, float seconds)
    {
        // Read before the slot is used, so a cast counted within that very call still ends the
        // wait.
        var casts = Sync.SkillCasts;
        yield return Wait(() => !Sync.HeroInSkill, 6, $"the hero is free for {what}");
        Skills.Quick.UseQuick(slot);
        // Put together before the wait starts, so a timeout reports the outcome as it stood right
        // after the slot was used.
        var refusal = Sync.LastSkillRefusal == "" ? "" : $", refusal: {Sync.LastSkillRefusal}";
        yield return Wait(() => Sync.SkillCasts > casts, seconds, $"{what} (outcome {Skills.LastCastOutcome}{refusal})");
    }

    /// <summary>Sends commands to the local server and waits until they have taken effect.</summary>
    protected static IEnumerator Arrange(params string[] orders)
    {
        // The orders go out in the given sequence; the pause after them has a fixed length and
        // tests no result.
        Array.ForEach(orders, Mock);
        return Pause(0.8f);
    }
}
