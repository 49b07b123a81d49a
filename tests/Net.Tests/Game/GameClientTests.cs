/*
 * Follows the game client through its states, from the connection over the character list into the
 * world and back or to the end. The tests play the server with the helpers of GameTest: they send
 * a message, then check the client's state, its events and the messages it sends in return.
 * Failures serves as a log in order of time, and some tests add other events to it to check their
 * order. Other tests cover who gets a message that no session takes, what is held back while the
 * hero enters, and random input.
 */
using Xunit;

namespace VQ.Net.Tests;

public class GameClientTests : GameTest
{
    [Fact]
    public void A_player_logs_in_walks_and_leaves()
    {
        var client = Client;
        Assert.Equal(GameState.Connecting, client.State);

        Accept();
        var login = ExpectMessage(MP.USERCONN, P.MP_USERCONN_CHARACTERLIST_SYN, new MSG_DWORD2());
        Assert.Equal((UserIdx, (long)LoginKey), (login.dwData1, login.dwData2));
        Assert.Equal(GameState.WaitCharacterList, client.State);

        // The answer to the list is already enciphered.
        void AskForChannels(SEND_CHARSELECT_INFO list) => client.RequestChannels(list.BaseObjectInfo[0].dwObjectID);
        // The request goes out from inside the event, so the client's cipher must already be
        // running by then. The server side could not decipher the message below if the event came
        // first.
        client.CharacterListReceived += AskForChannels;
        SendList();
        Assert.True(client.Connection.Codec.CipherOn);
        Assert.Equal(HeroId, ExpectMessage(MP.USERCONN, P.MP_USERCONN_CHANNELINFO_SYN, new MSGBASE()).dwObjectID);
        client.CharacterListReceived -= AskForChannels;

        client.SelectCharacter(HeroId, 2);
        Assert.Equal(2, ExpectMessage(MP.USERCONN, P.MP_USERCONN_CHARACTERSELECT_SYN, new MSG_WORD()).wData);
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTERSELECT_ACK, new MSG_BYTE { bData = Map });
        var gameIn = ExpectMessage(MP.USERCONN, P.MP_USERCONN_GAMEIN_SYN, new MSG_DWORD3());
        // The game-in request repeats the channel chosen with SelectCharacter, 2, and the map from
        // the server's answer, 17.
        Assert.Equal((HeroId, 2u, (uint)Map, 0u), (gameIn.dwObjectID, gameIn.dwData1, gameIn.dwData2, gameIn.dwData3));

        Tell(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK, Hero());
        ExpectMessage(MP.FRIEND, P.MP_FRIEND_LOGIN, new MSGBASE());
        Assert.Equal(GameState.InWorld, client.State);
        Assert.Equal(("พยัคฆ์", Map, 2), (client.World!.HeroName, client.World.MapNum, client.World.Channel));

        var wolf = new SEND_MONSTER_TOTALINFO();
        wolf.BaseObjectInfo.dwObjectID = 9;
        wolf.TotalInfo.MonsterKind = 44;
        // After the leading 1 come two 16-bit numbers, low byte first: 30, 0 is 30 and 40, 0 is
        // 40, which gives the path point (30,40).
        wolf.AddableInfo.Add(AddableInfoKind.MoveInfo, [1, 30, 0, 40, 0]);
        Tell(MP.USERCONN, P.MP_USERCONN_MONSTER_ADD, wolf);
        var seen = client.World.Find(9)!;
        Assert.Equal((WorldObjectKind.Monster, 44, "(30,40)"), (seen.Kind, seen.KindIndex, seen.Path[0].ToString()));

        Tell(MP.MOVE, P.MP_MOVE_STOP, new MOVE_POS { dwMoverID = 9, cpos = new COMPRESSEDPOS(30, 40) });
        Assert.Equal(("(30,40)", false), (seen.Position.ToString(), seen.IsMoving));

        client.MoveTo(client.World.Position, new COMPRESSEDPOS(500, 600));
        var step = ExpectMessage(MP.MOVE, P.MP_MOVE_ONETARGET, new MOVE_ONETARGETPOS());
        Assert.Equal((HeroId, "(100,250)", "(500,600)"), (step.dwMoverID, step.sPos.ToString(), step.tPos.ToString()));

