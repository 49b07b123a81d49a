namespace VQ.Game.Tests.Flow;

public sealed class GuestTests
{
    [Fact]
    public async Task A_guest_gets_an_account_that_this_device_keeps_for_the_next_time()
    {
        await using var road = new Road().Begin();
        road.Front.Login.Id = "halfTyped";

        road.Flow.OnGuest();
        road.Until(FlowState.CharacterSelect);
        Assert.Equal("halfTyped", road.Front.Login.Id);
        road.Create("Wanderer");
        road.Enter();
        var told = Assert.Single(road.Flow.Systems!.Lines.ChatLog).Text;
        Assert.StartsWith("[ระบบ] ไอดีผู้เล่นทดลองของคุณคือ g", told);
        await road.Server.DropAgentLinks();
        road.Until(FlowState.Login);

        road.Begin().Flow.OnGuest();
        road.Until(FlowState.CharacterSelect);
        Assert.Equal("Wanderer", Assert.Single(road.Flow.Characters.Cards).Name);
    }

    [Fact]
    public async Task Only_a_guest_whom_the_server_refuses_twice_is_registered_anew()
    {
        await using var road = new Road().Begin();
        road.Flow.OnGuest();
        road.Until(FlowState.CharacterSelect);
        road.Flow.OnLogout();
        road.Until(FlowState.Login);

        for (var refusals = 0; refusals < 2; refusals++)
        {
            road.Server.Faults.RefuseNextLogin(Net.LoginError.SecededAccount);
            road.Flow.OnGuest();
            Assert.Equal(FlowState.Connecting, road.Flow.State);
            road.Until(FlowState.Login);
            Assert.Equal("! บัญชีนี้ถูกยกเลิกแล้ว", road.Front.Notice);
        }
        road.Flow.OnGuest();
        Assert.Equal(FlowState.Register, road.Flow.State);
        road.Until(FlowState.CharacterSelect);
    }
}
