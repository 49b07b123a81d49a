namespace VQ.Game.Hud;

/// <summary>The scrolling list of a page of the systems window. Each row goes below the one before.</summary>
internal sealed class SystemRows(RectNode panel)
{
    private const float Width = 580, Height = 466;
    private const int TextSize = 20;

    private readonly ScrollView scroll = Ui.ScrollArea(panel, "viewport", new Rect(20, 64, Width, Height), step: 42);

    public RectNode Content => scroll.Content!;

    /// <summary>Where the next row begins.</summary>
    public float Y { get; private set; }

    /// <summary>Places any row, and leaves a gap below it.</summary>
    public void Add(RectNode row, float height, float gap, float x = 4, float width = 570)
    {
        Ui.Box(row, x, Y, width, height);
        Y += height + gap;
    }

    public void SystemLine(string message)
    {
        const float width = 552;
        var label = Ui.Label(Content, message, TextSize, Ui.TextMain, TextAlign.MiddleLeft, wrap: true);
        Add(label.Rt, Math.Max(54, Ui.TextHeight(label, width) + 18), 4, 12, width);
    }

    public void SystemRowButton(string title, Action click, bool enabled = true) =>
        Add(HudKit.Tab(Content, title, true, TextSize, default, enabled ? click : null).Rt, 54, 6);

    /// <param name="label">The text that the empty field shows.</param>
    public void SystemField(string label, string value, int limit, Action<string> change, bool multiline = false)
    {
        var field = Ui.Input(Content, label, value, limit: limit, fontSize: TextSize);
        field.Multiline = multiline;
        field.Changed += change;
        Add(field.Rt, multiline ? 130 : 48, 8);
    }

    /// <summary>After the last row.</summary>
    public void End()
    {
        if (Y == 0) HudKit.Text(Content, "ยังไม่มีรายการ", TextSize, Ui.TextDim, TextAlign.MiddleCenter, new Rect(0, 0, Width, Height));
        scroll.SetHeight(Y);
    }
}
