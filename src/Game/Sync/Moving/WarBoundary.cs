/*
 * Keeps the walk grid's blocked ring in line with the state of the war. Each step compares the
 * wanted grid and centre with those of the ring in place, and redraws only on a difference.
 */
using VQ.Net;
using VQ.World;

namespace VQ.Game.Sync;

/// <summary>While two parties fight, a square ring of blocked cells keeps them on their stage.</summary>
internal sealed class WarBoundary(Visit visit)
{
    private const float StageRadius = 2000, StageStep = 50;     // cm

    private WalkGrid? warGrid;      // where the ring is; null without one
    private float warX, warZ;

    public void Step()
    {
        var war = visit.Game.Dungeon;
        var grid = war is { War: WarPhase.Ready or WarPhase.Fight } ? visit.Scene.Grid : null;
        if (grid == warGrid && (grid == null || (warX, warZ) == (war!.WarX, war.WarZ))) return;
        // The old ring must be cleared with its stored grid and centre before these are
        // overwritten, or its cells would stay blocked.
        if (warGrid != null) MarkWarBoundary(warGrid, warX, warZ, blocked: false);
        warGrid = grid;
        if (grid == null) return;
        (warX, warZ) = (war!.WarX, war.WarZ);
        MarkWarBoundary(grid, warX, warZ, blocked: true);
    }

    private static void MarkWarBoundary(WalkGrid grid, float x, float z, bool blocked)
    {
        // Two squares, at 2000 and 2050.
        for (var r = StageRadius; r <= StageRadius + StageStep; r += StageStep)
        {
            for (var t = -r; t < r; t += StageStep)
            {
                Mark(x + t, z - r);
                // The far sides lie one step inward because t ends there too: at 2000, both reach
                // 1950.
                Mark(x + t, z + r - StageStep);
                Mark(x - r, z + t);
                Mark(x + r - StageStep, z + t);
            }
        }

        void Mark(float cx, float cz) => grid.SetDynamicBlock(grid.CellX(cx), grid.CellZ(cz), blocked);
    }
}
