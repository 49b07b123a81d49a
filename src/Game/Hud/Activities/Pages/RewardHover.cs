/*
 * Keeps at most one tooltip for a tile: entering draws it from the values last given to Show,
 * which must therefore come first, and leaving or disabling destroys it.
 */
using VQ.Game.Windows;

namespace VQ.Game.Hud;

/// <summary>Shows a reward's tooltip while the pointer is over its tile.</summary>
internal sealed class RewardHover : Component, IPointerEnter, IPointerExit
{
    private RectNode layer = null!;
    private RectNode? tip;
    private int item, count;

    public void Show(RectNode over, int kind, int pieces)
    {
        layer = over;
        item = kind;
        count = pieces;
    }

    public void PointerEnter(PointerEvent e)
    {
        // A second enter without an exit would otherwise orphan the first tooltip.
        OnDisabled();
        tip = ItemTipBox.Draw(layer, [.. ItemTooltip.Build(item, null, HudPanel.Game?.Items, null), new($"×{count}", Ui.Gold)], e.Position);
    }

    public void PointerExit(PointerEvent e) => OnDisabled();

    protected override void OnDisabled()
    {
        tip?.Destroy();
        tip = null;
    }
}
