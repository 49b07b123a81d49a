namespace VQ.UiKit;

/// <summary>
/// Protects a question from accidental clicks: for as long as a double click may take, after it opens and again after it closes,
/// clicks on its place are ignored. Each ignored click starts that time again, up to one second in all. It ends early when the
/// player enters or leaves a map.
/// </summary>
public sealed class ClickGuard : Component, IPointerDown, IPointerClick
{
    private const double Seconds = UiEvents.DoubleClickSeconds;
    private const double LongestSeconds = 1;
    private const int AboveAll = 400;

    private RectNode panel = null!;
    private Node screen = null!; // what the panel lies on
    private bool inWorld;
    private double until;
    private double latest;

    /// <summary>After all that brings a panel to its place.</summary>
    public override int LateOrder => 10;

    /// <param name="renews">False for pages and lists that players click through: there an ignored click doesn't lengthen the time.</param>
    public static void Over(RectNode panel, bool renews = true)
    {
        var root = Ui.CreateRoot("click guard", AboveAll).Rt;
        var guard = Ui.Img(root, "cover", Color.Clear, raycast: true).Node.Add<ClickGuard>();
        guard.panel = panel;
        guard.screen = panel.Canvas!.Root.Node;
        guard.inWorld = LegacyKit.InWorld();
        guard.latest = Clock.Unscaled + (renews ? LongestSeconds : Seconds);
        guard.Renew();
        guard.Follow();
    }

    /// <summary>Wraps an answer so that clicks on the question's place are ignored for a moment after it.</summary>
    public static Action After(RectNode panel, Action? answer) => () =>
    {
        Over(panel);
        answer?.Invoke();
    };

    void IPointerDown.PointerDown(PointerEvent e) => Renew();

    void IPointerClick.PointerClick(PointerEvent e) { }

    protected override void OnLate()
    {
        var over = Clock.Unscaled >= until || !screen.ActiveInHierarchy || LegacyKit.InWorld() != inWorld;
        if (over) Node.Parent!.Destroy();
        else Follow();
    }

    private void Renew() => until = Math.Min(Clock.Unscaled + Seconds, latest);

    // The panel is moved to the place that the player has chosen, and away from the pointer, only after it was built.
    private void Follow()
    {
        if (!panel.Alive) return;
        var place = panel.ScreenRect;
        var factor = Rt.Canvas!.Factor;
        Rt.Set(default, default, default, place.Min / factor, place.Size / factor);
    }
}
