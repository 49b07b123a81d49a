using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>In test runs stand-ins keep stalls and visit the hero's, through the desks that players use.</summary>
public sealed class StallOrders(World world)
{
    private const uint FirstKeeper = 32_001;
    private const int MostKeepers = 100, KeepersInRow = 8;
    private const float Apart = 260; // cm

    // The first of each is what most scenarios deal in.
    private static readonly (ushort Kind, ushort Count, uint Price)[] goods =
        [(8000, 20, 30), (11010, 1, 450), (8007, 12, 45), (50049, 99, 8), (23010, 1, 380), (29010, 1, 1_250)];

    /// <summary>
    /// The place in this list is sent as the slot of the wanted item, so 8000 goes to slot 0 and
    /// 50070 to slot 2.
    /// </summary>
    private static readonly (ushort Kind, ushort Count, uint Price)[] wants = [(8000, 10, 12), (15000, 1, 90), (50070, 20, 25)];

    private static readonly string[] titles = ["Potions, cheap &03", "Blades and robes", "All must go! &07", "Herbs from the valley"];

    public void Open()
    {
        world.Orders.On("entryshop", (hero, arguments) => Keep(TradeOrders.Peer(hero), arguments.Int(0, StallSession.KindSell), 0));
        world.Orders.On("stalls", (hero, arguments) => Market(hero, arguments.Int(0), arguments.Int(1, StallSession.KindSell)));
        world.Orders.On("stallprice", (hero, arguments) => Reprice(TradeOrders.Peer(hero), arguments.Number<uint>(0)));
        world.Orders.On("stallclose", (hero, _) => Ask(TradeOrders.Peer(hero), P.MP_STREETSTALL_CLOSE_SYN, new MSGBASE()));
        world.Orders.On("stallguest", (hero, arguments) => Visit(TradeOrders.Peer(hero), hero, arguments.Int(0)));
    }

    private void Market(Hero hero, int count, int kind)
    {
        if (count is < 1 or > MostKeepers) throw new InvalidArgumentsException();
        // KeepersInRow / 2 is a whole-number division, 4, so the first column lies 3.5 gaps to one
        // side and the eighth 3.5 to the other: -910 to +910 cm, with the hero in the middle. The
        // first row is one gap, 260 cm, away from the hero.
        var corner = hero.Walk.At(world.Now) + Apart * new Vector2(0.5f - KeepersInRow / 2, 1);
        for (var i = 0; i < count; i++)
        {
            var spot = hero.Map.Obstacles.Free(corner + Apart * new Vector2(i % KeepersInRow, i / KeepersInRow));
            // A keeper who is on this map already stays where they stand, and only their stall is
            // set up anew.
            Keep(world.StandIns.Bring(FirstKeeper + (uint)i, $"Pedlar{i + 1:00}", hero.Place!, spot), kind, i);
        }
    }

    /// <param name="number">Varies the stall's title and prices.</param>
    private static void Keep(StandIn keeper, int kind, int number)
    {
        // Ranges from 0 to 30, and differs between any 31 keepers in a row: number 5 gives 35 % 31
        // = 4. Number 0 leaves the listed prices as they are.
        var markup = (uint)(number * 7 % 31);
        // Closing first lets an order be repeated for a keeper whose stall is still open.
        Ask(keeper, P.MP_STREETSTALL_CLOSE_SYN, new MSGBASE());
        Ask(keeper, P.MP_STREETSTALL_OPEN_SYN, new StallTitle { Title = titles[number % titles.Length], Kind = (ushort)kind });
        if (kind == StallSession.KindBuy)
        {
            foreach (var (slot, want) in wants.Index())
                Ask(keeper, P.MP_STREETSTALL_FAKEREGISTBUYITEM_SYN, new StallRegistWanted
                {
                    Item = new() { InfoIdx = want.Kind },
                    Pos = (ushort)slot,
                    Volume = want.Count,
                    Money = want.Price + markup,
                });
            return;
        }
        foreach (var good in goods)
        {
            // Each good gets a slot of its own, and the order fails here if the bag has none free.
            var item = keeper.Supply(good.Kind, good.Count);
            Ask(keeper, P.MP_STREETSTALL_FAKEREGISTITEM_SYN, new StallRegistItem { Item = item });
            // Registering carries no price; this second request sets it, so it has to follow for
            // the same item.
            Ask(keeper, P.MP_STREETSTALL_LOCKITEM_SYN, new StallItemStatus { Item = item, Money = good.Price + markup });
        }
    }

    private static void Reprice(StandIn keeper, uint price)
    {
        var first = Stall.KeptBy(keeper.Hero)?.Offers.FirstOrDefault() ?? throw new InvalidArgumentsException();
        var item = first.ToItem();
        // An offer with a real item is for sale and gets its price by locking it again. An empty
        // one is a want, which is registered again with its old volume.
        if (!item.IsEmpty) Ask(keeper, P.MP_STREETSTALL_LOCKITEM_SYN, new StallItemStatus { Item = item, Money = price });
        else Ask(keeper, P.MP_STREETSTALL_FAKEREGISTBUYITEM_SYN,
            new StallRegistWanted { Item = item, Volume = first.Volume, Money = price });
    }

    /// <summary>Buys so many of the first item that the hero's stall sells, or sells it so many of the first that it wants.</summary>
    private static void Visit(StandIn guest, Hero owner, int count)
    {
        if (Stall.KeptBy(owner) is not { } stall || stall.Offers.FirstOrDefault() is not { } first) throw new InvalidArgumentsException();
        // At a stall that buys, the guest needs the goods in their own bag before they can sell
        // them.
        var item = stall.Sells ? first.ToItem() : guest.Supply((int)first.ItemIdx, count);
        // The number of pieces travels in the item's Durability field.
        item.Durability = (uint)count;
        // FindIndex gives -1 when no want matches; the request then carries slot 0.
        var slot = Array.FindIndex(stall.Wants, want => want?.Kind == first.ItemIdx);
        // The guest enters, trades and leaves in that order; each request is handled before the
        // next is sent.
        Ask(guest, P.MP_STREETSTALL_GUESTIN_SYN, new MSG_DWORD { dwData = owner.Id });
        Ask(guest, stall.Sells ? P.MP_STREETSTALL_BUYITEM_SYN : P.MP_STREETSTALL_SELLITEM_SYN,
            new StallBuyInfo { Item = item, Owner = owner.Id, Pos = (ushort)Math.Max(0, slot), Price = first.Price });
        Ask(guest, P.MP_STREETSTALL_GUESTOUT_SYN, new MSGBASE());
    }

    private static void Ask(StandIn standIn, int protocol, MSGBASE request) => standIn.SendRequest(MP.STREETSTALL, protocol, request);
}
