namespace VQ.Game.Tests.Flow;

public sealed class QuitConfirmationTests
{
    [Fact]
    public async Task The_host_is_asked_before_the_window_closes_while_others_play()
    {
        await using var road = new Road().Begin();
        SharedServer.Players = road.Server.CountPlayers;
        try
        {
            Assert.True(GameLoop.MayClose!());
            road.Flow.OnGuest();
            road.Until(FlowState.CharacterSelect);
            Assert.True(GameLoop.MayClose()); // the only player is the host

            SharedServer.Players = () => road.Server.CountPlayers() + 1;
            Assert.False(GameLoop.MayClose());
            Assert.Contains(Txt.HostLeaves, road.Front.Dialog);
            road.Front.ShowMessage("something else", null);
            Assert.False(GameLoop.MayClose()); // the question was replaced before the player answered, so it is asked again
            Assert.True(GameLoop.MayClose()); // closing while the question is open confirms it
        }
        finally
        {
            SharedServer.Players = null;
        }
    }

    [Fact]
    public async Task In_the_world_the_first_click_on_the_window_s_cross_asks_and_the_second_closes()
    {
        await using var road = new Road().Settle("Patient");
        Assert.False(GameLoop.MayClose!());
        Assert.True(GameLoop.MayClose());
        try
        {
            SharedServer.Players = static () => 2;
            Assert.False(GameLoop.MayClose()); // somebody has joined since, which the player doesn't know yet
            Assert.True(GameLoop.MayClose());
        }
        finally
        {
            SharedServer.Players = null;
        }
    }
}
