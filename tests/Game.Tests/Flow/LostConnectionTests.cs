/*
 * Breaks the connection between a client and a test server in various ways and checks when the
 * client finds its own way back into the world and when it gives up. The usual course is that
 * Settle brings a hero into the world, the line is cut, the flow falls back to Login while it is
 * resuming, Skip lets the wait before a try pass, and Until runs on to the expected state.
 * Flow.Resumes counts the successful returns, Flow.Resuming tells whether tries are still going
 * on, and Flow.MessagesShown must stay at 0 where the player should hardly notice. Other tests use
 * queued refusals, a stopped server, a second client or a missing map file to end the tries.
 */
using System.Net.NetworkInformation;
using VQ.Game.Tests.Sync;
using VQ.Game.Tests.World;
using VQ.Net;
using VQ.Net.Tests;

namespace VQ.Game.Tests.Flow;

public sealed class LostConnectionTests
{
    [Fact]
    public async Task A_dropped_player_finds_himself_back_in_the_world_every_time()
    {
        await using var client = new ClientFixture().Settle("Resident");
        // The counter is also the expected number of returns: the second round shows that one
        // success does not use up the next.
        for (var time = 1; time <= 2; time++)
        {
            await client.Server.DropAgentLinks();
            client.Until(FlowState.Login);
            Assert.Equal(Txt.Reconnecting, client.Front.Busy);
            client.Skip(1);
            client.Until(FlowState.InWorld);
            Assert.Equal((time, false, 0), (client.Flow.Resumes, client.Flow.Resuming, client.Flow.MessagesShown));
        }
    }

    [Fact]
    public async Task The_player_returns_to_the_channel_that_they_took_at_a_gate_or_to_the_war_in_which_they_fought()
    {
        await using var fixture = new MultiplayerFixture();
        var client = fixture.Client;
        fixture.Game.ChangeMap((int)MultiplayerFixture.Gate, 0, 0, 0, channel: 2);
        client.Until(() => client.Flow is { State: FlowState.InWorld, World.MapNum: 19 }, "the other map");
        Assert.Equal(2, fixture.Game.World!.Channel);

        // The defaults of Reconnect stand for this place, map 19 on channel 2.
        Reconnect();

        await client.Server.Invoke(world => // a tournament, which takes nobody back
        {
            world.Heroes.Single().Player.Travel(world.OpenInstance(world.Atlas.Find(17)!, 0), new(2000, 2000));
            return true;
        });
        // Travel only starts the move on the server. The client must have arrived before the line
        // is cut, or the cut would fall into the change of maps.
        client.Until(() => client.Flow is { State: FlowState.InWorld, World.MapNum: 17 }, "the tournament");
        // Expects map 19 and channel 2 again and not the tournament on map 17, because that
        // instance was opened without takesBack.
        Reconnect();

        await client.Server.Invoke(world =>
        {
            world.Heroes.Single().Player.Travel(world.OpenInstance(world.Atlas.Find(17)!, 0, takesBack: true), new(2000, 2000));
            return true;
        });
        client.Until(() => client.Flow is { State: FlowState.InWorld, World.MapNum: 17 }, "the war");
        // This instance takes its players back, so the return leads to map 17 and, unlike before,
        // to channel 0.
        Reconnect(map: 17, channel: 0);

        void Reconnect(int map = 19, int channel = 2)
        {
            client.Flow.TestDropConnection();
            client.Until(FlowState.Login);
            client.Skip(1);
            client.Until(FlowState.InWorld);
            Assert.Equal((map, channel), (fixture.Game.MapNum, fixture.Game.World!.Channel));
        }
    }

    [Fact]
    public async Task The_chat_goes_on_after_a_lost_connection_and_is_forgotten_for_another_hero_and_after_a_logout()
    {
        await using var client = new ClientFixture().Settle("Resident");
        // The same two objects are checked through the reconnection, the change of hero and the
        // logout, so it is their content that has to be kept or cleared.
        var (input, window) = (GameSystems.I!.ChatInput, GameSystems.I.ChatUi);
        Write();
        client.Flow.TestDropConnection();
        client.Until(FlowState.Login);
        client.Skip(1);
        client.Until(FlowState.InWorld);
        // The chosen party tab shows as the prefix "@", and the half-written text and the one line
        // are still there.
        Assert.Equal(("@", "@half", 1), (input.TabPrefix(), window.InputText, window.LineCount));

        client.Leave(toTitle: false);
        client.Until(FlowState.CharacterSelect);
        client.Create("Second");
        // Characters count from 0, so this is "Second", whose chat must start empty.
        client.Enter(character: 1);
        Assert.Equal(("", "", 0), (input.TabPrefix(), window.InputText, window.LineCount));

        // The change of hero has emptied the chat, so it is filled again to give the logout
        // something to clear.
        Write();
        client.Leave(toTitle: true);
        client.Until(FlowState.Login);
        Assert.Equal(("", "", 0), (input.TabPrefix(), window.InputText, window.LineCount));

        void Write()
        {
            input.OnChatTab(ChatTab.Party);
            window.PutBack("@half");
            window.AddLine("psst", Color.White);
        }
    }

