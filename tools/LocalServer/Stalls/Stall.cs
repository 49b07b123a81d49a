/*
 * Holds the state of one street stall and sends it to its owner and visitors. A selling stall uses
 * Goods, which refer by id to items still in the owner's bag; a buying stall uses Wants, a fixed
 * array of slots. Entries turns either into the same wire form, which ShowTo sends whole to a
 * visitor. The desks make the smaller changes and announce them through Tell, TellOwner and
 * TellGuests.
 */
using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A street stall. What it sells stays in its owner's bag, pledged, until it is bought.</summary>
public sealed class Stall(Hero owner, ushort kind, Vector2 spot)
{
    public Hero Owner => owner;
    public ushort Kind => kind;
    public bool Sells => kind == StallSession.KindSell;
    public Vector2 Spot => spot;
    public string Title { get; set; } = "";
    /// <summary>
    /// StallDesk keeps this in step with the visitors' Dealings: a hero listed here has this stall
    /// as their current one.
    /// </summary>
    public List<Hero> Guests { get; } = [];

    /// <summary>Goods of a selling stall, in the order of its cells.</summary>
    public List<Good> Goods { get; } = [];

    /// <summary>What a buying stall wants, by slot.</summary>
    public Want?[] Wants { get; } = new Want?[StallSession.BuyCells];

    public StallTitle Sign => new() { dwObjectID = owner.Id, Title = Title, Kind = kind };

    /// <summary>A cell for each good, or for each slot.</summary>
    public IEnumerable<StallEntry> Entries => Sells ? Goods.Select(EntryOf) : Wants.Select(EntryOf);

    /// <summary>What can be bought from it, or sold into it, just now.</summary>
    public IEnumerable<StallEntry> Offers => Entries.Where(entry => entry.Present && entry.Published == Sells);

    /// <summary>
    /// A visitor's Dealings hold a stall as well, so the owner is compared; visitors get null.
    /// </summary>
    public static Stall? KeptBy(Hero? hero) => hero != null && Dealings.Of(hero).Stall is { } stall && stall.Owner == hero ? stall : null;

    public Good? Find(uint itemId) => Goods.Find(good => good.ItemId == itemId);

    /// <summary>
    /// Gives null for an empty slot and also for one out of range, so callers can pass a slot
    /// straight from a request.
    /// </summary>
    public Want? WantAt(int slot) => Wants.ElementAtOrDefault(slot);

    /// <summary>
    /// Looked up afresh each time, so the number of pieces is current. The good's item must still
    /// be in the owner's possession.
    /// </summary>
    public Item ItemOf(Good good) => owner.Items.WithId(good.ItemId)!;

    public void Add(Item item)
    {
        // Goods and Pledged must change together, here and in Remove; otherwise an item would stay
        // pledged without being listed, or be listed without a pledge.
        Goods.Add(new(item.Id));
        owner.Items.Pledged.Add(item.Id);
    }

    public void Remove(Good good)
    {
        Goods.Remove(good);
        owner.Items.Pledged.Remove(good.ItemId);
    }

    public void ShowTo(Hero guest)
    {
        // Built from the current state, so it serves both for a visitor's entry and for a full
        // refresh later on.
        var contents = new StallContents { dwObjectID = guest.Id, Owner = owner.Id, Title = Title, Entries = [.. Entries], Kind = kind };
        guest.Send(MP.STREETSTALL, P.MP_STREETSTALL_GUESTIN_ACK, contents.WithRecords(StallContents.Gap, Goods.Select(ItemOf)));
    }

    public void TellOwner(int protocol, IWireStruct body) => owner.Send(MP.STREETSTALL, protocol, body);

    public void TellGuests(int protocol, IWireStruct body)
    {
        foreach (var guest in Guests) guest.Send(MP.STREETSTALL, protocol, body);
    }

    public void Tell(int toOwner, int toGuests, IWireStruct body)
    {
        TellOwner(toOwner, body);
        TellGuests(toGuests, body);
    }

    public void RemoveWant(ushort slot)
    {
        // The slot is emptied rather than closed up, so other wants keep their numbers. Goods, by
        // contrast, move up when one is removed.
        Wants[slot] = null;
        Tell(P.MP_STREETSTALL_DELETEITEM_ACK, P.MP_STREETSTALL_DELETEITEM, new LinkItem { dwObjectID = owner.Id, Slot = slot });
    }

    private StallEntry EntryOf(Good good)
    {
        var entry = StallGood.Of<StallEntry>(ItemOf(good).ToWire(), good.Price);
        entry.Present = true;
        entry.Published = good.Published;
        entry.Volume = (ushort)ItemOf(good).Pieces;
        return entry;
    }

    /// <summary>
    /// An empty slot still yields an entry, with Present false, so an entry's place in the list
    /// equals its slot.
    /// </summary>
    private static StallEntry EntryOf(Want? want) => want == null ? new() : new()
    {
        Present = true,
        Published = want.Hidden,
        Price = want.Price,
        Volume = want.Volume,
        Dur = want.Volume,
        ItemIdx = want.Kind,
    };

    /// <summary>
    /// Starts with price 0 and unpublished, so it cannot be bought before the owner sets a price.
    /// </summary>
    public sealed class Good(uint itemId)
    {
        public uint ItemId => itemId;
        public uint Price { get; set; }
        public bool Published { get; set; }
    }

    /// <summary>
    /// Kind and price are fixed; changing them means registering a new want in the slot. Volume is
    /// what is still wanted and falls with each sale.
    /// </summary>
    public sealed class Want(ushort kind, uint price)
    {
        public ushort Kind => kind;
        public uint Price => price;
        public ushort Volume { get; set; }

        /// <summary>Its owner is changing it.</summary>
        public bool Hidden { get; set; }
    }
}
