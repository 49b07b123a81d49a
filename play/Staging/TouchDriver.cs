using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using VQ.Engine;

namespace VQ.Play;

/// <summary>Simulates a player's finger: reads in the log what a scenario wants touched, and touches the screen there.</summary>
internal static class TouchDriver
{
    private const string Mark = "[VQAUTO] ";
    private const int Finger = 0, DragFrames = 6;
    private const float StickPush = 60; // pixels

    // The log doesn't say where the button for the full screen is: a player sees it in the lower right corner.
    private static readonly Vector2 fullScreenButton = new(-106, 24); // on a screen of 720 lines

    public static IEnumerator Play(TestStage stage)
    {
        var requests = new ConcurrentQueue<string>();
        Log.Written += (_, line) =>
        {
            if (line.StartsWith(Mark, StringComparison.Ordinal)) requests.Enqueue(line[Mark.Length..]);
        };
        var stick = Vector2.Zero;
        while (true)
        {
            yield return null;
            if (!requests.TryDequeue(out var request)) continue;
            switch (Run.Words(request))
            {
                case ["phone", "fullscreen", ..]:
                    yield return Tap(new Vector2(Screen.Width, 0) + fullScreenButton * (Screen.Height / 720f));
                    break;
                case ["slot", "tap", var x, var y, ..]:
                    yield return Tap(Point(x, y));
                    break;
                case ["slot", "drag", var x, var y, var toX, var toY, ..]:
                    yield return Slide(Point(x, y), Point(toX, toY));
                    Input.FeedTouch(Finger, TouchPhase.Ended, Point(toX, toY));
                    break;
                case ["slot", "stick", var x, var y, var run, ..]:
                    // There and back again, so that the hero stays on open ground.
                    stick = Point(x, y) + new Vector2(run == "0" ? StickPush : -StickPush, 0);
                    yield return Slide(Point(x, y), stick);
                    break;
                case ["lightfoot", "running", ..]:
                    Input.FeedTouch(Finger, TouchPhase.Ended, stick);
                    break;
            }
        }
    }

    /// <summary>The log counts from the upper left corner, input from the lower left.</summary>
    private static Vector2 Point(string x, string y) =>
        new(float.Parse(x, CultureInfo.InvariantCulture), Screen.Height - float.Parse(y, CultureInfo.InvariantCulture));

    private static IEnumerator Tap(Vector2 at)
    {
        Input.FeedTouch(Finger, TouchPhase.Began, at);
        yield return null;
        Input.FeedTouch(Finger, TouchPhase.Ended, at);
    }

    /// <summary>The finger stays down at the end.</summary>
    private static IEnumerator Slide(Vector2 from, Vector2 to)
    {
        Input.FeedTouch(Finger, TouchPhase.Began, from);
        for (var frame = 1; frame <= DragFrames; frame++)
        {
            yield return null;
            Input.FeedTouch(Finger, TouchPhase.Moved, Vector2.Lerp(from, to, (float)frame / DragFrames));
        }
        yield return null;
    }
}
