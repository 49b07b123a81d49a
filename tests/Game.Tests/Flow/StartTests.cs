/*
 * Runs the client's start and login against the server, content folder and settings file of a
 * ClientFixture. A test calls Begin, drives Flow as the screens would, waits with Until for a
 * state and reads the result from the scripted Front. Calling Begin again acts as the next start
 * of the program with the same settings file. Where a test looks at saved settings after a login
 * or an edit, Skip(1) comes first so that they are written.
 */
namespace VQ.Game.Tests.Flow;

public sealed class StartTests
{
    [Fact]
    public async Task Damaged_content_is_told_and_tried_again()
    {
        await using var client = new ClientFixture();
        var manifest = Path.Combine(client.ContentFolder, "content.json");
        var whole = File.ReadAllText(manifest);
        // The first 20 characters are no complete JSON, so loading fails and the flow stays in
        // Boot behind the dialog.
        File.WriteAllText(manifest, whole[..20]);
        client.Begin();
        Assert.StartsWith("ไม่สามารถโหลดข้อมูลเกมได้", client.Front.Dialog);
        Assert.Equal(FlowState.Boot, client.Flow.State);

        File.WriteAllText(manifest, whole);
        // Answering tries the load again, so the file has to be whole by then.
        client.Front.Answer();
        client.Until(FlowState.Login);
    }

    [Theory]
    [InlineData("https://play.example/get", "play.example")]
    [InlineData("https://play.example@other.example/play.example", "other.example")]
    [InlineData("file:///bin/sh", null)]
    [InlineData("https:// && calc", null)]
    public async Task An_application_that_is_too_old_leads_to_its_update_and_nowhere_else(string address, string? host)
    {
        await using var client = new ClientFixture();
        AutoTest.Active = true; // no browser opens
        try
        {
            var manifest = Path.Combine(client.ContentFolder, "content.json");
            // Puts an "app" entry before "format" that demands version 99.1, which is more than
            // the client has.
            File.WriteAllText(manifest,
                File.ReadAllText(manifest).Replace("\"format\"", $"\"app\":{{\"minVersion\":\"99.1\",\"url\":\"{address}\"}},\"format\""));
            client.Begin();
            Assert.Equal(FlowState.AppUpdate, client.Flow.State);
            Assert.Contains("99.1", client.Front.Dialog);
            var named = client.Front.Dialog!.Split('\n')[^1];
            Assert.Equal(host == null ? address : string.Format(Txt.AppUpdateHost, host), named);
            client.Front.Answer();
            Assert.Equal(host != null ? address : null, client.Flow.UpdateUrlOpened);
            // Answer has closed the dialog, so a text here means that the flow showed it again and
            // the player can't get past it.
            Assert.NotNull(client.Front.Dialog);
        }
        finally
        {
            // The flag is static; without this, later tests would run with it after a failure too.
            AutoTest.Active = false;
        }
    }

    [Fact]
    public async Task A_remembered_login_is_filled_in_at_the_next_start()
    {
        await using var client = new ClientFixture().Begin();
        client.Register("regular1", "secret99");
        client.Flow.OnLogin(new() { Id = "regular1", Password = "secret99", Remember = true });
        client.Until(FlowState.CharacterSelect);
        client.Skip(1);
        // The password is remembered, yet must not be readable in the file.
        Assert.DoesNotContain("secret99", client.SettingsText);

        client.Begin();
        Assert.Equal(("regular1", "secret99", true), (client.Front.Login.Id, client.Front.Login.Password, client.Front.Login.Remember));
        client.Front.Login.Remember = false;
        // Clearing the box takes effect without another login: the Id leaves the settings as well.
        client.Flow.OnLoginEdited(client.Front.Login);
        client.Skip(1);
        Assert.DoesNotContain("regular1", client.SettingsText);
        Assert.DoesNotContain("secret99", client.LogText);
    }

