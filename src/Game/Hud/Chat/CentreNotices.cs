using System.Text.RegularExpressions;

namespace VQ.Game.Hud;

/// <summary>
/// The notices in the upper middle of the screen, oldest on top. The oldest disappears first. Many are about the window that covers
/// them, so covered ones stay until they can be read.
/// </summary>
internal sealed partial class CentreNotices(Ui.Root root)
{
    private const int MostLines = 7;
    private const int LineBytes = 71;
    private const float LineHeight = 34;
    private const float FontSize = 17, LeastFontSize = 14;
    private const double CheckInterval = 0.2, ToRead = 5, LongestWait = 60; // seconds

    private readonly List<Notice> notices = [];
    private RectNode layer = null!;
    private double checkAt, readAt;

    /// <summary>In lines.</summary>
    public int Count => Lines.Count();

    /// <summary>The place of all lines, in pixels. Null while there are none.</summary>
    public Rect? Place
    {
        get
        {
            if (notices.Count == 0 || !layer.ActiveInHierarchy) return null;
            var (first, last) = (notices[0].Lines[0].Rt.ScreenRect, notices[^1].Lines[^1].Rt.ScreenRect);
            return Rect.FromEdges(first.X, last.Y, first.Right, first.Top);
        }
    }

    private IEnumerable<Label> Lines => notices.SelectMany(static notice => notice.Lines);

    /// <summary>For letters of size 1.</summary>
    private float WidestLine => Lines.Max(static line => line.PreferredWidth / line.Size);

    /// <summary>They lie below the target's frame, and on touch screens clear of the shortcuts.</summary>
    private float BelowFrames => (Desktop: HudLayout.WindowsHud, root.Portrait) switch
    {
        { Desktop: true, Portrait: true } => 150,
        { Desktop: true } => HudLayout.HandheldPc ? 100 : 40,
        { Portrait: true } => 232,
        _ => 24,
    };

    private float Top => 0.1f * root.Height + BelowFrames;

    /// <summary>Rebuilds the notices in a new layer, because the screen, the language or the skin has changed.</summary>
    public void Build(RectNode newLayer)
    {
        layer = newLayer;
        foreach (var notice in notices) notice.Lines = MakeLines(notice);
        checkAt = 0;
        Arrange();
    }

    /// <param name="typed">Whether a person has written the text, which must not be translated then.</param>
    public void Show(string text, Color color, float seconds, bool typed)
    {
        var notice = new Notice(text, typed, color, Clock.Unscaled + seconds);
        if (notices.Find(other => other.Subject == notice.Subject) is { } before) Remove(before);
        notice.Lines = MakeLines(notice);
        notices.Add(notice);
        while (Count > MostLines && notices.Count > 1) Remove(notices[0]);
        checkAt = 0;
        Arrange();
    }

    public void Tick()
    {
        if (notices.Count == 0) return;
        var now = Clock.Unscaled;
        if (now >= checkAt)
        {
            checkAt = now + CheckInterval;
            Arrange();
            var covered = AnyIsCovered();
            layer.Canvas!.Order = covered ? HudOrder.Card : HudOrder.Notices;
            if (covered) readAt = now + ToRead;
        }
        while (notices.Count > 0 && now >= Math.Min(Math.Max(notices[0].Until, readAt), notices[0].Until + LongestWait))
        {
            Remove(notices[0]);
            Arrange();
        }
    }

    private void Remove(Notice notice)
    {
        foreach (var line in notice.Lines) line.Node.Destroy();
        notices.Remove(notice);
    }

    private Label[] MakeLines(Notice notice)
    {
        // The dictionaries know whole sentences, so a text is translated before it is wrapped.
        var text = notice.Typed ? notice.Text : ChatMessage.Localized(notice.Text);
        var lines = MakeLines(text, LineBytes, notice.Color);
        var width = lines.Max(static line => line.PreferredWidth) * LeastFontSize / FontSize;
        var room = FreeSpace.Find(root, Top, LineHeight).Width;
        if (width <= room) return lines;
        // Shorter lines, since one that breaks by itself leaves a word or two on a row of their own.
        foreach (var line in lines) line.Node.Destroy();
        return MakeLines(text, Math.Max(1, (int)(LineBytes * room / width)), notice.Color);
    }

