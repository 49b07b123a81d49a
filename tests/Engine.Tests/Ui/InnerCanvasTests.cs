/*
 * Checks a canvas that sits on a node inside another canvas. The constructor builds a hud at two
 * pixels to the unit, a layer in it, and a menu canvas with one panel in the layer. The tests then
 * change the outer nodes and look at the menu's batch and at what a hit at corner finds, with no
 * frame between except after a removal.
 */
using System.Numerics;

namespace VQ.Engine.Tests;

public sealed class InnerCanvasTests : SceneTest
{
    private static readonly Vector2 corner = new(30, 690);

    private readonly RectNode hud;
    private readonly RectNode layer;
    private readonly Canvas menu;

    public InnerCanvasTests()
    {
        hud = Page(order: 5);
        hud.Get<Canvas>()!.ScaleTo(new Vector2(640, 360), 1);
        layer = Box(hud, "layer", 10, 10, 300, 300);
        var node = Box(layer, "menu", 0, 0, 100, 50);
        Box(node, "panel", 0, 0, 100, 50).Add<Image>();
        menu = node.Add<Canvas>();
        menu.Order = 10;
    }

    [Fact]
    public void An_inner_canvas_keeps_its_place_and_is_drawn_once_in_its_own_order()
    {
        Box(Page(order: 6), "chat", 0, 0, 1280, 720).Add<Image>();
        // Twice 10 units puts the left edge at 20 and the top at 700, and 50 units of height reach
        // down to 600.
        Assert.Equal(new Rect(20, 600, 200, 100), menu.Rt.ScreenRect);
        Assert.Equal(2, menu.Factor);
        // The hud's own batch is empty, since the panel belongs to the menu; otherwise it would be
        // drawn twice.
        Assert.Equal([0, 4, 4], Canvas.Shown.Select(canvas => canvas.Batch().VertexCount));
        Assert.Equal("panel", UiEvents.HitTest(corner)!.Name);
        menu.Order = 4;
        Assert.Equal("chat", UiEvents.HitTest(corner)!.Name);
    }

    [Fact]
    public void An_inner_canvas_moves_fades_and_hides_with_its_parents()
    {
        Assert.NotNull(UiEvents.HitTest(corner));
        layer.Anchored += new Vector2(100, 0);
        Assert.Null(UiEvents.HitTest(corner));
        Assert.Equal(220, menu.Batch().Vertices[0].Position.X);
        hud.Add<Group>().Alpha = 0.2f;
        // 0.2 of 255 is 51: the hud's group reaches into the inner canvas.
        Assert.Equal(51u, menu.Batch().Vertices[0].Color >> 24);
        hud.Get<Canvas>()!.Enabled = false;
        Assert.Equal(0, menu.Batch().VertexCount);
    }

    [Fact]
    public void A_removed_inner_canvas_leaves_its_nodes_to_the_outer_one()
    {
        menu.Remove();
        Frames();
        Assert.Equal(4, Assert.Single(Canvas.Shown).Batch().VertexCount);
    }
}
