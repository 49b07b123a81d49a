/// <summary>Prints one figure against its limit, and remembers whether any has missed it.</summary>
internal static class Figure
{
    public static int Missed { get; private set; }

    public static void AtMost(string what, double measured, double limit) => Print(what, measured, limit, Shown(measured) <= limit);

    public static void AtLeast(string what, double measured, double limit) => Print(what, measured, limit, Shown(measured) >= limit);

    /// <summary>Prints a count that must be 0.</summary>
    public static void None(string what, long count) => Print($"{what} | {count} | 0", count == 0);

    /// <summary>Prints an explanation of a figure, without a limit.</summary>
    public static void Note(string text) => Console.WriteLine($"{text} | |");

    private static double Shown(double measured) => Math.Round(measured, 2);

    private static void Print(string what, double measured, double limit, bool kept) =>
        Print($"{what} | {measured:0.00} | {limit:0.00}", kept);

    private static void Print(string line, bool kept)
    {
        if (!kept) Missed++;
        Console.WriteLine(kept ? line : $"{line} | MISSED");
    }
}
