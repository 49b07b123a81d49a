using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Moves items from slot to slot, which is also how they are worn and stored; merges, splits and discards them.</summary>
public sealed class BagDesk(GameData gameData)
{
    public void Open(Routes<Hero> routes)
    {
        On<MSG_ITEM_MOVE_SYN>(P.MP_ITEM_MOVE_SYN, Move);
        On<MSG_ITEM_COMBINE_SYN>(P.MP_ITEM_COMBINE_SYN, Merge);
        On<MSG_ITEM_DIVIDE_SYN>(P.MP_ITEM_DIVIDE_SYN, Split);
        On<MSG_ITEM_DISCARD_SYN>(P.MP_ITEM_DISCARD_SYN, Discard);

        void On<T>(int protocol, Func<Hero, T, ItemError> serve) where T : MSGBASE, new() => routes.On<T>(MP.ITEM, protocol, (hero, wish) =>
        {
            wish.dwObjectID = hero.Id; // most answers are the request itself
            var error = hero.Dead ? ItemError.NotNow : serve(hero, wish);
            if (error != ItemError.None) hero.Refuse(P.MP_ITEM_ERROR_NACK, error);
        });
    }

    private ItemError Move(Hero hero, MSG_ITEM_MOVE_SYN wish)
    {
        var (from, to) = (wish.FromPos, wish.ToPos);
        var error = Reach(hero, from, to);
        if (error != ItemError.None) return error;
        var displaced = hero.Items.At(to);
        if (hero.Items.At(from, wish.wFromItemIdx) is not { } moved || (displaced?.Kind ?? 0) != wish.wToItemIdx)
            return ItemError.NotPossible;

        var exchange = hero.Items.Exchange();
        exchange.Take(from);
        if (displaced != null) exchange.Take(to);
        error = Lay(hero, exchange, moved, to);
        if (displaced != null && error == ItemError.None)
            error = Lay(hero, exchange, displaced, Placement.AfterSwap(exchange, gameData.Item(displaced.Kind), from));
        return error == ItemError.None ? Finish(hero, exchange, P.MP_ITEM_MOVE_ACK, wish) : error;
    }

    private static ItemError Lay(Hero hero, Exchange exchange, Item item, int position)
    {
        exchange.Put(Slots.Store.Has(position) ? item with { Quick = 0 } : item, position);
        return Placement.MayLie(hero, item, position);
    }

    // What doesn't fit into the second stack stays in the first.
    private ItemError Merge(Hero hero, MSG_ITEM_COMBINE_SYN wish)
    {
        var error = Reach(hero, wish.FromPos, wish.ToPos);
        if (error != ItemError.None) return error;
        var (source, target) = (hero.Items.At(wish.FromPos, wish.wItemIdx), hero.Items.At(wish.ToPos, wish.wItemIdx));
        if (source == null || target == null || !Stacks(source) || source.Sealed != target.Sealed) return ItemError.NotPossible;

        wish.ToDur = Math.Min(source.Pieces + target.Pieces, Exchange.MostInStack);
        wish.FromDur = source.Pieces + target.Pieces - wish.ToDur;
        var exchange = hero.Items.Exchange();
        exchange.Replace(target with { Count = wish.ToDur, Quick = source.Quick != 0 ? source.Quick : target.Quick });
        if (wish.FromDur > 0) exchange.Replace(source with { Count = wish.FromDur, Quick = 0 });
        else exchange.Take(source.Position);
        return Finish(hero, exchange, P.MP_ITEM_COMBINE_ACK, wish);
    }

    private ItemError Split(Hero hero, MSG_ITEM_DIVIDE_SYN wish)
    {
        var error = Reach(hero, wish.FromPos, wish.ToPos);
        if (error != ItemError.None) return error;
        if (hero.Items.At(wish.FromPos, wish.wItemIdx) is not { } stack || stack.Id != wish.dwItemDBIdx) return ItemError.NotPossible;
        if (!Stacks(stack) || wish.ToDur >= stack.Count) return ItemError.NotPossible;

        var exchange = hero.Items.Exchange();
        if (exchange.Take(stack.Position, wish.ToDur) is not { } part) return ItemError.NotPossible;
        error = Lay(hero, exchange, part, wish.ToPos);
        return error == ItemError.None ? Finish(hero, exchange, P.MP_ITEM_DIVIDE_ACK, ItemWire.Obtained(hero, exchange.Changed)) : error;
    }

    private ItemError Discard(Hero hero, MSG_ITEM_DISCARD_SYN wish)
    {
        if (hero.Items.At(wish.TargetPos, wish.wItemIdx) is not { Locked: false, InUse: false } item) return ItemError.NotDiscarded;
        var carried = Slots.Bag.Has(item.Position) || Slots.MallBag.Has(item.Position);
        if (!carried || gameData.Item(item.Kind)?.Kind == ItemKind.QuestEquip) return ItemError.NotDiscarded;
        return Finish(hero, hero.Items.Exchange().Spend(item.Position, item.Pieces), P.MP_ITEM_DISCARD_ACK, wish);
    }

    private bool Stacks(Item item) => gameData.Item(item.Kind) is { } kind && ItemRules.IsStackable(kind);

    private static ItemError Reach(Hero hero, int from, int to)
    {
        if (from == to) return ItemError.NotPossible;
        var error = Placement.Reach(hero, from);
        return error == ItemError.None ? Placement.Reach(hero, to) : error;
    }

    private static ItemError Finish(Hero hero, Exchange exchange, int protocol, IWireStruct answer)
    {
        if (!exchange.Commit()) return ItemError.NotPossible;
        hero.Send(MP.ITEM, protocol, answer);
        return ItemError.None;
    }
}
