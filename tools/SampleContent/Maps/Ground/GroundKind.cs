namespace VQ.SampleContent;

/// <summary>What the ground is covered with.</summary>
internal enum GroundKind : byte
{
    Grass, Forest, Earth, Sand, Rock, River, Flags, Setts, Steps,
    /// <summary>An inlaid floor around <see cref="Land.Inlay"/>: a lotus in a ring.</summary>
    Lotus,
    /// <summary>The same: light and dark in one circle, and the eight signs around them.</summary>
    Signs,
}

internal static class GroundKinds
{
    /// <summary>Laid by people: it ends in a line of kerb stones, and not in ragged patches.</summary>
    public static bool IsPaved(this GroundKind kind) => kind >= GroundKind.Flags;

    /// <summary>It is laid around one place, and not the same everywhere.</summary>
    public static bool IsInlaid(this GroundKind kind) => kind >= GroundKind.Lotus;
}
