/*
 * Forwards clicks and hovering to the owner's Pointer, and dragging to its Drag. ItemCells.Attach
 * sets Pos and Owner after adding the component; without an owner, events are ignored. Drag and
 * EndDrag pass no position, because ItemDrag remembers where the drag began.
 */
namespace VQ.Game.Windows;

/// <summary>Hands what the pointer does on an item's cell to the item window.</summary>
public sealed class ItemCell : Component, IPointerClick, IBeginDrag, IDrag, IEndDrag, IDrop, IPointerEnter, IPointerExit, IPointerMove
{
    public int Pos { get; set; }

    public ItemUiUxel? Owner { get; set; }

    public void PointerClick(PointerEvent e) => Owner?.Pointer.Click(Pos, e);

    public void PointerEnter(PointerEvent e) => Owner?.Pointer.Enter(Pos, e);

    public void PointerExit(PointerEvent e) => Owner?.Pointer.Exit(Pos);

    public void PointerMove(PointerEvent e) => Owner?.Pointer.Move(Pos, e);

    public void BeginDrag(PointerEvent e) => Owner?.Drag.Begin(Pos, e);

    public void Drag(PointerEvent e) => Owner?.Drag.Move(e);

    public void Drop(PointerEvent e) => Owner?.Drag.Drop(Pos, e);

    public void EndDrag(PointerEvent e) => Owner?.Drag.Release(e);
}
