/*
 * Tests the townspeople: the storekeeper, those who merely talk, the one who sets a home, and the
 * shops. Each test builds a small atlas with people at chosen distances from the place where
 * players arrive, starts a server on it, and sends requests as a client. Answers are collected
 * from events or raw packets and compared as short texts, so that acceptance, refusal code and
 * remaining money fit into one expected value.
 */
using System.Numerics;
using VQ.Data;

namespace VQ.LocalServer.Tests;

public class PeopleTests
{
    private const int Smith = 71, Keeper = 79, Memory = 2017;
    private const int Potion = 8000, Sword = 11000;
    /// <summary>
    /// Players arrive here. Somebody placed at this spot is within reach, somebody 2,000 away is
    /// not, and 500 is still near enough to talk.
    /// </summary>
    private static readonly Vector2 start = new(5_000, 5_000);

    [Fact]
    public async Task The_storehouse_keeps_money_and_sells_room_for_more()
    {
        await using var server = new TestServer(new()
        {
            Atlas = TownOf(new Atlas.Person(Keeper, Kind: 10, start, Job.KeepsGoods)),
            GameData = new([], [], []) { StorePages = [(300, 0), (500, 0), (900, 350)] },
        });
        var game = server.EnterNewPlayer("Keeper").Game; // has 1000 in money

        (int Request, uint Money, int Answer, string Left)[] cases =
        [
            (P.MP_PYOGUK_PUTIN_MONEY_SYN, 400, P.MP_PYOGUK_PUTIN_MONEY_ACK, "400"),
            (P.MP_PYOGUK_PUTIN_MONEY_SYN, 200, P.MP_PYOGUK_PUTIN_MONEY_NACK, ""), // two pages hold 500
            (P.MP_PYOGUK_BUY_SYN, 0, P.MP_PYOGUK_BUY_ACK, ""),
            (P.MP_PYOGUK_BUY_SYN, 0, P.MP_PYOGUK_BUY_NACK, ""), // there are no more
            (P.MP_PYOGUK_PUTIN_MONEY_SYN, 251, P.MP_PYOGUK_PUTIN_MONEY_NACK, ""), // only 250 are left
            (P.MP_PYOGUK_PUTOUT_MONEY_SYN, 401, P.MP_PYOGUK_PUTOUT_MONEY_NACK, ""),
            (P.MP_PYOGUK_PUTOUT_MONEY_SYN, 100, P.MP_PYOGUK_PUTOUT_MONEY_ACK, "300"),
        ];
        var answers = new List<(int, string)>();
        // The new handler passes each packet on to this one, so the client goes on working while
        // the test listens in.
        var next = game.Connection.PacketReceived!;
        game.Connection.PacketReceived = packet =>
        {
            if (packet.Category == MP.PYOGUK && packet.Protocol != P.MP_PYOGUK_INFO) // that one is part of the entry
                answers.Add((packet.Protocol, packet.Length == 113 ? $"{packet.Read(new MSG_DWORD()).dwData}" : ""));
            // Only packets of this length are read as a MSG_DWORD; for others the text stays
            // empty, as in the cases without an amount.
            return next(packet);
        };
        // The cases build on each other. 400 of 1000 go in; 200 more would make 600, over the 500
        // that two pages hold. The third page costs 350 and leaves 250, so 251 is too much. Of the
        // 400 in store, 401 can't be taken out, but 100 can, which leaves 300.
        foreach (var (request, money, answer, left) in cases)
        {
            answers.Clear();
            game.Send(MP.PYOGUK, request, new MSG_DWORD { dwData = money });
            server.Until(() => answers.Count > 0, "the answer");
            Assert.Equal((answer, left), answers[0]);
        }
        game.Send(MP.ITEM, P.MP_ITEM_PYOGUK_ITEM_INFO_SYN, new MSG_WORD2());
        server.Until(() => game.Stats.Get(MP.ITEM, P.MP_ITEM_PYOGUK_ITEM_INFO_ACK) != null, "the contents");
        Assert.Equal(13_027, game.Stats.Get(MP.ITEM, P.MP_ITEM_PYOGUK_ITEM_INFO_ACK)!.MinLength);
    }

