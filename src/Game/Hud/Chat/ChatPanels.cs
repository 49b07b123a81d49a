namespace VQ.Game.Hud;

/// <summary>The three panels of the chat, each in its place for the PC or the touch layout, and movable by the player.</summary>
internal sealed class ChatPanels
{
    private const float InputHeight = 46;
    private const float PcLogWidth = 334, PcQuickBar = 400;
    private const float TouchLeft = 12, TouchTabsHeight = 33, Gap = 4;

    public ChatPanels(Ui.Root root, Node layer)
    {
        Log = Ui.Node(layer, "log");
        Tabs = Ui.Node(layer, "tabs");
        Input = Ui.Node(layer, "input");
        if (HudLayout.WindowsHud) PlaceForPc(root);
        else PlaceForTouch(root.Width, root.Portrait);
        WindowMover.Control(Log, "chat logRoot");
        WindowMover.Control(Input, "chat inputRoot");
        WindowMover.Control(Tabs, "chat tabRoot");
    }

    public RectNode Log { get; }

    /// <summary>How far the rows may reach: on the PC's screen to the quick bar, which lies over them.</summary>
    public float RowsEnd => Log.Width * (HudLayout.WindowsHud ? PcQuickBar / PcLogWidth : 1);

    public RectNode Tabs { get; }

    public RectNode Input { get; }

    public IReadOnlyList<RectNode> All => [Log, Tabs, Input];

    private void PlaceForPc(Ui.Root root)
    {
        Match(Log, root, 474, PcLogWidth, 134, HudLayout.BottomLift.Log);
        Match(Tabs, root, 625.5f, 390, 15.5f, 0);
        Match(Input, root, 642, 390, 25, 0);
    }

    private void PlaceForTouch(float width, bool tall)
    {
        var logWidth = Math.Min(0.56f * width, 478);
        // On a tall screen the dock takes the whole lower edge, and the stick is large.
        var inputWidth = Math.Min(360, tall ? width - 24 : Math.Max(width / 2 - 174, 240));
        var bottom = tall ? 76 : 6;
        var logBottom = tall ? HudLayout.TallStickBottom + HudLayout.TallStickSize + Gap : 296;
        Place(Log, logBottom, logWidth, ChatRows.LineHeight * ChatHistory.VisibleRows);
        Place(Tabs, bottom + InputHeight + Gap, inputWidth, TouchTabsHeight);
        Place(Input, bottom, inputWidth, InputHeight);
    }

    // The panel has the shape of its place beforehand, so that matching it does not stretch its letters.
    private static void Match(RectNode panel, Ui.Root root, float y, float w, float h, float lift)
    {
        var unit = root.Portrait ? Vector2.One : HudLayout.PcUnit(root) * Ui.Root.Percent / 100;
        Ui.Box(panel, 0, 0, w * unit.X, h * unit.Y);
        HudLayout.MatchPc(panel, root, 0, y, w, h, lift, 0);
    }

    private static void Place(RectNode panel, float bottom, float w, float h) =>
        Ui.Place(panel, Vector2.Zero, Vector2.Zero, new Vector2(TouchLeft, bottom), new Vector2(w, h));
}
