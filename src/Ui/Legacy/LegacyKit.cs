using VQ.Net;

namespace VQ.UiKit;

/// <summary>
/// A root with dialogs that are built from layout documents, each a <see cref="LegacyWindow"/>. A dialog is built whole each time
/// that something in it has changed; its lists stay where they were, and its fields keep keyboard, caret and typed text.
/// Builders take the document, the frame or a node inside it, and the control. A control that the document doesn't have
/// is left out, and the log tells of it.
/// </summary>
public abstract partial class LegacyKit
{
    // The screen that node 0 of every document is placed on.
    private const float PcWidth = 1024;
    private const float PcHeight = 768;
    private const float HeaderHeight = 19;

    private static readonly List<LegacyKit> kits = [];

    private readonly List<LegacyWindow> windows = [];
    private readonly int order;

    protected LegacyKit(string name, int order)
    {
        this.order = order;
        Root = Ui.CreateRoot(name, order);
        Root.Rt.Add<UiTicker>().Tick = Step;
        kits.RemoveAll(static kit => !kit.Alive);
        kits.Add(this);
    }

    /// <summary>The canvas root on which all dialogs of this kit are drawn.</summary>
    public Ui.Root Root { get; }

    public IReadOnlyList<LegacyWindow> Windows => windows;

    /// <summary>False once the root has been destroyed; the window's class then makes a new one.</summary>
    public bool Alive => Root.Rt.Alive;

    /// <summary>Returns the connection to the game; set by the class that owns it.</summary>
    public static Func<GameClient?> Connection { get; set; } = static () => null;

    /// <summary>Whether the player is in the world. A test answers for itself.</summary>
    public static Func<bool> InWorld { get; internal set; } = static () => Game?.State == GameState.InWorld;

    /// <summary>
    /// The order of the canvases with the windows that the player opens: the one that was opened last lies above the others.
    /// </summary>
    public const int WindowOrder = 8;

    /// <summary>The order of what has to be answered in time: above all windows and the HUD's dialogs.</summary>
    public const int UrgentOrder = 12;

    /// <summary>Whether a window is open that has to be answered in time.</summary>
    public static bool AnyUrgent => kits.Exists(static kit => kit.Alive && kit.Urgent);

    /// <summary>The connection to the game; null while there is none.</summary>
    public static GameClient? Game => Connection();

    /// <summary>The screen or the interface's size changed just before this step. The kit's windows are rebuilt automatically.</summary>
    protected bool LayoutChanged { get; private set; }

    /// <summary>The window's step, once a frame.</summary>
    protected abstract void Tick();

    /// <summary>The open windows of all kits, in the order in which the kits were created.</summary>
    public static IEnumerable<LegacyWindow> OpenWindows() =>
        from kit in kits where kit.Alive from window in kit.windows where window.Open select window;

    /// <summary>
    /// Call it between two maps. A server that answers at once leaves no frame there, in which the kits would notice that the hero is
    /// outside the world.
    /// </summary>
    public static void LeaveMap()
    {
        if (ItemDb.Loading) return; // as in a kit's own step
        foreach (var kit in kits.Where(static kit => kit.Alive).ToArray())
        {
            try
            {
                kit.Tick();
            }
            catch (Exception e)
            {
                RepeatedErrors.Report(kit, nameof(LeaveMap), $"[VQ] {kit.GetType().Name} could not leave the map", e);
            }
        }
    }

    /// <summary>One of the kit's windows keeps the hero's deal with an NPC going.</summary>
    protected bool AnyHoldsDeal => windows.Exists(static window => window is { Open: true, HoldsDeal: true });

    /// <summary>
    /// Returns the single window of a class, and creates it on first use: <c>public static Exit I => GetOrCreate(ref i);</c>
    /// </summary>
    protected static T GetOrCreate<T>(ref T? window) where T : LegacyKit, new() => window is { Alive: true } ? window : window = new T();

    /// <summary>Removes a dialog, if there is one, and forgets it.</summary>
    public static void Destroy(ref RectNode? node)
    {
        if (node is { Alive: true }) TextFieldState.Remember(node);
        node?.Destroy();
        node = null;
    }

    /// <summary>Units of this root for one pixel of a dialog of some size.</summary>
    public float Scale(float w, float h) => Scale(Root, w, h);

    public static float Scale(Ui.Root root, float w, float h)
    {
        // On a tall screen a window takes the width, but not what is only an icon or a strip of the HUD.
        const float narrowestWindow = 160;
        var tall = w < narrowestWindow ? 1 : root.Width * 0.9f / w;
        var s = root.Portrait ? tall : root.LayoutHeight / PcHeight * (HudLayout.WindowsHud ? 1 : 1.25f);
        return Math.Min(s, Math.Min((root.Width - 16) / w, (root.Height - 16) / h));
    }

    public float Scale(LegacyLayout layout) => Scale(layout.Point(0).Width, layout.Point(0).Height);

