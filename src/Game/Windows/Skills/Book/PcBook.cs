/*
 * Builds the PC look from a `LegacyLayout`: the frame is placed and scaled to the screen, then the
 * open page's sheet and the window's buttons are added. `PcSkillPage` and `PcTrainingPage` look up
 * their controls by id through `Button`, `Grid` and `Text`, which cope with a control that the
 * document lacks. Buttons and texts are drawn on `Sheet`, so it must be built before a page asks
 * for them.
 */
namespace VQ.Game.Windows;

/// <summary>The skill window as its dialog document lays it out: the frame, and the sheet of the open page.</summary>
internal sealed class PcBook
{
    public const float CellSize = 40;

    // On the training sheet these two pictures are captions, which give way to texts in the player's language.
    private const float PointsNeededY = 429, PointsLeftY = 450;

    private readonly SkillUiUxel window;

    public PcBook(SkillUiUxel window, LegacyLayout layout)
    {
        this.window = window;
        Layout = layout;
        Frame = Ui.Img(window.Layer, "skill window legacy", Color.Clear, raycast: true).Rt;
        var place = layout.Point(0);
        Place(place, window.Root);
        WindowMover.Window(Frame, "skills legacy", 21);
        // Drawn at minus the document's position, since the frame itself already stands where the
        // window belongs.
        layout.Basic(Frame, 0, -place.X, -place.Y);
        foreach (var node in layout.Children(0, "STATIC"))
            if (layout.Get(node, "TEXT") != null) layout.StaticText(Frame, node, 13);
        Sheet = BuildSheet(layout.Control(window.AbilityView ? "MGI_SHEET2" : "MGI_MUGONGDLG"));
        layout.Button(Frame, layout.Control("CMI_CLOSEBTN"), () => window.Events?.OnSkillWindowButton());
        PageButton("MGI_MUGONGBTN", abilities: false);
        PageButton("MGI_SURYUNBTN", abilities: true);
    }

    public LegacyLayout Layout { get; }

    public RectNode Frame { get; }

    public RectNode Sheet { get; }

    public LegacyButton? Button(string id, Action? click) => Layout.Button(Sheet, Layout.Control(id), click);

    /// <summary>A grid without cells when the document lacks it.</summary>
    public LegacyGrid Grid(string id) => Layout.Control(id) < 0 ? default : LegacyGrid.Of(Layout, Layout.Find(id));

    /// <summary>An empty text in a control's place; null when the control is missing or hidden.</summary>
    public LocalizedLabel? Text(string id, float width, LegacyAlign align)
    {
        var node = Layout.Control(id);
        // A negative index means that the document has no such control. Callers must expect null.
        if (node < 0 || Layout.Hidden(node)) return null;
        var place = Layout.Point(node);
        // A colour needs at least three numbers; with fewer, the common ink is used.
        var color = Layout.Nums(node, "FGCOLOR").Length >= 3 ? Layout.Foreground(node) : SkillWidgets.LegacyInk;
        return LegacyLayout.Label(Sheet, "", place.X, place.Y + 1, width, 16, color, align);
    }

    private void Place(Rect place, Ui.Root root)
    {
        const float Edge = 8, AboveBar = 130, DesignHeight = 768;
        const float Middle = 0.6347656f, LeftOfMiddle = 120; // Middle is a share of the screen's width
        var (w, h) = (place.Width, place.Height);
        // Portrait takes nine tenths of the screen's width. Otherwise a layout height of 768 gives
        // a scale of 1 with the Windows HUD and 1.25 without it.
        var scale = root.Portrait ? root.Width * 0.9f / w : root.LayoutHeight / DesignHeight * (HudLayout.WindowsHud ? 1 : 1.25f);
        // Whatever the scale so far, the window may not exceed the screen less an edge of 8 on
        // each side.
        scale = Math.Min(scale, Math.Min((root.Width - 2 * Edge) / w, (root.Height - 2 * Edge) / h));
        if (root.Portrait) Ui.Box(Frame, (root.Width - w * scale) / 2, (root.Height - h * scale) / 2, w, h);
        else
        {
            // The document's y is meant for a height of 768 and is stretched to the screen's. The
            // inner `Max` matters on a low screen, where the upper limit could drop below `Edge`
            // and `Math.Clamp` would throw.
            var y = Math.Clamp(place.Y / DesignHeight * root.Height, Edge, Math.Max(Edge, root.Height - h * scale - AboveBar));
            // Centres the window 120 left of the `Middle` line: on a root 1600 wide its centre is
            // near 896.
            Ui.Box(Frame, Math.Max(Edge, root.Width * Middle - w * scale / 2 - LeftOfMiddle), y, w, h);
        }
        // The box keeps the document's width and height, and only the scale enlarges it, so
        // everything inside can be placed in the document's own units.
        Frame.Scale = new Vector3(scale);
    }

    private RectNode BuildSheet(int control)
    {
        Layout.Basic(Frame, control);
        var place = Layout.Point(control);
        var sheet = Ui.Node(Frame, window.AbilityView ? "training sheet" : "skill sheet");
        Ui.Box(sheet, place.X, place.Y, place.Width, place.Height);
        foreach (var node in Layout.Children(control, "STATIC"))
        {
            if (Layout.Get(node, "BASICIMAGE") == null) continue;
            var y = Layout.Point(node).Y;
            // The caption pictures are known by their exact y alone. The skill sheet keeps its
            // pictures at those heights, because the pattern is tested only in the ability view.
            if (window.AbilityView && y is PointsNeededY or PointsLeftY) AddCaption(sheet, y);
            else Layout.Basic(sheet, node);
        }
        return sheet;
    }

    private static void AddCaption(RectNode sheet, float y)
    {
        var text = y == PointsNeededY ? "แต้มที่ต้องใช้" : "แต้มคงเหลือ";
        FitText.On(LegacyLayout.Label(sheet, text, 8, y - 1, 66, 18, SkillWidgets.LegacyInk, LegacyAlign.Right, 11), 11, 8);
    }

    private void PageButton(string id, bool abilities)
    {
        var open = window.AbilityView == abilities;
        // The open page's button stays pushed and has no action. Nothing is set when the layout
        // yields no button.
        Layout.Button(Frame, Layout.Control(id), open ? null : () => window.OpenPage(abilities), 13)?.Pushed = open;
    }
}
