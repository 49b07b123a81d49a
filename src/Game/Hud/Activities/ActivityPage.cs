using Activity = VQ.Game.Hud.HudUxel.Activity;

namespace VQ.Game.Hud;

/// <summary>One page of the <see cref="ActivityWindow"/>. Boxes count from the panel's upper left corner.</summary>
internal abstract class ActivityPage(ActivityWindow window)
{
    protected const float Left = 20, Wide = 554, BottomRow = 503;

    public virtual MenuSymbol.Shape Symbol => MenuSymbol.Shape.Banner;

    /// <summary>The page is redrawn when this changes.</summary>
    public virtual int Version => Feed.Version;

    public virtual string NoAnswer => "ยังไม่ได้รับคำตอบ กดรีเฟรชเพื่อลองอีกครั้ง";

    /// <summary>The feed already has enough data to show the page.</summary>
    public virtual bool NeedsNoAnswer => false;

    protected ActivityWindow Window => window;

    protected ActivityFeed Feed => window.Feed;

    protected RectNode Panel => window.Panel!;

    protected bool Ready => window.Ready;

    /// <summary>Requests the page's data from the server.</summary>
    public virtual void Open() { }

    /// <returns>False when the marker is not for this page.</returns>
    public virtual bool TakeMarker(Marker m) => false;

    public virtual void Tick() { }

    /// <summary>Draws the page, a note, and the buttons to go back and to refresh.</summary>
    public virtual void DrawWith(string note)
    {
        Button(Txt.Back, Left, BottomRow, 128, 46, () => window.OpenActivity(Activity.Hub));
        if (window.Current != Activity.EventRank) Button("รีเฟรช", 448, BottomRow, 128, 46, window.Reopen);
        Caption(note, Left, 455, Wide, 43, 17);
        Draw();
    }

    protected static Action? When(bool usable, Action action) => usable ? action : null;

    protected static Action Say(string command) => () => DotCommands.ActSay(command);

    protected abstract void Draw();

    /// <summary>For <see cref="TakeMarker"/>: the page's data is complete.</summary>
    protected bool Answered()
    {
        window.Answered();
        return true;
    }

    protected Action Request(string command) => () => window.RequestActivity(command);

    /// <summary>An action after which the page is redrawn, without a request to the server.</summary>
    protected Action Turn(Action change) => change + window.Redraw;

    protected LocalizedLabel Caption(string text, float x, float y, float w, float h, int size, Color? color = null,
        TextAlign align = TextAlign.MiddleCenter)
    {
        var label = Ui.Label(Panel, text, size, color ?? Ui.TextMain, align, wrap: true);
        Ui.Box(label.Rt, x, y, w, h);
        label.BestFit = (10, size);
        return label;
    }

    /// <param name="action">Called by a click; null for a pale button that can't be pressed.</param>
    /// <param name="main">Whether the button stands out from the others while it can be pressed.</param>
    protected void Button(string title, float x, float y, float w, float h, Action? action, bool main = false)
    {
        var button = Ui.ClassicButton(Panel, title, action, 20, jade: main && action != null);
        Ui.Box(button.Rt, x, y, w, h);
        Ui.Stretch(button.Text!.Rt, 8, 1, 8, 1);
        button.Text.Wraps = true;
        button.Text.BestFit = (10, 20);
        if (action != null) return;
        button.Button.Tints = false;
        button.Button.Interactable = false;
        button.Text.Color = Ui.TextDim;
    }

    /// <summary>"‹ 2 / 5 ›", as wide as three buttons.</summary>
    protected void Pager(float x, float y, float w, float h, int page, int pages, Action<int> turnTo)
    {
        var arrow = Math.Min(w / 3, 60);
        Button("‹", x, y, arrow, h, When(page > 0, () => turnTo(page - 1)));
        Caption($"{page + 1} / {pages}", x + arrow, y, w - 2 * arrow, h, 18);
        Button("›", x + w - arrow, y, arrow, h, When(page + 1 < pages, () => turnTo(page + 1)));
    }

    protected void Bar(float x, float y, float w, float h, float fill, Color color)
    {
        Ui.Box(Ui.Img(Panel, "bar", Color.Bytes(22, 30, 44)).Rt, x, y, w, h);
        if (fill > 0) Ui.Box(Ui.Img(Panel, "bar fill", color).Rt, x, y, w * Math.Min(1, fill), h);
    }

    /// <summary>The last lines of a list, one below the other.</summary>
    protected void Lines(List<string> lines, int most, float top, float pitch, int size, TextAlign align = TextAlign.MiddleCenter)
    {
        var inset = align == TextAlign.MiddleCenter ? 0 : 10;
        foreach (var (k, line) in lines.TakeLast(most).Index())
            Caption(line, Left + inset, top + pitch * k, Wide - 2 * inset, pitch - 2, size, align: align);
    }

    protected void DrawLines(List<string> lines, string help)
    {
        Caption(help, Left, 62, Wide, 44, 16);
        Lines(lines.Count > 0 ? lines : ["ยังไม่มีข้อมูล"], 7, 110, 40, 17);
    }
}