    /// <summary>
    /// The frame of a dialog, where its document puts it or where the player has moved it. Controls are built into it.
    /// </summary>
    /// <param name="name">Also the name under which its place is remembered.</param>
    /// <param name="close">What the close button and Escape do; without it the dialog has no close button.</param>
    public RectNode Frame(LegacyLayout layout, string name, Action? close = null) => FrameAt(layout, name, close, layout.Point(0).Min);

    /// <summary>The same for what the hero waits for: on a portrait screen it is placed between the hero and the chat.</summary>
    public RectNode FrameBelowHero(LegacyLayout layout, string name)
    {
        if (!Root.Portrait) return Frame(layout, name);
        const float largest = 1.3f, below = 0.6f; // of the screen's height
        var scale = Math.Min(Scale(layout), largest);
        return FrameOnRoot(layout, name, null, new((Root.Width - layout.Point(0).Width * scale) / 2, Root.Height * below), scale);
    }

    /// <summary>The same in the middle of the screen.</summary>
    public RectNode FrameCentred(LegacyLayout layout, string name, Action? close = null) => FrameAt(layout, name, close, Centred(layout));

    /// <summary>The corner that puts a dialog in the middle of a screen of 1024 x 768.</summary>
    public static Vector2 Centred(LegacyLayout layout) => (new Vector2(PcWidth, PcHeight) - layout.Point(0).Size) / 2;

    /// <param name="corner">Its upper left corner on a screen of 1024 x 768.</param>
    /// <param name="keepFree">Pixels of the dialog that it leaves free at the right edge. It shrinks where there is no room.</param>
    /// <param name="keepFreeLeft">The same at the left edge.</param>
    public RectNode FrameAt(
        LegacyLayout layout, string name, Action? close, Vector2 corner, float keepFree = 0, float keepFreeLeft = 0)
    {
        var size = layout.Point(0).Size;
        var s = Math.Min(Scale(layout), Root.Width / (keepFreeLeft + size.X + keepFree));
        var room = new Vector2(Root.Width, Root.Height);
        var at = corner * s + (room - new Vector2(PcWidth, PcHeight) * s) / 2;
        var furthest = room - (size + new Vector2(keepFree, 0)) * s;
        var nearest = new Vector2(keepFreeLeft * s, 0);
        return FrameOnRoot(layout, name, close, Vector2.Max(nearest, Vector2.Min(at, furthest)), s);
    }

    /// <summary>
    /// A frame that keeps its distance, in pixels of the dialog, from the right edge, and from the top or else the bottom.
    /// </summary>
    /// <param name="largest">Limits the scale of a panel that stays open during play: a tall screen would give it the whole width.</param>
    public RectNode FrameScreen(
        LegacyLayout layout, string name, Action? close, float right, float bottom = 0, float top = -1, float largest = float.MaxValue)
    {
        var s = Math.Min(Scale(layout), largest);
        var size = layout.Point(0).Size;
        var y = top >= 0 ? top * s : Math.Max(0, Root.Height - (size.Y + bottom) * s);
        var win = FrameOnRoot(layout, name, close, new Vector2(Math.Max(0, Root.Width - (size.X + right) * s), y));
        win.Scale = new Vector3(s);
        return win;
    }

    /// <param name="corner">Its upper left corner in units of the root, y down.</param>
    /// <param name="scale">Null takes the usual one.</param>
    public RectNode FrameOnRoot(LegacyLayout layout, string name, Action? close, Vector2 corner, float? scale = null)
    {
        var place = layout.Point(0);
        var win = Ui.Box(Ui.Node(Root.Rt, name), corner.X, corner.Y, place.Width, place.Height);
        win.Scale = new Vector3(scale ?? Scale(layout));
        layout.Basic(win, 0, -place.X, -place.Y, raycast: true);
        WindowMover.Window(win, name, HeaderHeight);
        AutoClose(layout, win, name, close);
        if (close != null) layout.Button(win, layout.Find("CMI_CLOSEBTN"), close);
        return win;
    }

    /// <summary>Raises the kit's windows above the others of its order. A window does so by itself when it opens.</summary>
    public void ToFront()
    {
        if (!Alive) return;
        Root.Rt.ToFront();
        Root.Canvas.ToFront();
    }

    private bool Urgent => windows.Exists(static window => window is { Open: true, OpensByItself: true });

    /// <summary>What opens by itself has to be answered in time, so for as long as it is open nothing covers it.</summary>
    internal void RaiseWhileUrgent() => Root.Canvas.Order = Urgent ? UrgentOrder : order;

    /// <summary>Closes every window of this kit without telling the server, as when the hero leaves the world.</summary>
    protected void HideAll()
    {
        foreach (var window in windows) window.Hide();
    }

    internal void Register(LegacyWindow window) => windows.Add(window);

    private void Step()
    {
        LayoutChanged = Root.Refresh();
        if (LayoutChanged)
            foreach (var window in windows) window.Redraw();
        // At the first entry their texts are still missing. What the server tells then waits in the sessions.
        if (!ItemDb.Loading) Tick();
        for (var i = 0; i < windows.Count; i++) windows[i].BuildIfDue();
    }
}
