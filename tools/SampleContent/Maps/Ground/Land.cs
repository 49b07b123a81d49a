using System.Numerics;

namespace VQ.SampleContent;

/// <summary>The shape and the cover of a map's ground, in metres from its south-west corner.</summary>
internal sealed class Land
{
    public const int Side = 512, Points = Side + 1;
    /// <summary>Side of a tile; kinds of ground are painted at the tiles' corners.</summary>
    public const int Tile = 2, Tiles = Side / Tile, Corners = Tiles + 1;

    private const float Dry = -1000;

    /// <summary>A level sheet of water over a part of the map; the ground rises out of it.</summary>
    public readonly record struct Water(float Left, float Low, float Right, float High, float Level);

    public readonly List<Water> Waters = [];

    /// <summary>The middle of the map's inlaid floor. It lies on a corner of the tiles.</summary>
    public Vector2 Inlay { get; init; }

    public readonly float[] Heights = new float[Points * Points];
    public readonly GroundKind[] Kinds = new GroundKind[Corners * Corners];

    /// <summary>How far each corner lies from the nearest edge of its kind of ground, up to a whole tile.</summary>
    public readonly byte[] Depths = new byte[Corners * Corners];

    /// <summary>The depth of a whole tile.</summary>
    public const int Whole = 8;

    public Land() => Array.Fill(Depths, (byte)(Whole / 2));

    /// <summary>Gives every point its height.</summary>
    public void Shape(Func<float, float, float> height) => Parallel.For(0, Points, z =>
    {
        for (var x = 0; x < Points; x++) Heights[x + z * Points] = height(x, z);
    });

    public void Cover(Func<float, float, GroundKind> kind) => Parallel.For(0, Corners, z =>
    {
        for (var x = 0; x < Corners; x++) Kinds[x + z * Corners] = kind(x * Tile, z * Tile);
    });

    public void Pave(float left, float low, float right, float high, GroundKind kind)
    {
        for (var z = (int)MathF.Ceiling(low / Tile); z <= high / Tile; z++)
            for (var x = (int)MathF.Ceiling(left / Tile); x <= right / Tile; x++)
            {
                Kinds[x + z * Corners] = kind;
                Depths[x + z * Corners] = Whole / 2;
            }
    }

    /// <summary>Lays the inlaid floor around its middle.</summary>
    public void PaveInlay(GroundKind kind, float radius = 7.5f) => Pave(kind, (x, z) => radius - Vector2.Distance(new(x, z), Inlay));

    /// <summary>Covers what lies within a smooth line.</summary>
    /// <param name="inside">Metres from a place to the line; less than 0 outside.</param>
    public void Pave(GroundKind kind, Func<float, float, float> inside)
    {
        for (var at = 0; at < Kinds.Length; at++)
        {
            var depth = inside(at % Corners * Tile, at / Corners * Tile);
            if (depth < -Tile) continue;
            if (depth > 0) Kinds[at] = kind;
            else if (Kinds[at] == kind) continue;
            // A ragged edge needs no fine line, and each one more makes more pictures.
            var share = MathF.Abs(depth) / Tile;
            Depths[at] = (byte)(kind.IsPaved() ? Math.Clamp(MathF.Round(share * Whole), 1, Whole)
                : share < 0.6f ? Whole / 4
                : Whole * 3 / 4);
        }
    }

    public GroundKind KindAt(float x, float z) =>
        Kinds[(int)Math.Clamp(x / Tile + 0.5f, 0, Tiles) + (int)Math.Clamp(z / Tile + 0.5f, 0, Tiles) * Corners];

    /// <summary>Metres of water over a place; less than 0 where it is dry.</summary>
    public float WaterDepth(float x, float z)
    {
        foreach (var water in Waters)
            if (x > water.Left && x < water.Right && z > water.Low && z < water.High) return water.Level - Height(x, z);
        return Dry;
    }

    /// <summary>Each square is two triangles, as the client has them.</summary>
    public float Height(float x, float z)
    {
        x = Math.Clamp(x, 0, Side);
        z = Math.Clamp(z, 0, Side);
        int i = Math.Min((int)x, Side - 1), j = Math.Min((int)z, Side - 1);
        float u = x - i, v = z - j;
        var at = i + j * Points;
        float h00 = Heights[at], h10 = Heights[at + 1], h01 = Heights[at + Points], h11 = Heights[at + Points + 1];
        return u + v <= 1 ? h00 + u * (h10 - h00) + v * (h01 - h00) : h11 + (1 - u) * (h01 - h11) + (1 - v) * (h10 - h11);
    }

    /// <summary>Whether the ground is neither too steep nor too wet to stand on.</summary>
    public bool CanStand(float x, float z)
    {
        const float Steepest = 1.1f, Wading = 0.35f;       // metres a metre; metres
        var level = Normal((int)(x + 0.5f), (int)(z + 0.5f)).Y;
        return level >= 1 / MathF.Sqrt(1 + Steepest * Steepest) && WaterDepth(x, z) <= Wading;
    }

    public Vector3 Normal(int x, int z)
    {
        float At(int i, int j) => Heights[Math.Clamp(i, 0, Side) + Math.Clamp(j, 0, Side) * Points];
        return Vector3.Normalize(new(At(x - 1, z) - At(x + 1, z), 2, At(x, z - 1) - At(x, z + 1)));
    }
}
