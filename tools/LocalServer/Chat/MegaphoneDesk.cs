/*
 * Checks a megaphone request against the item at the named position, uses the item up if it is for
 * a single use, and only then has Announcements send the text to all heroes.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Lets the owner of a megaphone speak to the whole server.</summary>
public static class MegaphoneDesk
{
    public static void Open(Routes<Hero> routes) => routes.On<ShoutRequest>(MP.ITEM, P.MP_ITEM_SHOPITEM_SHOUT_SYN, Shout);

    private static void Shout(Hero hero, ShoutRequest wish)
    {
        int kind = ItemIds.ShoutKind(wish.ItemId);
        bool usedUp = ItemIds.IsSingleUseShout(wish.ItemId);
        bool owned = hero.Items.At(wish.Position)?.ToWire() is { IsSealed: false } item && item.wIconIdx == wish.ItemId
            && ItemTable.Of(wish.Position) == ItemTable.ShopInven;
        // Spending must stay last: it runs only when all other checks have passed, so a refused
        // shout costs no item. If the exchange fails, the shout is refused too.
        if (kind < 0 || !owned || wish.Text.Length == 0 || !hero.MaySpeak()
            || (usedUp && !hero.Items.Exchange().Spend(wish.Position).Commit()))
        {
            hero.Send(MP.ITEM, P.MP_ITEM_SHOPITEM_SHOUT_NACK, new MSGBASE(hero.Id));
            return;
        }
        if (usedUp)
            hero.Send(MP.ITEM, P.MP_ITEM_SHOPITEM_USE_ACK, new ShopUseAck { dwObjectID = hero.Id, Pos = wish.Position, Id = wish.ItemId });
        hero.Megaphone(wish.Text, kind);
    }
}
