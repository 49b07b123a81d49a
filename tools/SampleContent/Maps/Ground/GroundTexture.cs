using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A kind of ground as a square picture that goes on beside itself without a seam.</summary>
/// <param name="Side">Width and height in pixels.</param>
/// <param name="Edge">Noise around 0 for each pixel, which makes the edge of this ground ragged.</param>
internal sealed record GroundTexture(int Side, Vector3[] Colors, float[] Edge)
{
    /// <summary>Metres until the pattern repeats: laid stones show it sooner than grass.</summary>
    public static int Metres(GroundKind kind) =>
        kind.IsInlaid() ? Inlay.Width : kind.IsPaved() ? 8 : kind == GroundKind.River ? Land.Tile : 4;

    /// <summary>Its colour and its edge at a pixel of the endless ground.</summary>
    public (Vector3 Color, float Edge) At(int x, int y)
    {
        var at = x % Side + y % Side * Side;
        return (Colors[at], Edge[at]);
    }

    private static readonly Lazy<GroundTexture>[] all =
    [
        .. Enum.GetValues<GroundKind>().Select(kind => new Lazy<GroundTexture>(() => Paint(kind))),
    ];

    public static GroundTexture Of(GroundKind kind) => all[(int)kind].Value;

    private static GroundTexture Paint(GroundKind kind)
    {
        var metres = Metres(kind);
        var painter = new GroundPainter(metres);
        var side = metres * GroundTiles.Side / Land.Tile;
        var colors = new Vector3[side * side];
        var edge = new float[side * side];
        Parallel.For(0, side, j =>
        {
            for (var i = 0; i < side; i++)
            {
                float x = (i + 0.5f) / side * metres, y = (j + 0.5f) / side * metres;
                colors[i + j * side] = painter.Color(kind, x, y);
                edge[i + j * side] = painter.Rough(x, y, 2, 40 + (int)kind, 4) - 0.5f;
            }
        });
        return new(side, colors, edge);
    }
}
