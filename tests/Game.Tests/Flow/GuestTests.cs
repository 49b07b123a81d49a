using VQ.Net.Tests;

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
    public async Task A_guest_is_told_when_the_disk_has_refused_their_password()
    {
        await using var road = new Road().Begin();
        var noFolder = Settings.FileName + ".blocked";
        File.WriteAllText(noFolder, "");
        Settings.FileName = Path.Combine(noFolder, "settings.json");
        road.Flow.OnGuest();
        road.Until(FlowState.CharacterSelect);
        road.Create("Wanderer");
        road.Enter();
        Assert.EndsWith("เขียนการตั้งค่าลงเครื่องไม่ได้ ใช้ได้จนกว่าจะปิดเกม", road.Flow.Systems!.Lines.ChatLog[^1].Text);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Only_a_guest_that_another_client_on_this_device_uses_is_skipped(bool playsHere)
    {
        await using var road = new Road().Begin();
        road.Flow.OnGuest();
        road.Until(FlowState.CharacterSelect);
        road.Create("Wanderer");
        var server = road.Flow.Server!;
        var first = GuestAccount.At(server, null);
        var other = new GuestClaim();
        Assert.False(other.Take(first));

        road.Begin(); // ends the connection and the claim
        var (id, password) = (first.Load()!.Id, first.Load()!.Password);
        if (playsHere) Assert.True(other.Take(first));
        var elsewhere = new Net.VqClient(new FakeLookups());
        elsewhere.Start("127.0.0.1", server.Port, id, password);
        road.Until(() =>
        {
            elsewhere.Poll();
            return elsewhere.Game.State == Net.GameState.CharacterSelect;
        }, "the other connection");

        road.Flow.OnGuest();
        if (!playsHere)
        {
            road.Until(() => road.Front.Dialog != null, "the question");
            Assert.Equal(Txt.OverlapAsk, road.Front.Dialog);
            road.Frames(2);
            Assert.False(other.Take(first)); // the guest is this client's while the player thinks
            road.Front.Answer();
        }
        road.Until(FlowState.CharacterSelect);
        Assert.Equal((playsHere ? 0 : 1, playsHere), (road.Flow.Characters.Cards.Count, first.Next().Load() != null));
        Assert.Equal(id, first.Load()!.Id);
        Assert.Equal(playsHere, other.Take(first));
        other.Release();
        elsewhere.Close();
    }

    [Fact]
    public async Task A_guest_that_another_client_has_stored_meanwhile_is_kept()
    {
        await using var road = new Road().Begin();
        var server = road.Flow.Server!;
        road.Flow.OnGuest();
        Assert.Equal(FlowState.Register, road.Flow.State);
        var theirs = new LoginForm { Id = "gTheirs1", Password = "secret99" };
        var key = $"vq.guest.{server.Host}.{server.Port}";
        var password = StoredPassword.EncodePw(theirs.Password);
        File.WriteAllText(Settings.FileName, $$"""{"{{key}}.id": "{{theirs.Id}}", "{{key}}.pw": "{{password}}"}""");
        road.Until(FlowState.CharacterSelect);

        Settings.FileName = Settings.FileName; // read again, as at the next start
        var guest = GuestAccount.At(server, null);
        Assert.Equal((theirs.Id, true), (guest.Load()!.Id, guest.Next().Load() != null));
    }

    [Fact]
    public async Task Only_a_guest_whom_the_server_refuses_twice_is_registered_again()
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
        Assert.Single(Directory.GetFiles(AppFolders.Persistent, $"*guest*{road.Flow.Server!.Port}*.lock")); // not one for each account
    }
}
