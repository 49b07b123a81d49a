namespace VQ.World;

// The right mouse button or a finger turns the view, the wheel or two fingers zoom it.
public sealed partial class WorldCamera
{
    private const float MouseRotateRate = 0.3f;     // degrees a pixel
    private const float WheelZoomStepCm = 600;
    private const int RightButton = 1;
    private const float UsualDpi = 160;

    private Vector2 lastMouse;
    private bool mouseDragging;
    private int oneFinger = -1;
    private bool oneFingerRight, oneFingerDragging;
    private Vector2 oneFingerStart;
    private float lastPinch = -1;                   // pixels between two fingers; -1 for none

    /// <summary>Asked before the wheel zooms: something under the pointer, like the chat's history, may scroll instead.</summary>
    public static Func<bool>? WheelTaken { get; set; }

    public bool InputEnabled { get; set; } = true;

    public float TouchSensitivity { get; set; } = 2;

    public float PinchCmPerPixel { get; set; } = 12;

    /// <summary>The player has turned the view in this frame.</summary>
    public bool IsRotating { get; private set; }

    public void MouseRotate(float x, float y)
    {
        AngleY += MouseRotateRate * x;
        AngleX -= MouseRotateRate * y;
    }

    /// <summary>How much a finger's pixel counts: the same way over the glass turns as far on every screen.</summary>
    public float TouchScale() => 96 / Math.Clamp(Screen.Dpi > 0 ? Screen.Dpi : UsualDpi, 72, 640) * TouchSensitivity;

    private void ReadInput()
    {
        IsRotating = false;
        if (Input.Touches.Count > 0)
        {
            ReadTouches(TouchRoles.Free);
            mouseDragging = false;
            return;
        }
        oneFinger = -1;
        lastPinch = -1;
        if (!Input.MousePresent) return;
        ReadDrag(Input.MousePosition);
        if (Input.Wheel == 0 || WheelTaken?.Invoke() == true || !OnScreen(Input.MousePosition)) return;
        if (UiEvents.Handler<IPointerScroll>(UiEvents.HitTest(Input.MousePosition)) != null) return; // a list or a stepper has it
        Zoom(-Input.Wheel * WheelZoomStepCm);
    }

    public static bool OnScreen(Vector2 point) => point.X >= 0 && point.X <= Screen.Width && point.Y >= 0 && point.Y <= Screen.Height;

    private void ReadDrag(Vector2 mouse)
    {
        if (Input.MouseDown(RightButton)) (mouseDragging, lastMouse) = (true, mouse);
        else if (!Input.MouseHeld(RightButton)) mouseDragging = false;
        if (!mouseDragging || mouse == lastMouse) return;
        Turn(mouse - lastMouse, 1);
        lastMouse = mouse;
    }

    private void Turn(Vector2 pixels, float scale)
    {
        AngleX -= MouseRotateRate * scale * pixels.Y;
        AngleY -= MouseRotateRate * scale * pixels.X;
        IsRotating = true;
    }

    private void ReadTouches(IReadOnlyList<Touch> free)
    {
        if (free.Count != 1) oneFinger = -1;
        if (free.Count < 2) lastPinch = -1;
        if (free.Count == 1) ReadOneFinger(free[0]);
        else if (free.Count > 1) ReadPinch(free[0], free[1]);
    }

    private void ReadOneFinger(Touch touch)
    {
        if (touch.Phase == TouchPhase.Began || touch.Id != oneFinger)
        {
            oneFinger = touch.Id;
            oneFingerStart = touch.Position;
            oneFingerDragging = false;
            oneFingerRight = touch.Position.X > Screen.Width / 2f;
        }
        oneFingerDragging |= Vector2.Distance(touch.Position, oneFingerStart) > TapDistance;
        // The left half is for walking.
        if (!oneFingerDragging || !oneFingerRight) return;
        if (touch.Phase == TouchPhase.Moved) Turn(touch.Delta, TouchScale());
        IsRotating = true;
    }

    /// <summary>Pixels that a finger may slip and still tap.</summary>
    public static float TapDistance => MathF.Max(Screen.Dpi * 0.06f, 12);

    private void ReadPinch(Touch a, Touch b)
    {
        var scale = TouchScale();
        Turn((a.Delta + b.Delta) / 2, scale);
        var distance = Vector2.Distance(a.Position, b.Position);
        if (lastPinch >= 0 && a.Phase != TouchPhase.Began && b.Phase != TouchPhase.Began)
            Zoom(-scale * (distance - lastPinch) * PinchCmPerPixel);
        lastPinch = distance;
    }
}
