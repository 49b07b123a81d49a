using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>
/// The pictures of a map's ground tiles. The client shows one picture a tile: where kinds of ground meet, the picture
/// shows how. Each is painted once for all tiles whose corners are alike and that lie alike in the larger pattern.
/// </summary>
internal sealed class GroundTiles
{
    public const int Side = 128;        // pixels, for two metres

    private readonly Dictionary<Key, int> numbers = [];
    private readonly int inlayX, inlayY;        // pixels from the middle of the inlaid floor to a corner of the map

    private readonly record struct Corner(GroundKind Kind, byte Depth);

    private readonly record struct Key(Corner A, Corner B, Corner C, Corner D, int X, int Y);

    public GroundTiles(Land land)
    {
        const int Period = Inlay.Width * Side / Land.Tile;
        inlayX = Period - (int)land.Inlay.X * Side / Land.Tile % Period;
        inlayY = Period - (int)land.Inlay.Y * Side / Land.Tile % Period;
        for (var z = 0; z < Land.Tiles; z++)
            for (var x = 0; x < Land.Tiles; x++)
            {
                if (!numbers.TryGetValue(KeyOf(land, x, z), out var number)) numbers[KeyOf(land, x, z)] = number = numbers.Count;
                Tiles[x + z * Land.Tiles] = (ushort)number;
            }
    }

    /// <summary>For each tile the number of its picture.</summary>
    public ushort[] Tiles { get; } = new ushort[Land.Tiles * Land.Tiles];

    public int Count => numbers.Count;

    /// <summary>The file of a picture. The client knows a river and its sand by their names, and lets the water move.</summary>
    public string File(int number) =>
        number == NumberOf(GroundKind.River) ? "tex/riverwater.png"
        : number == NumberOf(GroundKind.Sand) ? "tex/t10_h_g_01.png"
        : $"ground/{number}.jpg";

    private int NumberOf(GroundKind kind)
    {
        var corner = new Corner(kind, 0);
        return numbers.GetValueOrDefault(new Key(corner, corner, corner, corner, 0, 0), -1);
    }

    private static Key KeyOf(Land land, int x, int z)
    {
        Corner At(int i, int j) => new(land.Kinds[x + i + (z + j) * Land.Corners], land.Depths[x + i + (z + j) * Land.Corners]);
        Corner a = At(0, 0), b = At(1, 0), c = At(0, 1), d = At(1, 1);
        int Repeat(Corner corner) => GroundTexture.Metres(corner.Kind) / Land.Tile;
        var repeat = Math.Max(Math.Max(Repeat(a), Repeat(b)), Math.Max(Repeat(c), Repeat(d)));
        // Depths only matter where kinds meet.
        if (a.Kind == b.Kind && a.Kind == c.Kind && a.Kind == d.Kind) a = b = c = d = new(a.Kind, 0);
        return new(a, b, c, d, x % repeat, z % repeat);
    }

    public Picture[] Paint() => [.. numbers.Keys.AsParallel().AsOrdered().Select(Paint)];

    private Picture Paint(Key key)
    {
        ReadOnlySpan<Corner> corners = [key.A, key.B, key.C, key.D];
        var kinds = new List<Part>();
        for (var i = 0; i < 4; i++)
        {
            var kind = corners[i].Kind;
            if (corners[..i].ToArray().Any(corner => corner.Kind == kind)) continue;
            Vector4 depths = default;
            for (var k = i; k < 4; k++)
                if (corners[k].Kind == kind) depths[k] = corners[k].Depth / (float)Land.Whole;
            var (offX, offY) = kind.IsInlaid() ? (inlayX, inlayY) : (0, 0);
            kinds.Add(new(GroundTexture.Of(kind), kind.IsPaved(), depths, offX, offY));
        }
        var parts = CollectionsMarshal.AsSpan(kinds);
        var pixels = new byte[Side * Side * 4];
        for (var y = 0; y < Side; y++)
            for (var x = 0; x < Side; x++)
            {
                int px = x + key.X * Side, py = y + key.Y * Side;
                float u = (x + 0.5f) / Side, v = (y + 0.5f) / Side;
                var color = (parts.Length == 1
                    ? parts[0].At(px, py).Color
                    : Mix(parts, px, py, new((1 - u) * (1 - v), u * (1 - v), (1 - u) * v, u * v))) * 255;
                var to = pixels.AsSpan((x + y * Side) * 4, 4);
                to[0] = (byte)Math.Clamp(color.X, 0, 255);
                to[1] = (byte)Math.Clamp(color.Y, 0, 255);
                to[2] = (byte)Math.Clamp(color.Z, 0, 255);
                to[3] = 255;
            }
        return new Picture(Side, Side, pixels);
    }

