namespace VQ.Game.Tests.Flow;

public sealed class StartTests
{
    [Fact]
    public async Task Damaged_content_is_told_and_tried_again()
    {
        await using var road = new Road();
        var manifest = Path.Combine(road.ContentFolder, "content.json");
        var whole = File.ReadAllText(manifest);
        File.WriteAllText(manifest, whole[..20]);
        road.Begin();
        Assert.StartsWith("ไม่สามารถโหลดข้อมูลเกมได้", road.Front.Dialog);
        Assert.Equal(FlowState.Boot, road.Flow.State);

        File.WriteAllText(manifest, whole);
        road.Front.Answer();
        road.Until(FlowState.Login);
    }

    [Theory]
    [InlineData("https://play.example/get", "play.example")]
    [InlineData("https://play.example@other.example/play.example", "other.example")]
    [InlineData("file:///bin/sh", null)]
    [InlineData("https:// && calc", null)]
    public async Task An_application_that_is_too_old_leads_to_its_update_and_nowhere_else(string address, string? host)
    {
        await using var road = new Road();
        AutoTest.Active = true; // no browser opens
        try
        {
            var manifest = Path.Combine(road.ContentFolder, "content.json");
            File.WriteAllText(manifest,
                File.ReadAllText(manifest).Replace("\"format\"", $"\"app\":{{\"minVersion\":\"99.1\",\"url\":\"{address}\"}},\"format\""));
            road.Begin();
            Assert.Equal(FlowState.AppUpdate, road.Flow.State);
            Assert.Contains("99.1", road.Front.Dialog);
            var named = road.Front.Dialog!.Split('\n')[^1];
            Assert.Equal(host == null ? address : string.Format(Txt.AppUpdateHost, host), named);
            road.Front.Answer();
            Assert.Equal(host != null ? address : null, road.Flow.UpdateUrlOpened);
            Assert.NotNull(road.Front.Dialog);
        }
        finally
        {
            AutoTest.Active = false;
        }
    }

    [Fact]
    public async Task A_remembered_login_is_filled_in_at_the_next_start()
    {
        await using var road = new Road().Begin();
        road.Register("regular1", "secret99");
        road.Flow.OnLogin(new() { Id = "regular1", Password = "secret99", Remember = true });
        road.Until(FlowState.CharacterSelect);
        road.Skip(1);
        Assert.DoesNotContain("secret99", road.SettingsText);

        road.Begin();
        Assert.Equal(("regular1", "secret99", true), (road.Front.Login.Id, road.Front.Login.Password, road.Front.Login.Remember));
        road.Front.Login.Remember = false;
        road.Flow.OnLoginEdited(road.Front.Login);
        road.Skip(1);
        Assert.DoesNotContain("regular1", road.SettingsText);
        Assert.DoesNotContain("secret99", road.LogText);
    }

    [Fact]
    public async Task A_mistyped_password_leaves_the_remembered_one_and_an_empty_field()
    {
        await using var road = new Road().Begin();
        road.Register("regular1", "secret99");
        road.Flow.OnLogin(new() { Id = "regular1", Password = "secret99", Remember = true });
        road.Until(FlowState.CharacterSelect);
        road.Flow.OnLogout();
        road.Until(FlowState.Login);
        Assert.Equal("secret99", road.Front.Login.Password);

        // What was typed stays where the password isn't the reason.
        road.Server.Faults.RefuseNextLogin(Net.LoginError.NoRemainTime);
        foreach (var left in new[] { "secret99x", "" })
        {
            road.Front.Login.Password = "secret99x";
            road.Flow.OnLogin(road.Front.Login);
            road.Until(FlowState.Login);
            Assert.Equal(left, road.Front.Login.Password);
        }
        road.Flow.OnOpenRegister();
        road.Flow.OnBack();
        Assert.Equal("", road.Front.Login.Password);

        road.Skip(1);
        road.Begin();
        Assert.Equal("secret99", road.Front.Login.Password);
    }

    [Fact]
    public async Task Another_window_that_remembers_its_own_player_mixes_up_no_passwords()
    {
        await using var road = new Road().Begin();
        road.Register("regular1", "secret99");
        for (var window = 1; window <= 2; window++)
        {
            road.Flow.OnLogin(new() { Id = "regular1", Password = "secret99", Remember = true });
            road.Until(FlowState.CharacterSelect);
            road.Flow.OnLogout();
            road.Until(FlowState.Login);
            road.Skip(1);
            if (window == 1) File.WriteAllText(Settings.FileName, road.SettingsText.Replace("regular1", "careful1"));
        }
        Settings.FileName = Settings.FileName; // the next start reads the file
        road.Begin();
        Assert.Equal(("regular1", "secret99"), (road.Front.Login.Id, road.Front.Login.Password));
    }

    [Fact]
    public async Task A_server_that_has_never_let_the_player_in_is_named_also_if_nothing_is_remembered()
    {
        await using var road = new Road().Begin();
        Assert.Equal("", road.Front.Notice);
        road.Register("careful1", "secret99");
        road.LogIn("careful1", "secret99");

        StartOptions.Arguments = [.. StartOptions.Arguments.Select(argument => argument.Replace("127.0.0.1", "localhost"))];
        foreach (var notice in new[] { "! " + string.Format(Txt.NewServer, $"localhost:{road.Server.LoginPort}"), "" })
        {
            road.Begin();
            Assert.Equal((notice, ""), (road.Front.Notice, road.Front.Login.Id));
            road.LogIn("careful1", "secret99");
        }
    }

    [Fact]
    public async Task A_remembered_password_is_for_the_server_that_it_was_given_to()
    {
        await using var road = new Road().Begin();
        road.Register("regular1", "secret99");
        road.Flow.OnLogin(new() { Id = "regular1", Password = "secret99", Remember = true });
        road.Until(FlowState.CharacterSelect);
        road.Skip(1);

        var before = StartOptions.Arguments;
        StartOptions.Arguments = [.. before.Select(argument => argument.Replace("127.0.0.1", "localhost"))];
        road.Begin();
        Assert.Equal(("regular1", "", false), (road.Front.Login.Id, road.Front.Login.Password, road.Front.Login.Remember));
        Assert.Equal("! " + string.Format(Txt.NewServer, $"localhost:{road.Server.LoginPort}"), road.Front.Notice);
        road.LogIn("regular1", "secret99");
        road.Skip(1);

        // The player didn't ask to be remembered there, so the first server's login is still known.
        StartOptions.Arguments = before;
        road.Begin();
        Assert.Equal(("secret99", true), (road.Front.Login.Password, road.Front.Login.Remember));
    }

    [Fact]
    public async Task What_can_be_read_of_damaged_settings_is_saved_at_once()
    {
        await using var road = new Road();
        File.WriteAllText(Settings.FileName, "{\n\"vq.guest.pw\": \"v2:secret\",\n\"vq.b\": \"x\n}");
        Settings.FileName = Settings.FileName;
        road.Begin();
        Assert.Contains("v2:secret", road.SettingsText);
    }
}
