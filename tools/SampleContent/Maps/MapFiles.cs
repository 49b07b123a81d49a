/*
 * Lays out three binary map files: walk grid, terrain and geometry. The walk file is written
 * straight through, while the other two begin with a header that holds byte offsets to their
 * sections. Sections whose records vary in length are first written to writers of their own,
 * because their sizes must be known before the header can be written. The order of the writes is
 * the file format, so it must change together with the code that reads it.
 */
using System.Runtime.InteropServices;
using VQ.World;

namespace VQ.SampleContent;

/// <summary>
/// Writes the binary files of a map from the very records that the client reads them into. Counts of vertices, indices
/// and the like follow from the arrays, so callers need not set them.
/// </summary>
public static class MapFiles
{
    /// <summary>
    /// Bytes before the first section. The offsets are counted from these sizes, so a new header
    /// field must raise them too.
    /// </summary>
    private const int TerrainHeader = 116, GeometryHeader = 48;

    /// <summary>"walk.bin".</summary>
    public static byte[] Walk(WalkData walk)
    {
        // The cells go out with no count of their own; width and height have to come first.
        using var w = new RecordWriter("VQWK");
        w.Write(walk.Width);
        w.Write(walk.Height);
        w.Write(walk.CellSize);
        w.Write(walk.Flags);
        w.Write(walk.Cells);
        return w.ToArray();
    }

    /// <summary>"terrain.bin".</summary>
    public static byte[] Terrain(TerrainData t)
    {
        using var textures = new RecordWriter();
        foreach (var texture in t.Textures)
        {
            textures.Text(texture.OriginalName);
            textures.Text(texture.File);
            textures.Write(texture.Used);
            textures.Write(texture.TextureIndex);
        }
        using var alphaMaps = new RecordWriter();
        foreach (var map in t.AlphaMaps)
        {
            alphaMaps.Write(map.ObjIndex);
            alphaMaps.Write(map.TileTexIndex);
            alphaMaps.Write(map.Alpha);
        }
        // Each section starts where the one before it ends: four bytes a height, two a tile. With
        // 4 heights, 16 bytes of colour and 2 tiles, these are 132, 148 and, for the textures,
        // 152.
        int colorsAt = TerrainHeader + t.Heights.Length * 4, tilesAt = colorsAt + t.Colors.Length;
        int texturesAt = tilesAt + t.Tiles.Length * 2, alphaAt = texturesAt + textures.Length;

        using var w = new RecordWriter("VQTR");
        w.All(TerrainHeader, t.VertsX, t.VertsZ, t.TilesX, t.TilesZ, t.ObjX, t.ObjZ, t.FacesPerObj, t.FacesPerTile);
        // Lowest and highest are taken from the heights themselves, so an empty array throws here.
        w.All(t.MinX, t.MinZ, t.MaxX, t.MaxZ, t.FaceSize, t.TileSize, t.Heights.Min(), t.Heights.Max());
        w.Write(t.Flags);
        w.All(t.Textures.Length, t.AlphaMaps.Length, t.AlphaMapSize);
        // The last number is the end of the alpha maps, and so the length of the file.
        w.All(TerrainHeader, colorsAt, tilesAt, texturesAt, alphaAt, alphaAt + alphaMaps.Length);
        w.All(t.Heights);
        w.Write(t.Colors);
        w.All(t.Tiles);
        w.Write(textures.ToArray());
        w.Write(alphaMaps.ToArray());
        return w.ToArray();
    }

    /// <summary>"geometry.bin".</summary>
    public static byte[] Geometry(GeometryData g)
    {
        using var materials = new RecordWriter();
        foreach (var material in g.Materials) Add(materials, material);
        using var meshes = new RecordWriter();
        foreach (var mesh in g.Meshes) Add(meshes, mesh);

        int meshesAt = GeometryHeader + materials.Length, instancesAt = meshesAt + meshes.Length;
        using var w = new RecordWriter("VQSG");
        w.All(0, g.Materials.Length, g.Meshes.Length, g.Instances.Length);
        w.All(GeometryHeader, meshesAt, instancesAt, instancesAt + g.Instances.Length * Marshal.SizeOf<InstanceRec>());
        // Totals over all meshes; three position numbers make one vertex.
        w.All(g.Meshes.Sum(m => m.Positions.Length / 3), g.Meshes.Sum(m => m.Indices.Length));
        w.Write(materials.ToArray());
        w.Write(meshes.ToArray());
        w.All(g.Instances);     // the record lies in memory as in the file
        return w.ToArray();
    }

    private static void Add(RecordWriter w, MaterialRec m)
    {
        w.Text(m.Name);
        w.Text(m.Texture);
        w.All((uint)m.Flags, m.SrcFlag);
        w.Write(m.Alpha);
        w.All(m.Diffuse, m.Ambient, m.Specular);
        w.All(m.Shine, m.ShineStrength);
        w.Write(m.TextureIndex);
    }

    /// <summary>
    /// Counts precede the arrays, as these carry none: 12 position numbers are written as 4
    /// vertices.
    /// </summary>
    private static void Add(RecordWriter w, MeshRec m)
    {
        w.Text(m.Name);
        w.Text(m.Source);
        w.All((uint)m.Flags, m.SrcMeshFlag);
        w.All(m.ZPriority, m.Positions.Length / 3, m.Indices.Length, m.Subs.Length);
        w.All(m.BoundsMin, m.BoundsMax, m.Pivot);
        w.All(m.Positions);
        w.All(m.Normals);
        w.All(m.UV);
        w.Write(m.Colors);
        w.All(m.Indices);
        w.All(m.Subs);
    }
}