    private Label[] MakeLines(string text, int bytes, Color color) =>
        [.. EvenLines(text, bytes).Select(line => MakeLine(line, color))];

    /// <summary>As few lines as the text needs, all about equally long, so that no word is left alone.</summary>
    private static List<string> EvenLines(string text, int bytes)
    {
        var lines = ChatRules.Wrap(text, bytes, MostLines);
        for (var length = bytes - 1; length > bytes / 2; length--)
        {
            var shorter = ChatRules.Wrap(text, length, MostLines);
            if (shorter.Count > lines.Count) break;
            if (string.Join(' ', shorter) == text) lines = shorter; // no word is cut, as a long Thai one might be
        }
        return lines;
    }

    private LocalizedLabel MakeLine(string text, Color color)
    {
        var label = Ui.Outline(Ui.Label(layer, "", FontSize, color, TextAlign.MiddleCenter, wrap: true), 1.5f).Verbatim();
        label.Text = text;
        EmojiText.On(label);
        return label;
    }

    private bool AnyIsCovered()
    {
        foreach (var line in Lines)
        {
            var middle = line.Rt.Rect.Center;
            var half = new Vector2(Math.Min(line.PreferredWidth, line.Rt.Rect.Width) / 2, line.Size / 2);
            for (var across = -1; across <= 1; across++)
                for (var up = -1; up <= 1; up++)
                    if (IsUnderWindow(line.Rt.ToScreen(middle + new Vector2(across, up) * half))) return true;
        }
        return false;
    }

    private static bool IsUnderWindow(Vector2 point) => UiEvents.HitTest(point)?.Canvas?.Order > HudOrder.Card;

    private void Arrange()
    {
        if (notices.Count == 0) return;
        var space = FreeSpace.Find(root, Top, HeightIn(root.Width));
        space = FreeSpace.Find(root, Top, HeightIn(space.Width)); // in less width they take more height
        var size = SizeIn(space.Width);
        var widest = Math.Min(space.Width, size * WidestLine + 2);
        var left = Math.Max(space.X, Math.Min((root.Width - widest) / 2, space.Right - widest));
        var y = space.Y;
        foreach (var line in Lines)
        {
            var height = HeightOf(line, size, widest);
            line.Size = size;
            Ui.Box(line.Rt, left, y, widest, height);
            y += height;
        }
    }

    /// <summary>The size of the letters: smaller where a line is too wide. One that is still too wide breaks.</summary>
    private float SizeIn(float width) => Math.Clamp(width / (WidestLine + 0.1f), LeastFontSize, FontSize);

    /// <returns>The height of all lines.</returns>
    private float HeightIn(float width)
    {
        var size = SizeIn(width);
        return Lines.Sum(line => HeightOf(line, size, width));
    }

    // Measured in the label's present size, so that a label that stays as it is isn't drawn again.
    private static float HeightOf(Label line, float size, float width)
    {
        var scale = size / line.Size;
        return Math.Max(LineHeight, scale * line.HeightAt(width / scale) + 8);
    }

    // At the end and with blanks, unlike a date or "Round 2 / 3 begins".
    [GeneratedRegex(@"\d+(?= / \d+$)")]
    private static partial Regex Counter();

    /// <param name="Until">On the unscaled clock.</param>
    private sealed record Notice(string Text, bool Typed, Color Color, double Until)
    {
        /// <summary>
        /// The text without a number that counts up. A notice takes the place of an older one with the same subject, as "Boar 2 / 4"
        /// does with "Boar 1 / 4".
        /// </summary>
        public string Subject { get; } = Typed ? Text : Counter().Replace(Text, "");

        public Label[] Lines { get; set; } = [];
    }
}
