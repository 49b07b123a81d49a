/*
 * Drives the static Log and LogFile with real files in temporary folders and a replaced
 * Console.Error. The terminal, the listeners, the start arguments and the open log file belong to
 * the whole process, so each test puts back what it changed in a finally block. Where a log file
 * was opened, the log ends on an unused one, so that later lines of other tests don't reach the
 * files checked here.
 */
namespace VQ.Engine.Tests;

public sealed class LogTests
{
    [Fact]
    public void A_full_disk_and_a_closed_terminal_cost_lines_but_not_the_game()
    {
        var terminal = Console.Error;
        var folder = Directory.CreateTempSubdirectory("vq-log").FullName;
        // On Linux every write to /dev/full fails for lack of space. Elsewhere an ordinary file
        // takes its place, and only the terminal fails.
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
        // Single also shows that the lost line isn't written late into the new file.
        Assert.EndsWith(" kept", File.ReadLines(Path.Combine(folder, "log.txt")).Single());
    }

    [Fact]
    public void What_others_write_can_neither_control_the_terminal_nor_pass_for_a_line_of_the_log()
    {
        var terminal = Console.Error;
        using var screen = new StringWriter { NewLine = "\n" };
        try
        {
            Console.SetError(screen);
            // ESC, BEL and the one-character CSI (U+009B) must each turn into U+FFFD. The line
            // break gets four spaces after it, so that the forged "error:" can't begin a line.
            Log.Info("no command \".a\u001b]52;c;cm0=\u0007\u009b2J\r\nerror: the disk is full\"");
        }
        finally
        {
            Console.SetError(terminal);
        }
        Assert.Equal("no command \".a\uFFFD]52;c;cm0=\uFFFD\uFFFD2J\n    error: the disk is full\"\n", screen.ToString());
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
            // A second call in the same process must not move the log again, or "the crash" would
            // be gone from log.old.txt.
            LogFile.Open();
            Assert.Equal("the crash", File.ReadAllText(Path.Combine(folder, "log.old.txt")));
            Assert.Contains("[VQ] program ", File.ReadAllText(LogFile.Current!));

            // Seen from this window, a log that another one holds is not to be touched.
            using var other = new FileStream(Path.Combine(folder, "other.txt"), FileMode.Create, FileAccess.Write, FileShare.Read);
            other.Write("its lines"u8);
            other.Flush();
            if (!OperatingSystem.IsWindows())
            {
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(LogFile.Current!));
                File.WriteAllText(Path.Combine(folder, "terminal"), "what it shows");
                // The target is relative to the link's own folder. Such a link has to be written
                // through, not renamed like an old log.
                var link = File.CreateSymbolicLink(Path.Combine(folder, "stdout"), "terminal").FullName; // as /dev/stdout is
                StartOptions.Arguments = ["-logFile", link];
                LogFile.Open();
                Assert.Equal(link, LogFile.Current);
                Assert.True(File.Exists(link));
            }
            StartOptions.Arguments = ["-logFile", Path.Combine(folder, "other.txt")];
            LogFile.Open();
            // The held file is neither written nor renamed; the name gets a number instead.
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
