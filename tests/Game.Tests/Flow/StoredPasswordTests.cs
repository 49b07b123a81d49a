/*
 * Checks that passwords and remembered logins survive in the settings, protected by a key, and
 * that older or damaged entries are handled. xUnit makes a new instance for each test, so each
 * gets its own temporary folder. The constructor points the static paths of AppFolders and
 * Settings there, and Dispose takes them back before it deletes the folder. The tests then go
 * through StoredPassword or RememberedLogin and look at the raw setting or the files beneath.
 */
namespace VQ.Game.Tests.Flow;

public sealed class StoredPasswordTests : IDisposable
{
    private const string Key = "vq.login.pw";
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vq-secret");
    /// <summary>
    /// Field initialisers run before the constructor body, so this holds the old path before it is
    /// replaced.
    /// </summary>
    private readonly string persistent = AppFolders.Persistent;

    public StoredPasswordTests()
    {
        AppFolders.Persistent = folder.FullName;
        Settings.FileName = Path.Combine(folder.FullName, "settings.json");
    }

    public void Dispose()
    {
        AppFolders.Persistent = persistent;
        Settings.FileName = "";
        folder.Delete(recursive: true);
    }

    [Fact]
    public void A_password_comes_back_on_this_device_only_and_stands_nowhere_in_the_clear()
    {
        StoredPassword.Write(Key, "secret99");
        Assert.Equal("secret99", StoredPassword.Read(Key));
        Assert.NotEqual(StoredPassword.EncodePw("secret99"), Settings.Text(Key));
        Settings.SaveNow();
        foreach (var file in folder.GetFiles())
        {
            Assert.DoesNotContain("secret99", File.ReadAllText(file.FullName));
            if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, file.UnixFileMode);
        }
        if (OperatingSystem.IsWindows()) return;
        // Without its key file the stored text stands for one carried to another device: reading
        // must give an empty string and not throw.
        File.Delete(Path.Combine(folder.FullName, "login.key"));
        Assert.Equal("", StoredPassword.Read(Key));
    }

    [Fact]
    public void A_password_of_an_earlier_version_is_read_and_then_encrypted()
    {
        Settings.Set(Key, "IxQOExcCXBo="); // "secret99"
        Assert.Equal("secret99", StoredPassword.Read(Key));
        Assert.StartsWith("v2:", Settings.Text(Key));
        // The test does not call SaveNow here, so Read itself must have brought the new form to
        // disk.
        Assert.Contains("v2:", File.ReadAllText(Settings.FileName));
        Assert.Equal("secret99", StoredPassword.Read(Key));
    }

    [Fact]
    public void A_login_of_an_earlier_version_is_used_only_for_the_packaged_server()
    {
        RememberedLogin.Save(new() { Id = "regular1", Password = "secret99", Remember = true }, "game:1");
        Settings.Delete("vq.login.server");
        // The order matters: "game:1" gets nothing until it has been adopted, which happens after
        // the second round, so the third one finds the password.
        foreach (var (server, password) in new[] { ("game:1", ""), ("other:1", ""), ("game:1", "secret99") })
        {
            var form = new LoginForm();
            RememberedLogin.Fill(form, server);
            Assert.Equal(password, form.Password);
            if (server == "other:1") RememberedLogin.Adopt("game:1");
        }
    }

    [Fact]
    public void What_cannot_be_protected_for_a_moment_is_not_written_over()
    {
        if (OperatingSystem.IsWindows()) return; // the system keeps the key there
        const string fromEarlierVersion = "IxQOExcCXBo="; // "secret99"
        Settings.Set(Key, fromEarlierVersion);
        var key = Directory.CreateDirectory(Path.Combine(folder.FullName, "login.key")); // so that no key can be created
        Assert.Equal("secret99", StoredPassword.Read(Key));
        Assert.Equal(fromEarlierVersion, Settings.Text(Key));
        // With the directory out of the way a key can be created, and the next read converts the
        // entry that the failed attempt had left alone.
        key.Delete();
        Assert.Equal("secret99", StoredPassword.Read(Key));
        Assert.StartsWith("v2:", Settings.Text(Key));
    }

    [Theory]
    [InlineData("")]
    [InlineData("not Base64")]
    [InlineData("v2:")]
    [InlineData("v2:AAAA")]
    [InlineData("v2:AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA")]
    public void An_unreadable_stored_password_counts_as_none(string stored)
    {
        Settings.Set(Key, stored);
        Assert.Equal("", StoredPassword.Read(Key));
    }
}
