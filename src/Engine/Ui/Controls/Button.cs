namespace VQ.Engine;

/// <summary>Calls its listeners when it is clicked. It never takes the keyboard: Enter presses no button.</summary>
public class Button : Selectable, IPointerClick
{
    /// <summary>Called once for each click, on the main thread, while the control is usable.</summary>
    public event Action? Clicked;

    public virtual void PointerClick(PointerEvent e)
    {
        if (e.Button == 0) Click();
    }

    /// <summary>Acts as a click does.</summary>
    public void Click()
    {
        if (Usable) Clicked?.Invoke();
    }
}
