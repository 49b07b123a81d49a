namespace VQ.Engine.Tests;

public sealed class SettingsTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("vq-settings").FullName;

    public void Dispose()
    {
        Settings.FileName = "";
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void What_was_saved_comes_back_with_its_type_and_any_name()
    {
        Settings.FileName = Path.Combine(folder, "s.json");
        Settings.Set("vq.layout.front สร้างตัวละคร~1 x", "ก\n\"b\"");
        Settings.Set("vq.n", 5);
        Settings.Set("vq.f", 1f);
        Assert.True(Settings.Save());

        Settings.FileName = Settings.FileName;
        Assert.Equal("ก\n\"b\"", Settings.Text("vq.layout.front สร้างตัวละคร~1 x"));
        Assert.Equal(5, Settings.Int("vq.n"));
        Assert.Equal(1f, Settings.Float("vq.f", 9));
        Assert.Equal(7, Settings.Int("vq.f", 7));
    }

    [Fact]
    public void Two_clients_on_one_machine_keep_each_others_settings()
    {
        Settings.FileName = Path.Combine(folder, "s.json");
        Settings.Set("vq.a", 1);
        Settings.Set("vq.gone", 1);
        Settings.Save();
        File.WriteAllText(Settings.FileName, """{"vq.a": 1, "vq.gone": 1, "vq.theirs": 2}""");
        Settings.Set("vq.a", 3);
        Settings.Delete("vq.gone");
        Settings.Save();

        Settings.FileName = Settings.FileName;
        Assert.Equal((3, 2, false), (Settings.Int("vq.a"), Settings.Int("vq.theirs"), Settings.Has("vq.gone")));
    }

    [Fact]
    public void A_damaged_file_is_set_aside_and_its_readable_entries_stay()
    {
        Settings.FileName = Path.Combine(folder, "s.json");
        Settings.Set("vq.a", 5);
        Settings.Set("vq.b", "x");
        Settings.Set("vq.guest.pw", "v2:secret");
        Settings.Save();
        var damaged = File.ReadAllText(Settings.FileName).Replace("\"x\"", "\"x");
        File.WriteAllText(Settings.FileName, damaged);

        Settings.FileName = Settings.FileName;
        Assert.Equal((5, "", "v2:secret"), (Settings.Int("vq.a"), Settings.Text("vq.b"), Settings.Text("vq.guest.pw")));
        Assert.Equal(damaged, File.ReadAllText(Settings.DamagedFile!));
        Assert.True(Settings.Save());

        Settings.FileName = Settings.FileName;
        Assert.Equal("v2:secret", Settings.Text("vq.guest.pw"));
        File.WriteAllText(Settings.FileName, "\0\0\0"); // while the client runs
        Settings.Set("vq.a", 6);
        Assert.True(Settings.Save());
        Assert.Equal("\0\0\0", File.ReadAllText(Settings.DamagedFile!));

        Settings.FileName = Settings.FileName;
        Assert.Equal((6, "v2:secret"), (Settings.Int("vq.a"), Settings.Text("vq.guest.pw")));
        Assert.Equal(3, Directory.GetFiles(folder).Length);
    }
}
