using VQ.Engine;
using VQ.Game.AutoTests;

/// <summary>What the process holds at a moment, once its garbage is gone.</summary>
/// <param name="Megabytes">Size of the managed heap, including the local server's share.</param>
/// <param name="Resources">Meshes, materials and textures.</param>
internal readonly record struct Holdings(double Megabytes, double Objects, double Resources)
{
    public static Holdings Now()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        var heap = GC.GetGCMemoryInfo(GCKind.FullBlocking);
        ResourceMetrics.TextureMegabytes(out var textures);
        var megabytes = (heap.HeapSizeBytes - heap.FragmentedBytes) / 1e6;
        return new(megabytes, ResourceMetrics.Objects, Mesh.Loaded.Count + Material.Count + textures);
    }
}
