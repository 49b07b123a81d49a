/*
 * Merges the sky's meshes into one mesh for each material and gives each its own renderer under a
 * "sky" node. Run calls BuildSky last; SkyMeshes picks the sources, SkyMaterial makes a material
 * when its number first turns up, and AddSkyMesh appends the vertices. The order in which
 * materials turn up is also the order of drawing, so the order of the source meshes matters.
 */
using System.Runtime.InteropServices;

namespace VQ.World;

// The sky: meshes that go with the camera and are drawn before everything else.
public sealed partial class GeometryBuilder
{
    private const int FirstQueue = 1000;
    private static readonly Bounds everywhere = new(Vector3.Zero, new Vector3(500_000));    // metres: always in view

    private sealed class SkyPart(Material mat)
    {
        public readonly Material Mat = mat;
        public readonly List<Vector3> Verts = [];
        public readonly List<Vector2> Uvs = [];
        public readonly List<uint> Cols = [];
        public readonly List<int> Tris = [];
    }

    private void BuildSky(Shader sky)
    {
        if (!data.Info.SkyEnabled) return;
        var parts = new OrderedDictionary<int, SkyPart>();      // by material
        foreach (var mesh in SkyMeshes())
        {
            foreach (var sub in mesh.Subs)
            {
                // All negative numbers mean "no material" and become -1, so that they share one
                // part.
                var material = Math.Max(-1, sub.Material);
                // The count is taken before the part is added: the first material gets place 0 and
                // queue 1000, the next place 1 and queue 1001.
                if (!parts.TryGetValue(material, out var part))
                    parts[material] = part = new SkyPart(SkyMaterial(sky, material, parts.Count));
                AddSkyMesh(part, mesh, sub);
            }
        }
        if (parts.Count == 0) return;
        var root = new Node("sky", map.Node);
        for (var i = 0; i < parts.Count; i++)
        {
            var part = parts.GetAt(i).Value;
            if (part.Tris.Count < 3) continue;
            var mesh = new Mesh($"sky {i}");
            mesh.SetPositions(CollectionsMarshal.AsSpan(part.Verts));
            mesh.SetUv(CollectionsMarshal.AsSpan(part.Uvs));
            mesh.SetColors(CollectionsMarshal.AsSpan(part.Cols));
            mesh.SetIndices(CollectionsMarshal.AsSpan(part.Tris));
            // Replaces the bounds of the vertices, which would say nothing about where a mesh that
            // follows the camera is seen.
            mesh.Bounds = everywhere;
            map.TriangleCount += part.Tris.Count / 3;
            map.AddMesh(mesh);
            var renderer = new Node(mesh.Name, root).Add<MeshRenderer>();
            renderer.Mesh = mesh;
            renderer.Material = part.Mat;
            map.Renderers.Add(renderer);
            map.SkyParts++;
        }
    }

    private IEnumerable<MeshRec> SkyMeshes()
    {
        var listed = data.Info.SkyMeshes;
        // An explicit list wins over the Sky flag and keeps its own order. The cast turns a
        // negative index into a huge number, so one comparison rejects both -1 and anything past
        // the end.
        return listed.Length == 0
            ? geometry.Meshes.Where(mesh => (mesh.Flags & MeshFlag.Sky) != 0)
            : listed.Where(i => (uint)i < (uint)geometry.Meshes.Length).Select(i => geometry.Meshes[i]);
    }

    private Material SkyMaterial(Shader sky, int material, int place)
    {
        var rec = material < 0 ? null : geometry.Materials[material];
        var mat = new Material(sky, rec is { Name.Length: > 0 } ? rec.Name : "sky");
        ApplyState(mat, rec?.Flags ?? 0, rec?.Alpha ?? 1, noZWrite: true, 0, MapLoader.GameAlphaRef);
        mat.Set("_SkyOffset", new Vector4(Cm.ToScene(data.Info.SkyOffset), 0));
        // Has to come after ApplyState, which sets a queue of its own by the kind of blending.
        mat.Queue = FirstQueue + place;
        map.Owned.Add(mat);
        map.MaterialCount++;
        if (rec is { Texture.Length: > 0 } && (rec.Flags & MatFlag.TexMissing) == 0)
        {
            // The sky's renderers don't wait for this: until the picture comes, or if it is null,
            // the part is drawn without it.
            map.Textures.Acquire(dir + rec.Texture, readable: false, picture =>
            {
                if (picture == null) return;
                picture.Wrap = TextureWrap.Repeat;
                picture.Filter = TextureFilter.Bilinear;
                mat.MainTexture = picture;
            });
        }
        return mat;
    }

    private static void AddSkyMesh(SkyPart part, MeshRec mesh, in SubMeshRec sub)
    {
        // Indices count from the start of their own mesh. If the part already holds 100 vertices,
        // index 4 becomes 104.
        var first = part.Verts.Count;
        var hasColors = (mesh.Flags & MeshFlag.HasColors) != 0;
        // Copies all vertices of the mesh, even those that this sub-mesh doesn't use; CheckTotals
        // counts the sky in the same way.
        for (var v = 0; v < mesh.VertexCount; v++)
        {
            part.Verts.Add(new Vector3(mesh.Positions[3 * v], mesh.Positions[3 * v + 1], mesh.Positions[3 * v + 2]) * Cm.ToMetres);
            part.Uvs.Add(new Vector2(mesh.UV[2 * v], mesh.UV[2 * v + 1]));
            part.Cols.Add(hasColors ? VertexColor(mesh, v) : uint.MaxValue);
        }
        for (var i = 0; i < sub.IndexCount; i++) part.Tris.Add(first + mesh.Indices[sub.IndexStart + i]);
    }
}