        var refused = false;
        client.MapChangeFailed += () => refused = true;
        client.ChangeMap(6, 0, 0, 0, channel: 19);
        // The channel goes out one higher than it was passed in: 19 becomes 20.
        Assert.Equal(20u, ExpectMessage(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_SYN, new MSG_DWORD5()).dwData5);
        client.ChangeMap(6, 0, 0, 0); // one at a time
        ExpectNoMessage();
        Tell(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_NACK, new MSGBASE());
        Assert.True(refused);
        Assert.Equal((GameState.InWorld, Map), (client.State, client.MapNum));
        // The refusal has ended the first attempt, so a new request may be sent. It also leaves a
        // map change open for the drop that follows, which must be told as a disconnect and
        // nothing else.
        client.ChangeMap(6, 0, 0, 0);
        ExpectMessage(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_SYN, new MSG_DWORD5());

        Server.Drop("the server went away");
        Client.Poll();
        Assert.Equal(GameState.Closed, client.State);
        Assert.Equal(["disconnected: the server went away"], Failures);
    }

    [Fact]
    public void A_server_that_falls_silent_is_given_up()
    {
        Accept();
        // Exactly 30,000 ms of silence are still allowed; one more ends the connection.
        Now += 30000;
        Client.Poll();
        Assert.Empty(Failures);

        Now++;
        Client.Poll();
        // Polling again must not report the failure a second time; the log holds one failure and
        // one disconnect.
        Client.Poll();
        Assert.Equal(["failed: timeout in state WaitCharacterList", "disconnected: closed locally"], Failures);
        Assert.Equal(GameState.Closed, Client.State);
    }

    [Fact]
    public void An_agent_out_of_reach_fails_the_login()
    {
        // The connection breaks before it was ever made, so the login failure is told as well as
        // the disconnect, in that order.
        Server.Drop("connection refused (agent:1)");
        Client.Poll();
        Assert.Equal(["failed: cannot connect to the Agent: connection refused (agent:1)", "disconnected: connection refused (agent:1)"],
            Failures);
    }

    [Fact]
    public void Keys_that_cannot_be_used_end_the_connection()
    {
        Accept();
        // An empty list carries empty keys, whose iDesCount of 0 the cipher refuses. The list must
        // not be kept, and the client closes the connection itself.
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTERLIST_ACK, new SEND_CHARSELECT_INFO());
        Assert.StartsWith("failed: cannot start the cipher: deinit: unsupported HSEL iDesCount 0", Failures[0]);
        Assert.Null(Client.Characters);
        Assert.Equal(TransportState.Closed, Server.State);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(30_000)]
    public void A_new_character_is_announced_with_the_next_list_however_late_that_comes(int ms)
    {
        Accept();
        Client.CharacterCreated += _ => Failures.Add("created");
        Client.CharacterListReceived += _ => Failures.Add("list");
        SendList();

        Client.CreateCharacter("หงส์", 1, 2, 3, 100, 200, 300);
        Now += ms;
        Client.Poll();
        SendList();
        // The second list after the creation shows that the character is announced once, just
        // before the first of them.
        SendList();

        Assert.Equal(["list", "created", "list", "list"], Failures);
        ExpectMessage(MP.USERCONN, P.MP_USERCONN_CHARACTERLIST_SYN, new MSG_DWORD2());
        var made = ExpectMessage(MP.USERCONN, P.MP_USERCONN_CHARACTER_MAKE_SYN, new CHARACTERMAKEINFO());
        // The values 255 and 1 are filled in by the client. The last three arguments land in
        // places 1 to 3 of the worn items, with 0 on either side.
        Assert.Equal(("หงส์", 255, 1f), (made.Name, made.StandingArrayNum, made.Height));
        Assert.Equal(new ushort[] { 0, 100, 200, 300, 0 }, made.WearedItemIdx[..5]);
    }

    [Fact]
    public void A_refused_choice_of_character_means_nothing_in_the_world()
    {
        EnterWorld();
        Client.CharacterSelectFailed += () => Failures.Add("refused");
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTERSELECT_NACK, new MSGBASE());
        Assert.Empty(Failures);
    }

    [Fact]
    public void Returning_to_character_selection_leaves_the_world_and_a_battle_there_unless_refused()
    {
        EnterWorld();
        Client.GTour.StartBattle();
        Client.BackToCharacterSelect();
        // The state changes as soon as the request is made. World and battle stay until the server
        // agrees, so that the refusal can put the hero back into both.
        Assert.Equal(GameState.WaitCharacterList, Client.State);
        Tell(MP.USERCONN, P.MP_USERCONN_BACKTOCHARSEL_NACK, new MSGBASE());
        Assert.Equal((GameState.InWorld, true), (Client.State, Client.GTour.Started));

        Client.BackToCharacterSelect();
        Tell(MP.USERCONN, P.MP_USERCONN_BACKTOCHARSEL_ACK, new MSGBASE());
        SendList(); // on the running cipher
        Assert.Equal((GameState.CharacterSelect, null, false), (Client.State, Client.World, Client.GTour.Started));
    }

    [Fact]
    public void Titan_requests_never_leave_the_client()
    {
        EnterWorld();
        Assert.False(Client.Send(MP.TITAN, 1, new MSGBASE()));
        ExpectNoMessage();
        // A message of another category passes under the same conditions, so the refusal above
        // depends on the category.
        Assert.True(Client.Send(MP.PET, 1, new MSGBASE()));
    }

    [Fact]
    public void Messages_that_no_session_takes_are_offered_to_the_world_mirror()
    {
        EnterWorld();
        var offered = new List<string>();
        Client.UnhandledPacket = p =>
        {
            offered.Add(p.Name);
            return true;
        };
        Tell(MP.MOVE, P.MP_MOVE_KYUNGGONG_SYN, new MSGBASE());
        Tell(MP.MAP, 3, new MSGBASE());
        // A session takes this one, so it must not appear among those offered. The map message has
        // no known name and is listed by its number.
        Tell(MP.MOVE, P.MP_MOVE_STOP, new MOVE_POS());
        Assert.Equal([ProtoNames.Protocol(MP.MOVE, P.MP_MOVE_KYUNGGONG_SYN), "MP_MAP/3"], offered);

        // A fort war waits until the hero has arrived.
        Client.LeaveSurvival(3);
        // Held back instead of offered, so the count stays at two.
        Tell(MP.FORTWAR, P.MP_FORTWAR_INFO, new MSGBASE());
        Assert.Equal(2, offered.Count);
    }

    [Fact]
    public void Fort_war_news_that_comes_while_entering_is_heard_after_the_reset_and_a_flood_of_it_is_cut()
    {
        EnterWorld();
        Client.LeaveSurvival(3);
        for (uint tax = 1; tax <= 1000; tax++) Tell(MP.FORTWAR, P.MP_FORTWAR_INFO, 117, HeroId, 2u, tax);
        Assert.Equal(0, (int)Client.FortWar.TaxRate);

        Tell(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK, Hero());
        // The messages carry the rates 1 to 1000 in order. A final rate of 256 shows that the
        // first 256 were kept and replayed and the later ones dropped; they are replayed after the
        // reset, which would otherwise wipe the rate.
        Assert.Equal(256, (int)Client.FortWar.TaxRate);
    }

    [Fact]
    public void No_message_of_any_kind_makes_a_handler_throw()
    {
        EnterWorld();
        // A fixed seed repeats the same messages on every run, so a failure can be reproduced.
        var random = new Random(5);
        for (var i = 0; i < 50_000; i++)
        {
            // About half of the bodies stay under 30 bytes, to hit the length checks, and the
            // others may reach 599, enough to fill longer records.
            var m = new byte[MsgHeader.Size + random.Next(random.Next(2) == 0 ? 30 : 600)];
            random.NextBytes(m);
            m[MsgHeader.Category] = (byte)random.Next(MP.MAX);
            // One message in four starts with the hero's id, so that handlers which compare it go
            // further. A body under 4 bytes is left as it is.
            if (random.Next(4) == 0) BitConverter.TryWriteBytes(m.AsSpan(MsgHeader.Size), HeroId);
            // Called directly and not through Poll, so that an exception ends the test at once.
            Client.OnPacket(new Packet(m));
        }
    }
}
