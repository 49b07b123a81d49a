using static VQ.Game.Windows.SkillWidgets;

namespace VQ.Game.Windows;

/// <summary>What the cells of the book, the quick bar and the combat buttons have alike: an icon of two layers, and a cooldown.</summary>
internal sealed class CellFace
{
    private const float LeastCooldown = 0.001f;

    private static readonly Color unusableTint = Color.Bytes(255, 100, 100);

    private readonly Image low;
    private readonly Image high;
    private readonly Image cool;
    private readonly LocalizedLabel coolText;

    /// <param name="holder">Parent of the icon and of the cooldown's shade: the cell itself, or a clip in it.</param>
    /// <param name="shade">
    /// Shape of the shade that shows the cooldown. A circle shrinks like a clock face, any other shape from the top.
    /// </param>
    public CellFace(RectNode cell, RectNode holder, float iconInset, float shadeInset, Sprite shade, float textSize)
    {
        low = ItemWidgets.Icon(holder, "ground");
        high = ItemWidgets.Icon(holder, "icon");
        Inset(low.Rt, iconInset);
        Inset(high.Rt, iconInset);
        cool = Ui.Img(holder, "cooldown", Color.Black.WithAlpha(0.72f));
        cool.Sprite = shade;
        cool.Fill = shade == Ui.Circle ? ImageFill.Radial : ImageFill.Vertical;
        cool.RadialStart = RadialStart.Bottom;
        Inset(cool.Rt, shadeInset);
        coolText = Over(cell, textSize, TextAlign.MiddleCenter);
        coolText.Color = Color.Bytes(250, 250, 250);
    }

    /// <summary>Between a cell's edge and its icon.</summary>
    public static float Margin(float side) => Math.Max(4, 0.1f * side);

    /// <summary>The node that lets an icon show only within a shape.</summary>
    /// <param name="shape">Shape of the clip; null for a rectangle.</param>
    public static RectNode Clip(RectNode cell, float inset, Sprite? shape)
    {
        var clip = Inset(Ui.Node(cell, "icon clip"), inset);
        if (shape == null) clip.Add<RectMask>();
        else
        {
            var image = clip.Add<Image>();
            image.Sprite = shape;
            image.TakesHits = false;
            clip.Add<ShapeMask>().ShowsShape = false;
        }
        return clip;
    }

    /// <inheritdoc cref="HudLayout.KeepCircular"/>
    public void KeepRound(Ui.Root root)
    {
        HudLayout.KeepCircular(low.Rt, root);
        HudLayout.KeepCircular(high.Rt, root);
    }

    /// <param name="skill">Null empties the cell.</param>
    public void Show(SkillSlotView? skill)
    {
        SetIcon(ItemIcons.ForSkill(skill?.Low ?? -1), ItemIcons.ForSkill(skill?.High ?? -1), skill is { Unusable: true });
        SetCooldown(skill?.Cooldown ?? 0, skill?.CoolText ?? "");
    }

    public void SetIcon(Sprite? ground, Sprite? icon, bool unusable = false)
    {
        low.Show(ground);
        high.Show(icon);
        low.Color = high.Color = unusable ? unusableTint : Color.White;
    }

    /// <param name="share">The part of the cooldown that is left, from 1 to 0.</param>
    public void SetCooldown(float share, string text)
    {
        cool.Enabled = share > LeastCooldown;
        if (cool.Enabled) cool.Amount = Math.Min(share, 1);
        coolText.Text = cool.Enabled ? text : "";
    }
}
