/*
 * Runs a local server with one or two clients and checks what each client learns about heroes,
 * maps, channels and leaving. Requests go out through a client's Game, and the answers come back
 * later, so a test waits with server.Until for a visible effect before it asserts. Stats tells
 * whether a given message has arrived, while events and lists catch answers whose kind or order
 * matters.
 */
using System.Numerics;

namespace VQ.LocalServer.Tests;

public class WorldTests
{
    [Fact]
    public async Task Players_see_each_other_come_walk_speak_and_go()
    {
        await using var server = new TestServer();
        var walker = server.EnterNewPlayer("Walker");
        var watcher = server.EnterNewPlayer("Watcher");
        // A client's own hero is not counted in Objects: with two players in the world each count
        // is 1. Waiting here also ensures that the watcher can find the walker by id below.
        server.Until(() => walker.Game.World!.Objects.Count == 1 && watcher.Game.World!.Objects.Count == 1, "each to see the other");

        var id = walker.Game.HeroId;
        var start = walker.Game.World!.Position;
        var goal = new COMPRESSEDPOS((ushort)(start.wx + 500), start.wz);
        walker.Game.MoveTo(start, goal);
        server.Until(() => watcher.Game.World!.Find(id)!.IsMoving, "the walk");
        Assert.Equal(goal.wx, watcher.Game.World!.Find(id)!.Path[0].wx);

        var heard = new List<string>();
        // The old handler is passed in as next, so both clients keep processing packets while the
        // list fills. The speaker gets the line back too, which makes two entries for one
        // greeting.
        watcher.Game.Connection.PacketReceived = Listen(watcher.Game.Connection.PacketReceived!, heard);
        walker.Game.Connection.PacketReceived = Listen(walker.Game.Connection.PacketReceived!, heard);
        walker.Game.Send(MP.CHAT, P.MP_CHAT_ALL, new TESTMSG { Msg = "สวัสดี", Trim = true });
        server.Until(() => heard.Count == 2, "the greeting");
        Assert.Equal([$"{id}: สวัสดี", $"{id}: สวัสดี"], heard);

        walker.Game.BackToCharacterSelect();
        server.Until(() => walker.Game.State == GameState.CharacterSelect && watcher.Game.World!.Objects.Count == 0, "the walker to go");
    }

    [Fact]
    public async Task Actions_of_a_hero_are_sent_to_the_player_and_to_witnesses()
    {
        // Lightfoot holds the single art 2600, which the last case below uses successfully; 4711
        // has no entry and is refused.
        await using var server = new TestServer(new() { GameData = new([], [], []) { Lightfoot = new() { [2600] = 520 } } });
        var hero = server.EnterNewPlayer("Dancer");
        var watcher = server.EnterNewPlayer("Watcher");
        server.Until(() => watcher.Game.World!.Objects.Count == 1, "the dancer");

        (int Category, int Request, int Answer, long Data)[] cases =
        [
            (MP.UNGIJOSIK, P.MP_UNGIJOSIK_START, P.MP_UNGIJOSIK_START, 0),
            (MP.UNGIJOSIK, P.MP_UNGIJOSIK_END, P.MP_UNGIJOSIK_END, 0),
            (MP.PEACEWARMODE, P.MP_PEACEWARMODE_WAR, P.MP_PEACEWARMODE_WAR, 0),
            (MP.PEACEWARMODE, P.MP_PEACEWARMODE_PEACE, P.MP_PEACEWARMODE_PEACE, 0),
            (MP.MOVE, P.MP_MOVE_KYUNGGONG_SYN, P.MP_MOVE_KYUNGGONG_ACK, 2600),
        ];
        // Request and answer codes are kept apart because the last case is asked with SYN and
        // answered with ACK, while the others come back under the code they were sent with.
        foreach (var (category, request, answer, data) in cases)
        {
            hero.Game.Send(category, request, new MSG_DWORD2 { dwObjectID = hero.Game.HeroId, dwData1 = hero.Game.HeroId, dwData2 = data });
            // Waiting inside the loop ties a timeout to one case, since Heard captures that
            // round's category and answer. Both clients must have the message, the actor as well
            // as the witness.
            server.Until(() => Heard(hero) && Heard(watcher), $"both to hear of {category}/{request}");

            bool Heard(VqClient client) => client.Game.Stats.Get(category, answer) != null;
        }
        hero.Game.Send(MP.SOCIETYACT, P.MP_SOCIETYACT_ACT_SYN, new MSG_WORD { wData = 301 });
        server.Until(() => watcher.Game.Stats.Get(MP.SOCIETYACT, P.MP_SOCIETYACT_ACT) != null, "the greeting");
        hero.Game.Send(MP.MOVE, P.MP_MOVE_KYUNGGONG_SYN, new MSG_DWORD2 { dwData2 = 4711 });
        server.Until(() => hero.Game.Stats.Get(MP.MOVE, P.MP_MOVE_KYUNGGONG_NACK) != null, "the refusal of an unknown art");
    }

    [Fact]
    public async Task A_client_that_claims_to_be_elsewhere_is_told_where_its_hero_is()
    {
        await using var server = new TestServer();
        var player = server.EnterNewPlayer("Jumper");
        var start = player.Game.World!.Position;
        var far = new COMPRESSEDPOS((ushort)(start.wx + 3000), start.wz);
        MoveKind? kind = null;
        player.Game.ObjectMoved += (_, k) => kind = k;
        // The claimed start is already 3000 away from where the hero stands, so the move itself
        // covers no distance and the false origin is what gets corrected. Afterwards the client's
        // own position is back at the old x.
        player.Game.MoveTo(far, far);
        server.Until(() => kind != null, "the correction");
        Assert.Equal(MoveKind.Correction, kind);
        Assert.Equal(start.wx, player.Game.World!.Position.wx);
    }

