/*
 * Draws the gauge as a purple fill with a moving shine and four sparks, over a glow and under a
 * button with the text. Apply takes the share, the colour and the text from the model and ends
 * with Shimmer, which needs only the clock and the state of the fill, so it can also be called
 * between two models to keep the gauge moving. A press changes nothing here: it is passed to the
 * window's events, and the gauge follows with a later model.
 */
using VQ.Game.Hud;
using static VQ.Game.Windows.SkillWidgets;

namespace VQ.Game.Windows;

/// <summary>The gauge of the spirit mode. It is also the button that starts it.</summary>
internal sealed class MussangGauge
{
    // The gauge changes in every frame. On a separate canvas, that does not cause other elements to be rebuilt.
    private const int Order = HudOrder.Hud;

    private static readonly Color purple = Color.Bytes(168, 72, 255);

    private readonly Image glow;
    private readonly Image fill;
    private readonly RectNode shine;
    private readonly Image[] sparks = new Image[4];
    private readonly LocalizedLabel text;

    public MussangGauge(SkillUiUxel window)
    {
        var node = Ui.Node(window.Layer, "mussang");
        node.Add<Canvas>().Order = Order;
        WindowMover.Control(node, "mussang");
        Place(node, window.Root);
        glow = Ui.Img(node, "glow", Color.Bytes(180, 80, 255, 70));
        // A negative inset lets the glow stand out by 2 around the gauge, which is drawn over it.
        Inset(glow.Rt, -2);
        var gauge = Ui.Stretch(Ui.Img(node, "gauge", new Color(0.05f, 0, 0.1f, 0.8f)).Rt);
        gauge.Add<RectMask>();
        fill = Ui.Img(gauge, "fill", purple);
        Ui.Stretch(fill.Rt);
        var band = Ui.Img(fill.Node, "shine", new Color(1, 0.85f, 1, 0.55f));
        band.Sprite = Ui.Band;
        shine = Ui.Stretch(band.Rt);
        for (var k = 0; k < sparks.Length; k++)
        {
            sparks[k] = Ui.Img(fill.Node, "spark", Color.White);
            sparks[k].Sprite = Ui.Circle;
            // The sparks sit at 0.12, 0.37, 0.62 and 0.87 of the fill, in turn high and low. They
            // are anchored to the fill and not to the gauge, so they move together as it grows.
            var anchor = new Vector2(0.12f + 0.25f * k, k % 2 == 0 ? 0.7f : 0.3f);
            Ui.Place(sparks[k].Rt, anchor, new Vector2(0.5f), Vector2.Zero, new Vector2(2));
        }
        var size = HudLayout.WindowsHud ? 8 : 16;
        var button = Ui.BareButton(node, "", Color.White, size, () => window.Events?.OnMussangButton());
        Ui.Stretch(button.Rt);
        text = Ui.Outline(button.Text!, 1);
        FitText.On(text, size, 8);
    }

    public void Apply(SkillWindowModel model)
    {
        // While the mode runs the gauge is full, whatever Mussang01 says.
        var share = model.MussangOn ? 1 : model.Mussang01;
        fill.Rt.FillTo(share);
        // Shimmer reads this too, and leaves the shine and the sparks alone while the fill is off.
        fill.Node.Active = share > 0;
        // Opaque while the mode runs, pulsing when it can be started, and slightly transparent
        // while it is still filling.
        fill.Color = purple.WithAlpha(model.MussangOn ? 1 : model.MussangReady ? StatusIcons.Pulse(lowest: 90) : 0.85f);
        text.Text = model.MussangText;
        Shimmer();
    }

    public void Shimmer()
    {
        var t = Clock.Unscaled;
        // The alpha swings between 0.08 and 0.48.
        glow.Color = purple.WithAlpha(0.28f + 0.2f * (float)Math.Sin(3 * t));
        if (!fill.Node.Active) return;
        // The front runs from 0 to 1.4 and starts again. At 0.5 the band covers 0.3 to 0.5 of the
        // fill; from 1.2 on its left edge is held at 1, the fill's right end.
        var front = (float)(0.6 * t % 1.4);
        shine.AnchorMin = new Vector2(Math.Clamp(front - 0.2f, 0, 1), 0);
        shine.FillTo(front);
        // The steps of 1.9 keep the sparks out of step. The negative half of each sine is cut to
        // 0, so a spark is dark for half of its cycle.
        for (var k = 0; k < sparks.Length; k++) sparks[k].Color = Color.White.WithAlpha((float)Math.Max(0, Math.Sin(5 * t + 1.9 * k)));
    }

    private static void Place(RectNode node, Ui.Root root)
    {
        if (HudLayout.WindowsHud) HudLayout.MatchPc(Ui.Box(node, 0, 0, 130, 11), root, 91, 88, 130, 11);
        else if (root.Portrait) Ui.Box(node, 352, 16, 168, 36); // between the hero's frame and the minimap, above the shortcuts
        else Ui.Box(node, 14, BelowHero(root) + 106, 168, 36);
    }
}
