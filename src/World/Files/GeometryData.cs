/*
 * Reads the header of the geometry file, then its material, mesh and instance blocks in that
 * order, and refuses the file unless each block ends just where the next begins. Meshes are
 * checked against the number of materials and instances against the number of meshes, so
 * InstancedTotals can index Meshes without a check of its own. One ByteReader carries the position
 * through all of it.
 */
namespace VQ.World;

/// <summary>Everything on the map that stands still, "geometry.bin": materials, meshes, and where the meshes are placed.</summary>
public sealed class GeometryData
{
    public MaterialRec[] Materials = [];
    public MeshRec[] Meshes = [];
    public InstanceRec[] Instances = [];
    public int TotalVertices;
    public int TotalIndices;

    public static GeometryData Parse(byte[] data)
    {
        var r = new ByteReader(data, "geometry.bin");
        r.Magic("VQSG");
        if (r.U32() != 1) throw r.Fault("unsupported version");
        // Skips a number that isn't used here, to keep the following reads in place.
        r.U32();
        int materials = r.I32(), meshes = r.I32(), instances = r.I32();
        int materialsAt = r.I32(), meshesAt = r.I32(), instancesAt = r.I32(), size = r.I32();
        var geometry = new GeometryData { TotalVertices = r.I32(), TotalIndices = r.I32() };

        if (size != data.Length) throw r.Fault("size mismatch");
        if (materials < 0 || meshes < 0 || instances < 0) throw r.Fault("negative count");
        // The long keeps a huge count from overflowing. Two instances at 1000 need a file of 1104
        // bytes.
        if (instancesAt + (long)InstanceRec.Bytes * instances != data.Length) throw r.Fault("instance block does not end the file");

        r.Pos = materialsAt;
        // Count compares the number with the bytes that are left before the array is allocated.
        geometry.Materials = new MaterialRec[r.Count(materials, MaterialRec.SmallestBytes)];
        for (var i = 0; i < materials; i++) geometry.Materials[i] = MaterialRec.Read(r);
        if (r.Pos != meshesAt) throw r.Fault("material block does not end at the mesh block");

        geometry.Meshes = new MeshRec[r.Count(meshes, MeshRec.SmallestBytes)];
        for (var i = 0; i < meshes; i++) geometry.Meshes[i] = MeshRec.Read(r, i, materials);
        if (r.Pos != instancesAt) throw r.Fault("mesh block does not end at the instance block");
        geometry.CheckTotals(r);

        // Reading goes on at instancesAt, as the check above has shown that Pos is there.
        geometry.Instances = r.All<InstanceRec>(instances);
        // Mesh is unsigned, so a stored -1 reads as 4294967295 and is refused too.
        for (var i = 0; i < instances; i++)
            if (geometry.Instances[i].Mesh >= meshes) throw r.Fault($"instance {i} mesh index out of range");
        if (r.Pos != data.Length) throw r.Fault("trailing data");
        return geometry;
    }

    /// <summary>What all placed meshes come to.</summary>
    public void InstancedTotals(out long vertices, out long triangles)
    {
        // A mesh counts once for each place where it stands: 300 vertices placed three times make
        // 900.
        vertices = 0;
        triangles = 0;
        foreach (var instance in Instances)
        {
            vertices += Meshes[instance.Mesh].VertexCount;
            // Divides without remainder, since MeshRec.Read refuses index counts that aren't
            // multiples of three.
            triangles += Meshes[instance.Mesh].IndexCount / 3;
        }
    }

    /// <summary>
    /// Counts each mesh once, however often it is placed, unlike InstancedTotals.
    /// </summary>
    private void CheckTotals(ByteReader r)
    {
        // Summed as long, so that a sum too large for an int can't wrap round and match the
        // header.
        long vertices = 0, indices = 0;
        foreach (var mesh in Meshes)
        {
            vertices += mesh.VertexCount;
            indices += mesh.IndexCount;
        }
        if (vertices != TotalVertices || indices != TotalIndices) throw r.Fault("vertex/index totals do not match the header");
    }
}
