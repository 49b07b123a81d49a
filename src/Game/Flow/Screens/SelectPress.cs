namespace VQ.Game.Flow;

/// <summary>Shrinks a button a little while it is pressed.</summary>
public sealed class SelectPress : Component, IPointerDown, IPointerUp
{
    public void PointerDown(PointerEvent e)
    {
        if (Node.Get<Button>() is { Interactable: true }) Node.Scale = new Vector3(0.98f);
    }

    public void PointerUp(PointerEvent e) => Node.Scale = Vector3.One;
}
