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
        client.Server.Faults.IgnoredCategory = MP.SIEGEWAR;
        game.Npc.StartDeal();
        Assert.True(game.Siege.AskGuildList());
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
        client.Skip(26);
        Assert.Equal((timeout, FlowState.CharacterCreate, null), (client.Front.Dialog, flow.State, client.Front.Busy));
        flow.OnBack();
        client.Skip(26);
        Assert.Equal(2, flow.MessagesShown);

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
        ClientFixture.StopServerClock();
        client.Leave(toTitle: false);
        for (var refused = 1; refused <= 4; refused++)
        {
            client.Until(() => client.Told(P.MP_CHAR_EXIT_NACK) == refused, "a refusal");
            Assert.Equal(refused < 4, client.Flow.ExitRequested);
            client.Skip(1);
        }
        Assert.Equal([Txt.SystemPrefix + string.Format(Txt.ExitRefused, Txt.Exit(ExitCode.SpeedHack))], messages);
        Assert.Equal(FlowState.InWorld, client.Flow.State);
    }

    [Fact]
    public async Task An_exit_that_is_never_answered_leaves_the_player_in_the_world_and_free_to_ask_again()
    {
        await using var client = new ClientFixture().Settle("Leaver");
        var messages = new List<string>();
        client.Flow.Hud.SystemMessageSink = messages.Add;
        client.Server.Faults.Silent = true;
        client.Flow.StartExit(toTitle: true, quitApplication: false);
        Assert.Equal(FlowState.Leaving, client.Flow.State);
        client.Skip(26);
        Assert.Equal((FlowState.InWorld, false), (client.Flow.State, client.Flow.ExitRequested));
        Assert.Equal([Txt.SystemPrefix + Txt.LoginFailed(LoginError.Timeout)], messages);

        client.Server.Faults.Silent = false;
        client.Leave(toTitle: true);
        client.Until(FlowState.Login);
        Assert.False(client.Flow.Resuming);
    }
}
