using VQ.Net;

namespace VQ.UiKit;

/// <summary>
/// A window class that builds its dialogs from converted PC documents. A dialog is built whole each time that something
/// in it has changed:
/// <code>
/// Destroy(ref win);
/// if (!open || LegacyLayout.Load("EXIT") is not { } layout) return;
/// win = Frame(layout, "EXITDLG", Close);
/// Statics(layout, win);
/// Btn(layout, win, "EXIT_OK", Quit);
/// </code>
/// Builders take the document, the frame or a node inside it, and the control. A control that the document doesn't have
/// is left out.
/// </summary>
public abstract partial class LegacyKit
{
    // The PC's screen, which node 0 of every document is placed on.
    private const float PcWidth = 1024;
    private const float PcHeight = 768;
    private const float HeaderHeight = 19;

    protected LegacyKit(string name, int order)
    {
        Root = Ui.CreateRoot(name, order);
        Root.Rt.Add<UiTicker>().Tick = Tick;
    }

    public Ui.Root Root { get; }

    /// <summary>False once the root has been destroyed; the window's class then makes a new one.</summary>
    public bool Alive => Root.Rt.Alive;

    /// <summary>Where the windows find the connection to the game; set by whoever owns it.</summary>
    public static Func<GameClient?> Connection { get; set; } = static () => null;

    /// <summary>Whether the player is in the world. A test answers for itself.</summary>
    internal static Func<bool> InWorld { get; set; } = static () => Game?.State == GameState.InWorld;

    /// <summary>The connection to the game; null while there is none.</summary>
    protected static GameClient? Game => Connection();

    /// <summary>The window's step, once a frame.</summary>
    protected abstract void Tick();

    /// <summary>The one window of a class, made when it is first needed: <c>public static Exit I => The(ref i);</c></summary>
    protected static T The<T>(ref T? window) where T : LegacyKit, new() => window is { Alive: true } ? window : window = new T();

    /// <summary>Removes a dialog, if there is one, and forgets it.</summary>
    public static void Destroy(ref RectNode? node)
    {
        node?.Destroy();
        node = null;
    }

    /// <summary>Units of this root for one pixel of a dialog of some size.</summary>
    public float Scale(float w, float h)
    {
        var s = Root.Portrait ? Root.Width * 0.9f / w : Root.Height / PcHeight * (HudLayout.WindowsHud ? 1 : 1.25f);
        return Math.Min(s, Math.Min((Root.Width - 16) / w, (Root.Height - 16) / h));
    }

    /// <summary>
    /// The frame of a dialog, where it stood on the PC's screen or where the player has moved it. Controls are built into it.
    /// </summary>
    /// <param name="name">Also the name under which its place is remembered.</param>
    /// <param name="close">What the close button and Escape do; without it the dialog has no close button.</param>
    public RectNode Frame(LegacyLayout layout, string name, Action? close = null)
    {
        var place = layout.Point(0);
        var s = Scale(place.Width, place.Height);
        var win = Ui.Node(Root.Rt, name);
        Ui.Box(win,
            Math.Clamp(place.X * s + (Root.Width - PcWidth * s) / 2, 0, Math.Max(0, Root.Width - place.Width * s)),
            Math.Clamp(place.Y * s + (Root.Height - PcHeight * s) / 2, 0, Math.Max(0, Root.Height - place.Height * s)),
            place.Width, place.Height);
        win.Scale = new Vector3(s);
        layout.Basic(win, 0, -place.X, -place.Y, raycast: true);
        WindowMover.Window(win, name, HeaderHeight);
        AutoClose(layout, win, name, close);
        if (close != null) layout.Button(win, layout.Find("CMI_CLOSEBTN"), close);
        return win;
    }

    /// <summary>Raises this window above the others of its order.</summary>
    public void ToFront()
    {
        if (!Alive) return;
        Root.Rt.ToFront();
        Root.Canvas.Enabled = false;
        Root.Canvas.Enabled = true;
    }
}
