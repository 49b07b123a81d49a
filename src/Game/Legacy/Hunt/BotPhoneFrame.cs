using static VQ.Game.Legacy.BotSheet;

namespace VQ.Game.Legacy;

/// <summary>On a handheld the hunt's dialog fills the screen with one column, or two side by side, and scrolls.</summary>
internal sealed class BotPhoneFrame
{
    /// <summary>The one with the buttons that start and save.</summary>
    public const int HuntColumn = 1;

    private const float Margin = 12, Header = 28, Edge = 3;

    // The blank tells the skills from the abilities, which have the same name in Thai.
    private static readonly string[] colName = ["ลบขยะ", "การล่า", "ทักษะ ", "ป้องกัน"];

    private int column = HuntColumn;
    private ScrollView? scroll;

    /// <summary>Kept here, as every change rebuilds the frame.</summary>
    private float scrolled;

    public void TurnTo(int to)
    {
        column = Math.Clamp(to, 0, colName.Length - 1);
        scrolled = 0;
    }

    /// <summary>Scrolls as far as it can towards having this line of the dialog at the top.</summary>
    public void Reveal(float y) => scroll?.Top = y - Header - 2 * Edge;

    /// <param name="turnTo">Called with the column that an arrow leads to.</param>
    public BotSheet Build(Ui.Root root, LegacyLayout layout, string name, Action<int> turnTo, Action close)
    {
        var span = root.Width > root.Height ? 2 : 1;
        var first = column / span * span;
        var width = ColX[first + span] - ColX[first];
        var scale = (root.Width - Margin) / width;
        var height = Math.Min((root.Height - Margin) / scale, Height);
        var frame = Ui.Box(Ui.Node(root.Rt, name), Margin / 2, (root.Height - scale * height) / 2, width, height);
        frame.Scale = new Vector3(scale);
        DrawSkin(layout, frame);
        var sheet = AddSheet(frame, ColX[first]);

        Arrow("‹", 4, -span);
        Arrow("›", width - 72, span);
        var names = string.Join(" · ", colName[first..(first + span)].Select(column => GameLanguage.Translate(column).Trim()));
        var title = $"{first / span + 1}/{colName.Length / span}  {names}{(height < Height ? "  ↕" : "")}";
        BotWidgets.Fit(LegacyLayout.Label(frame, title, 36, 6, width - 100, 18, BotWidgets.Title, LegacyAlign.Centre));
        layout.Picture(frame, layout.Get(layout.Find("BOT_CLOSE"), "BASICIMAGE"), width - 28, 7, "close");
        LegacyKit.HitArea(frame, "BOT_CLOSE", width - 32, 0, 32, Header).OnClick = _ => close();
        return new BotSheet(frame, sheet, ColX[first], width, Header + Edge, height - Header - 2 * Edge);

        void Arrow(string sign, float x, int step)
        {
            LegacyLayout.Label(frame, sign, x, 0, 40, 26, BotWidgets.Command, LegacyAlign.Centre, 20);
            var to = (first + step + colName.Length) % colName.Length;
            LegacyKit.HitArea(frame, $"column {sign}", x, 0, 40, Header).OnClick = _ => turnTo(to);
        }
    }

    // The dialog's picture in nine pieces, so that its rim and its title bar keep their thickness.
    private static void DrawSkin(LegacyLayout layout, RectNode frame)
    {
        const float rim = 16, bar = 40;
        var skin = Ui.Stretch(Ui.Img(frame, "skin", Color.Clear, raycast: true).Rt);
        if (!layout.Image(layout.Get(0, "BASICIMAGE"), out var uv, out var size)) return;
        foreach (var (x, width, u, across) in Thirds(frame.Width, size.X, rim))
        {
            foreach (var (y, height, v, down) in Thirds(frame.Height, size.Y, bar))
            {
                var piece = Ui.Box(Ui.Node(skin, "piece"), x, y, width, height).Add<RawImage>();
                piece.Picture = layout.Atlas;
                piece.Uv = new Rect(uv.X + u * uv.Width, uv.Y + (1 - v - down) * uv.Height, across * uv.Width, down * uv.Height);
            }
        }
    }

    /// <returns>Start and length of each piece: on the frame, and as shares of the picture.</returns>
    private static (float, float, float, float)[] Thirds(float onFrame, float onPicture, float end)
    {
        var share = end / onPicture;
        return [(0, end, 0, share), (end, onFrame - 2 * end, share, 1 - 2 * share), (onFrame - end, end, 1 - share, share)];
    }

    private RectNode AddSheet(RectNode frame, float left)
    {
        scroll = Ui.ScrollArea(frame, "view", new Rect(Edge, Header + Edge, frame.Width - 2 * Edge, frame.Height - Header - 2 * Edge));
        scroll.SetHeight(Height - Header - 2 * Edge);
        scroll.Top = scrolled;
        scroll.Moved += _ => scrolled = scroll.Top;
        return Ui.Box(Ui.Node(scroll.Content!, "sheet"), -Edge - left, -Header - Edge, Width, Height);
    }
}