    [Fact]
    public async Task A_map_that_is_granted_and_then_refused_costs_a_moment_and_not_the_game()
    {
        await using var client = new ClientFixture().Settle("Resident");
        await client.Server.Invoke(world =>
        {
            var player = world.Heroes.Single().Player;
            player.Travel(world.Place(world.Atlas.Find(19)!, 0), new(2000, 2000));
            // Both steps run in one call on the server, so the client is sent to map 19 but finds
            // no journey waiting for it when it arrives.
            player.Journey = null; // the map is full by now
            return true;
        });
        client.Until(FlowState.Login);
        client.Skip(1);
        client.Until(FlowState.InWorld);
        // The player is back on map 17 after one return and has seen no message.
        Assert.Equal((1, 17, 0), (client.Flow.Resumes, client.Flow.Net!.Game.MapNum, client.Flow.MessagesShown));
    }

    [Fact]
    [LogsErrors("map load failed")]
    public async Task Reconnecting_into_a_map_that_fails_to_load_is_tried_once()
    {
        await using var client = new ClientFixture().Settle("Resident");
        // The file goes only after the map has been loaded, so the world is fine until the
        // reconnection has to load it again.
        File.Delete(Path.Combine(client.ContentFolder, "maps", "17", "map.pack"));
        client.Flow.TestDropConnection();
        client.Until(FlowState.Login);
        client.Skip(1);
        client.Until(() => client.Front.Dialog != null, "the error");
        client.Leave(() => client.Front.Answer());
        client.Until(FlowState.CharacterSelect);
        // The extra frames give a second try the time to show itself, if there were one.
        client.Frames(50);
        Assert.Equal((FlowState.CharacterSelect, false), (client.Flow.State, client.Flow.Resuming));
    }

    [Fact]
    [LogsErrors("map load failed")]
    public async Task The_message_about_a_map_does_not_lie_over_the_way_back()
    {
        await using var client = new ClientFixture().Settle("Resident");
        // This leaves an error message open, which has to be gone once the line is cut, as it
        // would cover the reconnection.
        client.EnterMissingMap();
        client.Flow.TestDropConnection();
        client.Until(FlowState.Login);
        Assert.Null(client.Front.Dialog);
    }

    [Fact]
    public async Task A_server_that_stays_away_is_called_four_times()
    {
        await using var client = new ClientFixture().Settle("Resident");
        await client.StopServer();
        client.Until(FlowState.Login);
        for (var tries = 1; tries <= 4; tries++)
        {
            // Checked before each try: after three failures the flow is still resuming, and only
            // the fourth ends it.
            Assert.True(client.Flow.Resuming);
            client.Skip(4);
            client.Until(FlowState.Login);
        }
        Assert.False(client.Flow.Resuming);
        // The reason appears as a notice at the login after the last try, and the busy text is
        // gone.
        Assert.Equal("! " + Txt.LoginFailed(LoginError.ConnectFailed), client.Front.Notice);
        Assert.Null(client.Front.Busy);

        client.RestartServer();
        // Giving up is not final for the player: a login by hand works once the server is back.
        client.LogIn("Resident", "secret99");
    }

    [Fact]
    public async Task A_client_with_another_cipher_than_the_server_is_told_at_once()
    {
        const int number = 1, name = 3; // 32-bit blocks behind the header: the hero's
        await using var client = new ClientFixture().Settle("Stranger");
        // Settle has created the hero. The new start and login stop at the character selection,
        // where the handler can be replaced before the world is entered.
        client.Begin();
        client.LogIn("Stranger", "secret99");
        var connection = client.Flow.Net!.Game.Connection;
        var deliver = connection.PacketReceived!;
        // Swapping two blocks of this one packet imitates what a differing cipher would make of
        // it. The packet then goes on to the real handler, whose result is passed back.
        connection.PacketReceived = packet =>
        {
            if (packet.Is(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK)) HselStream.SwapBlocks(packet.Data, MsgHeader.Size, number, name);
            return deliver(packet);
        };
        client.Flow.OnEnterWorld(0);
        client.Until(FlowState.Channel);
        client.Flow.OnChannelChosen(0);
        client.Until(() => client.Front.Dialog != null, "the reason");
        Assert.Equal(Txt.LoginFailed(LoginError.InvalidVersion) + $"\n({GameClient.OtherCipher})", client.Front.Dialog);
        Assert.False(client.Flow.Resuming);
    }