    [Fact]
    public async Task A_portal_leads_to_the_other_map_and_closed_maps_send_the_hero_back()
    {
        Atlas.Map here = new(17, Village: true, new(1000, 1000)), there = new(19, Village: false, new(5000, 5000));
        // The hero starts at (1000, 1000). Portal 71 is 500 away and can be used; portal 72, at
        // (9000, 9000), is about 11,300 away and is refused. Both lead to the same spot, so
        // distance is what sets them apart.
        Atlas atlas = new([here, there],
            [new(71, here, new(1500, 1000), there, new(7000, 300)), new(72, here, new(9000, 9000), there, new(7000, 300))]);
        await using var server = new TestServer(new() { Atlas = atlas, Channels = 2 });
        var player = server.EnterNewPlayer("Pilgrim");
        var refused = 0;
        player.Game.MapChangeFailed += () => refused++;

        player.Game.ChangeMap(72, 0, 0, state: 0); // too far away
        server.Until(() => refused == 1, "the refusal");
        player.Game.ChangeMap(19, 0, 0, state: 3); // a game master's way
        server.Until(() => refused == 2, "the refusal");
        // Here dwData1 carries the portal's number, 71, and not that of the map behind it, 19.
        player.Game.Send(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_CHANNELINFO_SYN, new MSG_DWORD2 { dwData1 = 71 });
        server.Until(() => player.Game.Stats.Get(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_CHANNELINFO_ACK) != null,
            "the channels behind the portal");
        player.Game.ChangeMap(71, 0, 0, state: 0, channel: 1);
        server.Until(() => player.Game is { State: GameState.InWorld, MapNum: 19 }, "the other map");
        // Channel 1 is the second of the two, as channels count from 0, and x 7000 is the portal's
        // goal rather than the map's start at 5000.
        Assert.Equal((1, 7000), (player.Game.World!.Channel, player.Game.World.Position.wx));

        // The client switches to EnteringWorld at once, which is why the next line asserts without
        // waiting. The server then puts the hero back into map 19, so a closed map must not leave
        // the client stuck between states.
        player.Game.EnterSuryun(60, enter: true);
        Assert.Equal(GameState.EnteringWorld, player.Game.State);
        server.Until(() => player.Game.State == GameState.InWorld, "the way back");
        Assert.Equal(19, player.Game.MapNum);
    }

    [Fact]
    public async Task A_ride_that_an_NPC_offers_keeps_the_channel()
    {
        const int field = SampleTables.Field, first = 0, second = 1;
        // The way starts at farOff while the hero and the NPC stand at spot, so the ride cannot
        // succeed by nearness to its start.
        Vector2 spot = new(5_000), farOff = new(60_000);
        var (person, key) = SampleTables.ReadGameData().Wares.Ways.First();
        var home = new Atlas.Map(17, Village: true, spot) { People = [new(person, 3, spot)] };
        var goal = new Atlas.Map(field, Village: false, spot);
        await using var server = SampleTables.StartServer(new([home, goal], [new(key, home, farOff, goal, spot)]), testRuns: false);
        server.Register("Wanderer", "secret99");
        var client = server.Client();
        server.LogIn(client, "Wanderer", "secret99");
        server.MakeCharacter(client, "Wanderer");
        server.EnterWorld(client, second);
        // The player has only looked at the channels before.
        client.Game.AskMapChannels(key, state: 0);
        // The NPC is named in dwData2. Speaking to it comes before the ride is asked for, and the
        // ride is then accepted despite the distance.
        client.Game.Send(MP.NPC, P.MP_NPC_SPEECH_SYN, new MSG_DWORD2 { dwData2 = person });
        client.Game.ChangeMap((int)key, 0, 0, state: 0, first);
        server.Arrive(field, client.Game);
        // The request named channel 0, yet the hero arrives in channel 1, the one it entered the
        // world in: for such a ride the current channel wins over the requested one.
        Assert.Equal(second, client.Game.World!.Channel);
    }

    [Fact]
    public async Task Leaving_the_world_takes_five_seconds()
    {
        await using var server = new TestServer();
        var player = server.EnterNewPlayer("Leaver");
        var answers = new List<ExitCode>();
        // Both events write to one list, so its order shows which answer belongs to which call: Ok
        // for the start, SpeedHack for finishing at once, Ok for finishing after the wait.
        player.Game.ExitStartCompleted += (_, code) => answers.Add(code);
        player.Game.ExitCompleted += (_, code) => answers.Add(code);

        player.Game.BeginExit();
        player.Game.FinishExit();
        server.Until(() => answers.Count == 2, "the refusal");
        TestServer.Skip(seconds: 5);
        // No second BeginExit is sent: an early finish is refused but does not cancel the exit
        // under way, and its five seconds still count.
        player.Game.FinishExit();
        server.Until(() => answers.Count == 3, "the way out");
        Assert.Equal([ExitCode.Ok, ExitCode.SpeedHack, ExitCode.Ok], answers);
    }

    /// <summary>
    /// Wraps a packet handler so that chat lines are noted as "id: text" before the packet goes on.
    /// The result of next must be returned unchanged, because the connection gets its answer
    /// through this wrapper.
    /// </summary>
    private static Func<Packet, bool> Listen(Func<Packet, bool> next, List<string> heard) => packet =>
    {
        if (packet.Is(MP.CHAT, P.MP_CHAT_ALL)) heard.Add($"{packet.ObjectId}: {packet.Read(new TESTMSG()).Msg}");
        return next(packet);
    };
}
