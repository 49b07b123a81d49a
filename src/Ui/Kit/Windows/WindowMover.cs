namespace VQ.UiKit;

/// <summary>
/// Lets the player move and resize windows and the elements of the HUD, and remembers where they were put. A window is
/// dragged by its title and resized by its corner; an element only in the layout editor.
/// </summary>
public sealed partial class WindowMover : Component, IPointerDown, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    private static readonly List<WindowMover> all = [];

    private RectNode panel = null!;     // what is moved and scaled
    private RectNode seen = null!;      // what the player takes for the window: the panel itself, or a part of it
    private bool childBounds;
    private float headerHeight;
    private Image? grip;
    private int? pointer;
    private bool dragging;
    private Vector2 pointerStart;
    private Vector2 panelStart;

    /// <summary>The layout editor is open.</summary>
    public static bool EditingHud { get; internal set; }

    /// <summary>Windows that the close key leaves open.</summary>
    public static HashSet<string> NotAutoClose { get; } = new(StringComparer.Ordinal);

    public static IReadOnlyList<WindowMover> All
    {
        get
        {
            all.RemoveAll(static m => !m.Alive);
            return all;
        }
    }

    /// <summary>Name under which the placement is saved.</summary>
    public string Id { get; private set; } = "";

    /// <summary>One has to click in it, though the close key leaves it open.</summary>
    public bool TakesClicks { get; set; }

    /// <summary>An element of the HUD, not a window.</summary>
    public bool Hud { get; private set; }

    public RectNode Panel => panel;

    public bool Hidden => !panel.ActiveInHierarchy;

    /// <summary>Whether the layout editor may show it.</summary>
    public bool Editable =>
        panel is { Alive: true, Parent: RectNode parent, Canvas: { Running: true } canvas }
            && canvas.Root.Node.Name is not ("Front UI" or UiLayoutEdit.RootName)
        && (Hud ? parent.ActiveInHierarchy : Running && panel.ActiveInHierarchy);

    /// <summary>Makes a panel a window with a title strip as high as its header.</summary>
    /// <param name="moveTarget">The node to move, if it is more than the panel.</param>
    public static WindowMover Window(RectNode panel, string id, float height, RectNode? moveTarget = null)
    {
        var mover = panel.Add<WindowMover>();
        mover.Configure(moveTarget ?? panel, panel, id);
        mover.headerHeight = height;
        // The first child: buttons in the title lie above it and stay within reach.
        var strip = Ui.Img(panel, "title drag area", Color.Clear, raycast: true).Rt;
        strip.Set(new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1), Vector2.Zero, new Vector2(0, height));
        strip.ToBack();
        if (HasGrip(id, panel.Canvas?.Root)) mover.grip = mover.MakeGrip();
        return mover;
    }

    /// <summary>Lets the layout editor move and scale an element of the HUD.</summary>
    /// <param name="boundsFromChildren">Whether the element is as large as its children rather than its own rectangle.</param>
    public static WindowMover Control(RectNode panel, string id, bool boundsFromChildren = false)
    {
        var mover = Ui.Stretch(Ui.Node(panel, "layout handle")).Add<WindowMover>();
        mover.Configure(panel, panel, id);
        mover.Hud = true;
        mover.childBounds = boundsFromChildren;
        return mover;
    }

    /// <summary>The one whose panel is shown; else the last of that name.</summary>
    public static WindowMover? Find(string id)
    {
        WindowMover? found = null;
        foreach (var mover in All)
        {
            if (mover.Id != id) continue;
            found = mover;
            if (!mover.Hidden) break;
        }
        return found;
    }

    /// <summary>Open windows that the close key closes.</summary>
    public static int OpenWindows()
    {
        var open = 0;
        foreach (var mover in all)
            if (!mover.Hud && mover.Running && !NotAutoClose.Contains(mover.Id)) open++;
        return open;
    }

    /// <summary>One of the windows that the close key leaves open waits for clicks.</summary>
    public static bool ClicksAwaited => all.Exists(static mover => mover is { TakesClicks: true, Running: true });

    public void DragBegin(Vector2 screen)
    {
        if (!Initialize() || !Parent!.FromScreen(screen, out pointerStart)) return;
        panelStart = panel.Anchored;
        dragging = true;
    }

    public void DragTo(Vector2 screen)
    {
        if (!dragging || !Parent!.FromScreen(screen, out var to)) return;
        MoveTo(panelStart + to - pointerStart);
        SaveCentre();
    }

    /// <summary>Ends a move or a resize, and writes it to the disk.</summary>
    public void DragEnd()
    {
        if (dragging) Settings.Save();
        dragging = false;
        pointer = null;
    }

    void IPointerDown.PointerDown(PointerEvent e) { }    // taken, like clicks, so that nothing beneath the window hears it

    /// <summary>A double click on its title brings a window back to where it was built.</summary>
    void IPointerClick.PointerClick(PointerEvent e)
    {
        if (e.ClickCount == 2 && !e.Dragging && TookTitle(e)) ResetOne();
    }

    void IBeginDrag.BeginDrag(PointerEvent e)
    {
        if (pointer != null || !TookTitle(e)) return;
        DragBegin(e.PressPosition);
        pointer = e.Id;
    }

    void IDrag.Drag(PointerEvent e)
    {
        if (e.Id == pointer) DragTo(e.Position);
    }

    void IEndDrag.EndDrag(PointerEvent e)
    {
        if (e.Id == pointer) DragEnd();
    }

    private bool TookTitle(PointerEvent e) => !Hud && e.Button == 0 && initialized && !EditingHud
        && seen.FromScreen(e.PressPosition, out var at) && seen.Rect.Top - at.Y <= headerHeight;

    protected override void OnStarted() => Initialize();

    protected override void OnDisabled() => DragEnd();

    protected override void OnDestroyed() => all.Remove(this);

    private void Configure(RectNode target, RectNode shown, string id)
    {
        panel = target;
        seen = shown;
        Id = id;
        all.Add(this);
    }
}
