/*
 * Shows the loot window and the windows of the wanted list, with one request to the server for
 * page 1 of that list. PkLiveSteps logs the account's state, then goes from window to window,
 * closing the loot window before the wanted ones and the list before the registration. ListIn
 * supplies the actions that open the list in a given mode.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Player killing: a made-up loot, and the server's list of the wanted. Nothing is looted, bought or registered.</summary>
internal sealed class PkChecks : LiveChecks
{
    public IEnumerator PkLiveSteps()
    {
        var wanted = Game.Wanted;
        Step("pk: state of the account");
        yield return Pause(1);
        // The loot chance is worked out from the hero's BadFame, not read from the session.
        Log($"pkAllow={Game.Pk.PkAllow} pkMode={HeroRecord.bPKMode} badFame={HeroRecord.BadFame} wantedList={wanted.List.Count}"
            + $" heroWanted={wanted.HeroWantedIdx} lootChance={PkSession.LootingChance(HeroRecord.BadFame)}");

        Step("pk: looting.bin (layout, nothing sent)");
        yield return Show(LegacyPk.TestOpenLoot, "pk_looting_layout", () => $"loot windows={LegacyPk.LootWindows}");
        LegacyPk.TestCloseAll();

        Step("wanted: WantNpc.bin from MP_WANTED_ORDERLIST_SYN page 1 (read only)");
        wanted.SortWantedListSyn(1);
        // No pending state is passed, so the wait ends when the window opens or its patience of 8
        // s runs out. In the latter case the last action opens the list with whatever rows the
        // session has.
        yield return AwaitWindow(() => LegacyWanted.NpcOpen, pending: null,
            () => $"wantnpc open={LegacyWanted.NpcOpen} mode={wanted.NpcMode} rows={wanted.Rows.Count} pages={wanted.TotalPage}",
            ListIn(WantedSession.Mode.Npc), "wanted_npc_list");

        Step("wanted: WantNpc.bin my / search modes (layout only)");
        yield return Show(ListIn(WantedSession.Mode.My), "wanted_npc_my_layout", pause: 0.6f);
        yield return Show(ListIn(WantedSession.Mode.Search), "wanted_npc_search_layout", pause: 0.6f);
        LegacyWanted.TestCloseAll();

        Step("wanted: WantRegist.bin (layout, nothing sent)");
        yield return Show(LegacyWanted.TestOpenRegist, "wanted_regist_layout");
        LegacyWanted.TestCloseAll();
        yield return Pause(0.5f);
    }

    /// <summary>
    /// Returns an action and opens nothing itself; the window opens when Show or AwaitWindow runs
    /// it.
    /// </summary>
    private static Action ListIn(WantedSession.Mode mode) => () => LegacyWanted.TestOpenNpc((int)mode);
}
