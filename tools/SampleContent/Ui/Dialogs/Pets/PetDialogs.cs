/*
 * Builds the three windows of a pet: a large status, a small one and the bag. Headed makes the
 * frame, name and toggle arrow that both status windows have, and Gauges and Fact fill them, so a
 * change in a helper shows in each window that calls it. Facts and gauges stand at fixed
 * coordinates, while the tabs, the action buttons and the bag's cells follow the panel's own Y.
 * The bag takes its place from the corner and width of the status.
 */
using VQ.UiKit;

namespace VQ.SampleContent;

/// <summary>A pet's status, large and small, and its bag. The client knows the status windows' controls by words in their ids.</summary>
internal sealed class PetDialogs : DialogFamily
{
    /// <summary>
    /// GaugeX is 228 - 6 - 116 - 2 = 104. The last 2 leaves room for the track, which is painted 2
    /// wider than the bar on each side and so ends at 222, right at the margin.
    /// </summary>
    private const int Width = 228, GaugeWidth = 116, GaugeX = Width - Margin - GaugeWidth - 2;
    private const int Margin = 6; // as the client's buttons below have it
    private static readonly (int X, int Y) corner = (10, 345); // below the panel of a small party

    protected override IEnumerable<Dialog> Dialogs() => [Status(), SmallStatus(), Bag()];

    private static Dialog Status()
    {
        const int Height = 196;
        var status = Headed("PetState", Height, "PS_NAME", "PS_TOGGLE_S_BTN", Pointing.Up);
        var portrait = new Box(Margin + 2, 37, DialogCells.Icon, DialogCells.Icon);
        status.Paint(portrait.Inset(-2), DialogArt.Cell);
        status.Add("STATIC", "PS_IMAGE", portrait);
        Fact(status, 66, 35, "ขั้น", "PS_GRADE");
        Fact(status, 66, 59, "สถานะ", "PS_STATE");
        status.Y = 86;
        status.Tabs(("PS_SHEET1_BTN", "สัตว์เลี้ยง"), ("PS_SHEET2_BTN", "กระเป๋า"));

        // Both sheets cover the window from 0, 0, so a position on them is the same as on the
        // window itself.
        var values = status.Sheet("PS_SHEET1", new(0, 0, Width, Height));
        Gauges(values, "PS", 117);
        Fact(status.Sheet("PS_SHEET2", new(0, 0, Width, Height)), Margin, 122, "จำนวนช่อง", "PS_INVENNUM");

        // Set by hand, because the gauges and facts above are placed without moving Y.
        status.Y = 160;
        var actions = status.Row(DialogButtons.ActionHeight).Columns(3);
        status.Button("PS_LOCK_BTN", actions[0], "ผนึก");
        status.Button("PS_USEREST_BTN", actions[1], "พัก");
        status.Button("PS_INVEN_BTN", actions[2], "กระเป๋า", jade: true);
        return status;
    }

    private static Dialog SmallStatus()
    {
        var status = Headed("PetStateMini", 80, "PSMN_NAME", "PSMN_TOGGLE_B_BTN", Pointing.Down);
        Gauges(status, "PSMN", 37);
        return status;
    }

    private static Dialog Headed(string document, int height, string name, string toggle, Pointing way)
    {
        var status = Dialog.Unframed(document, Width, height, Margin);
        // Both status windows get the same corner, so the toggle seems to fold or unfold one
        // window in place.
        status.At = corner;
        status.Label(name, new(Margin + 4, 9, Width - 52, 20), color: Palette.Gold);
        status.Arrow(toggle, new(Width - Margin - 20, 8, 18, 18), way);
        return status;
    }

    private static void Fact(DialogPanel panel, int x, int y, string label, string id)
    {
        var (left, right) = new Box(x, y, Width - Margin - x, 20).CutRight(76);
        panel.Text(left, label, color: DialogTexts.Quiet);
        panel.Value(id, right);
    }

    private static void Gauges(DialogPanel panel, string prefix, int top)
    {
        foreach (var (i, label) in ((string[])["ความสนิท", "ความอิ่ม"]).Index())
        {
            // The second bar is 20 below the first: 117 and 137 in the large window, 37 and 57 in
            // the small one. The index counts from 0, the ids from 1.
            var bar = new Box(GaugeX, top + 20 * i, GaugeWidth, 11);
            panel.Text(new(Margin + 2, bar.Y - 4, GaugeX - Margin, 18), label, color: DialogTexts.Quiet);
            panel.Paint(bar.Inset(-2), DialogArt.Track);
            panel.Add("GUAGENE", $"{prefix}_GUAGE{i + 1}", bar);
            panel.Label($"{prefix}_GUAGETEXT{i + 1}", bar with { W = bar.W - 2 });
        }
    }

    private static Dialog Bag()
    {
        var bag = Dialog.Titled("PetInven", "กระเป๋าสัตว์เลี้ยง", MenuSymbol.Shape.Paw, 5 * DialogCells.Pitch + 2 * Dialog.Margin);
        // Right of the large status with a gap of 4: 10 + 228 + 4 = 242.
        bag.At = (corner.X + Width + 4, corner.Y);
        bag.Tabs(("PET_TABBTN1", "1"), ("PET_TABBTN2", "2"), ("PET_TABBTN3", "3"));
        var cells = bag.Row(4 * DialogCells.Pitch);
        // The three pages share one box, since the tabs show them in turn.
        for (var page = 1; page <= 3; page++) bag.Grid($"PET_TABDLG{page}", cells, 5, 4, painted: false);
        return bag;
    }
}
