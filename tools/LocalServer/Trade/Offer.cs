/*
 * Holds what one hero puts into a trade, and sends that hero the trade's messages. An added item
 * is also pledged in the hero's bag until RemoveAt or the trade's Close releases it. At settlement
 * TakeOut moves the money and items into an exchange, and TellSettled reports the result after the
 * commit.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>One side of a <see cref="PlayerTrade"/>.</summary>
public sealed class Offer(Hero hero)
{
    private readonly List<Item> items = [];

    public Hero Hero => hero;
    public IReadOnlyList<Item> Items => items;
    public uint Money { get; set; }
    public bool Locked { get; set; }
    public bool Confirmed { get; set; }

    /// <summary>A coin exchange that waits for the other side to ask for its opposite.</summary>
    public (bool PaysWon, uint Count)? Coins { get; set; }

    /// <summary>
    /// A coin swap requires this of both sides. Waiting Coins don't count against it.
    /// </summary>
    public bool Untouched => items.Count == 0 && Money == 0 && !Locked;

    public void Add(Item item)
    {
        items.Add(item);
        hero.Items.Pledged.Add(item.Id);
    }

    public void RemoveAt(int index)
    {
        // The pledge goes first, while the index still leads to the item.
        hero.Items.Pledged.Remove(items[index].Id);
        items.RemoveAt(index);
    }

    public void Unlock() => Locked = Confirmed = false;

    /// <returns>The items, for the other side to be given.</returns>
    public Item[] TakeOut(Exchange exchange)
    {
        exchange.Pay(Money);
        return [.. items.Select(item => exchange.HandOver(item.Position, item.Pieces)).OfType<Item>()];
    }

    /// <summary>
    /// Relies on Close leaving the items listed here.
    /// </summary>
    public void TellSettled(Exchange done)
    {
        foreach (var item in items) Tell(P.MP_EXCHANGE_REMOVE, new MSG_WORD { wData = item.Position });
        foreach (var item in done.Changed) Tell(P.MP_EXCHANGE_INSERT, new HandedItem { Item = item.ToWire() });
        Tell(P.MP_EXCHANGE_SETMONEY, new MSG_DWORD { dwData = hero.Character.Money });
        Tell(P.MP_EXCHANGE_EXCHANGE);
    }

    public void Tell(int protocol, MSGBASE? body = null)
    {
        body ??= new();
        body.dwObjectID = hero.Id;
        hero.Send(MP.EXCHANGE, protocol, body);
    }
}
