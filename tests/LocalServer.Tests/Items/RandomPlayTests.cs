/*
 * Plays 3,000 random rounds of item requests against a running server and compares both sides
 * after each. A round picks one way to act: plain operations, answers held back, requests ignored,
 * or a link that breaks. Operate and Shift draw the request and return a text that names it for
 * the failure message. Settle must come before the comparison, since until then answers may still
 * be on their way. At the end the server restarts, and a new login must bring the same items.
 */
namespace VQ.LocalServer.Tests;

/// <summary>No item and no coin is lost, doubled or shown where the server doesn't have it, whatever is done over whatever link.</summary>
public class RandomPlayTests
{
    private const int Rounds = 3_000, AnswerTimeout = 11; // seconds
    private const int Charm = 55101, PaperHorn = 55628, PaperHornPlace = 4; // its place in the mall's catalogue

    private static readonly int[] finds = [8000, 8007, 50049, 53125, 11000, 15000, 25000, 29000, 55965, Charm, 53369];

    // Few slots of each container, so that things keep meeting; and some that can't be reached.
    private static readonly int[] slots =
        [0, 1, 2, 3, 4, 5, 6, 7, 20, 21, 22, 80, 81, 84, 85, 87, 90, 91, 92, 150, 240, 241, 390, 391, 392, 393, 470, 950, 952];

    /// <summary>
    /// The fixed seed repeats the same draws on each run. All helpers share this one sequence, so
    /// one more or one fewer draw anywhere changes every later round.
    /// </summary>
    private readonly Random random = new(2);

    [Fact]
    public async Task The_client_has_what_the_server_has_after_thousands_of_operations()
    {
        await using var server = SampleTables.StartServer();
        var player = new TestPlayer(server, "Juggler");
        player.Order("level 12");
        var granted = 0;
        var refused = 0;
        for (var round = 0; round < Rounds; round++)
        {
            var acks = player.Items.Acks;
            var errors = player.Items.Errors;
            // The order of the arms matters. Rolls 0 to 7 hold answers back and 8 and 9 lose the
            // request; only from 10 up do rounds 499, 999 and so on to 2999 drop the link.
            // Otherwise 10 to 59 rearrange and 60 to 99 operate.
            var done = random.Next(100) switch
            {
                < 8 => Late(server, player),
                < 10 => Unanswered(server, player),
                _ when round % 500 == 499 => await LinkDrops(server, player),
                < 60 => Rearrange(player),
                _ => Operate(player),
            };
            player.Settle();
            player.AssertAgrees($"round {round}, {done}");
            Assert.False(player.Items.Busy, $"round {round}, {done}");
            // A login within the round replaces the session and its counters, so the difference
            // can be negative; it then counts as zero.
            granted += Math.Max(0, player.Items.Acks - acks);
            refused += Math.Max(0, player.Items.Errors - errors);
        }
        // More than 750 grants and 300 refusals are needed, or the rounds would have agreed
        // without trying much.
        Assert.True(granted > Rounds / 4 && refused > Rounds / 10, $"only {granted} were granted and {refused} refused");

        await server.Restart();
        // Taken from the old session, because the login below replaces it. Sorting makes the order
        // of the lists irrelevant.
        string[] before = [.. player.Items.All.Select(item => $"{item.Position}#{item.Id}x{item.Durability}").Order()];
        player.LogInAgain();
        Assert.Equal(before, player.Items.All.Select(item => $"{item.Position}#{item.Id}x{item.Durability}").Order());
    }

    /// <summary>The player gives up waiting and goes on, with a bag that is out of date. Then all answers come at once.</summary>
    private string Late(TestServer server, TestPlayer player)
    {
        var connection = player.Game.Connection;
        var deliver = connection.PacketReceived!;
        var held = new List<Packet>();
        // Nothing reaches the session while this handler is in place; packets are kept in the
        // order they came.
        connection.PacketReceived = packet =>
        {
            held.Add(packet);
            return true;
        };
        var done = new List<string>();
        for (var i = random.Next(1, 4); i > 0; i--)
        {
            done.Add(Operate(player));
            // With more operations to come the player gives up each time, but after the last only
            // half the time, so that late answers also meet a session that is still waiting.
            if (i > 1 || random.Next(2) == 0) GiveUp(player);
        }
        // Sent after the operations, so once its echo is held, their answers are held too.
        player.Order("snapshot");
        server.Until(() => held.Exists(TestPlayer.IsEcho), "the late answers");
        connection.PacketReceived = deliver;
        foreach (var packet in held) deliver(packet);
        return "late: " + string.Join(", ", done);
    }

