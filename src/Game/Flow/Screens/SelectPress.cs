namespace VQ.Game.Flow;

/// <summary>Lets a button give way a little under the pointer.</summary>
public sealed class SelectPress : Component, IPointerDown, IPointerUp
{
    public void PointerDown(PointerEvent e)
    {
        if (Node.Get<Button>() is { Interactable: true }) Node.Scale = new Vector3(0.98f);
    }

    public void PointerUp(PointerEvent e) => Node.Scale = Vector3.One;
}
