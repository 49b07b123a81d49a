using System.Numerics;

namespace VQ.Game.Hud;

/// <summary>Shows the lines in view: all rows while the input is open, else the newest one.</summary>
internal sealed class ChatRows
{
    public const float LineHeight = 25;

    private const float Inset = 8, Bottom = 4;
    private const float FontSize = 19, PickupFontSize = 13;
    private const float OrdinaryScale = 0.75f, CompactScale = 0.5f;

    private readonly ChatHistory history;
    private readonly ChatPanels panels;
    private readonly ChatRowView[] rows = new ChatRowView[ChatHistory.VisibleRows];
    private (int Version, bool Open) drawn = (-1, false);
    private float filled;

    public ChatRows(ChatHistory history, ChatPanels panels, Action<uint> linkClicked, Action<ChatRow, Vector2> nameClicked)
    {
        this.history = history;
        this.panels = panels;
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

    /// <summary>The newest line in view is this text.</summary>
    public bool Says(string text) => history.InView(0)?.Text == text;

    /// <summary>Once a frame, however many lines have come.</summary>
    public void Refresh(bool open)
    {
        if (drawn == (history.Version, open)) return;
        drawn = (history.Version, open);
        Refreshes++;
        var y = Bottom;
        filled = 0;
        for (var r = 0; r < rows.Length; r++)
        {
            var line = open || r == 0 ? history.InView(r) : null;
            var scale = ScaleOf(line?.Style);
            var size = line?.Style == RowStyle.Pickup ? PickupFontSize : FontSize;
            var height = LineHeight * size / FontSize;
            rows[r].Place(new Vector2(Inset, y), new Vector2((panels.Log.Width - 2 * Inset) / scale, height), scale);
            rows[r].Show(line, size);
            y += scale * height;
            if (line != null) filled = y;
        }
    }

    /// <summary>A right click anywhere on a row asks for its sender's menu.</summary>
    public void RightClick(Vector2 screen) => Array.Find(rows, row => row.Contains(screen))?.ClickName(screen);

    private float ScaleOf(RowStyle? style) => style switch
    {
        RowStyle.Compact => CompactScale,
        RowStyle.Pickup => panels.Tabs.PixelsPerUnit / Math.Max(panels.Log.PixelsPerUnit, 0.001f),
        _ => OrdinaryScale,
    };
}
