using VQ.Data;

namespace VQ.LocalServer;

/// <summary>Why an exchange can't be done.</summary>
public enum ExchangeFault { None, TooPoor, PurseFull, NoRoom, NoSuchItem }

/// <summary>How the hero's client shows a change of money; the values are those of the message's flag.</summary>
public enum MoneyNotice { None = -1, Silent = 0, Gained = 1, Lost = 2 }

/// <summary>
/// Steps that change an inventory, all of them or none. They are tried on a copy; the first that can't be done is the
/// <see cref="Fault"/>, and then <see cref="Commit()"/> changes nothing. It tells the owner about
/// the money; the desk's answer must tell about the items.
/// </summary>
public sealed class Exchange
{
    public const uint MostInStack = 1000;

    private readonly Inventory inventory;
    private readonly Dictionary<int, Item> before, after;
    private readonly Dictionary<Purse, long> sums = [];

    internal Exchange(Inventory inventory)
    {
        this.inventory = inventory;
        before = inventory.All.ToDictionary(item => (int)item.Position);
        after = new(before);
    }

    public ExchangeFault Fault { get; private set; }

    public MoneyNotice Notice { get; set; }

    /// <summary>The kind of item that mall money or gold is spent on; clients name it in their line.</summary>
    public ushort Bought { get; set; }

    /// <summary>What each purse gains or loses.</summary>
    public IReadOnlyDictionary<Purse, long> Sums => sums;

    /// <summary>Every item that is new, has moved or has changed, as it is afterwards.</summary>
    public Item[] Changed =>
        [.. after.Values.Where(item => item != before.GetValueOrDefault(item.Position)).OrderBy(item => item.Position)];

    /// <summary>Something was put on, taken off or changed while it is worn.</summary>
    public bool ChangesGear => before.Keys.Union(after.Keys).Any(at => Slots.IsWorn(at) && before.GetValueOrDefault(at) != At(at));

    public Item? At(int position) => after.GetValueOrDefault(position);

    public int? FirstFree(Slots slots) => slots.Positions.Cast<int?>().FirstOrDefault(position => !after.ContainsKey(position!.Value));

    public Exchange Pay(long amount, Purse purse = Purse.Money) => amount < 0 ? Fail(ExchangeFault.TooPoor) : Add(-amount, purse);

    public Exchange Earn(long amount, Purse purse = Purse.Money) => amount < 0 ? Fail(ExchangeFault.PurseFull) : Add(amount, purse);

    /// <summary>Adds new items to the bag that their kind belongs in.</summary>
    public Exchange Give(int kind, uint count = 1) => Give(Item.New(kind, count));

    /// <summary>Tops up the stacks of its kind, the first one first, and puts the rest into the first free slots.</summary>
    /// <param name="into">Null for the bag that it belongs in.</param>
    public Exchange Give(Item item, Slots? into = null)
    {
        if (Fault != ExchangeFault.None) return this; // it would only use up ids
        if (inventory.World.GameData.Item(item.Kind) is not { } kind) return Fail(ExchangeFault.NoSuchItem);
        var slots = into ?? Slots.BagFor(kind);
        var stacks = ItemRules.IsStackable(kind);
        if (item.Id == 0 && ComesSealed(kind)) item = item with { Sealed = true };
        var left = stacks ? TopUp(item, slots) : item.Pieces;
        var free = slots.Positions.Where(position => !after.ContainsKey(position)).ToArray();
        if (free.Length * (stacks ? MostInStack : 1) < left) return Fail(ExchangeFault.NoRoom);
        var id = item.Id;
        for (var i = 0; left > 0; i++, id = 0)
        {
            var pieces = stacks ? Math.Min(left, MostInStack) : 1;
            Put(item with { Id = id, Count = stacks ? pieces : 0, Quick = 0 }, free[i]);
            left -= pieces;
        }
        return this;
    }

    /// <summary>Into this very slot, which must be empty. An item without an id gets one.</summary>
    public Exchange Put(Item item, int position)
    {
        var id = item.Id == 0 ? inventory.World.Book.NewId() : item.Id;
        return after.TryAdd(position, item with { Id = id, Position = (ushort)position }) ? this : Fail(ExchangeFault.NoRoom);
    }

