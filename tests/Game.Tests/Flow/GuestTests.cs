using VQ.Net.Tests;

namespace VQ.Game.Tests.Flow;

public sealed class GuestTests
{
    [Fact]
    public async Task A_guest_gets_an_account_that_this_device_keeps_for_the_next_time()
    {
        await using var client = new ClientFixture().Begin();
        client.Front.Login.Id = "halfTyped";

        client.Flow.OnGuest();
        client.Until(FlowState.CharacterSelect);
        Assert.Equal("halfTyped", client.Front.Login.Id);
        client.Create("Wanderer");
        client.Enter();
        var told = Assert.Single(client.Flow.Systems!.Lines.ChatLog).Text;
        Assert.StartsWith("[ระบบ] ไอดีผู้เล่นทดลองของคุณคือ g", told);
        await client.Server.DropAgentLinks();
        client.Until(FlowState.Login);

        client.Begin().Flow.OnGuest();
        client.Until(FlowState.CharacterSelect);
        Assert.Equal("Wanderer", Assert.Single(client.Flow.Characters.Cards).Name);
    }

    [Fact]
    public async Task A_guest_is_told_when_the_disk_has_refused_their_password()
    {
        await using var client = new ClientFixture().Begin();
        var noFolder = Settings.FileName + ".blocked";
        File.WriteAllText(noFolder, "");
        Settings.FileName = Path.Combine(noFolder, "settings.json");
        client.Flow.OnGuest();
        client.Until(FlowState.CharacterSelect);
        client.Create("Wanderer");
        client.Enter();
        Assert.EndsWith("เขียนการตั้งค่าลงเครื่องไม่ได้ ใช้ได้จนกว่าจะปิดเกม", client.Flow.Systems!.Lines.ChatLog[^1].Text);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Only_a_guest_that_another_client_on_this_device_uses_is_skipped(bool playsHere)
    {
        await using var client = new ClientFixture().Begin();
        client.Flow.OnGuest();
        client.Until(FlowState.CharacterSelect);
        client.Create("Wanderer");
        var server = client.Flow.Server!;
        var first = GuestAccount.At(server, null);
        var other = new GuestClaim();
        Assert.False(other.Take(first));

        client.Begin(); // ends the connection and the claim
        var (id, password) = (first.Load()!.Id, first.Load()!.Password);
        if (playsHere) Assert.True(other.Take(first));
        var elsewhere = new Net.VqClient(new FakeLookups());
        elsewhere.Start("127.0.0.1", server.Port, id, password);
        client.Until(() =>
        {
            elsewhere.Poll();
            return elsewhere.Game.State == Net.GameState.CharacterSelect;
        }, "the other connection");

        client.Flow.OnGuest();
        if (!playsHere)
        {
            client.Until(() => client.Front.Dialog != null, "the question");
            Assert.Equal(Txt.OverlapAsk, client.Front.Dialog);
            client.Frames(2);
            Assert.False(other.Take(first)); // the guest is this client's while the player thinks
            client.Front.Answer();
        }
        client.Until(FlowState.CharacterSelect);
        Assert.Equal((playsHere ? 0 : 1, playsHere), (client.Flow.Characters.Cards.Count, first.Next().Load() != null));
        Assert.Equal(id, first.Load()!.Id);
        Assert.Equal(playsHere, other.Take(first));
        other.Release();
        elsewhere.Close();
    }

    [Fact]
    public async Task A_guest_that_another_client_has_stored_meanwhile_is_kept()
    {
        await using var client = new ClientFixture().Begin();
        var server = client.Flow.Server!;
        client.Flow.OnGuest();
        Assert.Equal(FlowState.Register, client.Flow.State);
        var theirs = new LoginForm { Id = "gTheirs1", Password = "secret99" };
        var key = $"vq.guest.{server.Host}.{server.Port}";
        var password = StoredPassword.EncodePw(theirs.Password);
        File.WriteAllText(Settings.FileName, $$"""{"{{key}}.id": "{{theirs.Id}}", "{{key}}.pw": "{{password}}"}""");
        client.Until(FlowState.CharacterSelect);

        Settings.FileName = Settings.FileName; // read again, as at the next start
        var guest = GuestAccount.At(server, null);
        Assert.Equal((theirs.Id, true), (guest.Load()!.Id, guest.Next().Load() != null));
    }

    [Fact]
    public async Task Only_a_guest_whom_the_server_refuses_twice_is_registered_again()
    {
        await using var client = new ClientFixture().Begin();
        client.Flow.OnGuest();
        client.Until(FlowState.CharacterSelect);
        client.Flow.OnLogout();
        client.Until(FlowState.Login);

        for (var refusals = 0; refusals < 2; refusals++)
        {
            client.Server.Faults.RefuseNextLogin(Net.LoginError.SecededAccount);
            client.Flow.OnGuest();
            Assert.Equal(FlowState.Connecting, client.Flow.State);
            client.Until(FlowState.Login);
            Assert.Equal("! บัญชีนี้ถูกยกเลิกแล้ว", client.Front.Notice);
        }
        client.Flow.OnGuest();
        Assert.Equal(FlowState.Register, client.Flow.State);
        client.Until(FlowState.CharacterSelect);
        Assert.Single(Directory.GetFiles(AppFolders.Persistent, $"*guest*{client.Flow.Server!.Port}*.lock")); // not one for each account
    }
}
