/*
 * Checks the services of the town's people through a real client: the storehouse with its money
 * and pages, and the talk with persons near by. Each test builds its own Town with just the tables
 * or the map it needs, sends requests and collects the answers in a list. That list is cleared
 * before each request, so its first entry belongs to the request just made.
 */
using System.Numerics;

namespace VQ.LocalServer.Tests;

public class PeopleTests
{
    private const int Smith = 71, Memory = 2017;
    private static readonly Vector2 start = new(5_000, 5_000);

    [Fact]
    public async Task The_storehouse_keeps_money_and_sells_room_for_more()
    {
        // A page gives the total room for money and its price. The first two are free, so a new
        // player can store 500; the third raises that to 900 for 350.
        await using var town = new Town(new() { Lore = new([], [], []) { StorePages = [(300, 0), (500, 0), (900, 350)] } });
        var game = town.Settler("Keeper").Game; // with 1000 in his purse

        (int Wish, uint Money, int Answer, string Left)[] cases =
        [
            (P.MP_PYOGUK_PUTIN_MONEY_SYN, 400, P.MP_PYOGUK_PUTIN_MONEY_ACK, "400"),
            (P.MP_PYOGUK_PUTIN_MONEY_SYN, 200, P.MP_PYOGUK_PUTIN_MONEY_NACK, ""), // two pages hold 500
            (P.MP_PYOGUK_BUY_SYN, 0, P.MP_PYOGUK_BUY_ACK, ""),
            (P.MP_PYOGUK_BUY_SYN, 0, P.MP_PYOGUK_BUY_NACK, ""), // there are no more
            (P.MP_PYOGUK_PUTIN_MONEY_SYN, 251, P.MP_PYOGUK_PUTIN_MONEY_NACK, ""), // he has 250 left
            (P.MP_PYOGUK_PUTOUT_MONEY_SYN, 401, P.MP_PYOGUK_PUTOUT_MONEY_NACK, ""),
            (P.MP_PYOGUK_PUTOUT_MONEY_SYN, 100, P.MP_PYOGUK_PUTOUT_MONEY_ACK, "300"),
        ];
        var answers = new List<(int, string)>();
        var next = game.Connection.PacketReceived!;
        // Wraps the client's own handler and passes each packet on, so the session goes on working
        // while the answers are noted.
        game.Connection.PacketReceived = packet =>
        {
            if (packet.Category == MP.PYOGUK) answers.Add((packet.Protocol, packet.Length == 113 ? $"{packet.Read(new MSG_DWORD()).dwData}" : ""));
            return next(packet);
        };
        foreach (var (wish, money, answer, left) in cases)
        {
            answers.Clear();
            game.Send(MP.PYOGUK, wish, new MSG_DWORD { dwData = money });
            town.Until(() => answers.Count > 0, "the answer");
            Assert.Equal((answer, left), answers[0]);
        }
        game.Send(MP.ITEM, P.MP_ITEM_PYOGUK_ITEM_INFO_SYN, new MSG_WORD2());
        town.Until(() => game.Stats.Get(MP.ITEM, P.MP_ITEM_PYOGUK_ITEM_INFO_ACK) != null, "the contents");
        Assert.Equal(13_027, game.Stats.Get(MP.ITEM, P.MP_ITEM_PYOGUK_ITEM_INFO_ACK)!.MinLength);
    }

    [Fact]
    public async Task People_speak_to_who_stands_near_and_one_of_them_gives_a_home()
    {
        // The smith stands 2,000 from the start, the other person only 500, and the test needs one
        // out of reach and one within it.
        Atlas.Map town17 = new(17, Village: true, start)
        {
            People = [new(Smith, Kind: 3, start + new Vector2(2_000, 0)), new(Memory, Kind: 30, start + new Vector2(500, 0))],
        };
        await using var town = new Town(new() { Atlas = new([town17], []), Lore = new([], [], []) });
        var game = town.Settler("Visitor").Game;
        var answers = new List<string>();
        game.Npc.SpeechAccepted += (_, unique) => answers.Add($"yes {unique}");
        game.Npc.SpeechRefused += why => answers.Add($"no {why}");

        // A person too far away and a number that nobody on the map has are refused with the same
        // reason.
        foreach (var (person, answer) in ((int, string)[])[(Smith, "no 271"), (4711, "no 271"), (Memory, $"yes {Memory}")])
        {
            answers.Clear();
            game.Npc.Speak(0xA000_0001, person); // clients number them by themselves
            town.Until(() => answers.Count > 0, "the answer");
            Assert.Equal([answer], answers);
        }

        game.Npc.SavePoint(Memory);
        game.Send(MP.ITEM, P.MP_ITEM_DEALER_SYN, new MSG_WORD { wData = Memory });
        // The shop was asked for after the save point, so its answer is awaited before the restart
        // to let the earlier request be handled too.
        town.Until(() => game.Stats.Get(MP.ITEM, P.MP_ITEM_DEALER_ACK) != null, "the shop");
        await town.Restart();
        // Looked for in the file itself: the home must have reached the disk, not only the running
        // world.
        Assert.Contains("\"home\": {", File.ReadAllText(town.AccountsFile));
    }
}
