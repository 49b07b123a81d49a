namespace VQ.Game.Windows;

/// <summary>Names one cell of the skill window.</summary>
/// <param name="Kind">One of the kinds of <see cref="SkillUiUxel"/>.</param>
/// <param name="Pos">A position of the book, the number of a quick cell, buff icon or combat button, or an ability's id.</param>
internal readonly record struct CellId(int Kind, int Pos);

/// <summary>Hands what the pointer does on a cell to the skill window.</summary>
public sealed class SkillCell : Component, IPointerDown, IPointerClick, IBeginDrag, IDrag, IEndDrag, IDrop, IPointerEnter, IPointerExit
{
    public int Kind { get; private set; }

    public int Pos { get; private set; }

    public SkillUiUxel? Owner { get; private set; }

    private CellId Id => new(Kind, Pos);

    public static void On(Node node, SkillUiUxel owner, int kind, int pos)
    {
        var cell = node.Add<SkillCell>();
        cell.Owner = owner;
        cell.Kind = kind;
        cell.Pos = pos;
    }

    public void PointerDown(PointerEvent e)
    {
        if (e.Id >= 0) Owner?.Pointer.TouchPreview(Id);
    }

    public void PointerClick(PointerEvent e) => Owner?.Pointer.Click(Id, e);

    public void PointerEnter(PointerEvent e) => Owner?.Pointer.Enter(Id, Rt);

    public void PointerExit(PointerEvent e) => Owner?.Pointer.Exit(Id, e);

    public void BeginDrag(PointerEvent e) => Owner?.Drag.Begin(Id, e);

    public void Drag(PointerEvent e) => Owner?.Drag.Move(e);

    public void Drop(PointerEvent e) => Owner?.Drag.Drop(Id);

    public void EndDrag(PointerEvent e) => Owner?.Drag.Release(e);
}

/// <summary>For an ability that can be neither used nor dragged: it only has a tooltip.</summary>
public sealed class TrainingHover : Component, IPointerEnter, IPointerExit
{
    public SkillUiUxel? Owner { get; private set; }

    public int Id { get; private set; }

    public static void On(Node node, SkillUiUxel owner, int id)
    {
        var hover = node.Add<TrainingHover>();
        hover.Owner = owner;
        hover.Id = id;
    }

    public void PointerEnter(PointerEvent e) => Owner?.Pointer.Enter(new(SkillUiUxel.KindAbility, Id), Rt);

    public void PointerExit(PointerEvent e) => Owner?.Pointer.Exit(new(SkillUiUxel.KindAbility, Id), e);
}
