using VQ.Net;

namespace VQ.Game.Tests.Flow;

/// <summary>Whatever the server leaves unanswered ends, with a sentence and a way on.</summary>
public sealed class WaitTests
{
    [Fact]
    public async Task A_service_that_never_answers_lets_the_hero_go_within_ten_seconds_and_says_so()
    {
        await using var road = new Road().Settle("Patient");
        var game = road.Flow.Net!.Game;
        road.Server.Faults.IgnoredCategory = MP.SIEGEWAR;
        game.Npc.StartDeal();
        Assert.True(game.Siege.AskGuildList());
        road.Skip(9.5);
        Assert.True(game.Npc.Deal);
        road.Skip(0.6);
        Assert.Equal((false, Txt.NpcNoAnswer), (game.Npc.Deal, VQ.Game.Systems.GameSystems.I!.Talk.LastNpcNotice));
    }

    [Fact]
    public async Task Silence_at_each_step_ends_with_a_word_on_the_screen_where_it_began()
    {
        await using var road = new Road().Begin();
        road.Register("patient1", "secret99");
        var flow = road.Flow;
        var timeout = Txt.LoginFailed(LoginError.Timeout);

        road.Server.Faults.Silent = true;
        flow.OnLogin(new() { Id = "patient1", Password = "secret99" });
        road.Until(() => flow.Net!.Login.State == LoginState.WaitHello, "the connection");
        road.Skip(26);
        road.Until(FlowState.Login);
        Assert.Equal("! " + timeout, road.Front.Notice);
        flow.OnGuest();
        road.Until(() => flow.Net!.Login.State == LoginState.WaitHello, "the connection");
        road.Skip(26);
        road.Until(FlowState.Login);
        Assert.Equal("! " + Txt.RegisterFailed(RegisterResult.Timeout), road.Front.Notice);

        road.Server.Faults.Silent = false;
        road.LogIn("patient1", "secret99");
        road.Server.Faults.Silent = true;
        flow.OnOpenCreate();
        flow.OnCreateSubmit(new() { Name = "Patient" });
        road.Skip(26);
        Assert.Equal((timeout, FlowState.CharacterCreate, null), (road.Front.Dialog, flow.State, road.Front.Busy));
        flow.OnBack();
        road.Skip(26);
        Assert.Equal(2, flow.MessagesShown);

        road.Server.Faults.Silent = false;
        road.Create("Another"); // the first one exists, though the server never confirmed it
        road.Server.Faults.Silent = true;
        flow.OnLogout();
        road.Skip(4);
        Assert.Equal(FlowState.Login, flow.State);
    }

    [Fact]
    public async Task An_exit_before_the_servers_own_time_is_asked_for_three_times_more()
    {
        await using var road = new Road().Settle("Impatient");
        var messages = new List<string>();
        road.Flow.Hud.SystemMessageSink = messages.Add;
        Road.StopServerClock();
        road.Leave(toTitle: false);
        for (var refused = 1; refused <= 4; refused++)
        {
            road.Until(() => road.Told(P.MP_CHAR_EXIT_NACK) == refused, "a refusal");
            Assert.Equal(refused < 4, road.Flow.ExitRequested);
            road.Skip(1);
        }
        Assert.Equal([Txt.SystemPrefix + string.Format(Txt.ExitRefused, Txt.Exit(ExitCode.SpeedHack))], messages);
        Assert.Equal(FlowState.InWorld, road.Flow.State);
    }

    [Fact]
    public async Task An_exit_that_is_never_answered_leaves_the_player_in_the_world_and_free_to_ask_again()
    {
        await using var road = new Road().Settle("Leaver");
        var messages = new List<string>();
        road.Flow.Hud.SystemMessageSink = messages.Add;
        road.Server.Faults.Silent = true;
        road.Flow.StartExit(toTitle: true, quitApplication: false);
        Assert.Equal(FlowState.Leaving, road.Flow.State);
        road.Skip(26);
        Assert.Equal((FlowState.InWorld, false), (road.Flow.State, road.Flow.ExitRequested));
        Assert.Equal([Txt.SystemPrefix + Txt.LoginFailed(LoginError.Timeout)], messages);

        road.Server.Faults.Silent = false;
        road.Leave(toTitle: true);
        road.Until(FlowState.Login);
        Assert.False(road.Flow.Resuming);
    }
}
