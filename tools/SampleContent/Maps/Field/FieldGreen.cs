/*
 * Strews the field's plants in two passes, trees first and low growth after the stage is built
 * again. For each spot Tree or Low turns the luck number into a piece or null, going by the
 * distance to the ways, the height over the water and the kind of ground. FieldLand must have
 * shaped and paved the land before.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>The plants of the field: bamboo in groves, pines on the slopes, grass away from the paths.</summary>
internal static class FieldGreen
{
    public static void Grow(Stage stage, Land land)
    {
        Scatter.Over(stage, 4, 4, 508, 508, 6.6f, 541, (x, z, luck) => Tree(land, x, z, luck), room: 2);
        stage.Build();
        Scatter.Over(stage, 40, 60, 470, 470, 6.2f, 551, (x, z, luck) => Low(land, x, z, luck), room: 1.6f);
    }

    private static IPiece? Tree(Land land, float x, float z, float luck)
    {
        // Water depth is negative above the surface, so a tree needs ground at least half a metre
        // over the river.
        if (Way(x, z) < 5 || Hunted(x, z) || land.WaterDepth(x, z) > -0.5f) return null;
        var kind = land.KindAt(x, z);
        if (kind == GroundKind.Rock)
            return luck < 0.3f && Near(x, z) ? new PineTree((int)(luck * 12), Far: true)
                : luck > 0.93f && Near(x, z) ? new Boulder((int)(luck * 99) % 5)
                : null;
        if (kind == GroundKind.Forest) return luck < 0.55f ? new Bamboo((int)(luck * 8)) : null;
        // The arms are tried from the top, so each upper bound starts the next kind: 0.025 is a
        // blossom tree, 0.04 a broad-leaved one. Between 0.055 and 0.985 the meadow stays open.
        return luck switch
        {
            < 0.022f => new PineTree((int)(luck * 99) % 3),
            < 0.032f => new LeafTree(Leaf.Blossom, (int)(luck * 99) % 3, 6),
            < 0.055f => new LeafTree(Leaf.Broad, (int)(luck * 99) % 4, 8.5f, luck < 0.042f ? 0.9f : 0.2f),
            > 0.985f => new Boulder((int)(luck * 999) % 5),
            _ => null,
        };
    }

    private static IPiece? Low(Land land, float x, float z, float luck)
    {
        if (Way(x, z) < 2.8f || Vector2.Distance(new(x, z), Places.CaveMouth / 100) < 6) return null;
        if (land.WaterDepth(x, z) > 0.3f || land.KindAt(x, z) == GroundKind.Rock) return null;
        // Deeper water than 0.3 has been turned away above, so this is the bank, from there up to
        // 0.9 metres over the surface. It is asked before the kind of ground, and so reeds win
        // over bamboo shoots at the water's edge.
        if (land.WaterDepth(x, z) > -0.9f)
            return luck < 0.7f ? new Tufts(Leaf.Reed, (int)(luck * 6), 6, 1.5f, 1.4f)
                : luck < 0.78f ? new Boulder((int)(luck * 99) % 5, 0.5f)
                : null;
        if (land.KindAt(x, z) == GroundKind.Forest)
            return luck < 0.3f ? new Tufts(Leaf.Bamboo, (int)(luck * 9), 4, 0.8f, 1.5f)
                : luck < 0.42f ? new Tufts(Leaf.Bush, 2, 3, 0.6f, 0.9f)
                : null;
        return luck < 0.42f ? new Tufts(Leaf.Grass, (int)(luck * 8), 6, 0.85f, 1.6f)
            : luck < 0.46f ? new Tufts(Leaf.Bush, 1, 3, 1, 0.9f)
            : null;
    }

    // A tree between the camera and a fight would hide it.
    private static bool Hunted(float x, float z) =>
        Monsters.All.Any(m => m.Pack is { } pack && m.Run > 0 && Vector2.Distance(pack.Middle / 100, new(x, z)) < pack.Radius / 100 + 4);

    /// <summary>
    /// Measured from the middle line of the nearest way, not from its edge, so the callers' limits
    /// include half the path's width.
    /// </summary>
    private static float Way(float x, float z) => FieldLand.Ways.Min(way => way.Distance(x, z));

    // Outside this area the slopes rise into the mist, where nothing on them is visible.
    private static bool Near(float x, float z) => x is > 24 and < 488 && z is > 24 and < 488;
}
