/*
 * Plays the client's flow against a test server that can be told to fall silent, and checks what
 * the player is left with. ClientFixture brings the client to the login or into the world, a fault
 * is set, a request is made, and Skip lets the seconds pass. Until waits for a state that the two
 * sides must reach first, so that the skipped time falls into the intended wait. GameLoop.Quitting
 * is shared by the whole process, so the tests that expect it set it back.
 */
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.Tests.Flow;

/// <summary>Every wait for the server ends, with a message and something that the player can do.</summary>
public sealed class WaitTests
{
    [Fact]
    public async Task A_service_that_never_answers_lets_the_hero_go_within_ten_seconds_and_says_so()
    {
        await using var client = new ClientFixture().Settle("Patient");
        var game = client.Flow.Net!.Game;
        client.HoldClocks();
        // Messages of this one category go unanswered, so what ends the deal is the request's own
        // time limit and not a lost connection.
        client.Server.Faults.IgnoredCategory = MP.SIEGEWAR;
        game.Npc.StartDeal();
        Assert.True(game.Siege.AskGuildList());
        // The two skips enclose the limit: after 9.5 seconds the deal still holds, after 10.1 it
        // is gone.
        client.Skip(9.5);
        Assert.True(game.Npc.Deal);
        client.Skip(0.6);
        Assert.Equal((false, Txt.NpcNoAnswer), (game.Npc.Deal, VQ.Game.Systems.GameSystems.I!.Talk.LastNpcNotice));
    }

    [Fact]
    public async Task A_server_that_stops_answering_ends_each_step_with_a_message()
    {
        await using var client = new ClientFixture().Begin();
        client.Register("patient1", "secret99");
        var flow = client.Flow;
        var timeout = Txt.LoginFailed(LoginError.Timeout);

        client.Server.Faults.Silent = true;
        flow.OnLogin(new() { Id = "patient1", Password = "secret99" });
        // The client must already be waiting for the server's greeting before time is skipped, or
        // the 26 seconds would not test that wait.
        client.Until(() => flow.Net!.Login.State == LoginState.WaitHello, "the connection");
        client.Skip(26);
        client.Until(FlowState.Login);
        Assert.Equal("! " + timeout, client.Front.Notice);
        flow.OnGuest();
        client.Until(() => flow.Net!.Login.State == LoginState.WaitHello, "the connection");
        client.Skip(26);
        client.Until(FlowState.Login);
        Assert.Equal("! " + Txt.RegisterFailed(RegisterResult.Timeout), client.Front.Notice);

        client.Server.Faults.Silent = false;
        client.LogIn("patient1", "secret99");
        client.Server.Faults.Silent = true;
        flow.OnOpenCreate();
        flow.OnCreateSubmit(new() { Name = "Patient" });
        // The time runs out on the creation screen: the player stays there with a dialog, and Busy
        // is null again, so that nothing blocks another try.
        client.Skip(26);
        Assert.Equal((timeout, FlowState.CharacterCreate, null), (client.Front.Dialog, flow.State, client.Front.Busy));
        flow.OnBack();
        // Another full wait after going back would bring out a late message from the abandoned
        // request, and the count would no longer be two.
        client.Skip(26);
        Assert.Equal(2, flow.MessagesShown);

        // Silence holds back the answers, not the work. The server must have made the character
        // before it may speak again, or its late confirmation could reach the client.
        client.Until(() => client.Server.Invoke(static world => world.Roster.Find("Patient") != null).Result, "the first character");
        client.Server.Faults.Silent = false;
        client.Create("Another"); // the first one exists, though the server never confirmed it
        client.Server.Faults.Silent = true;
        flow.OnLogout();
        client.Skip(4);
        Assert.Equal(FlowState.Login, flow.State);
    }

