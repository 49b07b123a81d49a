/*
 * Opens the bot window by two routes and looks at LegacyBot.Open after each. The menu's button
 * comes first and must also make the menu go away. The window is then closed in code, so that the
 * cell in the right column starts from a closed window and its two clicks can show opening and
 * closing.
 */
using System.Collections;
using VQ.Game.Legacy;

namespace VQ.Game.AutoTests;

/// <summary>The main menu and the right bar both lead to the hunt's dialog.</summary>
[Plays("botbuttons", Limit = 120)]
internal sealed class BotButtonsScenario : WorldScenario
{
    /// <summary>
    /// Searches anew at each use, so a cell that the HUD has rebuilt in the meantime is still
    /// found.
    /// </summary>
    private static Node Cell => Find("icon 108") ?? throw new TestFailure("no bot cell in the right icon column");

    protected override IEnumerator Play()
    {
        CharName = TestAccount.Numbered("BotBtn");
        yield return EnterForSystems();
        if (Sys.GameHud is not { } hud) throw new TestFailure("no HUD");
        hud.OpenMenu();
        yield return Shot("system_menu", after: 0.6f);
        Hand.ClickObject(Find("menu/panel/button บอท") ?? throw new TestFailure("no bot button in the system menu"));
        yield return Pause(1);
        Check(LegacyBot.Open, "the menu bot button did not open the PC-look bot window");
        yield return Shot("menu_bot_window");
        Check(Find("menu/panel") == null, "the system menu stayed open");
        LegacyBot.Close();
        yield return Pause(0.6f);

        yield return Hand.Hover(Cell);
        yield return Shot("right_column_bot_cell", after: 0.4f);
        Hand.ClickObject(Cell);
        yield return Pause(1);
        Check(LegacyBot.Open, "the bot cell did not open the PC-look bot window");
        yield return Shot("cell_bot_window");
        Hand.ClickObject(Cell);
        yield return Pause(0.6f);
        Check(!LegacyBot.Open, "a second click on the bot cell did not close the window");
    }
}
