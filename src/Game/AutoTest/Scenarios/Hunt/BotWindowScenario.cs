/*
 * Walks through the bot window from opening to closing, with a picture at each stage. The skill
 * picker is worked by clicks and its result read from the hunt's settings, while other settings
 * are written directly and then drawn by Refresh. Column and Choose each end in a pause that lets
 * the window catch up.
 */
using System.Collections;
using VQ.Game.Legacy;

namespace VQ.Game.AutoTests;

/// <summary>The hunt's dialog: its columns, the skill picker and the trash picker.</summary>
[Plays("botwindow", Limit = 120)]
internal sealed class BotWindowScenario : WorldScenario
{
    protected override IEnumerator Play()
    {
        CharName = TestAccount.Numbered("BotQA");
        yield return EnterForSystems();
        if (Sys.GameHud is not { } hud) throw new TestFailure("no hunt settings");
        hud.ToggleHuntWindow();
        yield return Pause(1);
        Check(LegacyBot.Open, "the PC-look bot window did not open");
        yield return Shot("bot_window");
        // The layout is part of the loop's condition, so without the handheld layout no column is
        // turned to or pictured.
        for (var column = 0; column < 4 && Ui.HandheldLayout; column++)
        {
            yield return Column(column);
            yield return Shot($"bot_column_{column + 1}");
        }

        yield return Column(2);
        yield return Choose("skill cell 0", "no attack cell");
        yield return Shot("bot_pick_skill");
        var settings = Sys.AutoHunt.Hunt;
        var choices = Sys.AutoHunt.HuntSkills(self: false);
        Check(choices.Count > 0, "the hero has learned no attack");
        yield return Choose($"pick {SkillDb.Name(choices[0])}", "the learned attack is not in the list");
        Check(settings.attacks[0].enabled && settings.attacks[0].skill == choices[0], "the cell did not take the attack");
        Log($"attacks in list {choices.Count}");
        // Written straight into the settings, past the window's own controls, so the window shows
        // them only after Refresh.
        settings.potions[0].enabled = true;
        settings.restPercent[0] = 40;
        settings.helpers[9] = true;
        LegacyBot.Refresh();
        yield return Shot("bot_window_set", after: 0.5f);

        yield return Column(0);
        yield return Choose("button เพิ่ม", "no add button of the trash list");
        yield return Shot("bot_pick_trash");
        hud.ToggleHuntWindow();
        yield return Pause(0.3f);
        Check(!LegacyBot.Open && !hud.HuntWindowOpen, "the bot window stayed open");
    }

    private static IEnumerator Column(int column)
    {
        if (!Ui.HandheldLayout) yield break;
        LegacyBot.TestColumn(column);
        yield return Pause(0.4f);
    }

    /// <summary>
    /// Not an iterator: the click happens as soon as Choose is called, and only the pause is left
    /// for the caller to yield.
    /// </summary>
    private static IEnumerator Choose(string name, string failure)
    {
        Hand.ClickObject(Need(name, failure));
        return Pause(0.5f);
    }
}
