/*
 * Counts what the scene contains and what of it is seen at the moment of the call, as metrics that
 * begin with the given key. Write filters one list of running renderers by kind, so its renderer
 * figures all describe the same moment.
 */
namespace VQ.Game.AutoTests;

/// <summary>How much the client draws.</summary>
internal static class SceneMetrics
{
    public static void Write(RunRecord record, string key)
    {
        var renderers = Scene.All<Renderer>().FindAll(r => r.Running);
        var meshes = renderers.FindAll(r => r is MeshRenderer);
        var skinned = renderers.FindAll(r => r is SkinnedRenderer);
        var seen = meshes.FindAll(r => r.Seen);
        var seenSkinned = skinned.FindAll(r => r.Seen);
        record.Metric(key + "_mesh_renderers", meshes.Count);
        record.Metric(key + "_mesh_visible", seen.Count);
        record.Metric(key + "_mesh_visible_tris", seen.Sum(r => Triangles(r.Mesh)));
        // Counts different materials, not uses: ten renderers with one common material add 1.
        record.Metric(key + "_mesh_visible_materials", seen.SelectMany(r => r.Materials).OfType<Material>().Distinct().Count());
        record.Metric(key + "_skinned", skinned.Count);
        record.Metric(key + "_skinned_visible", seenSkinned.Count);
        // A renderer without a mesh adds 0, and the sum is a long so that many large meshes can't
        // overflow it.
        record.Metric(key + "_skinned_visible_verts", seenSkinned.Sum(r => (long)(r.Mesh?.VertexCount ?? 0)));
        record.Metric(key + "_particle_systems", renderers.Count(r => r is ParticleRenderer));
        record.Metric(key + "_lights", Scene.All<PointLight>().Count(light => light.Running));
        record.Metric(key + "_canvases", Scene.All<Canvas>().Count(canvas => canvas.Node.ActiveInHierarchy));
        record.Metric(key + "_ui_graphics", Scene.All<Graphic>().Count(graphic => graphic.Node.ActiveInHierarchy));
    }

    /// <summary>
    /// Adds up the submeshes, at three indices a triangle; a missing mesh gives 0.
    /// </summary>
    private static long Triangles(Mesh? mesh)
    {
        long count = 0;
        for (var part = 0; part < mesh?.SubMeshCount; part++) count += mesh.IndexCount(part) / 3;
        return count;
    }
}
