/*
 * Shows a button beneath the minimap that toggles the lucky draw. LegacyItem2 calls Tick, which
 * passes the live state to Set and rebuilds the button when the minimap's place has changed. Set
 * shows or hides it only when the state differs, and Build keeps the place it used in placedBy for
 * the next comparison.
 */
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The button below the minimap while the server holds a lucky draw. Where the right bar is, its own icon glows instead.</summary>
internal sealed class LuckyIcon(LegacyKit kit, Action toggleDraw) : ItemDialog(kit)
{
    private const int SafeIsLocked = 2599;
    private const float FromRight = 190;
    private const double MeasureEvery = 0.5; // seconds

    private readonly MinimapPlace minimap = new();
    private bool free;
    private Rect? placedBy;
    private double nextMeasure;

    /// <summary>The lucky draw is on, whether this icon or the right bar shows it.</summary>
    public bool Shown { get; private set; }

    /// <summary>
    /// Tick combines this with the live state by "or", so it can turn the icon on but not off.
    /// </summary>
    public (bool On, bool Free) Test { get; set; }

    protected override string Document => "LuckyDrawIcon";

    public void Tick()
    {
        var on = Test.On || LegacyKit.Game?.LiveMisc.LuckyDraw == true;
        Set(on, on && (Test.Free || Items?.LuckerFreeSpin == true));
        // The minimap is measured at most twice a second, and only while the button has a frame.
        if (Frame == null || Clock.Unscaled < nextMeasure) return;
        nextMeasure = Clock.Unscaled + MeasureEvery;
        if (minimap.On(Kit.Root.Rt) != placedBy) Redraw();
    }

    public void Set(bool on, bool freeSpin)
    {
        if (on == Shown && freeSpin == free) return;
        Shown = on;
        free = freeSpin;
        if (on && !LegacyRight.Available) Show();
        else Hide();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        // When this is null, the button stands FromRight from the screen's right edge instead.
        placedBy = minimap.On(Kit.Root.Rt);
        var win = placedBy is { } map
            ? Kit.FrameOnRoot(layout, Document, null, Below(map, layout.Point(0).Width * Kit.Scale(layout)))
            : Kit.FrameScreen(layout, Document, null, FromRight, top: layout.Point(0).Y);
        win.Add<Canvas>().Order = LegacyKit.WindowOrder - 1; // a part of the HUD stays beneath every window
        var place = layout.Point(layout.Control("LUCKY_ICON_BTN"));
        Ui.Box(Ui.ClassicButton(win, "เสี่ยงโชค", Clicked, LegacyLayout.TextSize).Rt, place.X, place.Y, place.Width, place.Height);
        if (!free) return win;
        var green = Color.Bytes(60, 255, 60);
        var mark = LegacyLayout.Label(win, "<b>หมุนฟรี</b>", place.X - 12, place.Y + place.Height - 1, 88, 20, green, size: 14);
        Ui.Outline(mark, 1).Rich = true;
        FitText.On(mark, 14, 10);
        return win;
    }

    /// <summary>
    /// Aligns the right edges: a map ending at 800 and a button 60 wide give x 740. The gap below
    /// the map is 4 plus a share of its width.
    /// </summary>
    private static Vector2 Below(Rect map, float width) =>
        new(map.Right - width, map.Y + map.Height + 4 + map.Width * MinimapPlace.StripShare);

    private void Clicked()
    {
        // State also reads Locked while there is no hero, so the click is refused then too.
        if (SafeDialog.State == SafeStatus.Locked) Say(SafeIsLocked);
        else toggleDraw();
    }
}