    /// <summary>A kind of ground on a tile, and how deep inside it each corner lies.</summary>
    private readonly record struct Part(GroundTexture Texture, bool Laid, Vector4 Depths, int OffX, int OffY)
    {
        public (Vector3 Color, float Edge) At(int x, int y) => Texture.At(x + OffX, y + OffY);
    }

    /// <param name="near">Weight of each corner; their sum is 1.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static Vector3 Mix(ReadOnlySpan<Part> parts, int px, int py, Vector4 near)
    {
        const float Kerb = 0.05f, Joint = 0.08f, Soft = 0.012f;       // in tiles from the edge
        // The distance to an edge is known at the corners, and runs evenly between them.
        Span<float> depths = stackalloc float[parts.Length];
        float total = 0, most = 0, second = 0;
        bool mostLaid = false, secondLaid = false, laid = false;
        for (var i = 0; i < parts.Length; i++)
        {
            var depth = depths[i] = Vector4.Dot(near, parts[i].Depths);
            total += depth;
            laid |= parts[i].Laid;
            if (depth > most) (most, mostLaid, second, secondLaid) = (depth, parts[i].Laid, most, mostLaid);
            else if (depth > second) (second, secondLaid) = (depth, parts[i].Laid);
        }
        Vector3 sum = default;
        float weight = 0;
        for (var i = 0; i < parts.Length; i++)
        {
            // Ragged where nature made the edge. A kind that isn't near stays away, or tiles would not join.
            var (color, edge) = parts[i].At(px, py);
            var share = depths[i] / total;
            var strength = Power(MathF.Max(0, share + (laid ? 0 : edge * MathF.Min(1, share * 3) * 0.9f)), laid ? 5 : 2);
            sum += color * strength;
            weight += strength;
        }
        var ground = sum / weight;
        if (!mostLaid && !secondLaid) return ground;
        // Kerb stones with a joint on both sides; each edge runs out over a pixel or two, or it would show steps.
        var inside = most - second;
        ground = Vector3.Lerp(new(0.45f, 0.44f, 0.41f), ground, Wash.SmoothStep(Joint - Soft, Joint + Soft, inside));
        return Vector3.Lerp(new(0.64f, 0.62f, 0.61f), ground, Wash.SmoothStep(Kerb - Soft, Kerb + Soft, inside));
    }

    // To the power of 2, so many times over.
    private static float Power(float value, int times)
    {
        for (var i = 0; i < times; i++) value *= value;
        return value;
    }

    /// <summary>A picture of the whole ground, a pixel for each half of a tile: what is shown until the tiles are there.</summary>
    public Picture Overview(Picture[] pictures)
    {
        const int Width = Land.Tiles * 2;
        var small = pictures.AsParallel().AsOrdered().Select(picture =>
        {
            while (picture.Width > 2) picture = VtexFile.Half(picture);
            return picture.Pixels;
        }).ToArray();
        var pixels = new byte[Width * Width * 4];
        var to = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan());
        for (var y = 0; y < Width; y++)
            for (var x = 0; x < Width; x++)
                to[x + y * Width] = MemoryMarshal.Cast<byte, uint>(small[Tiles[x / 2 + y / 2 * Land.Tiles]].AsSpan())[x % 2 + y % 2 * 2];
        return new Picture(Width, Width, pixels);
    }
}
