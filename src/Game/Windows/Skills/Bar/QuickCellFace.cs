/*
 * Draws one cell of the quick bar and shows what its slot holds: a skill, an item or an ability.
 * The constructor settles what depends on the layout, such as the shape, the masks and the places
 * of the texts. Show then writes the icons, the cooldown, the count and the rims for each model;
 * it must set all of them every time, because the same cell shows other slots when the page turns.
 */
using VQ.Net;
using static VQ.Game.Windows.SkillWidgets;

namespace VQ.Game.Windows;

/// <summary>One cell of the quick bar: a plate for fingers, a square on the desktop, a disc on a page.</summary>
internal sealed class QuickCellFace
{
    private const float CooldownTextSize = 19;

    private readonly CellFace face;
    private readonly LocalizedLabel count;
    private readonly CombatSkillRim activeRim;
    /// <summary>
    /// Null in the touch layout, where cells have a plate instead.
    /// </summary>
    private readonly QuickSlotBorder? pageBorder;

    public QuickCellFace(SkillUiUxel window, RectNode bar, int index, Vector2 at, float side)
    {
        var pc = HudLayout.WindowsHud;
        var margin = CellFace.Margin(side);
        var back = Ui.Img(bar, $"quick {index}", Color.Clear, raycast: true);
        var cell = Ui.Box(back.Rt, at.X, at.Y, side, side);
        SkillCell.On(cell, window, SkillUiUxel.KindQuick, index);
        if (pc)
        {
            face = DressForPc(back, side);
            face.KeepRound(window.Root);
            pageBorder = Rim<QuickSlotBorder>(cell, "violet rim");
            // Show changes this colour only on the native desktop. The round cells keep the colour
            // of page 0.
            pageBorder.Color = QuickSlotBorder.PageColor(0);
        }
        else
        {
            HudLayout.Plate(cell);
            face = new CellFace(cell, cell, margin, margin, Ui.Rounded, CooldownTextSize);
        }

        // Squares have room for their texts in the corners, where they cover less of the icon.
        var round = pc && !HudLayout.NativeWindowsHud;
        var key = Over(cell, 13, round ? TextAlign.UpperCenter : TextAlign.UpperLeft, pc ? 3 : margin + 2, margin - 4, 2, 2);
        // The number belongs to the cell and not to the slot: with ten cells to a page, index 0
        // gives 1, index 9 gives 0 and index 10, the first of the second row, gives 1 again.
        key.Text = $"{(index + 1) % QuickPos.Cells}";
        key.Color = new Color(0.84f, 0.86f, 0.92f, 0.9f);
        count = Over(cell, 14, pc ? TextAlign.LowerCenter : TextAlign.LowerRight, margin + 2, 2, margin + 2, margin - 3);

        activeRim = Rim<CombatSkillRim>(cell, "active skill");
        activeRim.Violet = pc;
        // The rim gets its active look once and for good. From here on only Enabled is switched,
        // and it starts off because the cell is still empty.
        activeRim.SetActiveSkill(true);
        activeRim.Enabled = false;
    }

    public static Sprite? IconOf(QuickCellView? held) => held?.Kind switch
    {
        QuickCellView.Skill => ItemIcons.ForSkill(held.High),
        QuickCellView.Item => ItemIcons.ForItem(held.ItemIdx),
        QuickCellView.Ability => TrainingIcons.Get(TrainingEntry.Find(held.SkillIdx)?.Icon ?? -1),
        _ => null,
    };

    /// <param name="held">Null empties the cell.</param>
    public void Show(QuickCellView? held, int page, SkillWindowModel model)
    {
        // A skill's icon has two layers, Low as the ground and High over it. Items and abilities
        // have only the upper one, and null removes the ground that a skill may have left.
        var ground = held is { Kind: QuickCellView.Skill } ? ItemIcons.ForSkill(held.Low) : null;
        face.SetIcon(ground, IconOf(held), held is { Unusable: true });
        face.SetCooldown(held?.Cooldown ?? 0, held?.CoolText ?? "");
        count.Text = held?.Count ?? "";
        activeRim.Enabled = held != null && IsActive(held, model);
        if (HudLayout.NativeWindowsHud) pageBorder?.Color = QuickSlotBorder.PageColor(page);
    }

    /// <summary>
    /// A skill is active while its buff runs and, on the native desktop, also while it is cast; the
    /// test against 0 keeps an index of 0 from matching a CastingSkillId of 0. Items light up only
    /// on the native desktop. Any other kind is looked up as an ability, and one that isn't found
    /// counts as inactive.
    /// </summary>
    private static bool IsActive(QuickCellView held, SkillWindowModel model) => held.Kind switch
    {
        QuickCellView.Skill => model.HasBuffOfSkill(held.SkillIdx)
            || HudLayout.NativeWindowsHud && held.SkillIdx != 0 && held.SkillIdx == model.CastingSkillId,
        QuickCellView.Item => HudLayout.NativeWindowsHud && model.HasBuffOfItem(held.ItemIdx),
        _ => TrainingEntry.Find(held.SkillIdx)?.Active(model) == true,
    };

    private static CellFace DressForPc(Image back, float side)
    {
        // Null stands for a square. The same choice decides the sprites, the kind of mask and the
        // clip of the icon, which have to agree.
        var shape = HudLayout.NativeWindowsHud ? null : Ui.Circle;
        back.Color = Color.Bytes(82, 44, 111);
        back.Sprite = shape;
        if (shape == null) back.Node.Add<RectMask>();
        else back.Node.Add<ShapeMask>();
        var disc = Ui.Img(back.Node, "disc", Color.Bytes(28, 30, 36));
        disc.Sprite = shape;
        // Leaves 1 unit of the violet image behind as a border.
        Inset(disc.Rt, 1);
        // The icon is larger than its clip, which cuts off its border.
        return new CellFace(back.Rt, CellFace.Clip(back.Rt, 1, shape), -0.1f * side, 0, shape ?? Ui.Square, CooldownTextSize);
    }
}
