namespace VQ.LocalServer.Tests;

public class WorldEventTests
{
    [Fact]
    public void A_way_through_an_instance_is_one_login_and_ends_where_it_began()
    {
        using var stage = new WorldFixture();
        var world = stage.World;
        var heard = new List<string>();
        world.Events.LoggedIn += _ => heard.Add("in");
        world.Events.Entered += hero => heard.Add($"entered {hero.Map.Number}");
        world.Events.Leaving += hero => heard.Add($"leaving {hero.Map.Number}");
        world.Events.LoggedOut += _ => heard.Add("out");

        var diver = stage.Bring("Diver");
        var player = diver.Hero!.Player;
        var cave = world.OpenInstance(new(90, Village: false, new(100)), channel: 0);
        player.Travel(cave, cave.Map.Start);
        Assert.True(world.Roster.Find("diver") is { Online: true, Hero: null });
        player.Enter(player.Journey!);
        // Place still yields another object for the same map and channel 0, so an instance is
        // reached by its own reference.
        Assert.NotSame(cave, world.Place(cave.Map, 0));
        diver.Close();

        Assert.Equal(["entered 17", "in", "leaving 17", "entered 90", "leaving 90", "out"], heard);
        Assert.Equal((17, 5_000), (diver.Character.Map, diver.Character.X));
    }

    [Fact]
    public async Task Play_is_saved_while_it_goes_on_and_commands_are_never_said()
    {
        await using var server = new TestServer();
        var game = server.EnterNewPlayer("Diligent").Game;
        game.Send(MP.CHAT, P.MP_CHAT_ALL, new TESTMSG { Msg = ".mock level 9" });
        var near = new COMPRESSEDPOS(game.World!.Position.wx + 111, game.World.Position.wz);
        game.Send(MP.MOVE, P.MP_MOVE_STOP, new MOVE_POS { cpos = near });
        TestServer.Skip(5);
        // The move was sent after the chat, so once it is in the book the command should have been
        // dealt with and the two checks below mean something.
        server.Until(() => AccountBook.Open(server.AccountsFile).Accounts[0].Characters[0].X == near.wx, "the book");
        Assert.Equal(1, game.World.Level);
        Assert.Null(game.Stats.Get(MP.CHAT, P.MP_CHAT_ALL));
    }
}
