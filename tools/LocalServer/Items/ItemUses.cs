using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>What happens when a hero uses an item. Each desk names the items that it knows; any other is refused.</summary>
public sealed class ItemUses
{
    private readonly List<(Predicate<ItemInfo> Knows, Action<ItemUse> Use)> uses = [];

    /// <param name="use">Must accept or refuse it.</param>
    public void On(Predicate<ItemInfo> knows, Action<ItemUse> use) => uses.Add((knows, use));

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_ITEM_USE_SYN>(MP.ITEM, P.MP_ITEM_USE_SYN, Use);
        routes.On<MSG_ITEM_USE_SYN>(MP.ITEM, P.MP_ITEM_USE_CHANGEITEM_SYN, Use);
        routes.On<MSG_ITEM_USE_SYN>(MP.ITEM, P.MP_ITEM_USE_FOR_QUESTSTART_SYN, Use);
    }

    private void Use(Hero hero, MSG_ITEM_USE_SYN request)
    {
        if (!hero.Dead
            && hero.Items.At((int)request.TargetPos) is { Sealed: false } item
            && item.Kind == request.wItemIdx && item.Id == request.dwItemDBIdx && !hero.Items.Pledged.Contains(item.Id)
            && hero.World.GameData.Item(item.Kind) is { } kind
            && Slots.BagFor(kind).Has(item.Position)
            && uses.Find(entry => entry.Knows(kind)).Use is { } use)
        {
            use(new(hero, item, kind));
        }
        else hero.Refuse(P.MP_ITEM_USE_NACK);
    }
}

/// <summary>The request of a living hero to use an item from a bag.</summary>
public sealed record ItemUse(Hero Hero, Item Item, ItemInfo Kind)
{
    /// <summary>Uses up one piece, and tells the client so.</summary>
    public void Accept()
    {
        Hero.Items.Exchange().Spend(Item.Position).Commit();
        Acknowledge();
    }

    /// <summary>Tells the client that one piece is gone, which the desk's own exchange has taken.</summary>
    public void Acknowledge() => Hero.Send(MP.ITEM, P.MP_ITEM_USE_ACK, new MSG_ITEM_USE_SYN
    {
        dwObjectID = Hero.Id,
        TargetPos = Item.Position,
        wItemIdx = Item.Kind,
        dwItemDBIdx = Item.Id,
    });

    public void Refuse(ItemError why = ItemError.NotPossible) => Hero.Refuse(P.MP_ITEM_USE_NACK, why);
}
