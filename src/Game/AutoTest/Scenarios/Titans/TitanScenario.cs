/*
 * Opens the titan windows one after another and checks that their crafts, being closed, send the
 * expected requests but leave the bag unchanged. Play records each protocol number the workshop
 * requests; Open clears that record and CheckRequests compares it in exact order. The bag is
 * compared after the crafts, before the ride. A ride, a new login and the dissolution follow, and
 * the last must stay last because it removes the titan the others need.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;
using static VQ.Game.Systems.TitanServices;

namespace VQ.Game.AutoTests;

/// <summary>Every titan window, filled. Titans are closed, so only the dissolution changes anything.</summary>
[Plays("titans", Limit = 240)]
internal sealed class TitanScenario : DealScenario
{
    /// <summary>
    /// Item ids. FirstPart and the three ids after it are the parts that Mix places.
    /// </summary>
    private const int Paper = 45_000, FirstPart = 45_010, RawJade = 50_402;

    /// <summary>
    /// The protocol numbers asked for since the last Open, in order.
    /// </summary>
    private readonly List<int> requests = [];

    private static TitanWorkshop Workshop => Game.Titan;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        // Hooked up before any window opens, so that no request is missed.
        Workshop.Requested += (protocol, _) => requests.Add(protocol);
        Mock("titan give");
        Mock("titan goods");
        yield return Wait(() => Workshop.CurrentStats != null && ItemCount(FirstPart) == 1, 5, "the titan and its parts");
        // Taken only after the titan and its goods have arrived, or their arrival would look like
        // a change made by a craft.
        var bag = ItemSnapshot();
        yield return Repair();
        yield return Mix();
        yield return Upgrade();
        yield return MakePart();
        yield return Break();
        Check(ItemSnapshot() == bag, "a closed craft has changed the bag");
        yield return Ride();
        yield return LogInAgain();
        // The fuel was set during the ride and one part is still damaged; both must survive the
        // login, while the ride itself must not.
        Check(Workshop is { Registered.Fuel: 3000, HeroRiding: false } && Workshop.Damaged().Count == 1, "the titan was not kept");
        yield return Dissolve();
        Pass("rode a titan, tried its crafts, dissolved it");
    }

    /// <summary>
    /// Finds where each item lies in the bag and activates it for the open window, without using
    /// it. The order given is the order of the resulting requests.
    /// </summary>
    private static void Place(params int[] items)
    {
        foreach (var item in items) Bag.Activate(ItemPos(item, ItemTable.InventoryStart, ItemTable.InventoryEnd), use: false);
    }

    /// <summary>
    /// Clears the record before the window opens, so that each check sees only the requests of its
    /// own window.
    /// </summary>
    private void Open(int link, string step)
    {
        Step(step);
        requests.Clear();
        Sys.Titans.TitanNpc(link);
    }

    /// <summary>
    /// Order and number must both match, so an extra or repeated request fails as well.
    /// </summary>
    private void CheckRequests(params int[] expected) => Check(requests.SequenceEqual(expected), $"asked {string.Join(' ', requests)}");

    private IEnumerator Repair()
    {
        Open(TitanPartsChange, "repair");
        yield return Click("TITAN_REPAIR_PART");
        yield return Shot("titans_repair", 0.5f);
        yield return Click("TITAN_INVENTORY_WEAREDDLG 0");
        yield return Shot("titans_repair_question", 0.3f);
        yield return Answer(Txt.Yes);
        yield return WaitForMessage(1579);
        yield return Click("Titan_Repair/CMI_CLOSEBTN");
        // One click on the repair window's close button must also shut both inventories and
        // release the deal.
        Check(!LegacyTitan.InventoryOpen && !LegacyTitan.HoldsDeal && !ItemUi.InventoryOpen, "the repair's windows stay open");
    }

    /// <summary>
    /// Four parts are accepted, each with an add request. The jade only brings message 202 and
    /// sends nothing, so five placements give four adds, and the end of the mix releases the same
    /// four.
    /// </summary>
    private IEnumerator Mix()
    {
        const int add = P.MP_ITEM_TITANMIX_ADDITEM_SYN, release = P.MP_ITEM_TITANMIX_RELEASEITEM;
        Open(TitanMix, "mix");
        Place(FirstPart, RawJade);
        yield return WaitForMessage(202);
        yield return Click("TITANMIX_STARTBTN");
        // The first start is answered with a message and sends no request. Only after three more
        // parts and the gamma choice does the second start go out.
        yield return WaitForMessage(618);
        Place(FirstPart + 1, FirstPart + 2, FirstPart + 3);
        yield return Click("TITANMIX_GB_GAMMA hit");
        yield return Shot("titans_mix");
        yield return Click("TITANMIX_STARTBTN");
        yield return Shot("titans_mix_progress", 1);
        yield return Wait(() => !LegacyTitan.MixOpen, 8, "the mix to end");
        CheckRequests(add, add, add, add, P.MP_ITEM_TITANMIX_SYN, release, release, release, release);
    }

    private IEnumerator Upgrade()
    {
        Open(TitanUpgrade, "upgrade");
        Place(Paper);
        yield return Click("TITANUPGRADE_BTN_OK");
        yield return Shot("titans_upgrade");
        // Closing the window is what sends the release, the last of the three expected requests,
        // so the check must follow it.
        yield return Click("TitanUpgrade/CMI_CLOSEBTN");
        CheckRequests(P.MP_ITEM_TITANUPGRADE_ADDITEM_SYN, P.MP_ITEM_TITANUPGRADE_SYN, P.MP_ITEM_TITANUPGRADE_RELEASEITEM);
    }

    private IEnumerator MakePart()
    {
        Open(TitanPartsMake, "parts");
        Place(RawJade);
        yield return Click("TITAN_TITANPARTSMAKEOKBTN");
        // No part has been chosen in the grid yet, so this first attempt brings only a message;
        // the expected list holds just one make request.
        yield return WaitForMessage(203);
        yield return Click("TITAN_TITANPARTSMAKEICONGRIDDLG 1");
        yield return Click("TITAN_TITANPARTSMAKEOKBTN");
        // The add request is already recorded; the second arrives when the bar is full. Cancelling
        // then adds the release as the third.
        yield return Wait(() => requests.Count == 2, 8, "the bar to fill");
        yield return Shot("titans_parts", 0.2f);
        yield return Click("TITAN_TITANPARTSMAKECANCELBTN");
        CheckRequests(P.MP_ITEM_TPM_ADDITEM_SYN, P.MP_ITEM_TPM_SYN, P.MP_ITEM_TPM_RELEASEITEM);
    }

    private IEnumerator Break()
    {
        Open(TitanBreak, "break");
        Place(FirstPart);
        yield return Click("TITANBREAK_BTN_OK");
        yield return Shot("titans_break");
        yield return Click("TitanBreak/CMI_CLOSEBTN");
        CheckRequests(P.MP_ITEM_TITANBREAK_ADDITEM_SYN, P.MP_ITEM_TITANBREAK_SYN, P.MP_ITEM_TITANBREAK_RELEASEITEM);
        // Registering now, and dissolving further down, must each end in a message. These two are
        // judged by their texts and not by their requests.
        Open(TitanRegister, "register");
        Place(Paper);
        yield return WaitForMessage(1508);
        yield return Click("TITAN_USE_CANCELBTN");
        Open(TitanDissolution, "dissolve too early");
        Place(Paper);
        yield return WaitForMessage(1514);
        yield return Click("TITAN_BONGIN_CANCELBTN");
    }

    private IEnumerator Ride()
    {
        Step("ride");
        Mock("titan recall");
        yield return Wait(() => LegacyTitan.RecallOpen, 3, "the countdown");
        yield return Shot("titans_recall", 1.5f);
        yield return Wait(() => !LegacyTitan.RecallOpen, 9, "the countdown's end");
        // The countdown ends without a ride, so the mock starts the real one with its own command
        // below.
        Check(!Workshop.HeroRiding, "the countdown has called a titan");
        Mock("titan ride");
        Mock("titan fuel 3000");
        yield return Wait(() => LegacyTitan.GaugeOpen && Sync.HeroAvatar is { InTitan: true }, 20, "the ride");
        yield return Click("TITAN_GUAGE_LOOKBTN");
        yield return Shot("titans_ride", 1);
        for (var i = 0; i < TitanLook.WornMax; i++)
        {
            // The lambda captures this copy, because a for variable is shared across rounds and
            // would change under a lambda that outlives its own.
            var slot = i;
            yield return Click($"TITAN_INVENTORY_WEAREDDLG {slot}", times: 2);
            // Waits until this slot is empty before the next double click, so the parts come off
            // one at a time.
            yield return ItemOp(() => Workshop.Looks[Workshop.HeroId].Worn[slot] == 0, "a part to come off");
        }
        Mock("titan off");
        // Getting off must close the gauge and the inventory and also return the avatar to its
        // normal form.
        yield return Wait(() => !LegacyTitan.GaugeOpen && !LegacyTitan.InventoryOpen
            && Sync.HeroAvatar is { InTitan: false }, 5, "getting off");
        Check(!Workshop.RecallTimeOver, "no cooldown follows the ride");
    }

    /// <summary>
    /// The same paper was refused in Break; by now the titan has been ridden and its parts taken
    /// off, and the dissolution goes through.
    /// </summary>
    private IEnumerator Dissolve()
    {
        Open(TitanDissolution, "dissolve");
        Place(Paper);
        yield return Shot("titans_dissolution", 0.3f);
        yield return Click("TITAN_BONGIN_OKBTN");
        yield return WaitForMessage(1512);
        Check(Workshop.Registered == null && !LegacyTitan.DissolutionOpen, "the titan is still registered");
    }
}