    /// <summary>Takes a whole stack or some of it out.</summary>
    /// <returns>What was taken, to be put or given elsewhere; a part of a stack has no id. Null when it isn't there.</returns>
    public Item? Take(int position, uint? pieces = null)
    {
        if (IsBound(At(position))) Fail(ExchangeFault.NoSuchItem);
        return HandOver(position, pieces);
    }

    /// <summary>Like <see cref="Take"/>, for the trade or the stall that the item is pledged to.</summary>
    public Item? HandOver(int position, uint? pieces = null)
    {
        if (At(position) is not { } item || pieces == 0 || pieces > item.Pieces)
        {
            Fail(ExchangeFault.NoSuchItem);
            return null;
        }
        if (pieces is { } part && part < item.Pieces)
        {
            after[position] = item with { Count = item.Count - part };
            return item with { Id = 0, Count = part, Quick = 0 };
        }
        after.Remove(position);
        return item;
    }

    /// <summary>Uses up pieces of what lies in a slot.</summary>
    public Exchange Spend(int position, uint pieces = 1)
    {
        Take(position, pieces);
        return this;
    }

    /// <summary>Puts a changed copy of an item in its place.</summary>
    public Exchange Replace(Item changed)
    {
        if (At(changed.Position)?.Id != changed.Id || IsBound(changed)) return Fail(ExchangeFault.NoSuchItem);
        after[changed.Position] = changed;
        return this;
    }

    /// <returns>False when nothing was changed.</returns>
    public bool Commit() => Commit(this);

    /// <summary>The sides of a trade: all of them, or none.</summary>
    public static bool Commit(params ReadOnlySpan<Exchange> sides)
    {
        foreach (var side in sides)
            if (!side.Validate()) return false;
        foreach (var side in sides) side.Apply();
        foreach (var side in sides) side.inventory.OnCommitted(side);
        if (sides.Length > 1) sides[0].inventory.World.SaveSoon();
        return true;
    }

    private bool Validate()
    {
        if (!inventory.All.ToHashSet().SetEquals(before.Values))
            throw new InvalidOperationException("The inventory has changed since this exchange began.");
        foreach (var (purse, change) in sums)
        {
            var balance = inventory.Balance(purse) + change;
            if (balance < 0) Fail(ExchangeFault.TooPoor);
            if (change > 0 && balance > inventory.Limit(purse)) Fail(ExchangeFault.PurseFull);
        }
        return Fault == ExchangeFault.None;
    }

    private void Apply()
    {
        inventory.SetItems(after.Values.OrderBy(item => item.Position));
        foreach (var (purse, change) in sums) inventory.SetBalance(purse, (uint)(inventory.Balance(purse) + change));
    }

    private bool IsBound(Item? item) => item != null && inventory.IsBound(item);

    // A mall good that is worn, or whose time runs, waits for its owner to break the seal.
    private static bool ComesSealed(ItemInfo kind) => kind.IsShopAvatar || kind.Kind == ItemKind.ShopEquip;

    /// <returns>How many pieces found no room in a stack.</returns>
    private uint TopUp(Item item, Slots slots)
    {
        var left = item.Pieces;
        foreach (var position in slots.Positions)
        {
            if (At(position) is not { Count: < MostInStack } stack || stack.Kind != item.Kind || stack.Sealed != item.Sealed) continue;
            if (IsBound(stack)) continue;
            var pieces = Math.Min(left, MostInStack - stack.Pieces);
            after[position] = stack with { Count = stack.Pieces + pieces };
            left -= pieces;
        }
        return left;
    }

    private Exchange Add(long change, Purse purse)
    {
        var sum = sums[purse] = checked(sums.GetValueOrDefault(purse) + change);
        return inventory.Balance(purse) + sum < 0 ? Fail(ExchangeFault.TooPoor) : this;
    }

    private Exchange Fail(ExchangeFault fault)
    {
        if (Fault == ExchangeFault.None) Fault = fault;
        return this;
    }
}
