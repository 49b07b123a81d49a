using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;
using VQ.Engine;
using VQ.World;

namespace VQ.SampleContent;

/// <summary>A map seen from high above, for the small map. The first row is the south: clients turn the picture over.</summary>
/// <param name="side">Width and height in pixels.</param>
internal sealed class Aerial(int side, MapPart shown)
{
    /// <summary>The side of most pictures, in pixels; the town has a larger one.</summary>
    public const int Small = 192, Large = 1024;

    private static readonly Vector3 mist = new(0.60f, 0.66f, 0.74f), ink = new(0.20f, 0.25f, 0.36f), water = new(0.30f, 0.47f, 0.60f),
        roof = new(0.20f, 0.36f, 0.41f), wall = new(0.42f, 0.42f, 0.46f);

    private readonly float scale = side / (shown.Side * 100);       // pixels a cm
    private readonly Vector3[] colors = new Vector3[side * side];
    private readonly float[] heights = new float[side * side];

    public MapPart Shown => shown;

    /// <summary>Each kind of ground in one tone; beyond, mist, out of which the ridges come like strokes of a brush.</summary>
    public Aerial Ground(Land land)
    {
        for (var i = 0; i < colors.Length; i++)
        {
            var at = shown.Corner + new Vector2(i % side + 0.5f, i / side + 0.5f) * shown.Side / side;
            heights[i] = land.Height(at.X, at.Y) * 100;
            if (land.WaterDepth(at.X, at.Y) > 0.1f)
            {
                colors[i] = water;
                continue;
            }
            // Between the corners of a tile the tones run into each other, or round places would have steps.
            float x = MathF.Floor(at.X / Land.Tile) * Land.Tile, z = MathF.Floor(at.Y / Land.Tile) * Land.Tile;
            var hills = Hills(land, at);
            Vector3 Tone(float east, float north) => Cover(land.KindAt(x + east, z + north), hills);
            colors[i] = Vector3.Lerp(
                Vector3.Lerp(Tone(0, 0), Tone(Land.Tile, 0), (at.X - x) / Land.Tile),
                Vector3.Lerp(Tone(0, Land.Tile), Tone(Land.Tile, Land.Tile), (at.X - x) / Land.Tile), (at.Y - z) / Land.Tile);
        }
        return this;
    }

    private static Vector3 Cover(GroundKind kind, Vector3 hills) => kind switch
    {
        GroundKind.Forest or GroundKind.Rock => hills,
        GroundKind.Grass => new(0.44f, 0.54f, 0.44f),
        GroundKind.Earth => new(0.68f, 0.60f, 0.47f),
        GroundKind.Sand => new(0.74f, 0.69f, 0.56f),
        GroundKind.River => water,
        _ => new(0.76f, 0.72f, 0.66f),
    };

    private Vector3 Hills(Land land, Vector2 at)
    {
        // Only what is large on the picture is drawn.
        var around = MathF.Max(8, shown.Side / 24);
        var height = land.Height(at.X, at.Y);
        float west = land.Height(at.X - around, at.Y), east = land.Height(at.X + around, at.Y);
        float south = land.Height(at.X, at.Y - around), north = land.Height(at.X, at.Y + around);
        var crest = (height - (west + east + south + north) / 4) / around;
        var shade = Math.Clamp((west - east + north - south) / (4 * around), -0.5f, 0.5f);      // the light comes from the north-west
        return Vector3.Lerp(mist * (1 - 0.2f * shade), ink, 0.55f * Wash.SmoothStep(0.12f, 0.5f, crest));
    }

    /// <param name="indoors">The ground is a part of the geometry.</param>
    public Aerial Things(GeometryData geometry, bool indoors)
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
                if (Tone((Surface)part.Material, indoors) is not { } tone) continue;
                for (var i = part.IndexStart; i < part.IndexStart + part.IndexCount; i += 3)
                    Triangle(Corner(mesh, mesh.Indices[i], place), Corner(mesh, mesh.Indices[i + 1], place),
                        Corner(mesh, mesh.Indices[i + 2], place), tone);
            }
        }
        return this;
    }

    // The tone of a surface, and how much of the surface's colour is added (w); null for what isn't shown. From above a town is its
    // roofs and walls. In a cave there is nothing but rock, and what shines.
    private static Vector4? Tone(Surface surface, bool indoors) => surface switch
    {
        Surface.Tiles => new(roof, 0),
        Surface.Masonry => new(wall, 0),
        Surface.Water => new(water, 0),
        Surface.Cloth => new(0, 0, 0, 1.5f),
        Surface.Rock or Surface.Plain or Surface.Crystal when indoors => new(0, 0, 0, 1.7f),
        _ => null,
    };

    public Picture ToPicture() => Drawing.Fill(side, side, (x, y) => this[x, y]);

    /// <summary>A pixel, counted from the south-west.</summary>
    public SKColor this[int x, int z]
    {
        get
        {
            var color = Vector3.Clamp(colors[x + z * side], Vector3.Zero, Vector3.One) * 255;
            return new((byte)color.X, (byte)color.Y, (byte)color.Z);
        }
    }

    private readonly record struct Point(Vector2 At, float Height, Vector3 Color);

    private Point Corner(MeshRec mesh, int v, in Matrix4x4 place)
    {
        var at = Vector3.Transform(new(mesh.Positions[3 * v], mesh.Positions[3 * v + 1], mesh.Positions[3 * v + 2]), place);
        return new((new Vector2(at.X, at.Z) - shown.Corner * 100) * scale, at.Y,
            new Vector3(mesh.Colors[4 * v], mesh.Colors[4 * v + 1], mesh.Colors[4 * v + 2]) / 255);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Triangle(in Point a, in Point b, in Point c, Vector4 tone)
    {
        Vector2 ab = b.At - a.At, ac = c.At - a.At;
        var area = ab.X * ac.Y - ab.Y * ac.X;
        if (MathF.Abs(area) < 1e-4f) return;
        // The slopes of a roof differ by the light alone, which comes from the north-west.
        float up = b.Height - a.Height, over = c.Height - a.Height;
        var slope = (up * ac.Y - over * ab.Y - ab.X * over + ac.X * up) / area * scale;
        var flat = new Vector3(tone.X, tone.Y, tone.Z) * (1 + 0.28f * Math.Clamp(slope, -1, 1));
        Vector2 low = Vector2.Min(a.At, Vector2.Min(b.At, c.At)), high = Vector2.Max(a.At, Vector2.Max(b.At, c.At));
        for (var z = Math.Max(0, (int)(low.Y + 0.5f)); z + 0.5f <= high.Y && z < side; z++)
            for (var x = Math.Max(0, (int)(low.X + 0.5f)); x + 0.5f <= high.X && x < side; x++)
            {
                var off = new Vector2(x + 0.5f, z + 0.5f) - a.At;
                float u = (off.X * ac.Y - off.Y * ac.X) / area, v = (ab.X * off.Y - ab.Y * off.X) / area, w = 1 - u - v;
                if (u < 0 || v < 0 || w < 0) continue;
                var height = a.Height * w + b.Height * u + c.Height * v;
                if (height < heights[x + z * side]) continue;
                var color = flat + (a.Color * w + b.Color * u + c.Color * v) * tone.W;
                heights[x + z * side] = height;
                colors[x + z * side] = color;
            }
    }
}
