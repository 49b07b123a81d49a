/*
 * Builds the touch layout of the hero frame at fixed positions and returns the same set of widgets
 * as the PC layout, so HeroFrame can fill either without knowing which it has.
 */
namespace VQ.Game.Hud;

/// <summary>The hero's frame on a touch screen: portrait and four plain gauges on a plate.</summary>
internal static class TouchHeroFrame
{
    public static HeroWidgets Build(RectNode frame)
    {
        Ui.Box(frame, 10, 10, 301, 94);
        HudLayout.Plate(frame).Tint = Color.White.WithAlpha(0.34f);
        HudHeroPortrait.AddTo(Ui.Box(Ui.Node(frame, "portrait"), 3, 4, 70, 70));
        var level = HudKit.Outlined(frame, "", 15, Ui.Gold, TextAlign.MiddleCenter, new Rect(4, 69, 62, 22));
        var name = HudKit.Outlined(frame, "", 18, Ui.Gold, TextAlign.MiddleLeft, new Rect(74, 2, 219, 24)).Verbatim();
        // The rows are 16 apart and each bar is 12 high, which leaves a gap of 4.
        return new HeroWidgets(
            name,
            level,
            Gauge(frame, "HP", 26, Ui.HpColor),
            Gauge(frame, "MP", 42, Ui.MpColor),
            Gauge(frame, Txt.StatShield, 58, Ui.ExpColor),
            Gauge(frame, "EXP", 74, Color.Bytes(68, 142, 102)));
    }

    /// <summary>
    /// The caption hangs on the frame, left of the bar, and isn't part of the returned bar.
    /// </summary>
    private static Ui.Bar Gauge(RectNode frame, string caption, float y, Color color)
    {
        HudKit.Outlined(frame, caption, 12, Ui.TextMain, TextAlign.MiddleLeft, new Rect(74, y - 2, 38, 18));
        var ground = Ui.Box(Ui.Img(frame, caption, Color.Black.WithAlpha(0.55f)).Rt, 112, y + 1, 178, 12);
        var fill = Ui.Stretch(Ui.Img(ground, "fill", color).Rt);
        var value = Ui.Outline(Ui.Label(ground, "", 12, Color.White, TextAlign.MiddleCenter), 1);
        // Reaches 3 beyond the bar above and below: 18 units of height for text of size 12, where
        // the bar has only 12.
        Ui.Stretch(value.Rt, 0, -3, 0, -3);
        return new Ui.Bar(ground, fill, value);
    }
}
