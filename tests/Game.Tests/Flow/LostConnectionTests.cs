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
        await using var road = new Road().Settle("Resident");
        for (var time = 1; time <= 2; time++)
        {
            await road.Server.DropAgentLinks();
            road.Until(FlowState.Login);
            Assert.Equal(Txt.Reconnecting, road.Front.Busy);
            road.Skip(1);
            road.Until(FlowState.InWorld);
            Assert.Equal((time, false, 0), (road.Flow.Resumes, road.Flow.Resuming, road.Flow.MessagesShown));
        }
    }

    [Fact]
    public async Task The_player_returns_to_the_channel_that_they_took_at_a_gate()
    {
        await using var meeting = new Meeting();
        var road = meeting.Road;
        meeting.Game.ChangeMap((int)Meeting.Gate, 0, 0, 0, channel: 2);
        road.Until(() => road.Flow is { State: FlowState.InWorld, World.MapNum: 19 }, "the other map");
        Assert.Equal(2, meeting.Game.World!.Channel);

        road.Flow.TestDropConnection();
        road.Until(FlowState.Login);
        road.Skip(1);
        road.Until(FlowState.InWorld);
        Assert.Equal(2, meeting.Game.World!.Channel);
    }

    [Fact]
    public async Task A_map_that_is_granted_and_then_refused_costs_a_moment_and_not_the_game()
    {
        await using var road = new Road().Settle("Resident");
        await road.Server.Ask(world =>
        {
            var player = world.Heroes.Single().Player;
            player.Travel(world.Place(world.Atlas.Find(19)!, 0), new(2000, 2000));
            player.Journey = null; // the map is full by now
            return true;
        });
        road.Until(FlowState.Login);
        road.Skip(1);
        road.Until(FlowState.InWorld);
        Assert.Equal((1, 17, 0), (road.Flow.Resumes, road.Flow.Net!.Game.MapNum, road.Flow.MessagesShown));
    }

    [Fact]
    [LogsErrors("map load failed")]
    public async Task Back_into_a_map_that_cannot_be_loaded_is_tried_once()
    {
        await using var road = new Road().Settle("Resident");
        File.Delete(Path.Combine(road.ContentFolder, "maps", "17", "map.pack"));
        road.Flow.TestDropConnection();
        road.Until(FlowState.Login);
        road.Skip(1);
        road.Until(() => road.Front.Dialog != null, "the error");
        road.Leave(() => road.Front.Answer());
        road.Until(FlowState.CharacterSelect);
        road.Frames(50);
        Assert.Equal((FlowState.CharacterSelect, false), (road.Flow.State, road.Flow.Resuming));
    }

    [Fact]
    [LogsErrors("map load failed")]
    public async Task The_message_about_a_map_does_not_lie_over_the_way_back()
    {
        await using var road = new Road().Settle("Resident");
        road.EnterMissingMap();
        road.Flow.TestDropConnection();
        road.Until(FlowState.Login);
        Assert.Null(road.Front.Dialog);
    }

    [Fact]
    public async Task A_server_that_stays_away_is_called_four_times()
    {
        await using var road = new Road().Settle("Resident");
        await road.StopServer();
        road.Until(FlowState.Login);
        for (var tries = 1; tries <= 4; tries++)
        {
            Assert.True(road.Flow.Resuming);
            road.Skip(4);
            road.Until(FlowState.Login);
        }
        Assert.False(road.Flow.Resuming);
        Assert.Equal("! " + Txt.LoginFailed(LoginError.ConnectFailed), road.Front.Notice);
        Assert.Null(road.Front.Busy);

        road.RestartServer();
        road.LogIn("Resident", "secret99");
    }

    [Fact]
    public async Task A_client_with_another_cipher_than_the_server_is_told_at_once()
    {
        const int number = 1, name = 3; // 32-bit blocks behind the header: the hero's
        await using var road = new Road().Settle("Stranger");
        road.Begin();
        road.LogIn("Stranger", "secret99");
        var connection = road.Flow.Net!.Game.Connection;
        var deliver = connection.PacketReceived!;
        connection.PacketReceived = packet =>
        {
            if (packet.Is(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK)) HselStream.SwapBlocks(packet.Data, MsgHeader.Size, number, name);
            return deliver(packet);
        };
        road.Flow.OnEnterWorld(0);
        road.Until(FlowState.Channel);
        road.Flow.OnChannelChosen(0);
        road.Until(() => road.Front.Dialog != null, "the reason");
        Assert.Equal(Txt.LoginFailed(LoginError.InvalidVersion) + $"\n({GameClient.OtherCipher})", road.Front.Dialog);
        Assert.False(road.Flow.Resuming);
    }

    [Fact]
    public async Task An_account_is_taken_over_once_asked_and_its_loser_is_told()
    {
        await using var road = new Road().Settle("Traveller");
        var elsewhere = new VqClient(new FakeLookups());
        elsewhere.Login.LoginFailed += (_, _, _) => elsewhere.Login.ForceDisconnectOverlap();
        elsewhere.Start("127.0.0.1", road.Server.LoginPort, "Traveller", "secret99");
        road.Until(() =>
        {
            elsewhere.Poll();
            return elsewhere.Game.State == GameState.CharacterSelect && road.Front.Dialog != null;
        }, "the other player");
        Assert.Equal(Txt.OverlapKickedOut + "\n(this account was logged in from somewhere else)", road.Front.Dialog);
        Assert.False(road.Flow.Resuming);
        road.Front.Answer();

        road.Flow.OnLogin(new() { Id = "Traveller", Password = "secret99" });
        road.Until(() => road.Front.Dialog != null, "the question");
        Assert.Equal(Txt.OverlapAsk, road.Front.Dialog);
        road.Front.Answer();
        road.Until(FlowState.CharacterSelect);
        elsewhere.Close();
    }

    [Fact]
    public async Task A_lost_login_that_the_server_still_believes_in_is_ended_once_for_each_try()
    {
        await using var road = new Road().Settle("Resident");
        road.Server.Faults.RefuseNextLogin(LoginError.OverlappedLogin);
        road.Server.Faults.RefuseNextLogin(LoginError.OverlappedLogin);
        road.Flow.TestDropConnection();
        road.Until(FlowState.Login);
        road.Skip(1);
        road.Until(() => road.LogText.Contains("try 2 of 4"), "the second try");
        road.Skip(4);
        road.Until(FlowState.InWorld);
        Assert.Equal(1, road.Flow.Resumes);
    }

    [Fact]
    public async Task Another_refusal_ends_the_way_back()
    {
        await using var road = new Road().Settle("Resident");
        road.Server.Faults.RefuseNextLogin(LoginError.NoRemainTime);
        road.Flow.TestDropConnection();
        road.Until(FlowState.Login);
        road.Skip(1);
        road.Until(() => road.Front.Notice.Length > 0, "the refusal");
        Assert.Equal("! บัญชีนี้ไม่มีเวลาเล่นคงเหลือ", road.Front.Notice);
        Assert.False(road.Flow.Resuming);
    }

    [Fact]
    public async Task Ten_visits_with_a_lost_connection_each_leave_nothing_behind()
    {
        await using var road = new Road(realScreens: true).Settle("Resident");
        road.Leave(toTitle: true);
        road.Until(FlowState.Login);
        (int, int, int, int, int) after = default;
        for (var visit = 1; visit <= 10; visit++)
        {
            road.LogIn("Resident", "secret99");
            road.Enter();
            road.Flow.TestDropConnection();
            road.Until(FlowState.Login);
            road.Skip(1);
            road.Until(FlowState.InWorld);
            road.Leave(toTitle: true);
            road.Until(FlowState.Login);
            road.Frames(2);
            if (visit == 1) after = MapWorld.Count();
        }
        Assert.Equal(after, MapWorld.Count());
        Assert.Equal((10, 10), (road.Flow.Resumes, road.Flow.Disconnects));
        Assert.DoesNotContain(IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpConnections(),
            c => c.State == TcpState.Established
                && (c.RemoteEndPoint.Port == road.Server.AgentPort || c.RemoteEndPoint.Port == road.Server.LoginPort));
    }
}
