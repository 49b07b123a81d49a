namespace VQ.UiKit;

/// <summary>
/// Protects a question from accidental clicks: for as long as a double click may take, after it opens and again after it closes,
/// clicks on its place are ignored. Each ignored click starts that time again, up to one second in all, unless the question has
/// gone and only the world lies there. It ends early when the player enters or leaves a map.
/// </summary>
public sealed class ClickGuard : Component, IPointerDown, IPointerClick, IKeepsFocus
{
    private const double Seconds = UiEvents.DoubleClickSeconds;
    private const double LongestSeconds = 1;
    private const int AboveAll = 400;

    private RectNode panel = null!;
    private Node screen = null!; // what the panel lies on
    private bool inWorld;
    private bool closing;
    private double until;
    private double latest;

    /// <summary>After all that brings a panel to its place.</summary>
    public override int LateOrder => 10;

    /// <param name="renews">False for pages and lists that players click through: there an ignored click doesn't lengthen the time.</param>
    public static void Over(RectNode panel, bool renews = true) => Over(panel, renews, closing: false);

    /// <summary>Wraps an action so that clicks on the place of its button or panel are ignored for a moment after it.</summary>
    /// <param name="closes">The action closes the panel.</param>
    public static Action After(RectNode panel, Action? action, bool closes = false) => () =>
    {
        Over(panel, renews: true, closes);
        action?.Invoke();
    };

    private static void Over(RectNode panel, bool renews, bool closing)
    {
        var root = Ui.CreateRoot("click guard", AboveAll).Rt;
        var guard = Ui.Img(root, "cover", Color.Clear, raycast: true).Node.Add<ClickGuard>();
        guard.panel = panel;
        guard.closing = closing;
        guard.screen = panel.Canvas!.Root.Node;
        guard.inWorld = LegacyKit.InWorld();
        guard.latest = Clock.Unscaled + (renews ? LongestSeconds : Seconds);
        guard.Renew();
        guard.Follow();
    }

    void IPointerDown.PointerDown(PointerEvent e)
    {
        if (!closing || CoversWindow(e.Position)) Renew();
    }

    void IPointerClick.PointerClick(PointerEvent e) { }

    protected override void OnLate()
    {
        var over = Clock.Unscaled >= until || !screen.ActiveInHierarchy || LegacyKit.InWorld() != inWorld;
        if (!over)
        {
            Follow();
            return;
        }
        UiEvents.ForgetPointerOn(Rt); // it has kept its place long enough
        Node.Parent!.Destroy();
    }

    private bool CoversWindow(Vector2 point)
    {
        var cover = Node.Get<Image>()!;
        cover.Enabled = false;
        var beneath = UiEvents.HitTest(point);
        cover.Enabled = true;
        return beneath != null;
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
