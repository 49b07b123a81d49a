/*
 * Serves the storehouse of the hero's account: lists its contents, sells the next page, and moves
 * money between purse and store. Each change is checked against balances and limits first, and a
 * failed check sends the matching refusal and changes nothing. The number of pages owned decides
 * how much money fits.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The storehouse: shows what an account keeps there, takes and returns money, and sells pages for more.</summary>
public sealed class StoreDesk(Lore lore)
{
    private const uint MostMoney = 4_200_000_000; // in a purse

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_WORD2>(MP.ITEM, P.MP_ITEM_PYOGUK_ITEM_INFO_SYN, (hero, _) => Show(hero));
        routes.On<MSGBASE>(MP.PYOGUK, P.MP_PYOGUK_BUY_SYN, (hero, _) => BuyPage(hero));
        routes.On<MSG_DWORD>(MP.PYOGUK, P.MP_PYOGUK_PUTIN_MONEY_SYN, (hero, wish) =>
        {
            var store = hero.Player.Account.Store;
            // Pages counts from 1 and the table from 0, so two pages read row 1. Without a valid
            // row the limit is 0.
            long most = store.Pages > 0 && store.Pages <= lore.StorePages.Length ? lore.StorePages[store.Pages - 1].MostMoney : 0;
            // The cast makes the sum a long, so it can't wrap round and slip under the limit.
            if (wish.dwData > hero.Character.Money || store.Money + (long)wish.dwData > most) Refuse(hero, P.MP_PYOGUK_PUTIN_MONEY_NACK);
            else Move(hero, wish.dwData, P.MP_PYOGUK_PUTIN_MONEY_ACK);
        });
        routes.On<MSG_DWORD>(MP.PYOGUK, P.MP_PYOGUK_PUTOUT_MONEY_SYN, (hero, wish) =>
        {
            if (wish.dwData > hero.Player.Account.Store.Money || hero.Character.Money + (long)wish.dwData > MostMoney) Refuse(hero, P.MP_PYOGUK_PUTOUT_MONEY_NACK);
            else Move(hero, -wish.dwData, P.MP_PYOGUK_PUTOUT_MONEY_ACK);
        });
    }

    private static void Show(Hero hero)
    {
        var store = hero.Player.Account.Store;
        var contents = new SEND_PYOGUK_ITEM_INFO { dwObjectID = hero.Id, money = store.Money };
        foreach (var item in store.Items) contents.PyogukItem[item.Position - ProtoConst.TP_PYOGUK_START] = Portrait.Wire(item);
        hero.Send(MP.ITEM, P.MP_ITEM_PYOGUK_ITEM_INFO_ACK, contents);
    }

    private void BuyPage(Hero hero)
    {
        var store = hero.Player.Account.Store;
        // With two pages owned, row 2 holds the price of the third. The first test guards the
        // table's end, and "is var" only names the price.
        if (store.Pages >= lore.StorePages.Length || lore.StorePages[store.Pages].Price is var price && price > hero.Character.Money)
        {
            Refuse(hero, P.MP_PYOGUK_BUY_NACK);
            return;
        }
        store.Pages++;
        hero.Pay(price);
        hero.Send(MP.PYOGUK, P.MP_PYOGUK_BUY_ACK, new MSG_BYTE { dwObjectID = hero.Id, bData = store.Pages });
    }

    /// <param name="money">From the hero's purse to the storehouse.</param>
    private static void Move(Hero hero, long money, int answer)
    {
        var store = hero.Player.Account.Store;
        // A withdrawal arrives negative: -500 lowers the store by 500, and Pay moves the purse the
        // other way. Callers must check both balances first, since a sum below zero would wrap in
        // the cast.
        store.Money = (uint)(store.Money + money);
        hero.Pay(money);
        hero.Send(MP.PYOGUK, answer, new MSG_DWORD { dwObjectID = hero.Id, dwData = store.Money });
    }

    private static void Refuse(Hero hero, int answer) => hero.Send(MP.PYOGUK, answer, new MSGBASE(hero.Id));
}
