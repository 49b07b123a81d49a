using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Nothing lies on the ground: what a hero finds goes straight into the bag.</summary>
public static class Pickups
{
    /// <returns>False when there is no room for it; the player is told so.</returns>
    public static bool PickUp(this Hero hero, Item found)
    {
        var exchange = hero.Items.Exchange().Give(found);
        if (!exchange.Commit())
        {
            if (exchange.Fault == ExchangeFault.NoRoom) hero.Reply(MP.ITEM, P.MP_ITEM_FULLINVEN_ALERT);
            return false;
        }
        if (exchange.Changed is [{ Rare: not null } rare])
            hero.Send(MP.ITEM, P.MP_ITEM_MONSTER_RAREOBTAIN_NOTIFY, ItemWire.RareFind(hero, rare));
        else hero.Send(MP.ITEM, P.MP_ITEM_MONSTER_OBTAIN_NOTIFY, ItemWire.Obtained(hero, exchange.Changed));
        return true;
    }

    /// <summary>Tells the hero's client what an exchange has given. The client's auto-delete list applies to pickups only.</summary>
    public static void Receive(this Hero hero, Exchange exchange) =>
        hero.Send(MP.ITEM, P.MP_ITEM_DISSOLUTION_GETITEM, ItemWire.Obtained(hero, exchange.Changed));

    public static void PickUpMoney(this Hero hero, long money)
    {
        var exchange = hero.Items.Exchange().Earn(money);
        exchange.Notice = MoneyNotice.Gained;
        if (!exchange.Commit()) hero.Reply(MP.ITEM, P.MP_ITEM_MONEY_ERROR);
    }
}