    [Fact]
    public async Task A_mistyped_password_leaves_the_remembered_one_and_an_empty_field()
    {
        await using var client = new ClientFixture().Begin();
        client.Register("regular1", "secret99");
        client.Flow.OnLogin(new() { Id = "regular1", Password = "secret99", Remember = true });
        client.Until(FlowState.CharacterSelect);
        client.Flow.OnLogout();
        client.Until(FlowState.Login);
        Assert.Equal("secret99", client.Front.Login.Password);

        // What was typed stays where the password isn't the reason.
        client.Server.Faults.RefuseNextLogin(Net.LoginError.NoRemainTime);
        // Both rounds send the same wrong password. The first is refused for lack of remaining
        // time, so the text stays; the second is refused for the password itself, which empties
        // the field.
        foreach (var left in new[] { "secret99x", "" })
        {
            client.Front.Login.Password = "secret99x";
            client.Flow.OnLogin(client.Front.Login);
            client.Until(FlowState.Login);
            Assert.Equal(left, client.Front.Login.Password);
        }
        // Coming back from another screen must not fill the remembered password in again.
        client.Flow.OnOpenRegister();
        client.Flow.OnBack();
        Assert.Equal("", client.Front.Login.Password);

        client.Skip(1);
        // The failed logins must not have overwritten the remembered password.
        client.Begin();
        Assert.Equal("secret99", client.Front.Login.Password);
    }

    [Fact]
    public async Task Two_clients_that_remember_logins_do_not_mix_up_passwords()
    {
        await using var client = new ClientFixture().Begin();
        client.Register("regular1", "secret99");
        // The same client logs in twice. After the first round the file is changed behind its
        // back, as if a second client had saved its own Id there. The second login must then write
        // Id and password together, or the file would pair careful1 with the password of regular1.
        for (var window = 1; window <= 2; window++)
        {
            client.Flow.OnLogin(new() { Id = "regular1", Password = "secret99", Remember = true });
            client.Until(FlowState.CharacterSelect);
            client.Flow.OnLogout();
            client.Until(FlowState.Login);
            client.Skip(1);
            if (window == 1) File.WriteAllText(Settings.FileName, client.SettingsText.Replace("regular1", "careful1"));
        }
        Settings.FileName = Settings.FileName; // the next start reads the file
        client.Begin();
        Assert.Equal(("regular1", "secret99"), (client.Front.Login.Id, client.Front.Login.Password));
    }

    [Fact]
    public async Task A_server_that_has_never_let_the_player_in_is_named_also_if_nothing_is_remembered()
    {
        await using var client = new ClientFixture().Begin();
        Assert.Equal("", client.Front.Notice);
        client.Register("careful1", "secret99");
        client.LogIn("careful1", "secret99");

        // The same server under another name counts as a new one, because the name given at the
        // start is what matters.
        StartOptions.Arguments = [.. StartOptions.Arguments.Select(argument => argument.Replace("127.0.0.1", "localhost"))];
        // The first start warns about the server. After a login there the second start doesn't,
        // although the Id stays empty because nothing is remembered.
        foreach (var notice in new[] { "! " + string.Format(Txt.NewServer, $"localhost:{client.Server.LoginPort}"), "" })
        {
            client.Begin();
            Assert.Equal((notice, ""), (client.Front.Notice, client.Front.Login.Id));
            client.LogIn("careful1", "secret99");
        }
    }

    [Fact]
    public async Task A_remembered_password_is_for_the_server_that_it_was_given_to()
    {
        await using var client = new ClientFixture().Begin();
        client.Register("regular1", "secret99");
        client.Flow.OnLogin(new() { Id = "regular1", Password = "secret99", Remember = true });
        client.Until(FlowState.CharacterSelect);
        client.Skip(1);

        var before = StartOptions.Arguments;
        StartOptions.Arguments = [.. before.Select(argument => argument.Replace("127.0.0.1", "localhost"))];
        client.Begin();
        // The Id is filled in for the other server as well, but the password is withheld and the
        // box is clear.
        Assert.Equal(("regular1", "", false), (client.Front.Login.Id, client.Front.Login.Password, client.Front.Login.Remember));
        Assert.Equal("! " + string.Format(Txt.NewServer, $"localhost:{client.Server.LoginPort}"), client.Front.Notice);
        client.LogIn("regular1", "secret99");
        client.Skip(1);

        // The player didn't ask to be remembered there, so the first server's login is still known.
        StartOptions.Arguments = before;
        client.Begin();
        Assert.Equal(("secret99", true), (client.Front.Login.Password, client.Front.Login.Remember));
    }

    [Fact]
    public async Task Readable_entries_of_damaged_settings_are_saved_at_once()
    {
        await using var client = new ClientFixture();
        // The text breaks off inside the value of "vq.b", so only the first entry is complete.
        File.WriteAllText(Settings.FileName, "{\n\"vq.guest.pw\": \"v2:secret\",\n\"vq.b\": \"x\n}");
        // Assigning the name to itself makes the next start read the file anew.
        Settings.FileName = Settings.FileName;
        client.Begin();
        // There is no Skip before this look: the rescued entry must be in the file as soon as
        // Begin returns.
        Assert.Contains("v2:secret", client.SettingsText);
    }
}
