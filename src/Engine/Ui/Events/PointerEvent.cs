using System.Numerics;

namespace VQ.Engine;

/// <summary>What one pointer, the mouse or a finger, is doing. The same object lives from press to release.</summary>
public sealed class PointerEvent
{
    /// <summary>The finger's number, or -1 for the left mouse button, -2 and -3 for the others.</summary>
    public int Id { get; internal init; }

    /// <summary>0 left or a finger, 1 right, 2 middle.</summary>
    public int Button { get; internal init; }

    /// <summary>Screen pixels from the lower left.</summary>
    public Vector2 Position { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>How long ago it was pressed, in seconds.</summary>
    public double Held => Clock.Unscaled - PressTime;

    /// <summary>Movement since the last frame.</summary>
    public Vector2 Delta { get; internal set; }

    public float Wheel { get; internal set; }

    /// <summary>1 for a click, 2 for a double click, and so on.</summary>
    public int ClickCount { get; internal set; }

    public bool Dragging { get; internal set; }

    /// <summary>The press ends without the player letting go, as when the window loses the focus. Nothing is dropped then.</summary>
    public bool Cancelled { get; internal set; }

    /// <summary>Whether the release will count as a click. A handler that has used the press otherwise clears it.</summary>
    public bool StillClick { get; set; }

    /// <summary>The topmost node under the pointer.</summary>
    public RectNode? Over { get; internal set; }

    /// <summary>The node that took the press.</summary>
    public RectNode? Pressed { get; internal set; }

    /// <summary>The node that is dragged, or would be if the pointer moved.</summary>
    public RectNode? Dragged { get; internal set; }

    /// <summary>One click in the middle of a node, for calling its handler without a pointer.</summary>
    public static PointerEvent ClickOn(RectNode node, int button = 0)
    {
        var at = node.ScreenRect.Center;
        return new()
        {
            Id = -1,
            Button = button,
            Position = at,
            PressPosition = at,
            ClickCount = 1,
            StillClick = true,
            Over = node,
            Pressed = node,
        };
    }

    /// <summary>The mouse at a point of the screen, for calling a handler without a pointer.</summary>
    public static PointerEvent At(Vector2 screen) => new() { Id = -1, Position = screen };

    internal double PressTime = Clock.Unscaled;
    internal RectNode? ClickNode;
    internal readonly List<RectNode> Entered = [];
}

public interface IPointerEnter { void PointerEnter(PointerEvent e); }

public interface IPointerExit { void PointerExit(PointerEvent e); }

public interface IPointerMove { void PointerMove(PointerEvent e); }

public interface IPointerDown { void PointerDown(PointerEvent e); }

public interface IPointerUp { void PointerUp(PointerEvent e); }

/// <summary>
/// Implemented by components that react to a click on their node. The other interfaces here work the same way, one for each kind of
/// event.
/// </summary>
public interface IPointerClick { void PointerClick(PointerEvent e); }

public interface IBeginDrag { void BeginDrag(PointerEvent e); }

public interface IDrag { void Drag(PointerEvent e); }

public interface IEndDrag { void EndDrag(PointerEvent e); }

public interface IDrop { void Drop(PointerEvent e); }

public interface IPointerScroll { void PointerScroll(PointerEvent e); }

/// <summary>Implemented by components that ignore clicks: a press on their node leaves the keyboard where it is.</summary>
public interface IKeepsFocus;
