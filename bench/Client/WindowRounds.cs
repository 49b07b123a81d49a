using System.Collections;
using VQ.Game.AutoTests;

/// <summary>Opens and closes every window, and keeps the work of each opening.</summary>
internal sealed class WindowRounds(List<GameWindow> windows)
{
    private const int FirstStay = 12; // frames

    private readonly Dictionary<GameWindow, List<double>> work = windows.ToDictionary(window => window, _ => new List<double>());

    /// <summary>Each window stays until what it has asked for has come. If one of those frames takes longer, that counts.</summary>
    public IEnumerator OpenAllFirst()
    {
        foreach (var window in windows)
        {
            yield return Open(window);
            for (var frame = 0; frame < FirstStay; frame++)
            {
                var start = Cost.ThreadTime();
                yield return null;
                work[window][0] = Math.Max(work[window][0], Cost.ThreadTime() - start);
            }
            yield return Close(window);
        }
    }

    public IEnumerator OpenAll(int times)
    {
        for (var round = 0; round < times; round++)
            foreach (var window in windows)
            {
                yield return Open(window);
                yield return Close(window);
            }
    }

    public void Print()
    {
        Slowest($"work of opening the slowest of {windows.Count} windows for the first time", times => times[0], limit: 3);
        Slowest("the same later, as the median of its openings", times => times.Skip(1).Median(), limit: 1);
    }

    private void Slowest(string what, Func<List<double>, double> of, double limit)
    {
        var (window, times) = work.MaxBy(entry => of(entry.Value));
        Figure.AtMost($"{what}, in frames of 60 a second: {window.Name}", of(times) / Cost.Frame, limit);
    }

    // Some windows are built in the frame after the call, so two whole frames count, the world's share of them too.
    private IEnumerator Open(GameWindow window)
    {
        var start = Cost.ThreadTime();
        window.Open();
        yield return null;
        var opened = window.IsOpen();
        yield return null;
        opened |= window.IsOpen(); // a question of another player waits for its turn
        work[window].Add(Cost.ThreadTime() - start);
        if (!opened) throw new TestFailure($"the window {window.Name} did not open");
    }

    private static IEnumerator Close(GameWindow window)
    {
        window.Close();
        yield return null;
        if (window.IsOpen()) throw new TestFailure($"the window {window.Name} did not close");
    }
}
