/*
 * Draws one item cell from the ItemSlotView that its window holds for the position. The
 * constructor builds the lasting layers, and a DressAs method may then change the layout for a
 * particular view. ItemCells calls Show when the items change, ShowSelected and ShowMark when the
 * selection or the marks do, and Glow to move the animated rim. Calls may be repeated freely,
 * since a part made on demand is kept in its field and reused, or set back to null when destroyed.
 */
namespace VQ.Game.Windows;

/// <summary>One item cell as it is drawn. Parts that few items need (a word, a stamp, a mark) are created when first needed.</summary>
internal sealed class CellView
{
    private const string MarkImage = "( 0 624 426 664 466 )";
    private const int InUseMessage = 1246;

    // The worn positions in the order of their silhouettes.
    private static readonly int[] silhouettes = [80, 82, 86, 89, 88, 83, 87, 84, 85, 950, 951, 952, 81];

    private static readonly string[] qualityOverlays = ["q0", "q1", "q2", "q3", "q4"];

    /// <summary>
    /// Indexed by quality - 1, as quality 0 has a frame but no coloured rim.
    /// </summary>
    private static readonly Color[] qualityRims =
        [Color.Bytes(108, 255, 0), Color.Bytes(0, 174, 255), Color.Bytes(255, 208, 0), Color.Bytes(255, 24, 48)];

    /// <summary>
    /// Indexed by grade - 1; grades above 10 use the last colour.
    /// </summary>
    private static readonly Color[] plusColors =
    [
        new(0.85f, 0.95f, 0.7f), new(0.55f, 0.95f, 0.45f), new(0.35f, 0.9f, 0.75f), new(0.35f, 0.8f, 1), new(0.4f, 0.55f, 1),
        new(0.65f, 0.45f, 1), new(0.95f, 0.45f, 0.95f), new(1, 0.6f, 0.3f), new(1, 0.35f, 0.3f), new(1, 0.84f, 0.3f),
    ];

    private readonly Image back, icon, frame, cooldown, select;
    /// <summary>
    /// Null when the cell has a background of its own; otherwise the picture beneath the
    /// transparent cell.
    /// </summary>
    private readonly Image? tile;
    private readonly SlotFxGraphic fx;
    private readonly LocalizedLabel plus, count;
    private LocalizedLabel? status;
    private RawImage? silhouette, stamp, mark;

    public CellView(int pos, Image back, Image? tile)
    {
        Pos = pos;
        this.back = back;
        this.tile = tile;
        // A tenth of the width, but at least 4: a cell 60 wide gets 6, one 32 wide gets 4.
        var margin = Math.Max(4, 0.1f * back.Rt.Width);
        icon = ItemWidgets.Icon(back.Node, "icon");
        frame = ItemWidgets.Icon(back.Node, "frame");
        cooldown = Ui.Img(back.Node, "cooldown", Color.Black.WithAlpha(0.6f), roundedSprite: true);
        cooldown.Fill = ImageFill.Vertical;
        // Inset touches the icon, the frame and the cooldown, so all three must exist by now.
        Inset(margin);
        fx = Ui.Stretch(Ui.Node(back.Node, "fx")).Add<SlotFxGraphic>();
        fx.TakesHits = false;
        plus = Ui.Outline(Ui.Label(back.Node, "", 15, Color.Bytes(124, 252, 0)), 1);
        Ui.Stretch(plus.Rt, margin + 2, margin - 2, 2, 2);
        count = Ui.Outline(Ui.Label(back.Node, "", 16, Color.White, TextAlign.LowerRight), 1);
        Ui.Stretch(count.Rt, 2, 2, margin + 2, margin - 3);
        select = Ui.SlotMark(back.Rt, locked: false);
    }

    public int Pos { get; }

    /// <summary>The small cell of the PC look, which its picture fills.</summary>
    public void DressAsPc()
    {
        Ui.WindowArt(back, "tile");
        Inset(1);
        AddSilhouette(top: 4, side: 32);
        fx.Thickness = 1.2f;
        count.Size = 12;
        Ui.Stretch(count.Rt, 1, 1, 2, -1);
        plus.Size = 11;
        Ui.Stretch(plus.Rt, 2, 0, 1, 1);
    }

    /// <summary>A cell of the character sheet: it bears its name, and a silhouette while it is empty.</summary>
    public void DressAsWorn()
    {
        // The width also serves as the height when the name is placed, so the cell is taken to be
        // square. At 80, the name starts at 59 and ends at 77, within the 19 units that the icon
        // leaves free at the bottom.
        var size = back.Rt.Width;
        Ui.WindowArt(back, "tile");
        AddSilhouette(top: 5, side: 43);
        Ui.Stretch(icon.Rt, 7, 5, 7, 19);
        Ui.Stretch(frame.Rt, 7, 5, 7, 19);
        ItemWidgets.Line(back.Node, Txt.SlotName(Pos), 14, Ui.TextMain, 4, size - 21, size - 8, 18, TextAlign.MiddleCenter);
    }

