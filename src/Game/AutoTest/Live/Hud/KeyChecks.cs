/*
 * Sends keys to the client's own key handler and logs what they opened or switched. KeysLiveSteps
 * covers the shortcuts and OptionsLiveSteps the option window with its tabs; the two can run
 * independently. Most keys go through PressTwice, so the second press undoes the first. There is
 * no Check here, so results are read from the log and the pictures.
 */
using System.Collections;
using VQ.Game.Legacy;

namespace VQ.Game.AutoTests;

/// <summary>The keyboard's shortcuts, and the options window. No key is pressed that would act on the server.</summary>
internal sealed class KeyChecks : LiveChecks
{
    private const int OptionTabs = 4;

    public IEnumerator KeysLiveSteps()
    {
        Step("keys: Escape with nothing open -> the exit box (25.bin)");
        yield return Pause(1);
        yield return PressTwice(Key.Escape, 0.5f, "keys_escape_exit", () => $"exit box open={LegacyMacroWindows.ExitOpen}", after: 0.4f);
        // The second Escape has been sent by now, so False is expected here and True means that
        // the box stayed open.
        Log($"exit box after the 2nd Escape={LegacyMacroWindows.ExitOpen}");

        Step("keys: B -> JackRebornInfo");
        yield return PressTwice(Key.B, 1.5f, "keys_b_reborn", () => $"reborn open={LegacyMacroWindows.RebornOpen}");

        Step("keys: O options, W big map, M minimap off");
        yield return PressTwice(Key.O, 0.5f, "keys_o_options", () => $"options open={Hud.SettingsOpen}");
        yield return PressTwice(Key.W, 0.6f, "keys_w_bigmap", () => $"big map open={Hud.LargeMapOpen}");
        yield return PressTwice(Key.M, 0.5f, "keys_m_minimap_off", () => $"minimap shown={Hud.MiniMapShown}");

        Step("keys: T item mall, Insert follow view, Tab keyboard mode (fade line), F12 screenshot, P mussang");
        yield return PressTwice(Key.T, 1, "keys_t_mall", () => $"mall open={Sys.Shop.MallOpen}", after: 0.4f);
        // Pressed once to switch the follow view, logged, and pressed again to bring the old view
        // back.
        Press(Key.Insert);
        Log($"follow view={Sync.FollowView}");
        Press(Key.Insert);
        var walk = Sys.Keys.Walk;
        // The longer wait afterwards gives the fade line time to go before the next picture.
        yield return PressTwice(
            Key.Tab, 0.45f, "keys_tab_fade", () => $"keyboard mode={walk.On} fade='{LegacyFade.ShownText}'", after: 1.2f);
        Log($"keyboard mode={walk.On}");

        // With a full gauge P would start the mode, which acts on the character. The key is
        // therefore pressed just when the gauge is not ready.
        if (Game.Skills.MussangReady)
        {
            Log("mussang gauge full: P not pressed (it would start the mode)");
        }
        else
        {
            Press(Key.P);
            yield return Pause(0.3f);
        }
        yield return Show(() => Press(Key.F12), "keys_lines", WhisperState, pause: 1);
    }

    public IEnumerator OptionsLiveSteps()
    {
        var values = GameOptions.Load();
        Log($"options: flags sent at game-in = {GameOptions.Flags(values)} names others={values.NameOthers} "
            + $"sight={values.Sight} fps60={values.Fps60}");

        Step("options: O -> the option window, its four tabs");
        Press(Key.O);
        yield return Pause(0.8f);
        Log($"option window open={LegacyOption.Open}");
        // Tabs count from 0 but pictures from 1, so tab 0 is saved as options_tab1 and tab 3 as
        // options_tab4.
        foreach (var tab in Enumerable.Range(0, OptionTabs))
            yield return Show(() => LegacyOption.TestTab(tab), $"options_tab{tab + 1}", pause: 0.5f);
        // Closed directly and not with a second O, so the end state does not depend on the toggle.
        LegacyOption.TestClose();
        yield return Pause(0.3f);
    }

    /// <summary>
    /// Goes straight to the key handler, so the keyboard and the window's focus play no part.
    /// </summary>
    private static void Press(Key key) => Sys.Keys.MacroKey(key);

    private static string WhisperState() =>
        $"whisper list: {string.Join(',', Game.Chat.WhisperList)} cycle('/x', up)={Game.Chat.CycleWhisper("/x", up: true)}";

    private IEnumerator PressTwice(Key key, float pause, string shot, Func<string> state, float after = 0.3f) =>
        ShowAndClose(() => Press(key), shot, state, pause, after);
}