    [Fact]
    public async Task An_exit_before_the_servers_own_time_is_asked_for_three_times_more()
    {
        await using var client = new ClientFixture().Settle("Impatient");
        var messages = new List<string>();
        client.Flow.Hud.SystemMessageSink = messages.Add;
        // While the server's clock stands still its countdown cannot finish, so it refuses every
        // request of this test as too early.
        ClientFixture.StopServerClock();
        client.Leave(toTitle: false);
        // The first request and three repeats make four refusals. After the first three the exit
        // is still wanted, after the fourth it is given up, and the skipped second gives the next
        // repeat time to go out.
        for (var refused = 1; refused <= 4; refused++)
        {
            client.Until(() => client.Told(P.MP_CHAR_EXIT_NACK) == refused, "a refusal");
            Assert.Equal(refused < 4, client.Flow.ExitRequested);
            client.Skip(1);
        }
        // Four refusals lead to a single line of chat, so the repeats stay hidden from the player.
        Assert.Equal([Txt.SystemPrefix + string.Format(Txt.ExitRefused, Txt.Exit(ExitCode.SpeedHack))], messages);
        Assert.Equal(FlowState.InWorld, client.Flow.State);
    }

    [Fact]
    public async Task A_way_back_to_the_characters_that_is_never_answered_leaves_the_player_in_the_world_and_free_to_ask_again()
    {
        await using var client = new ClientFixture().Settle("Leaver");
        var messages = new List<string>();
        client.Flow.Hud.SystemMessageSink = messages.Add;
        client.Server.Faults.Silent = true;
        client.Flow.StartExit(toTitle: false, quitApplication: false);
        Assert.Equal(FlowState.Leaving, client.Flow.State);
        client.Skip(26);
        // The unanswered request is withdrawn as well as the state, otherwise the second Leave
        // below could not start afresh.
        Assert.Equal((FlowState.InWorld, false), (client.Flow.State, client.Flow.ExitRequested));
        Assert.Equal([Txt.SystemPrefix + Txt.LoginFailed(LoginError.Timeout)], messages);

        // A server that heard the first request only now would take it for the second one.
        client.Until(() => client.Server.Invoke(static world => world.Heroes.Single().ExitBegun != null).Result, "the first request");
        client.Server.Faults.Silent = false;
        client.Leave(toTitle: true);
        client.Until(FlowState.Login);
        Assert.False(client.Flow.Resuming);
    }

    [Fact]
    public async Task A_logout_that_is_never_answered_ends_at_the_login_screen()
    {
        await using var client = new ClientFixture().Settle("Leaver");
        client.Server.Faults.Silent = true;
        client.Flow.StartExit(toTitle: true, quitApplication: false);
        client.Skip(26);
        // Unlike the way to the characters, a logout needs no consent to finish: the client goes
        // to the login screen by itself and does not try to resume the session.
        Assert.Equal((FlowState.Login, false), (client.Flow.State, client.Flow.Resuming));
        Assert.Equal("! " + Txt.LoginFailed(LoginError.Timeout), client.Front.Notice);
    }

    /// <param name="when">When the line goes dead: while the hero stands in the world, after the countdown, or between two maps.</param>
    [Theory]
    [InlineData("in the world")]
    [InlineData("after the countdown")]
    [InlineData("between two maps")]
    [InlineData("on the way to the characters")]
    [InlineData("cut")]
    public async Task Who_quits_on_a_dead_line_gets_out_within_five_seconds_and_never_comes_back(string when)
    {
        await using var client = new ClientFixture().Settle("Quitter");
        if (when == "after the countdown")
        {
            // This case asks first and falls silent later, so the countdown has begun and what is
            // missing is the answer at its end.
            Quit();
            client.Until(() => client.Told(P.MP_CHAR_EXITSTART_ACK) == 1, "the countdown");
        }
        // The hero is sent off before the line goes dead, so the client learns of the journey but
        // gets no further than EnteringWorld.
        if (when == "between two maps") await SendToField(client);
        client.Server.Faults.Silent = true;
        if (when == "between two maps")
        {
            client.Until(() => client.Flow.Net!.Game.State == GameState.EnteringWorld, "the way there");
            OpenExitDialog();
            client.Frames(2);
            Assert.True(LegacyMacroWindows.ExitOpen);
        }
        // Here an exit to the characters is already under way, and the later wish to quit must
        // take its place.
        if (when == "on the way to the characters") client.Flow.StartExit(toTitle: false, quitApplication: false);
        // The countdown takes five seconds of its own. Only after it does the wait for the dead
        // line begin, which the skips below measure for all cases alike.
        if (when == "after the countdown") client.Skip(5);
        else Quit();
        if (when == "cut") client.Flow.TestDropConnection();
        else client.Skip(4.5);
        client.Frames(2);
        // A cut connection is noticed at once, so quitting needs no wait. A silent one is given
        // five seconds: not over after 4.5, over after 5.1.
        Assert.Equal(when == "cut", GameLoop.Quitting);
        client.Skip(0.6);
        Assert.True(GameLoop.Quitting);
        Assert.False(client.Flow.Resuming);
        // The flag is static and would otherwise still be set for the next test.
        GameLoop.Quitting = false;

        void Quit() => client.Flow.StartExit(toTitle: true, quitApplication: true);
    }

