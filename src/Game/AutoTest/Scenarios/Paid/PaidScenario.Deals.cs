/*
 * Supplies the entries for a warehouse page and a stall's sword to the list that Play runs. Each
 * entry pairs a coroutine that brings its button on screen with functions for the hero's money and
 * the price, so Play can compare what was taken with what was read.
 */
using System.Collections;
using VQ.Game.Legacy;

namespace VQ.Game.AutoTests;

// What a keeper of goods and the owner of a stall are paid for.
internal sealed partial class PaidScenario
{
    private const uint StallOwner = 30_002; // a player whom the server plays
    private const int Sword = 11010, SwordPrice = 450;

    /// <summary>
    /// Prices are functions because Play asks for them after Show and before the clicks: with 2
    /// pages owned, the first entry reads the price of page 3.
    /// </summary>
    private PaidButton[] Deals() =>
    [
        new("warehouse page", ShowPages, $"button {Txt.StoreBuyPage}", () => Money,
            () => NpcDb.WarehousePagePrice(Game.World!.WarehousePages + 1))
        {
            Yes = $"{ConfirmBox}/panel/button {Txt.Yes}",
            Leave = () => Do(Bag.OnStoreClose),
        },
        new("good of a stall", ShowStall, "STREETSTALL/SSI_BUYBTN", () => Money, () => SwordPrice)
        {
            Yes = $"{ConfirmBox}/panel/button {Txt.Yes}",
            Leave = () => Do(() => Game.Stall.CloseStall()),
        },
    ];

    private IEnumerator ShowPages()
    {
        yield return SetMoney(9_000_000);
        yield return TalkToKeeper();
        ClickLink(NpcLinkType.Open, 0);
        yield return Wait(() => Sys.Store.IsOpen && Npc.WarehouseLoaded, 8, "the warehouse");
        Bag.OnStoreList(list: true);
    }

    private IEnumerator ShowStall()
    {
        Mock("entryshop");
        yield return Wait(() => Game.Stall.Nearby.ContainsKey(StallOwner), 5, "a stall");
        yield return Pause(1); // until all its goods have their price
        Game.Stall.Enter(StallOwner);
        yield return Wait(() => LegacyStall.StallOpen, 5, "the visited stall");
        // The cell is looked up by item, so the sword may lie in any slot; First throws if the
        // stall doesn't offer it.
        yield return Click($"STREETSTALL/cell {Game.Stall.Sell.First(listing => listing.Item.InfoIdx == Sword).Slot}");
    }
}
