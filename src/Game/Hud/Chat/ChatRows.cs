namespace VQ.Game.Hud;

/// <summary>Shows the lines in view: a page of the history while the input is open, else what has come lately.</summary>
internal sealed class ChatRows
{
    public const float LineHeight = 25;

    private const float Inset = 8, Indent = 24, Bottom = 4;
    private const float FontSize = 19, PickupFontSize = 13;
    private const float OrdinaryScale = 0.75f, CompactScale = 0.5f;

    private readonly ChatHistory history;
    private readonly ChatPanels panels;
    private readonly ChatShade shade;
    private readonly ChatRowView[] rows = new ChatRowView[ChatHistory.VisibleRows];
    private readonly List<ChatRow> view = new(ChatHistory.VisibleRows);
    private (int Version, bool Open) drawn = (-1, false);
    private double outdated;
    private float filled;

    public ChatRows(ChatHistory history, ChatPanels panels, Action<uint> linkClicked, Action<ChatRow, Vector2> nameClicked)
    {
        this.history = history;
        this.panels = panels;
        shade = Ui.Node(panels.Log, "shade").Add<ChatShade>();
        for (var i = 0; i < rows.Length; i++) rows[i] = new ChatRowView(panels.Log, linkClicked, nameClicked);
        if (HudLayout.WindowsHud) HudLayout.DesktopArt(panels.Log, "chat-history").Color = Color.Clear;
    }

    public int Refreshes { get; private set; }

    public int FacesShown => rows.Sum(row => row.FacesShown);

    /// <summary>The part of the screen that the rows with a text cover.</summary>
    public Rect Covered
    {
        get
        {
            var panel = panels.Log.ScreenRect;
            return new Rect(panel.X, panel.Y, panel.Width, filled * panels.Log.PixelsPerUnit);
        }
    }

    /// <summary>Whether the newest visible line has this text.</summary>
    public bool Says(string text) => history.Newest?.Text == text;

    /// <summary>Once a frame, however many lines have come.</summary>
    public void Refresh(bool open)
    {
        if (drawn == (history.Version, open) && Clock.Unscaled < outdated) return;
        if (Array.Exists(rows, static row => row.Pressed)) return; // if the rows moved now, the click would go to another message
        drawn = (history.Version, open);
        Refreshes++;
        view.Clear();
        outdated = double.PositiveInfinity;
        if (open) history.Page(view);
        else outdated = history.Recent(view);

        var y = Bottom;
        var widest = 0f;
        for (var r = 0; r < rows.Length; r++)
        {
            if (r >= view.Count)
            {
                rows[r].Show(null, FontSize, clickable: false);
                continue;
            }
            var (line, style) = (view[r], view[r].Message.Style);
            var scale = ScaleOf(style);
            var size = style == RowStyle.Pickup ? PickupFontSize : FontSize;
            var height = LineHeight * size / FontSize;
            var left = line.First ? Inset : Inset + Indent;
            rows[r].Place(new Vector2(left, y), new Vector2((panels.RowsEnd - left - Inset) / scale, height), scale);
            // While the chat is closed, a click on the older messages goes to the world.
            rows[r].Show(line, size, clickable: open || line.Message == view[0].Message);
            y += scale * height;
            widest = Math.Max(widest, left + scale * rows[r].TextWidth);
        }
        filled = view.Count == 0 ? 0 : y;
        shade.Cover(widest, filled);
    }

    /// <summary>A right click anywhere on a row asks for its sender's menu.</summary>
    public void RightClick(Vector2 screen) => Array.Find(rows, row => row.Contains(screen))?.ClickName(screen);

    public bool TakesRightClick(Vector2 screen) => Array.Exists(rows, row => row.HasMenu && row.Contains(screen));

    private float ScaleOf(RowStyle style) => style switch
    {
        RowStyle.Compact => CompactScale,
        RowStyle.Pickup => panels.Tabs.PixelsPerUnit / Math.Max(panels.Log.PixelsPerUnit, 0.001f),
        _ => OrdinaryScale,
    };
}
