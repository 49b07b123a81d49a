/*
 * Checks a hero's request to shout, then uses up the horn and passes the text on with the kind of
 * shout that the horn stands for.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A horn carries a line to everybody in the world.</summary>
public static class ShoutDesk
{
    public static void Open(Routes<Hero> routes) => routes.On<ShoutRequest>(MP.ITEM, P.MP_ITEM_SHOPITEM_SHOUT_SYN, Shout);

    private static void Shout(Hero hero, ShoutRequest request)
    {
        var kind = ItemIds.ShoutKind(request.ItemId);
        // A negative kind marks an item that is no horn.
        if (kind < 0 || request.Text.Length == 0 || CharacterRecords.Looks(hero).bForbidChat
            || hero.MallItem(request.Position, request.ItemId) is not { } horn)
        {
            hero.Reply(MP.ITEM, P.MP_ITEM_SHOPITEM_SHOUT_NACK);
            return;
        }
        hero.Use(horn);
        hero.Megaphone(request.Text, kind);
    }
}
