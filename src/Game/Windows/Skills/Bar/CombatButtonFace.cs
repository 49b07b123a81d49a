/*
 * Draws one combat button and shows either a skill or an ability on it. The constructor stacks the
 * ring, the disc, the icon's face and the badge; after that CombatButtons calls one of the two
 * Show overloads for each model. Since a button can pass from one kind of binding to the other,
 * each overload must also reset what the other may have left behind.
 */
using static VQ.Game.Windows.SkillWidgets;

namespace VQ.Game.Windows;

/// <summary>One combat button: a disc in a turning ring, which is blue while its effect runs.</summary>
internal sealed class CombatButtonFace
{
    private readonly CellFace face;
    private readonly CombatSkillRim rim;
    private readonly LocalizedLabel badge;

    public CombatButtonFace(SkillUiUxel window, RectNode parent, int pos, Rect place)
    {
        var back = Ui.Img(parent, $"combat skill {pos}", Color.Bytes(187, 151, 85, 230), raycast: true);
        var cell = Ui.Box(back.Rt, place.X, place.Y, place.Width, place.Height);
        var disc = Ui.Img(cell, "disc", Color.Bytes(18, 34, 38, 245));
        back.Sprite = disc.Sprite = Ui.Circle;
        // The part of the larger disc behind that stays uncovered is the ring.
        Inset(disc.Rt, 2);
        rim = Rim<CombatSkillRim>(cell, "prismatic rim");
        // The six buttons get 0, 60 and so on to 300, so their rims don't run in step.
        rim.Phase = 60 * pos;

        var margin = CellFace.Margin(place.Width);
        face = new CellFace(cell, CellFace.Clip(cell, margin, Ui.Circle), 0, 0, Ui.Circle, 22);
        badge = Over(cell, 20, TextAlign.LowerCenter, margin + 2, 2, margin + 2, margin - 3);
        SkillCell.On(cell, window, SkillUiUxel.KindCombat, pos);
        WindowMover.Control(cell, $"combat {pos}");
    }

    /// <param name="skill">Null empties the button.</param>
    public void Show(SkillSlotView? skill, SkillWindowModel model)
    {
        face.Show(skill);
        // An ability may have left its on or off text here.
        badge.Text = "";
        rim.SetActiveSkill(skill != null && model.HasBuffOfSkill(skill.SkillIdx));
    }

    public void Show(TrainingEntry ability, SkillWindowModel model)
    {
        face.SetIcon(null, TrainingIcons.Get(ability.Icon));
        // Clears the cooldown of a skill that the button showed before.
        face.SetCooldown(0, "");
        // Only this kind can be on or off. For other abilities the badge stays empty and the rim
        // inactive.
        var lightfoot = ability.EffectKind == TrainingEntry.Lightfoot;
        var on = lightfoot && ability.Active(model);
        badge.Text = lightfoot ? Txt.OnOrOff(on) : "";
        badge.Color = on ? Jade : Color.White;
        rim.SetActiveSkill(on);
    }
}
