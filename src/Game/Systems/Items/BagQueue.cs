using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// Clicks and drags in the bag, and the keys of its potions and gear. The server takes one change at a time; what the player does while
/// its answer is awaited is done after it, in order, if it still means the same.
/// </summary>
public sealed class BagQueue(GameSystems hub) : ItemServicePart(hub)
{
    private const double LongestWait = 10, KeyWait = 2; // seconds; a potion that comes too late in a fight is wasted

    private readonly List<Entry> waiting = [];

    /// <param name="Item">Its database index: the item may lie elsewhere by then.</param>
    /// <param name="Meaning">What the action would do, by the item's position.</param>
    private sealed record Entry(uint Item, Func<int, object?> Meaning, object? Meant, Action<int> Do, double Until, bool ByKey);

    private bool AnswerAwaited =>
        Hub.Game is { Items.Busy: true } or { Items.Tidying: true } or { Guild.Warehouse.StorageMoving: true }
            or { Trade: { State: ExchangeSession.Phase.Trading, Pending: true } };

    /// <inheritdoc cref="ItemActivation.Activate"/>
    public void Activate(int pos) => Do(pos, ActionKey, at => Bag.Activation.Activate(at, use: false));

    /// <inheritdoc cref="IItemEvents.ActionKey"/>
    public object? ActionKey(int pos) => (Bag.Cells.Action(pos), At(pos) != null && Bag.Takers.Takes(pos));

    public void Move(int from, int to, bool split) =>
        Do(from, at => (to, split, At(to)?.Id, Hub.Store.IsOpen), at => Bag.Moves.Move(at, to, split));

    public void Discard(int pos) => Do(pos, at => (nameof(Discard), ItemTable.Of(at)), Bag.Moves.Discard);

    /// <summary>
    /// A key or the item's menu uses an item, which no open shop, trade or dialog takes instead. While the answer to that is awaited,
    /// the same item can't be used again.
    /// </summary>
    public void Use(int pos)
    {
        // Called first, because it tells the player when an answer takes long.
        if (Blocked() && !Items.Busy || Items.AwaitsUse(pos)) return;
        Do(pos, at => (nameof(Use), ItemTable.Of(at)), at => Bag.Activation.Activate(at, use: true), byKey: true);
    }

    /// <summary>Sells these items to the dealer whose goods are shown, without a question.</summary>
    public void Sell(IEnumerable<ITEMBASE> items) => DoEach(items, _ => Hub.Shop.Dealer, at => Hub.Shop.Selling.SellMany([at]));

    /// <summary>Discards these items, which the player has been asked about.</summary>
    public void Discard(IEnumerable<ITEMBASE> items) =>
        DoEach(items, at => At(at) is { } item && Bag.Guards.MayDiscard(item), at => Items.DiscardMany([at]));

    internal void Forget() => waiting.Clear();

    /// <summary>The player sees the reason before another change is sent. A key had nothing to do with it.</summary>
    internal void OnRefused() => waiting.RemoveAll(entry => !entry.ByKey);

    internal void Tick()
    {
        if (World is { HeroDead: true }) Forget();
        if (waiting.Count == 0 || AnswerAwaited || Ui.Asking) return;
        var next = waiting[0];
        waiting.RemoveAt(0);
        if (Clock.Unscaled < next.Until && Items.Find(next.Item) is { } item && Equals(next.Meaning(item.Position), next.Meant))
            next.Do(item.Position);
    }

    private void DoEach(IEnumerable<ITEMBASE> items, Func<int, object?> meaning, Action<int> action)
    {
        foreach (var item in items) Do(item.Position, meaning, action);
    }

    private void Do(int pos, Func<int, object?> meaning, Action<int> action, bool byKey = false)
    {
        // An item can be used while a trade's answer is due.
        var waits = byKey ? Hub.Game is { Items.Busy: true } or { Items.Tidying: true } : AnswerAwaited;
        if (!waits || At(pos) is not { } item)
        {
            action(pos);
            return;
        }
        var meant = meaning(pos);
        if (waiting.Any(entry => entry.Item == item.Id && Equals(entry.Meant, meant))) return; // a second click on the same item
        waiting.Add(new(item.Id, meaning, meant, action, Clock.Unscaled + (byKey ? KeyWait : LongestWait), byKey));
    }
}
