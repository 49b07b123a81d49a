namespace VQ.Game.AutoTests;

/// <summary>
/// What the pointer, the wheel and the step buttons do in the layout editor, each within one frame. An element that
/// isn't there is only logged.
/// </summary>
internal sealed class LayoutGestures(UiLayoutEdit editor)
{
    /// <summary>In pixels, y up.</summary>
    public void DragBy(string id, float dx, float dy, int moves = 4)
    {
        if (Element(id) is not { } mover) return;
        var centre = mover.ScreenRect.Center;
        editor.BeginDrag(mover, centre);
        for (var move = 1; move <= moves; move++) editor.Drag(mover, centre + new Vector2(dx, dy) * move / moves);
        editor.EndDrag(mover);
    }

    public void WheelOn(string id, int notches)
    {
        if (Element(id) is not { } mover) return;
        for (var i = 0; i < Math.Abs(notches); i++) editor.Wheel(mover, Math.Sign(notches));
    }

    public void Buttons(string id, int steps)
    {
        if (Element(id) is not { } mover) return;
        editor.Select(mover);
        for (var i = 0; i < Math.Abs(steps); i++) editor.Step(Math.Sign(steps));
    }

    /// <summary>Pulls the grip in the lower right corner to some times its distance from the centre.</summary>
    public void Corner(string id, float factor)
    {
        if (Element(id) is not { } mover) return;
        editor.Select(mover);
        var rect = mover.ScreenRect;
        var grip = new Vector2(rect.Right, rect.Y);
        editor.HandleBegin(grip);
        editor.HandleDrag(Vector2.Lerp(rect.Center, grip, factor));
        editor.HandleEnd();
    }

    private static WindowMover? Element(string id)
    {
        var mover = WindowMover.Find(id);
        if (mover == null) RunRecord.Log($"missing {id}");
        return mover;
    }
}