    [Fact]
    public async Task People_speak_to_who_stands_near_and_one_of_them_gives_a_home()
    {
        Atlas.Map town17 = new(17, Village: true, start)
        {
            People = [new(Smith, Kind: 3, start + new Vector2(2_000, 0)), new(Memory, Kind: 30, start + new Vector2(500, 0))],
        };
        await using var server = new TestServer(new() { Atlas = new([town17], []), GameData = new([], [], []) });
        var game = server.EnterNewPlayer("Visitor").Game;
        var answers = new List<string>();
        game.Npc.SpeechAccepted += (_, unique) => answers.Add($"yes {unique}");
        game.Npc.SpeechRefused += why => answers.Add($"no {why}");

        // The smith stands 2,000 away and refuses with a code of his own; nobody has the number
        // 4711, and that refusal repeats the number asked for; the last one stands 500 away and
        // answers.
        foreach (var (person, answer) in ((int, string)[])[(Smith, "no 271"), (4711, "no 4711"), (Memory, $"yes {Memory}")])
        {
            answers.Clear();
            game.Npc.Speak(0xA000_0001, person); // clients number them by themselves
            server.Until(() => answers.Count > 0, "the answer");
            Assert.Equal([answer], answers);
        }

        // The test sees no answer to this request. It speaks to the same person right after it,
        // and once that is answered, the earlier request on the same connection has been dealt
        // with too.
        game.Npc.SavePoint(Memory);
        game.Npc.Speak(0xA000_0001, Memory);
        server.Until(() => !game.Npc.SpeechPending, "an answer that follows the request");
        await server.Restart();
        Assert.Contains("\"home\": {", File.ReadAllText(server.AccountsFile));
    }

    /// <summary>
    /// A customer starts with 1000. Four potions at 100 leave 600, and an order for 50 is cut down
    /// to the 10 that the money buys. The sword costs 1001, one more than there is, but only 7 in
    /// the mall, which leaves 993. A refusal costs nothing.
    /// </summary>
    [Theory]
    [InlineData(Smith, Potion, 4, "4 bought, 600 left")]
    [InlineData(Smith, Potion, 50, "10 bought, 0 left")]
    [InlineData(Smith, Sword, 1, "101, 1000 left")]
    [InlineData(Smith, Potion + 1, 1, "104, 1000 left")] // the smith doesn't sell it
    [InlineData(Smith, Potion, 60_000, "104, 1000 left")]
    [InlineData(Smith + 1, Potion, 1, "103, 1000 left")] // this smith stands too far away
    [InlineData(MallDb.DealerIdx, Sword, 1, "1 bought, 993 left")]
    [InlineData(MallDb.DealerIdx, Potion, 1, "104, 1000 left")] // another good at the sword's price
    public async Task Shops_sell_what_they_list_for_as_long_as_the_money_lasts(int dealer, int item, int count, string outcome)
    {
        ItemInfo[] items =
        [
            new() { Idx = Potion, Kind = ItemKind.YoungYak, BuyPrice = 100 },
            new() { Idx = Potion + 1, Kind = ItemKind.YoungYak },
            new() { Idx = Sword, Kind = ItemKind.Weapon, BuyPrice = 1001 },
        ];
        // The potion is missing from the mall and the second potion from the smith's goods, so
        // asking for them there must be refused although both items exist.
        var wares = new Wares { Goods = [(Smith, Potion), (Smith, Sword), (Smith + 1, Potion)], Mall = [new(Sword, 7, Purse.Money)] };
        await using var server = new TestServer(new()
        {
            Atlas = TownOf(new(Smith, 1, start, Job.Sells), new(Smith + 1, 1, start + new Vector2(2_000, 0), Job.Sells)),
            GameData = new([], [], items) { Wares = wares },
        });
        var game = server.EnterNewPlayer("Customer").Game;
        string? answer = null;
        game.Items.Bought += (_, pieces) => answer = $"{pieces} bought";
        game.Items.BuyRefused += code => answer = $"{code}";

        // The mall has its own request, which also names the purse to pay from. Either call must
        // return true, so that the outcome below is the server's answer.
        Assert.True(dealer == MallDb.DealerIdx ? game.Items.MallBuy(item, count, 0, (int)Purse.Money) : game.Items.Buy(dealer, item,
            count));
        server.Until(() => answer != null, "the answer");
        Assert.Equal(outcome, $"{answer}, {game.World!.Money} left");
    }

    private static Atlas TownOf(params Atlas.Person[] people) => new([new(17, Village: true, start) { People = people }], []);
}
