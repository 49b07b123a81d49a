/*
 * Lays out the PC hero frame in a space of 260 x 80 units and hands the changing widgets back to
 * HeroFrame, which fills them. Gauges come first, then the masked portrait with its ring, then the
 * level badge and the name. Names and values start empty here.
 */
namespace VQ.Game.Hud;

/// <summary>The hero's frame on the PC: a round portrait, and four gauges that grow out of it.</summary>
internal static class PcHeroFrame
{
    private const float GaugeLeft = 75;

    public static HeroWidgets Build(RectNode frame, Ui.Root root)
    {
        frame.SizeDelta = new Vector2(260, 80);
        HudLayout.MatchPc(frame, root, 16, 13, 260, 80);
        var life = Gauge(frame, "hp", "HP", y: 14, width: 185, height: 18, fillTop: 5);
        var mana = Gauge(frame, "mp", "MP", y: 31, width: 171, height: 16, fillTop: 3);
        var shield = Gauge(frame, "guard", Txt.StatShield, y: 46, width: 144, height: 16, fillTop: 3);
        var exp = ExpGauge(frame);

        // The portrait is added after the gauges because they overlap: the gauges start at x 75,
        // while the ring reaches to 80.
        var mask = Ui.Img(frame, "portrait mask", Color.Bytes(38, 31, 29));
        mask.Sprite = Ui.Circle;
        // The mask crops its children, so the ground and the live picture go below this node. The
        // ring belongs to the frame and stays whole.
        mask.Node.Add<ShapeMask>();
        HudLayout.KeepCircular(Ui.Box(mask.Rt, 4, 4, 72, 72), root);
        Ui.Stretch(Art(mask.Node, "portrait-ground", default));
        HudHeroPortrait.AddTo(Ui.Stretch(Ui.Node(mask.Node, "portrait")));
        HudLayout.KeepCircular(Art(frame, "portrait-ring", new Rect(0, 0, 80, 80)), root);

        var badge = Art(frame, "level-badge", new Rect(3, 55, 25, 25));
        HudLayout.KeepCircular(badge, root);
        var level = Ui.Outline(Ui.Label(badge, "", 11, Color.White, TextAlign.MiddleCenter), 1);
        // The badge leaves 21 units for the number, so longer levels may shrink from size 11 down
        // to 8.
        level.BestFit = (8, 11);
        Ui.Stretch(level.Rt, 2, 2, 2, 2);
        var name = HudKit.Outlined(frame, "", 12, Ui.Gold, TextAlign.MiddleLeft, new Rect(81, -1, 175, 16)).Verbatim();
        return new HeroWidgets(name, level, life, mana, shield, exp);
    }

    /// <summary>
    /// fillTop is the groove's distance from the track's top; caption and value start 3 higher, to
    /// centre 16 units of text on a groove of 10. For life that is a groove from 5 to 15 and text
    /// from 2 to 18.
    /// </summary>
    private static Ui.Bar Gauge(RectNode frame, string asset, string caption, float y, float width, float height, float fillTop)
    {
        var track = Art(frame, asset + "-track", new Rect(GaugeLeft, y, width, height));
        var groove = Ui.Box(Ui.Node(track, "groove"), 0, fillTop, width - 6, 10);
        var fill = Ui.Stretch(Art(groove, asset + "-fill", default));
        HudKit.Outlined(track, caption, 10, Color.White, TextAlign.MiddleLeft, new Rect(10, fillTop - 3, 46, 16));
        var value = HudKit.Outlined(track, "", 10, Color.White, TextAlign.MiddleRight, new Rect(52, fillTop - 3, width - 66, 16));
        return new Ui.Bar(track, fill, value);
    }

    private static Ui.Bar ExpGauge(RectNode frame)
    {
        // Borrows the shield's track art, with a plain coloured fill in place of a picture.
        var track = Art(frame, "guard-track", new Rect(GaugeLeft, 61, 130, 14));
        var groove = Ui.Box(Ui.Node(track, "groove"), 0, 2, 124, 9);
        var fill = Ui.Stretch(Ui.Img(groove, "exp-fill", Color.Bytes(70, 190, 90)).Rt);
        HudKit.Outlined(track, "EXP", 9, Color.White, TextAlign.MiddleLeft, new Rect(8, 0, 40, 14));
        return new Ui.Bar(track, fill, HudKit.Outlined(track, "", 9, Color.White, TextAlign.MiddleRight, new Rect(40, 0, 84, 14)));
    }

    /// <summary>
    /// The asset name serves as node name and as file name. Callers that stretch the result pass a
    /// default box, which the stretch replaces.
    /// </summary>
    private static RectNode Art(Node parent, string asset, Rect box) =>
        HudKit.Box(HudLayout.Art(parent, asset, "UiSkin/Hud/HeroPc/" + asset).Rt, box);
}
