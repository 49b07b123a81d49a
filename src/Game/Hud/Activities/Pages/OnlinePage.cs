/*
 * Shows how many boxes the player's online time has opened, as a picture uncovered tile by tile,
 * with two rewards to claim. OEST brings the whole state and answers the request. A box or reward
 * marker only triggers a new request, so the counts come from the server alone.
 */
namespace VQ.Game.Hud;

/// <summary>Time in the game opens boxes, each of which uncovers a tile of a picture.</summary>
internal sealed class OnlinePage(ActivityWindow window) : ActivityPage(window)
{
    /// <summary>
    /// The forty tiles make eight rows of five. The picture ends at x 28 + 5 * 45 = 253, left of
    /// the text column at Side.
    /// </summary>
    private const int Columns = 5;
    private const float Side = 268, SideWidth = 308;

    // From the middle outwards.
    private static readonly int[] revealOrder =
    [
        17, 22, 16, 18, 21, 23, 12, 27, 11, 13, 26, 28, 7, 32, 15, 19, 20, 24, 6, 8,
        31, 33, 10, 14, 25, 29, 2, 37, 5, 9, 30, 34, 1, 3, 36, 38, 0, 4, 35, 39,
    ];

    private int[] status = [];

    public override int Version => 0;

    public override void Open()
    {
        status = [];
        Window.RequestActivity(".oe");
    }

    public override bool TakeMarker(Marker m)
    {
        switch (m.Tag)
        {
            // Ten fields, because Draw's pattern names values up to the tenth and draws nothing
            // for a shorter status.
            case "OEST" when m.Fields.Length > 9:
                status = m.Ints;
                return Answered();
            case "OEBOX" or "OERW": Window.RequestActivity(".oe"); return true;
            case "OEMSG": Window.Note(m.Body); return true;
            default: return false;
        }
    }

    protected override void Draw()
    {
        if (status is not [var opened, var minutes, var today, var grand, var small, var perBox, var limit, _, var days, var running, ..])
            return;
        var total = ActivityFeed.BoxesNeeded(status);
        DrawPicture(opened);
        Caption($"ปลดแล้ว {Math.Clamp(opened, 0, total)} / {total} กล่อง     เหลือ {days} วัน", Side, 82, SideWidth, 52, 19, Ui.Gold);
        // With 60 minutes a box and 45 counted, 15 remain. Max keeps a late status from showing a
        // negative time.
        var now = running == 0 ? "ยังไม่ถึงวันเริ่ม หรือหมดเวลากิจกรรมแล้ว"
            : today < limit ? $"วันนี้ {today}/{limit} กล่อง   อีก {Math.Max(0, perBox - minutes)} นาที"
            : "วันนี้ครบโควตาแล้ว";
        Caption(now, Side, 142, SideWidth, 52, 17);
        if (running != 0) Caption(GameText.Sentence($"ออนไลน์ {perBox} นาที ได้ 1 กล่อง"), Side, 198, SideWidth, 40, 16, Ui.TextDim);

        // The grand reward needs all the boxes, the small one at least one, and each must still be
        // unclaimed.
        var open = Ready && running != 0;
        Button(grand != 0 ? "รับรางวัลใหญ่แล้ว" : "รับรางวัลใหญ่", Side, 290, SideWidth, 48,
            When(open && grand == 0 && opened >= total, Request(".oe get1")));
        Button(small != 0 ? "รับปลอบใจแล้ว" : "รับรางวัลปลอบใจ", Side, 346, SideWidth, 48,
            When(open && small == 0 && opened > 0, Request(".oe get2")));
    }

    // The picture's left half is the cover, its right half what lies beneath.
    private void DrawPicture(int opened)
    {
        // k is the tile's rank in the order of uncovering, so one opened box shows tile 17 alone.
        foreach (var (k, tile) in revealOrder.Index())
        {
            var (row, column) = Math.DivRem(tile, Columns);
            var piece = HudLayout.Art(Panel, $"tile {tile}", "UiSkin/Hud/jigsaw");
            // Each half is 0.5 wide, so a column takes 0.1 and a row 0.125. V runs upwards, hence
            // the 1 minus. Tile 17 is row 3, column 2: u is 0.2 covered or 0.7 uncovered, v is
            // 0.5.
            piece.Uv = new Rect(column * 0.1f + (k < opened ? 0.5f : 0), 1 - (row + 1) * 0.125f, 0.1f, 0.125f);
            Ui.Box(piece.Rt, 28 + column * 45, 82 + row * 39, 45, 39);
        }
    }
}
