namespace VQ.Game.Hud;

/// <summary>On the dimmed screen behind a window. It takes no hits: a press on the world goes there, and closes the window too.</summary>
internal sealed class Backdrop : Component, IPointerClick
{
    private readonly int madeInFrame = Clock.Frame;

    public Action? Close { get; set; }

    public void PointerClick(PointerEvent e) => Close?.Invoke();

    protected override void OnFrame()
    {
        // The press that opened the window may have been on a button that is gone by now.
        if (Clock.Frame != madeInFrame && WorldPressed()) Close?.Invoke();
    }

    private static bool WorldPressed()
    {
        if (Input.Touches.Count == 0) return Input.MouseDown(0) && !Ui.PointerOverUi(Input.MousePosition);
        for (var i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i] is { Phase: TouchPhase.Began } touch && !Ui.PointerOverUi(touch.Position)) return true;
        return false;
    }
}
