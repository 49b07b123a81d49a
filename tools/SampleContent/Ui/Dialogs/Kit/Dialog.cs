using SkiaSharp;
using VQ.UiKit;

namespace VQ.SampleContent;

/// <summary>
/// A dialog as the client's <see cref="LegacyLayout"/> reads it, written from top to bottom:
/// <code>
/// var exit = Dialog.Titled("EXIT", "ออกจากเกม", MenuSymbol.Shape.Power, width: 260);
/// exit.Text(exit.Row(), "ออกจากเกมใช่หรือไม่");
/// exit.Edit("EXIT_WHY", exit.Labelled("ชื่อ"));
/// exit.Actions(("EXIT_OK", "ตกลง"), ("EXIT_CANCEL", "ยกเลิก"));
/// </code>
/// </summary>
internal sealed class Dialog : DialogPanel
{
    public const int Margin = 14;

    /// <summary>From the top to the line below the title.</summary>
    public const int Header = 31;

    private const int ScreenWidth = 1024, ScreenHeight = 768;

    private readonly DialogDocument document;
    private readonly int width, height;
    private readonly DialogDrawing? ground;
    private readonly List<(Box Box, DialogDrawing Draw)> decoration = [];

    private Dialog(DialogDocument document, string name, int width, int height, Box inside, DialogDrawing? ground)
        : base(document, document.Add("DLG", "", default, null), inside)
    {
        this.document = document;
        this.width = width;
        this.height = height;
        this.ground = ground;
        Name = name;
    }

    public string Name { get; }

    /// <summary>Its upper left corner on a screen of 1024 x 768; null is the middle.</summary>
    public (int X, int Y)? At { get; set; }

    /// <summary>Whether Escape closes it. One that stays open doesn't count as an open window.</summary>
    public bool AutoClose { get; set; }

    /// <summary>A window in a gold frame with a title and a close button, that Escape closes.</summary>
    /// <param name="symbol">Stands before the title. Not every shape has a title's id: see <see cref="MenuSymbol.Caption"/>.</param>
    /// <param name="height">0 ends it below its last row.</param>
    public static Dialog Titled(string name, string title, MenuSymbol.Shape symbol, int width, int height = 0, bool closes = true)
    {
        var inside = new Box(Margin, Header + 10, width - 2 * Margin, 0);
        var dialog = new Dialog(new(), name, width, height, inside, DialogGround.Draw) { AutoClose = closes };
        dialog.Node.Set("CAPTIONRECT", 0, 0, width, Header);
        // The client knows a title by its place, and its symbol by the text's id.
        dialog.Add("STATIC", "", new(Margin + 2, 7, width - 2 * Margin - 24, 18))
            .Set("TEXT", dialog.Keep(title, TitleId(symbol))).Set("FGCOLOR", DialogTexts.Rgb(Palette.Gold)).Set("SHADOW", 1);
        if (closes) dialog.PictureButton("CMI_CLOSEBTN", new(width - Margin - 18, 9, 18, 18), "close", DialogArt.Close);
        return dialog;
    }

    /// <summary>A small panel without a title, that stays open.</summary>
    public static Dialog Plain(string name, int width, int height = 0) =>
        new(new(), name, width, height, new(Margin, Margin, width - 2 * Margin, 0), (canvas, area) => Surfaces.Pane(canvas, area, 1));

    /// <summary>Shows what the hero waits for: low enough to fit between the hero's feet and the quick bar.</summary>
    /// <param name="cancel">The id of the button that ends it; null where nothing does.</param>
    public static Dialog BelowHero(string name, string title, string time, string gauge, string? cancel)
    {
        var dialog = Plain(name, 260);
        dialog.At = (382, 532);
        var (left, right) = dialog.Row(DialogTexts.TextLine).CutRight(130);
        dialog.Text(left, title, color: Palette.Gold);
        dialog.Label(time, right, LegacyAlign.Right);
        var row = dialog.Row();
        var (bar, button) = cancel == null ? (row, row) : row.CutRight(70);
        dialog.Gauge(gauge, bar.Centre(bar.W, 14).Inset(2), Palette.Jade);
        if (cancel != null) dialog.Button(cancel, button, "ยกเลิก");
        return dialog;
    }

    /// <summary>A panel whose frame the client draws, around more than the document's own controls.</summary>
    public static Dialog Unframed(string name, int width, int height, int margin) =>
        new(new(), name, width, height, new(margin, margin, width - 2 * margin, 0), null);

    /// <summary>Neither a ground nor margins: for parts of the HUD, and for documents that only carry pictures.</summary>
    public static Dialog Bare(string name, int width, int height) => new(new(), name, width, height, new(0, 0, width, 0), null);

    /// <summary>Goes into the dialog's own picture, so that it can never cover what a window draws.</summary>
    public override void Paint(Box box, DialogDrawing draw) => decoration.Add((box, draw));

    public void Write(SampleFiles files)
    {
        var tall = height > 0 ? height : Y - Box.Gap + Margin;
        var (x, y) = At ?? ((ScreenWidth - width) / 2, (ScreenHeight - tall) / 2);
        Node.Place(new(x, y, width, tall));
        if (AutoClose) Node.Set("AUTOCLOSE", 1);
        if (ground != null || decoration.Count > 0) Node.Set("BASICIMAGE", Pictures.Add("ground", width, tall, DrawGround));
        document.Write(files, Name, width, tall);
    }

    private static int TitleId(MenuSymbol.Shape symbol)
    {
        if (symbol == MenuSymbol.Shape.None) return 0;
        var id = Enumerable.Range(1, 2000).FirstOrDefault(id => MenuSymbol.Caption(id) == symbol);
        return id > 0 ? id : throw new ArgumentException($"No title has the symbol {symbol}.");
    }

    private void DrawGround(SKCanvas canvas, SKRect area)
    {
        ground?.Invoke(canvas, area);
        foreach (var (box, draw) in decoration)
        {
            var state = canvas.Save();
            canvas.Translate(box.X, box.Y);
            draw(canvas, SKRect.Create(box.W, box.H));
            canvas.RestoreToCount(state);
        }
    }
}
