/*
 * Exercises Settings against real files, with the test playing the other client by writing the
 * file or holding its lock. Set and Delete change values in memory, Save hands them to a worker,
 * and SaveNow waits and tells whether they were written. Assigning FileName, even to itself,
 * finishes pending saves, drops what is in memory and makes the next read come from the file,
 * which stands for a restart. FileName and LongestWait are static, so Dispose resets them before
 * it deletes the test's folder.
 */
namespace VQ.Engine.Tests;

public sealed class SettingsTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("vq-settings").FullName;
    private readonly TimeSpan longestWait = Settings.LongestWait;

    public void Dispose()
    {
        Settings.LongestWait = longestWait;
        Settings.FileName = "";
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void What_was_saved_comes_back_with_its_type_and_any_name()
    {
        Settings.FileName = Path.Combine(folder, "s.json");
        // The name has spaces and Thai letters, the value a line break and quotes, so both depend
        // on correct escaping in the JSON.
        Settings.Set("vq.layout.front สร้างตัวละคร~1 x", "ก\n\"b\"");
        Settings.Set("vq.n", 5);
        Settings.Set("vq.f", 1f);
        Assert.True(Settings.SaveNow());

        Settings.FileName = Settings.FileName;
        Assert.Equal("ก\n\"b\"", Settings.Text("vq.layout.front สร้างตัวละคร~1 x"));
        Assert.Equal(5, Settings.Int("vq.n"));
        Assert.Equal(1f, Settings.Float("vq.f", 9));
        // A float isn't converted for Int, even when it is whole: the 1 that was saved gives way
        // to the fallback 7.
        Assert.Equal(7, Settings.Int("vq.f", 7));
    }

    [Fact]
    public void Two_clients_on_one_machine_keep_each_others_settings()
    {
        Settings.FileName = Path.Combine(folder, "s.json");
        Settings.Set("vq.a", 1);
        Settings.Set("vq.gone", 1);
        Settings.SaveNow();
        // The other client's write still has the old values. Saving must merge only what changed
        // here since the last save: vq.a becomes 3, vq.gone goes, and vq.theirs stays though this
        // client never read it.
        File.WriteAllText(Settings.FileName, """{"vq.a": 1, "vq.gone": 1, "vq.theirs": 2}""");
        Settings.Set("vq.a", 3);
        Settings.Delete("vq.gone");
        Settings.SaveNow();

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
        Settings.SaveNow();
        // Without its closing quote the value of vq.b runs on and the file is no longer valid
        // JSON. The entries before and after it must still be found.
        var damaged = File.ReadAllText(Settings.FileName).Replace("\"x\"", "\"x");
        File.WriteAllText(Settings.FileName, damaged);

        Settings.FileName = Settings.FileName;
        Assert.Equal((5, "", "v2:secret"), (Settings.Int("vq.a"), Settings.Text("vq.b"), Settings.Text("vq.guest.pw")));
        Assert.Equal(damaged, File.ReadAllText(Settings.DamagedFile!));
        Assert.True(Settings.SaveNow());

        Settings.FileName = Settings.FileName;
        Assert.Equal("v2:secret", Settings.Text("vq.guest.pw"));
        // Nothing can be recovered from this content, so the save has to write all that the client
        // has in memory, with the password that it didn't change, and not just vq.a.
        File.WriteAllText(Settings.FileName, "\0\0\0"); // while the client runs
        Settings.Set("vq.a", 6);
        Assert.True(Settings.SaveNow());
        Assert.Equal("\0\0\0", File.ReadAllText(Settings.DamagedFile!));

        Settings.FileName = Settings.FileName;
        Assert.Equal((6, "v2:secret"), (Settings.Int("vq.a"), Settings.Text("vq.guest.pw")));
        // The settings and two damaged copies: the second copy must not replace the first.
        Assert.Equal(3, Directory.GetFiles(folder, "s.json*").Length);
    }

    [Fact]
    public void What_another_client_writes_at_the_same_moment_is_kept()
    {
        Settings.FileName = Path.Combine(folder, "s.json");
        Settings.Set("vq.ours", 1);
        using (SettingsFile.AcquireLock(Settings.FileName, SettingsFile.Patience)) // the other client has read the file
        {
            // Save returns at once although the lock is taken; the worker has to wait for it and
            // then read the file again before it writes.
            Settings.Save();
            Thread.Sleep(100); // in which this one would write, if it didn't wait
            File.WriteAllText(Settings.FileName, """{"vq.theirs": 2}""");
        }
        Assert.True(Settings.SaveNow());

        Settings.FileName = Settings.FileName;
        Assert.Equal((1, 2), (Settings.Int("vq.ours"), Settings.Int("vq.theirs")));
    }

    [Fact]
    public void A_client_that_keeps_the_lock_delays_saving_but_not_the_player()
    {
        Settings.FileName = Path.Combine(folder, "s.json");
        // Short, so that SaveNow gives up soon; the lock isn't released before the block ends.
        Settings.LongestWait = TimeSpan.FromSeconds(0.1);
        using (SettingsFile.AcquireLock(Settings.FileName, SettingsFile.Patience))
        {
            Settings.Set("vq.login.ours", 1);
            Assert.False(Settings.SaveNow()); // true if it waited until the worker writes without the lock
            File.WriteAllText(Settings.FileName, """{"vq.login.ours": 0, "vq.login.theirs": 2}""");
            // Refresh takes over what the file has under this prefix, except where a change of
            // this client is still unsaved: ours stays 1 and not 0, theirs becomes 2.
            Settings.Refresh("vq.login.");
            Assert.Equal((1, 2), (Settings.Int("vq.login.ours"), Settings.Int("vq.login.theirs")));
        }
        // With the lock free again, the worker can write what SaveNow had to leave.
        Settings.FinishWriting();

        Settings.FileName = Settings.FileName;
        Assert.Equal((1, 2), (Settings.Int("vq.login.ours"), Settings.Int("vq.login.theirs")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_client_that_starts_while_another_replaces_damaged_settings_reads_the_new_ones(bool missing)
    {
        Settings.FileName = Path.Combine(folder, "s.json");
        File.WriteAllText(Settings.FileName, "{\"vq.a\": 5,\n\"vq.b\": \"x}");
        var other = SettingsFile.AcquireLock(Settings.FileName, SettingsFile.Patience);
        // Two moments of the same replacement: the damaged file has already been moved away, or it
        // is still there when this client first looks.
        if (missing) SetAside();
        var replacing = new Thread(() => // on a thread of its own, it needn't wait for other tests
        {
            Thread.Sleep(100); // in which this client finds the file damaged or missing
            if (!missing) SetAside();
            File.WriteAllText(Settings.FileName, """{"vq.a": 5}""");
            other!.Dispose();
        });
        replacing.Start();
        Assert.Equal(5, Settings.Int("vq.a"));
        replacing.Join();
        // The damaged file would yield 5 for vq.a as well. That this client set nothing aside
        // shows that it waited for the lock and read the new file.
        Assert.Null(Settings.DamagedFile);
        Assert.Equal(2, Directory.GetFiles(folder, "s.json*").Length);

        static void SetAside() => File.Move(Settings.FileName, Settings.FileName + ".damaged");
    }

    [Fact]
    public void Whatever_is_saved_in_quick_succession_ends_with_the_newest()
    {
        Settings.FileName = Path.Combine(folder, "s.json");
        // The last i for the names 0 to 6 are 294 to 300 in that order. 295 and 300 are divisible
        // by 5, so names 1 and 6 end deleted and read as 0.
        for (var i = 1; i <= 300; i++)
        {
            Settings.Set($"vq.{i % 7}", i);
            if (i % 5 == 0) Settings.Delete($"vq.{i % 7}");
            Settings.Save();
        }
        Settings.Set("vq.unsaved", 1);
        Settings.Save();
        // Changed after Save, so it must not slip into the write that may still be under way.
        Settings.Set("vq.unsaved", 2);

        Settings.FileName = Settings.FileName;
        Assert.Equal(1, Settings.Int("vq.unsaved"));
        Assert.Equal([294, 0, 296, 297, 298, 299, 0], Enumerable.Range(0, 7).Select(i => Settings.Int($"vq.{i}")));
    }

    [Fact]
    public void A_failed_save_is_made_up_for_by_the_next_one()
    {
        // A file where the folder should be makes each attempt to write fail.
        var blocked = Path.Combine(folder, "not a folder");
        File.WriteAllText(blocked, "");
        Settings.FileName = Path.Combine(blocked, "s.json");
        Settings.Set("vq.a", 1);
        Assert.False(Settings.SaveNow());
        File.Delete(blocked);
        // No Set comes in between: the failed save must have left vq.a marked as unsaved.
        Assert.True(Settings.SaveNow());

        Settings.FileName = Settings.FileName;
        Assert.Equal(1, Settings.Int("vq.a"));
    }
}
