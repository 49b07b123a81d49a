namespace VQ.SampleContent;

/// <summary>One line on a terminal that tells how far the work is. A file or a pipe gets only its last state.</summary>
public sealed class ProgressLine : IDisposable
{
    private const int Width = 60;

    private string line = "";

    public void Show(float share, string what)
    {
        line = share < 1 ? $"{share * 100,3:0} % {what}" : "100 %";
        if (!Console.IsOutputRedirected) Console.Write($"\r{line.PadRight(Width)[..Width]}");
    }

    public void Dispose()
    {
        if (line.Length > 0) Console.WriteLine(Console.IsOutputRedirected ? line : "");
    }
}
