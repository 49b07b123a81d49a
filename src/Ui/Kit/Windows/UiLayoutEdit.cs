namespace VQ.UiKit;

/// <summary>
/// The layout editor: a layer over everything, with a box around each window and element of the HUD that can be moved
/// and scaled. <see cref="WindowMover"/> saves the changes as they happen.
/// </summary>
public sealed partial class UiLayoutEdit : Component
{
    internal const string RootName = "UI layout edit";
    private const float StepsPerUnit = 20;

    private Ui.Root root = null!;
    private bool pinching;
    private float pinchDistance;
    private float pinchScale;
    private WheelSteps wheel;

    /// <summary>The running editor.</summary>
    public static UiLayoutEdit? Live { get; private set; }

    public WindowMover? Selected { get; private set; }

    /// <summary>After the windows have found their places.</summary>
    public override int LateOrder => 10;

    public static void Begin()
    {
        if (Live != null) return;
        WindowMover.EditingHud = true;
        var root = Ui.CreateRoot(RootName, 290);
        root.Gameplay = false;
        root.Refresh();
        Live = root.Go.Add<UiLayoutEdit>();
        Live.root = root;
        Live.Build();
        Live.Follow();
    }

    public static void End()
    {
        WindowMover.EditingHud = false;
        if (Live == null) return;
        Settings.Save();
        Live.Node.Destroy();
        Live = null;
    }

    public void Select(WindowMover? mover) => Selected = mover;

    public void BeginDrag(WindowMover mover, Vector2 screen)
    {
        if (pinching) return;
        Select(mover);
        mover.DragBegin(screen);
    }

    public void Drag(WindowMover mover, Vector2 screen)
    {
        if (!pinching) mover.DragTo(screen);
    }

    public void EndDrag(WindowMover mover) => mover.DragEnd();

    public void Wheel(WindowMover mover, float notches)
    {
        Select(mover);
        var steps = wheel.Add(notches);
        if (steps == 0) return;
        mover.SetScale(mover.Scale + steps / StepsPerUnit);
        Settings.Save();
    }

    /// <summary>Scales the selected element to the next step up or down.</summary>
    public void Step(int direction)
    {
        if (Selected == null) return;
        var steps = Selected.Scale * StepsPerUnit;
        Selected.SetScale((direction > 0 ? MathF.Floor(steps + 1.001f) : MathF.Ceiling(steps - 1.001f)) / StepsPerUnit);
        Settings.Save();
    }

    public void HandleBegin(Vector2 screen)
    {
        if (!pinching) Selected?.GripBegin(screen);
    }

    public void HandleDrag(Vector2 screen)
    {
        if (!pinching) Selected?.GripTo(screen);
    }

    public void HandleEnd() => Selected?.DragEnd();

    public void ResetSelected() => Selected?.ResetOne();

    public void ResetAll() => WindowMover.ResetLayout();

    protected override void OnLate() => Follow();

    protected override void OnDestroyed()
    {
        if (Live != this) return;
        Live = null;
        WindowMover.EditingHud = false;
    }

    /// <summary>A tap selects. The second finger of a pinch doesn't: it rarely lands on the element that the first one holds.</summary>
    private void Tap(WindowMover? mover)
    {
        if (Input.Touches.Count < 2) Select(mover);
    }

    /// <summary>Two fingers scale the selected element.</summary>
    private void Pinch()
    {
        if (Selected == null || Input.Touches.Count < 2)
        {
            pinching = false;
            return;
        }
        var distance = Vector2.Distance(Input.Touches[0].Position, Input.Touches[1].Position);
        if (!pinching)
        {
            pinching = true;
            Selected.DragEnd();
            pinchDistance = MathF.Max(distance, 20);
            pinchScale = Selected.Scale;
        }
        Selected.SetScale(pinchScale * distance / pinchDistance);
    }
}
