using static VQ.Game.Windows.SkillUiUxel;

namespace VQ.Game.Windows;

/// <summary>What clicks mean on each kind of cell, and which cell the pointer is over.</summary>
internal sealed class SkillPointer(SkillUiUxel window)
{
    private const int Left = 0, Right = 1;

    private int lastClickPos = -1;
    private double lastClickTime;

    public CellId? Hover { get; private set; }

    /// <summary>The node of the hovered cell, if it is known.</summary>
    public RectNode? HoverNode { get; private set; }

    public void Enter(CellId cell, RectNode? node = null)
    {
        if (cell.Kind == KindCombat) return;
        Hover = cell;
        HoverNode = node;
        HoverChanged();
    }

    public void Exit(CellId cell, PointerEvent e)
    {
        // A buff's tooltip outlasts the finger: its button could never be reached otherwise.
        if (cell == Hover && !(cell.Kind == KindBuff && e.Id >= 0)) Leave();
    }

    public void Leave()
    {
        ForgetHover();
        HoverChanged();
    }

    public void ForgetHover()
    {
        Hover = null;
        HoverNode = null;
    }

    /// <summary>The book's cells are about to go, and will not tell that the pointer has left them.</summary>
    public void ForgetBookHover()
    {
        if (Hover?.Kind is KindSkill or KindAbility) ForgetHover();
    }

    /// <summary>A finger has come down on a cell: the game shows what its skill would hit.</summary>
    public void TouchPreview(CellId cell)
    {
        if (!window.Model.MobileCombatVisible || window.Selected >= 0 || window.EditMode) return;
        if (cell.Kind == KindCombat) window.Events?.OnTouchSkillPreview(window.Combat.Skill(cell.Pos)?.SkillIdx ?? 0);
        if (cell.Kind != KindQuick) return;
        window.Events?.OnTouchSkillPreview(window.Bar.Quick(cell.Pos) is { Kind: QuickCellView.Skill } skill ? skill.SkillIdx : 0);
    }

    public void Click(CellId cell, PointerEvent e)
    {
        if (e.Dragging || window.Events is not { } events) return;
        switch (cell.Kind, e.Button)
        {
            case (KindQuick, Left):
                events.OnQuickUse(window.Bar.SlotOf(cell.Pos));
                break;
            case (KindCombat, _) when e.Button == Right || window.EditMode:
                window.Combat.Clear(cell.Pos);
                break;
            case (KindCombat, Left):
                window.Combat.Press(cell.Pos, events);
                break;
            case (KindBuff, _) when e.Button == Right || e.ClickCount > 1:
                if (window.Status.Buff(cell.Pos) is { ItemIdx: not 0 } buff) events.OnBuffItemCancel(buff.ItemIdx);
                break;
            case (KindAbility, Left) when e.ClickCount == 2:
                events.OnAbilityUse(cell.Pos);
                break;
            case (KindSkill, Left):
                ClickSkill(cell.Pos, e.ClickCount, events);
                break;
            case (KindSkill, Right) when window.Slot(cell.Pos) != null:
                window.Selected = -1;
                events.OnSkillActivate(cell.Pos);
                break;
        }
    }

    private void ClickSkill(int pos, int clickCount, ISkillEvents events)
    {
        var twice = pos == lastClickPos && (clickCount > 1 || Clock.Unscaled - lastClickTime < UiEvents.DoubleClickSeconds);
        var selected = window.Selected;
        var learned = window.Slot(pos) != null;
        lastClickTime = Clock.Unscaled;
        if (learned ? !twice : selected < 0)
        {
            lastClickPos = pos;
            window.Selected = pos == selected ? -1 : pos;
            return;
        }
        lastClickPos = -1;
        window.Selected = -1;
        if (learned) events.OnSkillActivate(pos);
        else events.OnSkillMove(selected, pos);
    }

    private void HoverChanged()
    {
        window.Book.Page?.ShowChosen();
        if (!window.Drag.Running) window.Tip.Refresh();
    }
}
