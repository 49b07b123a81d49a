/*
 * Lets a hero who can reach the storehouse see its contents, move money in or out, and buy another
 * page. The money and pages belong to the account's Store, while the stored items are read from
 * the hero's own items in the Store slots. Each payment goes through an exchange, and a request
 * that fails gets a NACK, except that Show stays silent.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The storehouse: shows what an account keeps there, takes and returns money, and sells pages for more.</summary>
public sealed class StoreDesk(World world)
{
    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_WORD2>(MP.ITEM, P.MP_ITEM_PYOGUK_ITEM_INFO_SYN, (hero, _) => Show(hero));
        routes.On<MSGBASE>(MP.PYOGUK, P.MP_PYOGUK_BUY_SYN, (hero, _) => BuyPage(hero));
        routes.On<MSG_DWORD>(MP.PYOGUK, P.MP_PYOGUK_PUTIN_MONEY_SYN, (hero, request) =>
        {
            if (Move(hero, request.dwData, Purse.Money, Purse.Store)) TellMoney(hero, P.MP_PYOGUK_PUTIN_MONEY_ACK);
            else hero.Reply(MP.PYOGUK, P.MP_PYOGUK_PUTIN_MONEY_NACK);
        });
        routes.On<MSG_DWORD>(MP.PYOGUK, P.MP_PYOGUK_PUTOUT_MONEY_SYN, (hero, request) =>
        {
            if (Move(hero, request.dwData, Purse.Store, Purse.Money)) TellMoney(hero, P.MP_PYOGUK_PUTOUT_MONEY_ACK);
            else hero.Reply(MP.PYOGUK, P.MP_PYOGUK_PUTOUT_MONEY_NACK);
        });
        world.Orders.On("pages", (hero, pages) =>
        {
            // Sets the number without payment; a word that doesn't fit a byte throws before
            // anything changes.
            hero.Player.Account.Store.Pages = pages.Number<byte>(0);
            hero.Send(MP.PYOGUK, P.MP_PYOGUK_INFO, new MSG_BYTE { dwObjectID = hero.Id, bData = hero.Player.Account.Store.Pages });
        });
    }

    private static void Show(Hero hero)
    {
        if (!hero.ReachesStore()) return;
        var contents = new SEND_PYOGUK_ITEM_INFO { dwObjectID = hero.Id, money = hero.Player.Account.Store.Money };
        var stored = hero.Items.In(Slots.Store);
        // The message counts from the first store slot, so an item at Start + 3 goes into entry 3.
        foreach (var item in stored) contents.PyogukItem[item.Position - Slots.Store.Start] = item.ToWire();
        (contents.wOptionCount, contents.wRareOptionCount, contents.wStoneOptionCount) = contents.AddableInfo.AddRecords(stored);
        hero.Send(MP.ITEM, P.MP_ITEM_PYOGUK_ITEM_INFO_ACK, contents);
    }

    private void BuyPage(Hero hero)
    {
        var store = hero.Player.Account.Store;
        var pages = world.GameData.StorePages;
        // The number of pages owned is also the index of the next one's price: with 2 pages, entry
        // 2 is charged. The order matters, because the bound must be checked before the table is
        // read, and Commit, which takes the money, must come last.
        if (!hero.ReachesStore() || store.Pages >= pages.Length || !hero.Items.Exchange().Pay(pages[store.Pages].Price).Commit())
        {
            hero.Reply(MP.PYOGUK, P.MP_PYOGUK_BUY_NACK);
            return;
        }
        store.Pages++;
        hero.Send(MP.PYOGUK, P.MP_PYOGUK_BUY_ACK, new MSG_BYTE { dwObjectID = hero.Id, bData = store.Pages });
    }

    /// <summary>
    /// Paying and earning share one exchange, so a single Commit decides on both sides of the move.
    /// </summary>
    private static bool Move(Hero hero, uint money, Purse from, Purse to) =>
        hero.ReachesStore() && hero.Items.Exchange().Pay(money, from).Earn(money, to).Commit();

    /// <summary>
    /// Sends the balance of the store after the move, not the amount that was moved.
    /// </summary>
    private static void TellMoney(Hero hero, int answer) =>
        hero.Reply(MP.PYOGUK, answer, hero.Player.Account.Store.Money);
}
