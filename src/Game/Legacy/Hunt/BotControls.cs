namespace VQ.Game.Legacy;

/// <summary>Sorts the controls of the hunt's document, and writes its texts.</summary>
internal sealed class BotControls
{
    private const int LeftOutText = 1480;
    private const float Narrowest = 20;

    private static readonly Vector2 cellSize = new(36, 35);

    // Captions that replace those of the document.
    private static readonly Dictionary<string, string> labels = new()
    {
        ["BOT_STC_T1"] = "ลบขยะอัตโนมัติ",
        ["BOT_STC_T2"] = "คลิกรายการเพื่อยกเลิก",
        ["BOT_STC_L33"] = "ฟื้นฟูเมื่อ HP ต่ำกว่า",
        ["BOT_STC_BUFFHEAD"] = "ตั้งค่าสกิลบัฟ",
        ["BOT_STC_PK1"] = "โต้กลับPK",
        ["BOT_STC_PK2"] = "ปิดหน้าต่างของจาก PK",
    };

    private readonly LegacyLayout layout;
    private readonly List<int> texts = [];

    // What a text must not run into. The first is the button that adds trash, which the document doesn't have.
    private readonly List<Rect> obstacles = [new(98, 32, 50, 18)];

    public BotControls(LegacyLayout layout)
    {
        this.layout = layout;
        foreach (var node in layout.Children(0))
        {
            var place = layout.Point(node);
            if (place.X < 0 || place.Y < 0 || layout.Hidden(node)) continue;
            if (layout.Kind(node) != "STATIC") obstacles.Add(place);
            else if (place.Size == cellSize) Cells.Add(node);
            else if (layout.Num(node, "TEXT") != LeftOutText) texts.Add(node);
            else continue;
            Placed.Add(node);
        }
    }

    /// <summary>All that are drawn, in the document's order.</summary>
    public List<int> Placed { get; } = [];

    /// <summary>The skills' cells: five attacks, the healing, five buffs.</summary>
    public List<int> Cells { get; } = [];

    public void DrawTexts(RectNode win)
    {
        foreach (var node in texts)
        {
            var place = layout.Point(node);
            var label = labels.TryGetValue(layout.Get(node, "ID") ?? "", out var caption)
                ? LegacyLayout.Label(win, HudLayout.ForInputDevice(caption), place.X, place.Y + 2, 220, 18, Color.White)
                : layout.Get(node, "TEXT") != null ? layout.StaticText(win, node) : null;
            if (label == null || layout.Align(node) != LegacyAlign.Left) continue;
            var line = new Rect(place.X + layout.Offset(node).X, place.Y + layout.Offset(node).Y + 2, 0, 18);
            Ui.Box(label.Rt, line.X, line.Y, RoomFrom(line), line.Height);
            BotWidgets.Fit(label);
        }
    }

    /// <summary>Up to the next control of its line, or else to the end of its column.</summary>
    private float RoomFrom(Rect text)
    {
        var end = BotSheet.ColX.FirstOrDefault(edge => edge > text.X, BotSheet.Width);
        var middle = text.Center.Y;
        foreach (var other in obstacles)
            if (other.X > text.X && other.Y < middle && middle < other.Y + other.Height) end = Math.Min(end, other.X);
        return Math.Max(Narrowest, end - text.X - 4);
    }
}