    private string Unanswered(TestServer server, TestPlayer player)
    {
        server.Local.Faults.IgnoredCategory = MP.ITEM;
        var done = Operate(player);
        // The snapshot goes by chat, which isn't ignored. Its echo shows that the server is past
        // the lost request, so the fault can be lifted without letting that request through.
        player.Settle();
        server.Local.Faults.IgnoredCategory = null;
        GiveUp(player);
        return "unanswered: " + done;
    }

    /// <summary>The server does it, but its answer is lost with the link.</summary>
    private async Task<string> LinkDrops(TestServer server, TestPlayer player)
    {
        server.Local.Faults.Silent = true;
        var done = Operate(player);
        // Settle needs an echo, which a silent server doesn't give. Arrive watches the hero's mana
        // on the server instead, and the links are cut only after that.
        player.Arrive();
        await server.Local.DropAgentLinks();
        server.Local.Faults.Silent = false;
        player.LogInAgain();
        return "dropped: " + done;
    }

    /// <summary>What only rearranges must leave as many pieces of each kind.</summary>
    private string Rearrange(TestPlayer player)
    {
        // The declarators run from left to right, so the totals are read before Shift changes
        // anything.
        string before = Totals(player), done = Shift(player);
        player.Settle();
        Assert.Equal($"{done}: {before}", $"{done}: {Totals(player)}");
        return done;
    }

    private string Operate(TestPlayer player)
    {
        var items = player.Items;
        // One count in three is drawn from 1 to 699 and the rest from 1 to 5, so requests beyond a
        // stack or a purse occur beside ordinary ones.
        int slot = Occupied(player), count = random.Next(3) == 0 ? random.Next(1, 700) : random.Next(1, 6), kind = Pick(finds);
        return random.Next(15) switch
        {
            0 => $"discard {slot} {items.Discard(slot)}",
            1 => $"discard many {items.DiscardMany([slot, Occupied(player), random.Next(80), random.Next(390, 400)])}",
            2 => $"use {slot} {items.Use(slot)}",
            3 => $"open a box {player.Has(53125) && items.UseChangeItem(player.Find(53125))}",
            4 => $"buy {count} {items.Buy(SampleTables.Healer, 8000, count)}",
            5 => $"sell {count} of {slot} {items.Sell(SampleTables.Healer, slot, count)}",
            6 => $"sell many {items.SellMany(SampleTables.Healer, [slot, random.Next(80), random.Next(80)])}",
            7 or 8 or 9 => $"find {kind} {player.Order($"loot {kind} {(items.Lookups.IsStackable(kind) ? count : 1)}")}",
            10 => $"buy in the mall {items.MallBuy(PaperHorn, count, PaperHornPlace, (int)Purse.Gold)}",
            11 => $"use a charm {player.Has(Charm) && items.UseShopBuff(player.Find(Charm))}",
            _ => Shift(player),
        };
    }

    private string Shift(TestPlayer player)
    {
        var items = player.Items;
        int from = Occupied(player), count = random.Next(1, 6);
        var to = random.Next(3) == 0 ? Pick(slots) : Slots.MallBag.Has(from) ? random.Next(390, 398) : random.Next(24);
        // The last other item of the same kind, so that merges often have a fitting partner. If
        // the slot is empty or the item has no twin, the merge goes to the random target.
        var twin = items.All.LastOrDefault(item => item.InfoIdx == items.At(from)?.InfoIdx && item.Position != from)?.Position ?? to;
        return random.Next(20) switch
        {
            0 => $"tidy {items.TidySyn()}",
            < 5 => $"merge {from} into {twin} {items.Combine(from, twin)}",
            < 9 => $"split {count} of {from} to {to} {items.Divide(from, to, count)}",
            _ => $"move {from} to {to} {items.Move(from, to)}",
        };
    }

    /// <summary>
    /// Moves the clock past the wait for an answer, then polls so that the session notices. Without
    /// this a lost request would leave it busy.
    /// </summary>
    private static void GiveUp(TestPlayer player)
    {
        TestServer.Skip(AnswerTimeout);
        player.Items.Poll();
    }

    /// <summary>
    /// Stacks of 3 and 4 pieces of kind 8000 give "8000x7", and so does the one stack of 7 after a
    /// merge.
    /// </summary>
    private static string Totals(TestPlayer player) => player.OnServer(hero => string.Join(
        ' ', hero.Items.All.GroupBy(item => item.Kind, (kind, all) => $"{kind}x{all.Sum(item => item.Pieces)}").Order()));

    /// <summary>
    /// Slot 0 is added even when it is empty, so Pick has at least one choice. Sorting keeps the
    /// draw independent of the order in which the session lists its items.
    /// </summary>
    private int Occupied(TestPlayer player) => Pick([0, .. player.Items.All.Select(item => (int)item.Position).Order()]);

    private int Pick(int[] choices) => choices[random.Next(choices.Length)];
}
