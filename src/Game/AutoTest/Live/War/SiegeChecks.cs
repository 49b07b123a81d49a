/*
 * Asks the server for the siege's guild list, times, defence proposals and castle tax, and
 * photographs a window for each. Answer joins a request to its window: it waits on the open test
 * and Siege.Pending, logs what arrived and hands over to Photograph, which opens the layout itself
 * if the window isn't there. The proposals and the tax are requested only when the session's
 * checks allow it. The remaining layouts are opened straight through LegacyWarSiege.TestOpen.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The siege's lists and the castle's takings from the server, and its other windows. Nothing is registered.</summary>
internal sealed class SiegeChecks : LiveChecks
{
    private static SiegeWarSession Siege => Game.Siege;

    public IEnumerator SiegeLiveSteps()
    {
        Step("siege: state of the account");
        yield return Pause(1);
        // The world must be loaded before these steps run, since a null World would throw here.
        var map = Game.World!.MapNum;
        Log($"siege map of {map} = {GameTables.SiegeWarMapNum(map)} state={Siege.State} flag={Siege.Flag}"
            + $" taxGuild={Siege.Profit.ProfitGuild} tax={Siege.TaxRate} guild={Game.Guild.HeroGuild} rank={Game.Guild.HeroRank}");

        Step("siege: MP_SIEGEWAR_GUILDLIST_SYN (read only: the guilds of the siege war)");
        Siege.AskGuildList();
        yield return Answer("info", () => LegacyWarSiege.InfoOpen,
            () => $"defence={Siege.DefenceNames.Count} attack={Siege.AttackNames.Count}");

        Step("siege: MP_SIEGEWAR_TIMEINFO_SYN (read only: the siege time)");
        Siege.AskTimeInfo();
        yield return Answer("starttime", () => LegacyWarSiege.StartTimeOpen,
            () => $"regist={Siege.RegistTime:X8} siege={Siege.SiegeTime:X8}");

        yield return Proposals();

        Step("siege: SWTimeReg.bin (layout, nothing sent)");
        yield return Show(() => LegacyWarSiege.TestOpen("timereg"), "siege_timereg_layout");
        LegacyWarSiege.TestCloseAll();

        Step("siege: SWProfit.bin (castle tax info when this map has a castle guild, else the layout)");
        // The order of the two tests matters: ProfitInfoSyn is called only if a guild holds the
        // castle, and a false result from it also leads to the bare layout. With ProfitGuild at 0
        // nothing is asked.
        if (Siege.Profit.ProfitGuild != 0 && Siege.ProfitInfoSyn())
            yield return Answer("profit", () => LegacyWarSiege.ProfitOpen, () => $"tax={Siege.TaxRate} money={Siege.Profit.ProfitMoney}");
        else yield return Photograph("profit", isOpen: false);

        Step("siege: Engrave.bin / SWCount.bin (layouts, nothing sent)");
        LegacyWarSiege.TestOpen("engrave");
        LegacyWarSiege.TestOpen("count");
        yield return Shot("siege_engrave_count_layout", after: 1.2f);
        LegacyWarSiege.TestCloseAll();
        ItemUi.CloseDialogs();
        yield return Pause(0.5f);
    }

    private static bool Pending() => Siege.Pending;

    private IEnumerator Proposals()
    {
        // 0 lets the request go ahead; any other value goes into the log as the reason. The window
        // is photographed either way.
        var objection = Siege.MasterCheck();
        if (objection != 0)
        {
            Log($"protect: not a guild master ({objection}), the list is not asked");
            yield return Photograph("protect", LegacyWarSiege.ProtectOpen);
            yield break;
        }
        Step("siege: MP_SIEGEWAR_PROPOSALLIST_SYN (read only: the guilds that asked to defend)");
        Siege.AskProposals();
        yield return Answer("protect", () => LegacyWarSiege.ProtectOpen, () => $"guilds={Siege.Proposals.Count}");
    }

    /// <param name="window">Its name in the log, in the picture's name and for the test hook.</param>
    private IEnumerator Answer(string window, Func<bool> isOpen, Func<string> content)
    {
        yield return AwaitAnswer(isOpen, Pending);
        // isOpen is asked again because the wait can end without the window. content is a delegate
        // so that its counts are read now; a string built by the caller would hold the values from
        // before the answer.
        Log($"{window} open={isOpen()} {content()} pending={Siege.Pending}");
        yield return Photograph(window, isOpen());
    }

    private IEnumerator Photograph(string window, bool isOpen)
    {
        if (!isOpen) LegacyWarSiege.TestOpen(window);
        yield return Shot($"siege_{window}", after: 0.6f);
        // Closes the window after its picture, so the next one doesn't show two windows on top of
        // each other.
        LegacyWarSiege.TestCloseAll();
    }
}
