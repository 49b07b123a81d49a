using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;
using VQ.Engine;
using VQ.World;

namespace VQ.SampleContent;

/// <summary>A map seen from high above, for the small map. The first row is the south: clients turn the picture over.</summary>
/// <param name="side">In pixels.</param>
internal sealed class Aerial(int side, MapPart shown)
{
    /// <summary>The side of most pictures, in pixels; the town has a larger one.</summary>
    public const int Small = 192, Large = 1024;

    private const float Bright = 1.7f;      // by day one finds one's way

    private static readonly Lazy<Dictionary<string, Picture>> textures =
        new(() => SurfaceTextures.Paint().ToDictionary(texture => texture.Name, texture => texture.Picture));

    private readonly float scale = side / (shown.Side * 100);       // pixels a cm
    private readonly Vector3[] colors = new Vector3[side * side];
    private readonly float[] heights = new float[side * side];

    public MapPart Shown => shown;

    /// <param name="overview">The ground without light.</param>
    public Aerial Ground(TerrainData terrain, Picture overview)
    {
        for (var i = 0; i < colors.Length; i++)
        {
            var share = (shown.Corner + new Vector2(i % side + 0.5f, i / side + 0.5f) * shown.Side / side) / Land.Side;
            var corner = share * (terrain.VertsX - 1);
            heights[i] = terrain.Heights[(int)corner.X + (int)corner.Y * terrain.VertsX];
            colors[i] = Between(share * overview.Width - new Vector2(0.5f), Cover) * Between(corner, Light);
        }
        return this;

        Vector3 Cover(int x, int z)
        {
            var ground = overview[Math.Clamp(x, 0, overview.Width - 1), Math.Clamp(z, 0, overview.Height - 1)];
            return new(ground.R, ground.G, ground.B);
        }

        Vector3 Light(int x, int z)
        {
            var at = 4 * (x + z * terrain.VertsX);
            return new Vector3(terrain.Colors[at], terrain.Colors[at + 1], terrain.Colors[at + 2]) / 255;
        }
    }

    public Aerial Things(GeometryData geometry)
    {
        foreach (var thing in geometry.Instances)
        {
            var mesh = geometry.Meshes[thing.Mesh];
            if ((mesh.Flags & (MeshFlag.Sky | MeshFlag.Billboard)) != 0) continue;
            var place = Matrix4x4.CreateScale(thing.sx, thing.sy, thing.sz)
                * Matrix4x4.CreateFromQuaternion(new(thing.qx, thing.qy, thing.qz, thing.qw))
                * Matrix4x4.CreateTranslation(thing.px, thing.py, thing.pz);
            foreach (var part in mesh.Subs)
            {
                var texture = textures.Value.GetValueOrDefault(geometry.Materials[part.Material].Texture);
                for (var i = part.IndexStart; i < part.IndexStart + part.IndexCount; i += 3)
                    Triangle(Corner(mesh, mesh.Indices[i], place), Corner(mesh, mesh.Indices[i + 1], place),
                        Corner(mesh, mesh.Indices[i + 2], place), texture);
            }
        }
        return this;
    }

    public Picture ToPicture() => Drawing.Fill(side, side, (x, y) => this[x, y]);

    /// <summary>A pixel, counted from the south-west.</summary>
    public SKColor this[int x, int z]
    {
        get
        {
            var color = Vector3.Clamp(colors[x + z * side] * Bright, Vector3.Zero, Vector3.One) * 255;
            return new((byte)color.X, (byte)color.Y, (byte)color.Z);
        }
    }

    // The mix of the four nearest points of a grid.
    private static Vector3 Between(Vector2 at, Func<int, int, Vector3> grid)
    {
        int x = (int)MathF.Floor(at.X), z = (int)MathF.Floor(at.Y);
        var south = Vector3.Lerp(grid(x, z), grid(x + 1, z), at.X - x);
        var north = Vector3.Lerp(grid(x, z + 1), grid(x + 1, z + 1), at.X - x);
        return Vector3.Lerp(south, north, at.Y - z);
    }

    private readonly record struct Point(Vector2 At, float Height, Vector2 Uv, Vector3 Color);

    private Point Corner(MeshRec mesh, int v, in Matrix4x4 place)
    {
        var at = Vector3.Transform(new(mesh.Positions[3 * v], mesh.Positions[3 * v + 1], mesh.Positions[3 * v + 2]), place);
        return new((new Vector2(at.X, at.Z) - shown.Corner * 100) * scale, at.Y, new(mesh.UV[2 * v], mesh.UV[2 * v + 1]),
            new Vector3(mesh.Colors[4 * v], mesh.Colors[4 * v + 1], mesh.Colors[4 * v + 2]) / 255);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Triangle(in Point a, in Point b, in Point c, Picture? texture)
    {
        Vector2 ab = b.At - a.At, ac = c.At - a.At;
        var area = ab.X * ac.Y - ab.Y * ac.X;
        if (MathF.Abs(area) < 1e-4f) return;
        Vector2 low = Vector2.Min(a.At, Vector2.Min(b.At, c.At)), high = Vector2.Max(a.At, Vector2.Max(b.At, c.At));
        for (var z = Math.Max(0, (int)(low.Y + 0.5f)); z + 0.5f <= high.Y && z < side; z++)
            for (var x = Math.Max(0, (int)(low.X + 0.5f)); x + 0.5f <= high.X && x < side; x++)
            {
                var off = new Vector2(x + 0.5f, z + 0.5f) - a.At;
                float u = (off.X * ac.Y - off.Y * ac.X) / area, v = (ab.X * off.Y - ab.Y * off.X) / area, w = 1 - u - v;
                if (u < 0 || v < 0 || w < 0) continue;
                var height = a.Height * w + b.Height * u + c.Height * v;
                if (height < heights[x + z * side]) continue;
                var color = a.Color * w + b.Color * u + c.Color * v;
                if (texture != null)
                {
                    var uv = a.Uv * w + b.Uv * u + c.Uv * v;
                    var column = (int)((uv.X - MathF.Floor(uv.X)) * texture.Width) % texture.Width;
                    var row = (int)((uv.Y - MathF.Floor(uv.Y)) * texture.Height) % texture.Height;
                    var grain = texture[column, row];
                    if (grain.A < 0.3f) continue;
                    color *= new Vector3(grain.R, grain.G, grain.B);
                }
                heights[x + z * side] = height;
                colors[x + z * side] = color;
            }
    }
}
