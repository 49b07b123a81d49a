/*
 * Draws one wall of a building for the houses, the corner tower and the gate house. The caller
 * places and turns it with At; here the wall is centred on x = 0 with its foot at y = 0. Draw
 * splits the width into equal bays, lets Bay fill each one, and then covers the joints with
 * pillars.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>One side of a building: pillars, and between them what its bays hold. It stands on the x axis and looks to -z.</summary>
internal static class Facade
{
    private const float Pillar = 0.15f;     // half as wide
    private static readonly Tint lacquer = Palette.Pillar.Lighter(0.05f), wood = new SKColor(0xFF5A2A24);

    /// <param name="bays">What each bay holds, from the left; null is a plain wall.</param>
    /// <param name="plaster">Colour of the walls.</param>
    public static void Draw(ObjectMeshBuilder s, float width, float height, ReadOnlySpan<Panel?> bays, Tint plaster)
    {
        const float Frieze = 0.42f;
        // There must be at least one bay, since the width is divided by their number.
        float bay = width / bays.Length, top = height - Frieze;
        for (var i = 0; i < bays.Length; i++)
        {
            float left = -width / 2 + i * bay, right = left + bay;
            Bay(s, left, right, top, bays[i], plaster);
            s.Quad(Surface.Joinery, new(left, top, -0.06f), new(left, height, -0.06f), new(right, height, -0.06f), new(right, top, -0.06f),
                new Tint(Vector3.One), Panel.Brackets.Part());
        }
        for (var i = 0; i <= bays.Length; i++)
        {
            // The outer pillars move in by their half width so that they end flush with the wall:
            // 6.2 wide with two bays gives -2.95, 0 and 2.95. A width under 0.3 makes Clamp throw.
            var x = Math.Clamp(-width / 2 + i * bay, -width / 2 + Pillar, width / 2 - Pillar);
            s.Box(Surface.Plain, new(x - Pillar, 0, -0.2f), new(x + Pillar, top, 0.05f), lacquer * 0.7f, lacquer * 1.1f);
        }
    }

    private static void Bay(ObjectMeshBuilder s, float left, float right, float top, Panel? holds, Tint plaster)
    {
        void Wall(float x0, float y0, float x1, float y1, Tint low, Tint high) =>
            s.Quad(Surface.Plain, new(x0, y0, 0), new(x0, y1, 0), new(x1, y1, 0), new(x1, y0, 0), low, high);
        if (holds is not { } panel)
        {
            Wall(left, 0, right, top * 0.35f, plaster * 0.72f, plaster * 0.95f);
            Wall(left, top * 0.35f, right, top, plaster * 0.95f, plaster);
            return;
        }
        var door = panel is Panel.Doors or Panel.GateDoor or Panel.Goods or Panel.Scrolls;
        var sill = door ? 0 : 0.95f;
        // A low storey cuts the opening off at the frieze. With a height of 2.5, top is 2.08, and
        // the strip of wall above the panel shrinks to nothing.
        float head = MathF.Min(top, door ? 2.6f : 2.45f), inset = door ? 0.15f : 0.3f;
        if (sill > 0) Wall(left, 0, right, sill, wood * 0.7f, wood);
        Wall(left, sill, left + inset, head, wood, wood);
        Wall(right - inset, sill, right, head, wood, wood);
        Wall(left, head, right, top, plaster * 0.9f, plaster);
        // The walls leave this area open, and the panel fills it slightly in front of them.
        s.Quad(Surface.Joinery, new(left + inset, sill, -0.03f), new(left + inset, head, -0.03f), new(right - inset, head, -0.03f),
            new(right - inset, sill, -0.03f), new Tint(Vector3.One, panel is Panel.DarkWindow or Panel.GateDoor ? 0 : 0.94f), panel.Part());
    }
}
