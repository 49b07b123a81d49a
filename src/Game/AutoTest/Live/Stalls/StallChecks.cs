/*
 * Opens and closes a sell stall and a buy stall on the server, then tries the search window.
 * StallLiveSteps asks for the kind select through the ability and yields KeepStall once per kind.
 * KeepStall waits for the server to open the stall, tries the search while it stands, closes it
 * and waits again. Stall.Mine and LegacyStall.StallOpen together tell whether the stall is up.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Opens an empty stall of either kind on the server and closes it again, then searches the stalls of others.</summary>
internal sealed class StallChecks : LiveChecks
{
    private const int StallAbility = 406, SearchAbility = 413;
    private const int Opened = 343, Closed = 344; // message numbers

    private static StallSession Stall => Game.Stall;

    public IEnumerator StallLiveSteps()
    {
        Step("stall: ability 406 -> kind select (StallOption.bin)");
        yield return Show(AskForStall, "stall_kind_select", pause: 1);
        Log($"406 kind select open={LegacyStall.KindSelectOpen} stall kind={Stall.Kind} owner={Stall.Owner}");
        // If the kind select didn't open, both stalls are skipped, but the search below is still
        // tried.
        if (LegacyStall.KindSelectOpen)
        {
            yield return KeepStall(StallSession.KindSell, "sell");
            yield return KeepStall(StallSession.KindBuy, "buy");
        }
        else Log("406 did not open the kind select (not learned or busy) - see stall_kind_select");

        Step("stall: ability 413 -> search window (ItemSearch.bin)");
        yield return Show(AskForSearch, "stall_search", () => $"413 search open={LegacyStall.FindOpen}", pause: 1.5f);
        // Ends the whole sequence, since there is no search window to use or close.
        if (!LegacyStall.FindOpen) yield break;
        yield return Show(LegacyStall.TestSearchAll, "stall_search_all", () => $"search all: found={Stall.Found.Count}", pause: 2.5f);
        ItemUi.CloseDialogs();
        LegacyStall.TestCloseFind();
        yield return Pause(0.4f);
    }

    private static void AskForStall() => Sys.Skills.OnAbilityUse(StallAbility);

    private static void AskForSearch() => Sys.Skills.OnAbilityUse(SearchAbility);

    private IEnumerator KeepStall(int kind, string name)
    {
        // For the sell stall the select is still open from the caller. Choosing a kind uses it up,
        // so for the buy stall the ability is used again here.
        if (!LegacyStall.KindSelectOpen)
        {
            AskForStall();
            yield return Pause(0.8f);
        }
        // Tested a second time because the request above may have had no effect; this kind is then
        // logged and skipped.
        if (!LegacyStall.KindSelectOpen)
        {
            Log($"406 kind select did not reopen for {name}");
            yield break;
        }

        Step($"stall: {name} -> empty {name} stall on the real server");
        LegacyStall.TestChooseKind(kind);
        // Needs both the window and the ownership, so a window alone doesn't count as an opened
        // stall.
        yield return Wait(() => LegacyStall.StallOpen && Stall.Mine, 15, $"{name} stall opened (OPEN_ACK)");
        yield return Look($"stall_{name}_window",
            () => $"{name} stall title={Stall.Title} chat343={Said(Opened)} bag open={ItemUi.InventoryOpen}", pause: 1.2f);
        // The registration window belongs to the buy stall, so the sell stall passes over it.
        if (kind == StallSession.KindBuy) yield return Registration();

        Step("stall: 413 while the stall is open -> msg 1696");
        // A refusal is expected: the log shows whether the search stayed closed and whether a
        // message box is up. It is not checked, so a different outcome doesn't stop the run.
        yield return Show(AskForSearch, $"stall_{name}_413_refused",
            () => $"413 with stall open: search open={LegacyStall.FindOpen} confirm box={ItemUi.ConfirmOpen}", pause: 0.6f);
        // Removes the message box before the stall is closed.
        ItemUi.CloseDialogs();

        Step($"stall: close the {name} stall");
        LegacyStall.TestCloseStall();
        // Both signs must be gone before the next kind or the search starts, because the search is
        // refused while a stall is open.
        yield return Wait(() => !Stall.Mine && !LegacyStall.StallOpen, 15, $"{name} stall closed (CLOSE_ACK)");
        yield return Pause(0.8f);
        Log($"{name} closed chat344={Said(Closed)}");
    }

    private IEnumerator Registration()
    {
        Step("stall: buy stall register button -> 32.bin (nothing registered)");
        yield return Show(LegacyStall.TestOpenReg, "stall_buy_register", () => $"buy registration open={LegacyStall.RegOpen}");
        LegacyStall.TestCloseReg();
        yield return Pause(0.4f);
    }
}
