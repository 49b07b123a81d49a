/*
 * Draws an item into a cell: the picture first, then marks that depend on whether the item is
 * equipment. Both Fill overloads end in the longer one, which hands equipment on to CraftGrade;
 * Rim and Corner add the nodes on top. Marks are only added, never removed, so callers pass a
 * freshly built cell.
 */
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The item cells of the crafts: icon, count, and a rim in the colour of the grade.</summary>
internal static class MixCells
{
    private static readonly Color commonRim = Color.Bytes(99, 188, 232), goldRim = Color.Bytes(234, 177, 55), tick = new(0.62f, 1, 0.8f);

    /// <summary>
    /// Indexed by grade, 0 to 8; CraftGrade turns to gold from 9 on. commonRim must stay declared
    /// above, as static fields are initialised in textual order.
    /// </summary>
    private static readonly Color[] gradeColors =
    [
        commonRim, Color.Bytes(206, 216, 225), Color.Bytes(70, 200, 134), Color.Bytes(61, 216, 209), Color.Bytes(80, 143, 248),
        Color.Bytes(111, 100, 224), Color.Bytes(177, 102, 229), Color.Bytes(245, 133, 179), Color.Bytes(244, 88, 67),
    ];

    public static void Fill(RectNode cell, ITEMBASE item) => Fill(cell, item.InfoIdx, item.Grade30, ItemRules.Pieces(item), selected: true);

    public static void Fill(RectNode cell, int itemIdx, uint grade, long count, bool selected)
    {
        Ui.Stretch(ItemPicture.Of(cell, "icon", itemIdx).Rt, 1, 1, 1, 1);
        // Equipment has its rim even when not selected, where selection adds only the tick, and
        // its count is not drawn. Other items get a rim only when selected.
        if (ItemDb.Get(itemIdx) is { IsEquip: true })
        {
            CraftGrade(cell, grade, selected);
            return;
        }
        if (count > 1) Corner(cell, $"{count}", 11, Color.White, TextAlign.LowerRight);
        if (selected) Rim(cell, "item rim", commonRim);
    }

    public static void CraftGrade(RectNode cell, uint grade, bool selected)
    {
        var gold = grade >= gradeColors.Length;
        Rim(cell, "grade rim", gold ? goldRim : gradeColors[grade]).Gold = gold;
        Corner(cell, $"+{grade}", 11, Color.White, TextAlign.UpperRight);
        if (selected) Corner(cell, "✓", 12, tick, TextAlign.UpperLeft);
    }

    private static TrainingActiveBorder Rim(RectNode cell, string name, Color color)
    {
        var rim = Ui.Stretch(Ui.Node(cell, name), 1, 1, 1, 1).Add<TrainingActiveBorder>();
        rim.RimColor = color;
        rim.TakesHits = false;
        return rim;
    }

    private static void Corner(RectNode cell, string text, int size, Color color, TextAlign corner) =>
        Ui.Stretch(Ui.Outline(Ui.Label(cell, text, size, color, corner), 1).Rt, 4, 2, 4, 2);
}
