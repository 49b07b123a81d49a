using VQ.Game.AutoTests;

namespace VQ.Game.Flow;

/// <summary>The application, as a component of the object that everything hangs under. It starts the game.</summary>
public sealed partial class App : Component
{
    public static App? I { get; private set; }

    /// <summary>The client only shows a map; there is no game and no server.</summary>
    public static bool Offline { get; private set; }

    /// <summary>Once, when the window stands and before anything is drawn in it.</summary>
    public static void Launch()
    {
        if (Boot.Root != null) return;
        GameOptions.ApplyFrameRate();
        GameOptions.ApplyVSync();
        GameOptions.ApplyEconomy();
        GameLoop.RunInBackground = true;
        Boot.Root = new Node("VQ");
        Boot.Root.Add<App>();
    }

    protected override void OnCreated() => I = this;

    protected override void OnStarted()
    {
        if (Boot.HasArg("-offline"))
        {
            Start(ShowOffline());
            return;
        }
        Offline = false;
        Status = "game";
        GameFlow.Begin();
        AutoTest.StartIfRequested();
    }

    protected override void OnDestroyed()
    {
        if (I == this) I = null;
    }
}
