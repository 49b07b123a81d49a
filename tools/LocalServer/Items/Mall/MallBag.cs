using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>What the desks of mall goods share: finding the good that a request names, and telling that it is gone.</summary>
public static class MallBag
{
    /// <summary>Values of an item's type: it is gone once it is used, or when its time is over.</summary>
    public const int UsedUp = 10, Expires = 11;

    /// <summary>The unsealed good in that slot of the mall bag; null also when it is offered to others, or its owner is dead.</summary>
    public static Item? MallItem(this Hero hero, long position) =>
        !hero.Dead && hero.Items.In(Slots.MallBag).FirstOrDefault(item => item.Position == position) is { Sealed: false } good && !hero.Items.IsBound(good)
            ? good
            : null;

    public static Item? MallItem(this Hero hero, long position, long kind) =>
        hero.MallItem(position) is { } good && good.Kind == kind ? good : null;

    public static Item? MallItemWithId(this Hero hero, long id) => hero.Items.WithId(id) is { } good ? hero.MallItem(good.Position) : null;

    public static ItemInfo? KindOf(this Hero hero, Item? item) => item == null ? null : hero.World.GameData.Item(item.Kind);

    /// <summary>Acknowledges the use of a good. A piece is taken where clients take one.</summary>
    /// <param name="effect">The effect that lasts, if there is one.</param>
    public static void Use(this Hero hero, Item good, SHOPITEMBASE? effect = null)
    {
        if (hero.KindOf(good)?.ItemType == UsedUp || ItemIds.IsSingleUseShout(good.Kind)) hero.Spend(good);
        var used = new ShopUseAck { dwObjectID = hero.Id, Used = effect ?? new(), Pos = good.Position, Id = good.Kind };
        hero.Send(MP.ITEM, P.MP_ITEM_SHOPITEM_USE_ACK, used);
    }

    /// <summary>Takes a piece. The client removes its own by itself when it gets the desk's answer.</summary>
    public static void Spend(this Hero hero, Item good) => hero.Items.Exchange().Spend(good.Position).Commit();

    /// <summary>Takes a piece, and tells the client to remove it.</summary>
    public static void DiscardPiece(this Hero hero, Item good)
    {
        hero.Spend(good);
        if (hero.Items.At(good.Position) is { } rest)
            hero.Send(MP.ITEM, P.MP_ITEM_DIVIDE_NEWITEM_NOTIFY, new ItemMsg { dwObjectID = hero.Id, Item = rest.ToWire() });
        else hero.Send(MP.ITEM, P.MP_ITEM_DISCARD_ACK, ItemWire.Removed(hero, good));
    }
}
