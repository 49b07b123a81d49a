using static VQ.Game.Windows.SkillUiUxel;

namespace VQ.Game.Windows;

/// <summary>
/// The skill, ability or quick cell that the player is dragging, and what the window's cells do with whatever is dropped on
/// them. Other windows take part through <see cref="UiDrag"/>.
/// </summary>
internal sealed class SkillDrag(SkillUiUxel window)
{
    private const int Order = 14; // above every window that takes skills
    private const float GhostSize = 56;

    private RectNode? ghost;
    private Group? letsThrough;
    private int kind;
    private int from;
    private int pointer;
    private bool dropHandled;

    public bool Running => ghost != null;

    public void Begin(CellId cell, PointerEvent e)
    {
        if (Running || e.Button != 0 || SourceOf(cell) is not { } source) return;
        kind = source.Kind;
        from = source.Pos;
        pointer = e.Id;
        dropHandled = false;
        UiDrag.Begin(kind, from);

        // The open book and other windows may lie over the cells that the drag is meant for.
        letsThrough = window.Book.Page?.DragCover?.GetOrAdd<Group>();
        letsThrough?.BlocksHits = false;
        window.Root.Canvas.Order = LegacyKit.WindowOrder + 1;

        var tint = source.Icon != null ? Color.White.WithAlpha(0.85f) : new Color(1, 0.85f, 0.4f, 0.5f);
        var image = Ui.Img(window.Layer, "drag ghost", tint);
        image.Sprite = source.Icon;
        ghost = Ui.Place(image.Rt, Vector2.Zero, new Vector2(0.5f), Vector2.Zero, new Vector2(GhostSize));
        ghost.Add<Canvas>().Order = Order;
        Move(e);
        window.Selected = -1;
    }

    public void Move(PointerEvent e)
    {
        if (Carries(e) && window.Layer.FromScreen(e.Position, out var at)) ghost!.Anchored = at - window.Layer.Rect.Min;
    }

    public void Drop(CellId cell)
    {
        if (cell.Kind == KindBuff || UiDrag.Kind == UiDrag.None || window.Events is not { } events) return;
        dropHandled = true;
        if (cell.Kind == KindQuick) window.Bar.Drop(cell.Pos, events);
        else if (cell.Kind == KindCombat) window.Combat.Drop(cell.Pos);
        else if (cell.Kind == KindSkill && UiDrag.Kind == UiDrag.Skill && UiDrag.Pos != cell.Pos) events.OnSkillMove(UiDrag.Pos, cell.Pos);
    }

    /// <summary>
    /// Called when the pointer is released. A quick cell that is dropped on the world is emptied. For a skill, the player is asked
    /// whether to forget it.
    /// </summary>
    public void Release(PointerEvent e)
    {
        if (!Carries(e)) return;
        End();
        if (dropHandled || e.Over != null || e.Cancelled) return;
        if (kind == UiDrag.Skill) window.Events?.OnSkillForget(from);
        else if (kind == UiDrag.Quick) window.Events?.OnQuickRemove(from);
    }

    public void End()
    {
        if (!Running) return;
        letsThrough?.BlocksHits = true;
        letsThrough = null;
        if (UiDrag.Kind == kind) UiDrag.End();
        window.Root.Canvas.Order = SkillUiUxel.Order;
        SkillWidgets.Discard(ref ghost);
    }

    private bool Carries(PointerEvent e) => Running && e.Id == pointer;

    private Source? SourceOf(CellId cell) => cell.Kind switch
    {
        KindQuick when window.Bar.Quick(cell.Pos) is { } quick =>
            new(UiDrag.Quick, window.Bar.SlotOf(cell.Pos), QuickCellFace.IconOf(quick)),
        KindSkill when window.Slot(cell.Pos) is { } skill => new(UiDrag.Skill, cell.Pos, ItemIcons.ForSkill(skill.High)),
        KindAbility when TrainingEntry.LearnedAbility(window.Model, cell.Pos) is { } ability =>
            new(UiDrag.Ability, cell.Pos, TrainingSprite(ability.Icon)),
        _ => null,
    };

    private readonly record struct Source(int Kind, int Pos, Sprite? Icon);
}
