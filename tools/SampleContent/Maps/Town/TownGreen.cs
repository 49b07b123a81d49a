/*
 * Scatters trees, woods and low growth over the town's land, in that order. Each pass gives
 * Scatter.Over an area and a function that picks a piece for a point, or null to leave it bare.
 * Green, Inside and Far decide where something may grow, and Tree which kind it is. The stage must
 * hold walls and houses already, as Town.Make sees to.
 */
namespace VQ.SampleContent;

/// <summary>What grows in the town and on the hills around it.</summary>
internal static class TownGreen
{
    public static void Grow(Stage stage, Land land)
    {
        // The hillside park, and the gardens.
        Scatter.Over(stage, 78, 208, 276, 486, 7, 421, (x, z, luck) =>
            !Green(land, x, z, 2.5f) ? null : Tree(x, z, luck, 0.5f), room: 2.2f);
        Scatter.Over(stage, 24, 28, 172, 201, 9, 431, (x, z, luck) => !Green(land, x, z, 2.5f) ? null : Tree(x, z, luck, 0.4f), room: 2.2f);
        // The woods outside, as far as one sees over the walls.
        Scatter.Over(stage, 0, 0, 330, 512, 8, 441, (x, z, luck) =>
            Inside(x, z) || Far(x, z) ? null
                : luck < 0.6f ? new PineTree((int)(luck * 5), Far: true)
                : luck < 0.7f ? new Boulder(2)
                : null, room: 3);
        // Trees and boulders are built before the small growth is scattered; what comes after this
        // is built by Outdoors.Make.
        stage.Build();
        Scatter.Over(stage, 24, 28, 276, 486, 3.6f, 451, (x, z, luck) =>
            !Green(land, x, z, 1) || !Inside(x, z) ? null
                : luck < 0.5f ? new Tufts(Leaf.Grass, (int)(luck * 8))
                : luck < 0.56f ? new Tufts(Leaf.Bush, 1, 3, 0.9f, 0.8f)
                : luck < 0.58f ? new Boulder((int)(luck * 99) % 5, 0.6f)
                : null, room: 1.6f);
    }

    /// <summary>
    /// Past this test luck is at most thick, so the variants below reach only part of their range:
    /// with 0.5, luck * 8 ends at 4, with 0.4 at 3.
    /// </summary>
    private static IPiece? Tree(float x, float z, float luck, float thick)
    {
        if (luck > thick) return null;
        // Kinds keep together.
        return Noise.Layers(x / 23, z / 23, 461) switch
        {
            < 0.42f => new Bamboo((int)(luck * 9)),
            < 0.54f => new PineTree((int)(luck * 8)),
            < 0.6f => new LeafTree(Leaf.Blossom, (int)(luck * 8), 5.5f),
            _ => new LeafTree(Leaf.Broad, (int)(luck * 8), 7.5f, luck * 15 % 3 < 1 ? 0.8f : 0),
        };
    }

    // The wall and the mist hide the rest.
    private static bool Far(float x, float z) => !Within(x, z, (0, 0, 210, 240)) && !Within(x, z, (40, 160, 316, 512));

    private static bool Inside(float x, float z) => Within(x, z, TownWalls.LowerQuarter) || Within(x, z, TownWalls.UpperQuarter);

    /// <summary>
    /// The borders themselves count as outside.
    /// </summary>
    private static bool Within(float x, float z, (float Left, float Low, float Right, float High) quarter) =>
        x > quarter.Left && x < quarter.Right && z > quarter.Low && z < quarter.High;

    /// <summary>
    /// Looks at the point and at four more, around metres away, so that nothing grows over the edge
    /// of a path. It relies on the order of GroundKind: whatever comes after Forest is not green.
    /// Water is tested at the point alone.
    /// </summary>
    private static bool Green(Land land, float x, float z, float around)
    {
        foreach (var (dx, dz) in new[] { (0, 0), (1, 0), (-1, 0), (0, 1), (0, -1) })
            if (land.KindAt(x + dx * around, z + dz * around) > GroundKind.Forest) return false;
        return land.WaterDepth(x, z) <= 0;
    }
}
