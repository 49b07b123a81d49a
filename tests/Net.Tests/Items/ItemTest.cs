/*
 * Puts a hero in the world and turns the events of its item session into short texts in Events, so
 * that a derived test can compare a whole sequence of outcomes at once. A test places items with
 * Own, calls the session, and then plays the server's part with Answer, AnswerCode or Grant.
 * TimeOut plays a server that stays silent. Slots and Notices render what the hero holds and what
 * the windows were told.
 */
namespace VQ.Net.Tests;

/// <summary>A hero in the world, whose item session writes down its events.</summary>
public abstract class ItemTest : GameTest
{
    protected const int Potion = 8000, Sword = 11000, MallRing = 55965, MallBag = ItemTable.ShopInvenStart;

    private protected readonly List<string> Events = [];
    /// <summary>
    /// Counts up with each item made, so no two items of a test share a database id.
    /// </summary>
    private uint nextDb = 100;

    protected ItemTest()
    {
        EnterWorld();
        // Only potions stack here; a test that needs other rules replaces the lookup after this
        // constructor has run.
        Lookups.IsStackable = id => id == Potion;
        Lookups.ItemKindOf = id => id switch { Sword => 2049, MallRing => 264, _ => 512 };
        Items.Refused += (op, code) => Events.Add($"refused {op} {code}");
        Items.Confirmed += op => Events.Add($"confirmed {op}");
        Items.UseRefused += code => Events.Add($"use refused {code}");
        Items.Deleted += item => Events.Add($"deleted {item.Position}");
        Items.Bought += (id, count) => Events.Add($"bought {id} {count}");
        Items.BuyRefused += code => Events.Add($"buy refused {code}");
        Items.Sold += (item, count, emptied) => Events.Add($"sold {count} of {item.Durability} {emptied}");
        Items.SellRefused += code => Events.Add($"sell refused {code}");
    }

    private protected ItemSession Items => Client.Items;

    private protected CHARACTER_TOTALINFO Character => Client.World!.Hero!.ChrTotalInfo;

    /// <summary>Every item as "slot:kind", a stack with "x" and its count.</summary>
    private protected string Slots() => string.Join(' ', Items.All.OrderBy(item => item.Position)
        .Select(item => $"{item.Position}:{item.wIconIdx}{(item.wIconIdx == Potion ? $"x{item.Durability}" : "")}"));

    /// <summary>
    /// The count of a stack travels in Durability, which is why Slots prints that field for
    /// potions.
    /// </summary>
    private protected ITEMBASE Make(int pos, int id, uint count = 0) =>
        new() { dwDBIdx = nextDb++, Position = (ushort)pos, wIconIdx = (ushort)id, Durability = count };

    private protected ITEMBASE Own(int pos, int id, uint count = 0)
    {
        var item = Make(pos, id, count);
        Items.Put(item);
        return item;
    }

    private protected void Answer(int protocol, MSGBASE body, int category = MP.ITEM)
    {
        // The id is written into the caller's own body, so a record that is answered twice is
        // addressed to the hero both times.
        body.dwObjectID = HeroId;
        Tell(category, protocol, body);
    }

    private protected void AnswerCode(int protocol, uint code, int category = MP.ITEM) =>
        Answer(protocol, new MSG_DWORD { dwData = code }, category);

    /// <summary>Acknowledges the next request with its own record, as the servers do for most.</summary>
    private protected T Grant<T>(int request, int answer) where T : MSGBASE, new()
    {
        var record = ExpectMessage(MP.ITEM, request, new T());
        Answer(answer, record);
        return record;
    }

    private protected MSG_ITEM_MOVE_SYN GrantMove() => Grant<MSG_ITEM_MOVE_SYN>(P.MP_ITEM_MOVE_SYN, P.MP_ITEM_MOVE_ACK);

    private protected void TimeOut()
    {
        // Moves the clock by exactly the limit; the poll afterwards lets the client notice it.
        Now += Items.AnswerTimeoutMs;
        Client.Poll();
    }

    /// <summary>Empties the queue of the item windows.</summary>
    private protected string Notices()
    {
        var told = Items.Legacy.Select(e => e.Kind switch
        {
            LegacyKind.Window => $"{(Legacy2)e.Num} {e.On}",
            LegacyKind.Sound => $"sound {e.Num}",
            _ => $"{e.Kind} {e.Msg} {string.Join(' ', e.Args)}".Trim(),
        });
        // The query runs only here, so the queue must not be cleared any earlier.
        var text = string.Join(", ", told);
        Items.Legacy.Clear();
        return text;
    }
}
