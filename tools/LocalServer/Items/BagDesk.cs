/*
 * Serves four item requests: move, merge, split and discard. Open wraps each handler so that a
 * returned error becomes a refusal, while a success has already been answered by Finish. A handler
 * checks the request against what lies in the slots, tries its steps on an Exchange and commits
 * last, so an early return leaves the inventory as it was.
 */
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

        // None from a handler means that Finish has already sent the answer, so nothing more goes
        // out. A dead hero gets NotNow before the handler runs.
        void On<T>(int protocol, Func<Hero, T, ItemError> serve) where T : MSGBASE, new() =>
            routes.On<T>(MP.ITEM, protocol, (hero, request) =>
            {
                request.dwObjectID = hero.Id; // most answers are the request itself
                var error = hero.Dead ? ItemError.NotNow : serve(hero, request);
                if (error != ItemError.None) hero.Refuse(P.MP_ITEM_ERROR_NACK, error);
            });
    }

    private ItemError Move(Hero hero, MSG_ITEM_MOVE_SYN request)
    {
        var (from, to) = (request.FromPos, request.ToPos);
        var error = Reach(hero, from, to);
        if (error != ItemError.None) return error;
        var displaced = hero.Items.At(to);
        // The request names the kinds that the client believes are in both slots, 0 for an empty
        // target. If either differs from what lies there, the move is refused.
        if (hero.Items.At(from, request.wFromItemIdx) is not { } moved || (displaced?.Kind ?? 0) != request.wToItemIdx)
            return ItemError.NotPossible;

        var exchange = hero.Items.Exchange();
        // Both slots are emptied before anything is laid, because Put fails on an occupied slot.
        exchange.Take(from);
        if (displaced != null) exchange.Take(to);
        error = Lay(hero, exchange, moved, to);
        if (displaced != null && error == ItemError.None)
            error = Lay(hero, exchange, displaced, Placement.AfterSwap(exchange, gameData.Item(displaced.Kind), from));
        return error == ItemError.None ? Finish(hero, exchange, P.MP_ITEM_MOVE_ACK, request) : error;
    }

    /// <summary>
    /// Returns only the verdict of MayLie. If Put finds the slot taken, the fault stays in the
    /// exchange and surfaces as NotPossible when Finish commits. An item laid into the storehouse
    /// loses its quick bar places.
    /// </summary>
    private static ItemError Lay(Hero hero, Exchange exchange, Item item, int position)
    {
        exchange.Put(Slots.Store.Has(position) ? item with { Quick = 0 } : item, position);
        return Placement.MayLie(hero, item, position);
    }

    // What doesn't fit into the second stack stays in the first.
    private ItemError Merge(Hero hero, MSG_ITEM_COMBINE_SYN request)
    {
        var error = Reach(hero, request.FromPos, request.ToPos);
        if (error != ItemError.None) return error;
        var (source, target) = (hero.Items.At(request.FromPos, request.wItemIdx), hero.Items.At(request.ToPos, request.wItemIdx));
        if (source == null || target == null || !Stacks(source) || source.Sealed != target.Sealed) return ItemError.NotPossible;

        // Stacks of 700 and 600 become 1000 in the target and 300 in the source. The request
        // carries these counts back as the answer.
        request.ToDur = Math.Min(source.Pieces + target.Pieces, Exchange.MostInStack);
        request.FromDur = source.Pieces + target.Pieces - request.ToDur;
        var exchange = hero.Items.Exchange();
        exchange.Replace(target with { Count = request.ToDur, Quick = source.Quick != 0 ? source.Quick : target.Quick });
        if (request.FromDur > 0) exchange.Replace(source with { Count = request.FromDur, Quick = 0 });
        else exchange.Take(source.Position);
        return Finish(hero, exchange, P.MP_ITEM_COMBINE_ACK, request);
    }

    private ItemError Split(Hero hero, MSG_ITEM_DIVIDE_SYN request)
    {
        var error = Reach(hero, request.FromPos, request.ToPos);
        if (error != ItemError.None) return error;
        if (hero.Items.At(request.FromPos, request.wItemIdx) is not { } stack || stack.Id != request.dwItemDBIdx)
            return ItemError.NotPossible;
        // Splitting off all of it is refused: from a stack of 10 at most 9 can go. A count of 0
        // passes here, but Take returns null for it.
        if (!Stacks(stack) || request.ToDur >= stack.Count) return ItemError.NotPossible;

        var exchange = hero.Items.Exchange();
        if (exchange.Take(stack.Position, request.ToDur) is not { } part) return ItemError.NotPossible;
        // The part has no id yet, so Put gives it a new one. The target must be empty, or the
        // commit fails.
        error = Lay(hero, exchange, part, request.ToPos);
        return error == ItemError.None ? Finish(hero, exchange, P.MP_ITEM_DIVIDE_ACK, ItemWire.Obtained(hero, exchange.Changed)) : error;
    }

    private ItemError Discard(Hero hero, MSG_ITEM_DISCARD_SYN request)
    {
        if (hero.Items.At(request.TargetPos, request.wItemIdx) is not { Locked: false, InUse: false } item) return ItemError.NotDiscarded;
        var carried = Slots.Bag.Has(item.Position) || Slots.MallBag.Has(item.Position);
        if (!carried || gameData.Item(item.Kind)?.Kind == ItemKind.QuestEquip) return ItemError.NotDiscarded;
        // The whole stack goes, since all its pieces are spent.
        return Finish(hero, hero.Items.Exchange().Spend(item.Position, item.Pieces), P.MP_ITEM_DISCARD_ACK, request);
    }

    private bool Stacks(Item item) => gameData.Item(item.Kind) is { } kind && ItemRules.IsStackable(kind);

    private static ItemError Reach(Hero hero, int from, int to)
    {
        // Merging a stack with itself would destroy it: the enlarged stack is written, then the
        // same slot is emptied as the source.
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
