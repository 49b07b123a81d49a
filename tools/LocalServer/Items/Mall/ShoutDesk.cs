using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A horn carries a line to everybody in the world.</summary>
public static class ShoutDesk
{
    public static void Open(Routes<Hero> routes) => routes.On<ShoutRequest>(MP.ITEM, P.MP_ITEM_SHOPITEM_SHOUT_SYN, Shout);

    private static void Shout(Hero hero, ShoutRequest wish)
    {
        var kind = ItemIds.ShoutKind(wish.ItemId);
        if (kind < 0 || wish.Text.Length == 0 || Portrait.Looks(hero).bForbidChat || hero.Good(wish.Position, wish.ItemId) is not { } horn)
        {
            hero.Reply(MP.ITEM, P.MP_ITEM_SHOPITEM_SHOUT_NACK);
            return;
        }
        hero.Use(horn);
        hero.Megaphone(wish.Text, kind);
    }
}
