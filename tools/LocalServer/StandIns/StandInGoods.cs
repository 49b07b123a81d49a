using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Gives stand-ins the items that a test order needs. An unknown item or a full bag fails the order.</summary>
public static class StandInGoods
{
    /// <returns>The item as it is in the stand-in's bag.</returns>
    public static Item Receive(this StandIn standIn, int kind)
    {
        var gift = standIn.Hero!.Items.Exchange().Give(kind);
        return gift.Commit() ? gift.Changed[0] : throw new InvalidArgumentsException();
    }

    /// <summary>Puts so many pieces into a free slot, even if there is a stack of that kind already.</summary>
    public static ITEMBASE Supply(this StandIn standIn, int kind, int count)
    {
        var hero = standIn.Hero!;
        var info = hero.World.GameData.Item(kind) ?? throw new InvalidArgumentsException();
        var exchange = hero.SilentExchange();
        var position = exchange.FirstFree(Slots.BagFor(info)) ?? throw new InvalidArgumentsException();
        exchange.Put(Item.New(kind, ItemRules.IsStackable(info) ? (uint)count : 0), position).Commit();
        return hero.Items.At(position)!.ToWire();
    }
}
