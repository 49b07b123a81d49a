namespace VQ.UiKit;

/// <summary>A small line drawing that marks a menu or a window: a map, a book, a sword.</summary>
public sealed partial class MenuSymbol : Graphic
{
    private const float Grid = 24;

    private static readonly Vector2 leftMiddle = new(0, 0.5f);

    private Shape form;

    public Shape Form
    {
        get => form;
        set
        {
            form = value;
            MarkDirty();
        }
    }

    /// <summary>The symbol of a dialog, by the id of its caption's text.</summary>
    public static Shape Caption(int id)
    {
        foreach (var (shape, ids) in captions)
            if (ids.Contains(id)) return shape;
        return Shape.None;
    }

    /// <summary>Puts a symbol before a title and moves the title aside. Only the desktop's PC interface has them.</summary>
    public static void Heading(Label title, Shape shape)
    {
        var size = Math.Min(title.Rt.Height - 4, 28);
        if (shape == Shape.None || !HudLayout.NativeWindowsHud || size <= 0 || title.Rt.Width < 2 * size) return;
        title.Rt.OffsetMin += new Vector2(size + 8, 0);
        var symbol = Add(title.Node, "heading symbol", shape, Ui.Gold);
        Ui.Place(symbol.Rt, leftMiddle, leftMiddle, new Vector2(-8 - size, 0), new Vector2(size));
    }

    public static MenuSymbol Icon(Node parent, Shape shape, float x, float y, float size, Color color)
    {
        var symbol = Add(parent, $"symbol {shape}", shape, color);
        Ui.Box(symbol.Rt, x, y, size, size);
        return symbol;
    }

    /// <summary>Puts a symbol at a button's left end and its caption beside it.</summary>
    public static void Attach(Ui.Btn button, Shape shape)
    {
        var symbol = Add(button.Rt, $"symbol {shape}", shape, Color.Bytes(248, 209, 131));
        Ui.Place(symbol.Rt, leftMiddle, leftMiddle, new Vector2(13, 0), new Vector2(31));
        if (button.Text is not { } caption) return;
        caption.Align = TextAlign.MiddleLeft;
        Ui.Stretch(caption.Rt, 54, 2, 10, 2);
        FitText.On(caption, (int)caption.Size, 12);
    }

    private static MenuSymbol Add(Node parent, string name, Shape shape, Color color)
    {
        var symbol = Ui.Node(parent, name).Add<MenuSymbol>();
        symbol.Form = shape;
        symbol.Color = color;
        symbol.TakesHits = false;
        return symbol;
    }

    protected override void Build(UiMesh mesh)
    {
        if (!drawings.TryGetValue(form, out var lines)) return;
        var unit = Rt.Width / Grid;
        var pixel = 1 / Math.Max(0.01f, Rt.PixelsPerUnit);
        foreach (var line in lines)
            for (var i = 1; i < line.Length; i++) mesh.AddLine(Place(line[i - 1]), Place(line[i]), Rt.Width / 14, Color.Packed, pixel);

        Vector2 Place(Vector2 point) => Rt.Rect.Center + (point - new Vector2(Grid / 2)) * new Vector2(unit, -unit);
    }
}
