namespace VQ.Game.Tests.Flow;

public sealed class QuitConfirmationTests
{
    [Fact]
    public async Task The_host_is_asked_before_the_window_closes_while_others_play()
    {
        await using var client = new ClientFixture().Begin();
        SharedServer.Players = client.Server.CountPlayers;
        try
        {
            Assert.True(GameLoop.ConfirmClose!());
            client.Flow.OnGuest();
            client.Until(FlowState.CharacterSelect);
            Assert.True(GameLoop.ConfirmClose()); // the only player is the host

            SharedServer.Players = () => client.Server.CountPlayers() + 1;
            Assert.False(GameLoop.ConfirmClose());
            Assert.Contains(Txt.HostLeaves, client.Front.Dialog);
            client.Front.ShowMessage("something else", null);
            Assert.False(GameLoop.ConfirmClose()); // the question was replaced before the player answered, so it is asked again
            Assert.True(GameLoop.ConfirmClose()); // closing while the question is open confirms it
        }
        finally
        {
            SharedServer.Players = null;
        }
    }

    [Fact]
    public async Task In_the_world_the_first_click_on_the_window_s_cross_asks_and_the_second_closes()
    {
        await using var client = new ClientFixture().Settle("Patient");
        Assert.False(GameLoop.ConfirmClose!());
        Assert.True(GameLoop.ConfirmClose());
        try
        {
            SharedServer.Players = static () => 2;
            Assert.False(GameLoop.ConfirmClose()); // somebody has joined since, which the player doesn't know yet
            Assert.True(GameLoop.ConfirmClose());
        }
        finally
        {
            SharedServer.Players = null;
        }
    }
}
