/*
 * Builds the panel that lies over the character page, with one tab for strengths and one for
 * equipment. Build calls AddDetails only for these two views and with a chosen character; the tabs
 * and the "×" go through Open, which sets the view and rebuilds the page. The strengths come from
 * a fixed table by weapon type, while the equipment rows come from the card itself.
 */
using static VQ.Game.Flow.FrontKit;

namespace VQ.Game.Flow;

// The panel with a character's strengths, or with what it wears.
internal sealed partial class CharacterScreen
{
    /// <summary>
    /// Used for a weapon type that the table below lacks, such as 7. Its values follow the same
    /// order of axes.
    /// </summary>
    private static readonly float[] usualStrengths = [0.55f, 0.85f, 0.25f, 0.45f, 0.6f, 0.9f];

    // By weapon type, in the order of the radar's axes.
    private static readonly Dictionary<int, float[]> strengths = new()
    {
        [1] = [0.7f, 0.8f, 0.4f, 0.4f, 0.5f, 0.7f],
        [2] = [0.6f, 0.9f, 0.2f, 0.5f, 0.7f, 0.8f],
        [3] = [0.9f, 0.5f, 0.4f, 0.6f, 0.75f, 0.6f],
        [4] = [0.7f, 0.5f, 0.85f, 0.7f, 0.6f, 0.5f],
        [5] = [0.8f, 0.6f, 1, 0.5f, 0.3f, 0.45f],
        [6] = [0.65f, 0.8f, 0.7f, 0.6f, 0.35f, 0.45f],
        [10] = [1, 0.3f, 0.4f, 0.8f, 0.85f, 0.5f],
        [11] = [0.6f, 1, 0.3f, 0.4f, 0.45f, 0.6f],
    };

    private void AddDetails(CharacterCard card)
    {
        var width = Portrait ? W : Math.Min(W * 0.55f, 488);
        // On a tall screen the panel is at most 570 high and ends 94 above the lower edge: with H
        // = 800 it starts at 136. On a wide one it takes the full height at the left.
        var height = Portrait ? Math.Min(H - 100, 570) : H;
        var panel = Ui.Img(Page, "character details", Ink, raycast: true).Rt;
        WindowMover.Window(panel, "character details", 68);
        Ui.Box(panel, 0, Portrait ? H - height - 94 : 0, width, height);
        FramedSurface(panel, new Color(0.52f, 0.57f, 0.59f));

        SelectLabel(panel, Txt.CharInfoTitle, 26, Ivory, 28, 20, width - 104, 44);
        SelectButton(panel, "×", width - 69, 18, 48, 46, Amber, 22, () => Open(View.Plain));
        LocalizedLabel.Preserve(SelectLabel(panel, card.Name, 34, Amber, 28, 82, width - 55, 50));
        var tab = (width - 56) / 2;
        SelectButton(panel, "ค่าสถานะ", 28, 147, tab, 48, view == View.Statistics ? Jade : Ink, 22, () => Open(View.Statistics));
        SelectButton(panel, "อุปกรณ์", tab + 28, 147, tab, 48, view == View.Equipment ? Jade : Ink, 22, () => Open(View.Equipment));
        if (view == View.Equipment) AddEquipment(panel, card, tab, height);
        else AddStrengths(panel, card, width, height);
    }

    private static void AddEquipment(RectNode panel, CharacterCard card, float tab, float height)
    {
        var y = 220f;
        // Rows move closer together when there are many: at height 570, 338 remain, so 5 rows keep
        // the full 61 but 10 get 33.8 each. Max avoids a division by zero when nothing is worn.
        var step = Math.Min(61, (height - y - 12) / Math.Max(1, card.Details.Count));
        var line = Math.Min(52, step);
        foreach (var (slot, item) in card.Details)
        {
            SelectLabel(panel, slot, 21, Ui.TextDim, 28, y, tab * 0.72f, line);
            SelectLabel(panel, item, 22, Ivory, tab * 0.72f + 28, y, tab * 1.28f, line, TextAlign.MiddleRight);
            y += step;
        }
    }

    private static void AddStrengths(RectNode panel, CharacterCard card, float width, float height)
    {
        SelectLabel(panel, card.ClassText, 21, Ivory, 28, 210, width - 56, 40, TextAlign.MiddleCenter);
        var size = Math.Min(245, Math.Min(width - 150, height - 310));
        var radar = Ui.Box(Ui.Node(panel, "radar"), (width - size) / 2, 276, size, size).Add<RadarGraphic>();
        radar.TakesHits = false;
        radar.Values = strengths.GetValueOrDefault(card.Weapon, usualStrengths);
        for (var i = 0; i < Txt.CharRadarAxes.Length; i++)
        {
            // Begins at the top and goes clockwise; cos is subtracted because y grows downwards.
            // The offsets 52 and 15 are half of the 104 by 30 label, which centres it on its point
            // just outside the radar.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Txt.CharRadarAxes.Length);
            var away = size * 0.46f + 23;
            var x = size / 2 + away * sin - 52;
            var y = size / 2 - away * cos - 15;
            SelectLabel(radar.Node, Txt.CharRadarAxes[i], 16, Amber, x, y, 104, 30, TextAlign.MiddleCenter);
        }
    }
}
