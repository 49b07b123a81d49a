using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>A game master's notice. It fades in, and only the server takes it away.</summary>
internal sealed class GmNoticeDialog(LegacyKit kit) : LegacyWindow(kit)
{
    public const string Name = "GMOpenTalk";

    private const double FadeIn = 0.75; // seconds

    private string title = "", text = "";
    private double openedAt;
    private Group? fade;

    protected override string Document => Name;

    public void Tell(string heading, string words)
    {
        title = heading;
        text = words;
        openedAt = Clock.Unscaled;
        Show();
    }

    public void Tick() => fade?.Alpha = (float)Math.Clamp((Clock.Unscaled - openedAt) / FadeIn, 0, 1);

    protected override RectNode Build(LegacyLayout layout)
    {
        var size = layout.Point(0).Size;
        // It stays for long: on a tall screen it keeps clear of the shortcuts above it and of the bar at its right.
        var win = Kit.Root.Portrait
            ? Kit.FrameScreen(layout, Name, null, right: 106, top: 290, largest: 1.25f)
            : Kit.FrameAt(layout, Name, null, new Vector2(1024 - size.X - 53, 384 - size.Y / 2 - 98));
        Value(layout, win, "GMOT_STC_TITLE", title, align: LegacyAlign.Centre);
        Area(layout, win, layout.Control("GMOT_TA_CONTEXT"), text);
        fade = win.Add<Group>();
        Tick();
        return win;
    }

    protected override void Hidden() => fade = null;
}
