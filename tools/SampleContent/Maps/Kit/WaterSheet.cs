/*
 * Lays a level grid centred on the origin.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A sheet of still water.</summary>
internal sealed record WaterSheet(float Width, float Depth) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint deep = Palette.Water.Lighter(0.12f);
        // Cells are about 10 wide, at least two each way: Width 45 gives 4. The texture repeats
        // every 8, whatever the size.
        s.Patch(Surface.Water, Math.Max(2, (int)(Width / 10)), Math.Max(2, (int)(Depth / 10)),
            (u, v) => new((u - 0.5f) * Width, 0, (v - 0.5f) * Depth), (_, _) => deep * 1.7f, new Vector2(Width, Depth) / 8);
    }
}
