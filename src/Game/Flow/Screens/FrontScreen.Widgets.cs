namespace VQ.Game.Flow;

// What several of the screens are made of.
internal abstract partial class FrontScreen
{
    private const float SmallestLetters = 12;    // pixels of a plain screen

    protected TextField AddField(
        Ui.Column rows, string label, string value, Action<string> changed, int limit,
        TextContent type = TextContent.Standard, bool password = false, bool bare = false) =>
        rows.Add(Watch(Ui.Input(Page, label, value, password, limit, type, 26, bare), changed), 62, 12);

    /// <summary>A telephone number: digits and nothing else.</summary>
    protected void AddPhone(Ui.Column rows, string label, string value, Action<string> changed) =>
        AddField(rows, label, value, changed, 19, TextContent.Integer).Filter = static (_, _, c) => char.IsAsciiDigit(c) ? c : '\0';

    /// <summary>Adds a text field to the Tab order. Enter in the field submits the form.</summary>
    protected TextField Watch(TextField field, Action<string> changed)
    {
        field.Changed += changed;
        field.Ended += _ => front.SubmitOnEnter();
        Fields.Add(field);
        return field;
    }

    /// <summary>Adds the line for notices and refusals.</summary>
    protected void AddNotice(Ui.Column rows, float height)
    {
        notice = rows.Add(Ui.Label(Page, "", 22, Ui.Bad, TextAlign.MiddleCenter, wrap: true), height, 8);
        notice.BestFit = (14, 22);
    }

    protected void AddNotice(LocalizedLabel line) => notice = line;

    /// <summary>The two buttons that end a form.</summary>
    protected void AddBackAndConfirm(Ui.Column rows, string confirm, float size)
    {
        var row = rows.Row(66);
        var back = rows.InnerWidth * 0.36f;
        Ui.Box(Ui.SecondaryButton(row, Txt.Back, Back, 26).Rt, 0, 0, back, 66);
        Ui.Box(Ui.ClassicButton(row, confirm, Submit, size, jade: true).Rt, back + 12, 0, rows.InnerWidth - back - 12, 66);
    }

    /// <summary>A panel in the middle, as high as what is filled in; as a whole it shrinks where the screen is lower.</summary>
    protected RectNode CenterPanel(float width, string title, float up, Action<Ui.Column> fill)
    {
        var panel = Ui.ClassicPanel(Page, "panel").Rt;
        WindowMover.Window(panel, "front " + title, 48);
        if (!built) panel.Add<FadeIn>();
        width = Math.Min(width, W - 32);
        var rows = new Ui.Column(panel, width, 28);
        Ui.Box(Ui.Label(panel, title, 26, Ui.Gold, TextAlign.MiddleLeft).Rt, 28, 10, width - 56, 44);
        rows.Space(46);
        fill(rows);
        var height = rows.Total + 6;
        Ui.Place(panel, new Vector2(0.5f), new Vector2(0.5f), new Vector2(0, up), new Vector2(width, height));
        panel.Scale = new Vector3(Math.Min(1, (H - 2 * up - 24) / height));
        return panel;
    }

    /// <summary>The scale, enlarged if text of this size would become too small to read.</summary>
    protected float Legible(float scale, float size) =>
        Math.Max(scale, SmallestLetters * Screen.Scaling / (size * front.Root.Canvas.Factor));

    /// <summary>The game's logo beside a panel: above it on a tall screen, else in the skin's own place for it.</summary>
    /// <param name="top">Distance from the top of a tall screen.</param>
    protected void AddLogo(RectNode panel, float top, float size)
    {
        const float gap = 8;
        var left = W / 2 - panel.Width * panel.Scale.X / 2 - gap;
        var above = H / 2 - panel.Anchored.Y - panel.Height * panel.Scale.Y / 2 - gap;
        var place = Skin.PlaceOf("01_select_empty/logo", out var slot, out _) ? slot : new Rect(100, 22, 159, 160);
        var centre = Portrait ? new Vector2(W / 2, top + size / 2) : place.Center;
        var room = Portrait ? new Vector2(size) : place.Size * 1.12f;
        // Where the panel overlaps the logo, the logo shrinks; below half of its size it is hidden.
        var share = Portrait ? (above - top) / size : (left - centre.X) / (room.X / 2);
        if (share < 0.5f || Ui.Logo(Page, room * Math.Min(1, share)) is not { } logo) return;
        if (Portrait) centre.Y = top + logo.Rt.Height / 2;
        Ui.Box(logo.Rt, centre.X - logo.Rt.Width / 2, centre.Y - logo.Rt.Height / 2, logo.Rt.Width, logo.Rt.Height);
    }
}