    /// <param name="quits">The player has confirmed that the program shall end, so that the exit goes on.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task An_exit_that_meets_a_change_of_map_ends(bool quits)
    {
        await using var client = new ClientFixture().Settle("Leaver");
        client.Flow.StartExit(toTitle: quits, quitApplication: quits);
        client.Until(() => client.Told(P.MP_CHAR_EXITSTART_ACK) == 1, "the countdown");
        // The dialog is open when the map changes, so that the test can see the change close it.
        OpenExitDialog();
        await SendToField(client);
        client.Until(() => client.Flow.World!.MapNum == 19, "the other map");
        client.Frames(1);
        Assert.False(LegacyMacroWindows.ExitOpen);
        if (quits)
        {
            // A second acknowledgement shows that the exit was asked for again on the new map,
            // where the countdown starts over.
            client.Until(() => client.Told(P.MP_CHAR_EXITSTART_ACK) == 2, "the countdown");
            client.Skip(5);
            client.Until(() => GameLoop.Quitting, "the end");
            GameLoop.Quitting = false;
            return;
        }
        // Without the wish to quit, the change of map cancels the exit and a dialog says why. The
        // player can then ask again, as the last lines do.
        Assert.False(client.Flow.ExitRequested);
        Assert.Equal(GameLanguage.Fill(Txt.ExitRefused, Txt.Exit(ExitCode.NotAllowState)), client.Front.Dialog);
        client.Until(FlowState.InWorld);
        client.Leave(toTitle: false);
        client.Until(FlowState.CharacterSelect);
    }

    [Fact]
    public async Task Who_quits_between_two_maps_leaves_from_the_next_one()
    {
        await using var client = new ClientFixture().Settle("Quitter");

        // The server may let the hero in within the same poll.
        var game = client.Flow.Net!.Game;
        var deliver = game.Connection.PacketReceived!;
        // The wrapper lets the real handler work first and then looks at the state. At the first
        // packet that leaves the game in EnteringWorld it puts the real handler back and asks to
        // quit, so this happens once and between the maps, even if the next packet follows in the
        // same poll.
        game.Connection.PacketReceived = packet =>
        {
            var taken = deliver(packet);
            if (game.State != GameState.EnteringWorld) return taken;
            game.Connection.PacketReceived = deliver;
            client.Flow.StartExit(toTitle: true, quitApplication: true);
            return taken;
        };
        await SendToField(client);
        client.Until(() => client.Told(P.MP_CHAR_EXITSTART_ACK) == 1, "the countdown");
        Assert.Equal(19, client.Flow.World!.MapNum);
        // 4.9 and 5.1 seconds enclose the countdown, which runs in full on the new map.
        client.Skip(4.9);
        Assert.False(GameLoop.Quitting);
        client.Skip(0.2);
        client.Until(() => GameLoop.Quitting, "the end");
        GameLoop.Quitting = false;
        // This line in the log tells an exit granted by the server from one that merely ran out of
        // time.
        Assert.Contains("Server confirmed exit", client.LogText);
    }

    private static void OpenExitDialog()
    {
        // A single root node with this ID is all the dialog needs to open, so the test does not
        // depend on the game's own files.
        const string document = """{"nodes":[{"kind":"DLG","parent":0,"props":[{"k":"ID","v":"EXITDLG"}]}]}""";
        TestDialog.Write(ExitDialog.Name, document);
        LegacyMacroWindows.ToggleExit();
        Assert.True(LegacyMacroWindows.ExitOpen);
    }

    /// <summary>
    /// Runs inside the server's world, so the journey comes from the server without a request by
    /// the client. Single throws unless exactly one hero is there.
    /// </summary>
    private static Task SendToField(ClientFixture client) => client.Server.Invoke(static world =>
    {
        world.Heroes.Single().Player.Travel(world.Place(world.Atlas.Find(19)!, 0), new(2000, 2000));
        return true;
    });
}
