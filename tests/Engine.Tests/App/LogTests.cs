namespace VQ.Engine.Tests;

public sealed class LogTests
{
    [Fact]
    public void A_full_disk_and_a_closed_terminal_cost_lines_but_not_the_game()
    {
        var terminal = Console.Error;
        var folder = Directory.CreateTempSubdirectory("vq-log").FullName;
        var full = OperatingSystem.IsLinux() ? "/dev/full" : Path.Combine(folder, "early.txt");
        var heard = new List<string>();
        void Hear(LogLevel _, string text) => heard.Add(text);
        Log.Written += Hear;
        try
        {
            Console.SetError(new ClosedTerminal());
            Log.OpenFile(full);
            Log.Info("lost");
            Log.OpenFile(Path.Combine(folder, "log.txt"));
            Log.Info("kept");
        }
        finally
        {
            Log.Written -= Hear;
            Console.SetError(terminal);
            Log.OpenFile(Path.Combine(folder, "unused.txt"));
        }
        Assert.Equal(["lost", "kept"], heard);
        Assert.EndsWith(" kept", File.ReadLines(Path.Combine(folder, "log.txt")).Single());
    }

    [Fact]
    public void The_log_of_the_start_before_stays_and_a_second_window_writes_its_own()
    {
        var before = StartOptions.Arguments;
        var folder = Directory.CreateTempSubdirectory("vq-log").FullName;
        try
        {
            File.WriteAllText(Path.Combine(folder, "log.txt"), "the crash");
            StartOptions.Arguments = ["-logFile", Path.Combine(folder, "log.txt")];
            LogFile.Open();
            LogFile.Open();
            Assert.Equal("the crash", File.ReadAllText(Path.Combine(folder, "log.old.txt")));
            Assert.Contains("[VQ] program ", File.ReadAllText(LogFile.Current!));

            // Seen from this window, a log that another one holds is not to be touched.
            using var other = new FileStream(Path.Combine(folder, "other.txt"), FileMode.Create, FileAccess.Write, FileShare.Read);
            other.Write("its lines"u8);
            other.Flush();
            StartOptions.Arguments = ["-logFile", Path.Combine(folder, "other.txt")];
            LogFile.Open();
            Assert.Equal("other-2.txt", Path.GetFileName(LogFile.Current));
            Assert.False(File.Exists(Path.Combine(folder, "other.old.txt")));
        }
        finally
        {
            StartOptions.Arguments = before;
            Log.OpenFile(Path.Combine(folder, "unused.txt"));
        }
    }

    private sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("Input/output error");
    }
}
