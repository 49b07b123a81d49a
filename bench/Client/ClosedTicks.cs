using System.Collections;
using VQ.Engine;
using VQ.Game.Hud;
using VQ.Game.Systems;
using VQ.UiKit;

/// <summary>What the HUD, all windows and the features behind them do in a frame while no window is open.</summary>
internal sealed class ClosedTicks
{
    private const int Frames = 600, Crowd = 150;

    private readonly List<double> work = [];
    private long bytes;

    /// <summary>Runs their ticks itself for some seconds, in place of the scene, and measures them.</summary>
    public IEnumerator Watch()
    {
        var tickers = Scene.All<Component>().FindAll(component => component is UiTicker or HudLateStep or GameSystems && component.Running);
        foreach (var ticker in tickers) ticker.Enabled = false;
        GameLoop.TargetFrameRate = 60;
        for (var frame = 0; frame < Frames; frame++)
        {
            work.Add(Cost.OfThread(() => bytes += Cost.Bytes(Tick)));
            yield return null;
        }
        foreach (var ticker in tickers) ticker.Enabled = true;

        void Tick()
        {
            foreach (var ticker in tickers) ticker.InvokeSafely(Component.Moment.Frame);
            foreach (var ticker in tickers) ticker.InvokeSafely(Component.Moment.Late);
        }
    }

    /// <summary>Prints the figures. It poses a crowd for comparison, so the client must have ended.</summary>
    public void Print()
    {
        var posing = ActorBench.PosingTime(Crowd) / Cost.Frames;
        Figure.None($"bytes allocated by the ticks of the HUD, the features and all closed windows in {Frames} frames", bytes);
        Figure.AtMost($"their work in a frame, in times posing {Crowd} actors", work.Average() / posing, 1);
        Figure.Note($"that is {work.Average():0.000} ms against {posing:0.000} ms");
    }
}
