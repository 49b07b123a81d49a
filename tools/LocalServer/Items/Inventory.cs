namespace VQ.LocalServer;

/// <summary>The items and money of one owner. Only an <see cref="Exchange"/> changes them.</summary>
public abstract class Inventory(World world)
{
    public World World => world;

    public abstract IEnumerable<Item> All { get; }

    /// <summary>The ids of what is offered in a trade or a stall. No request finds it, and only a hand-over takes it.</summary>
    public HashSet<uint> Pledged { get; } = [];

    /// <summary>The ids of what a finished craft has cost, until the client uses them up. Nothing else can be done with them.</summary>
    public HashSet<uint> Owed { get; } = [];

    public abstract long Balance(Purse purse);

    /// <summary>The most that the purse holds.</summary>
    public abstract long Limit(Purse purse);

    public Item? At(int position) => All.FirstOrDefault(item => item.Position == position);

    /// <summary>The item that a request names; null when something else lies there by now.</summary>
    public Item? At(long position, long kind) =>
        All.FirstOrDefault(item => item.Position == position && item.Kind == kind && !IsBound(item));

    public bool IsBound(Item item) => Pledged.Contains(item.Id) || Owed.Contains(item.Id);

    public Item? InBag(long position, long kind) => At(position, kind) is { } item && Slots.Bag.Has(item.Position) ? item : null;

    public Item? WithId(long id) => All.FirstOrDefault(item => item.Id == id);

    /// <summary>By their positions.</summary>
    public IEnumerable<Item> In(Slots slots) => All.Where(item => slots.Has(item.Position)).OrderBy(item => item.Position);

    public long Count(int kind, Slots slots) => In(slots).Where(item => item.Kind == kind).Sum(item => item.Pieces);

    public Exchange Exchange() => new(this);

    protected internal abstract void SetItems(IEnumerable<Item> items);

    protected internal abstract void SetBalance(Purse purse, uint balance);

    /// <summary>Called after an exchange has been committed on all of its sides.</summary>
    protected internal virtual void OnCommitted(Exchange exchange) { }
}
