/*
 * Opens small windows one after another for pictures, and tries the bag's multiple selection up to
 * its Delete box. Misc3LiveSteps covers the guild war window, three NPC windows and a fading
 * message; Misc4LiveSteps covers the login event, two note windows and, through Selection, the
 * bag. Most windows come from local test hooks, and what they show is logged for a reader to
 * judge. Toggles depend on the state before them, so the order of open, look and close matters.
 */
using System.Collections;
using VQ.Game.Legacy;

namespace VQ.Game.AutoTests;

/// <summary>Small windows of many kinds, and choosing several items in the bag. Nothing is sent, and nothing discarded.</summary>
internal sealed class SmallWindowChecks : LiveChecks
{
    private const int FlashedMessage = 400, BagCells = 80;
    private const int PlainClick = 0, CtrlClick = 1, ShiftClick = 2;

    /// <summary>
    /// The place in this array is the number handed to TestOpen, so the order must be kept: 0 bail,
    /// 1 code, 2 famegold. The names serve only the step and picture titles.
    /// </summary>
    private static readonly string[] npcWindows = ["bail", "code", "famegold"];

    public IEnumerator Misc3LiveSteps()
    {
        Step("misc3: what the live server sent since the game-in");
        yield return Pause(3);
        // The value -1 tells a missing world apart from a world in which 0 pet states were played.
        Log($"server time64={Game.ServerTime64} guildwar guilds={Game.GuildWar.Guilds.Count} war map={Game.GuildWar.WarMap}"
            + $" pet states played={Flow.World?.PetStatesPlayed ?? -1} skill options applied={Game.Skills.OptionApplied}");

        Step("misc3: GuildWarDlg.bin + MNM_GUILDWAR_BTN (local GUILDWARINFO)");
        yield return Show(LegacyGuildWarBig.TestShow, "misc3_guildwar",
            () => $"guild war window={LegacyGuildWarBig.WindowOpen} button={LegacyGuildWarBig.ButtonShown}", pause: 1.5f);
        // TestShow has just opened the window, so this toggle is expected to close it and the log
        // should read window=False.
        yield return Show(LegacyGuildWarBig.ToggleWindow, "misc3_guildwar_closed",
            () => $"after the button: window={LegacyGuildWarBig.WindowOpen}", pause: 0.4f);
        LegacyGuildWarBig.TestClose();
        yield return Pause(0.3f);

        foreach (var (which, name) in npcWindows.Index())
        {
            Step($"misc3: {name} window");
            yield return Show(() => LegacyNpcSmall.TestOpen(which), $"misc3_{name}", pause: 0.6f);
            LegacyNpcSmall.TestCloseAll();
            yield return Pause(0.2f);
        }

        Step("misc3: AddMsgFade 400 (JackFlash)");
        LegacyFade.Add(ItemDb.Msg(FlashedMessage));
        // The message fades by itself, so its state is read and pictured soon after it is added;
        // the 0.8 s afterwards let it run on before the steps end.
        yield return Pause(0.45f);
        Log($"fade showing={LegacyFade.Showing} '{LegacyFade.ShownText}'");
        yield return ShotNow("misc3_fade");
        yield return Pause(0.8f);
    }

    public IEnumerator Misc4LiveSteps()
    {
        var news = Game.LiveMisc;
        Step("misc4: login event (EventPlayTime.bin)");
        yield return Pause(3);
        Log($"login event arrived={news.LoginEventArrived} parse={news.LoginEventParse} time={news.LoginEventTime}"
            + $" item={news.LoginEventItem} qty={news.LoginEventQty} total={news.LoginEventTotal} open={LegacyMisc4.EventOpen}");
        // The server may already have opened the event window. The hook is used only if it has
        // not, so real values are not replaced by test ones.
        if (!LegacyMisc4.EventOpen) LegacyMisc4.TestEvent();
        yield return Shot("misc4_event", after: 2.2f);

        Step("misc4: GuildNote.bin (OK not pressed)");
        yield return Show(LegacyMisc4.TestNote, "misc4_guildnote", pause: 0.6f);

        Step("misc4: SOScall.bin (Ctrl+D window, OK not pressed)");
        yield return Show(LegacyMisc4.TestSos, "misc4_sos", () => $"guild members={Game.Guild.MemberCount} sos open={LegacyMisc4.SosOpen}");
        LegacyMisc4.TestCloseAll();
        yield return Pause(0.3f);

        Step("misc4: bag selection (Ctrl / Shift + click) and the Delete box (closed, nothing discarded)");
        yield return Selection();
        yield return Pause(0.3f);
    }

    /// <summary>
    /// Selects up to three items, presses Delete and dismisses the box without confirming, so the
    /// bag keeps its contents.
    /// </summary>
    private IEnumerator Selection()
    {
        var bag = ItemUi;
        // ToggleInventory flips the state, so it is called only when the bag is closed; the last
        // line mirrors this.
        if (!bag.InventoryOpen) bag.ToggleInventory();
        yield return Pause(1);
        // Collects the occupied positions in ascending order. With items at 0, 3 and 7 this gives
        // [0, 3, 7]: Ctrl is used on 0, a plain click on 3 and Shift on 7.
        int[] filled = [.. Enumerable.Range(0, BagCells).Where(position => Items.At(position) != null)];
        Log($"bag items={filled.Length}");
        if (filled.Length > 0) bag.TestBagPage(filled[0]);
        yield return Pause(0.4f);

        if (filled.Length > 0) bag.TestBagClick(filled[0], CtrlClick);
        // The plain and Shift clicks need a second and a third item. With one or two items only
        // the Ctrl click is made, and with none the pictures show an empty selection.
        if (filled.Length > 2)
        {
            bag.TestBagClick(filled[1], PlainClick);
            bag.TestBagClick(filled[2], ShiftClick);
        }
        yield return Look("misc4_bag_select", () => $"selection={bag.BagHasSelection}", pause: 0.5f);
        yield return Show(() => Sys.Keys.MacroKey(Key.Delete), "misc4_delete_box", () => $"delete box={bag.ConfirmOpen}", pause: 0.5f);

        bag.TestCloseConfirm();
        // Runs after the box is closed, so that no item lock set on the way outlives the test.
        bag.BagUnlockAll();
        yield return Pause(0.3f);
        if (bag.InventoryOpen) bag.ToggleInventory();
    }
}
