using System.Collections.Concurrent;

namespace VQ.SampleContent.Tests;

/// <summary>What stands on the maps can be looked at from all around.</summary>
[Collection(SampleWorld.Shared)]
public sealed class KitTests(SampleWorld world)
{
    private const float Eye = 1.6f, Camera = 5.5f; // metres above the ground

    // The share of rays that may meet a back first: something may be open under a far corner of the eaves.
    private const float Most = 0.025f;

    /// <summary>Meshes that may have no back: the land or a wall hides it, and the room is seen from inside.</summary>
    private static readonly string[] oneSided = [nameof(Bridge), nameof(DaylightGap), nameof(WaterGate), "room"];

    private readonly record struct Face(Vector3 Corner, Vector3 U, Vector3 V, bool TwoSided);

    [Fact]
    public void Map_objects_show_no_back_faces()
    {
        var meshes = new Dictionary<(string, int), Face[]>();
        foreach (var map in (int[])[Places.Town, Places.Field, Places.Cave, Places.Village, Places.TigerValley, Places.Castle, Places.Fort])
        {
            var geometry = GeometryData.Parse(world.MapFile(map, "geometry.bin"));
            foreach (var mesh in geometry.Meshes)
                if ((mesh.Flags & (MeshFlag.Billboard | MeshFlag.Sky)) == 0 && !oneSided.Contains(mesh.Name))
                    meshes.TryAdd((mesh.Name, mesh.VertexCount), Faces(mesh, geometry.Materials));
        }
        var open = new ConcurrentBag<string>();
        Parallel.ForEach(meshes, mesh =>
        {
            var (seen, through) = LookAt(mesh.Value);
            if (through > seen * Most || seen == 0 && mesh.Value.Length > 0) open.Add($"{mesh.Key}: {through} of {seen} looks");
        });
        Assert.Empty(open);
    }

    /// <summary>All triangles but those of cut-out leaves and water, which are partly transparent.</summary>
    private static Face[] Faces(MeshRec mesh, MaterialRec[] materials)
    {
        Vector3 Corner(int index) => new Vector3(mesh.Positions.AsSpan(3 * mesh.Indices[index], 3)) / 100;
        return
        [
            .. from part in mesh.Subs
               let flags = materials[part.Material].Flags
               where (flags & (MatFlag.AlphaTest | MatFlag.AlphaBlend)) == 0
               from i in Enumerable.Range(0, part.IndexCount / 3).Select(face => part.IndexStart + 3 * face)
               let corner = Corner(i)
               select new Face(corner, Corner(i + 1) - corner, Corner(i + 2) - corner, (flags & MatFlag.TwoSided) != 0),
        ];
    }

    /// <summary>Casts rays at random places of a mesh from all around it.</summary>
    /// <returns>How many rays met it, and how many of these met the back of a surface first.</returns>
    private static (int Seen, int Through) LookAt(Face[] faces)
    {
        if (faces.Length == 0) return default;
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var (corner, u, v, _) in faces)
        {
            low = Vector3.Min(low, Vector3.Min(corner, Vector3.Min(corner + u, corner + v)));
            high = Vector3.Max(high, Vector3.Max(corner, Vector3.Max(corner + u, corner + v)));
        }
        low.Y = MathF.Max(0, low.Y);
        var away = (high - low).Length() / 2 + 3;
        var random = new Random(1);
        int seen = 0, through = 0;
        for (var look = 0; look < 800; look++)
        {
            var (sin, cos) = MathF.SinCos(look * 2.4f);
            var eye = (low + high) / 2 + new Vector3(sin, 0, cos) * away;
            eye.Y = look % 2 == 0 ? Eye : Camera;
            var goal = low + (high - low) * new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle());
            var (first, front) = Meet(faces, eye, goal - eye);
            if (first == float.MaxValue || eye.Y + first * (goal.Y - eye.Y) < 0) continue;
            seen++;
            if (front > first + 0.01f) through++;
        }
        return (seen, through);
    }

    /// <summary>
    /// Where a ray meets the first surface, and the first one that shows its front, as shares of its way; float.MaxValue for none.
    /// </summary>
    private static (float First, float Front) Meet(Face[] faces, Vector3 from, Vector3 way)
    {
        float first = float.MaxValue, front = float.MaxValue;
        foreach (var face in faces)
        {
            var across = Vector3.Cross(way, face.V);
            var area = Vector3.Dot(face.U, across);
            if (MathF.Abs(area) < 1e-6f) continue;
            var off = from - face.Corner;
            var u = Vector3.Dot(off, across) / area;
            if (u is < 0 or > 1) continue;
            var turned = Vector3.Cross(off, face.U);
            var v = Vector3.Dot(way, turned) / area;
            var at = Vector3.Dot(face.V, turned) / area;
            if (v < 0 || u + v > 1 || at < 0) continue;
            first = MathF.Min(first, at);
            if (face.TwoSided || Vector3.Dot(Vector3.Cross(face.U, face.V), way) < 0) front = MathF.Min(front, at);
        }
        return (first, front);
    }
}
