/*
 * Logs the account's fort state, asks the server for the siege warehouse and then for that of fort
 * 1, and photographs them along with the engrave and time layouts. Requests go out through
 * FortWarSession, and LegacyWarFort.WareOpen tells when a window has come up. Both warehouses
 * share that flag and the one Fort.Warehouse, so LeaveWarehouse has to run between the two
 * requests.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Looks into the castle's warehouse and the first fort's, and leaves both as they are.</summary>
internal sealed class FortChecks : LiveChecks
{
    private static FortWarSession Fort => Game.FortWar;

    public IEnumerator FortLiveSteps()
    {
        Step("fort: state of the account");
        yield return Pause(1);
        Log($"fort relation={Fort.RelationFortIdx} tax={Fort.TaxRate} warStart={Fort.WarStart} moveMap={Fort.MoveMapNum}"
            + $" ch={Fort.MoveMapChannel}");

        Step("fort: MP_FORTWAR_SIEGEWAREHOUSE_INFO_SYN (read only: the siege warehouse)");
        Fort.AskSiegeWare();
        yield return AwaitWindow(() => LegacyWarFort.WareOpen, pending: null, () => WarehouseState("siege"),
            () => LegacyWarFort.TestOpen("ware"), "fort_siege_warehouse");
        LeaveWarehouse();

        Step("fort: MP_FORTWAR_WAREHOUSE_INFO_SYN fort 1 (read only)");
        Fort.AskFortWare(FortWarSession.FortWare1);
        // No TestOpen is handed over here as it is for the siege warehouse. If no window opens,
        // the state is still logged but there is no picture.
        yield return AwaitAnswer(() => LegacyWarFort.WareOpen, pending: null);
        Log(WarehouseState("fort"));
        if (LegacyWarFort.WareOpen) yield return Shot("fort_warehouse1");
        LeaveWarehouse();
        ItemUi.CloseDialogs();

        Step("fort: FortWarEngraveDlg.bin / FortWarTimeDlg.bin (layouts, nothing sent)");
        LegacyWarFort.TestOpen("engrave");
        LegacyWarFort.TestOpen("time");
        yield return Shot("fort_engrave_time_layout", after: 1.5f);
        LegacyWarFort.TestCloseAll();
        yield return Pause(0.5f);
    }

    private static string WarehouseState(string whose) =>
        $"{whose} ware open={LegacyWarFort.WareOpen} items={Fort.Warehouse.Ware.Count} money={Fort.Warehouse.WareMoney}"
        + $" kind={Fort.Warehouse.WareKind}";

    /// <summary>
    /// Closes the windows and also tells the session to leave. If WareOpen stayed true, the next
    /// wait could end at once on the old window.
    /// </summary>
    private static void LeaveWarehouse()
    {
        LegacyWarFort.TestCloseAll();
        Fort.WareLeave();
    }
}
