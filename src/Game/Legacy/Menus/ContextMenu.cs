namespace VQ.Game.Legacy;

/// <summary>One line of a context menu. Without an action it is pale.</summary>
internal sealed record MenuEntry(string Text, Action? Run)
{
    /// <summary>Divides two groups of entries. It is drawn as a line.</summary>
    public static readonly MenuEntry Line = new("--------------------", null);
}

/// <summary>The menu at the pointer, with the entries that its caller passes.</summary>
internal sealed class ContextMenu(LegacyKit kit) : LegacyWindow(kit)
{
    public const string Name = "RCMDlg";

    private const float RowHeight = 19;
    private const float LargestScale = 2.4f; // a tall screen would give it the whole width
    private const float FingerRows = 21; // with this many rows to the screen's height, a finger can still hit each one
    private const float LineInset = 12; // of a divider, on both sides

    private static readonly Color entryColor = Color.Bytes(250, 250, 250), lineColor = Ui.Gold.WithAlpha(0.5f);

    private string title = "";
    private bool ofPlayer;
    private Color titleColor;
    private Vector2 pointer;
    private Func<bool>? subjectIsThere;

    /// <summary>Those of the menu that was last opened.</summary>
    public IReadOnlyList<MenuEntry> Entries { get; private set; } = [];

    protected override string Document => Name;

    /// <param name="named">The heading is a player's name, which is never translated.</param>
    /// <param name="at">Position of the pointer on the screen.</param>
    /// <param name="isThere">Whether the menu's player or item still exists. If not, the menu closes.</param>
    public bool Offer(string heading, bool named, Color color, IEnumerable<MenuEntry> entries, Vector2 at, Func<bool>? isThere = null)
    {
        title = heading;
        ofPlayer = named;
        titleColor = color;
        Entries = [.. entries];
        pointer = at;
        subjectIsThere = isThere;
        return Show();
    }

    public void Choose(int index)
    {
        if (!Open || Entries.ElementAtOrDefault(index) is not { } entry) return;
        Hide();
        entry.Run?.Invoke();
    }

    public void Tick()
    {
        if (Frame == null) return;
        if (Ui.PressedOutside(Frame.ScreenRect) || subjectIsThere?.Invoke() == false) Hide();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var place = layout.Point(0);
        var win = Ui.Img(Kit.Root.Rt, Name, Color.Clear, raycast: true).Rt;
        win.Add<Canvas>().Order = LegacyKit.WindowOrder + 1; // above the window that it was opened in
        PlaceAtPointer(win, new Vector2(place.Width, (Entries.Count + 1) * RowHeight));
        layout.Basic(win, 0, -place.X, -place.Y, raycast: true);
        var width = layout.Point(layout.Control("RCM_STC_NAME")).Width;
        var heading = LegacyLayout.Label(win, title, 0, 1, width, RowHeight - 1, titleColor, LegacyAlign.Centre);
        LocalizedLabel.Preserve(heading, ofPlayer);
        FitText.On(heading, LegacyLayout.TextSize, 8);
        for (var row = 0; row < Entries.Count; row++) AddEntry(layout, win, row);
        UiEvents.SetEscapeMenu(win, Hide);
        return win;
    }

    private void PlaceAtPointer(RectNode win, Vector2 size)
    {
        var root = Kit.Root.Rt;
        var least = HudLayout.WindowsHud ? 0 : Kit.Root.Height / (FingerRows * RowHeight);
        var scale = Math.Min(Math.Max(Kit.Scale(size.X, size.Y), least), LargestScale);
        root.FromScreen(pointer, out var local);
        var corner = new Vector2(local.X - root.Rect.X, root.Rect.Top - local.Y);
        corner = Vector2.Max(Vector2.Zero, Vector2.Min(corner, new Vector2(Kit.Root.Width, Kit.Root.Height) - size * scale));
        Ui.Box(win, corner.X, corner.Y, size.X, size.Y).Scale = new Vector3(scale);
    }

    private void AddEntry(LegacyLayout layout, Node win, int row)
    {
        var node = layout.Find($"RCM_BTN_MENU{row + 1:00}");
        if (layout.Button(win, node, () => Choose(row)) is not { } button) return;
        var place = layout.Point(node);
        Ui.Box(button.Rt, place.X, (row + 1) * RowHeight, place.Width, place.Height);
        var divides = Entries[row] == MenuEntry.Line;
        button.Label?.Text = divides ? "" : Entries[row].Text;
        if (divides) Ui.Box(Ui.Img(button.Rt, "line", lineColor).Rt, LineInset, RowHeight / 2, place.Width - 2 * LineInset, 1);
        button.Normal = button.Hot = entryColor;
        button.Interactable = Entries[row].Run != null;
        button.Refresh();
    }
}