    [Fact]
    public async Task An_account_is_taken_over_once_asked_and_its_loser_is_told()
    {
        await using var client = new ClientFixture().Settle("Traveller");
        var elsewhere = new VqClient(new FakeLookups());
        // The account is already in the world, so the first login of the second client fails, and
        // it answers by having the other login ended.
        elsewhere.Login.LoginFailed += (_, _, _) => elsewhere.Login.ForceDisconnectOverlap();
        elsewhere.Start("127.0.0.1", client.Server.LoginPort, "Traveller", "secret99");
        // The second client has to be polled by hand. Both sides are awaited, as the login there
        // and the message here may come in either order.
        client.Until(() =>
        {
            elsewhere.Poll();
            return elsewhere.Game.State == GameState.CharacterSelect && client.Front.Dialog != null;
        }, "the other player");
        Assert.Equal(Txt.OverlapKickedOut + "\n(this account was logged in from somewhere else)", client.Front.Dialog);
        Assert.False(client.Flow.Resuming);
        client.Front.Answer();

        // Now the roles are reversed: the second client holds the account, so the fixture's player
        // is asked before taking it over.
        client.Flow.OnLogin(new() { Id = "Traveller", Password = "secret99" });
        client.Until(() => client.Front.Dialog != null, "the question");
        Assert.Equal(Txt.OverlapAsk, client.Front.Dialog);
        client.Front.Answer();
        client.Until(FlowState.CharacterSelect);
        elsewhere.Close();
    }

    [Fact]
    public async Task A_lost_login_that_the_server_still_believes_in_is_ended_once_for_each_try()
    {
        await using var client = new ClientFixture().Settle("Resident");
        // The first try uses up both refusals: one at its login and one after it has ended the old
        // login. It doesn't end that login a second time but leaves it to try 2, which gets
        // through.
        client.Server.Faults.RefuseNextLogin(LoginError.OverlappedLogin);
        client.Server.Faults.RefuseNextLogin(LoginError.OverlappedLogin);
        client.Flow.TestDropConnection();
        client.Until(FlowState.Login);
        client.Skip(1);
        client.Until(() => client.LogText.Contains("try 2 of 4"), "the second try");
        client.Skip(4);
        client.Until(FlowState.InWorld);
        // Counts returns and not tries, so two tries give 1.
        Assert.Equal(1, client.Flow.Resumes);
    }

    [Fact]
    public async Task Any_other_refusal_ends_the_reconnection()
    {
        await using var client = new ClientFixture().Settle("Resident");
        // Unlike an overlapping login, this refusal can't be cured by trying again, so the reason
        // is shown and the tries stop.
        client.Server.Faults.RefuseNextLogin(LoginError.NoRemainTime);
        client.Flow.TestDropConnection();
        client.Until(FlowState.Login);
        client.Skip(1);
        client.Until(() => client.Front.Notice.Length > 0, "the refusal");
        Assert.Equal("! บัญชีนี้ไม่มีเวลาเล่นคงเหลือ", client.Front.Notice);
        Assert.False(client.Flow.Resuming);
    }

    [Fact]
    public async Task Ten_visits_with_a_lost_connection_each_leave_nothing_behind()
    {
        await using var client = new ClientFixture(realScreens: true).Settle("Resident");
        client.Leave(toTitle: true);
        client.Until(FlowState.Login);
        (int, int, int, int, int) after = default;
        for (var visit = 1; visit <= 10; visit++)
        {
            client.LogIn("Resident", "secret99");
            client.Enter();
            client.Flow.TestDropConnection();
            client.Until(FlowState.Login);
            client.Skip(1);
            client.Until(FlowState.InWorld);
            client.Leave(toTitle: true);
            client.Until(FlowState.Login);
            client.Frames(2);
            // The first visit sets the measure, since things that are loaded once and then kept
            // are already counted in it. Nine more visits must add nothing.
            if (visit == 1) after = MapWorld.Count();
        }
        Assert.Equal(after, MapWorld.Count());
        Assert.Equal((10, 10), (client.Flow.Resumes, client.Flow.Disconnects));
        // Looks for open connections of this machine whose far end is one of the server's ports,
        // which is the client's side of each. One left over from any visit would be found here.
        Assert.DoesNotContain(IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpConnections(),
            c => c.State == TcpState.Established
                && (c.RemoteEndPoint.Port == client.Server.AgentPort || c.RemoteEndPoint.Port == client.Server.LoginPort));
    }
}
