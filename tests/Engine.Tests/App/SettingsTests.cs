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
    public void A_damaged_file_gives_the_defaults_and_can_be_written_again()
    {
        Settings.FileName = Path.Combine(folder, "s.json");
        File.WriteAllText(Settings.FileName, "{\"vq.n\": 5");
        Assert.Equal(3, Settings.Int("vq.n", 3));
        Settings.Set("vq.n", 4);
        Assert.True(Settings.Save());
    }
}
