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
        // It stays for long: it keeps clear of the shortcuts, of the bar at the right and of the fight's buttons.
        var win = Kit.Root.Portrait ? Kit.FrameScreen(layout, Name, null, right: 106, top: 290, largest: 1.25f)
            : HudLayout.HandheldPc ? Kit.FrameScreen(layout, Name, null, right: 255, top: 256)
            : HudLayout.WindowsHud ? Kit.FrameAt(layout, Name, null, new Vector2(1024 - size.X - 53, 384 - size.Y / 2 - 98))
            : Kit.FrameScreen(layout, Name, null, right: 572, top: 147);
        Value(layout, win, "GMOT_STC_TITLE", title, align: LegacyAlign.Centre);
        Area(layout, win, layout.Control("GMOT_TA_CONTEXT"), text);
        fade = win.Add<Group>();
        Tick();
        return win;
    }

    protected override void OnHidden() => fade = null;
}
