using VQ.World;

namespace VQ.Game.AutoTests;

// What the client holds at a moment. Whatever grows from visit to visit is a leak.
public sealed partial class AutoTest
{
    private const float Megabyte = 1 << 20;

    private void ResourceCounts(string prefix)
    {
        Metric(prefix + "_texture_mb", TextureMegabytes(out var textures));
        Metric(prefix + "_content_texture_mb", ContentTextureMegabytes(out _));
        Metric(prefix + "_velmo_allocated_mb", AllocatedMegabytes());
        Metric(prefix + "_meshes", Mesh.Loaded.Count);
        Metric(prefix + "_materials", Material.Count);
        Metric(prefix + "_textures", textures);
        Metric(prefix + "_gameobjects", Scene.Roots.Sum(Nodes));
    }

    private static int Nodes(Node node) => 1 + node.Children.Sum(Nodes);

    private static float TextureMegabytes(out int count) => TextureStats.Total(null, out count) / Megabyte;

    /// <summary>Of the textures of maps and characters, which go with them.</summary>
    private static float ContentTextureMegabytes(out int count) => TextureStats.Total(IsContent, out count) / Megabyte;

    private static bool IsContent(Texture texture) =>
        texture.Name is { } name
        && (name.StartsWith("maps/", StringComparison.Ordinal) || name.StartsWith("chars/", StringComparison.Ordinal) || name.StartsWith("terrain tiles", StringComparison.Ordinal));

    private static float AllocatedMegabytes() => GC.GetTotalMemory(forceFullCollection: true) / Megabyte;
}
