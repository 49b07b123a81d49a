using System.Text.Json;

namespace VQ.World;

/// <summary>A line of a roof that carries snow.</summary>
public readonly record struct RoofEdge(Vector3 A, Vector3 B, bool Ridge);

/// <summary>Where a winter town has its wall lanterns and its roofs.</summary>
/// <param name="Anchors">The lanterns' centres.</param>
/// <param name="Mounts">For each of them, where its cord is fixed.</param>
/// <param name="Swept">Middles of floors that are kept free of snow; the first one counts.</param>
internal sealed record TownDressing(Vector3[] Anchors, Vector3[] Mounts, RoofEdge[] Edges, Vector3[] Swept)
{
    public static TownDressing? Of(int mapNum) => DressingFile.Read($"RererFestival/Winter{mapNum}", Parse);

    private static TownDressing Parse(JsonElement root)
    {
        var dressing = new TownDressing(root.Positions("anchors"), root.Positions("mounts"), root.List("edges", Edge),
            root.Positions("swept"));
        return dressing.Mounts.Length >= dressing.Anchors.Length ? dressing : throw new FormatException("a lantern has no mount");
    }

    private static RoofEdge Edge(JsonElement edge) =>
        new(edge.Position("a"), edge.Position("b"), edge.TryGetProperty("ridge", out var ridge) && ridge.GetBoolean());
}