    public void Show(ItemSlotView? item)
    {
        // Comes first because the check for a missing picture below reads the icon's sprite.
        icon.Show(item == null ? null : ItemIcons.ForItem(item.ItemIdx));
        // The first match wins: an item that is both unusable and active turns red, not grey.
        icon.Color = item switch
        {
            { Unusable: true } => Color.Bytes(255, 100, 100),
            { Active: true } => Color.Bytes(90, 92, 96),
            _ => Color.White,
        };
        if (silhouette?.Picture != null) silhouette.Enabled = item == null;

        // This is not known while the index or a page is still loading.
        var pictureless = item != null && icon.Sprite == null && ItemIcons.Ready && !ItemIcons.HasPicture(item.ItemIdx);
        // The tint of an offered item takes precedence over that of a missing picture.
        back.Color = item is { Offered: true } ? new Color(1, 0.71f, 0.2f, 0.65f) : Ground(pictureless);
        count.Text = item?.Count ?? "";
        // The question mark stands in for the missing picture, but gives way to the item's own
        // plus text.
        plus.Text = pictureless && item!.Plus == "" ? "?" : item?.Plus ?? "";
        cooldown.Amount = item?.Cooldown ?? 0;
        cooldown.Enabled = cooldown.Amount > 0.001f;
        // An empty cell passes quality -1 and grade 0, which removes both frame and rim.
        ShowWorth(item?.Quality ?? -1, item?.Grade ?? 0);
        ShowStatus(item);
        ShowStamp(item is { Nft: true });
    }

    public void ShowSelected(bool on)
    {
        select.Enabled = on;
        tile?.Color = on ? new Color(0.67f, 1, 0.79f) : Color.White;
    }

    public void ShowMark(bool on)
    {
        // A mark is destroyed rather than hidden. If its picture can't be had, the field stays
        // null and the next call tries again.
        if (!on)
        {
            mark?.Node.Destroy();
            mark = null;
        }
        else if (mark == null && LegacyLayout.Load("GFWarDeclare")?.Picture(back.Node, MarkImage, 0, 0, "mark") is { } picture)
        {
            mark = picture;
            // Copies the icon's rectangle as it is now; a later change of the icon's layout
            // doesn't reach an existing mark.
            picture.Rt.Set(icon.Rt.AnchorMin, icon.Rt.AnchorMax, icon.Rt.Pivot, icon.Rt.Anchored, icon.Rt.SizeDelta);
            picture.Node.Index = icon.Node.Index;
        }
    }

    public void Glow(float phase)
    {
        // An unchanged phase needs no redraw. A rim that was off catches up with the phase shared
        // by the cells on the next call.
        if (!fx.Enabled || fx.Phase == phase) return;
        fx.Phase = phase;
        fx.MarkDirty();
    }

    private void AddSilhouette(float top, float side)
    {
        // The picture is a strip of 13 equal parts, and the position's index in the list picks
        // one: position 86 has index 2, so its part starts at 2/13 of the width. Positions that
        // aren't listed get no silhouette.
        var symbol = Array.IndexOf(silhouettes, Pos);
        if (symbol < 0) return;
        var part = new Rect((float)symbol / silhouettes.Length, 0, 1f / silhouettes.Length, 1);
        silhouette = ItemWidgets.Picture(back.Node, "equipment silhouette", "UiSkin/WindowArt/equipment", part);
        Ui.Box(silhouette.Rt, (back.Rt.Width - side) / 2, top, side, side);
    }

    private void Inset(float margin)
    {
        foreach (var image in (ReadOnlySpan<Image>)[icon, frame, cooldown]) Ui.Stretch(image.Rt, margin, margin, margin, margin);
    }

    /// <summary>
    /// Over a tile the ground is clear or only a faint tint, so that the tile shows through.
    /// </summary>
    private Color Ground(bool pictureless) => tile == null
        ? pictureless ? new Color(1, 0.86f, 0.6f) : Color.White
        : pictureless ? new Color(0.9f, 0.7f, 0.25f, 0.22f) : Color.Clear;

    private void ShowWorth(int quality, int grade)
    {
        // Qualities above 4 keep the "q4" frame, and a negative one has none.
        frame.Show(quality < 0 ? null : ItemIcons.Overlay(qualityOverlays[Math.Min(quality, qualityOverlays.Length - 1)]));
        var fine = quality >= 1 && quality <= qualityRims.Length;
        fx.Enabled = fine || grade > 0;
        // Quality 1 to 4 decides the colour, whatever the grade: quality 2 with grade 7 takes
        // qualityRims[1]. Otherwise the grade does: quality 0 with grade 7 takes plusColors[6].
        // The clamp keeps the index valid for grade 0, whose colour isn't seen.
        fx.FrameColor = fine ? qualityRims[quality - 1] : plusColors[Math.Clamp(grade, 1, plusColors.Length) - 1];
    }

    private void ShowStatus(ItemSlotView? item)
    {
        // Only one word fits, so the order ranks the states: offered, then sealed, then active.
        var word = item switch
        {
            { Offered: true } => "ล็อกแล้ว",
            { Sealed: true } => "ปิดผนึกอยู่",
            { Active: true } => GameText.Msg(InUseMessage, "ใช้อยู่"),
            _ => "",
        };
        if (status == null && word != "")
        {
            status = Ui.Outline(Ui.Label(back.Node, "", 10, new Color(1, 0.96f, 0.5f), TextAlign.MiddleCenter), 1);
            Ui.Stretch(status.Rt);
            FitText.On(status, 10, 7);
        }
        status?.Text = word;
        status?.Enabled = word != "";
    }

    private void ShowStamp(bool on)
    {
        if (stamp == null && on)
        {
            stamp = ItemWidgets.Picture(back.Node, "NFT stamp", "UiSkin/Hud/nft-stamp");
            // The anchors are fractions of the cell and the size is zero, so the stamp scales with
            // the cell.
            stamp.Rt.Set(new Vector2(0.27f, 0.03f), new Vector2(0.73f, 0.25f), new Vector2(0.5f), Vector2.Zero, Vector2.Zero);
        }
        if (stamp?.Picture != null) stamp.Enabled = on;
    }
}
