using System.Diagnostics;
using VQ.Engine;
using VQ.UiKit;

/// <summary>What it costs to build a window anew, as windows are after each change: all but the drawing, which is the same every frame.</summary>
internal static class WindowBench
{
    private const int Nodes = 300;
    private const int Rounds = 200;
    private const double FrameMilliseconds = 1000.0 / 60;

    public static void Run()
    {
        if (!Window.IsOpen) Window.Open("bench", 1280, 720);
        var root = Ui.CreateRoot("Bench", 9);
        var times = new double[Rounds];
        RectNode? window = null;
        for (var round = 0; round < Rounds; round++)
        {
            var start = Stopwatch.GetTimestamp();
            window?.Destroy();
            window = Build(root.Rt, round);
            Scene.Step();
            root.Canvas.Batch();
            times[round] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        Figure.AtMost($"window of {Nodes} nodes built anew, in frames of 60 a second", times[Rounds / 2] / FrameMilliseconds, 1);
        Scene.Clear();
    }

    private static RectNode Build(Node root, int round)
    {
        var window = Ui.Window(root, "window").Rt;
        Ui.Box(window, 100, 50, 1000, 600);
        // A row is a picture, a text, and a button with its own text.
        for (var row = 0; row < Nodes / 4; row++)
        {
            var (x, y) = (10 + row % 3 * 330, 10 + row / 3 * 24);
            Ui.Box(Ui.Slot(window, "icon").Rt, x, y, 22, 22);
            Ui.Box(Ui.Label(window, $"ผู้กล้าคนที่ {row + round}", 14, Ui.TextMain).Rt, x + 30, y, 160, 22);
            Ui.Box(Ui.SecondaryButton(window, "เชิญ", null, 14).Rt, x + 200, y, 80, 22);
        }
        return window;
    }
}
