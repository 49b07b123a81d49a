/*
 * Draws one skill position and refills it on demand. The constructor makes the images and
 * registers the cell with the window as a skill at `pos`; `Apply` then reads that slot afresh and
 * changes only what the images show. Both skill pages call `Apply` on their cells, so no skill is
 * remembered here between calls.
 */
using VQ.Net;
using static VQ.Game.Windows.SkillWidgets;

namespace VQ.Game.Windows;

/// <summary>One place of the book: a skill's icon with its level, its experience and its cooldown.</summary>
internal sealed class BookCell
{
    private readonly SkillUiUxel window;
    private readonly int pos;
    private readonly CellFace face;
    private readonly Image gauge;
    private readonly Image gaugeFill;
    private readonly LocalizedLabel level;
    private readonly Image select;

    /// <param name="pc">True for the small cell of the PC's look, which has its own background.</param>
    public BookCell(SkillUiUxel window, Node parent, int pos, Vector2 at, float side, bool pc)
    {
        this.window = window;
        this.pos = pos;
        var back = Ui.Img(parent, $"skill {pos}", Color.Clear, raycast: true);
        var cell = Ui.Box(back.Rt, at.X, at.Y, side, side);
        if (pc) Ui.WindowArt(back, "tile");
        SkillCell.On(cell, window, SkillUiUxel.KindSkill, pos);

        var m = pc ? 1 : CellFace.Margin(side);
        face = new CellFace(cell, cell, m, m, Ui.Rounded, 22);
        gauge = Ui.Img(cell, "exp gauge", Color.Black.WithAlpha(0.75f));
        Ui.Place(gauge.Rt, Vector2.Zero, Vector2.Zero, new Vector2(m + 1, m), new Vector2(side - 2 * m - 2, pc ? 3 : 5));
        gaugeFill = Ui.Img(gauge.Node, "fill", Ui.ExpColor);
        Ui.Stretch(gaugeFill.Rt);
        level = pc ? Over(cell, 11, TextAlign.LowerLeft, 3, 1, 2, 2) : Over(cell, 13, TextAlign.LowerLeft, m + 2, 2, m + 2, m + 5);
        FitText.On(level, (int)level.Size, 8);
        select = Ui.SlotMark(cell, locked: false);
        select.Color = Color.Bytes(93, 229, 172);
    }

    public bool Learned => window.Slot(pos) != null;

    public void Apply()
    {
        var skill = window.Slot(pos);
        var sung = skill?.Sung ?? 0;
        face.Show(skill);
        // With no skill in the slot `sung` is 0, which leaves the text blank, as it does for a
        // skill at 0.
        level.Text = sung >= MugongTable.MaxSung ? Txt.SkillMaster : sung > 0 ? $"{sung}" : "";
        // The gauge needs a level between the two ends: at 0 and from `MaxSung` on, both its
        // ground and its fill are hidden.
        gauge.Enabled = gaugeFill.Enabled = sung is > 0 and < MugongTable.MaxSung;
        gaugeFill.Rt.FillTo(skill?.Exp01 ?? 0);
        select.Enabled = skill != null && pos == window.Selected;
    }
}
