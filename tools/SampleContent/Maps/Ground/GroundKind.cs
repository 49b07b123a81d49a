namespace VQ.SampleContent;

/// <summary>What the ground is covered with.</summary>
internal enum GroundKind : byte { Grass, Forest, Earth, Sand, Rock, River, Flags, Setts, Steps }

internal static class GroundKinds
{
    /// <summary>Laid by people: it ends in a line of kerb stones, and not in ragged patches.</summary>
    public static bool IsPaved(this GroundKind kind) => kind >= GroundKind.Flags;
}
