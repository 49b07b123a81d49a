using System.Numerics;
using VQ.World;

namespace VQ.SampleContent;

/// <summary>Simple meshes for maps, in cm. Each side shows its picture upright, seen from the front.</summary>
public static class TestShapes
{
    /// <summary>An upright rectangle on the ground, seen from -z.</summary>
    public static MeshRec Card(float width, float height, int material, MeshFlag flags = 0)
    {
        var x = width / 2;
        return Mesh("card", flags, material, [new(-x, 0, 0), new(-x, height, 0), new(x, height, 0), new(x, 0, 0)]);
    }

    /// <summary>A block on the ground: four walls and a top.</summary>
    public static MeshRec Block(float width, float height, float depth, int material, MeshFlag flags = 0)
    {
        var corners = new List<Vector3>();
        for (var side = 0; side < 4; side++)
        {
            var (w, d) = side % 2 == 0 ? (width / 2, depth / 2) : (depth / 2, width / 2);
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, side * MathF.PI / 2);
            foreach (var corner in new Vector3[] { new(-w, 0, -d), new(-w, height, -d), new(w, height, -d), new(w, 0, -d) })
                corners.Add(Vector3.Transform(corner, turn));
        }
        var (x, z) = (width / 2, depth / 2);
        corners.AddRange([new(-x, height, -z), new(-x, height, z), new(x, height, z), new(x, height, -z)]);
        return Mesh("block", flags, material, corners);
    }

    /// <summary>Quads of four corners each: lower left, upper left, upper right, lower right.</summary>
    private static MeshRec Mesh(string name, MeshFlag flags, int material, List<Vector3> corners)
    {
        var indices = new List<int>();
        for (var i = 0; i < corners.Count; i += 4) indices.AddRange([i, i + 1, i + 2, i, i + 2, i + 3]);
        var colors = new byte[corners.Count * 4];
        for (var i = 0; i < colors.Length; i++) colors[i] = (byte)(i / 4 % 4 is 1 or 2 ? 255 : 150);       // darker at the foot
        return new MeshRec
        {
            Name = name,
            Flags = flags,
            VertexCount = corners.Count,
            IndexCount = indices.Count,
            BoundsMin = Cm.ToV3(corners.Aggregate(Vector3.Min)),
            BoundsMax = Cm.ToV3(corners.Aggregate(Vector3.Max)),
            Positions = [.. corners.SelectMany(c => new[] { c.X, c.Y, c.Z })],
            Normals = new float[corners.Count * 3],
            UV = [.. corners.SelectMany((_, i) => new float[] { i % 4 / 2, i % 4 is 1 or 2 ? 1 : 0 })],
            Colors = colors,
            Indices = [.. indices],
            Subs = [new SubMeshRec(material, 0, indices.Count)],
        };
    }
}
