using VQ.World;

namespace VQ.Game.AutoTests;

/// <summary>What the client holds at a moment. Whatever grows from visit to visit is a leak.</summary>
internal static class ResourceMetrics
{
    private const float Megabyte = 1 << 20;

    private static readonly string[] contentNames = ["maps/", "chars/", "terrain tiles"];

    public static int Objects => Scene.Roots.Sum(Nodes);

    public static void Write(RunRecord record, string prefix)
    {
        record.Metric(prefix + "_texture_mb", TextureMegabytes(out var textures));
        record.Metric(prefix + "_content_texture_mb", ContentTextureMegabytes(out _));
        record.Metric(prefix + "_velmo_allocated_mb", AllocatedMegabytes());
        record.Metric(prefix + "_meshes", Mesh.Loaded.Count);
        record.Metric(prefix + "_materials", Material.Count);
        record.Metric(prefix + "_textures", textures);
        record.Metric(prefix + "_objects", Objects);
    }

    public static int Nodes(Node node) => 1 + node.Children.Sum(Nodes);

    public static float TextureMegabytes(out int count) => TextureStats.Total(null, out count) / Megabyte;

    /// <summary>Size of the textures of maps and characters, which are released together with them.</summary>
    public static float ContentTextureMegabytes(out int count) => TextureStats.Total(IsContent, out count) / Megabyte;

    private static bool IsContent(Texture texture) =>
        texture.Name is { } name
        && Array.Exists(contentNames, start => name.StartsWith(start, StringComparison.Ordinal));

    public static float AllocatedMegabytes() => GC.GetTotalMemory(forceFullCollection: true) / Megabyte;
}
