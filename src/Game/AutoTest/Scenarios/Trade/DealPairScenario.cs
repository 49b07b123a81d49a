/*
 * Plays one script on two clients, which take the part of seller or buyer according to the
 * scenario's name. Both go through the same stages: a trade that is abandoned, a sabre sold for
 * money, a stall sale of three bristles, and a ride that the guest watches. The clients share no
 * memory, so they keep in step through game state that reaches both and through chat phrases sent
 * by Say and awaited by Heard. A change to one side's order of steps therefore needs a matching
 * change on the other side.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Two clients on one server: the guest buys from the host in a trade and at the host's stall, and sees the host ride.</summary>
[Plays("dealhost", Limit = 300)]
[Plays("dealguest", Limit = 300)]
internal sealed class DealPairScenario : DealScenario
{
    private const string Window = "world systems", Sheet = Window + "/exchange", Selling = "STREETSTALL/";
    private const string HostName = "สมศักดิ์", GuestName = "วันดี";
    private const int Sabre = 15000, SabreAt = 4, Bristles = 50049, BristlesAt = 3, QilinSeal = 56084;
    private const uint SabrePrice = 5000, BristlePrice = 25;
    private const float Patience = 60; // seconds for what the other client has to do
    private const float CallEvery = 3; // seconds

    /// <summary>
    /// Object id of the other client's character; 0 until that character has been seen in the
    /// world.
    /// </summary>
    private uint other;

    private bool Host => Name == "dealhost";

    private static ExchangeSession Trade => Game.Trade;

    protected override IEnumerator Play()
    {
        CharName = Host ? HostName : GuestName;
        var otherName = MarkTyped(Host ? GuestName : HostName);
        yield return EnterForSystems();
        // The condition itself stores the id, so the wait ends with the field filled. It gets
        // double patience because the other client may still be starting.
        yield return Wait(() => (other = IdOf(otherName)) != 0, 2 * Patience, "the other player");
        var (money, sabres, bristles) = (Money, ItemCount(Sabre), ItemCount(Bristles));
        yield return LeaveTrade();
        yield return SellSabre();
        yield return Host ? KeepStall() : VisitStall();

        // The host gains 5000 + 3 * 25 = 5075 money and loses one sabre and three bristles; the
        // guest has the same changes with the opposite sign. Multiplying the int sign by the uint
        // sum gives a long, so the guest's -5075 doesn't wrap round.
        var gain = Host ? 1 : -1;
        var expected = (money + gain * (SabrePrice + 3 * BristlePrice), sabres - gain, bristles - 3 * gain);
        Check(((long)Money, ItemCount(Sabre), ItemCount(Bristles)) == expected, "purse and bag after both deals");
        yield return Host ? Ride() : WatchRider();
        Pass("traded, dealt at a stall, and rode");
    }

    /// <summary>
    /// Returns 0 when no object bears the name, which the wait in Play takes as not there yet.
    /// </summary>
    private static uint IdOf(string name) => Game.World!.Objects.Values.FirstOrDefault(seen => seen.Name == name)?.Id ?? 0;

    /// <summary>
    /// Opens the trade sheet on both clients: the host repeats the phrase until the guest's
    /// invitation arrives, and the guest invites only after reading it. Each call of this method
    /// needs a phrase of its own, since Heard also finds old lines.
    /// </summary>
    private IEnumerator BeginTrade(string call)
    {
        if (Host)
        {
            // The guest may still be loading the map at the first call.
            for (var again = 0.0; Trade.State != ExchangeSession.Phase.Invited;)
            {
                // With a start value of 0 the phrase is said at once, and then again after each
                // three seconds without an invitation.
                if (Clock.Real >= again)
                {
                    again = Clock.Real + CallEvery;
                    Say(call);
                }
                yield return null;
            }
            yield return Answer(Txt.Yes);
        }
        else
        {
            yield return Heard(call);
            // The phrase can arrive before the host's figure can be selected, and the invitation
            // goes to the selected player.
            yield return Wait(() => Sync.SelectById(other), Patience, "the host's figure");
            Sys.Trade.ApplyExchange();
        }
        yield return Wait(() => Find(Sheet) != null, Patience, "the sheet");
    }

    private IEnumerator OfferMoney(uint amount)
    {
        yield return Write(Sheet + "/XCI_EB_MYMONEY", $"{amount}");
        yield return Click(Sheet + "/XCI_BTN_INPUTMONEY");
    }

    private IEnumerator LeaveTrade()
    {
        Step("Escape on one side closes the other's sheet");
        yield return BeginTrade("who trades");
        if (Host)
        {
            // The guest's offer of 1 proves that the guest's sheet is open too, so Escape really
            // tests that the host's leaving closes it.
            yield return Wait(() => Trade.TheirMoney == 1, Patience, "the guest's offer");
            yield return Hand.Press(Key.Escape);
        }
        else yield return OfferMoney(1);
        yield return Wait(() => Find(Window) == null, Patience, "the sheet to close");
    }

    /// <summary>
    /// The host puts the sabre down, the guest answers with the price and locks first, and the host
    /// locks only on seeing that lock. This fixed order keeps an offer from changing after a lock.
    /// </summary>
    private IEnumerator SellSabre()
    {
        Step("an item against money");
        yield return BeginTrade("a sabre for sale");
        if (Host)
        {
            yield return Click(Sheet + "/XCI_ICD_MINE/cell 0");
            yield return Click($"pick offer/inventory/content/item {SabreAt}");
            yield return Wait(() => Trade.TheirLock, Patience, "the guest's lock");
        }
        else
        {
            yield return Wait(() => Trade.Theirs.Count == 1, Patience, "the sabre");
            yield return OfferMoney(SabrePrice);
            // The guest may lock only once the session allows it after the money was offered.
            yield return Wait(() => Trade.CanLock, 5, "the offer to be taken");
        }
        yield return Click(Sheet + "/XCI_BTN_LOCK");
        yield return Wait(() => Trade.CanCommit, Patience, "both locks");
        yield return Shot("locked", after: 0.2f);
        yield return Click(Sheet + "/XCI_BTN_EXCHANGE");
        yield return ClickCaption(Window, "ยืนยัน");
        yield return Wait(() => Find(Window) == null, Patience, "the end of the trade");
    }

    private IEnumerator KeepStall()
    {
        Step("stall");
        // Taken again here, after the sabre was paid for, so that the wait below reacts to the
        // stall sale alone.
        var money = Money;
        Sys.Trade.OnStallAbility(TradeServices.StallAbility);
        yield return Click("StallOption/SO_SELLBTN");
        yield return Wait(() => LegacyStall.StallOpen && ItemUi.InventoryOpen, 5, "the stall beside the bag");
        yield return Write(Selling + "SSI_TITLEEDIT", "Bristles &07");
        yield return Click(Selling + "SSI_ENTER");
        yield return Hand.Drag(BagCell(BristlesAt), Need("STREETSTALL"));
        yield return Amount((int)BristlePrice);
        // A rise in money tells the host that the guest has bought. Only then is the stall closed,
        // which is what ends the guest's visit.
        yield return Wait(() => Money > money, Patience, "the sale");
        yield return Click(Selling + "SSI_CLOSEBTN");
    }

    private IEnumerator VisitStall()
    {
        Step("stall");
        yield return Wait(() => LegacyStall.TestTipFaces == 1, Patience, "the title with its emoji");
        yield return Shot("title");
        yield return Click($"stall title {other}");
        // The pattern asks for exactly one listing, already published, so the guest doesn't click
        // before the host has set the price.
        yield return Wait(() => Game.Stall.Sell is [{ Published: true }], Patience, "the priced stack");
        yield return Click(Selling + "cell 0", times: 2);
        yield return Amount(3);
        yield return Answer(Txt.Yes);
        // The guest does nothing to leave: the wait ends when the host closes the stall after the
        // sale.
        yield return Wait(() => !LegacyStall.StallOpen, Patience, "the stall to close");
    }

    /// <summary>
    /// The host stays mounted until the guest has reported seeing it, and likewise in the titan.
    /// Without these pauses the guest could miss a state that lasts only a moment.
    /// </summary>
    private IEnumerator Ride()
    {
        Step("riding");
        Mock($"mallitem {QilinSeal} 1");
        yield return Wait(() => ItemCount(QilinSeal) == 1, 6, "the summon item");
        Bag.OnItemActivate(Items.All.First(item => item.InfoIdx == QilinSeal).Position);
        yield return Click(Window + "/pet status/pet ride");
        yield return Heard("what a mount");
        yield return Click(Window + "/pet status/PS_LOCK_BTN");
        Mock("titan give");
        Mock("titan ride");
        yield return Heard("what a titan");
        Mock("titan off");
    }

    private IEnumerator WatchRider()
    {
        Step("watching");
        yield return Wait(() => Sync.Find(other)?.Player is { SeatHeightM: > 0.1f }, Patience, "the host in the saddle");
        yield return Shot("rider", after: 1);
        Say("what a mount");
        yield return Wait(() => Sync.Find(other)?.Player is { InTitan: true }, Patience, "the host in a titan");
        yield return Shot("titan", after: 1);
        Say("what a titan");
        // This also holds when the host's figure can no longer be found, since a null player
        // doesn't match the inner pattern.
        yield return Wait(() => Sync.Find(other)?.Player is not { InTitan: true }, Patience, "the host to get off");
    }

    private static void Say(string words) => Game.Send(MP.CHAT, P.MP_CHAT_ALL, new TESTMSG { dwObjectID = Game.HeroId, Msg = words });

    /// <summary>
    /// Searches the whole chat log by the end of each line, so text in front of the words doesn't
    /// matter. A phrase that was said before is found at once, so a phrase can't serve twice as a
    /// signal.
    /// </summary>
    private IEnumerator Heard(string words) =>
        Wait(() => Sys.Lines.ChatLog.Any(line => line.Text.EndsWith(words, StringComparison.Ordinal)), Patience, $"\"{words}\"");
}
