/*
 * Measures frame times over a period and counts what the scene holds at one moment, as metrics
 * that begin with the caller's key. FrameMs is a coroutine and must be run across frames, whereas
 * SceneCounts finishes within one call.
 */
using System.Collections;

namespace VQ.Game.AutoTests;

// How smoothly the client draws, and how much.
public sealed partial class AutoTest
{
    private const float Settling = 0.6f; // s before a measurement

    private IEnumerator FrameMs(string key, float seconds)
    {
        yield return Pause(Settling);
        var (frames, worst, begun) = (0, 0.0, Clock.Real);
        var last = begun;
        // Ends with the first frame that reaches the limit, so the true span can be a little
        // longer than asked. The average uses the true span: 120 frames in 2 s give 16.67 ms and
        // 60 fps.
        while (last - begun < seconds)
        {
            yield return null;
            var now = Clock.Real;
            worst = Math.Max(worst, now - last);
            last = now;
            frames++;
        }
        var ms = (last - begun) * 1000 / Math.Max(frames, 1);
        Metric(key + "_ms", $"{ms:0.00}");
        Metric(key + "_fps", $"{1000 / ms:0}");
        Metric(key + "_worst_ms", $"{worst * 1000:0.0}");
    }

    private void SceneCounts(string key)
    {
        var renderers = Scene.All<Renderer>().FindAll(r => r.Running);
        var meshes = renderers.FindAll(r => r is MeshRenderer);
        var skinned = renderers.FindAll(r => r is SkinnedRenderer);
        var (seen, seenSkinned) = (meshes.FindAll(r => r.Seen), skinned.FindAll(r => r.Seen));
        Metric(key + "_mesh_renderers", meshes.Count);
        Metric(key + "_mesh_visible", seen.Count);
        Metric(key + "_mesh_visible_tris", seen.Sum(r => Triangles(r.Mesh)));
        // A material shared by several renderers counts once, and OfType drops empty slots.
        Metric(key + "_mesh_visible_materials", seen.SelectMany(r => r.Materials).OfType<Material>().Distinct().Count());
        Metric(key + "_skinned", skinned.Count);
        Metric(key + "_skinned_visible", seenSkinned.Count);
        Metric(key + "_skinned_visible_verts", seenSkinned.Sum(r => (long)(r.Mesh?.VertexCount ?? 0)));
        Metric(key + "_lights", Scene.All<PointLight>().Count(light => light.Running));
        Metric(key + "_canvases", Scene.All<Canvas>().Count(canvas => canvas.Node.ActiveInTree));
        Metric(key + "_ui_graphics", Scene.All<Graphic>().Count(graphic => graphic.Node.ActiveInTree));
    }

    /// <summary>
    /// Three indices make one triangle, so 36 indices count as 12. Without a mesh the loop
    /// condition is false and the result is 0.
    /// </summary>
    private static long Triangles(Mesh? mesh)
    {
        long count = 0;
        for (var part = 0; part < mesh?.SubMeshCount; part++) count += mesh.IndexCount(part) / 3;
        return count;
    }
}
