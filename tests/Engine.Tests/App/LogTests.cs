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

    private sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("Input/output error");
    }
}
