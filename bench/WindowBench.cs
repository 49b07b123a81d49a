using VQ.Engine;
using VQ.UiKit;

/// <summary>What it costs to rebuild a window, as happens after each change; without the drawing.</summary>
internal static class WindowBench
{
    private const int Nodes = 300;
    private const int Rounds = 200;

    public static void Run()
    {
        Window.Open("bench", 1280, 720);
        var root = Ui.CreateRoot("Bench", 9);
        RectNode? window = null;
        var time = Enumerable.Range(0, Rounds).Select(round => Cost.OfThread(() =>
        {
            window?.Destroy();
            window = Build(root.Rt, round);
            Scene.Step();
            root.Canvas.Batch();
        })).Median();
        Figure.AtMost($"window of {Nodes} nodes built anew, in frames of 60 a second", time / Cost.Frame, 1);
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
