using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>Writes one row of a ranking from left to right. Each call takes the next column.</summary>
internal sealed class RankingRow(LegacyLayout sheet, Node win, float[] widths, float left, float top)
{
    public const float Height = 16;

    public static readonly Color Points = Color.Bytes(255, 250, 205);

    private const string Badge = "( 183 688 0 730 14 )";
    private const string Up = "( 183 523 0 532 13 )", Down = "( 183 533 0 542 13 )", Same = "( 183 542 0 552 12 )";
    private const string StageHwa = "( 183 500 0 511 12 )", StageGeuk = "( 183 511 0 522 12 )";
    private const int LastMedal = 3, LastBadge = 8;

    private static readonly string[] medals = ["( 183 553 0 595 14 )", "( 183 598 0 640 14 )", "( 183 643 0 685 14 )"];

    private int column;
    private float x = left;

    private float Width => widths[column];

    /// <summary>The first three fade from red to pale pink.</summary>
    /// <param name="index">The row's index in the whole list.</param>
    public static Color NameColor(int rank, int index) => rank switch
    {
        <= LastMedal => Color.Bytes(255, Math.Min(100 + 50 * index, 255), Math.Min(100 + 60 * index, 255)),
        <= LastBadge => Color.Bytes(249, 252, 225),
        _ => Color.White,
    };

    /// <summary>Three columns: the rank, its change, and the side.</summary>
    public void Standing(LiveMiscSession.Top entry)
    {
        Image(entry.Key switch { >= 1 and <= LastMedal => medals[entry.Key - 1], > LastMedal and <= LastBadge => Badge, _ => null });
        Text(entry.Key > LastMedal ? $"{entry.Key}" : "");

        Image(entry.Change switch { > 0 => Up, < 0 => Down, _ => Same }, share: 1 / 6f);
        Text($"  {entry.Change}");

        Image(entry.Stage switch { 64 or 65 => StageHwa, 128 or 129 => StageGeuk, 0 => Same, _ => null }, share: 0.5f);
        Text("");
    }

    public void Text(string text, Color? color = null)
    {
        if (text != "")
        {
            var label = LegacyLayout.Label(win, text, x, top, Width, Height, color ?? Color.White);
            label.Align = TextAlign.MiddleCenter;
            LocalizedLabel.Preserve(label); // names and figures
        }
        x += Width;
        column++;
    }

    /// <summary>A click on it opens the menu of that player.</summary>
    public void Name(string name, Color color)
    {
        if (name != "")
        {
            var area = Ui.Box(Ui.Img(win, "name " + name, Color.Clear, raycast: true).Rt, x, top, Width, Height);
            area.Add<RankName>().Player = name;
        }
        Text(name, color);
    }

    public void Mark(uint mark)
    {
        var corner = new Vector2(x + (Width - GuildMarkImage.Width) / 2, top + (Height - GuildMarkImage.Height) / 2);
        if (mark != 0) GuildMarkImage.Add(win, "mark", mark, corner);
        Text("");
    }

    /// <param name="share">The part of the column's free width that is left of the image.</param>
    private void Image(string? sprite, float share = 1 / 3f)
    {
        if (sheet.Image(sprite, out _, out var size))
            sheet.Picture(win, sprite, x + (Width - size.X) * share, top + (Height - size.Y) / 2, "image");
    }

    private sealed class RankName : Component, IPointerClick
    {
        public string Player { get; set; } = "";

        public void PointerClick(PointerEvent e) => LegacyCharMenu.ShowRankMenu(Player, e.Position);
    }
}
