/*
 * Draws a cell's rim in the graphic's own Color, in one of two shapes. With the native Windows HUD
 * it is a rectangle made by QuickDockFrame.Ring; otherwise it is an ellipse of 64 vertex pairs.
 * PageColor only looks a colour up and does not set it.
 */
namespace VQ.Game.Windows;

/// <summary>The rim of a quick cell on the PC, in the colour of its page.</summary>
public sealed class QuickSlotBorder : Graphic
{
    private const int Steps = 64;
    private const float RoundWidth = 2;

    private static readonly Color[] colors =
        [Color.Bytes(210, 88, 255), Color.Bytes(88, 228, 129), Color.Bytes(80, 198, 255), Color.Bytes(252, 94, 100)];

    public override PixelFit Fit => HudLayout.NativeWindowsHud ? PixelFit.Edges : PixelFit.None;

    /// <param name="page">0 to 3.</param>
    public static Color PageColor(int page) => colors[page];

    protected override void Build(UiMesh mesh)
    {
        var area = Rt.Rect;
        if (HudLayout.NativeWindowsHud)
        {
            QuickDockFrame.Ring(mesh, area, 0, 1, Color, Color);
            return;
        }
        var radii = area.Size / 2;
        // With a half-size of 2 or less the inner edge would reach or cross the centre, so nothing
        // is drawn.
        if (Math.Min(radii.X, radii.Y) <= RoundWidth) return;
        for (var i = 0; i < Steps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Steps);
            var way = new Vector2(cos, sin);
            mesh.AddVertex(area.Center + way * radii, default, Color.Packed);
            mesh.AddVertex(area.Center + way * (radii - new Vector2(RoundWidth)), default, Color.Packed);
        }
        QuickDockFrame.CloseBand(mesh, 0);
    }
}
